/*
 * Searches the user's data folder and then the system's, as the XDG variables name them, for menu
 * entries. Subfolders are not entered, and an id that lies in two folders is listed twice.
 */
#include "platform/applications.h"

#include <cstdlib>
#include <filesystem>
#include <sstream>

namespace platform {

namespace {

std::string variable(const char* name, const std::string& fallback) {
    const char* value = std::getenv(name);
    // A variable that is set but empty counts as unset.
    return value && *value ? value : fallback;
}

} // namespace

std::vector<std::string> installedApplications() {
    namespace fs = std::filesystem;
    std::istringstream folders(variable("XDG_DATA_HOME", variable("HOME", "") + "/.local/share") + ":" +
                               variable("XDG_DATA_DIRS", "/usr/local/share:/usr/share"));
    std::vector<std::string> ids;
    for (std::string folder; std::getline(folders, folder, ':');) {
        std::error_code error;
        // A folder that is missing or cannot be opened gives the end iterator instead of an
        // exception.
        for (fs::directory_iterator entry(folder + "/applications", error), end; entry != end; entry.increment(error))
            if (entry->path().extension() == ".desktop") ids.push_back(entry->path().stem());
    }
    return ids;
}

} // namespace platform
