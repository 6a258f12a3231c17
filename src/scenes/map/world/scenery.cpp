/*
 * Defines the templates from which the map's half turns of ground are made, together with the cat
 * parcel. Each piece is laid out by a PieceBuilder, which draws ground and road, reserves the gift
 * places and then asks its Plot for room for one thing after another. The Plot remembers what has
 * been claimed, so earlier steps get the better places. All random choices come from the Plot's
 * one seeded source, so adding, removing or reordering a draw changes everything laid out after
 * it. Standing things are also registered with the piece's keeper.
 */
#include "scenes/map/world/scenery.h"

#include "engine/draw/mesh_renderer.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object.h"
#include "engine/physics.h"
#include "engine/template.h"
#include "map/decorations/motions.h"
#include "map/drum_map.h"
#include "map/drum_rules.h"
#include "map/drum_view.h"
#include "map/map_cat_gift_controller.h"
#include "map/map_props.h"
#include "scenes/map/world/ornaments.h"
#include "scenes/map/world/plot.h"
#include "scenes/map/world/world_looks.h"

using namespace drumShape;
using namespace drumRules;

namespace {

// Whole division: any pieces left over fall to the last world, through the limit in
// defineTemplates.
constexpr int piecesPerWorld = storyPieces / worldCount;
// Serves both as the room claimed for a cat and as the scale of its place, which works because
// cats are one unit tall.
constexpr float catHeight = 2.5f;

/// What a portrait screen shows at its foot, what it shows at the horizon, and what only a wide one shows.
constexpr Plot::Zone roadside{3, 8};
constexpr Plot::Zone nearby{7, 15};
constexpr Plot::Zone outskirts{15, 50};

/// Lays one piece out, from what matters most to what only fills the gaps.
class PieceBuilder {
public:
    /// `piece` counts from 1.
    PieceBuilder(Object& object, MapKind mapKind, int pieceNumber, int world)
        : root(object), keeper(object.add<LookAtCameraMapObject>()), look(worldLooks::of(world)), kind(mapKind),
          piece(pieceNumber), plot(world * 100 + piece, seamAngle + (piece % 2 ? 0.f : 180.f)) {}

    // Gift places must be claimed before anything looks for room. Next come the things that insist
    // on a place, and last the scatter, which gives up where the ground is full.
    void build() {
        addGround();
        addRoad();
        keepGiftsClear();
        // The piece after the last one is the end of the road: in a story it gets the sign in
        // place of cats and unlockable props.
        const bool isEnd = piece > (kind == MapKind::Story ? storyPieces : extraPieces);
        if (isEnd && kind == MapKind::Story) addEndSign();
        if (kind == MapKind::Story && !isEnd) addSection();
        addLandmarks();
        addAnimals();
        scatter(look.trees, 18, roadside, 0.72f);
        scatter(look.trees, 26, nearby);
        scatter(look.trinkets, 30, {2, 10}, 0.7f);
        scatter(look.trees, 80, outskirts);
        scatter(look.trinkets, 30, outskirts);
    }

private:
    // Answers the footing, so a scale or a hidden state set on the result leaves the upright
    // object itself alone.
    Object& stand(std::string name, Spot spot) { return addFooting(addUpright(keeper, std::move(name), spot)); }

    Picture pick(const std::vector<const char*>& names) { return look.art(plot.chance.pick(names)); }

    void addGround() {
        // The columns crowd towards the middle, where the barrel curves most.
        Mesh mesh = sheet(18, 30, 0, [&](Vec2 uv) {
            const float across = uv.x * 2 - 1;
            // With 18 columns, the innermost are about 1.6 units wide and the outermost about 18.
            return Spot{plot.angleAt(uv.y), halfWidth * across * (0.2f + 0.8f * across * across)};
        });
        for (Mesh::Vertex& vertex : mesh.vertices)
            vertex.color = blend(look.ground, look.outskirts, 1 - 1 / std::hypot(1.f, vertex.position.x / 8));
        auto& ground = root.addChild("Ground").add<MeshRenderer>();
        ground.mesh = mesh.share();
        ground.material.lit = false;

        Mesh patches;
        for (int i = 0; i < 44; ++i) {
            // The first 18 patches lie near the road and the other 26 far out. They may overlap,
            // since they neither heed claims nor make any.
            const Plot::Zone zone = i < 18 ? Plot::Zone{1, 10} : outskirts;
            // Three hundredths of the piece are about 1.9 units, more than half a patch's length
            // of 2.8, so no patch hangs over the end.
            patches.add(decal(plot.anywhere({zone.inner, zone.outer, 0.03f, 0.97f}), {4.6f, 2.8f}));
        }
        addFlat(root, "Patches", patches, look.art("patch"), order::patches);
    }

