#include "playtest/sweep.h"

#include "engine/canvas/inspect.h"
#include "engine/canvas/scroll_view.h"
#include "engine/object.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/look.h"
#include "playtest/sight.h"
#include "playtest/sweep_roads.h"
#include "playtest/workers.h"

#include <nlohmann/json.hpp>

#include <deque>
#include <filesystem>
#include <set>

using nlohmann::json;

namespace {

/// After a press, close enough together to see a picture nod, and for two seconds.
constexpr int looks = 40;
constexpr int stepsBetweenLooks = 3;
/// Seconds in which a screen comes to rest, or a video ends.
constexpr int patience = 12;

struct Press {
    std::string path;
    /// How it looks.
    std::string state;
    std::string line;
};

/// A moment at which there is something new to press.
struct Stop {
    std::string lines;
    std::vector<Press> presses;
};

struct Target {
    std::string path;
    std::string tap;
};

/// All that looks as if it could be pressed, on the canvas and on a map.
std::vector<Target> buttonsInSight() {
    std::vector<Target> found;
    const auto add = [&](const std::string& path, Vec2 at) {
        found.push_back({path, fmt::format("tap at {} {} # {}\n", roundToInt(at.x), roundToInt(at.y), path)});
    };
    for (const auto& [object, point] : canvas::brightButtons()) add(object->path(), sight::flipped(point));
    if (boardPlay::inLevel()) return found;
    for (const Collider* collider : scenes::findComponents<Collider>()) {
        const std::string path = collider->object().path();
        if (const std::optional<Vec2> point = sight::tapPoint(path)) add(path, *point);
    }
    return found;
}

/// Whether they stand in one row, or are numbers of one kind.
bool areAkin(const std::string& one, const std::string& other) {
    return one.substr(0, one.rfind('/')) == other.substr(0, other.rfind('/')) ||
           Look::kindOf(one) == Look::kindOf(other);
}

/// What shows one of these does not look as if a press would do anything, though it may.
constexpr const char* silentPictures[] = {
    "icons/lock",        // an answer in itself
    "map/button_locked", // so is this
    "ui/well",           // a sunken patch, which is a place and not a button
    "map/egg",           // which hatches only after many taps
};

bool promisesNothing(const Look& look, const std::string& path) {
    return !look.shows(path) ||
           std::ranges::any_of(silentPictures, [&](const char* picture) { return look.shows(path, picture); });
}

/// The game at the end of a script, on a machine of its own.
struct Visit {
    Visit(const std::string& saves, std::string lines) : script(std::move(lines)) {
        if (!saves.empty()) {
            const std::string home = machine.home() + "/copy";
            std::filesystem::copy(saves, home, std::filesystem::copy_options::recursive);
            machine.setHome(home);
        }
        game.printsWarnings = false;
        game.run(script);
    }

    void add(const std::string& line) {
        script += line;
        game.run(line);
    }

    /// Until the same buttons have shown for a second.
    void settle() {
        std::set<std::string> before;
        for (int i = 0; i < patience && game.running(); ++i) {
            std::set<std::string> now;
            for (const canvas::ReachableControl& button : canvas::brightButtons()) now.insert(button.object->path());
            if (!now.empty() && now == before) return;
            before = std::move(now);
            add("wait 1\n");
        }
    }

    platform::HeadlessMachine machine;
    Driver game;
    std::string script;
};

/// Follows roads and presses each button once in each of its states. What a press opens is pressed in its turn, until
/// the scene changes.
class Sweeper {
public:
    json sweep(const std::vector<Road>& roads) {
        std::unique_ptr<Visit> account;
        if (roads.front().loggedIn) account = std::make_unique<Visit>("", Road::logIn);
        saves = account ? account->machine.home() : "";
        for (const Road& road : roads) {
            heading = road.name;
            follow(road);
            while (!stops.empty()) {
                const Stop stop = std::move(stops.front());
                stops.pop_front();
                pressAll(stop);
            }
        }
        return {{"faults", faults}, {"presses", presses}, {"windows", windows}};
    }

private:
    void follow(const Road& road) {
        try {
            Visit visit(saves, road.lines);
            visit.settle();
            scene = scenes::active().name;
            lookForNews(visit);
        } catch (const PlayFailure& failure) {
            report(road.lines, failure.what());
        }
    }

    void lookForNews(const Visit& visit) {
        if (!visit.game.running() || scenes::active().name != scene) return;
        windows.merge(sight::openWindows());
        Stop stop{visit.script, {}};
        const Look look = Look::now();
        for (const Target& button : buttonsInSight()) {
            std::string state = look.stateOf(button.path);
            if (!promisesNothing(look, button.path) && seen.insert(state).second)
                stop.presses.push_back({button.path, std::move(state), button.tap});
        }
        if (!stop.presses.empty()) stops.push_back(std::move(stop));
    }

    void pressAll(const Stop& stop) {
        const std::vector<Look> undisturbed = watch(stop);
        for (const Press& each : stop.presses) {
            ++presses;
            try {
                if (!press(stop, each, undisturbed) && !isChosen(stop, each) && isDeadLater(stop, each))
                    report(stop.lines + each.line, "nothing comes of a press on " + each.path);
            } catch (const PlayFailure& failure) {
                report(stop.lines + each.line, failure.what());
            }
        }
    }

