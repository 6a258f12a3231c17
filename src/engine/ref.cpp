#include "engine/ref.h"

#include <fmt/format.h>

#include <string_view>

// `what` is a compiler's name for a function template; the type that it was made for is the useful part.
void throwAbsent(const char* what) {
    std::string_view text = what;
    if (const auto at = text.rfind("T = "); at != std::string_view::npos) {
        text.remove_prefix(at + 4);
        text = text.substr(0, text.find_first_of("];"));
    }
    throw AbsentReference(fmt::format("absent reference: {}", text));
}

void Lifeline::release(Lifeline* line) {
    if (--line->holders == 0) delete line;
}

Tracked::~Tracked() {
    line->alive = false;
    Lifeline::release(line);
}
