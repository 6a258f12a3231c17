/*
 * Turns a backend error into text for the log, with its details in the order of their keys.
 */
#include "platform/backend.h"

#include "platform/log.h"

namespace platform {

std::string BackendError::report() const {
    std::string listed;
    for (const auto& [key, value] : details) listed += fmt::format("[{}, {}] \n", key, value);
    return fmt::format("HTTP:{}\n ERROR:{} -- {}\n {}\n", httpCode, name, message, listed);
}

void logBackendError(const BackendError& error) {
    // Passed as an argument, so that braces in the server's text are not read as placeholders.
    logWarning("{}", error.report());
}

} // namespace platform
