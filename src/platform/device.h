#pragma once

#include <string>

namespace platform {

/// What the game may know about the machine and its user.
class Device {
public:
    virtual ~Device() = default;

    /// The user's language as a tag, with the region if there is one: "en", "pt-BR", "zh-TW".
    virtual std::string locale() const = 0;
    /// The first part of the locale: "pt".
    std::string language() const;
    /// A random identifier made at first use and kept with the saves. It says nothing about the hardware.
    std::string uniqueId() const;
    /// The operating system's name.
    virtual std::string system() const = 0;
};

Device& device();

} // namespace platform
