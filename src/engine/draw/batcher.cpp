/*
 * Collects triangles in memory and draws them with OpenGL in few calls. `append` extends the last
 * batch while texture, mode and clip stay the same, and `flush` uploads everything and draws the
 * batches in order. A batch does not record the mask or the target framebuffer, so whatever
 * changes these must flush first. Clips form a stack, and masks use one texture layer per depth. A
 * frame runs from `beginFrame` to `endFrame`, after which `readFrame` can fetch it.
 */
#include "engine/draw/batcher.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cstddef>

namespace {

using Mode = Batcher::Mode;

void enable(GLenum feature, bool on) {
    on ? glEnable(feature) : glDisable(feature);
}

void applyMode(Mode mode) {
    enable(GL_BLEND, mode != Mode::Cover && mode != Mode::Solid);
    // Colours are expected with alpha already multiplied in, hence the factor of one. Erasing adds
    // nothing and scales what is there by 1 - alpha, so an opaque shape leaves 0.
    glBlendFunc(mode == Mode::Erase ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    enable(GL_DEPTH_TEST, mode == Mode::Solid || mode == Mode::CutOut || mode == Mode::Translucent);
    // Translucent shapes are hidden by nearer solid ones but leave no depth, so they do not hide
    // one another.
    glDepthMask(mode != Mode::Translucent);
}

void applyClip(Box2 clip, Vec2 frame) {
    enable(GL_SCISSOR_TEST, clip != Box2{{0, 0}, frame});
    // glScissor rejects negative sizes, so an inverted box becomes an empty one.
    const glm::ivec2 corner = clip.min, size = glm::max(clip.size(), 0.f);
    glScissor(corner.x, corner.y, size.x, size.y);
}

const void* byteOffset(std::size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

} // namespace

/// A texture that can be drawn on.
class Batcher::Surface {
public:
    Surface(glm::ivec2 size, bool withDepth) : size(size) {
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, size.x, size.y);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        for (GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glTexParameteri(GL_TEXTURE_2D, axis, GL_CLAMP_TO_EDGE);
        glGenFramebuffers(1, &framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
        if (!withDepth) return;
        glGenRenderbuffers(1, &depth);
        glBindRenderbuffer(GL_RENDERBUFFER, depth);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, size.x, size.y);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
    }
    ~Surface() {
        glDeleteFramebuffers(1, &framebuffer);
        glDeleteRenderbuffers(1, &depth);
        glDeleteTextures(1, &texture);
    }
    Surface(const Surface&) = delete;
    Surface& operator=(const Surface&) = delete;

    const glm::ivec2 size;
    GLuint texture = 0, framebuffer = 0, depth = 0;
};

Batcher::Batcher() {
    glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    // `flush` uploads to both buffers without binding them, so they and the vertex array must stay
    // bound.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glVertexAttribPointer(0, 4, GL_FLOAT, false, sizeof(Vertex), byteOffset(offsetof(Vertex, position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), byteOffset(offsetof(Vertex, uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), byteOffset(offsetof(Vertex, color)));
    glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), byteOffset(offsetof(Vertex, effect)));
    for (GLuint attribute = 0; attribute < 4; ++attribute) glEnableVertexAttribArray(attribute);
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_DITHER);
}

Batcher::~Batcher() {
    glDeleteBuffers(2, buffers);
    glDeleteVertexArrays(1, &vertexArray);
}

// Made on first use and again when the frame size changes. Making one leaves its own framebuffer
// bound, so callers bind their target afterwards.
Batcher::Surface& Batcher::sized(std::unique_ptr<Surface>& surface, bool withDepth) {
    if (!surface || surface->size != frameSize) surface = std::make_unique<Surface>(frameSize, withDepth);
    return *surface;
}

void Batcher::bindFrame() {
    glBindFramebuffer(GL_FRAMEBUFFER, toOffscreen ? sized(offscreenSurface, true).framebuffer : windowFramebuffer);
}

