/*
 * Opens the sound device, hands it to the engine and keeps a plain pointer to watch and feed it. A
 * device is closed when the game is not to be heard or the connection is lost; only a loss or a
 * failed opening puts off the next try.
 */
#include "app/speaker.h"

#include "engine/audio.h"
#include "platform/desktop/sound_device.h"
#include "platform/log.h"

namespace {

constexpr std::chrono::seconds pauseBetweenTries{2};

} // namespace

Speaker::Speaker() {
    open();
    if (device) return;
    logWarning("No sound device was found: the game will be silent.");
    // OpenAL picks its sound system once, and would only complain of the same one again.
    nextTry = Clock::time_point::max();
}

Speaker::~Speaker() {
    close();
}

void Speaker::update(bool audible) {
    if (device && !audible) close();
    if (device && !device->isConnected()) {
        close();
        nextTry = Clock::now() + pauseBetweenTries;
    }
    if (!device && audible && Clock::now() >= nextTry) open();
    if (device) device->feed();
}

void Speaker::open() {
    std::unique_ptr<platform::SoundDevice> opened = platform::SoundDevice::open();
    device = opened.get();
    audio::setOutput(std::move(opened));
    if (!device) nextTry = Clock::now() + pauseBetweenTries;
}

void Speaker::close() {
    // The pointer is cleared first, as the engine may drop the device in the next call.
    device = nullptr;
    audio::setOutput(nullptr);
}
