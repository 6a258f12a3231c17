#pragma once

#include "platform/date_time.h"

#include <string>
#include <string_view>

/// Numbers joined with words, as the current language joins them.
///
/// A word that changes with its count has further forms in the in-game table, under its key and "_one", "_few" or
/// "_many". A language holds only those that it needs; the key's own text serves for the rest.
namespace wording {

/// The form of an in-game text that goes with this count.
const std::string& unit(long long count, std::string_view key);
/// A name or number with the words that follow it: "Bo sent you a Life".
std::string joined(std::string_view first, std::string_view words);
/// "1 day left", "3 days left". The count is padded with zeros to that many digits.
std::string counted(long long count, std::string_view key, int digits = 1);
/// An in-game text with the number in place of its "{}": "Day 3".
std::string numbered(std::string_view key, int number);

/// "hh:mm:ss". Whole days are left out.
std::string fullClock(TimeSpan left);
/// "hh:mm" from one hour up, else "mm:ss". Whole days are left out.
std::string shortClock(TimeSpan left);

} // namespace wording
