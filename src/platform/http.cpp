/*
 * Runs requests side by side on one libcurl multi handle without blocking the caller. send() turns
 * a request into a Transfer and files it under its easy handle; poll() has to be called again and
 * again, since it alone moves the transfers and collects those that have ended. Refused and
 * finished requests both end in answer(), which logs the trouble and hands the callback to the
 * switchboard instead of calling it directly.
 */
#include "platform/http.h"

#include "platform/local/switchboard.h"
#include "platform/log.h"

#include <cctype>
#include <curl/curl.h>
#include <fmt/format.h>
#include <map>
#include <utility>

namespace platform {

namespace {

// 8 * 1,048,576 = 8,388,608 bytes, which receive() checks as the body grows.
constexpr size_t largestBody = 8 << 20;
constexpr long mostRedirections = 5;

// Keeps the order of the fields: (a, "1 2") and (b, "x&y") become "a=1+2&b=x%26y".
std::string encodeForm(const HttpRequest::Fields& fields) {
    std::string form;
    for (const auto& [name, value] : fields)
        form += fmt::format("{}{}={}", form.empty() ? "" : "&", Http::escape(name), Http::escape(value));
    return form;
}

/// The rest of an address may hold a password or a key, which no log may show.
std::string_view hostOf(std::string_view url) {
    if (const size_t scheme = url.find("://"); scheme != url.npos) url.remove_prefix(scheme + 3);
    url = url.substr(0, url.find_first_of("/?#"));
    return url.substr(url.rfind('@') + 1);
}

/// One request, set up and ready to be performed.
class Transfer {
public:
    // libcurl is given `this` for receive(), so a Transfer must not move once it is built; the
    // unique_ptr in Transfers keeps it in place.
    explicit Transfer(const HttpRequest& request) : url(request.url), statusOnly(request.statusOnly) {
        set(CURLOPT_URL, request.url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        // The comparison ignores case, so "HTTPS:" is held to https as well.
        if (curl_strnequal(request.url.c_str(), "https:", 6)) set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
        if (!request.trustedCertificates.empty()) set(CURLOPT_CAINFO, request.trustedCertificates.c_str());
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, mostRedirections);
        set(CURLOPT_TIMEOUT_MS, long{request.timeoutMilliseconds});
        set(CURLOPT_NOSIGNAL, 1L);
        // Giving up must not wait for a name server that never answers.
        set(CURLOPT_QUICK_EXIT, 1L);
        set(CURLOPT_WRITEFUNCTION, &Transfer::receive);
        set(CURLOPT_WRITEDATA, this);
        // The encoded form is a temporary that dies with this statement, so libcurl has to copy
        // it; CURLOPT_POSTFIELDS would keep only the pointer.
        if (request.method == HttpRequest::Method::PostForm)
            set(CURLOPT_COPYPOSTFIELDS, encodeForm(request.fields).c_str());
        if (request.method == HttpRequest::Method::PostMultipart) attachParts(request.fields);
    }

    CURL* handle() const { return easy.get(); }

    HttpReply reply(CURLcode outcome) {
        // With statusOnly, receive() turns the body away and libcurl reports a write error, which
        // is then the wanted end. Without it, the same code means that the body outgrew
        // largestBody, and counts as a failure.
        const bool hungUp = statusOnly && outcome == CURLE_WRITE_ERROR;
        if (outcome != CURLE_OK && !hungUp) return {0, {}, curl_easy_strerror(outcome)};
        long status = 0;
        curl_easy_getinfo(handle(), CURLINFO_RESPONSE_CODE, &status);
        // A 404 keeps its status and body beside the error "status 404", whereas a transfer that
        // broke off has status 0 and no body.
        return {int(status), std::move(body), status < 400 ? "" : fmt::format("status {}", status)};
    }

    const std::string url;
    std::function<void(const HttpReply&)> done;

private:
    template <class Value>
    void set(CURLoption option, Value value) {
        curl_easy_setopt(handle(), option, value);
    }

