#pragma once

/// Sharing a picture outside the game.

#include <functional>
#include <string>

namespace platform {

struct Share {
    std::string subject;
    std::string text;
    std::string picturePath; ///< A PNG file, read before `share` returns; may be empty.
};

/// Hands a picture and a few words to wherever the player wants them.
class ShareSheet {
public:
    virtual ~ShareSheet() = default;

    /// `done` is called once, in a later step.
    virtual void share(const Share& what, std::function<void(bool shared)> done = {}) = 0;
};

ShareSheet& shareSheet();

} // namespace platform
