#pragma once

class Scene;

/// The first two scenes of the list.
void buildStudioSplash(Scene& scene);
void buildPublisherSplash(Scene& scene);
