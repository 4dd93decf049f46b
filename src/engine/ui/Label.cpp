/*
 * Shows text through a TextLayout that keeps the text, the style and the box. Changes of text or
 * style end in Fit, which resizes the widget if it is to follow its text. The box is handed over
 * right before it is needed, for measuring as for painting, so the layout follows the widget's
 * present size.
 */
#include "engine/ui/Label.h"

#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Label);

void Label::Describe(ComponentType& type) {
    Graphic::Describe(type);
    // The cast picks one of the three overloads of SetText.
    type.Field("text", static_cast<void (Label::*)(const std::string&)>(&Label::SetText));
    type.Field("size", &Label::SetStylePart<&TextStyle::size>);
    type.Field("horizontal", &Label::SetStylePart<&TextStyle::horizontal>);
    type.Field("vertical", &Label::SetStylePart<&TextStyle::vertical>);
    type.Field("lineSpacing", &Label::SetStylePart<&TextStyle::lineSpacing>);
    type.Field("wrap", &Label::SetStylePart<&TextStyle::wrap>);
    type.Field("markup", &Label::SetStylePart<&TextStyle::markup>);
    type.Field("bestFitMin", &Label::SetStylePart<&TextStyle::bestFitMin>);
    type.Field("rim", &Label::SetStylePart<&TextStyle::rimWidth>);
    type.Field("rimColor", &Label::SetStylePart<&TextStyle::rimColor>);
    type.Field("fitWidth", &Label::_fitWidth);
    type.Field("fitHeight", &Label::_fitHeight);
}

Label::Label() {
    TextStyle style;
    // Moves the style's default colour to the graphic and leaves white in the layout, so that
    // colour tweens and group fades reach the letters through the tint.
    color = std::exchange(style.color, Color::White);
    _layout.SetStyle(style);
    touchable = false;
}

void Label::SetText(const std::string& text) {
    if (text != _layout.text()) _layout.SetText(text);
    Fit();
}

void Label::SetStyle(const TextStyle& style) {
    _layout.SetStyle(style);
    Fit();
}

float Label::preferredHeight() {
    // The height depends on the width at which lines wrap, so the box comes first.
    _layout.SetBox(object().transform().rect());
    return _layout.preferredHeight();
}

float Label::fittedSize() {
    _layout.SetBox(object().transform().rect());
    return _layout.fittedSize();
}

void Label::Fit() {
    if (!_fitWidth && !_fitHeight) return;
    glm::vec2 size = object().transform().size();
    if (_fitWidth) size.x = preferredWidth();
    // The width has to be set before the height is asked for, because preferredHeight measures in
    // the widget's current rectangle.
    object().transform().SetSize(size);
    if (_fitHeight) object().transform().SetSize({size.x, preferredHeight()});
}

// The two fit switches are plain fields that don't call Fit themselves.
void Label::OnCreate() { Fit(); }

void Label::Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) {
    if (_layout.text().empty()) return;
    _layout.SetBox(rect);
    renderer.Draw(_layout, matrix, tint);
}

Tween TypeOut(Label& label, float seconds) {
    // The target is read here, so the text must be set before. The start is 0, whatever was
    // visible.
    return To<int>(
               &label, [] { return 0; }, [&label](int count) { label.SetVisibleCharacters(count); },
               label.characterCount(), seconds)
        .SetEase(Ease::Linear);
}
