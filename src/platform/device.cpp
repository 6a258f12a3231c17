/*
 * Returns the identifier stored in the data folder, and makes and stores a new random one when
 * that file is missing, unreadable or empty.
 */
#include "platform/device.h"

#include "platform/cipher.h"
#include "platform/files.h"

namespace platform {

std::string Device::uniqueId() const {
    constexpr size_t idBytes = 16;
    const std::string path = files().dataPath("device-id");
    std::string id = files().read(path).value_or("");
    if (id.empty()) {
        id = cipher::randomHex(idBytes);
        files().writePrivate(path, id);
    }
    return id;
}

} // namespace platform
