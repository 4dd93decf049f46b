#pragma once

#include <string>

#include "engine/render/TextLayout.h"
#include "engine/ui/Graphic.h"

// A text in its widget.
class Label : public Graphic {
public:
    static void Describe(ComponentType& type);
    Label();

    // Nothing shows for a text that is absent.
    void SetText(const std::string& text);
    void SetText(const std::optional<std::string>& text) { SetText(text.value_or("")); }
    void SetText(const char* text) { SetText(std::string(text)); }
    const std::string& text() const { return _layout.text(); }

    TextStyle style() const { return _layout.style(); }
    void SetStyle(const TextStyle& style);
    template <auto Part>
    void SetStylePart(std::remove_cvref_t<decltype(std::declval<TextStyle>().*Part)> value) {
        TextStyle style = _layout.style();
        style.*Part = value;
        SetStyle(style);
    }

    // Shows so many characters only (UTF-16 units, tags not counted); negative: all.
    void SetVisibleCharacters(int count) { _layout.SetVisibleCharacters(count); }
    int characterCount() { return _layout.characterCount(); }

    float preferredWidth() { return _layout.preferredWidth(); }
    float preferredHeight();
    // Of the letters in the end, once best fit has made them small enough.
    float fittedSize();

    void OnCreate() override;
    void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) override;

private:
    void Fit();

    TextLayout _layout;
    bool _fitWidth = false, _fitHeight = false;  // the widget takes the text's size
};

// Shows the text letter by letter.
Tween TypeOut(Label& label, float seconds);
