/*
 * Unwraps a receipt, which is JSON whose "Payload" is itself a string of JSON, and copies out the
 * purchase data and its signature.
 */
#include "economy/store/purchase_receipt.h"

#include "platform/log.h"

#include <nlohmann/json.hpp>

PurchaseReceipt::PurchaseReceipt(const std::string& receipt) {
    using nlohmann::json;
    try {
        const json payload = json::parse(json::parse(receipt).at("Payload").get<std::string>());
        // Both are read before either field is set, so a receipt that lacks one leaves both empty.
        const std::string data = payload.at("json"), signature = payload.at("signature");
        inAppPurchaseData = data;
        inAppDataSignature = signature;
    } catch (const json::exception&) {
        // The parser's message quotes the receipt, which is a secret.
        logWarning("Could not parse receipt");
    }
}
