/*
 * Covers the way from marked-up text to placed letters. The first tests call ReadMarkup() directly
 * and look at the characters and their styles. The others give a TextLayout a text and a box, then
 * read back line counts, preferred sizes, the fitted size or letter positions. Lines are told
 * apart by height, where a lower y means a later line. Expected widths are mostly derived from
 * preferredWidth(), so that they don't depend on the measures of a font.
 */
#include "engine/render/TextLayout.h"

#include "engine/render/Font.h"
#include "engine/render/Markup.h"

#include <gtest/gtest.h>

static std::string Readable(std::string_view text, bool markup = true) {
    std::string letters;
    // Narrowing each code to a char is enough for plain ASCII, which is all that the cases use.
    for (const TextCharacter& c : ReadMarkup(text, markup, 10)) letters += char(c.code);
    return letters;
}

TEST(TextMarkup, HidesItsTagsOnly) {
    // A tag is hidden only if it is known, complete and has a usable value. Unknown tags, closing
    // tags without an opening one, and sizes that are negative, huge or no number stay readable.
    const struct { const char *text, *readable; } cases[] = {
        {"a <color=#FF0000>red</color> day", "a red day"},
        {"<size=60>big</size> <b>fat</b>", "big fat"},
        {"1 < 2 <i>x</i>", "1 < 2 <i>x</i>"},
        {"<color=red>x", "<color=red>x"},
        {"</color></b>x", "</color></b>x"},
        {"<size=nan><size=-1><size=1e9>", "<size=nan><size=-1><size=1e9>"},
        {"open <", "open <"},
    };
    for (const auto& c : cases) EXPECT_EQ(Readable(c.text), c.readable);
    EXPECT_EQ(Readable("<b>x</b>", false), "<b>x</b>");
}

