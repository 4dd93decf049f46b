#pragma once

#include <string>

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

// A hint in a lesson: a text, and an arrow that points at what to press. Children: "Background", "Box" with "Label",
// "Arrow".
class BattleTutorialTipUI : public Component {
public:
    void OnCreate() override;
    virtual void SetUp(const std::string& description, glm::vec2 descriptionPosition, glm::vec2 arrowPosition,
                       float arrowRotation);
    // Destroys the tip at its end.
    void Remove() { Start(TweenOut()); }

protected:
    virtual Steps TweenIn();
    virtual Steps TweenOut();

private:
    Ref<Image> _background, _arrow;
    Ref<SceneObject> _descriptionRect;
    Ref<Label> _description;
};
