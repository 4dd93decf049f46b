/*
 * Plays the scene of a lost tournament battle with the player's own looks and, when it has
 * finished, leaves the event as lost through the lobby's side entrance.
 */
#include "campaign/tournament/TournamentBlackedOutState.h"

#include "campaign/tournament/TournamentBlackedOutUI.h"
#include "campaign/tournament/TournamentLobby.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(TournamentBlackedOutState);

void TournamentBlackedOutState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/TournamentBlackedOut/TournamentBlackedOut";
}

void TournamentBlackedOutState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // The cast is unchecked, so the template named in OnCreate has to carry a
    // TournamentBlackedOutUI.
    auto& scene = static_cast<TournamentBlackedOutUI&>(*ui());
    scene.SetUp(PlayerDefs::AssetID(), PlayerDefs::AvatarCategory());
    Listen(scene.FinishedEvent, &TournamentBlackedOutState::UIFinishedHandler);
}

void TournamentBlackedOutState::UIFinishedHandler() {
    TournamentLobby::LeaveEvent(false, WorldDefs::kTournamentLobbySidePortalEntranceID);
}
