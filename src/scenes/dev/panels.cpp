// The windows of the scene "Developer".

#include "core/data_base.h"
#include "core/dev/cheetos.h"
#include "core/dev/encrypt_decrypt.h"
#include "core/dev/monitors.h"
#include "core/dev/reset.h"
#include "core/dev/shortcuts.h"
#include "core/dev/time_controll.h"
#include "core/game_controll.h"
#include "economy/legacy/power_shop.h"
#include "economy/take_time.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/dev/hud_tools.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace developer {
namespace {

// One button of a panel: its name, which is also its label, and what a click runs. The function
// type takes static functions and lambdas alike, so a table can mix them.
struct Action {
    const char* name;
    std::function<void()> call;
};

// Puts one button for each action into a grid of two columns, in the order of the list. All
// buttons of one call share a colour, so a group that should look different needs a call of its
// own.
void addActions(Node parent, std::initializer_list<Action> actions, Hue hue = Hue::Blue) {
    const Node grid = parent.grid("Actions", 2).gap(12);
    for (const Action& action : actions) tool(grid, action.name, hue).onClick(action.call);
}

// Turns a method without arguments into a call for an `Action`. The owner is held by reference, so
// it must live as long as the button; here the owners are components of the same screen. Static
// functions need no owner and go into the table as they are.
template <class Owner>
std::function<void()> on(Owner& owner, void (Owner::*method)()) {
    return [&owner, method] { (owner.*method)(); };
}

// Only lays out the window. The cheat panel keeps it as `offer`, and its button "ShowOffer" goes
// through the cheats component.
kit::Window addOffer(Node screen) {
    const kit::Window window = screen.window("OfferWindow", "oferta");
    window.showcase("Prize", "icons/coins_6");
    window.label("About", "congrats_promo").maxWidth(700);
    return window;
}

Store& addOlderStocks(Node parent) {
    const Node well = parent.well("OlderStocks").asGrid(2);
    auto& stocks = well.add<Store>();
    // Slot i of the counters belongs to power i of the list, so both must keep the same order, and
    // the counters need at least as many slots as there are powers.
    for (size_t i = 0; i < olderPowers::all.size(); ++i)
        stocks.counters[i] = well.label(olderPowers::all[i].name, plain(olderPowers::all[i].name), 40).size(370, 54);
    return stocks;
}

} // namespace

// Adds the cheats to the screen and not to the window, so the component stays active while its
// window is hidden. The fields and the counter are handed to it as they are made.
Cheetos& addCheatPanel(Node screen, Object& logViewer) {
    auto& cheats = screen.add<Cheetos>();
    const kit::Window window = screen.window("CheatPanel", plain("Cheats")).onClose(cheats, &Cheetos::hideCheats);
    window.animation().deactivateAfterStart = false;
    // Starts both hidden and at scale zero, so making it active is not enough to show it: the
    // scale has to grow as well.
    cheats.cheats = window.scaled(0).hidden();
    // Belongs to the toolbar, which was there before this scene and stays after it.
    cheats.reporterGO = logViewer;
    cheats.offer = addOffer(screen);

    const Node halves = window.split();
    const Node left = halves.column("Left");
    const Node wallet = left.well("Wallet");
    cheats.coins = wallet.amount("Coins", "icons/coin");
    addActions(wallet,
               {{"Add10", on(cheats, &Cheetos::setCoins10)},
                {"Add100", on(cheats, &Cheetos::setCoins100)},
                {"Add1000", on(cheats, &Cheetos::setCoins1000)},
                {"NoCoins", on(cheats, &Cheetos::setCoins0)}},
               Hue::Yellow);
    const Node progress = left.well("Progress");
    // The component keeps the field itself and not its text, so a click can use what stands in it
    // at that moment.
    cheats.txtLvl = progress.field("LevelField", plain("Level"));
    addActions(progress, {{"Unlock", on(cheats, &Cheetos::insertlevel)}, {"LockAgain", Cheetos::clearDB}}, Hue::Green);
    const Node speed = left.well("Speed");
    cheats.slowValue = speed.field("SpeedField", plain("Speed, as 0.5"));
    addActions(speed, {{"SetSpeed", on(cheats, &Cheetos::slowT)}, {"NormalSpeed", Cheetos::normalT}}, Hue::Teal);

    // Pairs of switches side by side, as the grid has two columns: an entry put in the middle
    // would shift every pair after it. The two for the HUD tools write a saved setting, while the
    // rest call the game's own functions.
    addActions(halves.well("Switches"), {{"EffectsOn", Cheetos::vfxon},
                                         {"EffectsOff", Cheetos::vfxoff},
                                         {"HudOn", Cheetos::uiOn},
                                         {"HudOff", Cheetos::uiOff},
                                         {"HudToolsOn", [] { showHudTools(true); }},
                                         {"HudToolsOff", [] { showHudTools(false); }},
                                         {"SkyOn", Cheetos::bgOn},
                                         {"SkyOff", Cheetos::bgOff},
                                         {"FreeLives", Cheetos::freeLives},
                                         {"FreePaw", GameControll::registerPawPowerUps},
                                         {"FreeBoosters", GameControll::registerInfinitePowerUps},
                                         {"FreeStarters", GameControll::registerInfiniteBoosters},
                                         {"BigNotice", Cheetos::shotBigNotif},
                                         {"SmallNotice", Cheetos::shotSmallNotif},
                                         {"ShowOffer", on(cheats, &Cheetos::showOffer)},
                                         {"ShowLog", on(cheats, &Cheetos::reporterOn)}});
    return cheats;
}

