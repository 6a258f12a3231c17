#include "levelgen/progression.h"

#include "levelgen/features.h"
#include "levelgen/motifs.h"
#include "platform/random.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace {

using Role = Feature::Role;

struct World {
    float winRate;
    int shortest, longest;
    /// The chances of a third feature, and of a fifth colour.
    float crowded, colourful;
    /// Less in the late worlds, whose many debuts already lift their means.
    float leeway = 0.15f;
};

constexpr World worlds[] = {
    {0.77f, 14, 20, 0.10f, 0.00f},        {0.74f, 16, 23, 0.25f, 0.10f},        {0.70f, 17, 25, 0.35f, 0.20f},
    {0.66f, 18, 26, 0.45f, 0.25f},        {0.61f, 18, 28, 0.50f, 0.30f},        {0.55f, 19, 29, 0.55f, 0.35f, 0.10f},
    {0.51f, 20, 30, 0.60f, 0.35f, 0.05f}, {0.50f, 20, 32, 0.65f, 0.40f, 0.05f},
};
constexpr World sideMap = worlds[1];

constexpr int hardEvery = 10;
constexpr float hardDrop = 0.2f;
constexpr float hardestRate = 0.5f;
constexpr float breatherRise = 0.18f;
constexpr float debutRate = 0.92f;
constexpr float firstPracticeRate = 0.85f;
/// After this many levels without invaders, they lead the next that has nothing to teach.
constexpr int longestPeace = 5;
/// How many levels after its debut a feature leads again, beyond its first practice. The gaps keep neighbours apart.
constexpr int laterPractice[] = {4, 7};
/// Every map counts its own levels towards the power-ups, and has them all from here on.
constexpr int firstLevelWithAllPowerUps = 7;

struct Debut {
    int level;
    std::string_view feature;
};

// The side maps have no lessons and may be entered early, so they show only what explains itself.
constexpr int lastStoryDebutOnSideMaps = 17;
constexpr Debut eventDebuts[] = {{1, "silver coins"}, {4, "fairy lights"}};
constexpr Debut extraDebuts[] = {{1, "toasters"}, {4, "curtains"}, {6, "honeycombs"}, {9, "rings"}, {12, "saucers"},
                                 {14, "eggs"},    {17, "jelly"},   {19, "cupcakes"},  {22, "snake"}};

void ensureGoal(LevelPlan& plan) {
    const auto makesGoal = [](const Feature* each) { return !each->goal.empty() || each->role == Role::Colours; };
    if (std::ranges::none_of(plan.features, makesGoal)) plan.features.push_back(&Feature::named("colours"));
}

/// Plans one map from its first level on, and remembers what it has used lately.
class Planner {
public:
    Planner(MapKind map, std::span<const Debut> ownDebuts) : map(map), chance(static_cast<int>(map) + 1) {
        for (const Feature& feature : Feature::all())
            if (map == MapKind::Story)
                debuts.emplace_back(feature.debut, &feature);
            else if (feature.debut <= lastStoryDebutOnSideMaps)
                debuts.emplace_back(feature.is & trait::blasting ? firstLevelWithAllPowerUps : longAgo, &feature);
        for (const Debut& debut : ownDebuts) debuts.emplace_back(debut.level, &Feature::named(debut.feature));
    }

    LevelPlan plan(int number) {
        level = number;
        LevelPlan plan{.id = {map, number}, .seed = chance.bits()};
        const World& world =
            map != MapKind::Story ? sideMap : worlds[std::min<int>(plan.id.world(), std::size(worlds) - 1)];
        const Feature* newcomer = debutAt(level);
        plan.gentle = newcomer || plan.id.isLesson();
        plan.length = plan.gentle ? world.shortest : chance.integer(world.shortest, world.longest + 1);
        plan.debut = newcomer && !plan.id.isLesson();
        const Feature* practised = plan.gentle ? nullptr : firstPracticeDue();
        setDifficulty(plan, world, practised);
        if (newcomer) lastUse[newcomer] = level;
        if (newcomer) unpractised.push_back(newcomer);
        if (plan.id.isLesson()) return plan;

        chooseFeatures(plan, world, newcomer ? newcomer : practised);
        chooseMotif(plan);
        chooseTower(plan, world);
        return plan;
    }

private:
    static constexpr int longAgo = -100;

