#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"

class Image;

/// A level's icon on a flat map: a small tower with six looks. Every fifth level's tower holds a gem.
class SetStatusTower : public Component {
public:
    /// The values of `estado`, as the older title's database stores them.
    enum Look { Locked = 1, UnderAttack, Destroyed, Producing, Next, Conquered };

    Picture torreNormal, torreDestruida, torreGemaNormal, torreSiguiente, torreGemaSiguiente, gema;
    Ref<Image> towerImg, gemaImg, iconActionImg;
    /// The timer may be absent.
    Ref<Object> timerFull, starsCounter, starsBG;
    int estado = 0;
    int level = 0;

    /// An unknown look changes nothing.
    void setStatus();

private:
    void onStart() override;
};
