/*
 * Builds effects from layers, which are plain settings passed by value: makers such as debris or
 * ring start from burst, and modifiers such as tinted or late change a copy and hand it on, so
 * calls can be nested. oneShot wraps a finished list in a template; when that is built, play adds
 * one particle system per layer to the object, has it brought clear of the wall and sets the time
 * of its removal. Sprites and the camera helpers serve effects that need more than particles. The
 * camera helpers expect a main camera to exist.
 */
#include "scenes/level/effect_kit.h"

#include "board/cube_shape.h"
#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "level/effects/one_shots.h"
#include "level/effects/surfaces.h"

namespace fx {

namespace {

// Acts once, at creation, so it does not follow an effect or a camera that moves afterwards.
// FacingCamera does follow, but only with the rotation.
class BeforeWall : public Component {
    void onCreate() override {
        constexpr float clearance = 0.5f;
        const Object& eye = Camera::main()->object();
        object().setWorldRotation(eye.worldRotation());
        object().setWorldPosition(moveTowards(object().worldPosition(), eye.worldPosition(), clearance));
    }
};

class FacingCamera : public Component {
    void onLateUpdate() override { object().setWorldRotation(Camera::main()->object().worldRotation()); }
};

// The common start of all the makers: every particle leaves at time 0, and sizes range from 65 to
// 115 percent, so 0.1 gives 0.065 to 0.115.
Layer burst(std::vector<Picture> pictures, int count, float size) {
    Layer layer;
    layer.pictures = std::move(pictures);
    layer.duration = 0.05f;
    layer.bursts = {{0, count}};
    layer.shape = Layer::Shape::Circle;
    layer.radius = 0.05f;
    layer.size = {size * 0.65f, size * 1.15f};
    return layer;
}

} // namespace

Layer debris(std::vector<Picture> pictures, int count, float size, float speed) {
    Layer layer = burst(std::move(pictures), count, size);
    layer.shape = Layer::Shape::Cone;
    layer.spread = 65;
    // At the default speed of 1.5 a piece starts with 0.9 to 1.8.
    layer.speed = {speed * 0.6f, speed * 1.2f};
    layer.lifetime = {0.5f, 0.75f};
    layer.gravity = {0, -5.5f, 0};
    layer.rotation = {0, 360};
    layer.spin = {-420, 420};
    layer.sizeOverLife = {1, 1, 0.9f, 0.3f};
    return layer;
}

Layer sparks(std::vector<Picture> pictures, int count, float size, float speed) {
    Layer layer = burst(std::move(pictures), count, size);
    layer.speed = {speed * 0.55f, speed};
    layer.drag = 4;
    layer.lifetime = {0.35f, 0.55f};
    layer.spin = {-180, 180};
    layer.sizeOverLife = {0.6f, 1, 0.7f, 0};
    return layer;
}

Layer floaters(std::vector<Picture> pictures, int count, float size) {
    // Whatever is not set again below stays as in sparks, such as the drag of 4 and the shrinking
    // to nothing.
    Layer layer = sparks(std::move(pictures), count, size, 0.6f);
    layer.gravity = {0, 1.1f, 0};
    layer.lifetime = {0.6f, 0.9f};
    layer.spin = {-40, 40};
    return layer;
}

Layer smoke(int count, float size, float speed) {
    Layer layer = sparks({"fx/puff"}, count, size, speed);
    layer.gravity = {0, 0.5f, 0};
    layer.spin = {-60, 60};
    layer.alphaOverLife = {0.9f, 0.8f, 0};
    // A puff ends larger than it began, so it is the fading alpha, not the size, that makes it
    // vanish.
    layer.sizeOverLife = {0.5f, 1, 1.1f};
    return layer;
}

Layer pop(Picture picture, float size, float time) {
    Layer layer = burst({std::move(picture)}, 1, size);
    layer.radius = 0;
    layer.speed = 0;
    // A single value replaces the random spread from burst, so that a pop has exactly the size
    // asked for.
    layer.size = size;
    layer.lifetime = time;
    layer.sizeOverLife = {0.25f, 0.75f, 0.95f, 1};
    layer.alphaOverLife = {1, 1, 0.7f, 0};
    return layer;
}

Layer flash(float size, Color color) {
    Layer layer = tinted(pop("fx/glow", size, 0.22f), {color});
    layer.additive = true;
    return layer;
}

Layer ring(float size, Color color) {
    return tinted(pop("fx/ring", size, 0.35f), {color});
}

Layer tinted(Layer layer, std::vector<Color> colors) {
    layer.colors = std::move(colors);
    return layer;
}

// Adds to the layer's colours, whereas tinted replaces them, so calling tinted on the result would
// discard these.
Layer motley(Layer layer) {
    for (const Color color : cube::colors) layer.colors.push_back(blend(color, Color::white(), 0.55f));
    layer.colors.push_back(Color::white());
    return layer;
}

Layer late(Layer layer, float delay) {
    layer.delay = delay;
    return layer;
}

// Drops the burst, so the count given to the maker no longer matters. In play a stream counts as
// one round of 1 second plus its longest lifetime; the object then goes in spite of the loop,
// unless atLeast or another layer lasts longer.
Layer stream(Layer layer, float rate) {
    layer.bursts.clear();
    layer.duration = 1;
    layer.rate = rate;
    layer.loop = layer.worldSpace = true;
    return layer;
}

ParticleSystem& addParticles(Object& object, Layer layer) {
    ParticleSystem& system = object.add<ParticleSystem>();
    system.settings = std::move(layer);
    system.sortingOrder = sortingOrder;
    return system;
}

SpriteRenderer& sprite(Object& parent, Picture picture, float width, Vec3 at) {
    // The name is cut out before the picture is moved from, as path may refer into it. For
    // board/gem it is gem; without a slash, rfind gives npos, which wraps to 0 when 1 is added, so
    // the whole path is kept.
    const std::string& path = picture.name();
    SpriteRenderer& renderer = parent.addChild(path.substr(path.rfind('/') + 1), at).add<SpriteRenderer>();
    renderer.picture = std::move(picture);
    renderer.size = {width, 0};
    return renderer;
}

SpriteRenderer& actor(Object& parent, Picture picture, float width, Vec3 at) {
    SpriteRenderer& renderer = sprite(parent, std::move(picture), width, at);
    // One above the particles, so that they do not cover the picture.
    renderer.sortingOrder = sortingOrder + 1;
    return renderer;
}

void standBeforeWall(Object& object) {
    object.add<BeforeWall>();
}

void faceCamera(Object& object) {
    object.add<FacingCamera>();
}

void dazzle(Object& object) {
    ImageEffect& pass = Camera::main()->object().add<ImageEffect>();
    pass.brightness = 0.3f;
    // The pass sits on the camera, not on the object, so it has to be taken off when the
    // brightness reaches 0; otherwise each call would leave one behind.
    tween::field(pass, pass.brightness, 0, 0.3f).onComplete([&pass] { pass.remove(); });
    object.add<ImageEffectControl>().effectMaterial = pass;
}

void play(Object& object, const std::vector<Layer>& layers, float atLeast) {
    standBeforeWall(object);
    for (const Layer& layer : layers) {
        addParticles(object, layer);
        // The parameter doubles as the running maximum. A ring lasts 0 + 0.05 + 0.35 = 0.4 seconds
        // and sparks 0 + 0.05 + 0.55 = 0.6, so an object with both is removed after 0.6.
        atLeast = std::max(atLeast, layer.delay + layer.duration + layer.lifetime.max);
    }
    object.add<DestroyWithDelay>().delayToDestroy = atLeast;
}

Template oneShot(std::string name, std::vector<Layer> layers) {
    // Copies of the template share one constant list, and play copies each layer out of it, so a
    // running effect cannot alter the next one.
    auto shared = std::make_shared<const std::vector<Layer>>(std::move(layers));
    return {std::move(name), [shared](Object& object) { play(object, *shared); }};
}

} // namespace fx
