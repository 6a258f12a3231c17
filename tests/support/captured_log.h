#pragma once

#include "platform/log.h"

#include <string>

/// Collects what is logged while it lives, in place of printing it.
class CapturedLog {
public:
    CapturedLog()
        : outer(setLogSink([this](LogLevel level, std::string_view line) {
              (level == LogLevel::Info ? notes : problems).append(line).append("\n");
          })) {}
    ~CapturedLog() { setLogSink(outer); }

    std::string notes;
    /// Warnings and errors.
    std::string problems;

private:
    LogSink outer;
};
