#pragma once

/// Object templates: recipes from which objects are made while the game runs.

#include "engine/math.h"

#include <functional>
#include <string>
#include <string_view>

class Object;

struct Template {
    /// A copy is called this, followed by "(Clone)".
    std::string name;
    /// Fills a fresh object with components and children.
    std::function<void(Object&)> build;

    explicit operator bool() const { return static_cast<bool>(build); }
};

/// Builds a copy under `parent`, or as a root of the active scene. Its create and enable hooks have run on return; its
/// start hooks have not. An empty template is an absent-reference error.
Object& instantiate(const Template& recipe, Object* parent = nullptr);
/// The same, at a pose in the world.
Object& instantiate(const Template& recipe, Vec3 worldPosition, Quat worldRotation = noTurn, Object* parent = nullptr);

/// Builds objects by hand while the game runs. Their create and enable hooks run when `build` returns.
void buildObjects(const std::function<void()>& build);

/// Templates that the game asks for by a path, such as "Conditions/bubble".
namespace templates {

/// The template's name is the path's last part.
void define(std::string path, std::function<void(Object&)> build);
/// An unknown path is logged as an error and gives an empty template.
const Template& load(std::string_view path);

} // namespace templates
