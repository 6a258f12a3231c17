#pragma once

#include "engine/draw/atlas.h"
#include "engine/draw/picture_source.h"
#include "engine/draw/shaders.h"

#include <glm/gtc/type_precision.hpp>

#include <cstdint>
#include <span>
#include <vector>

/// Gathers triangles and sends them to OpenGL in as few calls as their textures and states allow. Vertices arrive
/// already transformed and lit, and colours are multiplied by alpha, so sprites, meshes, text and additive light all
/// go through the same tiny shaders.
class Batcher {
public:
    using Rgba = glm::u8vec4;

    struct Vertex {
        /// In clip space.
        Vec4 position;
        Vec2 uv;
        Rgba color;
        /// Light to add, and in alpha how grey to turn.
        Rgba effect;
    };

    enum class Mode {
        /// Blended, whatever the depth.
        Flat,
        /// Replaces what is there, whatever the depth.
        Cover,
        /// Rubs out what is there.
        Erase,
        Solid,
        CutOut,
        /// Blended, and hidden by what is solid.
        Translucent,
    };

    Batcher();
    ~Batcher();

    /// An additive colour is one that covers nothing.
    static Rgba pack(Color color, bool additive = false) {
        const float alpha = clamp01(color.a);
        return {byte(color.r * alpha), byte(color.g * alpha), byte(color.b * alpha), additive ? 0 : byte(alpha)};
    }
    static Rgba packEffect(Vec3 glow, float grey) { return {byte(glow.r), byte(glow.g), byte(glow.b), byte(grey)}; }

    void beginFrame(glm::ivec2 size, bool offscreen);
    void endFrame();
    void flush();
    /// Flushes, and has the driver begin: one that draws in software then paints while the rest is gathered.
    void startPainting();
    void clear(Color color);
    void clearDepth();

    void add(unsigned texture, std::span<const Vertex> corners, std::span<const std::uint32_t> order);
    /// A convex shape.
    void addFan(unsigned texture, std::span<const Vertex> corners);
    /// Covers the screen with the `uv` part of a region, at the far end of the depth range. Only the `part` of
    /// the screen is drawn, from 0 to 1.
    void addScreenQuad(const Region& region, Rgba color, Box2 uv = {{0, 0}, {1, 1}}, Box2 part = {{0, 0}, {1, 1}});

    /// In pixels.
    Vec2 size() const { return frameSize; }
    Box2 clip() const { return clips.back(); }
    void pushClip(Box2 pixels);
    void popClip();

    /// What is added between these two becomes the shape of a mask, which holds until `popMask`.
    void beginMask(bool inverted);
    void endMask();
    void popMask();

    /// What has been drawn so far, as a texture.
    Region copyOfFrame();
    /// The frame that has just ended.
    Bitmap readFrame();

    Atlas atlas;
    Mode mode = Mode::Flat;
    /// How sharp the canvas is to be in this frame.
    PictureSource::Sharpness sharpness = PictureSource::Sharpness::ExactAtRest;
    int drawCalls = 0;
    int triangles = 0;

private:
    struct Batch {
        unsigned texture;
        Mode mode;
        Box2 clip;
        bool effects;
        std::size_t firstIndex;
    };
    class Surface;

    static std::uint8_t byte(float value) { return static_cast<std::uint8_t>(clamp01(value) * 255 + 0.5f); }

    /// Returns the index of the first of the corners.
    std::uint32_t append(unsigned texture, std::span<const Vertex> corners);
    Surface& sized(std::unique_ptr<Surface>& surface, bool withDepth);
    void bindFrame();

    Shaders shaders;
    unsigned vertexArray = 0;
    unsigned buffers[2]{};
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Batch> batches;
    std::vector<Box2> clips;

    glm::ivec2 frameSize{0, 0};
    int windowFramebuffer = 0;
    bool toOffscreen = false;
    std::unique_ptr<Surface> offscreenSurface;
    std::unique_ptr<Surface> frameCopy;
    std::vector<std::unique_ptr<Surface>> maskLayers;
    std::size_t maskDepth = 0;
    Mode modeBeforeMask = Mode::Flat;
};
