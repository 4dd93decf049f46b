#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

class BattleAttackMenu;
class CellBase;
class MenuDialogue;
class ScrollMenu;

// Four slots, and a list of all attacks that are in none of them. A press moves an attack to the other side.
class KibboLabAttacksUI : public UIBase {
public:
    using AttackIDs = std::vector<std::optional<std::string>>;  // none is an empty slot
    Event<> BackEvent;

    void SetUp(std::shared_ptr<KibboData> kibboData);
    const AttackIDs& tempAttackIDs() const { return _tempAttackIDs; }
    bool HasAttack() const;
    // One that the Kibbo doesn't know yet.
    bool HasNewAttack() const;
    void ShowMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void RefreshAttacks();
    void RefreshForgotAttacks();
    void RefreshLearnedAttacks();
    void RefreshDialogue();
    void ForgetAttackAtIndex(int index);
    void TryLearnAttack(const std::string& attackID);
    void KibboCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kAttackMenuPaddingTop = 8, _kAttackMenuPaddingBottom = 8, _kAttackMenuCellGap = 14;

    std::shared_ptr<KibboData> _kibboData;
    AttackIDs _tempAttackIDs;
    Ref<ScrollMenu> _attackScrollMenu;
    Ref<BattleAttackMenu> _battleAttackMenu;
    Ref<MenuDialogue> _dialogue;
};
