/*
 * Passes each line to one replaceable sink, which at first prints warnings and errors to stderr
 * and drops the rest.
 */
#include "platform/log.h"

#include <cstdio>
#include <utility>

namespace {

void printTrouble(LogLevel level, std::string_view line) {
    if (level == LogLevel::Info) return;
    std::fputs(fmt::format("{}: {}\n", level == LogLevel::Error ? "error" : "warning", line).c_str(), stderr);
}

LogSink& currentSink() {
    static LogSink sink = printTrouble;
    return sink;
}

} // namespace

LogSink setLogSink(LogSink sink) {
    // Returns the former sink so that a caller can put it back; an empty sink silences the log.
    return std::exchange(currentSink(), std::move(sink));
}

void logLine(LogLevel level, std::string_view line) {
    if (currentSink()) currentSink()(level, line);
}
