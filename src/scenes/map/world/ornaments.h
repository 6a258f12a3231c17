#pragma once

/// The things of the map that move by themselves. Each is built on a footing (see drum_shape.h).

class Object;
class Picture;

namespace ornaments {

enum class Habit { Fidgets, Sparkles, Hops };

void addAnimal(Object& footing, const Picture& picture, Habit habit);
/// It leaps to and fro over its pool.
void addFish(Object& footing);
/// Any building; a mill gets its sails, and a big wheel its wheel.
void addBuilding(Object& footing, const Picture& picture);
void addHotAirBalloon(Object& footing);
/// Two striped tops that spin against each other.
void addSpinningTops(Object& footing);
/// The sign that stands where the road ends.
void addEndSign(Object& footing);
/// It crosses the sky once.
void addBird(Object& sky);

} // namespace ornaments
