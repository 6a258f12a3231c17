#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace platform {

/// The user's files. Contents are bytes held in a string. Failures are logged with the path and returned.
class Files {
public:
    struct Folders {
        std::string data;     ///< Saves.
        std::string cache;    ///< The game's own subfolder, whose files may go at any time.
        std::string pictures; ///< Where shared pictures are put.
    };

    explicit Files(Folders folders);

    const Folders& folders() const { return where; }
    std::string dataPath(std::string_view name) const;
    std::string cachePath(std::string_view name) const;
    /// "STEM.png" in the Pictures folder, numbered if need be so that it replaces nothing.
    std::string freePicturePath(std::string_view stem) const;

    bool exists(const std::string& path) const;
    std::optional<std::string> read(const std::string& path) const;
    /// Writes under a temporary name, then renames: the file is always either the old one or the new one, whole.
    bool write(const std::string& path, std::string_view bytes) const;
    /// The same, for a file that only the user may read.
    bool writePrivate(const std::string& path, std::string_view bytes) const;
    bool copy(const std::string& from, const std::string& to) const;
    bool remove(const std::string& path) const;
    /// Renames a damaged save to a free name beside it and reports that, to the player too.
    bool moveAside(const std::string& path) const;
    /// Empties the cache folder. It follows no link and touches nothing else.
    void clearCache() const;

private:
    Folders where;
};

Files& files();

/// Absent, and silent about it, when the file cannot be read.
std::optional<std::string> readWholeFile(const std::string& path);

} // namespace platform
