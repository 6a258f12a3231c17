#pragma once

#include "platform/share_sheet.h"

namespace platform {

/// Stands in for a share sheet: saves the picture into the user's Pictures folder and says where.
class LocalShareSheet : public ShareSheet {
public:
    void share(const Share& what, std::function<void(bool shared)> done) override;
};

} // namespace platform
