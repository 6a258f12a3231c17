/*
 * Appends events to a file as lines of JSON and reads them back. append() builds the whole line
 * first, because its length helps decide whether the current file is renamed before the write.
 */
#include "platform/local/event_log.h"

#include "platform/clock.h"
#include "platform/files.h"

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

namespace platform::event_log {

namespace {

std::string logPath() {
    return files().dataPath("events.log");
}

} // namespace

void append(std::string_view service, const std::string& event, const EventValues& values) {
    nlohmann::ordered_json entry = {{"time", clock().utcNow().toString()}, {"service", service}, {"event", event}};
    for (const auto& named : values)
        std::visit([&](const auto& value) { entry["values"][named.first] = value; }, named.second);
    // Invalid UTF-8 is replaced, where dump() would throw by default.
    const std::string line = entry.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) + "\n";

    const std::string path = logPath();
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error);
    // With 262,100 bytes in the file, a line of 100 would pass the limit of 262,144, so it opens a
    // new file. A missing file sets error and skips this.
    if (!error && size + line.size() > sizeLimit) std::filesystem::rename(path, path + ".old", error);
    std::ofstream(path, std::ios::app) << line;
}

std::vector<std::string> lines() {
    std::vector<std::string> all;
    std::ifstream file(logPath());
    for (std::string line; std::getline(file, line);) all.push_back(line);
    return all;
}

} // namespace platform::event_log
