#pragma once

#include "engine/draw/particles.h"
#include "engine/draw/renderer.h"

/// A particle effect in the world or on a canvas. `color` tints all of its particles.
class ParticleSystem : public Renderer {
public:
    ParticleSettings settings;
    /// Plays from the beginning each time that it becomes active.
    bool playOnEnable = true;
    /// Destroys its object once it has played and the last particle is gone.
    bool autoDestroy = false;

    /// These three reach the systems on the objects below this one too.
    void play();
    /// Ends emission; living particles live on.
    void stop();
    void clear();

    Sphere bounds() const override;
    void paint(Painter& painter, const Viewpoint& view) const override;

private:
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;

    ParticleEmitter emitter;
    /// Playing waits for the next update, so that whoever made the system can still fill in its settings.
    bool pending = false;
};
