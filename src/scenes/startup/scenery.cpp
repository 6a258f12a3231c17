/*
 * Builds scenery pieces under a parent that the caller supplies and keeps no state of its own. The
 * loader and the mascot return their node, so that the caller can place it, while the backdrop is
 * complete as it stands.
 */
#include "scenes/startup/scenery.h"

#include "core/loading.h"
#include "core/startup/qi_intro_animation_sequence.h"
#include "engine/tween.h"
#include "scenes/cats/cat.h"

void scenery::meadow(kit::Node screen) {
    kit::Node backdrop = screen.sheet("Backdrop").blocking();
    backdrop.image("Sky", "startup/sky", 0, 0).stretch().get<Image>().fit = Image::Fit::Stretch;

    struct Cloud {
        Vec2 place;
        float width;
        float driftTime;
    };
    for (const Cloud& cloud :
         {Cloud{{0.08f, 0.93f}, 280, 9}, {{0.88f, 0.85f}, 200, 7}, {{0.1f, 0.6f}, 170, 8}, {{0.9f, 0.55f}, 260, 11}}) {
        kit::Node picture = backdrop.icon("Cloud", "startup/cloud", cloud.width).at(cloud.place);
        // Each cloud swings 70 units out and back without end. The times differ, from 7 to 11, so
        // the clouds do not move in step.
        tween::moveX(picture.object(), 70, cloud.driftTime)
            .ease(Ease::InOutSine)
            .loops(Tween::forever, Tween::Loop::Yoyo);
    }

    kit::Node land = backdrop.image("Meadow", "startup/meadow", 0, 0);
    // The picture was created with no size, so its height comes from here: 600 in landscape and
    // 900 in portrait.
    land.oriented([](kit::Node node, bool landscape) { node.along(anchor::bottom, landscape ? 600 : 900); });
    land.get<Image>().fit = Image::Fit::Cover;
}

kit::Node scenery::loader(kit::Node parent) {
    kit::Node line = parent.row("Loader").gap(26);
    line.icon("Spinner", "startup/spinner", 130).add<Loader>();
    line.title("Label", "loading", 60);
    return line;
}

kit::Node scenery::mascot(kit::Node parent, float height) {
    kit::Node cat = cats::onCanvas(parent, "Mascot", equippedCat(), height);
    cat.add<QiIntroAnimationSequence>().spineTiger = cat;
    return cat;
}
