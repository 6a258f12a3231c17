#pragma once

#include <string>

/// The two parts of a receipt that the revenue event carries. Both are empty if it cannot be read.
struct PurchaseReceipt {
    explicit PurchaseReceipt(const std::string& receipt);

    std::string inAppPurchaseData;
    std::string inAppDataSignature;
};
