#pragma once

#include "engine/ui/Label.h"

// A text box that grows with its text up to a height, and scrolls from there on.
class AdaptableScrollUIBox : public Component {
public:
    static void Describe(ComponentType& type);
    void OnUpdate() override;

private:
    Ref<SceneObject> _scrollRectTransform, _contentRectTransform;
    Ref<Label> _text;
    float _preferredHeightMultiplier = 1, _minScrollHeight = 0, _maxScrollHeight = 400;
};
