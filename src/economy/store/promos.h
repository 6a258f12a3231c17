#pragma once

/// The promo packs: four offers that the window queue switches on at certain levels, and that stay in the store until
/// they are bought. Each shows a countdown of seven days, after which nothing withdraws it.

#include "engine/component.h"
#include "engine/draw/picture.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

class Text;

namespace promoPacks {

inline constexpr int count = 4;

/// Whether the store has its section of promotions.
bool areOn();
bool isOffered(int pack);
/// After any purchase: takes the pack away (0 is none), and the section with the last of them.
void retire(int pack);
/// What the countdown says this many seconds after it began; nothing once it has run out.
std::optional<std::string> timeLeft(long long elapsedSeconds);

} // namespace promoPacks

/// The countdown of a pack's entry. It does not tick while the store is open.
class TimerBtn : public Component {
public:
    Ref<Text> textoTime;
    /// The label with its sign, which shows from the first time that there is something to say.
    Ref<Object> clock;

    static void saveTime(int promo_id);
    /// Without a readable start, the label stays as it is.
    void setTime(int promo_id);
};

/// Shows the entries of the packs on offer.
class SetPromos : public Component {
public:
    /// Each carries a `TimerBtn`.
    std::array<Ref<Object>, promoPacks::count> promos;
    Ref<Object> promoSeason1, promoSeason2;
    Ref<Object> contentPromos;

    void setPromos();
    /// Starts a pack's seven days; any other number does nothing.
    void saveTimePromo(int prom);
    void setTimersPromos();
    void setPromosSeason();

private:
    void onStart() override { setPromos(); }
};

/// Brings the countdowns of the entries that show up to date.
class reloadTimers : public Component {
public:
    std::array<Ref<Object>, promoPacks::count> promos;

    void recharge();
};

/// On the template "ItemPromo", whose children are a picture and a text.
class ItemInfo : public Component {
public:
    void fillInfo(Picture spriteImg, std::string number);
};

/// Fills a pack's panel with rows of two items.
class FillItemsPromo : public Component {
public:
    /// "type,amount". Type 0 is hours of unlimited lives; any other entry keeps the template's look.
    std::vector<std::string> infoItem;
    /// By type.
    std::vector<Picture> items;
    /// The mascot, which makes way from the third row on.
    Ref<Object> qi;

    void CreateRow();

private:
    void onStart() override { CreateRow(); }
};
