/*
 * Turns a JSON object into a map of texts once, at construction; numbers are parsed at each
 * request.
 */
#include "platform/settings.h"

#include "platform/assets.h"
#include "platform/log.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace platform {

Settings::Settings(const Assets& assets, std::string_view name) {
    // A missing asset reads as an empty object and is no error. With `false`, bad JSON gives a
    // discarded value instead of an exception, and fails the test below.
    const auto parsed = nlohmann::json::parse(assets.read(name).value_or("{}"), nullptr, false);
    if (!parsed.is_object()) {
        logError("The asset {} is not a JSON object", name);
        return;
    }
    for (const auto& [key, value] : parsed.items())
        values[key] = value.is_string() ? value.get<std::string>() : value.dump();
}

std::string Settings::get(std::string_view key) const {
    auto found = values.find(key);
    return found == values.end() ? std::string() : found->second;
}

int Settings::getInt(std::string_view key, int fallback) const {
    const std::string text = get(key);
    // `from_chars` writes only on success: "12px" gives 12, while an empty, wordy or too large
    // text leaves the fallback.
    std::from_chars(text.data(), text.data() + text.size(), fallback);
    return fallback;
}

void Settings::set(std::string key, std::string value) {
    values.insert_or_assign(std::move(key), std::move(value));
}

} // namespace platform
