#include "platform/mail.h"

#include "platform/clock.h"
#include "platform/local/switchboard.h"
#include "platform/log.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <ctime>
#include <curl/curl.h>
#include <fmt/chrono.h>
#include <memory>
#include <thread>
#include <utility>

namespace platform {

namespace {

using List = std::unique_ptr<curl_slist, void (*)(curl_slist*)>;

constexpr std::size_t longestAddress = 254;
/// For a mail that has just been sent to arrive, though the game is being closed.
constexpr std::chrono::seconds farewellTime{2};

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

/// A mail on its way. It has a thread of its own, since libcurl blocks while a server thinks over what it was given.
/// When it is destroyed before its end, as the game closes, it soon gives up.
class Delivery {
public:
    Delivery(const MailServer& server, const Mail& mail) : recipients(listOf({mail.to})), headers(headersOf(mail)) {
        const std::string body = withCrLf(mail.body);
        curl_mimepart* const text = curl_mime_addpart(message.get());
        curl_mime_data(text, body.data(), body.size());
        curl_mime_type(text, "text/plain; charset=utf-8");
        curl_mime_encoder(text, "base64");

        set(CURLOPT_URL, fmt::format("smtp://{}:{}", server.host, server.port).c_str());
        set(CURLOPT_USE_SSL, long{CURLUSESSL_ALL});
        if (!server.trustedCertificates.empty()) set(CURLOPT_CAINFO, server.trustedCertificates.c_str());
        if (!server.user.empty()) {
            set(CURLOPT_USERNAME, server.user.c_str());
            set(CURLOPT_PASSWORD, server.password.c_str());
        }
        set(CURLOPT_MAIL_FROM, mail.from.c_str());
        set(CURLOPT_MAIL_RCPT, recipients.get());
        set(CURLOPT_HTTPHEADER, headers.get());
        set(CURLOPT_MIMEPOST, message.get());
        set(CURLOPT_TIMEOUT_MS, long{server.timeoutMilliseconds});
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L);
        // The farewell, too, is the thread's, and no server may draw it out.
        set(CURLOPT_FORBID_REUSE, 1L);
        set(CURLOPT_SERVER_RESPONSE_TIMEOUT, long{std::max(server.timeoutMilliseconds / 1000, 1)});
        set(CURLOPT_NOPROGRESS, 0L);
        set(CURLOPT_XFERINFOFUNCTION, &Delivery::givesUp);
        thread = std::jthread([this](std::stop_token end) {
            set(CURLOPT_XFERINFODATA, &end);
            result = curl_easy_perform(curl.get());
            ended = true;
        });
    }

    ~Delivery() {
        const auto end = std::chrono::steady_clock::now() + farewellTime;
        while (!ended && std::chrono::steady_clock::now() < end) std::this_thread::sleep_for(farewellTime / 100);
    }

    bool hasEnded() const { return ended; }
    /// Null when the mail was taken.
    const char* trouble() const { return result == CURLE_OK ? nullptr : curl_easy_strerror(result); }

private:
    static List headersOf(const Mail& mail) {
        const std::tm now = fmt::gmtime(static_cast<std::time_t>(clock().utcNow().unixSeconds()));
        return listOf({fmt::format("Date: {:%a, %d %b %Y %H:%M:%S} +0000", now), "From: " + mail.from, "To: " + mail.to,
                       "Subject: " + mail.subject});
    }

    /// libcurl asks at least once a second.
    static int givesUp(void* end, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
        return static_cast<std::stop_token*>(end)->stop_requested();
    }

    template <class Value>
    void set(CURLoption option, Value value) {
        curl_easy_setopt(curl.get(), option, value);
    }

    List recipients, headers;
    std::unique_ptr<CURL, void (*)(CURL*)> curl{curl_easy_init(), curl_easy_cleanup};
    std::unique_ptr<curl_mime, void (*)(curl_mime*)> message{curl_mime_init(curl.get()), curl_mime_free};
    CURLcode result = CURLE_OK;
    std::atomic<bool> ended = false;
    /// The last, so that it ends before what it works with.
    std::jthread thread;
};

/// Why the mail need not even be tried; null when it should be.
const char* refusal(const MailServer& server, const Mail& mail) {
    if (!isMailAddress(mail.from)) return "the sender is not a mail address";
    if (mail.subject.find_first_of("\r\n") != std::string::npos) return "the subject has a line break";
    if (server.host.empty() || !isMailAddress(mail.to)) return "no mail server or recipient is set";
    return switchboard().unavailable("mail") ? "the server cannot be reached" : nullptr;
}

void finish(const char* trouble, const std::function<void(bool sent)>& done) {
    if (trouble) logWarning("The mail was not sent: {}", trouble);
    done(!trouble);
}

/// The switchboard alone keeps the delivery, which thus ends with the game.
void follow(const std::shared_ptr<const Delivery>& delivery, const std::function<void(bool sent)>& done) {
    switchboard().later([=] { delivery->hasEnded() ? finish(delivery->trouble(), done) : follow(delivery, done); });
}

} // namespace

bool isMailAddress(std::string_view text) {
    const std::size_t at = text.find('@');
    return at != text.npos && text.size() <= longestAddress && isDotted(text.substr(0, at), "!#$%&'*+-/=?^_`{|}~") &&
           isDotted(text.substr(at + 1), "-");
}

void sendMail(const MailServer& server, const Mail& mail, std::function<void(bool sent)> done) {
    if (const char* reason = refusal(server, mail))
        switchboard().later([reason, done = std::move(done)] { finish(reason, done); });
    else
        follow(std::make_shared<const Delivery>(server, mail), done);
}

} // namespace platform
