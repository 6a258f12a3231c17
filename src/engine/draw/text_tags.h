#pragma once

#include "engine/math.h"

#include <string>
#include <string_view>
#include <vector>

/// A text with its tags taken out and its colours noted. What is not a known tag stays as it was written.
struct TaggedText {
    /// Byte offsets into `plain`. Where spans nest, the inner one comes later.
    struct Span {
        std::size_t begin = 0;
        std::size_t end = 0;
        Color color;
    };

    std::string plain;
    std::vector<Span> spans;

    static TaggedText read(std::string_view text);
};
