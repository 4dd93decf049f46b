/*
 * Leads the player to an entrance of the lobby world. LeaveEvent first closes the running event
 * and reports its result, while GoToOrganiser only travels; both end in GoTo.
 */
#include "campaign/tournament/TournamentLobby.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"

void TournamentLobby::LeaveEvent(bool isWon, std::string_view entranceID) {
    // A stash is used up only by being opened. One that was bought but not found stays active.
    if (TournamentDefs::isItemStashOpened) {
        TournamentDefs::SetItemStashActive(false);
        App::saveData->Save(eSaveDataType::TOURNAMENT);
    }
    TournamentDefs::EndEvent();
    App::braze->LogCustomEvent(BrazeDefs::kKibboGamesEndEvent, {{BrazeDefs::kGameModeKey, App::currentModeStr()},
                                                                {BrazeDefs::kKibboGamesResultKey, isWon}});
    App::braze->LogUserAttribute(BrazeDefs::USER_PROPERTY_CAMPAIGN_WIN_LAST_KIBBO_GAMES, isWon);
    GoTo(entranceID);
}

void TournamentLobby::GoTo(std::string_view entranceID) {
    // The shared world info is changed in place and before the state change, so that the
    // destination is set when the world is entered.
    WorldInfo& world = *SharedStatInfo::worldInfo;
    world.worldID = WorldDefs::kTournamentLobbyID;
    world.entranceID = entranceID;
    App::states->ChangeTo("WorldState");
}
