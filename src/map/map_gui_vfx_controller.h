#pragma once

#include "engine/component.h"
#include "engine/template.h"

class CurveAnimation;
class PickupCoinAnimation;

/// The heart and the string of coins that fly from the map to its counters.
class MapGUIVFXController : public Component {
public:
    Ref<CurveAnimation> heartGO, leadCoin;
    Template coinFollower;
    Ref<Object> coinFinalPos;
    /// With the lead coin.
    int coinAmount = 15;

    void SpawnHeart();
    void ActivateCoin();
    /// Sends the lead coin off, and the others after it.
    void TravelCoinsTest();
    PickupCoinAnimation& SpawnCoin();

private:
    Routine sendFollowers();
};
