/*
 * Covers the two stages that text goes through: tags are taken out and kept as coloured spans,
 * then the plain text is fitted into a box. Fitting first wraps, then lowers the font size, and
 * reports an overflow when neither is enough.
 */
#include "engine/draw/text_layout.h"
#include "engine/draw/text_tags.h"

#include <gtest/gtest.h>

TEST(TextTags, TakesOutKnownTagsAndLeavesTheRest) {
    const std::pair<const char*, const char*> cases[] = {
        {"Get <color=#ff0000>5</color> coins", "Get 5 coins"},
        {"<b><color=red>open", "open"},
        {"stray</color>", "stray"},
        {"I <3 cats > dogs", "I <3 cats > dogs"},
        {"<color=#12>x <", "<color=#12>x <"},
    };
    for (const auto& [text, plain] : cases) EXPECT_EQ(TaggedText::read(text).plain, plain);

    const TaggedText nested = TaggedText::read("a<color=#00ff00>b<color=#0000ff80>c</color>d</color>");
    ASSERT_EQ(nested.spans.size(), 2u);
    // Spans are listed in the order they open, and their ends count letters of the plain text
    // "abcd", so the outer one ends at 4 and the inner at 3.
    EXPECT_EQ(nested.spans[0].end, 4u);
    EXPECT_EQ(nested.spans[1].end, 3u);
    EXPECT_NEAR(nested.spans[1].color.a, 0.5f, 0.01f);
}

TEST(TextLayout, WrapsThenShrinksThenOverflows) {
    const TextStyle style{.size = 40};
    const char* text = "Tap a group of cubes";
    const Vec2 natural = textLayout::measure(text, style);

    const auto exact = textLayout::fit(text, style, natural);
    EXPECT_EQ(exact.lines, 1);
    EXPECT_EQ(exact.fontSize, 40);

    const auto wrapped = textLayout::fit(text, style, {natural.x * 0.7f, 200});
    EXPECT_EQ(wrapped.lines, 2);
    EXPECT_EQ(wrapped.fontSize, 40);

    // The height has room for one line only, so the size falls to 0.7 of 40, which is 28.
    const auto shrunk = textLayout::fit(text, style, {natural.x * 0.7f, natural.y});
    EXPECT_NEAR(shrunk.fontSize, 28, 1);
    EXPECT_FALSE(shrunk.overflows);

    EXPECT_TRUE(textLayout::fit(text, style, {60, 20}).overflows);
}

TEST(TextLayout, ShrinksALongWordRatherThanBreakIt) {
    // Korean parts only at blanks, Japanese also between letters. The last case would fill two
    // lines of five, but that would cut ネクタイ in half, so it takes three.
    const std::pair<const char*, int> cases[] = {
        {"Einstellungen", 1},
        {"<color=red>구덩이돌풍</color>은", 1},
        {"블록을 <color=red>10개</color>씩", 2},
        {"ブロックを消そう", 2},
        {"王冠をネクタイの上に", 3},
    };
    for (const auto& [text, lines] : cases) {
        const auto fit = textLayout::fit(text, {.size = 40}, {200, 400});
        EXPECT_EQ(fit.lines, lines) << text;
        EXPECT_LE(fit.size.x, 201);
    }
}

TEST(TextLayout, LeavesNoSingleLetterForTheLastLineWhereNoBlankPartsTheWords) {
    const auto fit = textLayout::fit("雨の日に猫が鳴いた。", {.size = 40}, {330, 400});
    // Eight letters would fit, leaving one and its full stop for the last line. The break comes
    // after six instead.
    EXPECT_EQ(fit.lines, 2);
    EXPECT_NEAR(fit.size.x, 6 * 40, 2);
}

TEST(TextLayout, HasGlyphsForEveryScriptOfTheGame) {
    for (const char* text : {"Größe ñ ç", "Уровень", "レベル", "关卡", "關卡", "레벨", "ด่านที่", "\xff broken"})
        EXPECT_EQ(textLayout::missingGlyphs(text), 0) << text;
    EXPECT_EQ(textLayout::missingGlyphs("\U0010FF00"), 1);
}
