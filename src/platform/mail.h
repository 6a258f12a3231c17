#pragma once

/// Sends plain-text mail over SMTP. Nothing leaves the machine, the password least of all, until STARTTLS has
/// succeeded with a certificate that is trusted and names the host.

#include <functional>
#include <string>
#include <string_view>

namespace platform {

struct MailServer {
    std::string host;
    int port = 587;
    std::string user;
    std::string password;
    /// A PEM file of the authorities to trust. Empty means the system's.
    std::string trustedCertificates;
    int timeoutMilliseconds = 15000;
};

struct Mail {
    std::string from;
    std::string to;
    std::string subject;
    std::string body;
};

/// One bare address, as in "cat@example.org": no blanks, brackets or line breaks, which could add to the headers.
bool isMailAddress(std::string_view text);

/// Calls `done` once, in a later step: with false, and the reason in the log, when the server has not taken the mail.
void sendMail(const MailServer& server, const Mail& mail, std::function<void(bool sent)> done);

} // namespace platform
