#pragma once

#include "platform/preferences.h"
#include "storage/preference_arrays.h"

#include <type_traits>

namespace saved {

/// One value of the saved game: its key in the preferences, and its type. They are all in `storage/save_format.h`.
///
///     saved::lives.set(saved::lives.get() - 1);
///
/// A change is visible at once, and reaches the disk with all the others at the end of the step.
template <class T, class Key = std::string_view>
class Value {
public:
    constexpr explicit Value(Key key) : storedAs(std::move(key)) {}

    /// The fallback stands for a value that is missing, or of another type.
    T get(const T& fallback = {}) const {
        if constexpr (is<std::string>)
            return platform::prefs().getString(storedAs, fallback);
        else if constexpr (is<float>)
            return platform::prefs().getFloat(storedAs, fallback);
        else
            return static_cast<T>(platform::prefs().getInt(storedAs, static_cast<int>(fallback)));
    }

    void set(const T& value) const {
        if constexpr (is<std::string>)
            platform::prefs().setString(storedAs, value);
        else if constexpr (is<float>)
            platform::prefs().setFloat(storedAs, value);
        else
            platform::prefs().setInt(storedAs, static_cast<int>(value));
    }

    /// So that one function can take both a value with a fixed key and one of a family.
    operator Value<T, std::string>() const { return Value<T, std::string>(key()); }

    bool exists() const { return platform::prefs().has(storedAs); }
    void erase() const { platform::prefs().erase(storedAs); }
    std::string key() const { return std::string(storedAs); }

private:
    template <class Other>
    static constexpr bool is = std::is_same_v<T, Other>;
    static_assert(is<int> || is<float> || is<std::string> || std::is_enum_v<T>);

    Key storedAs;
};

using Int = Value<int>;
using Real = Value<float>;
using Text = Value<std::string>;
/// One of a family, whose key is put together from a stem and a number or a name.
template <class T>
using OneOf = Value<T, std::string>;

/// A list of integers. It is empty when missing or damaged.
class Ints {
public:
    constexpr explicit Ints(const char* key) : storedAs(key) {}

    std::vector<int> get() const { return PreferenceArrays::GetIntArray(storedAs); }
    void set(std::span<const int> values) const { PreferenceArrays::SetIntArray(storedAs, values); }

private:
    const char* storedAs;
};

/// A 64-bit number.
class Long {
public:
    explicit Long(std::string key) : storedAs(std::move(key)) {}

    std::int64_t get() const { return PreferenceArrays::GetLong(storedAs); }
    void set(std::int64_t value) const { PreferenceArrays::SetLong(storedAs, value); }

private:
    std::string storedAs;
};

inline void eraseAll() {
    platform::prefs().eraseAll();
}

} // namespace saved