    const Feature* debutAt(int number) const {
        const auto debut = std::ranges::find(debuts, number, &std::pair<int, const Feature*>::first);
        return debut == debuts.end() ? nullptr : debut->second;
    }

    int idleFor(const void* thing) const {
        const auto used = lastUse.find(thing);
        return level - (used == lastUse.end() ? longAgo : used->second);
    }

    /// The oldest feature that has been shown only once, as soon as another level lies between.
    const Feature* firstPracticeDue() {
        if (unpractised.empty() || idleFor(unpractised.front()) < 2) return nullptr;
        const Feature* due = unpractised.front();
        unpractised.erase(unpractised.begin());
        return due;
    }

    /// The kind of invaders that has rested longest, when all have rested too long.
    const Feature* invadersDue() const {
        const Feature* due = nullptr;
        for (const auto& [debut, feature] : debuts) {
            if (feature->role != Role::Invaders || !isFamiliar(debut, feature)) continue;
            if (idleFor(feature) < longestPeace) return nullptr;
            if (!due || idleFor(feature) > idleFor(due)) due = feature;
        }
        return due;
    }

    bool isFamiliar(int debut, const Feature* feature) const {
        return debut < level && std::ranges::count(unpractised, feature) == 0;
    }

    void setDifficulty(LevelPlan& plan, const World& world, bool firstPractice) {
        const bool beginner = plan.id.isForBeginners();
        const bool breather = std::exchange(afterHard, false);
        afterHard = plan.hard = level % hardEvery == 0 && !beginner && !plan.gentle && !firstPractice;
        plan.leeway = world.leeway;
        plan.learning = beginner || plan.gentle || firstPractice;
        plan.winRate = beginner        ? 1
                       : plan.gentle   ? debutRate
                       : firstPractice ? firstPracticeRate
                       : plan.hard     ? std::max(world.winRate - hardDrop, hardestRate)
                       : breather      ? std::min(world.winRate + breatherRise, debutRate)
                                       : world.winRate;
    }

    /// The longer a known feature has rested, the likelier it is drawn. None when nothing fits.
    const Feature* draw(const LevelPlan& plan) {
        const auto shapes = std::ranges::count_if(plan.features, &Feature::isShape);
        const Feature* best = nullptr;
        float bestOdds = 0;
        for (const auto& [debut, feature] : debuts) {
            const auto agrees = [candidate = feature](const Feature* other) { return other->getsOnWith(*candidate); };
            if (!isFamiliar(debut, feature) || idleFor(feature) < 2 || !std::ranges::all_of(plan.features, agrees))
                continue;
            if (feature->isShape() && shapes == 2) continue;
            // Obstacles make the shapes, so a level without one leans towards them.
            const float lean = feature->isShape() && shapes == 0 && !plan.features.empty() ? 4 : 1;
            const float odds = lean * static_cast<float>(std::min(idleFor(feature), 40)) * chance.real(0.3f, 1);
            if (odds > bestOdds) std::tie(best, bestOdds) = std::pair(feature, odds);
        }
        return best;
    }

    void chooseFeatures(LevelPlan& plan, const World& world, const Feature* lead) {
        std::size_t wanted = lead ? 1 : plan.hard || chance.chance(world.crowded) ? 3 : chance.chance(0.8f) ? 2 : 1;
        if (!lead) lead = invadersDue();
        for (const int wait : laterPractice) {
            const Feature* learnt = debutAt(level - wait);
            if (lead || !learnt || !isFamiliar(level - wait, learnt) || idleFor(learnt) < 2) continue;
            lead = learnt;
            wanted = 2;
        }
        if (lead) plan.features.push_back(lead);
        while (plan.features.size() < wanted)
            if (const Feature* next = draw(plan))
                plan.features.push_back(next);
            else
                break;
        ensureGoal(plan);
        for (const Feature* feature : plan.features) lastUse[feature] = level;
    }