    void addRoad() {
        constexpr int stretches = 12;
        constexpr float width = 2.1f;
        Mesh road;
        // Each stretch shows the whole road picture once over 15 degrees, about 5.2 units.
        for (int stretch = 0; stretch < stretches; ++stretch)
            road.add(sheet(1, 8, 0.08f, [&](Vec2 uv) {
                const Spot here = onRoad(plot.angleAt((static_cast<float>(stretch) + uv.y) / stretches));
                // Units to the right for each unit ahead, measured over one degree.
                const float slope = (onRoad(here.angle + 0.5f).x - onRoad(here.angle - 0.5f).x) * degreesPerUnit;
                // Square to the road's direction, which keeps the width at 2.1 in the bends.
                // Measured straight across, the road would shrink to about 1.3 at angle 0, where
                // the slope is 1.26.
                const Vec2 across = glm::normalize(Vec2(1, -slope)) * (uv.x - 0.5f) * width;
                return here.moved(across.x, across.y);
            }));
        addFlat(root, "Road", road, look.art("road"), order::road);
    }

    void keepGiftsClear() {
        const auto keep = [&](int level, int slots) {
            // Uses the same giftSpot that others can ask for, so the claim and the gift agree. It
            // lies one unit ahead because a standing gift covers the ground behind its foot.
            plot.claim(mapScenery::giftSpot(level, slots).moved(0, 1), 1.7f);
        };
        if (kind == MapKind::Extra) keep(extraLevels, extraLevels);
        if (kind != MapKind::Story) return;
        // The first gift is kept clear in piece 1 only, the other two in every story piece.
        if (piece == 1) keep(firstGiftLevel, levelsPerPart);
        keep(middleGiftLevel, levelsPerPart);
        keep(levelsPerPart, levelsPerPart);
    }

    /// Across the road, in the middle of the screen, where no button of the HUD reaches.
    void addEndSign() {
        constexpr Spot spot{6, 0.6f};
        // The spot is fixed and not searched for, so it has to be claimed by hand before anything
        // else is placed.
        plot.claim(spot, 4.5f);
        ornaments::addEndSign(stand("EndSign", spot));
    }

    /// The cats, and what appears as the levels of this piece are won.
    void addSection() {
        constexpr int props = UnlockObjectsInTheMap::NumberOfItemsPerQuad;
        auto& section = root.add<UnlockObjectsInTheMap>();
        // Counts from 0, whereas pieces count from 1.
        section.QuaIndex = piece - 1;

        auto& placeholders = root.add<ChangingMapCatSprites>();
        for (const float share : {0.15f, 0.62f}) {
            Object& place = stand("CatPlace", plot.insist(Vec2(catHeight), {0, 6, share, share + 0.1f}));
            // Whatever is put on this pivot at one unit tall appears 2.5 tall. The paw shares that
            // scale, so its 0.1 becomes a quarter of the normal prop size.
            section.CatPivots.push_back(place.setScale(catHeight));
            placeholders.Cats.push_back(showProp(place, "icons/paw", 0.1f));
        }

        using Change = ChangingMapSprites::TypeOfItem;
        auto& changes = root.add<ChangingMapSprites>();
        const Picture building = look.art(look.buildings[piece % look.buildings.size()]);
        // One claim serves both the building site and the building, which stand on the same spot
        // and replace each other.
        const Spot site = plot.insist(propSize(building), {0, 7, 0.4f, 0.5f});
        Object& before = stand("BuildingSite", site);
        Object& after = stand("NewBuilding", site);
        showProp(before, "map/building_site");
        ornaments::addBuilding(after, building);
        after.setActive(false);
        // The threshold is taken at half of this piece's props; that of the mist below at three
        // short of all of them.
        changes.MainItems.push_back({before, after, propThreshold(piece - 1, props / 2, props), Change::Replaced});

        Object& mist = stand("Mist", plot.insist({4, 2}, {7, 11, 0.85f, 0.95f}));
        showProp(mist, "map/mist").color.a = 0.85f;
        // Nothing takes the place of the mist, so the second object stays empty.
        changes.MainItems.push_back({mist, {}, propThreshold(piece - 1, props - 3, props), Change::Hidden});

        for (int i = 0; i < props; ++i) {
            const Picture picture = look.art(look.trinkets[(i + piece) % look.trinkets.size()]);
            const float share = static_cast<float>(i) / props;
            // Each prop gets its own slice of the length, so the list runs along the road from the
            // start of the piece to its end. Only a crowded slice is widened into its neighbours.
            const Spot spot = plot.insist(propSize(picture) * 0.85f, {0, 6, share, share + 1.f / props});
            // The upright object is kept here, and not just its footing, because the whole prop is
            // hidden until it is unlocked.
            Object& prop = addUpright(keeper, "Prop" + std::to_string(i + 1), spot);
            showProp(addFooting(prop), picture, 0.85f);
            prop.setActive(false);
            section.MapItems.push_back(prop);
        }
    }

