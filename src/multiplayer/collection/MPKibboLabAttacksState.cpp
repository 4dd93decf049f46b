/*
 * Edits the attacks of the Kibbo in labsInfo->selectedKibboData, which must be set before this
 * state is entered. CreateUI gives the page the present slots and the learnable attacks, and the
 * changes stay in the page until the player goes back. Going back is what saves: UIBackHandler
 * sends the slots, and TaughtHandler leaves only on success.
 */
#include "multiplayer/collection/MPKibboLabAttacksState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "ui/screens/KibboLabAttacksUI.h"

REGISTER_COMPONENT(MPKibboLabAttacksState);

void MPKibboLabAttacksState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibboLabAttacks/MPKibboLabAttacks";
}

KibboLabAttacksUI* MPKibboLabAttacksState::attacks() const { return static_cast<KibboLabAttacksUI*>(ui()); }

void MPKibboLabAttacksState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const MPOpponentKibboData& kibbo = *MPSharedStateInfo::labsInfo->selectedKibboData;
    LabVolunteer volunteer{.species = MPKibboDefs::GetSpecies(kibbo.id), .variant = kibbo.variant()};
    volunteer.slots.resize(MPAttackSlots::kSlots);
    for (const auto& [slot, attack] : kibbo.attacks)
        volunteer.slots.at(static_cast<std::size_t>(slot)) = MPAttackDefs::GetData(attack.id);
    // From level 0 up to the present one, so attacks of earlier levels are on offer again. Ids
    // without attack data are left out.
    for (const std::string& id : MPKibboDefs::GetAttacksForKibbo(kibbo.id, 0, kibbo.level))
        if (const AttackData* attack = MPAttackDefs::GetData(id)) volunteer.learnable.push_back(attack);
    attacks()->SetUp(std::move(volunteer));
    Listen(attacks()->BackEvent, &MPKibboLabAttacksState::UIBackHandler);
}

void MPKibboLabAttacksState::UIBackHandler() {
    MPAttackSlots slots;
    // The count goes on over empty entries, so positions are kept: attack, null, attack fills
    // slots 0 and 2 and writes nothing for 1.
    for (int slot = 0; const AttackData* attack : attacks()->tempAttacks()) {
        if (attack) slots[slot] = {attack->id, attack->pp};
        ++slot;
    }
    attacks()->ShowMessage(ToText(MPTextDefs::MP_KIBBO_LAB_SAVING_CHANGES()));
    // Stays off until the answer, so that a second press can't send the set again.
    attacks()->ActivateInput(false);
    App::net->player->EditKibboAttacks({{MPSharedStateInfo::labsInfo->selectedKibboData->netId, slots}}, true,
                                       {this, &MPKibboLabAttacksState::TaughtHandler});
}

void MPKibboLabAttacksState::TaughtHandler(eEditAttacksError error) {
    attacks()->ActivateInput(true);
    // After a failure the player stays and can go back once more to retry. The last check keeps an
    // answer that comes during a transition from leaving twice.
    if (error != eEditAttacksError::NONE)
        attacks()->ShowMessage(ToText(MPTextDefs::MP_KIBBO_LAB_SAVE_CHANGES_ERROR()));
    else if (IsActiveAndNotTransitioning()) App::states->GoBack();
}
