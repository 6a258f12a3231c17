#pragma once

#include "engine/component.h"

#include <array>
#include <functional>

class ButtonController;
class LessonOverlay;
class ManagerWindow_v2;
class MoveOnPath;
class OpenTab;
class PowerUpActivation;
class Text;
class WindowAnimation;

/// The story map's bottom bar, and the lessons that each show one feature once: lives, the store, the boosters, and the
/// album after the first gift. One tap ends a lesson, but only once it shows, and only then does it count as given. A
/// lesson whose button the scene does not have is passed over.
class ShowButtonUI : public Component {
public:
    /// From the opening of the map to any lesson on it.
    static constexpr float tutorialsDelay = 2.8f;
    /// The highest level won at which each lesson comes, by `saved::mapLessons`: lives, store, boosters.
    static const std::array<int, 3> lessonLevels;

    /// Kept locked. Optional.
    Ref<ButtonController> rouletteBC;
    /// Locked until the level of the queue's entry "Endless".
    Ref<ButtonController> endless;
    Ref<Text> btn_Endless_text, btn_Shop_text;
    /// What the lessons point at.
    Ref<Object> shopButton, LifesButton, starjar, DlcButton, Buttonbosster;
    Ref<LessonOverlay> overlay;
    /// Holds `DlcButton`.
    Ref<OpenTab> modesTab;
    /// Holds `shopButton`.
    Ref<WindowAnimation> MenuWindow;
    Ref<ManagerWindow_v2> WindowMan;
    Ref<MoveOnPath> levelWindowController;
    Ref<PowerUpActivation> givePowerUpController;

    /// The album's share of its lesson: it opens on its cats, names the cell of the cat on offer, and sells that cat.
    struct Album {
        std::function<void()> open;
        std::function<Object*()> cell;
        std::function<void(int cat, int price)> buy;
        /// Its coin counter. Optional.
        Ref<Object> coins;
    } catObjet;

    /// The map ignores taps while this is set.
    bool TutorialHappening = false;

    /// The lessons that `saved::mapLessons` has counted, and the one that is due on this visit.
    static int lessonsReached();

    void DlcTutorial();
    Routine showStarJarTutorial();
    /// The tap on the overlay.
    void closeTutorial();

private:
    void onCreate() override;
    void onStart() override;

    void ShowButtonUICanvas();
    void lockEndless();
    void startLevelTutorial();
    Routine livesLesson();
    Routine shopLesson();
    Routine boostersLesson();
    Routine albumCatTutorial();
    /// From here on the player can only wait for the lesson.
    void holdPlayer();
    /// Until a lesson may show, with the player held.
    Routine takeTurn();
    void giveBoosters();

    int maxLVL = 0;
    /// What the tap that ends the lesson does besides.
    std::function<void()> afterTap;
};
