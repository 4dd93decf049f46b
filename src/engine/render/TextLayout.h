#pragma once

#include "engine/render/Color.h"
#include "engine/render/Rect.h"

#include <glm/vec2.hpp>
#include <string>
#include <vector>

struct TextStyle {
    enum class Horizontal { Left, Center, Right };
    enum class Vertical { Top, Middle, Bottom };

    float size = 38;
    Color color{0x2B / 255.0f, 0x1B / 255.0f, 0x3D / 255.0f, 1};
    Horizontal horizontal = Horizontal::Left;
    Vertical vertical = Vertical::Top;
    float lineSpacing = 1;  // times the font's own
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

    // Of all lines at the box's width. Best fit doesn't change it.
    float preferredHeight();

    // The size the letters have in the end, after best fit.
    float fittedSize();
    int lineCount();

    // Where the caret stands before a character (UTF-16 units): its lower end, and the line's height.
    glm::vec2 CaretPosition(int character);

private:
    friend class TextPainter;

    std::string _text;
    TextStyle _style;
    Rect _box;
    int _visibleCharacters = -1;
};
