#pragma once

/// The cat: one rig, 24 skins and every clip that the game asks of it (see clips.h). A cat begins in "Idle", and
/// `Animator::setSkin` with a cat id in decimal dresses it as another.
///
///     intro.spineTiger = cats::onCanvas(ui, "Mascot", 0, 600).at(anchor::center);   // a Ref<Animator>
///     cats::inWorld(hill, "Cat", equippedCat(), 2).play("Sleeping");

#include "data/cat_pictures.h"
#include "engine/animation/animator.h"
#include "scenes/kit/node.h"

#include <array>

namespace cats {

/// Every cat id. There is no cat 18.
inline constexpr std::array ids{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 19, 20, 21, 22, 23, 24};

/// A box of this height, with the cat standing on its lower edge. Tall hats and jumps reach a little above it.
kit::Node onCanvas(kit::Node parent, std::string name, int catId, float height, std::string_view clip = "Idle");
/// A child of `parent` with its feet on its own origin, facing the camera.
Animator& inWorld(Object& parent, std::string name, int catId, float height, std::string_view clip = "Idle");
/// The swirling ring through which the mascot comes and goes.
kit::Node portal(kit::Node parent, std::string name, float side);

/// "MitzlSpines/SpineMap_<id>", one world unit tall, and "MitzlSpines/SpineUI_<id>", 760 canvas units tall and centred
/// on its parent. Each has its `Animator` on its root.
void defineTemplates();

} // namespace cats
