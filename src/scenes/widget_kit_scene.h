#pragma once

class Scene;

/// "WidgetKit": a developer's sheet with one of every widget, and lettering in each script that the game speaks. No
/// road of the game leads to it; `playtest` opens it by name.
void buildWidgetKitScene(Scene& scene);