void Batcher::beginFrame(glm::ivec2 size, bool offscreen) {
    frameSize = glm::max(size, 1);
    toOffscreen = offscreen;
    clips = {Box2{{0, 0}, frameSize}};
    maskDepth = 0;
    mode = Mode::Flat;
    drawCalls = triangles = 0;
    atlas.beginFrame();
    // The target is whatever was bound on entry, not assumed to be 0, and must be read before
    // `bindFrame` replaces it.
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &windowFramebuffer);
    bindFrame();
    glViewport(0, 0, frameSize.x, frameSize.y);
}

void Batcher::endFrame() {
    flush();
    glBindFramebuffer(GL_FRAMEBUFFER, windowFramebuffer);
}

void Batcher::clear(Color color) {
    flush();
    // Clearing obeys the scissor box, so only the current clip is cleared.
    applyClip(clip(), size());
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Batcher::clearDepth() {
    flush();
    applyClip(clip(), size());
    // A translucent batch leaves depth writes off, and then the clear would do nothing.
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
}

std::uint32_t Batcher::append(unsigned texture, std::span<const Vertex> corners) {
    // Only the last batch can be joined: adding to an earlier one would change the order of
    // painting.
    if (batches.empty() || batches.back().texture != texture || batches.back().mode != mode ||
        batches.back().clip != clip())
        batches.push_back({texture, mode, clip(), false, indices.size()});
    bool& effects = batches.back().effects;
    effects = effects || std::ranges::any_of(corners, [](const Vertex& corner) { return corner.effect != Rgba(0); });
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), corners.begin(), corners.end());
    return first;
}

void Batcher::add(unsigned texture, std::span<const Vertex> corners, std::span<const std::uint32_t> order) {
    if (order.empty()) return;
    const std::uint32_t first = append(texture, corners);
    for (std::uint32_t index : order) indices.push_back(first + index);
}

void Batcher::addFan(unsigned texture, std::span<const Vertex> corners) {
    if (corners.size() < 3) return;
    const std::uint32_t first = append(texture, corners);
    // Five corners give the triangles 0 1 2, 0 2 3 and 0 3 4, which fill the outline properly if
    // it is convex.
    for (std::uint32_t i = 2; i < corners.size(); ++i)
        for (std::uint32_t index : {0u, i - 1, i}) indices.push_back(first + index);
}

// `part` cuts the quad without squeezing the picture: from x = 0.5 on, it covers the right half of
// the screen with the right half of `uv`.
void Batcher::addScreenQuad(const Region& region, Rgba color, Box2 uv, Box2 part) {
    // Just short of the far plane, so the quad passes against a cleared depth yet lies behind
    // nearer things.
    constexpr float farthest = 0.999999f;
    const auto corner = [&](float x, float y) {
        return Vertex{{2 * x - 1, 2 * y - 1, farthest, 1}, region.at(uv.min + uv.size() * Vec2(x, y)), color, Rgba(0)};
    };
    const Vertex corners[] = {corner(part.min.x, part.min.y), corner(part.min.x, part.max.y),
                              corner(part.max.x, part.max.y), corner(part.max.x, part.min.y)};
    addFan(region.texture, corners);
}

void Batcher::flush() {
    if (batches.empty()) return;
    glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(std::uint32_t), indices.data(), GL_STREAM_DRAW);
    // One mask serves the whole flush: the innermost, which already holds the outer ones. Unit 0
    // is made active again because textures are bound elsewhere without choosing a unit.
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, maskDepth > 0 ? maskLayers[maskDepth - 1]->texture : 0);
    glActiveTexture(GL_TEXTURE0);

    for (std::size_t i = 0; i < batches.size(); ++i) {
        const Batch& batch = batches[i];
        const std::size_t end = i + 1 < batches.size() ? batches[i + 1].firstIndex : indices.size();
        applyMode(batch.mode);
        applyClip(batch.clip, size());
        // An erasing shape needs no mask: the white it cuts into was itself drawn through the
        // outer one.
        shaders.use({.textured = batch.texture != 0,
                     .effects = batch.effects,
                     .cutOut = batch.mode == Mode::CutOut,
                     .masked = maskDepth > 0 && batch.mode != Mode::Erase});
        glBindTexture(GL_TEXTURE_2D, batch.texture);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(end - batch.firstIndex), GL_UNSIGNED_INT,
                       byteOffset(batch.firstIndex * sizeof(std::uint32_t)));
    }
    drawCalls += static_cast<int>(batches.size());
    triangles += static_cast<int>(indices.size() / 3);
    vertices.clear();
    indices.clear();
    batches.clear();
}

