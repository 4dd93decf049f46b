/*
 * Turns text with markup into placed letters, in stages that run only when a result is asked for.
 * Shape() makes glyphs at the style's size, FittingScale() picks a scale, BreakLines() divides the
 * glyphs into lines, Balance() evens these out, and Arrange() runs it all and places the letters.
 * Setters only clear the flags of the stages they affect. Glyphs stay unscaled throughout, so a
 * new box or scale needs no new shaping.
 */
#include "engine/render/TextLayout.h"

#include "engine/render/Font.h"
#include "engine/render/FontFace.h"
#include "engine/render/Markup.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kLineHeight = 1.25f;   // parts of the letter size
// Counted in glyphs; a longer text without spaces may wrap while its size is fitted.
constexpr std::size_t kLongestTitle = 8;
constexpr float kLonelyWidth = 0.2f;  // parts of the box
// Balance() narrows a paragraph that isn't centred only while it is wider than this share of the
// box.
constexpr float kNarrowest = 0.6f;
constexpr char32_t kNoBreakSpace = 0xA0;
constexpr float kCapitalHeight = 0.7f; // lines are centred on their capitals, which looks right on buttons

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == 0x3000; }

// Chinese and Japanese break between any two characters, apart from some that may not begin or end a line.
bool IsIdeographic(char32_t c) {
    // Kana and full-width forms are within these ranges. Hangul syllables are not, so Korean
    // breaks at its spaces.
    return (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) ||
           (c >= 0x20000 && c < 0x40000);
}
bool MayNotBegin(char32_t c) {
    static constexpr std::u32string_view kCharacters =
        U"、。，．・：；！？）］｝〕〉》」』】”’ー～々…‥ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ!?.,:;)]}%";
    return kCharacters.find(c) != std::u32string_view::npos;
}
bool MayNotEnd(char32_t c) { return std::u32string_view(U"（［｛〔〈《「『【“‘([{").find(c) != std::u32string_view::npos; }

bool MayBreakBetween(char32_t before, char32_t after) {
    // Of several spaces only the last allows a break, so they all stay at the end of the line,
    // where they don't count towards its width.
    if (IsSpace(before)) return !IsSpace(after);
    // After a hyphen or an en dash, unless a digit follows: "3-4" stays together.
    if (before == '-' || before == 0x2013)
        return !(after >= '0' && after <= '9') && after != kNoBreakSpace && !MayNotBegin(after);
    return (IsIdeographic(before) || IsIdeographic(after)) && !IsSpace(after) && !MayNotBegin(after) &&
           !MayNotEnd(before);
}

// Japanese, which has no spaces, reads best when lines end after a mark, or where the next word begins: mostly that is
// where hiragana end. Chinese lines may end after any character.
bool IsHiragana(char32_t c) { return c >= 0x3041 && c <= 0x3096; }
bool IsKatakana(char32_t c) { return c >= 0x30A1 && c <= 0x30FC; }
bool IsKanji(char32_t c) { return c >= 0x4E00 && c < 0xA000; }
// These two are hiragana but begin a word, so there is no break between お and 茶 in お茶.
bool IsPolitePrefix(char32_t c) { return c == U'お' || c == U'ご'; }
bool EndsJapaneseWord(char32_t before, char32_t after) {
    static constexpr std::u32string_view kMarks = U"、。，．・：；！？）］｝〕〉》」』】”’～…‥!?.,:;)]}%-";
    if (IsSpace(before) || kMarks.find(before) != std::u32string_view::npos) return true;
    if (MayNotEnd(after)) return true;  // an opening bracket
    // In 私は東京 a word ends after は, where kanji follow hiragana, but not between 東 and 京.
    return IsHiragana(before) && !IsPolitePrefix(before) &&
           (IsKanji(after) || IsKatakana(after) || (after >= '0' && after <= '9'));
}

// The letter that stands for a character. A straight apostrophe would stick to its neighbours in a word.
char32_t Shown(const std::vector<TextCharacter>& text, std::size_t place) {
    const char32_t code = text[place].code;
    if (code == '\t') return ' ';
    // Only the shaped letter changes; the rules for breaks still see the original character. In
    // "don't" the apostrophe follows a letter and is curved, while after a space or a digit it
    // stays straight.
    return code == '\'' && place > 0 && text[place - 1].code >= 'A' ? U'’' : code;
}

}  // namespace

TextLayout::TextLayout(TextStyle style) : _style(style) {}

void TextLayout::SetText(std::string utf8) {
    if (utf8 == _text && _shaped) return;
    _text = std::move(utf8);
    _shaped = _arranged = false;
}

