#pragma once

#include "app/UIBase.h"

class ComponentType;
class MenuDialogue;

class BlackedOutUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> FinishedEvent;

    void SetUp();
    // The scene has come to its second line.
    void AnimationSetNextText();

    void LateAwake() override;

private:
    Steps PlayScene();

    Ref<MenuDialogue> dialogue;
};
