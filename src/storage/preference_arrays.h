#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

/// Integer arrays and 64-bit numbers in the preferences, which hold neither by themselves.
///
/// An array is one Base64 text: the type byte 1, then each element in four little-endian bytes. A 64-bit number is two
/// integers, under its key + "_lowBits" and + "_highBits". Both forms are part of the saved game.
class PreferenceArrays {
public:
    static void SetIntArray(const std::string& key, std::span<const int> values);
    /// Empty when the key is missing or its value is damaged.
    static std::vector<int> GetIntArray(const std::string& key);

    static void SetLong(const std::string& key, std::int64_t value);
    static std::int64_t GetLong(const std::string& key);
};
