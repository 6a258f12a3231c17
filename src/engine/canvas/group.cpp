/*
 * Folds settings into the state passed down the tree: alphas multiply, the strongest grey wins,
 * switches only turn off, and clips intersect.
 */
#include "engine/canvas/group.h"

#include "engine/canvas/walk.h"
#include "engine/object.h"

#include <algorithm>

void Group::affect(CanvasState& state) const {
    state.alpha *= clamp01(alpha);
    state.grey = std::max(state.grey, grey);
    state.interactable &= interactable;
    state.takesPointer &= takesPointer;
}

void Mask::affect(CanvasState& state) const {
    state.clip = state.clip.intersection(boundsOf(widget().placedRect(), object().worldMatrix()));
}
