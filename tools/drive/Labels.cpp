/*
 * Finds texts that don't fit their place on the screen. MeasureLabels collects the labels that
 * have a canvas, a text and no faded group above them, and Measure lays each text out anew to note
 * faults of the label by itself. Only when all are measured are they compared in pairs, since a
 * collision needs the pixel bounds of both. Sizes are held against the box in the label's own
 * units, but against the screen and other labels in pixels.
 */
#include "Labels.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/render/Markup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"

namespace {

// Estimates in place of the real glyph shapes: a letter of size 40 counts as 20 wide, 28 above its
// position and 8 below.
constexpr float kLetterWidth = .5f, kAscent = .7f, kDescent = .2f;  // parts of the letter size
constexpr float kTolerance = 4;                                      // units

struct Measured {
    std::string path, text;
    float size;
    Rect onScreen;  // in pixels
    std::vector<std::string> faults;
};

// Chinese, Japanese and Korean characters, between which lines may break.
bool IsAsian(char32_t character) { return character >= 0x1100 && character != 0x2026 && character > 0x2E80; }

bool TearsWord(TextLayout& layout) {
    const auto characters = ReadMarkup(layout.text(), layout.style().markup, 1);
    const auto& letters = layout.letters();
    for (std::size_t i = 1; i < letters.size(); ++i) {
        // Lower lines have a smaller y. At size 40 a letter begins a new line once it lies at
        // least 24 below the one before; smaller shifts, or a step upwards, count as the same
        // line.
        if (letters[i].position.y > letters[i - 1].position.y - letters[i].size * .6f) continue;  // the same line
        const auto next = std::ranges::find(characters, letters[i].character, &TextCharacter::start);
        if (next == characters.begin() || next == characters.end()) continue;
        // The character before the break, taken from the text. A line that ends with "well-"
        // before "known" is fine, one that ends with "won" before "der" is torn.
        const char32_t last = std::prev(next)->code;
        const bool mayBreak = last <= ' ' || last == '-' || last == 0x2013 || last == 0x3000;
        if (!mayBreak && !IsAsian(last) && !IsAsian(next->code)) return true;
    }
    return false;
}

Rect BoundsOf(TextLayout& layout) {
    glm::vec2 low(1e9f), high(-1e9f);
    for (const auto& letter : layout.letters()) {
        low = glm::min(low, letter.position - glm::vec2(0, kDescent * letter.size));
        high = glm::max(high, letter.position + letter.size * glm::vec2(kLetterWidth, kAscent));
    }
    return Rect::FromCorners(low, high);
}

Measured Measure(const Label& label, const Canvas& canvas) {
    const SceneObject& object = label.object();
    const Rect box = object.transform().rect();
    TextLayout layout(label.style());
    layout.SetText(label.text());
    layout.SetBox(box);
    const Rect bounds = BoundsOf(layout);
    const glm::vec2 low = canvas.ToPixel(object.transform().ToWorld({bounds.min(), 0}));
    const glm::vec2 high = canvas.ToPixel(object.transform().ToWorld({bounds.max(), 0}));

    Measured measured{object.path(), label.text(), layout.fittedSize(), Rect::FromCorners(low, high), {}};
    // The preferred width belongs to the style's size, so it is scaled to the fitted one: 300 at
    // size 40 becomes 225 at size 30. Text on several lines has been wrapped and is left out.
    if (layout.lineCount() == 1 && layout.preferredWidth() * measured.size / layout.style().size > box.width + 1)
        measured.faults.push_back("wider than its box");
    if (bounds.y < box.y - kTolerance || bounds.max().y > box.max().y + kTolerance)
        measured.faults.push_back("higher than its box");
    if (TearsWord(layout)) measured.faults.push_back("tears a word");
    const glm::vec2 screen = Display::size();
    // Content under a mask may reach past the screen, as in a scrolled list, and is not counted.
    if (!object.GetInParents<Mask>() && (low.x < 0 || low.y < 0 || high.x > screen.x || high.y > screen.y))
        measured.faults.push_back("leaves the screen");
    return measured;
}

// Whether a group above has made it invisible.
bool IsFaded(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->parent()) {
        if (const auto* group = above->Get<CanvasGroup>(); group && group->alpha < .1f) return true;
    }
    return false;
}

// Another screen may well lie above.
bool AreOnOneScreen(const Measured& one, const Measured& other) {
    const auto screen = [](const std::string& path) {
        // Cuts the path after the first part below UIContainer; 12 is the length of
        // "UIContainer/". So "A/UIContainer/Shop/Title" gives "A/UIContainer/Shop".
        const auto end = path.find('/', path.find("UIContainer/") + 12);
        return std::string_view(path).substr(0, end);
    };
    return screen(one.path) == screen(other.path);
}

bool Overlap(const Rect& one, const Rect& other) {
    const glm::vec2 common = glm::min(one.max(), other.max()) - glm::max(one.min(), other.min());
    return common.x > 2 && common.y > 2;
}

}  // namespace

std::string MeasureLabels() {
    std::vector<Measured> all;
    for (const auto& root : Engine::Get().roots()) {
        for (const Label* label : root->GetAllInChildren<Label>()) {
            const Canvas* canvas = label->object().GetInParents<Canvas>();
            if (canvas && !label->text().empty() && !IsFaded(label->object())) all.push_back(Measure(*label, *canvas));
        }
    }
    std::ostringstream lines;
    for (Measured& one : all) {
        for (const Measured& other : all) {
            // Compares addresses, so two labels with equal paths are still checked against each
            // other. A collision is noted on both.
            if (&one != &other && AreOnOneScreen(one, other) && Overlap(one.onScreen, other.onScreen))
                one.faults.push_back("runs into " + other.path);
        }
        lines << one.path << "\t" << std::lround(one.size) << "\t";
        for (const std::string& fault : one.faults) lines << (&fault == &one.faults.front() ? "" : ", ") << fault;
        // A line break in the text would split the record, which has to stay on one line.
        std::ranges::replace(one.text, '\n', ' ');
        lines << "\t" << one.text << "\n";
    }
    return lines.str();
}
