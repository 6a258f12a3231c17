#pragma once

class Scene;

/// "Policy": the consent screen of the first run.
void buildPolicyScene(Scene& scene);
/// "MT Comic": the opening story.
void buildComicScene(Scene& scene);
/// "IntroGame": the title screen, on the way to the map.
void buildIntroScene(Scene& scene);
/// "LoadingGame": a tip, on the way to a level.
void buildLoadingScene(Scene& scene);
/// "LoadingMap": changing loading lines, on the way to the story map.
void buildMapLoadingScene(Scene& scene);