void TextLayout::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    _style = style;
    _shaped = _arranged = false;
}

// The box has no part in shaping, so the glyphs remain valid and only the lines are made again.
void TextLayout::SetBox(const Rect& box) {
    if (box == _box) return;
    _box = box;
    _arranged = false;
}

int TextLayout::characterCount() {
    Shape();
    return _characterCount;
}

float TextLayout::preferredWidth() {
    Shape();
    bool brokeWord = false;
    float width = 0;
    // A width of 0 means no limit, so lines end only where the text says so.
    for (const Line& line : BreakLines(1, 0, brokeWord)) width = std::max(width, line.width);
    return width;
}

// Measured at the style's full size, before any fitting, and wrapped to the width of the current
// box.
float TextLayout::preferredHeight() {
    Shape();
    bool brokeWord = false;
    float height = 0;
    for (const Line& line : BreakLines(1, _box.width, brokeWord)) height += line.height;
    return height;
}

float TextLayout::fittedSize() {
    Arrange();
    return _style.size * _scale;
}

int TextLayout::lineCount() {
    Arrange();
    return int(_lines.size());
}

const std::vector<TextLayout::Letter>& TextLayout::letters() {
    Arrange();
    return _letters;
}

void TextLayout::Shape() {
    if (_shaped) return;
    _shaped = true;
    _glyphs.clear();
    const std::vector<TextCharacter> text = ReadMarkup(_text, _style.markup, _style.size);
    // A single kana makes the whole text Japanese. In other texts each possible break also counts
    // as the end of a word.
    const bool isJapanese =
        std::ranges::any_of(text, [](const TextCharacter& c) { return IsHiragana(c.code) || IsKatakana(c.code); });
    // Characters are counted in units of 16 bits, of which those above 0xFFFF take two: if the
    // last one starts at 5, the count is 7.
    _characterCount = text.empty() ? 0 : text.back().start + (text.back().code > 0xFFFF ? 2 : 1);

    // Neighbours of the same font and size are set together, since letters make room for each other.
    std::vector<char32_t> run;
    for (std::size_t begin = 0, end = 0; begin < text.size(); begin = end) {
        const TextCharacter& first = text[begin];
        if (first.code == '\n') {
            // A line break becomes a glyph without a font or width. It is marked as space, which
            // keeps it from being drawn.
            _glyphs.push_back({{nullptr, 0, {}, first.size, first.color, false, first.start}, 0, true, true, true, true});
            end = begin + 1;
            continue;
        }
        const FontFace& face = Font::For(first.code);
        run.clear();
        for (end = begin; end < text.size(); ++end) {
            const TextCharacter& c = text[end];
            // A change of colour doesn't end the run, so letters keep their spacing across it;
            // each glyph takes its colour from its own character below.
            if (c.code == '\n' || c.size != first.size || c.bold != first.bold) break;
            if (end > begin && &Font::For(c.code) != &face) break;
            run.push_back(Shown(text, end));
        }
        for (const FontFace::Glyph& glyph : face.Shape(run)) {
            // The font counts characters from the start of the run, not of the text.
            const std::size_t index = begin + glyph.character;
            const TextCharacter& c = text[index];
            // A hyphen after a single letter at the start or after a space allows no break, so
            // "A-" isn't left alone at the end of a line.
            const bool isAfterOneLetter = c.code == '-' && (index < 2 || IsSpace(text[index - 2].code));  // "A-"
            const bool mayBreak =
                index + 1 < text.size() && !isAfterOneLetter && MayBreakBetween(c.code, text[index + 1].code);
            const bool endsWord = mayBreak && (!isJapanese || EndsJapaneseWord(c.code, text[index + 1].code));
            _glyphs.push_back({{&face, glyph.id, glyph.offset * c.size, c.size, c.color, c.bold, c.start},
                               glyph.advance * c.size, IsSpace(c.code), false, mayBreak, endsWord});
        }
    }
}

// If they may end wherever it is possible.
int TextLayout::LinesToParagraphEnd(int first, float limit) const {
    // Follows the same greedy course as BreakLines(), but without building lines and without
    // regard to words. BreakLines() compares two such counts to learn whether an earlier break
    // costs a line.
    int lines = 1, breakAfter = -1;
    float pen = 0;
    for (int i = first; i < int(_glyphs.size()) && !_glyphs[i].endsLine; ++i) {
        // A line takes at least one glyph, however wide, or the loop would never get on.
        if (!_glyphs[i].space && pen + _glyphs[i].advance > limit && i > first) {
            // A break from before this line's start no longer counts. Without a newer one the line
            // ends right here, in the middle of a word.
            i = first = breakAfter < first ? i : breakAfter + 1;
            pen = 0;
            ++lines;
        }
        pen += _glyphs[i].advance;
        if (_glyphs[i].mayBreak) breakAfter = i;
    }
    return lines;
}

