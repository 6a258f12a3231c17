/*
 * Packs small bitmaps onto one shared page in horizontal shelves and gives the rest textures of
 * their own. When the page has no room, `add` places the picture alone and sets `overflowed`, and
 * the next `beginFrame` calls `repack`, which drops stale entries, reads the remaining pixels back
 * from the GPU and places them again. Existing regions change only inside `beginFrame`, so read
 * them afresh after it.
 */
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
// Checked every 120 frames, so an unused large picture goes 601 to 720 frames after its last use,
// unless `repack` drops it sooner.
constexpr long largeKeptFrames = 600;

// Leaves the new texture bound, which `addInBands` relies on. Null `pixels` reserve memory with
// undefined content.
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
        // The rows just outside clamp to the nearest real one, so the bitmap must not be empty.
        const std::uint8_t* from = &bitmap.rgba[std::clamp(row - 1, 0, bitmap.height - 1) * rowBytes];
        std::uint8_t* to = &out.rgba[row * (rowBytes + 8)];
        // Read from the inside out: the first pixel, the whole row, then the last pixel, each copy
        // going on where the one before ended.
        std::copy_n(from + rowBytes - 4, 4, std::copy_n(from, rowBytes, std::copy_n(from, 4, to)));
    }
    return out;
}

/// Rows are stored from the top, while uv counts from the bottom.
Region regionAt(GLuint texture, Vec2 textureSize, Vec2 topLeft, Vec2 pixels) {
    // The origin is the picture's lower left and the vertical span is negative. For 32 rows that
    // start at row 1, uv y = 0 gives row 33 and y = 1 gives row 1.
    return {texture, (topLeft + Vec2(0, pixels.y)) / textureSize, Vec2(pixels.x, -pixels.y) / textureSize, pixels};
}

void freeOwnTexture(Atlas::Entry& entry) {
    if (entry.ownsTexture) glDeleteTextures(1, &entry.region.texture);
    entry.ownsTexture = false;
}

/// The pixels of the entries that belong on the page, read back from their textures.
std::vector<std::pair<Atlas::Entry*, Bitmap>> readPackable(const std::vector<std::shared_ptr<Atlas::Entry>>& entries) {
    GLint bound = 0;
    glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &bound);
    GLuint reader = 0;
    glGenFramebuffers(1, &reader);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
    std::vector<std::pair<Atlas::Entry*, Bitmap>> read;
    for (const auto& entry : entries) {
        if (!entry->packable) continue;
        Bitmap& pixels = read.emplace_back(entry.get(), Bitmap(entry->size.x, entry->size.y)).second;
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, entry->region.texture, 0);
        // Taken with the border, so the result can go back to the page without `withBorder`.
        glReadPixels(entry->corner.x, entry->corner.y, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE,
                     pixels.rgba.data());
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, bound);
    glDeleteFramebuffers(1, &reader);
    return read;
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
    // The white entry is marked as used before any dropping, which keeps it for the atlas's whole
    // life.
    whiteEntry->lastUsed = ++frameNumber;
    added = 0;
    rasterisingTime = {};
    if (overflowed || (side < usualPage && frameNumber > openingFrames)) repack();
    if (frameNumber % recentFrames == 0) dropUnusedFor(largeKeptFrames, true);
}

std::shared_ptr<Atlas::Entry> Atlas::newEntry(bool repeats) {
    auto entry = entries.emplace_back(std::make_shared<Entry>());
    entry->lastUsed = frameNumber;
    entry->repeats = repeats;
    ++added;
    return entry;
}

std::shared_ptr<Atlas::Entry> Atlas::addInBands(glm::ivec2 size, int rowsEach,
                                                const std::function<Bitmap(int, int)>& band) {
    auto entry = newEntry(false);
    placeAlone(*entry, size, nullptr, 0);
    // Each band goes to the texture that `placeAlone` left bound, so `band` must not bind another.
    // 1000 rows at 300 each come as 300, 300, 300 and 100.
    for (int first = 0; first < size.y; first += rowsEach) {
        const Bitmap rows = band(first, std::min(rowsEach, size.y - first));
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, rows.width, rows.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        rows.rgba.data());
    }
    return entry;
}