void Batcher::startPainting() {
    flush();
    // Lets the GPU start on what is drawn so far while the rest is being built; glFlush does not
    // wait for it.
    glFlush();
}

void Batcher::pushClip(Box2 pixels) {
    // Whole pixels, cut to the clip in force, so a nested clip can only shrink it.
    clips.push_back(clip().intersection({glm::round(pixels.min), glm::round(pixels.max)}));
}

void Batcher::popClip() {
    if (clips.size() > 1) clips.pop_back();
}

// The shape is itself drawn through the mask that is in force, which is how masks nest.
void Batcher::beginMask(bool inverted) {
    // What waits belongs to the old target and must be drawn there. No second mask may begin
    // before `endMask`, as `modeBeforeMask` holds one mode.
    flush();
    if (maskLayers.size() == maskDepth) maskLayers.emplace_back();
    glBindFramebuffer(GL_FRAMEBUFFER, sized(maskLayers[maskDepth], false).framebuffer);
    modeBeforeMask = mode;
    if (inverted) {
        // An inverted mask starts white and the shape is erased from it; a plain one starts clear
        // and the shape is painted.
        mode = Mode::Cover;
        addScreenQuad({}, pack(Color::white()));
    } else {
        clear({0, 0, 0, 0});
    }
    mode = inverted ? Mode::Erase : Mode::Flat;
}

void Batcher::endMask() {
    // The shape must land on the mask layer, under the old depth, before the target and the depth
    // change.
    flush();
    bindFrame();
    mode = modeBeforeMask;
    ++maskDepth;
}

void Batcher::popMask() {
    flush();
    if (maskDepth > 0) --maskDepth;
}

Region Batcher::copyOfFrame() {
    flush();
    // Comes before `bindFrame`, because making the surface binds its framebuffer.
    const Surface& copy = sized(frameCopy, false);
    bindFrame();
    // Blits obey the scissor test too; the next flush sets it again.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, copy.framebuffer);
    glBlitFramebuffer(0, 0, frameSize.x, frameSize.y, 0, 0, frameSize.x, frameSize.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    bindFrame();
    // Rows run upwards here, so unlike an atlas region the span is positive.
    return {copy.texture, {0, 0}, {1, 1}, size()};
}

Bitmap Batcher::readFrame() {
    // Call it after `endFrame`, which draws what waits: the flush further down comes after the
    // pixels are read.
    bindFrame();
    Bitmap frame(frameSize.x, frameSize.y);
    glReadPixels(0, 0, frame.width, frame.height, GL_RGBA, GL_UNSIGNED_BYTE, frame.rgba.data());
    endFrame();
    const std::ptrdiff_t rowBytes = 4 * frame.width;
    // OpenGL gives the lowest row first, while a bitmap starts from the top. With 5 rows, 0 swaps
    // with 4 and 1 with 3, and the middle one stays.
    for (int row = 0; row < frame.height / 2; ++row) {
        const auto upper = frame.rgba.begin() + row * rowBytes;
        std::swap_ranges(upper, upper + rowBytes, frame.rgba.end() - (row + 1) * rowBytes);
    }
    for (std::size_t alpha = 3; alpha < frame.rgba.size(); alpha += 4) frame.rgba[alpha] = 255;
    return frame;
}
