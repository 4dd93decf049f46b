/*
 * Puts together the shared battle info, with the player on the left and the enemy on the right,
 * and switches to the battle. The info must be set before the state changes, and worldInfo must
 * exist.
 */
#include "multiplayer/duel/OpenBattle.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPBattleOpponent.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"

void OpenBattle(const std::string& battleType, std::shared_ptr<MPOpponentData> enemy) {
    MPSharedStateInfo::battleInfo = std::make_shared<MPBattleInfo>(
        battleType, std::make_shared<MPBattleOpponent>(App::net->player->data, eBattleOpponentSide::LEFT),
        std::make_shared<MPBattleOpponent>(std::move(enemy), eBattleOpponentSide::RIGHT),
        MPSharedStateInfo::worldInfo->worldId);
    App::net->room->Pause();
    App::states->ChangeTo("MPBattleState");
}
