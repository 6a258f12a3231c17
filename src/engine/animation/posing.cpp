// How an animator turns its tracks into the poses and looks of its parts.

#include "engine/animation/figure.h"
#include "engine/animation/slot.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/draw/sprite_renderer.h"
#include "platform/log.h"

#include <algorithm>

// A missing part is logged and gives an empty slot, which `apply` then passes over. `pose` keeps
// its slots, so it does not search or log again for the same part.
Animator::Slot Animator::bind(std::string_view part) const {
    Slot slot;
    Object* found = part.empty() ? &object() : object().findDescendant(part);
    if (!found) found = object().findChild(part);
    if (!found) {
        logError("{} has no part \"{}\" to animate", object().path(), part);
        return slot;
    }
    slot.object = found;
    if (auto* figurePart = found->find<FigurePart>()) {
        slot.color = &figurePart->color;
        slot.picture = &figurePart->picture;
    } else if (auto* renderer = found->find<Renderer>()) {
        slot.color = &renderer->color;
        if (auto* sprite = found->find<SpriteRenderer>()) slot.picture = &sprite->picture;
    } else if (auto* graphic = found->find<Graphic>()) {
        slot.color = &graphic->color;
        if (auto* image = found->find<Image>()) slot.picture = &image->picture;
    }
    // A group's alpha is preferred to the colour's own; the colour pointer is kept either way.
    if (auto* group = found->find<Group>())
        slot.alpha = &group->alpha;
    else if (slot.color)
        slot.alpha = &slot.color->a;
    return slot;
}

/// Null for a part that no clip has moved yet, or ever will.
Animator::Slot* Animator::slotFor(std::string_view part) {
    // `pose` fills the slots in the order of this list, so an index in one serves for the other.
    // An unknown name gives the list's size, which is past the last slot.
    const std::vector<std::string>& parts = library.contents().parts;
    const auto index = static_cast<std::size_t>(std::find(parts.begin(), parts.end(), part) - parts.begin());
    return index < slots.size() ? &slots[index] : nullptr;
}

void Animator::attach(std::string_view part, Picture picture) {
    Slot* slot = slotFor(part);
    // While a clip shows its own art, the new picture waits as the rest picture and appears when
    // the clip lets go.
    if (slot && slot->art)
        slot->restPicture = std::move(picture);
    else if (Picture* shown = bind(part).picture)
        *shown = std::move(picture);
}

void Animator::setSlotColor(std::string_view part, Color color) {
    if (Color* shown = bind(part).color) *shown = color;
    if (Slot* slot = slotFor(part)) {
        slot->restAlpha = color.a;
    }
    // The colour just written may have replaced an alpha that a clip is holding, so the clip's
    // opacity has to be applied again.
    poseStale = true;
}

void Animator::setSkin(const std::string& skin) {
    const auto& skins = library.contents().skins;
    const auto found = skins.find(skin);
    if (found == skins.end()) return logError("{} has no skin \"{}\"", object().path(), skin);
    for (const auto& [part, art] : found->second) attach(part, art);
}

// Writes only the channels that the clip has lines for, leaving the rest as lower tracks set them.
// Of two lines for the same part and channel, the later one stands.
void Animator::sample(const Entry& entry, std::vector<Sample>& samples) const {
    if (!entry.clip) return;
    const float time = entry.fraction();
    for (const Clip::Line& line : entry.clip->lines) {
        Sample& part = samples[line.part];
        part.values[line.channel] = line.offset + line.factor * line.keys(time);
        // TurnZ is 5, and 5 / 3 is 1, which sets bit 2, `Turn`. One line holds its whole group of
        // three; the channels without a line keep what they had.
        part.holds |= 1u << line.channel / 3; // the channels come in threes, in the order of the holds
    }
    for (const Clip::Span& span : entry.clip->spans) {
        // The end is exclusive, so spans of 0 to 0.5 and 0.5 to 1 do not meet at 0.5. A span that
        // reaches 1 also shows at exactly 1, where a finished clip rests.
        if (time < span.from || (time >= span.to && span.to < 1)) continue;
        samples[span.part].art = &span.art;
    }
}