std::shared_ptr<Atlas::Entry> Atlas::add(const Bitmap& bitmap, bool repeats) {
    auto entry = newEntry(repeats);
    // Judged by the usual page even while the page is smaller. With 2048, a picture is large above
    // 1024 pixels on a side or about 299,593 in area, so 600 by 500 is.
    const int room = std::max(side, usualPage);
    const bool large =
        std::max(bitmap.width, bitmap.height) > room / 2 || bitmap.width * bitmap.height > largestShare * room * room;
    if (repeats || large) {
        placeAlone(*entry, {bitmap.width, bitmap.height}, bitmap.rgba.data(), 0);
        return entry;
    }
    entry->packable = true;
    const Bitmap bordered = withBorder(bitmap);
    if (!placeOnPage(*entry, bordered)) {
        // Stored with its border and still packable, so the coming `repack` can move it like the
        // others.
        placeAlone(*entry, {bordered.width, bordered.height}, bordered.rgba.data(), 1);
        overflowed = true;
    }
    return entry;
}

bool Atlas::placeOnPage(Entry& entry, const Bitmap& bitmap) {
    Shelf* best = nullptr;
    for (Shelf& shelf : shelves) {
        // A picture 20 high takes shelves 20 to 38 high, and the lowest of these wins, so little
        // height is wasted.
        const bool suits = shelf.height >= bitmap.height && shelf.height <= bitmap.height * 3 / 2 + 8;
        if (suits && shelf.used + bitmap.width <= side && (!best || shelf.height < best->height)) best = &shelf;
    }
    if (!best) {
        const int y = shelves.empty() ? 0 : shelves.back().y + shelves.back().height;
        // Rounding up, as from 20 to 24, lets pictures of nearly the same height share a shelf.
        const int height = (bitmap.height + 7) / 8 * 8;
        if (y + height > side || bitmap.width > side) return false;
        best = &shelves.emplace_back(Shelf{y, height, 0});
    }
    glBindTexture(GL_TEXTURE_2D, page);
    glTexSubImage2D(GL_TEXTURE_2D, 0, best->used, best->y, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    bitmap.rgba.data());
    entry.corner = {best->used, best->y};
    entry.size = {bitmap.width, bitmap.height};
    entry.region = regionAt(page, Vec2(side), entry.corner + 1, entry.size - 2);
    best->used += bitmap.width;
    return true;
}

void Atlas::placeAlone(Entry& entry, glm::ivec2 size, const void* pixels, int border) {
    const GLuint texture = newTexture(size.x, size.y, pixels, entry.repeats);
    entry.corner = {0, 0};
    entry.size = size;
    entry.region = regionAt(texture, entry.size, Vec2(border), entry.size - 2 * border);
    entry.ownsTexture = true;
}

void Atlas::dropUnusedFor(long frames, bool largeOnly) {
    std::erase_if(entries, [&](const auto& entry) {
        if (frameNumber - entry->lastUsed <= frames || (largeOnly && entry->packable)) return false;
        freeOwnTexture(*entry);
        return true;
    });
}

float Atlas::pageShareWanted() const {
    float area = 0;
    for (const auto& entry : entries)
        if (entry->packable) area += entry->size.x * entry->size.y;
    return area / side / side;
}

void Atlas::repack() {
    overflowed = false;
    dropUnusedFor(recentFrames, false);
    // The frame number has already moved on, so 1 still keeps what was used in the frame before.
    if (pageShareWanted() > comfortableShare) dropUnusedFor(1, false);
    GLint limit = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &limit);
    // The side only grows. 3 million pixels fill 72 percent of a 2048 page, so it doubles to 4096,
    // where they take 18.
    const int oldSide = std::exchange(side, std::max(side, usualPage));
    while (pageShareWanted() > comfortableShare && side * 2 <= std::min(limit, largestPage)) side *= 2;

    // Tallest first, so a shelf opens at the height of its tallest picture and lower ones follow
    // on it.
    std::ranges::stable_sort(entries, std::greater{}, [](const auto& entry) { return entry->size.y; });
    // All pixels are read before the page is replaced or written to, as the first placement could
    // overwrite another entry's.
    const auto moving = readPackable(entries);
    // Fresh texture memory costs far more than packing does.
    if (side != oldSide) newPage();
    shelves.clear();
    for (const auto& [entry, bordered] : moving) {
        // What still does not fit goes alone without setting `overflowed`, or a full page would be
        // packed anew every frame.
        freeOwnTexture(*entry);
        if (!placeOnPage(*entry, bordered))
            placeAlone(*entry, {bordered.width, bordered.height}, bordered.rgba.data(), 1);
    }
}
