/*
 * Queues the message on the switchboard with the folder as it is now; without a presenter by then,
 * nothing is shown.
 */
#include "platform/save_trouble.h"

#include "platform/files.h"
#include "platform/local/presenter.h"
#include "platform/local/switchboard.h"

namespace platform {

void tellPlayer(SaveTrouble trouble) {
    switchboard().later([trouble, folder = files().folders().data] {
        if (Presenter* presenter = switchboard().presenter) presenter->showSaveTrouble(trouble, folder);
    });
}

} // namespace platform
