#pragma once

#include "engine/component.h"
#include "platform/date_time.h"

#include <cstdint>
#include <string>

/// A developer's stopwatch. It stamps the first and the latest start of the game, and measures clock ticks by name. It
/// logs in every step, so it belongs in no player's scene.
class timeControll : public Component {
public:
    std::int64_t firstStartPlayTime = 0;
    std::int64_t actualStartPlayTime = 0;
    std::int64_t secondDivisor = TimeSpan::ticksPerSecond;

    /// 0 for a name that was never reset.
    static std::int64_t getTicksFor(const std::string& objectName);
    static void resetTicksFor(const std::string& objectName);
    static void resetSecondsFor(const std::string& objectName) { resetTicksFor(objectName); }
    std::int64_t getTicksSinceFirstGamePlay() const;

private:
    void onStart() override;
    void onUpdate() override;
};
