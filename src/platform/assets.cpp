/*
 * Finds an asset's bytes by its relative path. Substituted bytes come first, then the roots in
 * their order, so an earlier root hides the same file in a later one. `locate` knows only files on
 * disk, so a substituted path can exist and be readable yet have no location.
 */
#include "platform/assets.h"

#include "platform/files.h"

#include <filesystem>

namespace platform {

namespace fs = std::filesystem;

namespace {

/// Names are built from saved and downloaded values too, so none may lead out of the assets.
bool staysInside(std::string_view path) {
    // The added slashes let one search find ".." at the start, in the middle and at the end, while
    // a name such as "a..b" passes.
    return ("/" + std::string(path) + "/").find("/../") == std::string::npos;
}

} // namespace

Assets::Assets(std::vector<std::string> roots) : roots(std::move(roots)) {}

std::vector<std::string> Assets::besideExecutable() {
    std::error_code error;
    const fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    std::vector<std::string> found;
    // The build makes `source-assets` a link to the repository's folder.
    for (const char* root : {"assets", "source-assets", DATA_FROM_PROGRAM "/assets", DATA_FOLDER "/assets"}) {
        // A root that is an absolute path replaces `folder` here, since that is how paths are
        // joined.
        if (fs::is_directory(folder / root, error)) found.push_back(folder / root);
    }
    return found;
}

std::optional<std::string> Assets::locate(std::string_view path) const {
    if (!staysInside(path)) return std::nullopt;
    for (const std::string& root : roots) {
        std::string file = root + "/" + std::string(path);
        std::error_code error;
        if (fs::is_regular_file(file, error)) return file;
    }
    return std::nullopt;
}

bool Assets::exists(std::string_view path) const {
    return substitutes.contains(path) || locate(path);
}

std::optional<std::string> Assets::read(std::string_view path) const {
    if (auto found = substitutes.find(path); found != substitutes.end()) return found->second;
    const std::optional<std::string> file = locate(path);
    return file ? readWholeFile(*file) : std::nullopt;
}

void Assets::substitute(std::string path, std::string bytes) {
    substitutes.insert_or_assign(std::move(path), std::move(bytes));
}

} // namespace platform
