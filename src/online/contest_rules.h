#pragma once

/// The calendar and the arithmetic of the weekly contest. Weeks run from Monday to Monday by the local clock. A
/// player's value on the backend is week * `baseNumber` + points, so last week's values drop out by themselves.

#include "board/obstacles/condition_type.h"
#include "platform/date_time.h"

#include <array>

namespace contest {

inline constexpr int firstLevel = 20;
inline constexpr int baseNumber = 1'000'000;

struct Challenge {
    /// The kind whose events score points.
    conditionType Type;
    const char* DescriptionTextTag;
};

inline constexpr std::array<Challenge, 10> Challenges{{
    {conditionType::voodie, "conVoodies"},
    {conditionType::prisoner, "conPlushies"},
    {conditionType::lego, "conPincushions"},
    {conditionType::ice, "conUnstitched"},
    {conditionType::pup1, "conArrows"},
    {conditionType::ball, "conYarn"},
    {conditionType::moneyBox, "conArmored"},
    {conditionType::pup2, "conBombs"},
    {conditionType::pup3, "conFireworks"},
    {conditionType::star, "conStars"},
}};

const Challenge& challengeOf(int week);

/// The start of week 1.
DateTime firstMonday();
int weekAt(DateTime now);
DateTime endOfWeekAt(DateTime now);

/// "2 days left", and "23:59:59" on the last day.
std::string countdown(TimeSpan left);

} // namespace contest