// Gives at least one line, even for an empty text. `brokeWord` is only ever set to true, so
// callers must start it as false.
std::vector<TextLayout::Line> TextLayout::BreakLines(float scale, float width, bool& brokeWord) const {
    std::vector<Line> lines;
    // The limit is scaled instead of every glyph: at scale 0.5 a box of 100 holds 200 unscaled
    // units. The small extra absorbs rounding.
    const float limit = _style.wrap && width > 0 ? width / scale + 0.01f : 1e9f;
    const int count = int(_glyphs.size());
    int first = 0;
    bool more = true;
    while (more) {
        // After a final line break `first` equals the count, and one more, empty line is made,
        // which takes the position after the last character.
        Line line{first, first, 0, 0, first < count ? _glyphs[first].letter.character : _characterCount, false};
        float pen = 0, size = 0;
        int breakAfter = -1, wordEndsAfter = -1;
        int i = first;
        more = false;
        for (; i < count; ++i) {
            const Glyph& glyph = _glyphs[i];
            size = std::max(size, glyph.letter.size);
            if (glyph.endsLine) {
                more = true;
                ++i;
                break;
            }
            // Spaces may reach beyond the limit, since they are not seen there.
            if (!glyph.space && pen + glyph.advance > limit && i > first) {
                if (breakAfter < 0) brokeWord = true;
                // A break at the end of a word is preferred to a later one inside a word if the
                // rest of the paragraph needs no more lines for it. With a word ending after glyph
                // 5 and a last break after 8, the line ends after 5 if the text from 6 takes as
                // many lines as that from 9.
                const bool canSpareWord =
                    wordEndsAfter >= 0 && (wordEndsAfter == breakAfter || LinesToParagraphEnd(wordEndsAfter + 1, limit) ==
                                                                              LinesToParagraphEnd(breakAfter + 1, limit));
                line.splitsWord = !canSpareWord;
                if (canSpareWord) breakAfter = wordEndsAfter;
                i = breakAfter < 0 ? i : breakAfter + 1;
                more = true;
                break;
            }
            pen += glyph.advance;
            if (glyph.mayBreak) breakAfter = i;
            if (glyph.endsWord) wordEndsAfter = i;
        }
        line.last = i;
        pen = 0;
        // Measured again, as the line may have gone back to an earlier break. Spaces count only if
        // a letter follows: advances of 5, 5 and a space of 3 give 10.
        for (int g = first; g < i; ++g) {
            pen += _glyphs[g].advance;
            if (!_glyphs[g].space) line.width = pen;
        }
        line.width *= scale;
        // The largest letter sets the height, and an empty line takes the style's size: 20 makes
        // 25 at a scale and line spacing of 1.
        line.height = (size > 0 ? size : _style.size) * scale * kLineHeight * _style.lineSpacing;
        lines.push_back(line);
        first = i;
    }
    return lines;
}

// Gives 1 if no smaller size is allowed or the box is empty. It needs the glyphs from Shape().
float TextLayout::FittingScale() const {
    if (_style.bestFitMin <= 0 || _style.bestFitMin >= _style.size || _box.empty()) return 1;
    // Chinese and Japanese lines may break anywhere, but the short title of a button is one word.
    const bool isWord = _glyphs.size() <= kLongestTitle && std::ranges::none_of(_glyphs, &Glyph::space);
    const auto fits = [&](float size) {
        bool brokeWord = false;
        float height = 0, width = 0;
        const std::vector<Line> lines = BreakLines(size / _style.size, _box.width, brokeWord);
        // A title that wraps counts as too large, even where its characters would allow a break.
        if (isWord && lines.size() > 1) return false;
        for (const Line& line : lines) {
            height += line.height;
            width = std::max(width, line.width);
        }
        return !brokeWord && height <= _box.height + 0.01f && width <= _box.width + 0.01f;
    };
    if (fits(_style.size)) return 1;
    float low = _style.bestFitMin, high = _style.size;
    // Halves the range until it is within 0.5, taking it that whatever fits also fits when
    // smaller: from 20 to 40 takes six steps. The lower end is never tested itself, so the
    // smallest size is the answer even if nothing fits.
    while (high - low > 0.5f) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    return low / _style.size;
}

