/*
 * Logs the start and the end of a battle with a roaming Kibbo. Both go through Report under one
 * event name, so a reader tells them apart by their fields: starting_health on the one,
 * ending_health and outcome on the other.
 */
#include "multiplayer/battle/RoamingReport.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "content/multiplayer/MPBattleOpponent.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"

static void Report(nlohmann::ordered_json details) {
    // Null when no event is active; event_id is then sent as an empty string.
    const MPMovingKibbosData* event = App::net->movingKibbos->activeEvent();
    details["mode"] = SavedOnline().MovingKibbosModeId;
    details["shard_id"] = SavedOnline().MovingKibbosShardId;
    details["dimension_id"] = App::net->room->currentWorldId;
    details["event_id"] = event ? event->eventID : "";
    details["phase_time_remaining"] = App::net->movingKibbos->NextTeleportTimestamp - App::serverTime->now();
    Telemetry::Log("gameplay.moving_kibbos_battle_start", std::move(details));  // for its end, too
}

void RoamingReport::BattleBegins(const MPBattleOpponent& enemy) {
    Report({{"starting_health", enemy.opponentData->GetFirstToFight()->hp}});  // nobody is on the field yet
}

void RoamingReport::BattleEnds(const MPBattleOpponent& enemy, eMPBattleTurnResult result) {
    // The last branch takes every result but the three named, so a new enumerator would be logged
    // as out_of_time, too.
    const std::string outcome = result == eMPBattleTurnResult::WIN    ? "win"
                                : result == eMPBattleTurnResult::LOSE ? "lose"
                                : result == eMPBattleTurnResult::DRAW ? "draw"
                                                                      : "out_of_time";
    Report({{"ending_health", enemy.currentKibboData->hp}, {"outcome", outcome}});
}
