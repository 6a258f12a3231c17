/*
 * Cuts a script line into words and reads numbers from them strictly. `Arguments` turns a word
 * that is no number into a `PlayFailure` that quotes it.
 */
#include "playtest/script.h"

#include <charconv>
#include <cmath>

namespace script {

namespace {

template <class Number>
bool readWhole(std::string_view text, Number& value) {
    // Reading must stop exactly at the end of the text, so "12px" is refused.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size();
}

} // namespace

std::vector<std::string> split(std::string_view line) {
    std::vector<std::string> words;
    bool inWord = false;
    bool quoted = false;
    for (char c : line) {
        if (!quoted && (c == ' ' || c == '\t' || c == '\r')) {
            inWord = false;
            continue;
        }
        if (!inWord && c == '#') break;
        // The word is begun before the quote is looked at, so a pair of quotes with nothing inside
        // gives an empty word.
        if (!inWord) words.emplace_back();
        inWord = true;
        if (c == '"')
            quoted = !quoted;
        else
            words.back() += c;
    }
    if (quoted) throw PlayFailure("a quote is not closed");
    return words;
}

bool read(std::string_view text, int& value) {
    return readWhole(text, value);
}

bool read(std::string_view text, float& value) {
    // `from_chars` also accepts "inf" and "nan", which are no use in a script.
    return readWhole(text, value) && std::isfinite(value);
}

} // namespace script

int Arguments::integer(size_t index) const {
    int value = 0;
    if (!script::read((*this)[index], value)) throw PlayFailure("\"" + words[index] + "\" is not an integer");
    return value;
}

float Arguments::real(size_t index) const {
    float value = 0;
    if (!script::read((*this)[index], value)) throw PlayFailure("\"" + words[index] + "\" is not a number");
    return value;
}
