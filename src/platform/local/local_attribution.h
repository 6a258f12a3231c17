#pragma once

#include "platform/attribution.h"

#include <string_view>

namespace platform {

/// Stands in for an attribution service: a link dropped onto the window is the link that opened the game.
class LocalAttribution : public Attribution {
public:
    LocalAttribution();

    void setReceiver(Receiver next) override { receiver = std::move(next); }
    std::string lastLink() const override { return delivered; }

    /// What the receiver gets for a link. Text with no "?" is taken to be the parameters already.
    static std::string dataOf(std::string_view link);

private:
    void deliver();

    Receiver receiver;
    std::string delivered;
};

} // namespace platform
