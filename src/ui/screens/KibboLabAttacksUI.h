#pragma once

#include "app/UIBase.h"
#include "content/AttackData.h"
#include "content/RewardData.h"
#include "content/Species.h"

class BattleAttackMenu;
class CellBase;
class MenuDialogue;
class ScrollMenu;

// Whose attacks the lab changes.
struct LabVolunteer {
    Species species;
    KibboVariant variant = KibboVariant::Normal;
    std::vector<const AttackData*> slots;      // null: an empty one
    std::vector<const AttackData*> learnable;  // all that it can know by now
};

// Four slots, and a list of all attacks that are in none of them. A press moves an attack to the other side.
class KibboLabAttacksUI : public UIBase {
public:
    Event<> BackEvent;  // with at least one attack

    void SetUp(LabVolunteer volunteer);
    const std::vector<const AttackData*>& tempAttacks() const { return _tempAttacks; }  // by slot, null: empty
    void ShowMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void RefreshAttacks();
    void RefreshForgotAttacks();
    void RefreshLearnedAttacks();
    void RefreshDialogue();
    bool HasAttack() const;
    void AskAboutNoAttacks();
    void NoLearnedAttacksButtonClickedHandler(int buttonIndex);
    void ForgetAttackAtIndex(int index);
    void TryLearnAttack(const AttackData& attack);
    void KibboCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kAttackMenuPaddingTop = 16, _kAttackMenuPaddingBottom = 8, _kAttackMenuCellGap = 14;

    LabVolunteer _volunteer;
    std::vector<const AttackData*> _tempAttacks;
    Ref<ScrollMenu> _attackScrollMenu;
    Ref<BattleAttackMenu> _battleAttackMenu;
    Ref<MenuDialogue> _dialogue;
};
