/*
 * Reads and replaces whole files with POSIX calls, and builds paths inside the game's folders.
 * Both kinds of write share one routine, which fills a neighbouring file and renames it over the
 * target, and a copy is a read followed by such a write. Damaged files are renamed and not
 * deleted, so their contents stay available.
 */
#include "platform/files.h"

#include "platform/log.h"
#include "platform/save_trouble.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>
#include <unistd.h>
#include <vector>

namespace platform {

namespace fs = std::filesystem;

namespace {

// The system may take only a part: if 4 of 10 bytes are written, the next round offers the other
// 6. An interrupted call is repeated, and after any other error `errno` is left for the caller's
// message.
bool writeAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = ::write(file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) bytes.remove_prefix(size_t(written));
    }
    return true;
}

bool replace(const std::string& path, std::string_view bytes, mode_t mode) {
    std::error_code ignored;
    fs::create_directories(fs::path(path).parent_path(), ignored);
    // It lies beside the target because a rename works only within one file system. A leftover of
    // that name has to go first, since `O_EXCL` refuses an existing file.
    const std::string temporary = path + ".new";
    ::unlink(temporary.c_str());
    const int file = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
    // The chain stops at the first failure, so the old file stays until the new one is complete.
    // Without the sync before the rename, a power cut could leave the final name on missing
    // contents.
    const bool done =
        file >= 0 && writeAll(file, bytes) && ::fsync(file) == 0 && ::rename(temporary.c_str(), path.c_str()) == 0;
    if (!done) {
        // Logged before the clean-up, whose own calls may change `errno`.
        logWarning("Cannot write {}: {}", path, std::strerror(errno));
        ::unlink(temporary.c_str());
    }
    if (file >= 0) ::close(file);
    return done;
}

} // namespace

std::optional<std::string> readWholeFile(const std::string& path) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return std::nullopt;
    std::string bytes;
    // The size only saves reallocations; the loop below reads to the real end, even if the file
    // has grown.
    if (struct stat facts{}; ::fstat(file, &facts) == 0) bytes.reserve(size_t(facts.st_size));
    char block[1 << 16];
    ssize_t count = 0;
    while ((count = ::read(file, block, sizeof block)) > 0) bytes.append(block, size_t(count));
    ::close(file);
    // Zero is the end of the file and a negative count an error, upon which the part already read
    // is thrown away. A folder ends here too: it opens, but cannot be read.
    if (count < 0) return std::nullopt;
    return bytes;
}

// The pictures folder is not made here, but by the first write into it.
Files::Files(Folders folders) : where(std::move(folders)) {
    for (const std::string& folder : {where.data, where.cache}) {
        std::error_code error;
        fs::create_directories(folder, error);
        if (error) logWarning("Cannot make the folder {}: {}", folder, error.message());
    }
}

std::string Files::dataPath(std::string_view name) const {
    return where.data + "/" + std::string(name);
}

std::string Files::cachePath(std::string_view name) const {
    return where.cache + "/" + std::string(name);
}

std::string Files::freePicturePath(std::string_view stem) const {
    std::string path = fmt::format("{}/{}.png", where.pictures, stem);
    // If "a.png" is taken, "a-2.png" is tried next, then "a-3.png".
    for (int number = 2; exists(path); ++number) path = fmt::format("{}/{}-{}.png", where.pictures, stem, number);
    return path;
}

bool Files::exists(const std::string& path) const {
    return ::access(path.c_str(), F_OK) == 0;
}

std::optional<std::string> Files::read(const std::string& path) const {
    std::optional<std::string> bytes = readWholeFile(path);
    // A file that does not exist is an ordinary answer and is not logged.
    if (!bytes && exists(path)) logWarning("Cannot read {}", path);
    return bytes;
}

bool Files::write(const std::string& path, std::string_view bytes) const {
    // The process's umask is taken off this mode: with 022 the file gets 0644.
    return replace(path, bytes, 0666);
}

bool Files::writePrivate(const std::string& path, std::string_view bytes) const {
    return replace(path, bytes, 0600);
}

bool Files::copy(const std::string& from, const std::string& to) const {
    const std::optional<std::string> bytes = read(from);
    return bytes && write(to, *bytes);
}

bool Files::remove(const std::string& path) const {
    // A file that is already absent counts as deleted.
    if (::unlink(path.c_str()) == 0 || errno == ENOENT) return true;
    logWarning("Cannot delete {}: {}", path, std::strerror(errno));
    return false;
}

bool Files::moveAside(const std::string& path) const {
    tellPlayer(SaveTrouble::Damaged);
    std::string aside = path + ".damaged";
    for (int number = 2; exists(aside); ++number) aside = path + ".damaged-" + std::to_string(number);
    if (::rename(path.c_str(), aside.c_str()) != 0) {
        logWarning("Cannot move {} aside: {}", path, std::strerror(errno));
        return false;
    }
    // A database's side files belong to it, and would spoil the next file of the same name.
    for (const char* suffix : {"-wal", "-shm", "-journal"}) ::rename((path + suffix).c_str(), (aside + suffix).c_str());
    logWarning("Moved the unreadable file {} to {}", path, aside);
    return true;
}

void Files::clearCache() const {
    std::error_code error;
    // The status is that of the path itself, so a link standing in for the cache folder is left
    // alone, as is a missing folder.
    if (!fs::is_directory(fs::symlink_status(where.cache, error))) return;
    // The list is complete before the first deletion, because changing a folder during its
    // iteration makes it uncertain which entries turn up.
    const std::vector<fs::path> entries(fs::directory_iterator(where.cache, error), fs::directory_iterator{});
    for (const fs::path& entry : entries) {
        fs::remove_all(entry, error);
        if (error) logWarning("Cannot delete {}: {}", entry.string(), error.message());
    }
}

} // namespace platform
