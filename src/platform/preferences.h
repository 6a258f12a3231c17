#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

namespace platform {

/// The player's small saved values: integers, floats and texts by key. Changes are visible at once and reach the disk
/// when the loop commits at the end of the step, all in one transaction, so a purchase is stored whole or not at all.
/// A key holds one value; asking for it as another type gives the fallback.
class Preferences {
public:
    using Value = std::variant<int, float, std::string>;
    using Values = std::map<std::string, Value, std::less<>>;

    /// Reads the file, or starts it. One that cannot be read is moved aside and reported.
    explicit Preferences(std::string path);
    ~Preferences();

    int getInt(std::string_view key, int fallback = 0) const;
    float getFloat(std::string_view key, float fallback = 0) const;
    std::string getString(std::string_view key, std::string_view fallback = {}) const;
    bool has(std::string_view key) const;
    const Values& all() const;

    void setInt(std::string_view key, int value);
    void setFloat(std::string_view key, float value);
    void setString(std::string_view key, std::string_view value);
    void erase(std::string_view key);
    void eraseAll();

    /// Stores what changed since the last commit. On failure the changes are kept and tried again later.
    bool commit();
    /// The same, without the pause that follows a failure: for when the game is closing.
    bool commitNow();

private:
    struct State;
    std::unique_ptr<State> state;
};

Preferences& prefs();

} // namespace platform
