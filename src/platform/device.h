#pragma once

#include <string>
#include <vector>

namespace platform {

/// What the game may know about the machine and its user.
class Device {
public:
    virtual ~Device() = default;

    /// The languages that the user reads, best first: "pt_BR.UTF-8", "zh-Hant", "de". They may end with "C".
    virtual std::vector<std::string> locales() const = 0;
    /// A random identifier made at first use and kept with the saves. It says nothing about the hardware.
    std::string uniqueId() const;
    /// The operating system's name.
    virtual std::string system() const = 0;
};

Device& device();

} // namespace platform
