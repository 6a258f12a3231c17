/*
 * Holds the table of looks, one per world, and turns an entry into picture paths and weather.
 * `worldLooks::of` returns a reference into a static table that is built on the first call and
 * stays until the program ends. From such a look, `art` uses the folder to complete a prop's name,
 * and `particles` uses the weather to fill in the settings of the air. Neither changes the look,
 * so both can be called in any order and as often as needed.
 */
#include "scenes/map/world/world_looks.h"

// A name without a slash belongs to the look's own folder: "oak" in the meadow gives
// "map/meadow/oak". A name with a slash brings its own folder, so "meadow/tulips" in the garden
// gives "map/meadow/tulips".
Picture WorldLook::art(const std::string& name) const {
    return name.find('/') == std::string::npos ? "map/" + folder + "/" + name : "map/" + name;
}

// Starts from a slow, turning drift downwards and to one side; the weather then overrides what
// differs. Whatever a case leaves alone keeps these first values, so a change to them shows in
// several weathers at once.
ParticleSettings WorldLook::particles() const {
    ParticleSettings air;
    air.loop = air.prewarm = true;
    air.shape = ParticleSettings::Shape::Box;
    air.boxSize = {26, 18, 3};
    air.lifetime = {5, 8};
    // Rate times mean lifetime gives the number of pieces in the air: 7 × 6.5, or about 45, here;
    // 20 × 6.5, or 130, for snow.
    air.rate = 7;
    air.direction = {-0.5f, -1, 0};
    air.speed = {0.5f, 1};
    air.size = {0.22f, 0.34f};
    air.rotation = {0, 360};
    air.spin = {-60, 60};
    // Zero at both ends, so that pieces fade in and out instead of popping up in view.
    air.alphaOverLife = {0, 1, 1, 1, 0};

    const auto falling = [&](Picture picture, std::vector<Color> colors) {
        air.pictures = {std::move(picture)};
        air.colors = std::move(colors);
        air.flutter = {0.2f, 0.6f};
    };
    // Replaces the sideways fall with a slower climb and, unlike `falling`, adds no flutter.
    const auto rising = [&](Picture picture, Color color) {
        air.pictures = {std::move(picture)};
        air.colors = {color};
        air.direction = axis::up;
        air.speed = {0.15f, 0.5f};
    };
    switch (weather) {
    case Weather::Petals: falling("map/petal", {Color::hex(0xffc2e2), Color::white()}); break;
    case Weather::Leaves: falling("map/petal", {Color::hex(0xc8e05a), Color::hex(0xffb03c)}); break;
    case Weather::Sprinkles:
        falling("fx/confetti", {Color::hex(0xffe066), Color::hex(0x6fe0d0), Color::hex(0xb58bf5), Color::white()});
        break;
    case Weather::Bubbles:
        rising("fx/bubble", Color::white());
        air.size = {0.25f, 0.5f};
        break;
    case Weather::Fireflies:
        rising(Picture::softDot(), Color::hex(0xffe97a));
        air.rate = 16;
        // The two dips to 0.3 make a firefly glow three times before it goes out.
        air.alphaOverLife = {0, 1, 0.3f, 1, 0.3f, 1, 0};
        break;
    case Weather::Stars:
        rising("ui/sparkle", Color::hex(0xd8fbff));
        // Stars twinkle by size, swelling twice, while their alpha keeps the common fade.
        air.sizeOverLife = {0.3f, 1.4f, 0.5f, 1.4f, 0.3f};
        break;
    // Blows almost level and fast. The short life is made up for by the rate: 30 × 2.5 keeps about
    // 75 grains in the air. No picture is set, so the default of `ParticleSettings` stays.
    case Weather::Sand:
        air.colors = {Color::hex(0xfff0c8)};
        air.direction = {1, 0.05f, 0};
        air.spread = 6;
        air.speed = {2, 3.5f};
        air.lifetime = {2, 3};
        air.rate = 30;
        air.size = {0.1f, 0.2f};
        break;
    case Weather::Snow:
        air.pictures = {"map/snowflake"};
        air.rate = 20;
        air.size = {0.18f, 0.42f};
        break;
    }
    return air;
}

// `world` is used as a plain index and must lie within 0 to 9. The order of the rows is therefore
// fixed: the garden has to stay at `event` (8) and the orchard at `extra` (9). Values are matched
// to the fields of `WorldLook` by position, so a field moved there must be moved in each row. Rows
// that end with the weather keep `hasFish` true.
const WorldLook& worldLooks::of(int world) {
    using enum WorldLook::Weather;
    // clang-format off
    static const WorldLook looks[] = {
        {"meadow", Color::hex(0xb2e882), Color::hex(0x62bd52), {"oak", "blossom", "apple_tree", "oak"},
         {"cottage", "windmill"}, {"daisies", "bush", "fence", "tulips", "hay"}, "rabbit", Petals},
        {"forest", Color::hex(0x5cb866), Color::hex(0x1d6b52), {"fir", "spruce", "old_oak", "fir"},
         {"toadstool_house", "camp"}, {"toadstool", "fern", "stump", "berries", "mossy_rock"}, "frog", Leaves},
        {"seaside", Color::hex(0xffeeb8), Color::hex(0xf0cc82), {"palm", "young_palm", "parasol"},
         {"lighthouse", "beach_hut"}, {"starfish", "sandcastle", "shell", "beach_ball", "coral"}, "crab", Bubbles},
        {"desert", Color::hex(0xf7bd6e), Color::hex(0xdc8448), {"saguaro", "young_saguaro", "rock_spire"},
         {"pyramid", "domed_house"}, {"barrel_cactus", "urn", "agave", "obelisk", "red_rock"}, "fennec", Sand},
        {"snow", Color::hex(0xfafdff), Color::hex(0xc4dcf7), {"snowy_fir", "blue_spruce", "frosted_tree", "snowy_fir"},
         {"chalet", "igloo"}, {"ice", "snowman", "holly", "sledge", "snowy_rock"}, "penguin", Snow},
        {"candy", Color::hex(0xffcfe4), Color::hex(0xf58fc4), {"lollipop", "mint_lollipop", "candy_cane"},
         {"gingerbread_house", "cake"}, {"gumdrops", "cupcake", "candyfloss", "doughnut", "ice_cream"}, "jelly_bear",
         Sprinkles, false},
        {"carnival", Color::hex(0x6658b5), Color::hex(0x2a2466), {"lanterns", "lit_tree", "balloons", "lit_tree"},
         {"big_top", "big_wheel", "stall"}, {"lamp", "drum", "popcorn", "lamp", "prize"}, "seal", Fireflies},
        {"moon", Color::hex(0xc4bfe8), Color::hex(0x7a73b8), {"glow_cap", "crystal_spire", "star_tree"},
         {"rocket", "dome"}, {"crystals", "moon_rock", "flag", "sprouts", "dish"}, "alien", Stars, false},
        {"garden", Color::hex(0xa0ecc4), Color::hex(0x4fc49a),
         {"wisteria", "meadow/blossom", "cypress", "carnival/balloons"}, {"pavilion", "carnival/stall"},
         {"rose_bush", "meadow/tulips", "carnival/prize", "carnival/lamp"}, "meadow/rabbit", Sprinkles},
        {"orchard", Color::hex(0xe3d873), Color::hex(0xb5a043), {"maple", "golden_poplar", "pear_tree"},
         {"barn", "meadow/windmill"}, {"pumpkin", "russet_bush", "meadow/hay", "forest/toadstool", "meadow/fence"},
         "hedgehog", Leaves},
    };
    // clang-format on
    return looks[world];
}
