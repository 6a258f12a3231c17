/*
 * Sells powers for the older coins, writes their stocks into labels and slides a store panel to
 * its target. A purchase reads balance and stock, stores both, and shows the same numbers without
 * reading them again.
 */
#include "economy/legacy/power_shop.h"

#include "engine/canvas/text.h"
#include "engine/object.h"
#include "engine/time.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/save_format.h"

#include <algorithm>

void SellItem::buyItem() {
    const int left = saved::older::coins.get() - price;
    // A price equal to the balance is allowed and leaves 0.
    if (left < 0) return;
    const int stock = SQLiteQueriesClass::getPower(powerName) + 1;
    saved::older::coins.set(left);
    SQLiteQueriesClass::insertPower(stock, powerName);

    const auto power = std::ranges::find_if(olderPowers::all, [&](const auto& each) { return powerName == each.name; });
    coins->text = std::to_string(left);
    counterItem->text = std::string(power == olderPowers::all.end() ? "" : power->label) + ": " + std::to_string(stock);
    mensaje->setActive(true);
}

void Store::onCreate() {
    // Taken before restartCounters writes over the labels, or old counts would become part of the
    // names.
    std::ranges::transform(counters, names.begin(), [](const Ref<Text>& label) { return label->text; });
}

void Store::restartCounters() {
    for (std::size_t i = 0; i < counters.size(); ++i)
        counters[i]->text = names[i] + " " + std::to_string(SQLiteQueriesClass::getPower(olderPowers::all[i].name));
}

void ShowStore::onUpdate() {
    if (!moveFlag) return;
    constexpr float speed = 2000;
    const Vec3 way = target->position() - store->position();
    const float reach = speed * gameTime::delta();
    // A step that would reach the target lands exactly on it, which prevents overshooting and
    // keeps a zero vector away from normalize.
    store->setPosition(glm::length(way) <= reach ? target->position()
                                                 : store->position() + glm::normalize(way) * reach);
    moveFlag = store->position().x > target->position().x;
}
