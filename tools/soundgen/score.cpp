/*
 * Reads the text of a score into tracks and glides timed in seconds. The text is first gathered
 * into statements, which a single reader then takes in order, keeping tempo, meter and phrases
 * from one to the next. A setting or phrase therefore counts only for the lines after it. A track
 * line moves a pen along in beats, unfolding phrases as it meets them, and each note is turned
 * into seconds as it is written. Faults are thrown as exceptions, to which the line number is
 * added on the way out.
 */
#include "soundgen/score.h"

#include "soundgen/names.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

[[noreturn]] void refuse(std::string_view what, std::string_view word) {
    throw std::runtime_error(fmt::format("{} \"{}\"", what, word));
}

// Empty pieces are dropped, so several separators in a row count as one.
Words split(std::string_view text, char separator) {
    Words words;
    for (std::size_t from = 0, to; from < text.size(); from = to + 1) {
        to = std::min(text.find(separator, from), text.size());
        if (to > from) words.emplace_back(text.substr(from, to - from));
    }
    return words;
}

double number(std::string_view word) {
    // std::from_chars takes a minus sign but no plus.
    if (word.starts_with('+')) word.remove_prefix(1);
    double value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size()) refuse("not a number:", word);
    return value;
}

/// Cuts the last `mark` and what follows it off `word`, and reads that as a number.
double takeSuffix(std::string& word, std::string_view marks, double fallback) {
    const std::size_t at = word.find_last_of(marks);
    if (at == std::string::npos) return fallback;
    // A minus belongs to the number, while other marks are skipped: "$riff-5" gives -5 and
    // "$riff+7" gives 7, both leaving "$riff".
    const double value = number(word.substr(word[at] == '-' ? at : at + 1));
    word.erase(at);
    return value;
}

class Reader {
public:
    Score score;

    void read(Words words) {
        const std::string head = words.front();
        words.erase(words.begin());
        if (const auto program = programNamed(head)) return readTrack(*program, words);
        if (head == "tone") return readGlide(Glide::Kind::Tone, words);
        if (head == "noise") return readGlide(Glide::Kind::Noise, words);
        if (head == "voice") return readGlide(Glide::Kind::Voice, words);
        // Kept as plain words, which are checked only when a track plays the phrase. A second
        // definition replaces the first.
        if (head.starts_with('$')) return void(phrases[head] = words);
        if (head == "loop") return void(score.loops = true);
        if (head == "stereo") return void(score.stereo = true);

        const std::map<std::string, double*> settings{
            {"tempo", &tempo}, {"meter", &meter}, {"reverb", &score.reverb}, {"level", &score.level}};
        if (!settings.contains(head) || words.size() != 1) refuse("unknown line", head);
        *settings.at(head) = number(words.front());
        // Both are divisors later on: tempo when beats become seconds, meter when bars are
        // checked.
        if (tempo <= 0 || meter <= 0) refuse("must be above zero:", head);
    }

private:
    // Where a track has got to. The start is in seconds, but the position is in beats from there;
    // hold is the share of a note's time for which its key stays down.
    struct Pen {
        Track track;
        double start = 0;
        double beat = 0;
        double noteBeats = 1;
        double hold = 0.95;
    };

    /// Takes the `name=value` words out of `words`.
    static void readOptions(Words& words, const std::map<std::string, double*>& known) {
        // Words with an unknown name before the sign stay in the list, and are then refused as a
        // bad note or number.
        std::erase_if(words, [&](const std::string& word) {
            const std::size_t sign = word.find('=');
            if (sign == std::string::npos || !known.contains(word.substr(0, sign))) return false;
            *known.at(word.substr(0, sign)) = number(word.substr(sign + 1));
            return true;
        });
    }

    void readGlide(Glide::Kind kind, Words words) {
        Glide glide{kind};
        readOptions(words, {{"at", &glide.start},
                            {"len", &glide.length},
                            {"vol", &glide.volume},
                            {"attack", &glide.attack},
                            {"edge", &glide.edge},
                            {"flutter", &glide.flutter}});
        // Drops the default pitch, which would otherwise be the first of those given.
        glide.pitches.clear();
        for (const std::string& word : words) {
            if (word.find_first_not_of("aeioum") == std::string::npos)
                glide.vowels = word;
            else
                glide.pitches.push_back(number(word));
        }
        if (glide.pitches.empty() || std::ranges::min(glide.pitches) <= 0) refuse("a glide needs", "pitches");
        score.length = std::max(score.length, glide.start + glide.length);
        score.glides.push_back(glide);
    }

