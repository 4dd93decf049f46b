#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"

// What the health bars have in common: a title, a text, and a fill that turns from green over yellow to red while the
// face beside it begins to worry. Children: "Title", "Label", "Fill", "Face".
class HPBarBase : public Component {
public:
    static void Describe(ComponentType& type);

    void OnCreate() override;

protected:
    void ShowFill(float part);
    // How much of the fill's picture is there, also behind the face.
    float fillAmount() const;
    // Changes a value evenly, a full bar in a second.
    Tween Animate(std::function<float()> get, std::function<void(float)> set, float end, float endPart);

private:
    float _part = 0;
    float _behindFace = 0;  // so much of the fill can't be seen
    // Calm, worried, in panic; the faces know a fourth: fainted.
    std::vector<std::shared_ptr<const Sprite>> _fills, _faces;
};
