/*
 * Lets the player rearrange the attacks of the Kibbo selected in SharedStatInfo::labsInfo.
 * CreateUI hands the UI the present slots and the attacks to choose from; the UI keeps the choice
 * in tempAttacks, and it is written to the Kibbo and saved when the player presses back.
 */
#include "campaign/screens/KibboLabAttacksState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/screens/KibboLabAttacksUI.h"

REGISTER_COMPONENT(KibboLabAttacksState);

void KibboLabAttacksState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboLabAttacks/KibboLabAttacks";
}

KibboLabAttacksUI* KibboLabAttacksState::attacks() const { return static_cast<KibboLabAttacksUI*>(ui()); }

void KibboLabAttacksState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const KibboData& kibbo = *SharedStatInfo::labsInfo->selectedKibboData;
    LabVolunteer volunteer{.species = KibboDefs::GetSpecies(kibbo.id)};
    // An empty slot is passed on as null, so that the positions still match the Kibbo's slots.
    for (const auto& attackID : kibbo.attackIDs)
        volunteer.slots.push_back(attackID ? AttackDefs::GetData(*attackID) : nullptr);
    for (const auto& [level, attackID] : KibboDefs::Attacks(kibbo.id)) {
        const AttackData* attack = AttackDefs::GetData(attackID);
        // An attack of level 12 is offered from level 12 on, not at 11.
        if (attack && level <= kibbo.level) volunteer.learnable.push_back(attack);
    }
    attacks()->SetUp(std::move(volunteer));
}

void KibboLabAttacksState::AddEvents() { Listen(attacks()->BackEvent, &KibboLabAttacksState::UIBackHandler); }

void KibboLabAttacksState::UIBackHandler() {
    const KibboData& kibbo = *SharedStatInfo::labsInfo->selectedKibboData;
    // Has to be found out before saving, since afterwards the Kibbo has the chosen attacks and
    // none would count as new.
    const bool hasNewAttack = std::ranges::any_of(
        attacks()->tempAttacks(), [&](const AttackData* attack) { return attack && !kibbo.HasAttack(attack->id); });
    SaveChosenUIAttacksToSelectedKibbo();
    // With a new attack the player stays and reads the confirmation; the next press finds nothing
    // new and leaves. Changes that only move or remove attacks are saved too, but leave at once.
    if (hasNewAttack) attacks()->ShowMessage(ToText(TextDefs::KIBBO_LAB_SAVE_CHANGES_CONFIRMATION()));
    else App::states->GoBack();
}

void KibboLabAttacksState::SaveChosenUIAttacksToSelectedKibbo() {
    KibboData& kibbo = *SharedStatInfo::labsInfo->selectedKibboData;
    // The slot number moves on in both branches, so a null in the middle clears its own slot and
    // does not shift those after it.
    for (int slot = 0; const AttackData* attack : attacks()->tempAttacks()) {
        if (attack) kibbo.AddAttackToSlot(slot++, attack->id);
        else kibbo.RemoveAttackFromSlot(slot++);
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}
