#pragma once

#include <map>
#include <string>
#include <string_view>

namespace platform {

/// The publisher's addresses, identifiers and keys: the flat asset `settings.json`. A feature whose setting is empty
/// takes its ordinary failure road.
class Settings {
public:
    explicit Settings(std::string_view json);

    /// Empty when the setting is absent. Numbers come as their decimal text.
    std::string get(std::string_view key) const;
    int getInt(std::string_view key, int fallback = 0) const;
    /// For tests: the repository holds no keys.
    void set(std::string key, std::string value);

private:
    std::map<std::string, std::string, std::less<>> values;
};

Settings& settings();

} // namespace platform
