#pragma once

#include "content/ItemCounts.h"
#include "content/KibboData.h"
#include "ui/screens/PartyUIBase.h"

class AttackLearning;
class BattleAttackMenu;
class KibboCell;

// The campaign's party on the screen. Items are used right here.
class PartyUI : public PartyUIBase {
public:
    Event<int, int> SwitchEvent;
    Event<std::shared_ptr<KibboData>> KibboSelectedEvent;
    Event<> ItemUsedEvent;                   // all of it is done, and nothing shown yet
    Event<bool, bool> UseItemFinishedEvent;  // it worked; the item stays chosen
    Event<> SwitchInBattleEvent, UseItemInBattleEvent, UseItemNotYetSetEvent;
    // An egg of the party has hatched: who takes the egg's place?
    std::function<std::shared_ptr<KibboData>(const std::shared_ptr<KibboData>& egg)> HatchEgg;

    // The creature on the field is none outside a battle. An item chosen in the bag is used here.
    void SetUp(const KibboList& kibboDatas, std::shared_ptr<KibboData> startingKibboData,
               std::shared_ptr<KibboData> currentBattleKibbo, ItemCounts* items, std::string selectedItemID,
               bool isBattleForceSwitch);

    void LateAwake() override;
    // Most often it is the one at the top that the player came for; in battle, whoever could step in; with an item,
    // who needs it.
    void SelectFirst();
    void SetLabels() override;

private:
    void AddRows(const KibboList& kibboDatas, const KibboData* currentBattleKibbo);
    void SelectForNow();
    bool CanSwitchTo(const KibboCell& cell) const;
    bool CanUseItemOn(const KibboData& kibboData, std::optional<std::string>& refusal) const;
    void RefreshButtons(const KibboData& kibboData);
    void ShowPortrait(const KibboData& kibboData);
    KibboCell& selected() const;

    void RowSelected() override;
    bool IsOfUse(KibboCellBase& cell) const override;
    void ItemPressed() override;
    void SwitchInPressed() override { SwitchInBattleEvent(); }
    Steps Sort(Ref<KibboCellBase> first, Ref<KibboCellBase> second) override;

    Steps UseItemCo(Ref<KibboCell> cell, std::string itemID);
    Steps ShowItemEffect(Ref<KibboCell> cell, std::string itemID);
    Steps ShowHatched(Ref<KibboCell> cell, std::shared_ptr<KibboData> hatched);

    static constexpr float _kKibboMenuCellGap = 14;
    static constexpr float kReadDelay = 1.2f;

    Ref<BattleAttackMenu> _attackMenu;
    Ref<AttackLearning> _attackLearning;
    ItemCounts* _items = nullptr;
};
