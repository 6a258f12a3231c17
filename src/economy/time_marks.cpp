/*
 * Turns moments into preference strings and back. The packed form converts to universal time and
 * marks that in the top bit, while the seconds form writes the ticks as they are, split at the
 * second. Both readers give nothing for text that does not parse or lies past the last day of year
 * 9999.
 */
#include "economy/time_marks.h"

#include "platform/clock.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

namespace timeMarks {

namespace {

constexpr std::uint64_t localMark = 1ull << 63;
constexpr std::uint64_t tickBits = (1ull << 62) - 1;

std::int64_t lastTick() {
    return DateTime::from(9999, 12, 31).ticks;
}

// The whole text must be one number: an empty string, "12a" or a value too large for 64 bits gives
// nothing.
std::optional<std::int64_t> wholeNumber(std::string_view text) {
    std::int64_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

} // namespace

void storePacked(const saved::OneOf<std::string>& key, DateTime moment) {
    const auto ticks = static_cast<std::uint64_t>(platform::clock().toUtc(moment).ticks);
    // The top bit makes the signed number negative, which is how `readPacked` knows a universal
    // time.
    key.set(std::to_string(static_cast<std::int64_t>(ticks | localMark)));
}

std::optional<DateTime> readPacked(const saved::OneOf<std::string>& key) {
    const std::optional<std::int64_t> packed = wholeNumber(key.get());
    if (!packed) return {};
    const DateTime moment{static_cast<std::int64_t>(static_cast<std::uint64_t>(*packed) & tickBits)};
    if (moment.ticks > lastTick()) return {};
    return *packed < 0 ? platform::clock().toLocal(moment) : moment;
}

void storeSeconds(const saved::OneOf<std::string>& key, DateTime moment) {
    // The padding keeps small remainders in their place: 5 ticks are written as .0000005.
    key.set(fmt::format("{}.{:07}", moment.ticks / TimeSpan::ticksPerSecond, moment.ticks % TimeSpan::ticksPerSecond));
}

std::optional<DateTime> readSeconds(const saved::OneOf<std::string>& key) {
    std::string text = key.get();
    const std::size_t point = std::min(text.find_first_of(".,"), text.size());
    const std::optional<std::int64_t> whole = wholeNumber(std::string_view(text).substr(0, point));
    // Checked before the multiplication below, which could otherwise overflow.
    if (!whole || *whole < 0 || *whole > lastTick() / TimeSpan::ticksPerSecond) return {};
    if (point < text.size()) text[point] = '.';
    double fraction = 0;
    // Reads from the point on, so ".5" gives 0.5. Without a readable fraction it stays 0.
    std::from_chars(text.data() + point, text.data() + text.size(), fraction, std::chars_format::fixed);
    return DateTime{*whole * TimeSpan::ticksPerSecond} + TimeSpan::fromSeconds(fraction);
}

std::int64_t secondsSince(const saved::OneOf<std::string>& key, DateTime now) {
    return (now - readSeconds(key).value_or(DateTime{})).ticks / TimeSpan::ticksPerSecond;
}

} // namespace timeMarks
