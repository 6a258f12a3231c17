#include "storage/first_time.h"

#include "engine/canvas/text.h"
#include "storage/save_format.h"
#include "storage/stack_sql.h"

namespace {

constexpr int firstLives = 5;

} // namespace

void FirstTime::onStart() {
    if (saved::firstRunPassed.get() == 0) {
        saved::lives.set(firstLives);
        saved::firstRunPassed.set(1);
        // A new player wins the first level before seeing the map, and keeps its coins.
        saved::coins.set(saved::coins.get());
        return;
    }

    const int lives = saved::lives.get();
    for (const Ref<Text>& label : {lifes, lifesFull})
        if (label) label->text = std::to_string(lives);
    if (lives == 0)
        StackSQL::YesAvailable("LifeWindow");
    else
        StackSQL::NoAvailable("LifeWindow");
}