    void attachParts(const HttpRequest::Fields& fields) {
        parts.reset(curl_mime_init(handle()));
        for (const auto& [name, value] : fields) {
            curl_mimepart* part = curl_mime_addpart(parts.get());
            curl_mime_name(part, name.c_str());
            // The bytes are copied, and the explicit size lets a value contain zero bytes.
            curl_mime_data(part, value.data(), value.size());
        }
        set(CURLOPT_MIMEPOST, parts.get());
    }

    // The write callback of libcurl. Returning fewer bytes than were offered makes libcurl abort
    // with CURLE_WRITE_ERROR, which reply() interprets. The unnamed size argument is always 1, so
    // count is in bytes.
    static size_t receive(char* bytes, size_t, size_t count, void* transfer) {
        Transfer& self = *static_cast<Transfer*>(transfer);
        if (self.statusOnly || self.body.size() + count > largestBody) return 0;
        self.body.append(bytes, count);
        return count;
    }

    // Members are destroyed in reverse order, so the easy handle goes before the parts it posts
    // from.
    std::unique_ptr<curl_mime, void (*)(curl_mime*)> parts{nullptr, curl_mime_free};
    std::unique_ptr<CURL, void (*)(CURL*)> easy{curl_easy_init(), curl_easy_cleanup};
    std::string body;
    bool statusOnly;
};

/// Why the request need not even be tried; null when it should be.
const char* refusal(const HttpRequest& request) {
    if (request.url.empty()) return "no address is set";
    return switchboard().unavailable("http") ? "the network cannot be reached" : nullptr;
}

} // namespace

struct Http::Transfers {
    // Handles must leave the multi handle before they are cleaned up. The map frees the transfers
    // only after this body has run.
    ~Transfers() {
        for (const auto& [handle, transfer] : running) curl_multi_remove_handle(all, handle);
        curl_multi_cleanup(all);
    }

    CURLM* all = curl_multi_init();
    std::map<CURL*, std::unique_ptr<Transfer>> running;
};

// Both are defined here because unique_ptr needs the complete Transfers to delete it.
Http::Http() = default;
Http::~Http() = default;

void Http::send(const HttpRequest& request, std::function<void(const HttpReply&)> done) {
    if (const char* reason = refusal(request)) return answer(request.url, {0, {}, reason}, std::move(done));
    if (!transfers) transfers = std::make_unique<Transfers>();
    auto transfer = std::make_unique<Transfer>(request);
    transfer->done = std::move(done);
    CURL* handle = transfer->handle();
    curl_multi_add_handle(transfers->all, handle);
    transfers->running.emplace(handle, std::move(transfer));
}

bool Http::busy() const {
    return transfers && !transfers->running.empty();
}

void Http::poll() {
    if (!busy()) return;
    int count = 0;
    curl_multi_perform(transfers->all, &count);
    while (const CURLMsg* message = curl_multi_info_read(transfers->all, &count)) {
        // Removing the handle invalidates the message, so the outcome is copied out first.
        const CURLcode outcome = message->data.result;
        const auto transfer = std::move(transfers->running.extract(message->easy_handle).mapped());
        curl_multi_remove_handle(transfers->all, transfer->handle());
        answer(transfer->url, transfer->reply(outcome), std::move(transfer->done));
    }
}

void Http::answer(const std::string& url, const HttpReply& reply, std::function<void(const HttpReply&)> done) {
    std::string trouble =
        reply.error.empty() ? "" : fmt::format("A request to \"{}\" failed: {}", hostOf(url), reply.error);
    // A request that is repeated until it succeeds would fill the log.
    if (!trouble.empty() && trouble != lastTrouble) logWarning("{}", trouble);
    // A success stores an empty text, so the same failure is logged again if it returns
    // afterwards.
    lastTrouble = std::move(trouble);
    if (done) switchboard().later([reply, done = std::move(done)] { done(reply); });
}

std::string Http::escape(std::string_view text) {
    std::string escaped;
    // Unsigned, because isalnum must not be given a negative value and the format must yield two
    // digits: "é" becomes "%C3%A9".
    for (const unsigned char letter : text) {
        if (letter == ' ')
            escaped += '+';
        else if ((letter < 128 && std::isalnum(letter)) || std::string_view("-_.*").find(char(letter)) != text.npos)
            escaped += char(letter);
        else
            escaped += fmt::format("%{:02X}", letter);
    }
    return escaped;
}

} // namespace platform
