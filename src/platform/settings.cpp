#include "platform/settings.h"

#include "platform/log.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace platform {

Settings::Settings(std::string_view json) {
    const auto parsed = nlohmann::json::parse(json, nullptr, false);
    if (!parsed.is_object()) {
        logError("The asset settings.json is not a JSON object");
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
    std::from_chars(text.data(), text.data() + text.size(), fallback);
    return fallback;
}

void Settings::set(std::string key, std::string value) {
    values.insert_or_assign(std::move(key), std::move(value));
}

} // namespace platform
