/*
 * Builds the nodes that react to the pointer, and ties clicks and toggles to calls. A maker
 * assembles the pictures and lettering first, then adds the `Button`, `Toggle`, `Slider` or
 * `InputField` to the outer node and hands it the child nodes that it drives. Parts are found
 * again by name, so "Label" and "Lane" must keep their names for `small` and `slider`. `onClick`
 * and `sound` go through `clickable`, which lets them work on a node that has no control yet.
 */
#include "scenes/kit/node.h"
#include "ui/window_animation.h"

namespace kit {
namespace {

constexpr const char* tapSound = "ui/tap";

// Either mark may be null when a toggle shows just one of its states. The starting state is set
// quietly, as part of building rather than as a change by the player.
Toggle& addToggle(Node node, Ref<Object> onMark, Ref<Object> offMark, bool on) {
    auto& toggle = node.add<Toggle>();
    toggle.sound = tapSound;
    toggle.onMark = onMark;
    toggle.offMark = offMark;
    toggle.setOnQuietly(on);
    return toggle;
}

} // namespace

Node Node::clickable() const {
    // A control already there is kept along with its sound, so repeated calls add no second
    // button.
    if (!self->find<Control>()) add<Button>().sound = tapSound;
    return *this;
}

Node Node::button(std::string name, Words words, Hue hue) const {
    const Node made = image(std::move(name), art("button", hue), 380, 160).asRow().gap(12).pad({48, 48, 12, 30});
    made.widget().hugsWidth = true;
    // The caption is the first `Text` under the button, and `title` copies its outline colour for
    // a price added later.
    const Node caption =
        hue == Hue::Cream ? made.label("Label", std::move(words), 56) : made.title("Label", std::move(words), 62);
    caption.maxWidth(620).get<Text>().style.outlineColor = outlineOn(hue);
    return made.clickable();
}

Node Node::small() const {
    // Written directly because `size` would clear `hugsWidth` and `fills`, and the button must
    // still widen with its caption.
    widget().size = {230, 112};
    (*this)["Label"].font(42).maxWidth(380);
    return pad({32, 32, 8, 21}).gap(8);
}

Node Node::faceButton(std::string name, Picture face, Picture picture, float side, float iconShare) const {
    const Node made = icon(std::move(name), std::move(face), side);
    // The icon sits slightly above the middle, in proportion to the face: a side of 130 lifts it
    // by 4.55.
    made.icon("Icon", std::move(picture), side * iconShare).at(anchor::center, {0, side * 0.035f});
    return made;
}

Node Node::roundButton(std::string name, Picture picture, Hue hue, float side) const {
    return faceButton(std::move(name), art("round", hue), std::move(picture), side, 0.58f).clickable();
}

Node Node::squareButton(std::string name, Picture picture, Hue hue, float side) const {
    const Node made = faceButton(std::move(name), art("button", hue), std::move(picture), side, 0.66f);
    // Scales the frame's borders with the button: 160 / 170 gives about 0.94.
    made.get<Image>().slices.scale = side / 170;
    return made.clickable();
}

Node Node::pictureButton(std::string name, Picture picture, float side) const {
    return icon(std::move(name), std::move(picture), side).clickable();
}

Node Node::tapArea(std::string name) const {
    const Node made = sheet(std::move(name));
    auto& area = made.add<Button>();
    area.squashes = area.greysWhenOff = false;
    return made;
}

Node Node::checkbox(std::string name, Words words, bool on) const {
    const Node made = make(std::move(name)).hugging().asRow().gap(24).align(anchor::left);
    // The second `icon` is called on the box, so `mark` is the tick inside it; switching it off
    // leaves the box in view.
    const Node mark = made.icon("Box", "ui/checkbox", 88).icon("Mark", "icons/tick", 96).at(anchor::center, {8, 8});
    if (!words.empty()) made.label("Label", std::move(words)).maxWidth(640).align(anchor::left);
    addToggle(made, mark, nullptr, on);
    return made;
}

Node Node::toggle(std::string name, bool on) const {
    const Node made = box(std::move(name), 170, 88);
    // Builds one whole state, a coloured track with its own knob at `end`. Swapping the two tracks
    // thus changes colour and knob position together.
    const auto side = [&](const char* sideName, Hue hue, Vec2 end) {
        const Node track = made.sheet(sideName).framed(art("fill", hue));
        track.get<Image>().slices.scale = 1.8f;
        track.icon("Knob", "ui/knob", 84).dock(end, {4, 0});
        return track;
    };
    // Made before "On", so the order of the two siblings is fixed.
    const Node offSide = side("Off", Hue::Grey, anchor::left);
    addToggle(made, side("On", Hue::Green, anchor::right), offSide, on);
    return made;
}

Node Node::iconToggle(std::string name, Picture picture, bool on, Hue hue) const {
    const Node made = faceButton(std::move(name), art("round", hue), std::move(picture), 150, 0.58f);
    // Just the off state has a mark: the slash shows over the icon while the toggle is off.
    addToggle(made, nullptr, made.icon("Off", "icons/slash", 126).at(anchor::center, {0, 5}), on);
    return made;
}

Node Node::tab(std::string name, Words words) const {
    // The group lives on the parent's content and is shared by the tabs made there. The tab that
    // finds none creates it and starts switched on.
    const bool first = !inner->find<ToggleGroup>();
    ToggleGroup& group = first ? inner->add<ToggleGroup>() : inner->get<ToggleGroup>();
    const Node made = image(std::move(name), art("button", Hue::Grey), 220, 120).fill().asRow().pad({28, 28, 8, 22});
    made.widget().hugsWidth = true;
    // Added before the label so that the lit face is drawn behind the lettering. `sheet` makes it
    // float, so it takes no place in the row.
    const Node lit = made.sheet("On").framed(art("button", Hue::Orange));
    made.title("Label", std::move(words), 44).maxWidth(320);
    group.add(addToggle(made, lit, nullptr, first));
    return made;
}

Node Node::bar(std::string name, float barWidth, Hue hue, float barHeight) const {
    constexpr float artHeight = 48;
    const Node made = image(std::move(name), "ui/track", barWidth, barHeight);
    // The lane insets the fill by a twelfth of the height: 4 for a bar of 48, 8 for one of 96. The
    // frame scales below grow alike, 1 and 2.
    const Node filled = made.sheet("Lane").stretch(barHeight / 12).sheet("Fill").framed(art("fill", hue));
    made.get<Image>().slices.scale = barHeight / artHeight;
    filled.get<Image>().slices.scale = barHeight / artHeight;
    auto& gauge = made.add<Slider>();
    gauge.takesPointer = false;
    gauge.fill = filled;
    return made;
}

Node Node::slider(std::string name, float sliderWidth) const {
    const Node made = bar(std::move(name), sliderWidth, Hue::Blue);
    auto& gauge = made.get<Slider>();
    gauge.takesPointer = true;
    // The handle is a child of the lane, beside the fill, so both are measured against the same
    // inset rectangle.
    gauge.handle = made["Lane"].icon("Handle", "ui/knob", 92).blocking();
    return made;
}

Node Node::field(std::string name, Words hint, float fieldWidth, int lines) const {
    // One line gives a height of 120, three give 232.
    const Node made = image(std::move(name), "ui/field", fieldWidth, 64 + 56 * static_cast<float>(lines));
    const Vec2 corner = lines > 1 ? anchor::topLeft : anchor::left;
    const Insets margin(36, 36, 28, 22);
    auto& input = made.add<InputField>();
    input.multiline = lines > 1;
    // Three lines allow 300 characters; a single line allows 40.
    input.characterLimit = input.multiline ? 100 * lines : 40;
    input.label = made.label("Label").stretch(margin).align(corner);
    input.placeholder =
        made.label("Placeholder", std::move(hint)).stretch(margin).align(corner).tint(colors::softInk.withAlpha(0.7f));
    return made;
}

Node Node::onClick(std::function<void()> call) const {
    // The node's own object is the owner, so the call lasts as long as the node.
    return onClick(*self, std::move(call));
}

Node Node::opens(Node target) const {
    // The window's animation is the owner, so it must exist by now: `get` throws if the target has
    // none.
    return onClick(target.get<WindowAnimation>(), &WindowAnimation::ShowWindow);
}

Node Node::closes(Node target) const {
    return onClick(target.get<WindowAnimation>(), &WindowAnimation::HideWindow);
}

Node Node::shows(Node page) const {
    // Brings the page in line with the toggle now, since the connection below acts on later
    // changes.
    page->setActive(get<Toggle>().isOn());
    return onToggle(page.object(), &Object::setActive);
}

Node Node::sound(Sound clip) const {
    // `clickable` comes first so that a plain node has a `Button` to hold the clip; a later
    // `onClick` keeps that button and its sound.
    clickable().get<Button>().sound = std::move(clip);
    return *this;
}

} // namespace kit
