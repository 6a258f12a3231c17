#pragma once

#include "engine/component.h"

class InputField;
class Text;
class WindowAnimation;

/// The hidden cheat panel. Its switches take effect in the next level or screen.
class Cheetos : public Component {
public:
    Ref<Object> cheats;
    Ref<Text> coins;
    Ref<InputField> txtLvl, slowValue;
    /// The log viewer.
    Ref<Object> reporterGO;
    Ref<WindowAnimation> offer;

    /// The eleventh call opens the panel. After `hideCheats` it takes forty more.
    void showCheats();
    void open();
    void hideCheats();

    void setCoins10() { addCoins(10); }
    void setCoins100() { addCoins(100); }
    void setCoins1000() { addCoins(1000); }
    void setCoins0();
    /// Makes the typed level the highest one won, if it is higher.
    void insertlevel();
    /// Takes back what `insertlevel` unlocked.
    static void clearDB();
    /// Plays levels at the typed speed.
    void slowT();
    static void normalT();
    static void vfxon();
    static void vfxoff();
    static void uiOn();
    static void uiOff();
    static void bgOn();
    static void bgOff();
    static void freeLives();
    void reporterOn();
    void showOffer();
    /// The desktop's notifications have one size of icon, so these two look alike.
    static void shotBigNotif();
    static void shotSmallNotif() { shotBigNotif(); }

private:
    void addCoins(int amount);

    int cont = 0;
};
