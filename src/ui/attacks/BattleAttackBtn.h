#pragma once

#include "content/AttackDisplayInfo.h"
#include "ui/MenuBtnBase.h"

class AttackStatPopup;

// An attack on a button: its colour tells the category, and holding it down tells more. Children of its face: "Label",
// "PPBar/Label", "ElementBar/Icon".
class BattleAttackBtn : public MenuBtnBase {
public:
    static void Describe(ComponentType& type);

    void SetUp(const AttackDisplayInfo& displayInfo, bool showRemainingPP);
    const std::optional<std::string>& attackName() const { return _displayInfo.name; }
    void GreyIfUsedUp();
    void SetEnabled(bool isEnabled) override;
    void LongPressStarted() override;
    void LongPressEnded() override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnDisable() override { ClosePopup(); }

private:
    void ClosePopup();

    std::vector<std::shared_ptr<const Sprite>> _upSprites, _downSprites;  // by category
    std::vector<Color> _textColors;
    AttackDisplayInfo _displayInfo;
    Ref<AttackStatPopup> _statPopup;
};
