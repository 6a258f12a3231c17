#pragma once

#include "economy/type_of_present.h"

#include <string>
#include <vector>

/// One reward, as it is granted and shown.
struct Gift {
    /// For screens that show a gift by a picture of their own.
    int icon = 0;
    /// A count, a number of coins, or seconds.
    int quantity = 0;
    /// The caption: "10", "x1", "x8 Hours".
    std::string desText;
    TypeOfPresent type = TypeOfPresent::none;
    /// The daily reward's day.
    int boxIndex = 0;
    /// Unlimited use for `quantity` seconds, rather than a count.
    bool isItInfinite = false;
    /// Which heap of coins shows, from 0 to 5.
    int CoinIndex = 0;
};

using Gifts = std::vector<Gift>;

/// Gifts with their captions, in the current language.
namespace gift {

Gift coins(int amount, int pile = 2);
Gift booster(TypeOfPresent kind, int count = 1);
/// Unlimited use of a booster; or one for later, where the player cannot use it yet and the hours would be lost.
Gift hoursOf(TypeOfPresent kind, int hours = 8);
Gift minutesOfLives(int minutes);
Gift cat();

/// What is held after a gift. Gifts stop well short of what an int holds, which leaves room for all that is won or
/// bought afterwards.
int addedTo(int held, int given);

std::vector<TypeOfPresent> kindsOf(const Gifts& gifts);

} // namespace gift
