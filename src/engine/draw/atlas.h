#pragma once

#include "engine/draw/bitmap.h"

#include <chrono>
#include <functional>
#include <memory>
#include <vector>

/// Where a rasterised picture lies in a texture. Texture 0 is plain white, drawn without sampling.
struct Region {
    unsigned texture = 0;
    Vec2 origin{0, 0};
    Vec2 span{0, 0};
    Vec2 pixels{0, 0};

    Vec2 at(Vec2 uv) const { return origin + span * uv; }
};

/// One texture that holds all the small pictures and texts now in use, so that they share draw calls. Nothing moves
/// during a frame: what does not fit gets a texture of its own, and before the next frame the page is packed anew
/// without what has not been drawn lately. Large and repeating pictures always have their own. The textures are the
/// only copy of the pixels.
class Atlas {
public:
    struct Entry {
        Region region;
        /// The frame in which it was last drawn; whoever draws it sets this.
        long lastUsed = 0;
        bool repeats = false;
        bool ownsTexture = false;
        /// It belongs on the page, though it may be waiting for room there.
        bool packable = false;
        /// Where its pixels lie in its texture, border and all.
        glm::ivec2 corner{0, 0}, size{0, 0};
    };

    Atlas();
    ~Atlas();
    Atlas(const Atlas&) = delete;
    Atlas& operator=(const Atlas&) = delete;

    void beginFrame();
    long frame() const { return frameNumber; }
    int addedThisFrame() const { return added; }

    /// The atlas owns the entry and may drop it between frames: keep a weak pointer.
    std::shared_ptr<Entry> add(const Bitmap& bitmap, bool repeats);
    /// For a picture too large to be worth holding twice. `band` gives so many of its rows, counted from the top.
    std::shared_ptr<Entry> addInBands(glm::ivec2 size, int rowsEach,
                                      const std::function<Bitmap(int first, int rows)>& band);
    const Region& white() const { return whiteEntry->region; }

    /// What this frame has spent on making entries; whoever makes one adds to it.
    std::chrono::nanoseconds rasterisingTime{};
    /// Off for a captured frame, which may take as long as it needs.
    bool hurried = true;

private:
    struct Shelf {
        int y, height, used;
    };

    void newPage();
    std::shared_ptr<Entry> newEntry(bool repeats);
    bool placeOnPage(Entry& entry, const Bitmap& bitmap);
    void placeAlone(Entry& entry, glm::ivec2 size, const void* pixels, int border);
    void repack();
    void dropUnusedFor(long frames, bool largeOnly);
    float pageShareWanted() const;

    std::vector<std::shared_ptr<Entry>> entries;
    std::shared_ptr<Entry> whiteEntry;
    std::vector<Shelf> shelves;
    unsigned page = 0;
    /// Small at first, since clearing a large page would hold up the game's first picture.
    int side = 1024;
    long frameNumber = 1;
    int added = 0;
    bool overflowed = false;
};