    void readTrack(int program, Words words) {
        Pen pen{{program}};
        double shift = 0;
        readOptions(words, {{"at", &pen.start},
                            {"vol", &pen.track.volume},
                            {"pan", &pen.track.pan},
                            {"hold", &pen.hold},
                            {"shift", &shift}});
        write(pen, words, static_cast<int>(shift), 0);
        // The pen also moves over rests, so a rest at the end of a line lengthens the score.
        score.length = std::max(score.length, secondsAt(pen));
        score.tracks.push_back(std::move(pen.track));
    }

    // Beat 6 at tempo 120, in a track that starts at 1, falls at 1 + 6 * 60 / 120 = 4 seconds.
    double secondsAt(const Pen& pen) const { return pen.start + pen.beat * 60 / tempo; }

    void write(Pen& pen, const Words& words, int shift, int depth) {
        for (std::string word : words) {
            if (word == "|") {
                // The distance to the nearest bar line, with room for rounded lengths: twelve
                // notes of 0.333 end on 3.996, which passes for 4. Beats count from the start of
                // the track, even inside a phrase.
                if (std::abs(std::remainder(pen.beat, meter)) > 0.01)
                    refuse("a bar ends on beat", fmt::to_string(pen.beat));
                continue;
            }
            // The count is cut off first, so it must come last in the word, as in "c4:0.5*2" or
            // "$riff+7*2".
            for (auto times = static_cast<int>(takeSuffix(word, "*", 1)); times > 0; --times) {
                if (!word.starts_with('$')) {
                    writeNotes(pen, word, shift);
                    continue;
                }
                // Works on a copy, since each repetition needs the shift still in the word.
                std::string name = word;
                const auto further = static_cast<int>(takeSuffix(name, "+-", 0));
                // The depth limit is what stops a phrase that plays itself.
                if (!phrases.contains(name) || depth > 8) refuse("unknown or endless phrase", name);
                // Shifts add up: a phrase at +12 inside one at -5 sounds 7 semitones higher.
                write(pen, phrases.at(name), shift + further, depth + 1);
            }
        }
    }

    void writeNotes(Pen& pen, std::string word, int shift) const {
        // A length holds until the next one is given: "c4:0.5 d4 e4:2" lasts 0.5, 0.5 and 2 beats.
        // It is cut off before the loudness mark is looked for, hence "c4!:2".
        pen.noteBeats = takeSuffix(word, ":", pen.noteBeats);
        const int velocity = word.ends_with('!') ? 118 : word.ends_with('?') ? 66 : 94;
        if (word.ends_with('!') || word.ends_with('?')) word.pop_back();
        for (const std::string& name : split(word, '&')) {
            if (name == "r") continue;
            const auto key = keyNamed(name);
            if (!key) refuse("unknown note", name);
            pen.track.notes.push_back({secondsAt(pen), pen.noteBeats * pen.hold * 60 / tempo, *key + shift, velocity});
        }
        // Once for the whole word, so the notes of a chord start together and a rest still takes
        // its time.
        pen.beat += pen.noteBeats;
    }

    double tempo = 60;
    double meter = 4;
    std::map<std::string, Words> phrases;
};

} // namespace

Score parseScore(std::string_view text) {
    // An indented line goes on with the one before.
    std::vector<std::pair<int, Words>> statements;
    for (int line = 1; !text.empty(); ++line) {
        const std::string_view row = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(row.size() + 1, text.size()));
        const Words words = split(row, ' ');
        // A comment must begin its line, because elsewhere the sign marks a sharp.
        if (words.empty() || words.front().starts_with('#')) continue;
        // A statement keeps the number of its first line, which is the one an error names even if
        // the fault is in a continuation.
        if (row.front() != ' ' || statements.empty()) statements.emplace_back(line, Words());
        statements.back().second.insert(statements.back().second.end(), words.begin(), words.end());
    }

    Reader reader;
    for (const auto& [line, words] : statements) {
        try {
            reader.read(words);
        } catch (const std::runtime_error& error) {
            throw std::runtime_error(fmt::format("line {}: {}", line, error.what()));
        }
    }
    if (reader.score.length <= 0) throw std::runtime_error("the score is empty");
    return reader.score;
}
