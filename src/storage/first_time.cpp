#include "storage/first_time.h"

#include "engine/canvas/text.h"
#include "platform/preferences.h"
#include "storage/stack_sql.h"

namespace {

constexpr int firstLives = 5;

} // namespace

void FirstTime::onStart() {
    platform::Preferences& prefs = platform::prefs();
    if (prefs.getInt("FirstTime") == 0) {
        prefs.setInt("Lifes", firstLives);
        prefs.setInt("FirstTime", 1);
        // A new player wins the first level before seeing the map, and keeps its coins.
        prefs.setInt("coins", prefs.getInt("coins"));
        return;
    }

    const int lives = prefs.getInt("Lifes");
    for (const Ref<Text>& label : {lifes, lifesFull})
        if (label) label->text = std::to_string(lives);
    if (lives == 0)
        StackSQL::YesAvailable("LifeWindow");
    else
        StackSQL::NoAvailable("LifeWindow");
}
