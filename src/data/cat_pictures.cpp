/*
 * Builds art paths such as "cats/3/photo" from an id and a kind, and falls back to cat 0 where
 * that picture does not exist.
 */
#include "data/cat_pictures.h"

#include "storage/save_format.h"

namespace {

std::string artOf(int catId, const char* kind) {
    return "cats/" + std::to_string(catId) + "/" + kind;
}

/// An id that no cat has gives the first cat's picture.
Picture pictureOf(int catId, const char* kind) {
    return artOf(Picture::exists(artOf(catId, kind)) ? catId : 0, kind);
}

} // namespace

Picture catPhoto(int catId) {
    return pictureOf(catId, "photo");
}

Picture catBioPhoto(int catId) {
    return pictureOf(catId, "bio");
}

Picture catPortrait(int catId) {
    return pictureOf(catId, "portrait");
}

int equippedCat() {
    const int catId = saved::selectedCat.get();
    // The photo alone decides here: a saved id without one counts as cat 0.
    return Picture::exists(artOf(catId, "photo")) ? catId : 0;
}