TEST(TextMarkup, StylesNest) {
    // Each closing tag brings back the style around it: c is red again after the green b, and d
    // has no colour of its own.
    const auto text = ReadMarkup("<color=#FF0000>a<color=#00FF0080><size=20>b</size></color>c</color>d", true, 10);
    ASSERT_EQ(text.size(), 4u);
    EXPECT_EQ(text[0].color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(text[1].color, (Color{0, 1, 0, 128 / 255.0f}));
    EXPECT_EQ(text[1].size, 20);
    EXPECT_EQ(text[2].color, text[0].color);
    EXPECT_EQ(text[3].color, std::nullopt);
}

TEST(TextMarkup, BrokenBytesBecomeReplacements) {
    for (const char* text : {"\xFF", "\xC3", "\xE3\x81", "\xC0\x80", "\xED\xA0\x80", "\xF4\x90\x80\x80"}) {
        const auto characters = ReadMarkup(text, true, 10);
        // Stops the test here if there are no characters, because front() needs at least one.
        ASSERT_FALSE(characters.empty());
        EXPECT_EQ(characters.front().code, char32_t(0xFFFD));
    }
}

TEST(TextLayout, CountsInUtf16WithoutTags) {
    TextLayout text;
    // The tags count nothing and the emoji counts two, as it needs a surrogate pair: 1 + 1 + 2 + 1
    // = 5.
    text.SetText("<b>a</b>箱😀!");
    EXPECT_EQ(text.characterCount(), 5);
}

TEST(TextLayout, WrapsAtWords) {
    TextLayout text({.size = 40});
    text.SetText("one two three");
    // Measured before there is a box, so these are the width and height of the text on a single
    // line.
    const float width = text.preferredWidth();
    const float line = text.preferredHeight();
    text.SetBox({0, 0, width, 500});
    EXPECT_EQ(text.lineCount(), 1);
    text.SetBox({0, 0, width * 0.7f, 500});
    EXPECT_EQ(text.lineCount(), 2);
    EXPECT_FLOAT_EQ(text.preferredHeight(), 2 * line);
    // The preferred width ignores the wrapping, whereas the preferred height follows it.
    EXPECT_FLOAT_EQ(text.preferredWidth(), width);
    for (const TextLayout::Letter& letter : text.letters()) EXPECT_LT(letter.position.x, width * 0.7f);
    text.SetText("one\n\ntwo\n");
    // The empty line in between counts, and so does the one after the last line break.
    EXPECT_EQ(text.lineCount(), 4);
}

// How many characters the first line takes when the box has room for a little less than `room` of them.
static int FirstLine(const std::string& text, float room) {
    TextLayout layout({.size = 40});
    layout.SetText(text);
    // At size 40 a full-width character takes 40, so a room of 4 gives a width of 140, where three
    // fit and the fourth does not.
    layout.SetBox({0, 0, 40 * room - 20, 500});
    const auto& letters = layout.letters();
    const auto second = std::ranges::find_if(
        letters, [&](const auto& letter) { return letter.position.y < letters.front().position.y - 20; });
    // The index of the first letter on the second line equals the number of characters before it,
    // spaces included.
    return second == letters.end() ? layout.characterCount() : second->character;
}

TEST(TextLayout, LeavesNoLonelyWordOnTheLastLine) {
    TextLayout text({.size = 40});
    text.SetText("What shall we do with all of it?");
    // One unit too narrow for a single line. Filling the first line greedily would leave only the
    // last word for the second.
    text.SetBox({0, 0, text.preferredWidth() - 1, 500});
    const auto& letters = text.letters();
    const auto isOnLastLine = [&](const auto& letter) { return letter.position.y < letters.front().position.y - 20; };
    EXPECT_EQ(text.lineCount(), 2);
    EXPECT_GE(std::ranges::count_if(letters, isOnLastLine), std::string_view("allofit?").size());

    text.SetText("What shall we do with all of it?\nKeep it.");
    EXPECT_EQ(text.lineCount(), 3);
    // The predicate accepts every line below the first, so with three lines the first match is the
    // start of the second.
    const auto second = std::ranges::find_if(text.letters(), isOnLastLine);
    EXPECT_LE(second->character, std::string_view("What shall we do with ").size()) << "of the first paragraph";
}

TEST(TextLayout, BreaksLinesAsEachScriptExpects) {
    // For the full stop, a room of 5 is 180 wide and would take four characters. The stop may not
    // begin a line, so the character before it moves down as well and three remain.
    const struct {
        const char *what, *text;
        float room;
        int first;
    } cases[] = {
        {"Chinese anywhere between characters", "木在后面吧", 4, 3},
        {"not before a full stop", "木在后面。", 5, 3},
        {"Japanese where a word begins", "木の後ろに", 4, 2},
        {"or after a mark", "はい、そうです", 6, 3},
        {"elsewhere if that saves a line", "あ木いうえおか", 5, 4},
        {"not before a small or long letter", "これはきゅ", 5, 3},
        {"not after an opening quotation mark", "他说“你好”", 4, 2},
        {"not before a closing one", "他说“你”", 5, 2},
        {"Korean at spaces only", "나무 뒤에서", 5, 3},
        {"after a hyphen", "aaaa-bbbb", 5, 5},
        {"not between a hyphen and its comma", "aaa aa-,,,,,,", 5, 4},
        {"nor before a space that keeps together", "aaa aa-\u00A0aaa", 5, 4},
        {"not after a single letter's", "aa a-bbbb", 5, 3},
        {"no lone letter at the end", "树后面到底是谁", 7, 4},
        {"French keeps its mark on the line", "oui oui\u00A0!", 4, 4},
    };
    // The language is shared by all layouts, so it is set back after the loop to keep other tests
    // unaffected.
    Font::SetLanguage("zh-Hans");
    for (const auto& c : cases) EXPECT_EQ(FirstLine(c.text, c.room), c.first) << c.what;
    Font::SetLanguage("");
}

TEST(TextLayout, BestFitShrinksNoFurtherThanItsLeastSize) {
    TextLayout text({.size = 60, .bestFitMin = 20});
    // A single long word has no space to wrap at, so the width of the box decides the size.
    text.SetText("Unzertrennlichkeit");
    const float width = text.preferredWidth();
    text.SetBox({0, 0, width / 2, 100});
    EXPECT_NEAR(text.fittedSize(), 30, 0.6f);
    // A tenth of the width would need size 6, but the minimum of 20 holds.
    text.SetBox({0, 0, width / 10, 100});
    EXPECT_NEAR(text.fittedSize(), 20, 0.6f);
    // With room to spare the text keeps its size of 60 and does not grow.
    text.SetBox({0, 0, width + 1, 100});
    EXPECT_EQ(text.fittedSize(), 60);
}

TEST(TextLayout, AlignsInItsBox) {
    using H = TextStyle::Horizontal;
    using V = TextStyle::Vertical;
    const auto place = [](H horizontal, V vertical) {
        TextLayout text({.size = 40, .horizontal = horizontal, .vertical = vertical});
        // The box reaches from 100 to 500 across and from 100 to 400 upwards, so its middle is at
        // 300 and 250.
        text.SetBox({100, 100, 400, 300});
        text.SetText("H");
        return text.letters().front().position;
    };
    TextLayout h({.size = 40});
    h.SetText("H");
    EXPECT_FLOAT_EQ(place(H::Left, V::Top).x, 100);
    EXPECT_FLOAT_EQ(place(H::Center, V::Top).x, 300 - h.preferredWidth() / 2);
    EXPECT_FLOAT_EQ(place(H::Right, V::Top).x, 500 - h.preferredWidth());
    EXPECT_FLOAT_EQ(place(H::Left, V::Middle).y, 250 - 14);  // half the capitals' height below the middle
    // Moving from bottom to top shifts the letter by the free height, which is the box less one
    // line.
    EXPECT_FLOAT_EQ(place(H::Left, V::Top).y - place(H::Left, V::Bottom).y, 300 - h.preferredHeight());
}
