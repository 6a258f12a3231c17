#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// Why a script cannot go on: a line that makes no sense, a broken expectation, or an error in the game.
struct PlayFailure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// The words of a script line that follow the command's name.
class Arguments {
public:
    explicit Arguments(std::vector<std::string> given) : words(std::move(given)) {}

    size_t size() const { return words.size(); }
    const std::string& operator[](size_t index) const { return words.at(index); }
    /// These fail the script when the word is something else.
    int integer(size_t index) const;
    float real(size_t index) const;

private:
    std::vector<std::string> words;
};

namespace script {

/// Quotes group words, and a "#" outside them that begins a word begins a comment.
std::vector<std::string> split(std::string_view line);

/// Whether the whole text is that kind of number, and if so which.
bool read(std::string_view text, int& value);
bool read(std::string_view text, float& value);

} // namespace script
