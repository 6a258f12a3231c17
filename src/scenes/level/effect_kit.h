#pragma once

/// The pieces from which a level's effects are put together. Lengths are world units; a cube is 0.21 wide.
///
///     fx::oneShot("GlassBreak", {fx::flash(0.4f), fx::debris({"fx/shard"}, 8, 0.09f)})

#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/template.h"
#include "engine/tween.h"

#include <vector>

namespace fx {

using Layer = ParticleSettings;

inline constexpr Color gold = Color::hex(0xffe27a);
/// Effects are drawn over whatever else lies on the wall.
inline constexpr int sortingOrder = 10;

/// Pieces that are thrown up and out, tumble and fall.
Layer debris(std::vector<Picture> pictures, int count, float size, float speed = 1.5f);
/// Lights that shoot outwards, slow down and shrink.
Layer sparks(std::vector<Picture> pictures, int count, float size, float speed = 1.5f);
/// Things that drift upwards.
Layer floaters(std::vector<Picture> pictures, int count, float size);
Layer smoke(int count, float size, float speed = 0.6f);
/// One picture that swells and fades where it stands.
Layer pop(Picture picture, float size, float time);
Layer flash(float size, Color color = {});
Layer ring(float size, Color color = {});

Layer tinted(Layer layer, std::vector<Color> colors);
/// In all the cubes' colours, paled so as to stand out from them.
Layer motley(Layer layer);
Layer late(Layer layer, float delay);
/// Gives off particles without end, and leaves them behind as it moves.
Layer stream(Layer layer, float rate);

ParticleSystem& addParticles(Object& object, Layer layer);
/// A new child, named after its picture.
SpriteRenderer& sprite(Object& parent, Picture picture, float width, Vec3 at = Vec3(0));
/// The same, for a picture that is part of an effect.
SpriteRenderer& actor(Object& parent, Picture picture, float width, Vec3 at = Vec3(0));

/// Turns an effect to the camera, and brings it clear of the wall without moving it on the screen.
void standBeforeWall(Object& object);
/// Keeps a moving effect turned to the camera.
void faceCamera(Object& object);
/// Brightens the whole screen for a moment, as an effect begins.
void dazzle(Object& object);
/// Makes `object` play these layers before the wall, and removes it when they are over or after `atLeast` seconds.
void play(Object& object, const std::vector<Layer>& layers, float atLeast = 0);
/// A template that does only that.
Template oneShot(std::string name, std::vector<Layer> layers);

} // namespace fx
