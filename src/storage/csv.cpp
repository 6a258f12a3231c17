/*
 * Splits text into lines and each line into cells, and reads single cells as integers. Lines are
 * cut before quotes are looked at, so a quoted cell cannot contain a line feed. Cells stay plain
 * strings until integerAt is asked for one.
 */
#include "storage/csv.h"

#include "storage/text_fields.h"

#include <fmt/format.h>

#include <algorithm>

namespace csv {
namespace {

/// The length of the quoted cell that begins `text`, with its quotes; 0 when none does.
size_t quotedLength(std::string_view text) {
    if (!text.starts_with('"')) return 0;
    for (size_t i = 1; i < text.size(); ++i) {
        if (text[i] != '"') continue;
        // A doubled quote is content, so both characters are skipped. For "a""b",c the scan passes
        // the pair and stops at the last quote, with a length of 6. An unclosed quote gives 0, and
        // the cell is then read as an unquoted one.
        if (text.substr(i).starts_with("\"\""))
            ++i;
        else
            return i + 1;
    }
    return 0;
}

std::string unescape(std::string_view text) {
    std::string cell;
    for (size_t i = 0; i < text.size(); ++i) {
        cell += text[i];
        // The first quote of a pair is already copied, so the second is skipped: a""b becomes a"b.
        if (text.substr(i).starts_with("\"\"")) ++i;
    }
    return cell;
}

Line readLine(std::string_view text) {
    // Files with Windows line ends keep a carriage return here, which would otherwise end up in
    // the last cell.
    if (text.ends_with('\r')) text.remove_suffix(1);
    Line line;
    while (!text.empty()) {
        const size_t quoted = quotedLength(text);
        // Without a further comma, find gives npos, and the minimum takes the rest of the line.
        const size_t length = quoted ? quoted : std::min(text.find(','), text.size());
        line.push_back(unescape(quoted ? text.substr(1, quoted - 2) : text.substr(0, length)));
        text.remove_prefix(length);
        if (text.starts_with(',')) text.remove_prefix(1);
    }
    return line;
}

} // namespace

Error::Error(std::string_view name, size_t lineIndex, size_t cellIndex, std::string_view problem)
    : std::runtime_error(fmt::format("{}, line {}, cell {}: {}", name, lineIndex + 1, cellIndex + 1, problem)) {}

std::vector<Line> read(std::string_view text) {
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    std::vector<Line> lines;
    for (std::string_view line : fields::split(text, '\n')) lines.push_back(readLine(line));
    return lines;
}

int integerAt(const std::vector<Line>& lines, size_t line, size_t cell, std::string_view name) {
    // The bounds are tested from left to right before the cell is touched. A cell of blanks counts
    // as empty.
    if (line >= lines.size() || cell >= lines[line].size() || fields::trim(lines[line][cell]).empty()) return 0;
    if (const auto value = fields::toInt(lines[line][cell])) return *value;
    throw Error(name, line, cell, fmt::format("\"{}\" is not an integer", lines[line][cell]));
}

} // namespace csv
