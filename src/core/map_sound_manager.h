#pragma once

#include "core/singleton.h"
#include "engine/audio.h"

class ObjectPooler;

/// A map's player of interface sounds. Clips overlap up to the size of the pool of sources on its object. Other scenes
/// have none, so ask `if (MapSoundManager::instance)` first.
class MapSoundManager : public Singleton<MapSoundManager> {
public:
    Sound openWindowClip = "ui/window_open";
    Sound closeSound = "ui/window_close";
    Sound openShopSound = "ui/shop_open";
    Sound buttonSound = "ui/tap";
    Sound buySound = "ui/buy";
    Sound buyMoreSound = "ui/buy_coins";
    Sound movingSound = "ui/move";
    Sound boxOpenSound = "ui/box_open";
    Sound calimGiftSound = "ui/claim";

    void PlaySFX(const Sound& clip, float volume = 1, float pitch = 1);

    void PlayOpenWindow() { PlaySFX(openWindowClip); }
    void PlayCloseWindow() { PlaySFX(closeSound); }
    void PlayOpenShopWindow() { PlaySFX(openShopSound); }
    void playSoundClick() { PlaySFX(buttonSound); }
    void playSoundBuy() { PlaySFX(buySound); }
    void playSoundBuyMoreCoins() { PlaySFX(buyMoreSound); }
    void movingWindow() { PlaySFX(movingSound); }
    void boxOpen() { PlaySFX(boxOpenSound); }
    void claim() { PlaySFX(calimGiftSound); }

private:
    void SingletonAwake() override;

    Ref<ObjectPooler> sFXPooler;
};