void Animator::pose() {
    if (!poseStale) return;
    poseStale = false;
    const std::vector<std::string>& parts = library.contents().parts;
    while (slots.size() < parts.size()) slots.push_back(bind(parts[slots.size()]));

    // Samples start neutral, with 0 for moves and turns and 1 for scales and opacity, so an
    // untouched channel adds nothing to the rest pose.
    std::vector<Sample> samples(parts.size());
    for (const Track& track : tracks) {
        if (!track.fading.clip) {
            sample(track.playing, samples);
            continue;
        }
        // Both clips are laid over the same result of the lower tracks, so a channel that only one
        // of them moves fades to or from that result. Art is not faded: the leaving clip's
        // pictures go into this copy alone and vanish as the fade begins.
        std::vector<Sample> leaving = samples;
        sample(track.fading, leaving);
        sample(track.playing, samples);
        // With a fade of 0.1 seconds, a clip that has played for 0.025 has a weight of 0.25.
        const float weight = clamp01(track.playing.time / track.fadeTime);
        for (std::size_t part = 0; part < parts.size(); ++part) {
            // A part that only the leaving clip moves must stay held until the fade is over, or it
            // would snap to rest.
            samples[part].holds |= leaving[part].holds;
            for (int channel = 0; channel < Clip::ChannelCount; ++channel) {
                float& value = samples[part].values[channel];
                float old = leaving[part].values[channel];
                // A finished somersault must not unwind.
                if (channel >= Clip::TurnX && channel <= Clip::TurnZ) old = value + angleBetween(value, old);
                value = blend(old, value, weight);
            }
        }
    }
    for (std::size_t part = 0; part < parts.size(); ++part) slots[part].apply(samples[part]);
}

void Animator::Slot::apply(const Sample& sample) {
    if (!object) return;
    applyPose(sample);
    applyLooks(sample);
    // Set last, because both calls above compare the new holds with the previous ones.
    holds = sample.holds;
}

// A sample that has just let go holds neutral values, so applying it once more puts the rest pose back.
void Animator::Slot::applyPose(const Sample& sample) {
    // With `Position` held before and `Position` and `Turn` asked for now, only `Turn` is taken.
    // Its rest value must be read before the part is moved, and `Position` must not be read again,
    // since it now contains the clip's own motion.
    const unsigned taken = sample.holds & ~holds;
    const unsigned touched = sample.holds | holds;
    if (taken & Sample::Position) restPosition = object->position();
    if (taken & Sample::Turn) restRotation = object->rotation();
    if (taken & Sample::Scale) restScale = object->scale();
    if (touched & Sample::Position) object->setPosition(restPosition + sample.vector(Clip::X));
    // The clip's turn is on the right, so it acts about the part's own axes at rest.
    if (touched & Sample::Turn) object->setRotation(restRotation * fromEuler(sample.vector(Clip::TurnX)));
    if (touched & Sample::Scale) object->setScale(restScale * sample.vector(Clip::ScaleX));
}

void Animator::Slot::applyLooks(const Sample& sample) {
    const unsigned taken = sample.holds & ~holds;
    const unsigned touched = sample.holds | holds;
    if (alpha && touched & Sample::Opacity) {
        if (taken & Sample::Opacity) restAlpha = *alpha;
        *alpha = restAlpha * sample.values[Clip::Alpha];
    }
    // Compares addresses, not text. The names live in the clip set, so a span that goes on showing
    // keeps its address and the picture is not made again for every pose.
    if (picture && sample.art != art) {
        // Saved only when coming from no art; between two clip pictures, the first would be
        // mistaken for the rest picture.
        if (!art) restPicture = *picture;
        art = sample.art;
        *picture = art ? Picture(*art) : restPicture;
    }
}
