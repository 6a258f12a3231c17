/*
 * Sends a code that the player typed to the claim server and turns the answer into a gift.
 * OnButtonClick posts the form through HttpRequestCore, and OnSuccess parses the body and reports
 * either the response or the key of an error text. SafeRequestController opens the windows and
 * awards the reward. The parser gives wrong or missing fields neutral values, so the later steps
 * need no type checks of their own.
 */
#include "online/reward_codes.h"

#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/input_field.h"
#include "engine/scene.h"
#include "online/feedback.h"
#include "online/while_alive.h"
#include "platform/connectivity.h"
#include "platform/device.h"
#include "platform/settings.h"
#include "ui/window_animation.h"

#include <nlohmann/json.hpp>

using nlohmann::json;
using platform::HttpReply;
using platform::HttpRequest;

namespace Corvane::Http {

namespace {

// Answers a null value when the key is missing or when the given value is not an object, since
// find then returns end. The null is static so that a reference to it stays valid.
const json& fieldOf(const json& object, const char* key) {
    static const json none;
    const auto found = object.find(key);
    return found == object.end() ? none : *found;
}

// A number that does not survive the conversion to int counts as 0: 5000000000 would come back as
// 705032704, which is not equal. Strings and fractions also give 0.
int integerOf(const json& value) {
    return value.is_number_integer() && value == value.get<int>() ? value.get<int>() : 0;
}

} // namespace

std::optional<RewardResponse> RewardResponseParser::ParseData(std::string_view text) {
    // The false turns exceptions off. Broken text yields a discarded value, which is not an
    // object, and so ends in nullopt.
    const json reply = json::parse(text, nullptr, false);
    if (!reply.is_object()) return std::nullopt;
    RewardResponse response{integerOf(fieldOf(reply, "success")), {}};
    if (const json& rewards = fieldOf(reply, "data"); rewards.is_array()) {
        for (const json& reward : rewards) {
            const json& name = fieldOf(reward, "reward_name");
            response.data.push_back(
                {integerOf(fieldOf(reward, "quantity")), name.is_string() ? name.get<std::string>() : ""});
        }
    }
    return response;
}

HttpRequestCore* HttpRequestCore::Instance() {
    // Searches the scene only while no instance is held. The result can still be null, so callers
    // have to check it.
    if (!instance) instance = scenes::findComponent<HttpRequestCore>();
    return instance.get();
}

void HttpRequestCore::HTTPGET(std::string url, Callback callback) {
    send({std::move(url)}, std::move(callback));
}

void HttpRequestCore::HTTPPOST(std::string url, Form form, Callback callback) {
    send({std::move(url), HttpRequest::Method::PostForm, std::move(form)}, std::move(callback));
}

void HttpRequestCore::HTTPPOST(std::string url, Multipart form, Callback callback) {
    send({std::move(url), HttpRequest::Method::PostMultipart, std::move(form.sections)}, std::move(callback));
}

void HttpRequestCore::send(const HttpRequest& request, Callback callback) {
    // Without a callback the request is not sent at all.
    if (!callback) return;
    platform::http().send(request, whileAlive(*this, std::move(callback)));
}

} // namespace Corvane::Http

using namespace Corvane::Http;

namespace {

constexpr int largestReward = 100'000;

/// Only the first reward is ever granted.
bool isGrantable(const RewardResponse& response) {
    // An empty list counts as 0 and passes. A quantity of 100000 passes too, while 100001 or -1
    // turns the whole response down.
    const int quantity = response.data.empty() ? 0 : response.data.front().quantity;
    return quantity >= 0 && quantity <= largestReward;
}

} // namespace

void HttpPasswordRequest::OnButtonClick() {
    HttpRequestCore* const core = HttpRequestCore::Instance();
    if (!core) return;
    if (_inputField->text.empty()) return _inputField->focus();
    const std::string server = platform::settings().get("claimServerUrl");
    if (server.empty()) return OnRequestError("notInThisCopy");
    // The server unescapes the code once more than the other fields.
    const HttpRequestCore::Form form{{"uuid", platform::device().uniqueId()},
                                     {"name", platform::Http::escape(_inputField->text)},
                                     {"gameName", gameName}};
    core->HTTPPOST(server + "/api/claim-reward", form,
                   whileAlive(*this, [this](const HttpReply& reply) { OnSuccess(reply); }));
}

void HttpPasswordRequest::OnSuccess(const HttpReply& reply) {
    // The body decides, whatever the status.
    const auto response = RewardResponseParser::ParseData(reply.body);
    // A body that is no JSON object is reported as a connection error. One that is, but lacks
    // success 1 or has a quantity out of range, is reported as an invalid code.
    if (response && response->success == 1 && isGrantable(*response))
        OnRequestSuccess(*response);
    else
        OnRequestError(response ? "codeInvalid" : "errorConect");
}

void SafeRequestController::OpenWindow() {
    (platform::connectivity().reachable() ? codeWindow : noInternetWindow)->ShowWindow();
}

void SafeRequestController::OnPasswordSuccess(const RewardResponse& response) {
    codeWindow->HideWindow();
    settingsWinmdow->HideWindow();
    // An accepted code may come without a reward; the windows are closed all the same.
    if (response.data.empty()) return;

    const RewardResponseData& reward = response.data.front();
    // Every name other than "coins", even an empty one, becomes Varita.
    // {"reward_name":"coins","quantity":50} gives 50 Monedas with the text "50". The quantity is
    // not checked here, because OnSuccess does that before it reports success.
    const Gift gift{.icon = 1,
                    .quantity = reward.quantity,
                    .desText = std::to_string(reward.quantity),
                    .type = reward.reward_name == "coins" ? TypeOfPresent::Monedas : TypeOfPresent::Varita,
                    .boxIndex = 1,
                    .CoinIndex = 2};
    GiftsManager::Instance->award({gift}, GiftsManager::Source::Code);
}

void SafeRequestController::OnPasswordError(const char* reasonKey) {
    invalitCuponWindow->show(reasonKey);
}
