#include "platform/mail.h"

#include "platform/clock.h"
#include "platform/local/switchboard.h"
#include "platform/log.h"

#include <algorithm>
#include <ctime>
#include <curl/curl.h>
#include <fmt/chrono.h>
#include <memory>

namespace platform {

namespace {

using List = std::unique_ptr<curl_slist, void (*)(curl_slist*)>;

constexpr std::size_t longestAddress = 254;

List listOf(std::initializer_list<std::string> lines) {
    curl_slist* list = nullptr;
    for (const std::string& line : lines) list = curl_slist_append(list, line.c_str());
    return {list, curl_slist_free_all};
}

/// Letters, digits and `extra`, with dots only between them.
bool isDotted(std::string_view text, std::string_view extra) {
    const auto allowed = [extra](char c) {
        return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' ||
               extra.find(c) != extra.npos;
    };
    return !text.empty() && std::ranges::all_of(text, allowed) && text.front() != '.' && text.back() != '.' &&
           text.find("..") == text.npos;
}

std::string withCrLf(std::string_view text) {
    std::string lines;
    for (const char c : text) {
        if (c == '\n') lines += '\r';
        if (c != '\r') lines += c;
    }
    return lines;
}

bool refuse(std::string_view reason) {
    logWarning("The mail was not sent: {}", reason);
    return false;
}

} // namespace

bool isMailAddress(std::string_view text) {
    const std::size_t at = text.find('@');
    return at != text.npos && text.size() <= longestAddress && isDotted(text.substr(0, at), "!#$%&'*+-/=?^_`{|}~") &&
           isDotted(text.substr(at + 1), "-");
}

bool sendMail(const MailServer& server, const Mail& mail) {
    if (!isMailAddress(mail.from)) return refuse("the sender is not a mail address");
    if (mail.subject.find_first_of("\r\n") != std::string::npos) return refuse("the subject has a line break");
    if (server.host.empty() || !isMailAddress(mail.to)) return refuse("no mail server or recipient is set");
    if (switchboard().unavailable("mail")) return refuse("the server cannot be reached");

    const std::unique_ptr<CURL, void (*)(CURL*)> handle(curl_easy_init(), curl_easy_cleanup);
    if (!handle) return refuse("the mail client did not start");
    CURL* const curl = handle.get();

    const std::tm now = fmt::gmtime(static_cast<std::time_t>(clock().utcNow().unixSeconds()));
    const List recipients = listOf({mail.to});
    const List headers = listOf({fmt::format("Date: {:%a, %d %b %Y %H:%M:%S} +0000", now), "From: " + mail.from,
                                 "To: " + mail.to, "Subject: " + mail.subject});
    const std::unique_ptr<curl_mime, void (*)(curl_mime*)> message(curl_mime_init(curl), curl_mime_free);
    const std::string body = withCrLf(mail.body);
    curl_mimepart* const text = curl_mime_addpart(message.get());
    curl_mime_data(text, body.data(), body.size());
    curl_mime_type(text, "text/plain; charset=utf-8");
    curl_mime_encoder(text, "base64");

    curl_easy_setopt(curl, CURLOPT_URL, fmt::format("smtp://{}:{}", server.host, server.port).c_str());
    curl_easy_setopt(curl, CURLOPT_USE_SSL, static_cast<long>(CURLUSESSL_ALL));
    if (!server.trustedCertificates.empty()) curl_easy_setopt(curl, CURLOPT_CAINFO, server.trustedCertificates.c_str());
    if (!server.user.empty()) {
        curl_easy_setopt(curl, CURLOPT_USERNAME, server.user.c_str());
        curl_easy_setopt(curl, CURLOPT_PASSWORD, server.password.c_str());
    }
    curl_easy_setopt(curl, CURLOPT_MAIL_FROM, mail.from.c_str());
    curl_easy_setopt(curl, CURLOPT_MAIL_RCPT, recipients.get());
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
    curl_easy_setopt(curl, CURLOPT_MIMEPOST, message.get());
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(server.timeoutMilliseconds));
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);

    const CURLcode result = curl_easy_perform(curl);
    return result == CURLE_OK || refuse(curl_easy_strerror(result));
}

} // namespace platform
