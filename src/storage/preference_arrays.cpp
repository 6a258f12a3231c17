/*
 * Packs integer arrays into text and splits 64-bit numbers into two halves, then rebuilds them on
 * reading. The byte order comes from shifts, so it doesn't depend on the machine: 258 becomes the
 * bytes 2, 1, 0, 0.
 */
#include "storage/preference_arrays.h"

#include "platform/cipher.h"
#include "platform/log.h"
#include "platform/preferences.h"

namespace {

constexpr char int32Type = 1;
constexpr size_t elementSize = 4;

} // namespace

void PreferenceArrays::SetIntArray(const std::string& key, std::span<const int> values) {
    std::string record(1, int32Type);
    for (const int value : values)
        for (size_t byte = 0; byte < elementSize; ++byte) record += static_cast<char>(value >> (8 * byte));
    platform::prefs().setString(key, platform::cipher::toBase64(record));
}

std::vector<int> PreferenceArrays::GetIntArray(const std::string& key) {
    if (!platform::prefs().has(key)) return {};
    const auto record = platform::cipher::fromBase64(platform::prefs().getString(key));
    // One type byte plus whole elements leaves a remainder of 1: 9 bytes hold two integers. An
    // empty record leaves 0 and is refused here, so `front` below has a byte to read.
    if (!record || record->size() % elementSize != 1) {
        logWarning("Corrupt preference file for {}", key);
        return {};
    }
    if (record->front() != int32Type) {
        logWarning("{} is not a Int32 array", key);
        return {};
    }

    std::vector<int> values;
    for (size_t at = 1; at < record->size(); at += elementSize) {
        std::uint32_t bits = 0;
        // Without the unsigned step, a byte of 255 could be negative as a `char` and set all the
        // higher bits.
        for (size_t byte = 0; byte < elementSize; ++byte)
            bits |= std::uint32_t{static_cast<unsigned char>((*record)[at + byte])} << (8 * byte);
        values.push_back(static_cast<int>(bits));
    }
    return values;
}

void PreferenceArrays::SetLong(const std::string& key, std::int64_t value) {
    platform::prefs().setInt(key + "_lowBits", static_cast<int>(value));
    platform::prefs().setInt(key + "_highBits", static_cast<int>(value >> 32));
}

std::int64_t PreferenceArrays::GetLong(const std::string& key) {
    // The low half must be unsigned: 3000000000 is stored with a negative low half, whose sign
    // would otherwise spread over the high one.
    const auto low = static_cast<std::uint32_t>(platform::prefs().getInt(key + "_lowBits"));
    const std::int64_t high = platform::prefs().getInt(key + "_highBits");
    return high << 32 | low;
}
