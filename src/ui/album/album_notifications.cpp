/*
 * Sets the map's marks from the cats' statuses and the achievement records. At the start a random
 * choice is drawn anew before the signal, so that listeners find the new cat in the save.
 */
#include "ui/album/album_notifications.h"

#include "core/data_base.h"
#include "engine/object.h"
#include "ui/album/cat_collection.h"

#include <algorithm>

void AlbumNotificationsController::onStart() {
    checkNotifications();
    if (catCollection::isRandom()) catCollection::equipAtRandom();
    catEquipped();
}

void AlbumNotificationsController::checkNotifications() {
    const GameControll& game = *GameControll::instance;
    const bool newCat = std::ranges::count(game.Cats, 1, &GameControll::Cat::notificationStatus) > 0;
    const bool rewardDue = game.dataBase->availableAchievementReward();
    NotificationObject->setActive(newCat);
    AchievementsNotification->setActive(rewardDue);
    OptionsNotification->setActive(rewardDue);
}
