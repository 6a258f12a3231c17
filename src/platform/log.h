#pragma once

/// The log. An error is a fault of the program or its assets, and fails a playtest; trouble in the world outside (a
/// full disk, a lost connection, a damaged save) is a warning.

#include <fmt/format.h>

#include <functional>
#include <string_view>

enum class LogLevel { Info, Warning, Error };

using LogSink = std::function<void(LogLevel, std::string_view)>;

/// Sends every line to `sink` and returns the sink that it replaces. The first one prints warnings and errors.
LogSink setLogSink(LogSink sink);
void logLine(LogLevel level, std::string_view line);

template <class... Args>
void logInfo(fmt::format_string<Args...> format, Args&&... args) {
    logLine(LogLevel::Info, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void logWarning(fmt::format_string<Args...> format, Args&&... args) {
    logLine(LogLevel::Warning, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void logError(fmt::format_string<Args...> format, Args&&... args) {
    logLine(LogLevel::Error, fmt::format(format, std::forward<Args>(args)...));
}
