#include "platform/local/local_share_sheet.h"

#include "platform/clock.h"
#include "platform/files.h"
#include "platform/local/presenter.h"
#include "platform/local/switchboard.h"

#include <fmt/format.h>

namespace platform {

namespace {

std::string freePicturePath() {
    const std::string stem =
        files().folders().pictures + "/mitzlings-tumble-" + clock().now().format("yyyyMMdd-HHmmss");
    std::string path = stem + ".png";
    for (int number = 2; files().exists(path); ++number) path = fmt::format("{}-{}.png", stem, number);
    return path;
}

} // namespace

void LocalShareSheet::share(const Share& what, std::function<void(bool shared)> done) {
    const std::string path = freePicturePath();
    const bool saved = !switchboard().failing("share") && files().copy(what.picturePath, path);
    switchboard().later([saved, path, done = std::move(done)] {
        if (Presenter* presenter = switchboard().presenter) presenter->showSavedPicture(saved ? path : "");
        if (done) done(saved);
    });
}

} // namespace platform
