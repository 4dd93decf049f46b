#pragma once

#include "campaign/battle/BattleTutorialStep.h"
#include "campaign/battle/BattleTutorialTipUI.h"
#include "campaign/battle/BattleUI.h"

// A battle that teaches: one button at a time, with a hint that points at it. Whatever is taught but can't be done
// frees all buttons.
class BattleTutorialUI : public BattleUI {
public:
    eBattleTutorialStep currentStep = eBattleTutorialStep::NONE;

    void HideHint() override { RemoveTutorialTip(); }
    void TurnStarts() override { RemoveTutorialTip(); }
    Steps TurnEnds() override;
    Steps ShowMainMenu() override;

protected:
    Steps ShowAttackMenu(std::shared_ptr<KibboData> kibboData) override;
    void AttackMenuBtnLongPressStartHandler(int index) override;
    // The hint says enough, and its arrow needs the room.
    std::string Prompt(std::string text) const override { return _tutorialTip ? "" : text; }

private:
    enum Btn { Fight, Bag, Switch, Run };
    // The arrow points at a button of a menu.
    void DisplayTutorialTip(const std::string& description, MenuBase& menu, int btn,
                            const char* resourceName = "Default");
    void RemoveTutorialTip();
    void EnableOnly(Btn btn);
    bool CanDo(Btn btn) const;

    Ref<BattleTutorialTipUI> _tutorialTip;
};
