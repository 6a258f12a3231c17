#include "engine/draw/atlas.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <utility>

namespace {

constexpr int usualPage = 2048;
/// The page takes its usual size once the window shows something.
constexpr long openingFrames = 2;
constexpr int largestPage = 8192;
/// A picture that would take more than this share of the page has a texture of its own.
constexpr float largestShare = 1.f / 14;
/// Packing leaves the page at most this full, or it would soon be packed again.
constexpr float comfortableShare = 0.55f;
constexpr long recentFrames = 120;
constexpr long largeKeptFrames = 600;

GLuint newTexture(int width, int height, const void* pixels, bool repeats) {
    GLuint texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    for (GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    return texture;
}

/// Repeats the outermost pixels once, so that filtering never reaches a neighbour on the page.
Bitmap withBorder(const Bitmap& bitmap) {
    Bitmap out(bitmap.width + 2, bitmap.height + 2);
    const std::size_t rowBytes = std::size_t{4} * bitmap.width;
    for (int row = 0; row < out.height; ++row) {
        const std::uint8_t* from = &bitmap.rgba[std::clamp(row - 1, 0, bitmap.height - 1) * rowBytes];
        std::uint8_t* to = &out.rgba[row * (rowBytes + 8)];
        std::copy_n(from + rowBytes - 4, 4, std::copy_n(from, rowBytes, std::copy_n(from, 4, to)));
    }
    return out;
}

/// Rows are stored from the top, while uv counts from the bottom.
Region regionAt(GLuint texture, Vec2 textureSize, Vec2 topLeft, Vec2 pixels) {
    return {texture, (topLeft + Vec2(0, pixels.y)) / textureSize, Vec2(pixels.x, -pixels.y) / textureSize, pixels};
}

void freeOwnTexture(Atlas::Entry& entry) {
    if (entry.ownsTexture) glDeleteTextures(1, &entry.region.texture);
    entry.ownsTexture = false;
}

} // namespace

Atlas::Atlas() {
    newPage();
    whiteEntry = add(Bitmap(2, 2, Color::white()), false);
}

Atlas::~Atlas() {
    for (auto& entry : entries) freeOwnTexture(*entry);
    glDeleteTextures(1, &page);
}

void Atlas::newPage() {
    glDeleteTextures(1, &page);
    page = newTexture(side, side, nullptr, false);
}

void Atlas::beginFrame() {
    whiteEntry->lastUsed = ++frameNumber;
    added = 0;
    rasterisingTime = {};
    if (overflowed || (side < usualPage && frameNumber > openingFrames)) repack();
    if (frameNumber % recentFrames == 0) dropUnusedFor(largeKeptFrames, true);
}

std::shared_ptr<Atlas::Entry> Atlas::add(const Bitmap& bitmap, bool repeats) {
    auto entry = entries.emplace_back(std::make_shared<Entry>());
    entry->lastUsed = frameNumber;
    entry->repeats = repeats;
    ++added;
    const int room = std::max(side, usualPage);
    const bool large =
        std::max(bitmap.width, bitmap.height) > room / 2 || bitmap.width * bitmap.height > largestShare * room * room;
    if (repeats || large) {
        placeAlone(*entry, bitmap, 0);
        return entry;
    }
    entry->bordered = withBorder(bitmap);
    if (!placeOnPage(*entry)) {
        placeAlone(*entry, entry->bordered, 1);
        overflowed = true;
    }
    return entry;
}

bool Atlas::placeOnPage(Entry& entry) {
    const Bitmap& bitmap = entry.bordered;
    Shelf* best = nullptr;
    for (Shelf& shelf : shelves) {
        const bool suits = shelf.height >= bitmap.height && shelf.height <= bitmap.height * 3 / 2 + 8;
        if (suits && shelf.used + bitmap.width <= side && (!best || shelf.height < best->height)) best = &shelf;
    }
    if (!best) {
        const int y = shelves.empty() ? 0 : shelves.back().y + shelves.back().height;
        const int height = (bitmap.height + 7) / 8 * 8;
        if (y + height > side || bitmap.width > side) return false;
        best = &shelves.emplace_back(Shelf{y, height, 0});
    }
    glBindTexture(GL_TEXTURE_2D, page);
    glTexSubImage2D(GL_TEXTURE_2D, 0, best->used, best->y, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    bitmap.rgba.data());
    entry.region =
        regionAt(page, Vec2(side), Vec2(best->used + 1, best->y + 1), Vec2(bitmap.width, bitmap.height) - 2.f);
    best->used += bitmap.width;
    return true;
}

void Atlas::placeAlone(Entry& entry, const Bitmap& bitmap, int border) {
    const GLuint texture = newTexture(bitmap.width, bitmap.height, bitmap.rgba.data(), entry.repeats);
    const Vec2 size(bitmap.width, bitmap.height);
    entry.region = regionAt(texture, size, Vec2(border), size - 2.f * border);
    entry.ownsTexture = true;
}

void Atlas::dropUnusedFor(long frames, bool largeOnly) {
    std::erase_if(entries, [&](const auto& entry) {
        if (frameNumber - entry->lastUsed <= frames || (largeOnly && !entry->bordered.empty())) return false;
        freeOwnTexture(*entry);
        return true;
    });
}

float Atlas::pageShareWanted() const {
    float area = 0;
    for (const auto& entry : entries) area += entry->bordered.width * entry->bordered.height;
    return area / side / side;
}

void Atlas::repack() {
    overflowed = false;
    dropUnusedFor(recentFrames, false);
    if (pageShareWanted() > comfortableShare) dropUnusedFor(1, false);
    GLint limit = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &limit);
    const int oldSide = std::exchange(side, std::max(side, usualPage));
    while (pageShareWanted() > comfortableShare && side * 2 <= std::min(limit, largestPage)) side *= 2;

    // Fresh texture memory costs far more than packing does.
    if (side != oldSide) newPage();
    shelves.clear();
    std::ranges::stable_sort(entries, std::greater{}, [](const auto& entry) { return entry->bordered.height; });
    for (auto& entry : entries) {
        if (entry->bordered.empty()) continue;
        freeOwnTexture(*entry);
        if (!placeOnPage(*entry)) placeAlone(*entry, entry->bordered, 1);
    }
}
