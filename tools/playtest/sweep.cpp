#include "playtest/sweep.h"

#include "engine/canvas/inspect.h"
#include "engine/object.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "playtest/driver.h"
#include "playtest/look.h"
#include "playtest/sight.h"
#include "playtest/sweep_roads.h"
#include "playtest/workers.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <chrono>
#include <deque>
#include <iostream>
#include <set>

using nlohmann::json;

namespace {

/// After a press: two seconds, in which anything that comes of it has begun.
constexpr int looks = 20;
constexpr int stepsBetweenLooks = 6;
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

/// The game on a machine of its own, at the end of a script.
struct Visit {
    explicit Visit(const std::string& lines) : script(lines) {
        game.printsWarnings = false;
        game.run(lines);
    }

    void wait(float seconds) {
        game.wait(seconds);
        script += fmt::format("wait {}\n", seconds);
    }

    /// Until the same buttons have shown for a second.
    void settle() {
        std::set<std::string> before;
        for (int i = 0; i < patience && game.running(); ++i) {
            std::set<std::string> now;
            for (const auto& button : canvas::brightButtons()) now.insert(button.object->path());
            if (!now.empty() && now == before) return;
            before = std::move(now);
            wait(1);
        }
    }

    platform::HeadlessMachine machine;
    Driver game;
    std::string script;
};

std::string tapLine(const canvas::ReachableControl& button) {
    const Vec2 at = sight::flipped(button.point);
    return fmt::format("tap at {} {} # {}\n", roundToInt(at.x), roundToInt(at.y), button.object->path());
}

/// Whether they stand in one row, or are numbers of one kind.
bool areAkin(const std::string& one, const std::string& other) {
    return one.substr(0, one.rfind('/')) == other.substr(0, other.rfind('/')) || Look::kindOf(one) == Look::kindOf(other);
}

/// A padlock is an answer in itself, and a sunken patch is a place and not a button, though some can be tapped.
bool saysNo(const Look& look, const std::string& path) {
    return look.shows("icons/lock", path) || look.shows("ui/well", path);
}

class Sweeper {
public:
    json sweep(const std::vector<Road>& roads) {
        for (const Road& road : roads) {
            const auto start = std::chrono::steady_clock::now();
            const int before = presses;
            try {
                Visit visit(road.lines);
                visit.settle();
                scene = scenes::active().name;
                note(visit.script);
            } catch (const PlayFailure& failure) {
                faults.push_back({{"path", road.name}, {"state", ""}, {"why", failure.what()}, {"script", road.lines}});
            }
            while (!stops.empty()) {
                const Stop stop = std::move(stops.front());
                stops.pop_front();
                press(stop);
            }
            std::cerr << fmt::format("{}: {} presses, {:.1f} s\n", road.name, presses - before, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        }
        return {{"faults", faults}, {"presses", presses}, {"windows", windows}};
    }

private:
    void note(const std::string& lines) {
        if (scenes::active().name != scene) return;
        windows.merge(sight::openWindows());
        Stop stop{lines, {}};
        const Look look = Look::now();
        for (const canvas::ReachableControl& button : canvas::brightButtons()) {
            const std::string path = button.object->path();
            if (saysNo(look, path)) continue;
            std::string state = look.stateOf(path);
            if (!seen.insert(state).second) continue;
            stop.presses.push_back({path, std::move(state), tapLine(button)});
        }
        if (!stop.presses.empty()) stops.push_back(std::move(stop));
    }

    void press(const Stop& stop) {
        std::vector<Look> before;
        {
            Visit visit(stop.lines);
            visit.game.step(2);
            for (int i = 0; i < looks; ++i) {
                visit.game.step(stepsBetweenLooks);
                before.push_back(Look::now());
            }
            visit.script = stop.lines;
            visit.wait(patience);
            if (visit.game.running()) note(visit.script);
        }
        for (const Press& each : stop.presses) {
            ++presses;
            try {
                press(stop.lines, each, before);
            } catch (const PlayFailure& failure) {
                if (isChosen(stop, each)) continue;
                faults.push_back({{"path", each.path},
                                  {"state", each.state},
                                  {"why", failure.what()},
                                  {"script", stop.lines + each.line}});
            }
        }
    }

    void press(const std::string& lines, const Press& press, const std::vector<Look>& before) {
        Visit visit(lines);
        Driver& game = visit.game;
        const auto links = game.machine.links().opened.size();
        game.run(press.line);
        bool answered = false;
        for (int i = 0; i < looks && game.running(); ++i) {
            game.step(stepsBetweenLooks);
            if (!game.running() || answered) continue;
            const Look after = Look::now();
            answered = after != before[i] && !before[i].lostOnly(press.path, after);
        }
        if (!game.running()) return;
        visit.script += press.line + fmt::format("wait {}\n", looks * stepsBetweenLooks * gameTime::stepLength);
        if (!answered && game.machine.links().opened.size() == links) throw PlayFailure("nothing comes of it");
        if (scenes::active().name != scene) return;
        visit.settle();
        if (game.running()) note(visit.script);
    }

    /// Whether it is the open tab or the chosen one of a kind: after a neighbour has been pressed, a press on it makes it
    /// look as it does now.
    static bool isChosen(const Stop& stop, const Press& press) {
        for (const std::string& neighbour : neighboursOf(stop, press)) {
            Visit visit(stop.lines + neighbour + "wait 1\n");
            if (Look::now().stateOf(press.path) == press.state) continue;
            visit.game.run(press.line + "wait 1\n");
            if (Look::now().stateOf(press.path) == press.state) return true;
        }
        return false;
    }

    static std::vector<std::string> neighboursOf(const Stop& stop, const Press& press) {
        const Visit visit(stop.lines);
        std::vector<std::string> lines;
        for (const auto& button : canvas::brightButtons())
            if (const std::string path = button.object->path(); path != press.path && areAkin(path, press.path))
                lines.push_back(tapLine(button));
        return lines;
    }

    std::string scene;
    std::deque<Stop> stops;
    std::set<std::string> seen, windows;
    int presses = 0;
    json faults = json::array();
};

} // namespace

int runSweep(const Arguments& arguments) {
    std::vector<std::vector<Road>> roads = sweepRoads();
    if (arguments.size() > 0) roads = {roads.at(arguments.integer(0))};
    if (arguments.size() > 1)
        std::erase_if(roads[0], [&](const Road& r) { return r.name.find(arguments[1]) == r.name.npos; });
    const auto answers = workers::run(int(roads.size()), workers::coreCount(), [&](int i) {
        const auto start = std::chrono::steady_clock::now();
        Sweeper sweeper;
        json answer = sweeper.sweep(roads[i]);
        answer["seconds"] = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        return answer.dump();
    });
    json all;
    for (int i = 0; i < int(roads.size()); ++i) {
        all[std::to_string(i)] = answers[i] ? json::parse(*answers[i]) : json{{"crashed", true}};
    }
    std::cout << all.dump(1);
    return 0;
}
