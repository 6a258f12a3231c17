#pragma once

/// The scenes that show what the store and the roulette replaced.

class Scene;

namespace economy {

void buildOlderRoulette(Scene& scene);

} // namespace economy

namespace shop {

void buildOlderStore(Scene& scene);

} // namespace shop
