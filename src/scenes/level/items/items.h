#pragma once

/// The models of the board's items: the templates under "Conditions/". A model is a few flat pictures, layered just
/// before the face of its cube. They are measured in their art's units, of which a hundred make a cube's side.

#include "board/cube_shape.h"
#include "board/obstacles/win_condition.h"
#include "engine/object.h"

#include <string>

namespace items {

void defineTemplates();
void defineCreatures();
void defineMachines();

inline constexpr float unit = cube::side / 100;

/// Defines "Conditions/<name>" as an item with an empty body, which `build` then fills.
void define(const std::string& name, conditionType kind, std::function<void(WinCondition&)> build);

/// An empty child in the plane of the pictures.
Object& addBody(Object& parent, std::string name = "Model");
/// A picture of "items/" at its own size. Higher layers cover lower ones.
Object& layer(Object& parent, const std::string& art, int order, Vec2 at = Vec2(0));
/// The same from "items/parts/".
Object& part(Object& parent, const std::string& art, int order, Vec2 at = Vec2(0));
Object& hidden(Object& object);

} // namespace items