    void addLandmarks() {
        for (int i = 0; i < 6; ++i) {
            const Picture picture = look.art(look.buildings[i % look.buildings.size()]);
            const float share = i % 2 ? 0.7f : 0.1f;
            // The first two buildings stand near the road, at 0.1 to 0.3 and 0.7 to 0.9 of the
            // length; the other four stand further out.
            const Plot::Zone zone = i < 2 ? Plot::Zone{4, 9, share, share + 0.2f} : Plot::Zone{13, 32};
            ornaments::addBuilding(stand("Building", plot.insist(propSize(picture), zone)), picture);
        }
        for (const Plot::Zone zone : {Plot::Zone{4, 8, 0.2f, 0.8f}, Plot::Zone{12, 26}, outskirts}) {
            // A height of 0 marks the pool as flat, for which the plot keeps more room at the
            // piece's ends: 1.2 + 0.4 * 6.4, or 3.76 units.
            const Spot spot = plot.insist({6.4f, 0}, zone);
            addFlat(root, "Pool", decal(spot, {6, 3.8f}), look.art("pool"), order::water);
            // The pool in the outskirts gets no fish.
            if (look.hasFish && zone.inner < outskirts.inner) ornaments::addFish(stand("Fish", spot));
        }
        ornaments::addHotAirBalloon(stand("HotAirBalloon", plot.insist({3, 6}, {8, 14})));
        if (look.weather == WorldLook::Weather::Fireflies || look.weather == WorldLook::Weather::Sprinkles)
            ornaments::addSpinningTops(stand("SpinningTops", plot.insist({4, 2}, {4, 9})));
    }

    void addAnimals() {
        using ornaments::Habit;
        // The three animals start their search at 0.05, 0.38 and 0.71 of the length, which spreads
        // them over the piece.
        float share = 0.05f;
        for (const Habit habit : {Habit::Hops, Habit::Sparkles, Habit::Fidgets}) {
            const Spot spot = plot.insist({3, 2}, {2, 7, share, share + 0.2f});
            ornaments::addAnimal(stand("Animal", spot).setScale(0.85f), look.art(look.animal), habit);
            share += 0.33f;
        }

        Object& egg = stand("Egg", plot.insist({1, 1}, {4, 8}));
        // Renames the footing, which also carries the collider; the upright object above it stays
        // "Egg".
        egg.name = DrumMap::eggName;
        showProp(egg, "map/egg", 0.7f);
        egg.add<Collider>(Vec3(1.1f, 1.2f, 0.2f), Vec3(0, 0.45f, 0));
    }

    void scatter(const std::vector<const char*>& names, int count, Plot::Zone zone, float size = 1) {
        for (int i = 0; i < count; ++i) {
            const Picture picture = pick(names);
            const float scale = size * plot.chance.real(0.8f, 1.05f);
            // The count is an upper limit, as a thing that finds no room is left out. The claim
            // uses the same scale as the sprite.
            if (const std::optional<Spot> spot = plot.find(propSize(picture) * scale, zone))
                showProp(stand("Scenery", *spot), picture, scale);
        }
    }

    Object& root;
    LookAtCameraMapObject& keeper;
    const WorldLook& look;
    MapKind kind;
    int piece;
    // Seeded from world and piece, so world 2, piece 3 has seed 203. Odd pieces start at -5.14
    // degrees and even ones at 174.86, so two in a row make a full turn.
    Plot plot;
};

void definePiece(std::string name, MapKind kind, int piece, int world) {
    // The layout is worked out when the template is built, not here, and the fixed seed makes it
    // the same every time.
    templates::define(std::move(name), [=](Object& object) { PieceBuilder(object, kind, piece, world).build(); });
}

/// One unit tall, like the cat that takes its place.
void buildCatParcel(Object& object) {
    object.add<MapCatGiftController>();
    object.add<Collider>(Vec3(0.8f, 0.95f, 0.1f), Vec3(0, 0.45f, 0));
    // The bounce is put on a child, so that the collider on the parent does not bounce with it.
    Object& box = object.addChild("Box");
    showProp(box, "map/cat_parcel", 0.35f);
    box.add<BalloonBounce>();
}

} // namespace

Spot mapScenery::giftSpot(int level, int slots) {
    // Ahead of its level, so that it shows when that has been won; but the last one stops short of the stream.
    const float ahead = level == slots ? 1.5f : 5;
    // With 20 slots, level 10 would give 162 + 5 = 167 degrees, and level 20 would give 342 + 1.5
    // = 343.5.
    return besideRoad(360.f * static_cast<float>(level - 1) / static_cast<float>(slots) + ahead, 2.8f);
}

void mapScenery::defineTemplates() {
    // Runs one past the last piece to define the end of the road. Without the limit on the world,
    // that piece would ask for one that does not exist.
    for (int piece = 1; piece <= storyPieces + 1; ++piece)
        definePiece(storyPieceName(piece), MapKind::Story, piece,
                    std::min((piece - 1) / piecesPerWorld, worldCount - 1));
    for (int piece = 1; piece <= extraPieces + 1; ++piece)
        definePiece(extraPieceName(piece), MapKind::Extra, piece, worldLooks::extra);
    // An event has just two pieces, one for each half of the drum.
    definePiece("World_SE_01", MapKind::Event, 1, worldLooks::event);
    definePiece("World_SE_02", MapKind::Event, 2, worldLooks::event);
    templates::define("MapGiftCat/CatBuyMap", buildCatParcel);
}
