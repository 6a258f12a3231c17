// The settings, the language window and the inventory.

#include "core/loading.h"
#include "core/sound_on_off.h"
#include "core/ui_helper.h"
#include "data/texts.h"
#include "level/power_up_activation.h"
#include "map/screen_fitting.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/menu_pieces.h"
#include "scenes/startup/legal_pages.h"
#include "scenes/startup/loading_window.h"
#include "ui/foreground.h"
#include "ui/languages_controller.h"
#include "ui/pop_ins.h"
#include "ui/screen_translators.h"
#include "ui/side_menus.h"
#include "ui/window_helpers.h"

using kit::Hue;

namespace mapMenus {
namespace {

/// Returns the mark that crosses it out.
kit::Node addSwitch(kit::Node row, std::string name, Picture picture, SoundOnOff& switches,
                    void (SoundOnOff::*flip)()) {
    // Serves sound and music alike: the member pointer picks which switch of the shared SoundOnOff
    // a click flips.
    const kit::Node button = row.roundButton(std::move(name), std::move(picture), Hue::Green, 170);
    button.sound("ui/toggle").onClick(switches, flip);
    // The mark is not hidden here, so its first state is up to the SoundOnOff that receives it.
    return button.icon("Off", "icons/slash", 144).at(anchor::center, {0, 5});
}

// Fills one blank object with a language card. It knows no language: it only wires the mark and
// the label into LanguagesButton, whose fields are written later.
void buildLanguageEntry(Object& object) {
    const kit::Node card = kit::into(object).card().size(370, 130);
    auto& entry = card.add<LanguagesButton>();
    const kit::Node mark = card.sheet("Current").framed("ui/card_selected");
    mark.icon("Tick", "icons/tick", 64).at(anchor::topRight, {-24, -22});
    entry.selectedElement = mark;
    entry.lengText = card.label("Label", {}, 48);
    card.onClick(entry, &LanguagesButton::changeLanguage);
}

// The list starts empty. The controller receives the place for the cards and the function that
// builds one, and setWindow runs at each opening. A chosen language is confirmed in a second
// window before it takes effect.
kit::Window addLanguageWindow(MapScene& map) {
    const kit::Window window = map.hud.window("LanguageWindow", "languageTitle");
    auto& controller = window.add<LanguagesController>();
    const kit::Node list = window.list("Languages", 820, 1050).asGrid(2);
    map.hud.get<CameraSelection>().tallPanels.emplace_back(list.widget());
    controller.scrollView = list.content();
    // A name and a builder, not a finished card, so buildLanguageEntry runs anew for each object
    // made from it.
    controller.SelectButton = {"Language", buildLanguageEntry};
    window.animation().opening.connect(controller, [&controller] { controller.setWindow(); });

    const kit::Window question = map.hud.window("LanguageQuestion", "sure");
    question.icon("Globe", "icons/globe", 200).bobbing(6);
    controller.chosenLabel = question.label("Chosen", {}, 64);
    const kit::Node answers = question.split("Answers");
    // Yes does two things on one click: it changes the language and closes the question. No only
    // closes, so nothing reaches the controller.
    answers.button("Yes", "yes").onClick(controller, &LanguagesController::yesChangeLanguage).closes(question);
    answers.button("No", "noConect", Hue::Red).closes(question);
    controller.areyouSureWindoiw = question;
    controller.loadingwin = addLoadingWindow(map.hud);
    controller.loadingwin->object().add<ScreenHolder>();
    return window;
}

/// A page that takes the place of the rows.
void addHelp(MapScene& map, kit::Window window) {
    // Looks the rows up by name, so SettingsPage must already be in the window. The help page is
    // its sibling, and just one of the two should be visible at a time.
    const kit::Node rows = window["SettingsPage"];
    const kit::Node page = window.column("HelpPage").hidden();
    cats::onCanvas(page, "Cat", 0, 320);
    translator(map).Helptext = page.label("HelpText", {}, 48).maxWidth(740);
    // Left empty here and filled with the Back button further down, once turnTo is defined.
    page.row("HelpButtons");

    // Gives a button its own helper that hides one page and shows the other. The helper is
    // returned so that the same turn can also be run without a click.
    const auto turnTo = [](kit::Node button, kit::Node from, kit::Node to) -> UIHelper& {
        auto& helper = button.add<UIHelper>();
        helper.hide = {from};
        helper.show = {to};
        button.onClick(helper, &UIHelper::_Run);
        return helper;
    };
    turnTo(settingsRow(map, "Help", "icons/help", "helpTitle"), rows, page);
    UIHelper& back = turnTo(page["HelpButtons"].button("Back", "settingsBack", Hue::Blue).small(), page, rows);
    // Every opening runs the step back, so a window that was closed on the help page opens on the
    // rows again. When the rows are already showing, this changes nothing.
    window.animation().opening.connect(back, [&back] { back._Run(); });
}

} // namespace

// The SettingsRows grid has to exist before the first settingsRow call, because that function
// finds it by name in the HUD. Rows appear in the order of the calls.
void addSettings(MapScene& map) {
    const kit::Window window = map.hud.window("SettingsWindow", kit::plain(" "));
    translator(map).ajustes = window.titleLabel();
    const kit::Node page = window.column("SettingsPage").gap(34);

    auto& switches = window.add<SoundOnOff>();
    const kit::Node row = page.well("Switches").asRow().gap(70);
    switches.nosound = addSwitch(row, "Sound", "icons/sound", switches, &SoundOnOff::onSound);
    switches.nomusic = addSwitch(row, "Music", "icons/music", switches, &SoundOnOff::onMusic);
    const kit::Node rows = page.grid("SettingsRows", 1).gap(16);
    // Two columns in landscape, one in portrait.
    rows.oriented([](kit::Node node, bool landscape) { node.asGrid(landscape ? 2 : 1); });

    settingsRow(map, "Language", "icons/globe", "languageTitle").opens(addLanguageWindow(map));
    addHelp(map, window);
    // The caption is empty because the translator takes this button to write it; the Terms row
    // below brings its own text key.
    translator(map).policy = settingsRow(map, "Policy", "icons/shield", {}).opens(addPolicyPage(map.hud));
    settingsRow(map, "Terms", "icons/document", "PPTC_termsButton").opens(addTermsPage(map.hud));
    // Without an address there is nowhere to lead the player, so the row is left out altogether
    // instead of being shown dead.
    if (!OpenHoofrun::address().empty()) {
        const kit::Node link = settingsRow(map, "MoreGames", "icons/download", "moreGames");
        link.onClick(link.add<OpenHoofrun>(), &OpenHoofrun::ShowGmeInTheStore);
    }

    auto& popIn = window.add<InSelectLevel>();
    stage(window, popIn);
    auto& slide = map.hud.get<SlideMenuRight>();
    slide.menu = window;
    // The slide menu is told of every opening, whether it came from the gear or from the bottom
    // menu.
    window.animation().opening.connect(slide, [&slide] { slide.clickShowSettings(); });
    // Closing takes a detour: the close button calls clickClose, and the window hides only when
    // the closer raises closed. Connecting the close button straight to HideWindow would skip the
    // closer.
    auto& closer = window.add<CloseSettings>();
    closer.menu = window;
    // The window handle is captured by value, because the local one is gone by the time the signal
    // fires.
    closer.closed.connect(closer, [window] { window.animation().HideWindow(true); });
    window.onClose(closer, &CloseSettings::clickClose);

    map.hud.roundButton("SettingsButton", "icons/gear", Hue::Cream, 116).dock(anchor::topRight, {30, 38}).opens(window);
    map.hud.get<BottomBarTranslation>().OpcionesText = menuButton(map, "Options", "icons/gear", {}).opens(window);
}

// Shared by the pages that add a line to the settings. It throws no light on what the row does:
// the caller gets the button back and connects it.
kit::Node settingsRow(MapScene& map, std::string name, Picture picture, kit::Words caption) {
    const kit::Node button = map.hud["SettingsRows"].button(std::move(name), std::move(caption), Hue::Blue);
    // The chain changes its target halfway: size, pad and gap act on the button, and everything
    // after the Label lookup acts on the caption. The caption's 540, the icon's 80 and the gap of
    // 20 make 640, which leaves 80 of the 720 for padding.
    button.size(720, 132).pad({36, 36, 8, 24}).gap(20)["Label"].font(48).size(540, 84).align(anchor::left);
    button.icon("Icon", std::move(picture), 80).behind();
    return button;
}

// All the cards share one note below them, so opening another description replaces the text
// instead of stacking a second note.
void addInventory(MapScene& map) {
    const kit::Window window = map.hud.window("InventoryWindow", "Menu_Inventory");
    const kit::Node cards = window.row("Stocks").gap(18);
    const kit::Node note = window.well("Description").hidden();
    const kit::Node name = note.heading("Name");
    const kit::Node text = note.label("Text").maxWidth(700);
    auto& closer = note.add<CloseDescription>();
    closer.desc = note;
    // A tap anywhere on the note closes it; it has no button of its own.
    note.onClick(closer, &CloseDescription::closeDesc);

    // Has two results: the stock tile is returned and the name label goes out through caption,
    // since they belong to different owners, GetInitialPower and the translator.
    const auto addCard = [&](PreLevelBooster booster, Ref<Text>& caption) -> Ref<Text> {
        const preLevel::Facts& facts = preLevel::factsOf(booster);
        const kit::Node card = cards.card(facts.title).size(260, 350).pad({12, 12, 22, 30});
        const kit::Node tile = card.tile("Stock", economy::pictureOf(facts.gift));
        caption = card.label("Name", {}, 36).size(230, 100);
        auto& describer = card.add<ShowDescription>();
        describer.desc = note;
        describer.tittle = name;
        describer.description = text;
        // These texts are looked up while the card is built, not when it is tapped.
        describer.Titulo = texts::game(facts.title);
        describer.descripcion = texts::game(facts.description);
        card.onClick(describer, &ShowDescription::showDesc);
        return tile;
    };
    // Go by the booster here, not by the field: Bombs takes the tile of FiveMoves and Boxes that
    // of Shield.
    auto& stocks = window.add<GetInitialPower>();
    stocks.Arrows = addCard(PreLevelBooster::ArrowsAndBombs, translator(map).FlechaBomba);
    stocks.Bombs = addCard(PreLevelBooster::FiveMoves, translator(map).movimientosExtra);
    stocks.Boxes = addCard(PreLevelBooster::Shield, translator(map).Escudo);

    map.hud.get<BottomBarTranslation>().InventoryText =
        menuButton(map, "Inventory", "icons/backpack", {}).opens(window);
}

} // namespace mapMenus
