#pragma once

// Translators for the screens whose labels have fixed keys. Each fills its labels once, when it starts, and skips
// those that its scene left unset.

#include "engine/component.h"

#include <array>

class Text;

/// The map and its popups. It also applies the sound switch.
class LoadTextMap : public Component {
public:
    Ref<Text> jugar, comprarvida, tiempoVida, ajustes, Helptext, nivel, objetivos, iniciarCon, iniciarConEndless;
    Ref<Text> videoAdbtn, storeDclText, storeRouletteText, mundosTittle, enviarVidas, eventWin, jugarEvent;
    Ref<Text> jugarReminder, claimDLC, textDLC, ContinuarJugando, SalirJuego, exitApp, ultimoNivel, Escudo;
    Ref<Text> movimientosExtra, FlechaBomba, policy, policyTittle, rateUs, ConnectToFB, btnContinueClaim;

private:
    void onStart() override;
};

/// The coin shop.
class TranslateTextShop : public Component {
public:
    Ref<Text> buyCoinsTitleLabel, mostBuyPackageLabel, lookVideosLabel, lookVideosButton;
    std::array<Ref<Text>, 4> unlimitedLifesLabel;

private:
    void onStart() override;
};

/// The store.
class Translationstore : public Component {
public:
    Ref<Text> tittle, catAlbumShop;
    std::array<Ref<Text>, 2> offer;
    std::array<Ref<Text>, 3> PromoHoursText, BuntleHoursText;
    std::array<Ref<Text>, 4> BuyNow, BuyNowPromo, OfferTittle, PromoTittle, PromoOffer, CoinsHoursText;

private:
    void onStart() override;
};

/// Writes "Levels" into the label on its own object.
class TranslatorLevels : public Component {
    void onStart() override;
};

/// The map's bottom bar.
class BottomBarTranslation : public Component {
public:
    Ref<Text> OpcionesText, MapasText, VictoriasText, ContestText, AventuraText, AlbumText, InventoryText;
    Ref<Text> RankingText, StoreText, menuTitle;

private:
    void onStart() override;
};

/// The endless window's booster heading and play button.
class EndlessTranslations : public Component {
public:
    Ref<Text> PowerUpsText, buttonText;

private:
    void onStart() override;
};

/// The endless window's invitation.
class TranslateWinEndless : public Component {
public:
    Ref<Text> textoJugar, textoWindow;

private:
    void onStart() override;
};

/// The contest's wait window, the connection error and the request to log in. The first flag that is set decides.
class NoInternetTranslation : public Component {
public:
    Ref<Text> descriptionText, ButtonText, ButtonConectText, ErrorText, ErrorTextFB;
    bool isItWaitWindow = false;
    bool isItErrorWindow = false;
    bool isItLoginWindow = false;

private:
    void onStart() override;
};

/// The social windows: connection, friends, invitations, lives, rating and leaderboard.
class FBTextTranslate : public Component {
public:
    Ref<Text> hScoreLabel1, hScoreLabel2, friendsLabel;
    Ref<Text> continueLabel, continueText, continueText2, continue_b_Text, continue_c_Text;
    Ref<Text> conectText, conectText2, sureText, yesText, noConectText;
    Ref<Text> inviteText, invite_a_Text, invite_b_Text, invBtnA, invBtnAR, coinsfreeText;
    Ref<Text> playFriendsText, playWithFriendsLB_H_Text, playWithFriendsLB_V_Text, inviteFriendsText, freeCoinsText;
    Ref<Text> errorConectText, noConect2Text, conect2Text, conect2_a_Text, conect2_b_Text, conectFBInboxText;
    Ref<Text> noConect3Text, shareText, getGiftLBText1, getGiftLBText2, sendTitle, InboxTitle;
    Ref<Text> enviarbtnS, enviarbtnR, sendButtonText, recibirbtnS, recibirbtnR, inAmigS, inAmigR;
    Ref<Text> selectAll1, selectAll2, AcceptButtonText, get25coinsInboxLifes;
    Ref<Text> enjoyingTheGame, rateTextButton, yesButtontext, noButtonText, clasificationText, levelText, inviteTextLLB;

private:
    void onStart() override;
};
