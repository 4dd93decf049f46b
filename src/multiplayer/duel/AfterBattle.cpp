/*
 * Chooses the next screen after an online battle. Each call takes the first step that the battle
 * data requires and the player hasn't passed, fills that screen's shared info and opens it; with
 * nothing left, or no data, it leads to the world. The info carries the origin, and mostly the
 * battle data, for the screen to go on with.
 */
#include "multiplayer/duel/AfterBattle.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "services/IronSourceController.h"

static void Show(const char* screen) {
    App::states->Set(screen, WhiteFade(.05f), WhiteFade(.2f), false, eStateAction::DEACTIVATE_CURRENT);
}

void AfterBattle::GoOn(eStateOrigin origin, const std::shared_ptr<MPBattleTurnOpponentData>& brought) {
    using enum eStateOrigin;
    if (!brought) return App::states->ChangeTo("MPWorldState");
    // True if origin shares a flag with the given screens. Each test also names the later screens,
    // so coming from REWARD skips the attacks to learn even if LEARN_ATTACK isn't set.
    const auto isPast = [origin](eStateOrigin screens) { return (origin & screens) != NONE; };
    const std::string& world = MPSharedStateInfo::worldInfo->worldId;
    const bool isAdvertReady = App::ironSource->isInitalised() && App::ironSource->isAdAvailable();

    if (brought->IsAttacksToLearnStateRequired() && !isPast(LEARN_ATTACK | REWARD | PLAYER_LEVEL)) {
        // A reference to the shared pointer itself, so the fields below fill the info that the
        // screen will read.
        auto& info = MPSharedStateInfo::learnAttacksInfo = std::make_shared<MPLearnAttacksInfo>(origin);
        info->backgroundId = world;
        info->attacksToLearnData = brought->attacksToLearnData;
        info->battlePlayerData = brought;
        Show("MPLearnAttacksState");
    } else if (brought->IsRewardStateRequired() && !isPast(REWARD | PLAYER_LEVEL)) {
        MPSharedStateInfo::rewardInfo = std::make_shared<MPRewardInfo>(origin, brought, brought->rewardDatas);
        Show("MPRewardState");
    } else if (brought->IsPlayerLevelStateRequired() && !isPast(PLAYER_LEVEL)) {
        auto& info = MPSharedStateInfo::playerLevelInfo = std::make_shared<MPPlayerLevelInfo>(origin);
        info->backgroundId = world;
        info->playerXpData = brought->playerXpData;
        info->battlePlayerData = brought;
        Show("MPPlayerLevelState");
    } else if (brought->IsVideoRewardStateRequired(isAdvertReady)) {
        auto& info = MPSharedStateInfo::videoRewardGlimmetInfo = std::make_shared<MPVideoRewardGlimmetInfo>(origin);
        info->data = brought->videoRewardGlimmetsData;
        App::states->Replace("MPVideoRewardGlimmetState");
    } else {
        App::states->ChangeTo("MPWorldState");
    }
}
