#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

/// The read-only files that ship with the game, by path below `assets/` with the extension: "art/ui/coin.svg". What
/// the build generates (sounds, databases) is found under the same names as what is kept in the repository.
class Assets {
public:
    /// The first root that has a file serves it.
    explicit Assets(std::vector<std::string> roots);
    /// The roots that belong to the running executable, in a build folder or installed.
    static std::vector<std::string> besideExecutable();

    bool exists(std::string_view path) const;
    /// Absent, and silent about it, when there is no such asset: for some callers that is no error.
    std::optional<std::string> read(std::string_view path) const;
    /// Where the asset lies on disk, for a library that opens files itself.
    std::optional<std::string> locate(std::string_view path) const;

    /// Serves the given bytes under the path from now on.
    void substitute(std::string path, std::string bytes);

private:
    std::vector<std::string> roots;
    std::map<std::string, std::string, std::less<>> substitutes;
};

Assets& assets();

} // namespace platform
