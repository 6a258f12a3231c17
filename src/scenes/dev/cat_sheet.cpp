// "CatSheet" shows every cat and every clip, for whoever draws or animates them. "Next" turns the page: first the
// cats at rest, then the clips, one to a cat.

#include "scenes/cats/cat.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/kit/kit.h"

namespace {

class CatSheet : public Component {
public:
    struct Cell {
        Ref<Animator> cat;
        Ref<Text> caption;
    };
    std::vector<Cell> cells;

    void turnPage() {
        const std::vector<Clip>& clips = cells.front().cat->clips().all();
        for (const Cell& cell : cells) {
            const Clip& clip = clips[nextClip++ % clips.size()];
            cell.cat->set(0, clip.name, true);
            cell.caption->text = clip.name;
        }
    }

private:
    std::size_t nextClip = 0;
};

} // namespace

void developer::buildCatSheet(Scene& scene) {
    const kit::Node ui = kit::screen(scene);
    ui.veil("Paper", Color::hex(0xbdeaff));
    auto& sheet = ui.add<CatSheet>();
    const kit::Node grid = ui.grid("Cats", 6).gap(16).scaleToFit({150, 30});
    for (int catId : cats::ids) {
        const kit::Node cell = grid.box("Cat" + std::to_string(catId), 300, 370);
        const kit::Node cat = cats::onCanvas(cell, "Cat", catId, 260).dock(anchor::bottom, {0, 44});
        const kit::Node caption = cell.label("Caption", kit::plain(catId), 28).size(300, 40).dock(anchor::bottom);
        sheet.cells.push_back({cat, caption});
    }
    ui.roundButton("Next", "icons/play").dock(anchor::bottomRight, {20, 20}).onClick(sheet, &CatSheet::turnPage);
}
