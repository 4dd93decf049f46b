/*
 * Fits a text, its content area and the scroll area around it to the text's preferred height on
 * every update, so a changed text needs no extra call.
 */
#include "ui/AdaptableScrollUIBox.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AdaptableScrollUIBox);

void AdaptableScrollUIBox::Describe(ComponentType& type) {
    type.Field("scroll", &AdaptableScrollUIBox::_scrollRectTransform);
    type.Field("content", &AdaptableScrollUIBox::_contentRectTransform);
    type.Field("text", &AdaptableScrollUIBox::_text);
    type.Field("heightMultiplier", &AdaptableScrollUIBox::_preferredHeightMultiplier);
    type.Field("minHeight", &AdaptableScrollUIBox::_minScrollHeight);
    type.Field("maxHeight", &AdaptableScrollUIBox::_maxScrollHeight);
}

static void SetHeight(SceneObject& object, float height) {
    object.transform().SetSize({object.transform().size().x, height});
}

void AdaptableScrollUIBox::OnUpdate() {
    const float height = _text->preferredHeight() * _preferredHeightMultiplier;
    SetHeight(_text->object(), height);
    // Without a content object of its own, the widget itself is resized.
    SetHeight(_contentRectTransform ? *_contentRectTransform : object(), height);
    // Only the visible area is limited. With the default limits of 0 and 400, a height of 550
    // gives content of 550 behind a window of 400.
    SetHeight(*_scrollRectTransform, std::clamp(height, _minScrollHeight, _maxScrollHeight));
}
