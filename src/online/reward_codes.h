#pragma once

/// Reward codes. The game checks nothing about a code: the claim server decides whether it holds and what it is worth.

#include "engine/component.h"
#include "engine/signal.h"
#include "platform/http.h"

#include <optional>

class InputField;
class TroubleNotice;
class WindowAnimation;

namespace Corvane::Http {

struct RewardResponseData {
    int quantity = 0;
    std::string reward_name;
};

struct RewardResponse {
    /// 1 where the code was accepted.
    int success = 0;
    std::vector<RewardResponseData> data;
};

struct RewardResponseParser {
    /// Nothing for a text that is not a JSON object. A field that is missing or of another type keeps its default.
    static std::optional<RewardResponse> ParseData(std::string_view text);
};

/// Requests that belong to a scene: when it is left, their callbacks are dropped. Without a callback nothing is sent.
class HttpRequestCore : public Component {
public:
    using Callback = std::function<void(const platform::HttpReply&)>;
    using Form = platform::HttpRequest::Fields;
    struct Multipart {
        Form sections;
    };

    /// Null where no scene has one.
    static HttpRequestCore* Instance();

    void HTTPGET(std::string url, Callback callback);
    void HTTPPOST(std::string url, Form form, Callback callback);
    void HTTPPOST(std::string url, Multipart form, Callback callback);

private:
    void send(const platform::HttpRequest& request, Callback callback);

    static inline Ref<HttpRequestCore> instance;
};

} // namespace Corvane::Http

/// Sends the typed code to the claim server, and raises one of its two events for each reply.
class HttpPasswordRequest : public Component {
public:
    Ref<InputField> _inputField;
    std::string gameName;
    Signal<const Corvane::Http::RewardResponse&> OnRequestSuccess;
    /// With the key of a text that says why: a code that never reached a server may be a good one.
    Signal<const char*> OnRequestError;

    void OnButtonClick();

private:
    void OnSuccess(const platform::HttpReply& reply);
};

/// The windows of a claim, and its grant.
class SafeRequestController : public Component {
public:
    Ref<WindowAnimation> codeWindow, noInternetWindow, settingsWinmdow;
    Ref<TroubleNotice> invalitCuponWindow;

    void OpenWindow();
    void OnPasswordSuccess(const Corvane::Http::RewardResponse& response);
    void OnPasswordError(const char* reasonKey);
};