kit::Window addLevelChooser(Node screen) {
    const kit::Window window = screen.window("LevelChooser", plain("Levels"));
    auto& chooser = window.add<LevelControl>();
    window.add<GoToLevel>();
    const Node grid = window.well().grid("Numbers", 6).gap(12);
    // The chooser's own array sets the number of toggles, so a longer array needs no change here.
    // Labels count from 1 and slots from 0: "L1" is slot 0.
    for (size_t i = 0; i < chooser.levels.size(); ++i) {
        const std::string name = "L" + std::to_string(i + 1);
        const Node toggle = grid.image(name, kit::art("button", Hue::Blue), 130, 130);
        toggle.title("Label", plain(name), 46).at(anchor::center, {0, 8});
        // The picture is a plain image that looks like a button; the toggle added to it is what
        // the chooser reads.
        chooser.levels[i] = toggle.add<Toggle>();
    }
    // Three of these only raise a flag on the chooser and return, so the click itself loads
    // nothing. "HiddenScene" calls a function directly.
    addActions(window,
               {{"Conquer", [&chooser] { chooser.conquerStage = true; }},
                {"Defend", [&chooser] { chooser.defendStage = true; }},
                {"HiddenScene", GoToLevel::loadLevel},
                {"Quit", [&chooser] { chooser.quitGame = true; }}},
               Hue::Purple);
    return window;
}

// Gathers what takes progress back: lives, the event and the saved data. The components sit on the
// window itself, and each button calls one of their methods or a static function.
kit::Window addResetPanel(Node screen) {
    const kit::Window window = screen.window("ResetPanel", plain("Resets")).hue(Hue::Red);
    // An hour in seconds.
    constexpr int eventHour = 3600;
    auto& reset = window.add<Reset>();
    auto& eraser = window.add<DeletePreferences>();
    window.add<Cheats>();
    auto& killer = window.add<Kill>();

    const Node halves = window.split();
    const Node left = halves.column("Left");
    const Node lives = left.well("Lives");
    killer.lifes = lives.amount("Count", "icons/heart");
    // Reads the lives anew at each call. It captures the component and not the label, and the
    // label must be set before the first call.
    const auto showLives = [&killer] { killer.lifes->text = std::to_string(TakeTime::lives()); };
    // Lives can change while the window is closed, so the count is refreshed at each opening.
    window.animation().opening.connect(killer, showLives);
    tool(lives.row(), "DropLife").onClick(killer, &Kill::killLife);
    // Finds the row that the line above has made, so the two lines must keep their order. The
    // second handler writes the count anew, since the life director knows nothing of this label.
    tool(lives["Row"], "SpendLife").onClick(lives.add<TestLifeDirector>(), &TestLifeDirector::click).onClick(showLives);
    addActions(left.well("Event"), {{"EventMinute", on(reset, &Reset::resetSE)},
                                    {"EventHour", [&reset] { reset.runSE(eventHour); }},
                                    {"HideEvent", on(reset, &Reset::hideSE)},
                                    {"ResetPromos", Reset::resetPromos}});
    const Node right = halves.column("Right");
    // The older stocks serve two buttons: the eraser keeps them for its wipe, and the last line of
    // this function restarts their counters.
    Store& stocks = addOlderStocks(right);
    eraser.store = stocks;
    addActions(right.well("Wipes"),
               {{"FirstRun", Reset::reset},
                {"ResetAll", Reset::resetAll},
                {"DeletePrefs", DeletePreferences::DeleteData},
                {"WipeOlderTitle", on(eraser, &DeletePreferences::cleanDB)},
                {"WipeWithPlenty", Cheats::cheatme}},
               Hue::Red);
    // Gives the button a second handler besides `cheatme`, so the counters on the screen are
    // restarted as well. It is found by its name, which must match the entry in the table above.
    right["WipeWithPlenty"].onClick(stocks, &Store::restartCounters);
    return window;
}

