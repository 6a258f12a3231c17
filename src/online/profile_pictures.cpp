/*
 * Fetches, caches and replaces players' pictures by their social id. download writes each decoded
 * picture to the cache folder as a PNG named after the id, and cached reads that folder back into
 * a map with the id as key. Both go through isSafeId, so a name that could not have been written
 * by download is not read either.
 */
#include "online/profile_pictures.h"

#include "data/cat_pictures.h"
#include "engine/draw/bitmap.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/settings.h"

#include <algorithm>
#include <filesystem>

namespace profilePictures {

namespace {
constexpr unsigned standInCats = 24;
constexpr const char* extension = ".png";
} // namespace

bool isSafeId(std::string_view socialId) {
    // The check for an empty id is needed because all_of is true for an empty range.
    return !socialId.empty() && std::ranges::all_of(socialId, [](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_' || c == '-';
    });
}

Picture standIn(std::string_view socialId) {
    unsigned hash = 0;
    // Unsigned arithmetic wraps around on long ids, and the remainder stays within 0 to 23. For
    // "ab" the hash is 679, then 679 * 31 + 686 = 21735, which gives cat 15.
    for (const unsigned char letter : socialId) hash = hash * 31 + letter * 7;
    return catPortrait(int(hash % standInCats));
}

std::map<std::string, Picture> cached() {
    std::map<std::string, Picture> pictures;
    std::error_code noFolder;
    // With the error code, a folder that cannot be opened gives an empty map instead of an
    // exception.
    for (const auto& file : std::filesystem::directory_iterator(platform::files().folders().cache, noFolder)) {
        const std::string id = file.path().stem();
        if (file.path().extension() != extension || !isSafeId(id)) continue;
        if (const auto pixels = Bitmap::decode(platform::readWholeFile(file.path()).value_or("")))
            pictures.emplace(id, Picture::fromBitmap(*pixels));
    }
    return pictures;
}

void download(const std::string& socialId, std::function<void(const Picture&)> arrived) {
    const std::string graph = platform::settings().get("socialGraphAddress");
    if (graph.empty() || !isSafeId(socialId)) return;
    platform::http().send({graph + socialId + "/picture?type=square&height=70&width=70"},
                          [socialId, arrived = std::move(arrived)](const platform::HttpReply& reply) {
                              const auto pixels = reply.ok() ? Bitmap::decode(reply.body) : std::nullopt;
                              if (!pixels) return;
                              // Encoded anew, so the file is a PNG whatever format the server
                              // sent.
                              platform::files().write(platform::files().cachePath(socialId + extension),
                                                      pixels->encodePng());
                              if (arrived) arrived(Picture::fromBitmap(*pixels));
                          });
}

} // namespace profilePictures