    /// Of those whose copies can come near the budget, one that has rested long.
    void chooseMotif(LevelPlan& plan) {
        float bestOdds = 0;
        for (const Motif& motif : Motif::all()) {
            const float cost = plan.costOf(motif);
            const float copies = cost > 0 ? plan.shapeBudget() / cost : static_cast<float>(motif.mostCopies());
            const float fewest = static_cast<float>(std::min(motif.fewestCopies() + 1, motif.mostCopies()));
            const float fit = std::min({copies / fewest, static_cast<float>(motif.mostCopies()) / copies, 1.f});
            const float odds =
                fit * fit * fit * static_cast<float>(std::min(idleFor(&motif), 60)) * chance.real(0.7f, 1);
            if (odds > bestOdds) std::tie(plan.motif, bestOdds) = std::pair(&motif, odds);
        }
        lastUse[plan.motif] = level;
    }

    void chooseTower(LevelPlan& plan, const World& world) {
        unsigned traits = 0;
        for (const Feature* feature : plan.features) traits |= feature->is;
        // What races to the top needs a long way to go.
        const int lowest = std::max(plan.motif->height() + 3, traits & trait::hazard ? 9 : 7);
        plan.rows = chance.integer(lowest, 11);
        if (plan.rows == lastRows) plan.rows = plan.rows > lowest ? plan.rows - 1 : plan.rows + 1;
        lastRows = plan.rows;

        // Power-ups are rare among five colours, and everywhere among three.
        const bool needsBlasts = traits & trait::blasting;
        const bool fewer =
            !(traits & (trait::fragile | trait::riser)) && chance.chance(needsBlasts ? 0.2f : 0.06f) && !plan.debut;
        const bool tough = needsBlasts || plan.trim() || (traits & trait::sinker) || plan.gentle;
        plan.colours = fewer ? 3 : !tough && chance.chance(world.colourful) ? 5 : 4;
    }

    MapKind map;
    Random chance;
    std::vector<std::pair<int, const Feature*>> debuts;
    /// The level in which a feature or a motif was last used.
    std::map<const void*, int> lastUse;
    std::vector<const Feature*> unpractised;
    int level = 0;
    int lastRows = 0;
    bool afterHard = false;
};

} // namespace

int LevelPlan::obstacleCount() const {
    return static_cast<int>(std::ssize(features) - std::ranges::count(features, Role::Colours, &Feature::role));
}

void LevelPlan::simplify() {
    std::erase(features, &Feature::named("colours"));
    if (!features.empty()) features.pop_back();
    debut = debut && !features.empty();
    ensureGoal(*this);
}

float LevelPlan::share() const {
    return static_cast<float>(length) / std::sqrt(static_cast<float>(features.size()));
}

const Feature* LevelPlan::body() const {
    const auto found = std::ranges::find(features, Role::Body, &Feature::role);
    return found == features.end() ? nullptr : *found;
}

const Feature* LevelPlan::trim() const {
    const auto found = std::ranges::find_if(features, [&](auto* each) { return each->isShape() && each != body(); });
    return found == features.end() ? nullptr : *found;
}

float LevelPlan::costOf(const Motif& shape) const {
    // A body with no trim of another kind fills the trim too.
    const Feature* edge = trim() ? trim() : body();
    return (body() ? body()->cost * static_cast<float>(shape.count('#')) : 0) +
           (edge ? edge->cost * static_cast<float>(shape.count('+')) : 0);
}

float LevelPlan::shapeBudget() const {
    return share() * (body() && trim() ? 1.8f : 1.15f);
}

std::vector<LevelPlan> planLevels() {
    Planner planners[] = {{MapKind::Story, {}}, {MapKind::Event, eventDebuts}, {MapKind::Extra, extraDebuts}};
    std::vector<LevelPlan> plans;
    for (const LevelId level : LevelId::all())
        plans.push_back(planners[static_cast<int>(level.map)].plan(level.number));
    return plans;
}
