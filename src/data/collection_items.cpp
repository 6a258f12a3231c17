/*
 * Reads the list of glyphs once, on the first call, and serves them by level from then on.
 */
#include "data/collection_items.h"

#include "platform/assets.h"

#include <iterator>
#include <sstream>
#include <vector>

Picture collection::pictureOf(int level) {
    static const std::vector<std::string> glyphs = [] {
        // An unreadable file gives an empty list, and so no picture for any level.
        std::istringstream list(platform::assets().read("art/collection.txt").value_or(""));
        return std::vector<std::string>(std::istream_iterator<std::string>(list), {});
    }();
    return level >= 1 && level <= std::ssize(glyphs) ? Picture::emoji(glyphs[level - 1]) : Picture();
}