// Lays out a form on the left and the result on the right. The builder component gets a reference
// to every field, and its two buttons work on those fields alone.
kit::Window addLinkBuilder(Node screen) {
    const kit::Window window = screen.window("LinkBuilder", plain("Reward links")).hue(Hue::Teal);
    auto& builder = window.add<EncryptDecrypt>();
    const Node halves = window.split();
    const Node form = halves.column("Form").gap(16);
    const Node reward = form.row("Reward");
    builder.id = reward.field("Id", plain("Id"), 380);
    builder.coins = reward.field("Amount", plain("Coins"), 380);
    // Takes the builder's references as targets and fills them, so one layout serves both dates.
    // The order is year, month, day; passing them in another order would compile and mix up the
    // fields.
    const auto addDate = [&](const char* name, Ref<InputField>& year, Ref<InputField>& month, Ref<InputField>& day) {
        form.heading("Heading", plain(name));
        const Node date = form.row(name);
        year = date.field("Year", plain("YY"), 245);
        month = date.field("Month", plain("MM"), 245);
        day = date.field("Day", plain("DD"), 245);
    };
    // The name is the heading and also the name of the row, so the two rows can be told apart.
    addDate("From", builder.InitYear, builder.InitMonth, builder.InitDay);
    addDate("Until", builder.EndYear, builder.EndMonth, builder.EndDay);

    const Node result = halves.column("Result");
    addActions(result, {{"Encrypt", on(builder, &EncryptDecrypt::clickEncrypt)},
                        {"Decrypt", on(builder, &EncryptDecrypt::clickDecrypt)}});
    builder.textOutput = result.field("Output", plain("Needs the setting rewardLinkKey"), 790, 6);
    // Smaller lettering than the field's own, since the result can be long and has six lines to
    // fit in.
    builder.textOutput->label->style.size = 30;
    return window;
}

// Small trials of single parts. The two test components are added without being kept, as no button
// here calls them.
kit::Window addProbes(Node screen) {
    const kit::Window window = screen.window("ProbePanel", plain("Probes")).hue(Hue::Blue);
    window.add<Test>();
    window.add<SetExperience>();
    window.label("About", plain("The first two write into the log."));
    // Hidden at first, so the first click on "TimeSample" makes it active and the second hides it
    // again.
    const Node stopwatch = window.box("Stopwatch").hidden();
    stopwatch.add<timeControll>();
    auto& request = window.add<TestRequest>();
    // "CodeAccepted" and "CodeRefused" call the answers' handlers directly, so they show what
    // follows a reply without sending a request. The accepted one carries a made-up reward of 50
    // coins.
    addActions(window, {{"Untranslated", [] { GameControll::instance->dataBase->delayCompare(); }},
                        {"TimeSample",
                         [stopwatch] {
                             // The ticks are reset on every click, both when the stopwatch is
                             // shown and when it is hidden, so each showing starts from a fresh
                             // sample.
                             timeControll::resetTicksFor("sample");
                             stopwatch->setActive(!stopwatch->isActive());
                         }},
                        {"CodeAccepted", [&request] { request.OnPasswordSuccess({{"coins", 50, "ok"}}); }},
                        {"CodeRefused", on(request, &TestRequest::OnPasswordError)}});
    // Set after the buttons, which does no harm: the handlers use the label at a click, and by
    // then this function has returned.
    request.result = window.well().label("Answer", plain("..."));
    return window;
}

} // namespace developer
