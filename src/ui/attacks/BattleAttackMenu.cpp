/*
 * Puts a Kibbo's attacks on the buttons by slot number, for the campaign from two lists and for
 * multiplayer from a map. Either way the attack's data is looked up, the button is enabled or
 * disabled by the result, and only an enabled one is filled. GreyUsedUp reads what that filling
 * stored in the buttons, so it has to follow ShowAttacksOf.
 */
#include "ui/attacks/BattleAttackMenu.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/attacks/BattleAttackBtn.h"

REGISTER_COMPONENT(BattleAttackMenu);

void BattleAttackMenu::ShowAttacksOf(const KibboData& kibboData) {
    for (std::size_t slot = 0; slot < kibboData.attackIDs.size(); ++slot) {
        const auto& attackID = kibboData.attackIDs[slot];
        // A slot without an id and an id without data both end as null, which disables the button.
        const AttackData* attack = attackID ? AttackDefs::GetData(*attackID) : nullptr;
        const int index = static_cast<int>(slot);
        SetBtnEnabled(index, attack);
        // The lists of ids and of remaining uses run in parallel, one entry for each slot.
        if (attack) SetUpBtn(index, AttackDisplayInfo(*attack, kibboData.attackPPs[slot]), true);
    }
}

void BattleAttackMenu::ShowAttacksOf(const MPAttackSlots& attacks) {
    for (int slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot) {
        const auto known = attacks.find(slot);
        const AttackData* attack = known == attacks.end() ? nullptr : MPAttackDefs::GetData(known->second.id);
        SetBtnEnabled(slot, attack);
        // A non-null attack also means that the slot was found, so reading from the iterator is
        // valid here.
        if (attack) SetUpBtn(slot, AttackDisplayInfo(*attack, known->second.PP), true);
    }
}

void BattleAttackMenu::GreyUsedUp() {
    // Stops at the last attack slot, because the button after it leads back and has no uses to
    // count.
    for (int slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot)
        static_cast<BattleAttackBtn&>(Btn(slot)).GreyIfUsedUp();
}

void BattleAttackMenu::SetUpBtn(int index, const AttackDisplayInfo& displayInfo, bool showRemainingPP) {
    static_cast<BattleAttackBtn&>(Btn(index)).SetUp(displayInfo, showRemainingPP);
}

const std::optional<std::string>& BattleAttackMenu::AttackNameOn(int index) {
    return static_cast<BattleAttackBtn&>(Btn(index)).attackName();
}
