#pragma once

#include "campaign/battle/BattleTutorialTipUI.h"

// The hint that explains the elements. Children besides those of every hint: "TypeBox" and "TypePointer".
class BattleTutorialTipTypesUI : public BattleTutorialTipUI {
public:
    void OnCreate() override;
    void SetUp(const std::string& description, glm::vec2 descriptionPosition, glm::vec2 arrowPosition,
               float arrowRotation) override;

protected:
    Steps TweenIn() override;
    Steps TweenOut() override;

private:
    Ref<SceneObject> _typeBoxRectTrans, _typePointerRectTrans;
};
