/*
 * Turns tagged UTF-8 text into a flat list of styled characters. ReadMarkup() walks from the front
 * and offers what stands between a '<' and the next '>' to MarkupReader, which changes its state
 * if it knows the tag. Otherwise TakeCharacter() removes one character, which gets the style in
 * force at that moment. Each turn of the loop shortens the text, so broken input ends it too.
 */
#include "engine/render/Markup.h"

#include "engine/core/Parse.h"

#include <string>

namespace {

// Takes one character off the front.
char32_t TakeCharacter(std::string_view& text) {
    // Past the end this gives 0, which is no continuation byte, so a sequence cut short ends as
    // U+FFFD.
    const auto byte = [&](std::size_t i) { return i < text.size() ? std::uint8_t(text[i]) : std::uint8_t(0); };
    const std::uint8_t lead = byte(0);
    const int length = lead < 0x80 ? 1 : lead >= 0xC2 && lead < 0xE0 ? 2 : lead >= 0xE0 && lead < 0xF0 ? 3
                       : lead >= 0xF0 && lead < 0xF5                                               ? 4
                                                                                                   : 0;
    // The mask drops the length bits of the lead. E2 82 AC: 2, then 0x82, then 0x20AC, the euro
    // sign.
    char32_t code = length == 1 ? lead : lead & (0x7F >> length);
    for (int i = 1; i < length; ++i) {
        if ((byte(i) & 0xC0) != 0x80) {
            text.remove_prefix(i);
            return 0xFFFD;
        }
        code = code << 6 | (byte(i) & 0x3F);
    }
    text.remove_prefix(length ? length : 1);
    // Refuses surrogates and needlessly long forms; those of two bytes already failed at the lead,
    // which must be at least 0xC2.
    const bool valid = length && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF) &&
                       (length < 3 || code >= 0x800) && (length < 4 || code >= 0x10000);
    return valid ? code : 0xFFFD;
}

// Bold is a counter, colour and size are stacks of their own, so tags of different kinds may
// overlap without nesting.
class MarkupReader {
public:
    explicit MarkupReader(float size) : _sizes{size} {}

    // Whether a tag (without its brackets) is one of ours; then it takes effect.
    bool Take(std::string_view tag) {
        if (tag == "b") return ++_bold;
        if (tag == "/b") return _bold > 0 && _bold--;
        if (tag == "/color") return Pop(_colors);
        if (tag == "/size") return Pop(_sizes);
        if (tag.starts_with("color=")) {
            const auto color = Color::FromHex(Value(tag));
            if (color) _colors.push_back(color);
            return color.has_value();
        }
        if (tag.starts_with("size=")) {
            const auto size = ParseNumber<float>(Value(tag));
            // Written as a negation so that NaN is refused too.
            if (!size || !(*size > 0 && *size < 1000)) return false;
            _sizes.push_back(*size);
            return true;
        }
        return false;
    }

    TextCharacter Style(char32_t code, int start) const {
        return {code, start, _sizes.back(), _colors.back(), _bold > 0};
    }

private:
    static std::string_view Value(std::string_view tag) {
        std::string_view value = tag.substr(tag.find('=') + 1);
        if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
        return value;
    }

    template <class T>
    static bool Pop(std::vector<T>& stack) {
        // The lowest entry is the style outside all tags and must stay, as Style() reads back()
        // unchecked.
        if (stack.size() == 1) return false;
        stack.pop_back();
        return true;
    }

    std::vector<float> _sizes;
    std::vector<std::optional<Color>> _colors{{}};
    int _bold = 0;
};

}  // namespace

std::vector<TextCharacter> ReadMarkup(std::string_view utf8, bool markup, float size) {
    std::vector<TextCharacter> characters;
    characters.reserve(utf8.size());
    MarkupReader reader(size);
    int start = 0;
    while (!utf8.empty()) {
        if (markup && utf8.front() == '<') {
            const std::size_t end = utf8.find('>');
            // For "<<b>" the tag read first is "<b", which is unknown; one '<' becomes text and
            // the next turn finds "<b>".
            if (end != std::string_view::npos && reader.Take(utf8.substr(1, end - 1))) {
                utf8.remove_prefix(end + 1);
                continue;
            }
        }
        const char32_t code = TakeCharacter(utf8);
        if (code == '\r') continue;
        characters.push_back(reader.Style(code, start));
        start += code > 0xFFFF ? 2 : 1;
    }
    return characters;
}
