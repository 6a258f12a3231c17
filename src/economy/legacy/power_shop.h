#pragma once

/// The shop of the path mode's six powers. It deals in the older balance, `saved::older::coins`, and keeps its stocks
/// in the older title's database.

#include "engine/component.h"

#include <array>
#include <string>

class Text;

namespace olderPowers {

struct Power {
    /// Its row in the database.
    const char* name;
    /// As the shop has always called it, in every language.
    const char* label;
};

inline constexpr std::array<Power, 6> all{{{"Freeze", "Congelar"},
                                           {"Destroy", "Empujar"},
                                           {"Swap", "Reemplazar"},
                                           {"Reverse", "Invertir"},
                                           {"Slow", "Ralentizar"},
                                           {"Comodin", "Encadenar"}}};

} // namespace olderPowers

/// Sells one power.
class SellItem : public Component {
public:
    int price = 1;
    std::string powerName;
    /// The balance, and the line with the stock.
    Ref<Text> coins, counterItem;
    /// Shown after a purchase.
    Ref<Object> mensaje;

    void buyItem();
};

/// Writes each power's stock after the name that its label began with.
class Store : public Component {
public:
    /// In the order of `olderPowers::all`.
    std::array<Ref<Text>, 6> counters;

    void restartCounters();

private:
    void onCreate() override;
    void onStart() override { restartCounters(); }

    std::array<std::string, 6> names;
};

/// Slides a store in from the right.
class ShowStore : public Component {
public:
    Ref<Object> store, target;

    void storeMove() { moveFlag = true; }

private:
    void onUpdate() override;

    bool moveFlag = false;
};
