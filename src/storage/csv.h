#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// Comma-separated text, the form of level templates and star tables.
namespace csv {

using Line = std::vector<std::string>;

/// A file that is refused. The message names the file, the line and the cell, counted from 1.
class Error : public std::runtime_error {
public:
    Error(std::string_view name, size_t lineIndex, size_t cellIndex, std::string_view problem);
};

/// Lines end at line feeds, and a final one gives an empty last line. A cell may be quoted. A comma at the end of a
/// line has no cell after it.
std::vector<Line> read(std::string_view text);

/// A cell as an integer, 0 where it is empty or missing. Throws `Error` for anything else.
int integerAt(const std::vector<Line>& lines, size_t line, size_t cell, std::string_view name);

} // namespace csv
