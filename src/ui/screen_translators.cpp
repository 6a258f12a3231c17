/*
 * Fills the fixed labels of the map, the store and the other windows with the player's texts. Each
 * component pairs its labels with text keys and writes them in `onStart`, by way of `translate`
 * for single labels and `translateAll` for a group under one key. They share no state and need no
 * order among themselves. Nothing here listens for changes, so a text set at the start stays until
 * something else writes it.
 */
#include "ui/screen_translators.h"

#include "core/game_controll.h"
#include "core/sound_on_off.h"
#include "data/texts.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/backend.h"

namespace {

// Refers to the component's own field instead of copying it, so a `Label` must not outlive the
// component. The lists here are used up within the call that they are built for.
struct Label {
    const Ref<Text>& text;
    const char* key;
};

// A label that is not set is skipped and its key is not looked up, so a scene may fill in only
// some of a component's fields.
void translate(std::initializer_list<Label> labels) {
    for (const Label& label : labels)
        if (label.text) label.text->text = texts::game(label.key);
}

// Suits a row of buttons or price tags that all say the same. An empty row does nothing, and unset
// labels within it are skipped as in `translate`.
void translateAll(std::span<const Ref<Text>> labels, const char* key) {
    for (const Ref<Text>& label : labels) translate({{label, key}});
}

} // namespace

void LoadTextMap::onStart() {
    applySoundSwitch();

    // Several labels may share a key, as the three play buttons do with "jugar" and the two policy
    // labels with "policyBtn". A change to such a text shows in all of them.
    translate({
        {jugar, "jugar"},
        {comprarvida, "comprarvid"},
        {tiempoVida, "tiempovida"},
        {ajustes, "ajustes"},
        {Helptext, "help_opt"},
        {nivel, "nivel"},
        {objetivos, "objetivos"},
        {iniciarCon, "iniciar"},
        {iniciarConEndless, "iniciar"},
        {videoAdbtn, "videoAd"},
        {storeDclText, "DLC_ns"},
        {storeRouletteText, "upgradeWheel"},
        {mundosTittle, "mundos"},
        {enviarVidas, "enviarVida"},
        {eventWin, "eventWin"},
        {jugarEvent, "jugar"},
        {jugarReminder, "jugar"},
        {claimDLC, "claim"},
        {textDLC, "textDLC"},
        {ContinuarJugando, "continue"},
        {SalirJuego, "exitApp"},
        {exitApp, "exitApp"},
        {ultimoNivel, "lastLvl"},
        {Escudo, "r_shield"},
        {movimientosExtra, "r_moves"},
        {FlechaBomba, "r_bombsArrows"},
        {policy, "policyBtn"},
        {policyTittle, "policyBtn"},
        {rateUs, "RateCal"},
        {btnContinueClaim, "continue"},
    });

    // Read once, as the map starts. Logging in or out later does not change the label from here.
    const bool loggedIn = platform::backend().isLoggedIn();
    translate({{ConnectToFB, loggedIn ? "noConect3" : "conect2"}});
}

void TranslateTextShop::onStart() {
    translate({{buyCoinsTitleLabel, "comprarmon"},
               {mostBuyPackageLabel, "mejorcompra"},
               {lookVideosLabel, "miravideos"},
               {lookVideosButton, "vervideos"}});
    translateAll(unlimitedLifesLabel, "r_Lives");
}

void Translationstore::onStart() {
    // `OfferTittle` and `PromoTittle` must have at least four entries each. An entry may be an
    // unset label, but the index is used before that is checked.
    translate({{tittle, "n_store"},
               {catAlbumShop, "Album_nb"},
               {OfferTittle[0], "St_Rookie"},
               {OfferTittle[1], "St_Amateur"},
               {OfferTittle[2], "St_Pro"},
               {OfferTittle[3], "St_King"},
               {PromoTittle[0], "St_Bundle1"},
               {PromoTittle[1], "St_Bundle2"},
               {PromoTittle[2], "St_Bundle3"},
               {PromoTittle[3], "St_Bundle4"}});
    // The offers and the promotions keep separate rows of buttons, though both say the same. Rows
    // may differ in length, since each is walked to its own end.
    translateAll(BuyNow, "buy_ns");
    translateAll(BuyNowPromo, "buy_ns");
    translateAll(offer, "oferta");
    translateAll(PromoOffer, "prom");
    // The key replaces the label's whole text, so these labels can hold the unit only, and not the
    // number beside it.
    translateAll(PromoHoursText, "Time_Hours");
    translateAll(BuntleHoursText, "Time_Hours");
    translateAll(CoinsHoursText, "Time_Hours");
}

