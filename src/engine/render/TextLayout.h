#pragma once

#include "engine/core/Color.h"
#include "engine/core/Rect.h"

#include <algorithm>
#include <cstdint>
#include <glm/vec2.hpp>
#include <optional>
#include <string>
#include <vector>

class FontFace;

struct TextStyle {
    enum class Horizontal { Left, Center, Right };
    enum class Vertical { Top, Middle, Bottom };

    float size = 38;
    Color color{0x2B / 255.0f, 0x1B / 255.0f, 0x3D / 255.0f, 1};
    Horizontal horizontal = Horizontal::Left;
    Vertical vertical = Vertical::Top;
    float lineSpacing = 1;  // 1: lines are 1.25 sizes apart
    bool wrap = true;
    bool markup = true;     // off for what other players typed
    float bestFitMin = 0;   // above 0: shrinks from `size` down to this until the text fits its box
    float rimWidth = 0;     // of a rim around the letters, as a part of the size; 0.26 on ribbons
    Color rimColor{0x2B / 255.0f, 0x1B / 255.0f, 0x3D / 255.0f, 1};

    bool operator==(const TextStyle&) const = default;
};

// A text set in lines inside a box. Measures are right immediately after a change and need no window.
// Markup: <color=#RRGGBB[AA]>, <size=N>, <b> and their </...>; anything else in angle brackets is text.
class TextLayout {
public:
    explicit TextLayout(TextStyle style = {});

    void SetText(std::string utf8);
    void SetStyle(const TextStyle& style);

    // The box to fill, in the same units as the size of the letters.
    void SetBox(const Rect& box);

    // Shows only that many characters (UTF-16 units, tags not counted); negative: all. The lines don't move.
    void SetVisibleCharacters(int count) { _visibleCharacters = count; }

    const std::string& text() const { return _text; }
    const TextStyle& style() const { return _style; }
    const Rect& box() const { return _box; }

    // Length of what is readable, in UTF-16 units.
    int characterCount();

    // Of the longest line, were the box endlessly wide.
    float preferredWidth();

    // Of all lines at the box's width, at the full size.
    float preferredHeight();

    // The size the letters have in the end, after best fit.
    float fittedSize();
    int lineCount();

    // A letter where it stands in the box.
    struct Letter {
        const FontFace* face;
        std::uint32_t glyph;
        glm::vec2 position;  // of the pen, on the baseline
        float size;
        std::optional<Color> color;  // by a tag, instead of the text's own
        bool bold;
        int character;  // UTF-16 units before it
    };
    const std::vector<Letter>& letters();
    int visibleCharacters() const { return _visibleCharacters; }

private:
    friend class TextPainter;  // remembers with the text how it was drawn last

    struct Glyph {
        Letter letter;   // its position is the glyph's own offset from the pen
        float advance;
        bool space;
        bool endsLine;   // a line break in the text
        bool mayBreak;   // a line may end after it
        bool endsWord;   // and does so gladly
    };
    struct Line {
        int first, last;  // glyphs; `last` is not in it
        float width;      // without spaces at the end
        float height;
        int start;        // UTF-16 units before it
        bool splitsWord;  // at its end
    };

    void Shape();
    void Arrange();
    std::vector<Line> BreakLines(float scale, float width, bool& brokeWord) const;
    int LinesToParagraphEnd(int first, float limit) const;
    static long SplitWords(const std::vector<Line>& lines) { return std::ranges::count(lines, true, &Line::splitsWord); }
    float FittingScale() const;
    void Balance();
    glm::vec2 LineStart(std::size_t line) const;  // the pen's place at its beginning

    std::string _text;
    TextStyle _style;
    Rect _box;
    int _visibleCharacters = -1;

    bool _shaped = false, _arranged = false;
    int _characterCount = 0;
    std::vector<Glyph> _glyphs;
    std::vector<Line> _lines;
    std::vector<Letter> _letters;
    float _scale = 1;

    // How it was drawn last: a text that moves or grows is drawn smoothly, one at rest exactly on the pixels.
    glm::vec2 _lastOrigin{0, 0};
    float _lastPixelsPerUnit = 0;
    float _drawnPixelsPerUnit = 0;
};
