/*
 * Measures waits from one saved moment each, which is either the beginning or the end. read() and
 * store() translate that moment to and from the form in the save, so begin(), left() and
 * followZone() deal only in dates.
 */
#include "economy/cooldown.h"

#include "economy/time_marks.h"
#include "platform/clock.h"
#include "storage/save_format.h"

#include <algorithm>

using enum Cooldown::Noted;

// Being initialized at compile time, these can be used by other static objects whatever the order
// of start-up.
constinit const Cooldown cooldowns::freeSpin(saved::lastFreeSpin, BeginningAsDate, 13);
constinit const Cooldown cooldowns::lifeVideo(saved::lifeVideoSeenAt, BeginningInSeconds, 3);
constinit const Cooldown cooldowns::freeCoins(saved::freeCoinsRestBegan, BeginningAsDate, 12);
constinit const Cooldown cooldowns::limitedOffer(saved::offerShownAt, BeginningInSeconds, 24);
constinit const Cooldown cooldowns::seasonSale(saved::saleClosedAt, BeginningAsDate, 24);

void Cooldown::begin() const {
    const DateTime now = platform::clock().now();
    store(noted == EndPacked ? now.addHours(hours) : now);
}

TimeSpan Cooldown::left() const {
    const std::optional<DateTime> moment = read();
    if (!moment) return {};
    const DateTime end = noted == EndPacked ? *moment : moment->addHours(hours);
    const TimeSpan whole = TimeSpan::fromHours(hours), left = end - platform::clock().now();
    // A clock that was set back makes the rest too long. If a wait of 12 hours shows 17 left, it
    // begins anew and 12 are returned.
    if (left <= whole) return std::max(left, TimeSpan{});
    begin();
    return whole;
}

// A wait begun at 10:00 is noted as 12:00 after a change of +2 hours. The local clock moves by the
// same amount, so the time left stays as it was. Values that cannot be read are skipped.
void Cooldown::followZone(TimeSpan change) {
    using namespace cooldowns;
    for (const Cooldown* each : {&freeSpin, &lifeVideo, &freeCoins, &limitedOffer, &seasonSale})
        if (const std::optional<DateTime> beginning = each->read()) each->store(*beginning + change);
}

std::optional<DateTime> Cooldown::read() const {
    switch (noted) {
    case BeginningAsDate: return DateTime::parse(key.get());
    case BeginningInSeconds: return timeMarks::readSeconds(key);
    case EndPacked: break;
    }
    return timeMarks::readPacked(key);
}

void Cooldown::store(DateTime moment) const {
    switch (noted) {
    case BeginningAsDate: return key.set(moment.toString());
    case BeginningInSeconds: return timeMarks::storeSeconds(key, moment);
    case EndPacked: return timeMarks::storePacked(key, moment);
    }
}
