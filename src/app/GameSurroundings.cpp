/*
 * Reads each answer afresh from the shared state when it is asked: the SharedStatInfo slots, App's
 * controller, mode and clock, and the online save. This class keeps no copy, so an answer changes
 * as soon as its source does. An empty slot is no error and gives a neutral answer: false, NONE or
 * an empty string.
 */
#include "app/GameSurroundings.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "app/TimeServer.h"
#include "content/MPAnimeFTUEDefs.h"
#include "profile/SaveDataController.h"

bool GameSurroundings::IsTutorialBattle() const {
    return SharedStatInfo::battleInfo && SharedStatInfo::battleInfo->isTutorial;
}
eTrainerType GameSurroundings::OpponentType() const {
    return SharedStatInfo::battleInfo ? SharedStatInfo::battleInfo->opponentType : eTrainerType::NONE;
}
eBattleOutcomeType GameSurroundings::BattleOutcome() const {
    return SharedStatInfo::battleInfo ? SharedStatInfo::battleInfo->outcomeType : eBattleOutcomeType::NONE;
}
bool GameSurroundings::IsWorldActive() const {
    // Without a controller, or without a state of that name, the world counts as inactive.
    const StateBase* world = App::states ? App::states->Get("WorldState") : nullptr;
    return world && world->IsActive();
}
std::string GameSurroundings::WorldID() const {
    return SharedStatInfo::worldInfo ? SharedStatInfo::worldInfo->worldID : "";
}
bool GameSurroundings::HasStartedExitDimensionFtue() const {
    return SharedStatInfo::tutorialInfo && SharedStatInfo::tutorialInfo->hasStartedExitDimensionFtue;
}
// Drops the whole slot and not just its flag, so HasStartedExitDimensionFtue answers false from
// then on.
void GameSurroundings::EndExitDimensionFtue() { SharedStatInfo::tutorialInfo.reset(); }
bool GameSurroundings::CameFromMultiplayer() const { return App::previousMode == eGameMode::MULTIPLAYER; }
bool GameSurroundings::IsStoryUntold(std::string_view worldId) const {
    return worldId == MPAnimeFTUEDefs::kWorldId && !SavedOnline().hasCompletedAnimeFTUEPart7;
}
// Until App has a server clock, the device's own corrected time stands in for it.
double GameSurroundings::ServerTime() const { return App::serverTime ? App::serverTime->now() : CorrectedDeviceTime(); }
double GameSurroundings::CorrectedDeviceTime() const { return TimeServer::GetLocalUnixTime(true); }
