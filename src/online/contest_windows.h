#pragma once

/// What the weekly contest shows: its challenge, its rows and its end-of-week reminder.

#include "engine/component.h"
#include "engine/draw/picture.h"

#include <array>

class ContestController;
class Image;
class Text;
class WindowAnimation;

namespace contest {

struct Challenge;

void show(const Challenge& challenge, Image& picture, Text& description);

} // namespace contest

/// A row of the list, or the player's own cell above it.
class ContestElement : public Component {
public:
    static constexpr int numberOfPlayersWithMedals = 3;

    Ref<Image> MedalImage, ProfilePicture, catImage;
    /// Optional.
    Ref<Image> GiftImage;
    Ref<Text> PlacementText, Username, UserScore;
    /// Shows on the player's own row.
    Ref<Object> ownMark;
    std::array<Picture, numberOfPlayersWithMedals> MedalSprites;
    /// For the places with a medal, and for the others.
    std::array<Picture, 2> GiftsSprites;
    Picture defaultSprite;
    bool isItLocalPlayer = false;

    /// `placement` counts from 0.
    void FillElement(int placement, const std::string& username, int score);

private:
    void onEnable() override { showPortrait(); }

    void showPortrait();
};

/// Tells the final place of the week that ended, pays its prize, and announces the new challenge. Where that place is
/// not known, it only announces.
class ContestRemainder : public Component {
public:
    Ref<Text> PlacementText, ButtonText, DescriptionChallenge;
    Ref<Image> ChallengeImage;
    /// What stands around `PlacementText`.
    Ref<Object> result;
    Ref<WindowAnimation> window;
    Ref<ContestController> ContestWindow;

    void OpenRemainder(const contest::Challenge& challenge);
    void ContinueButon();

private:
    Routine openInTurn();
    Routine openContestAfterClaim();
};

/// Closes a winner window at once.
class HideWinnerWindow : public Component {
public:
    Ref<Object> WinWIn;

    void hideWW();
};
