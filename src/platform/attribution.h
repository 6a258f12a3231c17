#pragma once

#include <functional>
#include <string>

namespace platform {

/// Tells the game of a link through which it was opened.
class Attribution {
public:
    /// Gets the link's parameters as "name=value" pieces joined by "&", in the link's order, percent escapes decoded.
    using Receiver = std::function<void(const std::string& data)>;

    virtual ~Attribution() = default;

    /// There is one receiver; an empty function removes it. Links wait until there is one.
    virtual void setReceiver(Receiver receiver) = 0;
    /// What the receiver got last in this run; empty if the game was opened without a link.
    virtual std::string lastLink() const = 0;
};

Attribution& attribution();

} // namespace platform