void TranslatorLevels::onStart() {
    // Writes to the text on its own object, with no field to set. Unlike the lists above it makes
    // no check, so the object must have a `Text`.
    object().get<Text>().text = texts::game("levels");
}

void BottomBarTranslation::onStart() {
    // "Album_nb" and "n_store" also serve in `Translationstore`, which keeps the bar and the store
    // in the same words. A new wording for one place alone needs a key of its own.
    translate({
        {OpcionesText, "options_nb"},
        {MapasText, "maps_nb"},
        {VictoriasText, "victories_nb"},
        {ContestText, "contests_nb"},
        {AventuraText, "adventure_nb"},
        {AlbumText, "Album_nb"},
        {InventoryText, "Menu_Inventory"},
        {RankingText, "Menu_Ranking"},
        {StoreText, "n_store"},
        {menuTitle, "menuTitle"},
    });
}

void EndlessTranslations::onStart() {
    translate({{PowerUpsText, "iniciar"}, {buttonText, "jugar"}});
}

void TranslateWinEndless::onStart() {
    translate({{textoJugar, "jugar"}, {textoWindow, "newEndless"}});
}

void NoInternetTranslation::onStart() {
    // Set first as the usual wording. The login window then writes "map" over it, so this line
    // must stay ahead of the cases below.
    translate({{ButtonText, "next"}});
    // The flags are tried in this order and the first one set decides: with both the wait and the
    // error flag on, the wait text shows. With none set, only the button gets a text.
    if (isItWaitWindow)
        translate({{descriptionText, "conWait"}});
    else if (isItErrorWindow)
        translate({{descriptionText, "errorConect"}, {ErrorText, "errorWindow"}, {ErrorTextFB, "errorWindow"}});
    else if (isItLoginWindow)
        translate({{ButtonText, "map"}, {descriptionText, "conLogin"}, {ButtonConectText, "continue"}});
}

void FBTextTranslate::onStart() {
    // Many texts appear on several labels, so one key is listed once for each of them. Keys that
    // look alike are still separate: "conect" and "conect2" are looked up apart, as are
    // "noConect", "noConect2" and "noConect3". Check the exact spelling before merging or renaming
    // any.
    translate({
        {hScoreLabel1, "hScoreLabel"},
        {hScoreLabel2, "hScoreLabel"},
        {friendsLabel, "FriendLives"},
        {continueLabel, "continue"},
        {continueText, "continue"},
        {continueText2, "continue"},
        {continue_b_Text, "continue"},
        {continue_c_Text, "continue"},
        {conectText, "conect"},
        {conectText2, "conect"},
        {sureText, "sure"},
        {yesText, "yes"},
        {noConectText, "noConect"},
        {inviteText, "invite"},
        {invite_a_Text, "invite"},
        {invite_b_Text, "invite"},
        {invBtnA, "invite"},
        {invBtnAR, "invite"},
        {coinsfreeText, "getGift2"},
        {playFriendsText, "playFriends"},
        {playWithFriendsLB_H_Text, "playFriends"},
        {playWithFriendsLB_V_Text, "playFriends"},
        {inviteFriendsText, "inviteFriends"},
        {freeCoinsText, "freeCoins"},
        {errorConectText, "errorConect"},
        {noConect2Text, "noConect2"},
        {conect2Text, "conect2"},
        {conect2_a_Text, "conect2"},
        {conect2_b_Text, "conect2"},
        {conectFBInboxText, "conect2"},
        {noConect3Text, "noConect3"},
        {shareText, "share"},
        {getGiftLBText1, "getGift"},
        {getGiftLBText2, "getGift"},
        {sendTitle, "inbox"},
        {InboxTitle, "inbox"},
        {enviarbtnS, "send"},
        {enviarbtnR, "send"},
        {sendButtonText, "send"},
        {recibirbtnS, "receive"},
        {recibirbtnR, "receive"},
        {inAmigS, "fr"},
        {inAmigR, "fr"},
        {selectAll1, "selectAll"},
        {selectAll2, "selectAll"},
        {AcceptButtonText, "acept"},
        {get25coinsInboxLifes, "getGif2"},
        {enjoyingTheGame, "RateFun"},
        {rateTextButton, "RateCal"},
        {yesButtontext, "RateY"},
        {noButtonText, "RateN"},
        {clasificationText, "LeadClas"},
        {levelText, "leadlevel"},
        {inviteTextLLB, "LeadInvite"},
    });
}
