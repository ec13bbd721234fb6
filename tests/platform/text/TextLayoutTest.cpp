/*
 * Takes marked-up text through its two stages: RichText parses tags into plain characters with one
 * format each, then TextLayout breaks, aligns and shrinks them within a box. Expected widths are
 * measured with the same font instead of being written down, so most cases do not depend on its
 * metrics. The last case feeds random fragments to both stages.
 */
#include "platform/text/TextLayout.h"

#include "platform/base/Utf8.h"
#include "platform/text/Font.h"
#include "platform/text/GlyphAtlas.h"

#include <gtest/gtest.h>

#include <random>

namespace tramvik {
namespace {

constexpr TextStyle Paragraph{.size = 20, .align = TextAlign::Left, .wrap = true};

// The default height is large enough that only the width limits the text unless a case says
// otherwise.
TextLayout Arranged(std::string_view text, const TextStyle& style, float width, float height = 1000) {
    TextLayout layout(text, style);
    layout.Arrange({0, 0, width, height});
    return layout;
}

// Measures without a width limit, so the text stays on one line.
float WidthOf(std::string_view text) {
    return TextLayout(text, Paragraph).Measure().x;
}

std::vector<std::string> LinesOf(const TextLayout& layout) {
    std::vector<std::string> lines;
    for (const TextLine& line : layout.Lines()) {
        // A line's character count includes its trailing space or newline, so the lines joined
        // together give back the whole text.
        lines.push_back(ToUtf8(layout.Source().characters.substr(line.firstCharacter, line.characterCount)));
    }
    return lines;
}

TEST(RichText, TakesOutKnownTagsAndKeepsEverythingElse) {
    const std::pair<const char*, const char*> cases[] = {
        {"<b>a</b><u>b</u><nobr>c</nobr>", "abc"},
        {"<uppercase>žlutý</uppercase> one<br>two", "ŽLUTÝ one\ntwo"},
        {"1 < 2 > 0 <blink> <", "1 < 2 > 0 <blink> <"},
        {"<color=#12345>a<size=big>b<size=nan>", "<color=#12345>a<size=big>b<size=nan>"},
        {"</color></size></b>a<<b>b", "a<b"},
    };
    for (const auto& [markup, shown] : cases) {
        EXPECT_EQ(ToUtf8(RichText::Parse(markup, 20).characters), shown);
    }
}

TEST(RichText, TagsNestAndNeedNotCloseInOrder) {
    const RichText text = RichText::Parse(
        "<color=#ff000080>a<size=50%><color=#0f0>b</color>c</color><voffset=+05>d</size><size=+4>e</voffset>", 20);

    // 0x80 is 128 of 255, about 0.5.
    EXPECT_NEAR(text.formats[0].color->a, 0.5f, 0.01f);
    EXPECT_EQ(text.formats[1].color->g, 1);
    // Closing the inner colour brings back the outer one, so "c" is red again after the green "b".
    EXPECT_EQ(text.formats[2].color->r, 1);
    EXPECT_FALSE(text.formats[3].color);
    // Half of the base size of 20. The size closes after "d" while the offset stays open, and "e"
    // then gets 20 + 4 = 24.
    EXPECT_EQ(text.formats[3].size, 10);
    EXPECT_EQ(text.formats[3].rise, 5);
    EXPECT_EQ(text.formats[4].size, 24);
}

TEST(RichText, EscapedTextCannotOpenOrCloseTags) {
    const std::string name = "</b><size=900><lt>x";
    const RichText text = RichText::Parse("<b>" + RichText::Escape(name), 20);

    EXPECT_EQ(ToUtf8(text.characters), name);
    // The name's own closing tag and size tag have no effect, so its last character is still bold
    // and 20 high.
    EXPECT_TRUE(text.formats.back().bold);
    EXPECT_EQ(text.formats.back().size, 20);
}

TEST(TextLayout, BreaksBetweenWordsAndInsideThemOnlyWhenItMust) {
    using Lines = std::vector<std::string>;
    const float width = WidthOf("one two");

    // The width fits "one two" exactly. The space after it hangs over the edge and does not force
    // a break.
    EXPECT_EQ(LinesOf(Arranged("one two three", Paragraph, width)), (Lines{"one two ", "three"}));
    // "one two" would fit here as well, but the part that must not break moves down as a whole.
    EXPECT_EQ(LinesOf(Arranged("one <nobr>two 3</nobr>", Paragraph, width)), (Lines{"one ", "two 3"}));
    // A newline belongs to the line it ends, and one at the very end opens an empty last line.
    EXPECT_EQ(LinesOf(Arranged("a\n\nb\n", Paragraph, width)), (Lines{"a\n", "\n", "b\n", ""}));
    EXPECT_EQ(LinesOf(Arranged("mmmmm", Paragraph, WidthOf("mmm"))), (Lines{"mmm", "mm"}));
    // Each of these characters is as wide as the font size: three take 60 of 61, a fourth would
    // need 80.
    EXPECT_EQ(LinesOf(Arranged("日本語です", Paragraph, 61)), (Lines{"日本語", "です"}));
    EXPECT_EQ(TextLayout("one two three", Paragraph).Measure(width).y, 50);
}

TEST(TextLayout, LeavesNoWordAloneOnTheLastLine) {
    using Lines = std::vector<std::string>;
    const float width = WidthOf("open it for another") + 10;

    // Four words would fit on the first line, so "another" is moved down to keep "slot" company.
    // After a newline written in the text, below, the single word is left alone.
    EXPECT_EQ(LinesOf(Arranged("open it for another slot", Paragraph, width)), (Lines{"open it for ", "another slot"}));
    EXPECT_EQ(LinesOf(Arranged("open it for another\nslot", Paragraph, width)),
              (Lines{"open it for another\n", "slot"}));
}

TEST(TextLayout, AlignsWithoutTrailingSpaces) {
    const Rect line =
        Arranged("end  ", Paragraph.Aligned(TextAlign::Right, TextVerticalAlign::Top), 300, 100).Lines()[0].box;

    EXPECT_FLOAT_EQ(line.x, 300 - WidthOf("end"));
    // y points up, so text aligned to the top ends at the full height of the box.
    EXPECT_FLOAT_EQ(line.y + line.height, 100);
}

TEST(TextLayout, ShrinksThenOverflowsOrEndsInDots) {
    TextStyle style{.size = 20, .minSize = 10};
    const float width = WidthOf("Warehouse");

    EXPECT_EQ(Arranged("Warehouse", style, width).FontSize(), 20);
    const TextLayout shrunk = Arranged("Warehouse", style, width * 0.75f);
    // Three quarters of the width need three quarters of the size, 15, which is still above the
    // minimum of 10.
    EXPECT_NEAR(shrunk.FontSize(), 15, 0.1f);
    EXPECT_FALSE(shrunk.Overflows());
    // Would need size 8, so it stops at 10 and sticks out. With an ellipsis, the same text is cut
    // to fit and counts as truncated instead.
    EXPECT_TRUE(Arranged("Warehouse", style, width * 0.4f).Overflows());

    style.ellipsis = true;
    const TextLayout cut = Arranged("Warehouse", style, width * 0.4f);
    EXPECT_TRUE(cut.IsTruncated());
    EXPECT_FALSE(cut.Overflows());
    EXPECT_LE(cut.Lines()[0].box.width, width * 0.4f);

    style.wrap = true;
    // Lines are 25 high at size 20 and so 12.5 at the minimum of 10, which leaves room for two of
    // the four.
    EXPECT_EQ(Arranged("a\nb\nc\nd", style, 100, 25).Lines().size(), 2u);

    const TextStyle wrapped{.size = 20, .minSize = 10, .wrap = true};
    EXPECT_FALSE(Arranged("Warehouse full", wrapped, width * 0.75f).Overflows());
    // The longest word would need size 8. With a minimum size set, a word that is still too wide
    // counts as overflow; without one, in the next check, it does not.
    EXPECT_TRUE(Arranged("Warehouse full", wrapped, width * 0.4f).Overflows());
    EXPECT_FALSE(Arranged("Warehouse full", {.size = 20, .wrap = true}, width * 0.4f).Overflows());
}

TEST(TextLayout, FindsLinksAndCaretsUnderAPoint) {
    const TextLayout layout = Arranged("See <link=\"https://a.example/?x=1\">terms</link> now", Paragraph, 500);
    const auto middleOf = [&](int character) { return layout.CharacterBox(character).Center(); };

    ASSERT_TRUE(layout.LinkAt(middleOf(5)));
    // The quotes around the value are not part of the link.
    EXPECT_EQ(*layout.LinkAt(middleOf(5)), "https://a.example/?x=1");
    EXPECT_FALSE(layout.LinkAt(middleOf(11)));
    // Two units right of the middle is in the second half of the character, so the caret goes
    // behind it.
    EXPECT_EQ(layout.CaretAt(middleOf(5) + Vec2(2, 0)), 6);
    EXPECT_EQ(layout.CaretAt({900, -900}), layout.CharacterCount());
}

TEST(TextLayout, FallsBackForOtherScriptsAndJoinsEmoji) {
    const TextLayout layout = Arranged("a한กא🧑‍🔬⚙️", Paragraph, 500);

    // Nine code points give six glyphs: the person, the joiner and the microscope become one, and
    // the variation selector merges with the gear.
    ASSERT_EQ(layout.Glyphs().size(), 6u);
    for (const PlacedGlyph& glyph : layout.Glyphs()) {
        // Glyph 0 is what a font gives for a character it lacks, so this shows that a face was
        // found for each script.
        EXPECT_NE(glyph.id, 0u);
        EXPECT_TRUE(GlyphAtlas::Get(*glyph.face, glyph.id).texture);
        EXPECT_EQ(glyph.face->IsColor(), glyph.character >= 4);
    }
}

TEST(TextLayout, RightToLeftWordsRunBackwardsInsideALine) {
    const TextLayout layout = Arranged("a אב z", Paragraph, 500);

    // From left to right the order on screen is 0, 3, 2, 5: the two Hebrew letters swap, the words
    // around them do not.
    EXPECT_LT(layout.CharacterBox(0).x, layout.CharacterBox(3).x);
    EXPECT_LT(layout.CharacterBox(3).x, layout.CharacterBox(2).x);
    EXPECT_LT(layout.CharacterBox(2).x, layout.CharacterBox(5).x);
}

TEST(TextLayout, SurvivesAnyMixOfBrokenTagsAndBytes) {
    // Halves of tags, incomplete UTF-8 and direction and joining marks, to be combined in any
    // order. The zero byte needs an explicit length, as a plain literal would end before it.
    const std::string pieces[] = {"<",    ">",        "</", "size=",  "<size=1e38>", "<link=", "color=#",
                                  "\xFF", "\xE2\x80", "\n", " ",      "\u200D",      "\uFE0F", "🧑",
                                  "ب",    "\u0301",   "x",  "<nobr>", "\u202E",      "\r",     {"\0", 1}};
    // A fixed seed, and remainders instead of a standard distribution, give the same texts on
    // every platform, so a failing round can be repeated.
    std::mt19937 random(1);
    for (int round = 0; round < 500; ++round) {
        std::string text;
        for (unsigned count = random() % 20; count > 0; --count) {
            text += pieces[random() % std::size(pieces)];
        }
        // Remainders by 2 and 3 run through all four combinations of wrapping and ellipsis every
        // six rounds.
        const TextStyle style{.minSize = 10, .wrap = round % 2 == 0, .ellipsis = round % 3 == 0};
        // The width may be 0, where not even one character fits.
        const TextLayout layout = Arranged(text, style, static_cast<float>(random() % 90), 40);
        EXPECT_LE(layout.CaretAt({20, 20}), layout.CharacterCount());
    }
}

} // namespace
} // namespace tramvik
