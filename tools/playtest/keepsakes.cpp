/*
 * Gathers one player's one-time sights and saved values as lines of text in a set, and compares
 * two such sets. Both look and readSaves only add lines, so look can be called after each win and
 * readSaves once the play is over. The comparison is fair only when both players were looked at
 * after the same wins.
 */
#include "playtest/keepsakes.h"

#include "data/texts.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "platform/preferences.h"
#include "playtest/script.h"
#include "playtest/sight.h"
#include "storage/preference_arrays.h"

#include <algorithm>
#include <fmt/ranges.h>

void Keepsakes::look(int won) {
    if (scenes::active().name != "Map") return;
    // The level number is part of the line, so the same gift seen one level later is a different
    // note, while a second look after the same win adds nothing.
    const auto note = [&](std::string_view what) { notes.insert(fmt::format("{} after level {}", what, won)); };

    if (GiftsManager::Instance->GiftIndexType == GiftsManager::Source::MapGift) note("a gift");
    for (const char* name : {"NewCat", "BoostersOverlay", "PostCardWindow"})
        if (sight::visible(name)) note(name);
    if (!sight::visible("Lesson/LessonText")) return;
    const std::string& words = sight::objectsNamed("Lesson/LessonText").front()->get<Text>().text;
    // The jar's lesson answers something that the player did.
    if (words != texts::game("tutorialStar2")) note(fmt::format("the lesson \"{}\"", words));
}

void Keepsakes::readSaves() {
    for (const char* key : {"promo1", "promo2", "promo3", "promo4", "TutorialCount", "albumTutorial"})
        notes.insert(fmt::format("{} = {}", key, platform::prefs().getInt(key)));
    notes.insert(fmt::format("the cats {}", fmt::join(PreferenceArrays::GetIntArray("CatUnlockStatus"), "")));
}

void Keepsakes::requireSameAs(const Keepsakes& other) const {
    if (notes == other.notes) return;
    std::string differences;
    for (const std::string& each : other.notes)
        if (!notes.contains(each)) differences += "\n  lacks " + each;
    for (const std::string& each : notes)
        if (!other.notes.contains(each)) differences += "\n  has " + each;
    // The message calls this object the second player, so the first belongs in the argument.
    throw PlayFailure("the two players differ; the second" + differences);
}
