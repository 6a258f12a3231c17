#pragma once

/// What shows the player's loyalty level and the daily gifts. Every list of medals has one picture for each level.

#include "economy/gifts/gift.h"
#include "engine/component.h"
#include "engine/draw/picture.h"

class Image;
class SpriteRenderer;
class Text;

/// The medal on the map.
class MedalController : public Component {
public:
    Ref<Image> medalImage;
    std::vector<Picture> medalsSprites;

    void ChangeMedal(int level);
    /// Shows the stored level's.
    void PromoteRank();

private:
    void onStart() override { PromoteRank(); }
};

/// The window that explains loyalty, with its row of medals.
class InfoDailyText : public Component {
public:
    Ref<Text> LoyalText, InfoOne;
    std::vector<Ref<Image>> MedalImages;
    /// What a full week brings, wherever that stands.
    std::vector<Ref<Text>> promises;

    /// Darkens those that are still to be earned, and promises no more than these.
    void SetUpMedalsColors();

private:
    void onStart() override;
};

/// The badge that a promotion presents.
class BadgePromotion : public Component {
public:
    std::vector<Picture> badgeIcons;
    Ref<SpriteRenderer> bagdeImage;

    void WindowShow(int level);

private:
    void onStart() override;
};

/// A badge in a window.
class PromotedWindow : public Component {
public:
    std::vector<Picture> badgeIcons;
    Ref<Image> bagdeImage;

    void WindowShow(int level);
    void disapear();
};

/// The window that describes a day's gift, or the last day's three.
class DailyPrizes : public Component {
public:
    /// By a gift's `icon`.
    std::vector<Picture> PrizesIcons;
    Ref<Object> SmallGiftWindow, InfinitySingSmall;
    Ref<Image> SmallGiftImage;
    Ref<Text> quantityText, DescriptionText;
    Ref<Object> BigGiftWindow;
    std::vector<Ref<Image>> BigGiftImages;
    std::vector<Ref<Text>> BugquantityTexts;
    std::vector<Ref<Object>> InfinitySingBig;

    void ShowSmallWindowPrizes(const Gift& gift);
    /// There must be a gift for each of the images.
    void ShowBigWindowPrizes(const Gifts& gifts);
    void CloseWidow();

    static std::string assignName(const Gift& gift);
    static std::string getGiftDescription(int iconIndex);

private:
    void showOnly(const Object& view);
};
