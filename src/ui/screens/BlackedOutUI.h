#pragma once

#include "app/UIBase.h"
#include "content/text/TextDefs.h"

class ComponentType;
class MenuDialogue;

// Somebody carries the player off, in two lines. A tap shortens the way.
class BlackedOutUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> FinishedEvent;

    // What the player looks like, and whose voice that has.
    void SetUp(const std::string& assetId, const std::string& avatarCategory);
    // The scene has come to its second line.
    void AnimationSetNextText();

    void LateAwake() override;

protected:
    virtual LocalizedText FirstLine() const { return TextDefs::BLACKED_OUT_DAIL_1; }
    virtual LocalizedText SecondLine() const { return TextDefs::BLACKED_OUT_DAIL_2; }

private:
    Steps PlayScene(std::string avatarCategory);

    Ref<MenuDialogue> dialogue;
};
