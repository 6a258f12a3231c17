#pragma once

#include "engine/object.h"

class Image;
class Text;
class Widget;

/// The panel that both parts of the older map's tutorial speak through. Its texts exist in Spanish only.
class OlderMapPanel : public Component {
public:
    /// Its first child dims the screen.
    Ref<Object> tutorial;
    Ref<Widget> background;
    Ref<Text> texto;

protected:
    void say(Vec2 panelSize, const char* text);
    void dim(float alpha);
};

/// Opens the part about a level's requirements, until the player has been through it.
class TutorialReqs : public OlderMapPanel {
public:
    void showTuto();
};

/// The tutorial of the path mode's map: the first visit, the troops, the towers with gems and the store, each told once
/// and advanced by a button.
class TutorialScript : public OlderMapPanel {
public:
    Ref<Object> theHand, theHandLeft, tower, reqs, store1;
    Ref<Image> Torre, Icon;
    /// The hands go to and fro between these.
    Ref<Object> topScroll, bottomScroll, posClickHand, HandLeft1, HandLeft2, HandRight1, HandRight2;
    Ref<Object> HandStoreRight1, HandStoreRight2, HandCoin1, HandCoin2, HandGem1, HandGem2;
    /// The step that the button runs next.
    int cont = 0;

    void Continuar();

private:
    /// A hand on its way to `goal`, from where it will turn back to `other`.
    struct Shuttle {
        Ref<Object> goal, other;
        float speed = 100;

        void advance(Object& hand);
    };

    void onStart() override;
    void onUpdate() override;

    void openStorePart();
    void tellFirstVisit(int step);
    void tellTroops(int step);
    void tellGemTowers(int step);
    void tellStore(int step);
    void movePanel(Vec2 by);
    void sendHand(const Ref<Object>& from, const Ref<Object>& to);

    Shuttle handMovement, handMovementLeft;
};
