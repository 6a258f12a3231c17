/*
 * Fills the visible parts of the contest: the picture and text of a challenge, the rows of
 * players, and the reminder that opens when a week has turned. The contest controller hands the
 * reminder a challenge, and its button then either goes straight to the contest or pays a prize
 * first. The saved prize place joins these steps: while it exists a prize is still owed, and it is
 * erased when the prize is claimed.
 */
#include "online/contest_windows.h"

#include "core/game_controll.h"
#include "data/cat_pictures.h"
#include "data/texts.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "online/contest_controller.h"
#include "online/contest_rules.h"
#include "online/login_state.h"
#include "online/play_fab_manager.h"
#include "platform/random.h"
#include "storage/save_format.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

#include <fmt/format.h>

void contest::show(const Challenge& challenge, Image& picture, Text& description) {
    picture.picture = "items/" + std::string(nameOf(challenge.Type));
    description.text = texts::game(challenge.DescriptionTextTag);
}

void ContestElement::FillElement(int placement, const std::string& username, int score) {
    const bool hasMedal = placement < numberOfPlayersWithMedals;
    MedalImage->object().setActive(hasMedal);
    PlacementText->object().setActive(!hasMedal);
    // The medal check also keeps the index within the array: places 0 to 2 pick a picture, while
    // place 3 shows the number 4 instead.
    if (hasMedal) MedalImage->picture = MedalSprites[placement];
    PlacementText->text = std::to_string(placement + 1);
    Username->text = username;
    UserScore->text = std::to_string(score);
    if (GiftImage) GiftImage->picture = GiftsSprites[hasMedal ? 0 : 1];
    ownMark->setActive(isItLocalPlayer);

    const auto& cats = GameControll::instance->Cats;
    // The cats of other players are drawn at random, so a row may show another cat after the next
    // fill.
    catImage->picture = catPhoto(isItLocalPlayer ? equippedCat() : platform::decorRandom().pick(cats).UIIndex);
    showPortrait();
}

// Runs on each fill and again whenever the row is enabled, so a picture that was not there at
// first can still replace the default.
void ContestElement::showPortrait() {
    const bool known = isItLocalPlayer && online::isLoggedIn() && PlayFabManager::_instance;
    const Picture own = known ? PlayFabManager::_instance->getFBPictureContest() : Picture();
    ProfilePicture->picture = own ? own : defaultSprite;
}

void ContestRemainder::OpenRemainder(const contest::Challenge& challenge) {
    const bool placed = saved::contestPrizePlace.exists();
    result->setScale(1.f).setActive(placed);
    // Written even without a prize place, which does no harm since `result` is hidden then.
    PlacementText->text = fmt::format("{}: {}", texts::game("conPlacement"), saved::contestPrizePlace.get() + 1);
    ButtonText->text = texts::game(placed ? "claim" : "continue");
    contest::show(challenge, *ChallengeImage, *DescriptionChallenge);
    // A call while the window is up or still waiting for its turn only refreshes the texts.
    if (!window->isUp() && !isRunning("opening")) run("opening", openInTurn());
}

Routine ContestRemainder::openInTurn() {
    co_await foreground::turn(foreground::Turn::Notice);
    window->ShowWindow();
}

void ContestRemainder::ContinueButon() {
    window->HideWindow();
    if (!saved::contestPrizePlace.exists()) return ContestWindow->OpenContest();
    const int playerPlacement = saved::contestPrizePlace.get();
    // Erased before the gifts are given, so a second press finds no prize and just opens the
    // contest.
    saved::contestPrizePlace.erase();
    GiftsManager::Instance->GiveContestGifts(playerPlacement);
    run(openContestAfterClaim());
}

Routine ContestRemainder::openContestAfterClaim() {
    co_await foreground::turn(foreground::Turn::AfterPrize);
    ContestWindow->OpenContest();
}

void HideWinnerWindow::hideWW() {
    tween::scale(*WinWIn, 0.f, 0);
}
