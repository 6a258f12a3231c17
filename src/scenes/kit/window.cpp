/*
 * Builds windows out of nodes: a stretched root holds a panel that collects the content, and
 * `Node::window` adds the shade, the animation and the close button. The other methods adjust
 * objects that already exist and return the window, so calls can be chained. Where two of them
 * write the same setting, such as the back action or the fit margin, the later call wins.
 */
#include "scenes/kit/window.h"

#include "data/text_translate.h"
#include "scenes/kit/kit.h"
#include "ui/background_manager.h"
#include "ui/exit_script.h"

namespace kit {
namespace {

constexpr float leastWidth = 900;
/// Between the panel and the screen's edges; the ribbon and the close button stand in it.
constexpr Insets screenMargin{44, 44, 110, 44};
constexpr float ribbonOverhang = 70;

/// The scene's backdrops: under the shades of its windows, they deepen the edges of the screen.
BackgroundManager& backdropsOf(Scene& scene) {
    // One set of backdrops serves the whole scene: the first window makes it, and later ones find
    // it here.
    for (Object* root : scene.roots())
        if (auto* found = root->find<BackgroundManager>()) return *found;
    const Node root = screen(scene, "Backdrops", layer::windows - 1);
    auto& manager = root.add<BackgroundManager>();
    for (int level = 0; level < 4; ++level) {
        const Node sheet = root.sheet("Backdrop" + std::to_string(level)).framed("ui/vignette").hidden();
        sheet.get<Image>().fit = Image::Fit::Stretch;
        manager.backgrounds.push_back(sheet);
    }
    return manager;
}

} // namespace

Window::Window(Node root, const Words& words) : Node(root.stretch()) {
    const Node body = column("Panel").scaleToFit(screenMargin).blocking().gap(34);
    // A titled panel pads its top by 116 instead of 70, which keeps the content clear of the
    // ribbon.
    body.pad({60, 60, words.empty() ? 70.f : 116.f, 76}).widget().size.x = leastWidth;
    body.sheet("Frame").framed("ui/window");
    if (!words.empty()) body.ribbon("Ribbon", words).at(anchor::top, {0, -2})["Label"]->name = "Title";
    // From here on, what is added through the window lands in the panel and not beside it.
    inner = &body.object();
}

Window Node::panel(std::string name, Words words) const {
    return Window(make(std::move(name)), words);
}

Window Node::window(std::string name, Words words) const {
    const Canvas* home = inner->findAbove<Canvas>();
    const Window made = panel(std::move(name), words);
    // A window opened from a canvas above the window layer must not fall behind it: from order 300
    // it gets 300, from order 0 it gets 100.
    made.onLayer(std::max(layer::windows, home ? home->sortingOrder : 0));
    made.add<Group>();
    // A fresh node on the root puts the shade beside the panel; through `made` it would become
    // part of the panel's column.
    Node(made.object()).sheet("Shade").behind().blocking().add<Shade>().color = colors::ink.withAlpha(0.6f);

    auto& animation = made.add<WindowAnimation>();
    animation.animatedSections = {{made.object(), -1, -1}};
    // Overshoots to 1.06 at 65% of the 0.28 seconds, about 0.18 seconds in, and then settles at 1.
    animation.curve = {{0, 0}, {0.65f, 1.06f}, {1, 1}};
    animation.fadeInDuration = animation.duration = 0.28f;
    animation.fadeOutDuration = 0.2f;
    // The panel fits itself to any screen.
    animation.eLDscaleMultiplier = 1;
    animation.backgroundManager = backdropsOf(self->scene());
    animation.openSound = "ui/window_open";
    animation.closeSound = "ui/window_close";

    made.roundButton("Close", "icons/close", Hue::Red, 120).at(anchor::topRight, {-30, -24}).closes(made);
    return made;
}

Window Window::closeWith(const Tracked& owner, std::function<void()> call) const {
    if (Object* cross = inner->findChild("Close")) {
        // `Node::window` has already connected the button to closing; without the clearing, both
        // actions would run on a click.
        cross->get<Button>().clicked.clear();
        cross->get<Button>().clicked.connect(owner, call);
    }
    // The window may outlive the owner, so the back action checks that the owner is still there
    // before it calls.
    animation().backAction = [alive = Ref<const Tracked>(owner), call] {
        if (alive) call();
    };
    return *this;
}

Window Window::withoutClose() const {
    closeButton().hidden();
    return *this;
}

Window Window::ignoresBack() const {
    animation().backAction = [] {};
    return *this;
}

Window Window::frameless() const {
    inner->child("Frame").setActive(false);
    if (Shade* shade = self->findBelow<Shade>()) shade->color.a = 0.82f;
    return *this;
}

Window Window::hue(Hue ribbonHue) const {
    (*this)["Ribbon"].framed(art("ribbon", ribbonHue));
    titleLabel().get<Text>().style.outlineColor = outlineOn(ribbonHue);
    return *this;
}

Window Window::headroom(float above, float below) const {
    // Counted from `screenMargin` and not from the present margin, so a second call replaces the
    // first instead of adding to it.
    Insets& margin = inner->get<Widget>().fitMargin;
    margin.top = screenMargin.top + above;
    margin.bottom = screenMargin.bottom + below;
    return *this;
}

Node Window::topper(float boxHeight) const {
    // With a ribbon the box starts 50 above the panel's top edge, without one 20 below it. For a
    // height of 300 over a ribbon, the top margin becomes 300 + 50 + 20 = 370.
    const float lift = inner->findChild("Ribbon") ? ribbonOverhang - 20 : -20;
    // Hands the present bottom margin back as an extra, since `headroom` would otherwise reset
    // what an earlier call reserved there.
    headroom(std::max(0.f, boxHeight + lift + 20 - screenMargin.top),
             inner->get<Widget>().fitMargin.bottom - screenMargin.bottom);
    return box("Topper", boxHeight * 1.4f, boxHeight).at(anchor::top, {0, lift + boxHeight / 2}).behind();
}

ExitScript& backKey(Node ui) {
    auto& handler = ui->scene().add("BackKey").add<ExitScript>();
    const Window question = ui.window("ExitWindow", "exitApp");
    handler.exitAnimations = question;
    question.icon("Picture", "icons/paw", 220).bobbing(6);
    question.add<TextTranslate>().translatableObjects = {{question.label("Question", {}, 50), "exitQuestion"}};
    const Node answers = question.split("Answers");
    answers.button("NoExit", "continue").onClick(handler, &ExitScript::NoExit);
    answers.button("YesExit", "exitApp", Hue::Red).onClick(handler, &ExitScript::YesExit);
    return handler;
}

} // namespace kit
