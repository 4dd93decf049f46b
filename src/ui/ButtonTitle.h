#pragma once

#include "engine/core/SceneObject.h"
#include "engine/ui/Label.h"

class ComponentType;

// Sets the word on a button, "Face/Label", and the picture before it, "Face/Icon", together into the middle. Buttons
// side by side write in letters of one size: that of the word that needs the smallest.
class ButtonTitle : public Component {
public:
    static void Describe(ComponentType& type);
    bool isBeside = true;  // else the picture stands above the word, and both stay where they are

    void OnCreate() override;
    void OnLateUpdate() override;

private:
    static constexpr float kGap = 16;

    bool HasChanged();
    float LargestSize();  // that fits
    void Arrange(float size);
    float IconWidth() const;  // with its gap; 0 without one

    Ref<SceneObject> _face, _icon;
    Ref<Label> _label;
    float _fullSize = 0;
    std::string _shownText;
    glm::vec2 _shownIn{0};
    bool _isIconShown = false;
};