    /// What would have shown without a press. What comes by itself in the end is news, too.
    std::vector<Look> watch(const Stop& stop) {
        std::vector<Look> seenThen;
        Visit visit(saves, stop.lines);
        visit.game.step(2); // which a tap takes
        for (int i = 0; i < looks; ++i) {
            visit.game.step(stepsBetweenLooks);
            seenThen.push_back(Look::now());
        }
        visit.script += "wait 2\n";
        scrollLists(visit);
        visit.add(fmt::format("wait {}\n", patience));
        lookForNews(visit);
        return seenThen;
    }

    /// To the end of each list that has not been seen yet.
    void scrollLists(Visit& visit) {
        for (const canvas::ReachableControl& control : canvas::controls()) {
            const auto* list = control.object->find<ScrollView>();
            if (!list || list->sharesPointer || !seen.insert(control.object->path()).second) continue;
            const Vec2 at = sight::flipped(control.point);
            const std::string wheel = fmt::format("wheel {} {} -2\nwait 1\n", roundToInt(at.x), roundToInt(at.y));
            for (float before = -1; before != list->offset();) {
                before = list->offset();
                visit.add(wheel);
                lookForNews(visit);
            }
            return;
        }
    }

    /// Whether anything comes of it.
    bool press(const Stop& stop, const Press& press, const std::vector<Look>& undisturbed) {
        Visit visit(saves, stop.lines);
        Driver& game = visit.game;
        const std::size_t links = game.machine.links().opened.size();
        visit.add(press.line);
        bool answered = false;
        for (int i = 0; i < looks && game.running(); ++i) {
            game.step(stepsBetweenLooks);
            if (answered || !game.running()) continue;
            const Look now = Look::now();
            answered = now != undisturbed[i] && !undisturbed[i].lostOnly(press.path, now);
        }
        visit.script += "wait 2\n";
        if (!game.running()) return true;
        if (scenes::active().name == scene) visit.settle();
        lookForNews(visit);
        return answered || game.machine.links().opened.size() > links;
    }

    /// Whether it is the open tab, or the chosen one of its kind: after a press on a neighbour, one on it makes it look
    /// as it does now.
    bool isChosen(const Stop& stop, const Press& press) const {
        std::vector<std::string> neighbours;
        {
            const Visit visit(saves, stop.lines);
            for (const Target& button : buttonsInSight())
                if (button.path != press.path && areAkin(button.path, press.path)) neighbours.push_back(button.tap);
        }
        return std::ranges::any_of(neighbours, [&](const std::string& neighbour) {
            Visit visit(saves, stop.lines + neighbour + "wait 1\n");
            if (!visit.game.running() || Look::now().stateOf(press.path) == press.state) return false;
            // The window may have changed its size, and the button its place.
            const std::vector<Target> buttons = buttonsInSight();
            const auto moved = std::ranges::find(buttons, press.path, &Target::path);
            if (moved == buttons.end()) return false;
            visit.add(moved->tap + "wait 1\n");
            return visit.game.running() && Look::now().stateOf(press.path) == press.state;
        });
    }

    /// A window that was coming by itself may have got in first, so it is tried again once that has settled.
    bool isDeadLater(const Stop& stop, const Press& press) {
        const Stop later{stop.lines + "wait 4\n", {}};
        {
            const Visit visit(saves, later.lines);
            const auto isIt = [&](const Target& target) { return target.path == press.path; };
            if (!visit.game.running() || std::ranges::none_of(buttonsInSight(), isIt)) return false;
        }
        return !this->press(later, press, watch(later));
    }

    void report(const std::string& lines, const std::string& why) {
        faults.push_back(
            {{"why", fmt::format("{}: {}", heading, why)}, {"script", (saves.empty() ? "" : Road::logIn) + lines}});
    }

    /// Those of a player who is logged in.
    std::string saves;
    std::string heading, scene;
    std::deque<Stop> stops;
    std::set<std::string> seen, windows;
    int presses = 0;
    json faults = json::array();
};

} // namespace

int runSweep(const Arguments& arguments) {
    std::vector<std::vector<Road>> tasks = sweepRoads();
    if (arguments.size() > 0) {
        const int state = arguments.integer(0);
        if (state < 0 || state >= std::ssize(tasks))
            throw PlayFailure(fmt::format("the states are 0 to {}", tasks.size() - 1));
        tasks = {tasks[state]};
    }
    const auto answers = workers::run(static_cast<int>(tasks.size()), workers::coreCount(),
                                      [&](int task) { return Sweeper().sweep(tasks[task]).dump(); });

    int presses = 0, failures = 0;
    std::set<std::string> windows;
    for (std::size_t task = 0; task < tasks.size(); ++task) {
        const json answer = answers[task] ? json::parse(*answers[task]) : json();
        if (!answers[task]) fmt::print(stderr, "{}: the game crashed\n", tasks[task].front().name);
        failures += !answers[task];
        presses += answer.value("presses", 0);
        windows.merge(answer.value("windows", std::set<std::string>()));
        for (const json& fault : answer.value("faults", json::array())) {
            ++failures;
            const std::string why = fault["why"];
            fmt::print(stderr, "{}\n", why);
            fmt::print("# {}\n{}\n", why.substr(0, why.find('\n')), fault["script"].get<std::string>());
        }
    }
    fmt::print(stderr, "{} presses in {} windows, {} failed\n", presses, windows.size(), failures);
    return failures == 0 ? 0 : 1;
}
