/*
 * Ties the level screen to the shared battle record: on creation it books the rewards of all
 * increments into the player's data, then hands the experience to the UI. From there the UI runs
 * in stretches. A completed transition calls GoOn, a stretch with rewards ends in RewardEvent,
 * which opens the reward screen, and the return from there lets the next stretch begin.
 * FinishedEvent takes the shared record and leads on to AfterBattle.
 */
#include "multiplayer/afterbattle/MPPlayerLevelState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/afterbattle/MPPlayerLevelUI.h"
#include "multiplayer/duel/AfterBattle.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPPlayerLevelState);

void MPPlayerLevelState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPPlayerLevel/MPPlayerLevel";
}

MPPlayerLevelUI* MPPlayerLevelState::level() const { return static_cast<MPPlayerLevelUI*>(ui()); }

void MPPlayerLevelState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const MPPlayerLevelInfo& info = *MPSharedStateInfo::playerLevelInfo;
    for (const auto& increment : info.playerXpData->increments) App::net->player->data->ApplyRewardDatas(increment.rewards);
    const auto& battle = MPSharedStateInfo::lastBattleInfo;
    level()->SetUp(info.backgroundId, *info.playerXpData, battle ? battle->lastLine : "");
    Listen(level()->RewardEvent, &MPPlayerLevelState::UIRewardHandler);
    Listen(level()->FinishedEvent, &MPPlayerLevelState::UIFinishedHandler);
}

void MPPlayerLevelState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    level()->GoOn();
}

void MPPlayerLevelState::UIRewardHandler(const RewardList& rewards) {
    // The origin is PLAYER_LEVEL without BATTLE, so the reward screen's continue button comes back
    // here instead of moving on.
    auto& info = MPSharedStateInfo::rewardInfo =
        std::make_shared<MPRewardInfo>(eStateOrigin::PLAYER_LEVEL, rewards, "", eMPRewardConfirmation::SUCCESS);
    info->fromPlayerLevelState = true;
    App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void MPPlayerLevelState::UIFinishedHandler() {
    // Emptying the shared pointer first makes a second FinishedEvent harmless, as it finds null.
    const auto info = std::exchange(MPSharedStateInfo::playerLevelInfo, nullptr);
    if (info) AfterBattle::GoOn(info->origin | eStateOrigin::PLAYER_LEVEL, info->battlePlayerData);
}
