#pragma once

/// Requests to web servers, and their answers.

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace platform {

struct HttpRequest {
    enum class Method { Get, PostForm, PostMultipart };
    using Fields = std::vector<std::pair<std::string, std::string>>;

    std::string url;
    Method method = Method::Get;
    /// The names and values of a post, in order and not yet encoded.
    Fields fields = {};
    int timeoutMilliseconds = 30000;
    /// Hangs up as soon as the body begins, for a caller that wants only the status.
    bool statusOnly = false;
    /// A file of certificates to trust in place of the system's.
    std::string trustedCertificates = {};
};

struct HttpReply {
    int status = 0; ///< 0 when no whole answer came.
    std::string body;
    std::string error; ///< Why the request failed. It has been logged.

    bool ok() const { return status >= 200 && status < 300; }
};

/// The HTTP client. It speaks only http and https, verifies certificates, follows a few redirections (from an https
/// address only to another) and gives up on an answer of more than a few megabytes. An empty address fails like any
/// other that cannot be reached.
class Http {
public:
    Http();
    ~Http();

    /// Calls `done` once, in a later step.
    void send(const HttpRequest& request, std::function<void(const HttpReply&)> done);
    /// Whether a request that was sent has not ended yet. Requests take real time, whatever the game's clock says.
    bool busy() const;
    /// Moves the requests on, and calls back for those that have ended.
    void poll();

    /// A text as a form carries it: UTF-8 with percent signs, and a space as "+".
    static std::string escape(std::string_view text);

private:
    void answer(const std::string& url, const HttpReply& reply, std::function<void(const HttpReply&)> done);

    struct Transfers;
    std::unique_ptr<Transfers> transfers;
    std::string lastTrouble;
};

Http& http();

} // namespace platform
