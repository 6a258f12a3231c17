#pragma once

#include "engine/audio.h"
#include "engine/component.h"

class Text;

/// The wallet's text. The balance itself is `saved::coins`, which earners and spenders write directly. A new player's
/// first wallet brings a welcome bonus.
class GetCoins : public Component {
public:
    /// The newest.
    static inline Ref<GetCoins> _instance;

    Ref<Text> coins;
    Sound coinsSound;

    void resetText();
    /// After a purchase of `cant` coins: counts from `saved::coinsBeforePurchase` up to the balance.
    void addCoins(int cant);

private:
    void onCreate() override { _instance = this; }
    void onStart() override;
};

namespace wallet {

int balance();
/// Adds to the balance, or takes from it, and brings every wallet of the scene up to date.
void change(int coins);

struct Pace {
    int step;
    float wait;
};
/// How fast a purchase of this many coins is counted up, and how fast a gift.
Pace purchasePace(int amount);
Pace giftPace(int amount);

/// Counts `label`, which may be absent, from `from` up to the balance.
Routine countUp(Ref<Text> label, int from, Pace pace);

/// For a player who is short of coins: the flash offer if it is due, else the store, else the level's shop. The first
/// two may be absent.
void offerMore(const Ref<Object>& showOffer, const Ref<Object>& store);

} // namespace wallet
