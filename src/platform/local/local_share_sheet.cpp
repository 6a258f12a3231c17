/*
 * Copies the picture at once but reports in a later step, first to the presenter and then to the
 * caller.
 */
#include "platform/local/local_share_sheet.h"

#include "platform/clock.h"
#include "platform/files.h"
#include "platform/local/presenter.h"
#include "platform/local/switchboard.h"

namespace platform {

void LocalShareSheet::share(const Share& what, std::function<void(bool shared)> done) {
    const std::string path = files().freePicturePath("mitzlings-tumble-" + clock().now().format("yyyyMMdd-HHmmss"));
    // When the service is set to fail, the copy is not even tried, so no file is left behind.
    const bool saved = !switchboard().failing("share") && files().copy(what.picturePath, path);
    switchboard().later([saved, path, done = std::move(done)] {
        if (Presenter* presenter = switchboard().presenter) presenter->showSavedPicture(saved ? path : "");
        if (done) done(saved);
    });
}

} // namespace platform
