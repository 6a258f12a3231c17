// Which template file a level is played from.

#include "storage/level_template.h"

#include "platform/assets.h"
#include "platform/log.h"
#include "platform/random.h"
#include "storage/csv.h"
#include "storage/save_format.h"

#include <algorithm>
#include <cmath>

namespace levelFiles {
namespace {

/// The highest levels from which the endless variants "a" to "f" are in the draw.
constexpr std::array variantUnlocks{21, 61, 161, 221, 701, 751};

// Counts the thresholds at or below `maxLevel`, then rounds a real number between 0 and that
// count. At level 100 two are unlocked: a draw up to 0.5 gives the plain template, one near 1
// gives "a" and one from 1.5 up gives "b", so the first and last results cover half as much of the
// range as one between them.
std::string drawEndlessVariant(int maxLevel) {
    const auto unlocked =
        std::upper_bound(variantUnlocks.begin(), variantUnlocks.end(), maxLevel) - variantUnlocks.begin();
    const auto variant = unlocked ? std::lrint(platform::random().real(0, static_cast<float>(unlocked))) : 0;
    if (variant == 0) {
        logInfo("LEVEL ENDLESS");
        return "";
    }
    logInfo("LEVEL ENDLESS {}", static_cast<char>('A' + variant - 1));
    return {static_cast<char>('a' + variant - 1)};
}

// The saved count rises only when the alternative is really handed out, so a missing or malformed
// file leaves it alone. With a serve count of 2, the first two loads find 0 and 1 and get the
// template; the third finds 2 and gets nothing.
std::optional<LevelTemplate> serveAlternative(const std::string& name) {
    std::optional<LevelTemplate> alternative = load(name);
    const int served = saved::timesServed(name).get();
    if (!alternative || served >= alternative->serveCount()) return std::nullopt;
    saved::timesServed(name).set(served + 1);
    return alternative;
}

} // namespace

// With "b" added, a story level's name is also the key of its saved count, so a new spelling would
// lose the count as well as the file.
std::string nameOf(MapKind map, int level, bool pathMode) {
    const char* family = map == MapKind::Event ? "se" : map == MapKind::Extra ? "dlc" : "";
    return fmt::format("{}{}1 - {}", pathMode ? "tc" : "td", family, level);
}

std::string assetPath(std::string_view name) {
    return fmt::format("TowerTemplates/{}.csv", name);
}

bool exists(std::string_view name) {
    return platform::assets().exists(assetPath(name));
}

std::optional<LevelTemplate> load(std::string_view name) {
    const std::string path = assetPath(name);
    const std::optional<std::string> text = platform::assets().read(path);
    if (!text) return std::nullopt;
    try {
        return LevelTemplate::parse(*text, path);
    } catch (const csv::Error& error) {
        logError("{}", error.what());
        return std::nullopt;
    }
}

std::optional<LevelTemplate> loadForPlay(MapKind map, int level, bool pathMode, int maxLevel) {
    const std::string name = nameOf(map, level, pathMode);
    if (pathMode || map != MapKind::Story) return load(name);
    if (level >= firstEndlessLevel) return load(name + drawEndlessVariant(maxLevel));
    if (auto alternative = serveAlternative(name + "b")) return alternative;
    return load(name);
}

} // namespace levelFiles
