#pragma once

#include <map>
#include <string>
#include <string_view>

namespace platform {

class Assets;

/// The values of a flat JSON asset. `settings()` are the publisher's addresses, identifiers and keys, those of
/// `settings.json`; a feature whose setting is empty takes its ordinary failure road.
class Settings {
public:
    /// A missing asset has no values.
    Settings(const Assets& assets, std::string_view name);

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