// Where the first letter of a line stands on its baseline. All heights are added up, since the
// block is aligned as a whole and y grows upwards.
glm::vec2 TextLayout::LineStart(std::size_t index) const {
    const Line& line = _lines[index];
    float total = 0, above = 0;
    for (std::size_t i = 0; i < _lines.size(); ++i) {
        if (i < index) above += _lines[i].height;
        total += _lines[i].height;
    }
    const float top = _style.vertical == TextStyle::Vertical::Top      ? _box.max().y
                      : _style.vertical == TextStyle::Vertical::Middle ? _box.center().y + total / 2
                                                                       : _box.y + total;
    const float left = _style.horizontal == TextStyle::Horizontal::Left     ? _box.x
                       : _style.horizontal == TextStyle::Horizontal::Center ? _box.center().x - line.width / 2
                                                                            : _box.max().x - line.width;
    const float size = line.height / kLineHeight / _style.lineSpacing;
    return {left, top - above - line.height / 2 - size * kCapitalHeight / 2};
}

// Centred lines look best when they are about equally long. Others only spare the last one of a paragraph from standing
// there with a word or two.
void TextLayout::Balance() {
    if (_style.horizontal != TextStyle::Horizontal::Center) {
        const auto isLonely = [this](const Line& line) {
            // The glyph of a closing line break counts among the two.
            return line.last - line.first <= 2 || line.width < _box.width * kLonelyWidth;
        };
        const auto isLastOfParagraph = [this](const Line& line) { return _glyphs[line.last - 1].endsLine; };
        for (auto first = _lines.begin(), end = first; first != _lines.end(); first = end) {
            // The search leaves out the last line, which may be empty and have no glyph to look
            // at; if nothing is found before it, the paragraph ends there.
            end = std::find_if(first, std::prev(_lines.end()), isLastOfParagraph) + 1;
            const Line& last = *std::prev(end);
            // A paragraph of one line has nothing to move down, so the loop below doesn't run for
            // it.
            const float narrowest = end - first > 1 ? _box.width * kNarrowest : _box.width;
            // Narrows by one letter size at a time. `last` refers into _lines, so copying better
            // lines there ends the loop.
            for (float width = _box.width; isLonely(last) && width > narrowest; width -= _style.size * _scale) {
                bool brokeWord = false;
                std::vector<Line> lines = BreakLines(_scale, width, brokeWord);
                // BreakLines() always divides the whole text; only the lines of this paragraph are
                // of use.
                std::erase_if(lines,
                              [&](const Line& line) { return line.first < first->first || line.first >= last.last; });
                const std::vector<Line> before(first, end);
                // The number of lines must stay the same, as they are copied over the old ones.
                // Narrower still would hardly mend a broken word or an extra line, so the search
                // ends.
                if (brokeWord || std::ssize(lines) != end - first || SplitWords(lines) > SplitWords(before)) break;
                if (!isLonely(lines.back())) std::ranges::copy(lines, first);
            }
        }
        return;
    }
    // Looks for the narrowest width that needs no more lines and splits no more words, to within a
    // quarter of a letter. Lines of 90 and 20 can so become about 55 each. Each success replaces
    // _lines, so the best result so far is in place when the loop ends.
    float tooNarrow = 0, width = _box.width;
    while (width - tooNarrow > _style.size * _scale / 4) {
        const float middle = (tooNarrow + width) / 2;
        bool brokeWord = false;
        std::vector<Line> lines = BreakLines(_scale, middle, brokeWord);
        if (brokeWord || lines.size() > _lines.size() || SplitWords(lines) > SplitWords(_lines)) {
            tooNarrow = middle;
        } else {
            width = middle;
            _lines = std::move(lines);
        }
    }
}

// The order matters: the scale decides where lines break, and LineStart() needs the heights and
// widths of the final lines.
void TextLayout::Arrange() {
    Shape();
    if (_arranged) return;
    _arranged = true;
    _scale = FittingScale();
    bool brokeWord = false;
    _lines = BreakLines(_scale, _box.width, brokeWord);
    // If a word had to be broken at the full width, narrower lines would not help.
    if (_lines.size() > 1 && !brokeWord) Balance();
    _letters.clear();
    for (std::size_t i = 0; i < _lines.size(); ++i) {
        glm::vec2 pen = LineStart(i);
        for (int g = _lines[i].first; g < _lines[i].last; ++g) {
            const Glyph& glyph = _glyphs[g];
            // Spaces only move the pen. This also keeps line breaks, which have no font, out of
            // the letters.
            if (!glyph.space) {
                Letter letter = glyph.letter;
                // Until here the position held only the glyph's own offset from the pen, unscaled.
                letter.position = pen + letter.position * _scale;
                letter.size *= _scale;
                _letters.push_back(letter);
            }
            pen.x += glyph.advance * _scale;
        }
    }
}
