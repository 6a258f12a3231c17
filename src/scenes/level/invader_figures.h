#pragma once

/// The looks and the motion of the invaders: cut-out bandit dogs that hang on the tower's wall.

#include <string>

class Animator;
class Object;

namespace invaderFigures {

/// Makes `object` a bandit of that kind, with its feet on the object. Its helmet is the inactive part "Helmet".
Animator& buildClimber(Object& object, const std::string& kind);
/// Makes `object` the winged one, with its middle on the object.
Animator& buildFlyer(Object& object);

} // namespace invaderFigures
