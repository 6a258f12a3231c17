#pragma once

#include "engine/object.h"

#include <vector>

/// A power-up waiting on its cube. It tells the board its kind and target colour, and beats now and then to be noticed;
/// firing is the board's business.
class blockPowerUp : public Component {
public:
    /// 1 horizontal arrow, 2 vertical arrow, 3 bomb, 4 colour.
    int powerUpType = 1;
    /// The colour of the group that made it.
    int colorTarget = 0;
    /// By colour index.
    std::vector<Ref<Object>> meshByTarget;
    /// Its looks alone, and while it touches another power-up.
    Ref<Object> individualPart;
    Ref<Object> comboPart;

    void setMeshByTarget();
    void setIndividual() { showCombo(false); }
    void setCombo() { showCombo(true); }

private:
    void onStart() override;
    void showCombo(bool on);
    void beatPowerUp();

    float originalScale = 1;
};
