/*
 * Shows the announcer's words about the trainer who is still current, and moves the event on to
 * the next trainer only when those words are read.
 */
#include "campaign/tournament/TournamentAnnouncerTableState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/tournament/TournamentAnnouncerTableUI.h"
#include "engine/templates/ComponentType.h"
#include "profile/TournamentDefs.h"

REGISTER_COMPONENT(TournamentAnnouncerTableState);

void TournamentAnnouncerTableState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/TournamentAnnouncerTable/TournamentAnnouncerTable";
}

void TournamentAnnouncerTableState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& table = static_cast<TournamentAnnouncerTableUI&>(*ui());
    Listen(table.ContinueEvent, &TournamentAnnouncerTableState::UIContinueHandler);
    table.SetUp(TournamentDefs::currentTrainerID.value());
}

void TournamentAnnouncerTableState::UIContinueHandler() {
    // The next trainer is worked out from the current one, so this has to happen before the arena
    // opens, which builds itself for whoever is current then.
    TournamentDefs::SetNextTrainer(
        TournamentDefs::GetNextTrainerID(*TournamentDefs::currentEventID, *TournamentDefs::currentTrainerID));
    App::states->ChangeTo("TournamentArenaState");
}
