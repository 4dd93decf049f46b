/*
 * Drives a bot along its path in each late update, but only while its state is WORLD. A random
 * stop comes first and holds back all else, then the countdown to the next one, then turning back,
 * and last the walk to the current path cell.
 */
#include "multiplayer/world/nodes/MPBotNode.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPBotPathDefs.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"

REGISTER_COMPONENT(MPBotNode);

void MPBotNode::SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) {
    MPPersonNode::SetUpWithData(std::move(opponentData), direction);
    if (_characterMoveModule) _characterMoveModule->SetZDepth(MPNodeCharacterMoveModule::kUserZDepth);
    _reverseCountdown = static_cast<float>(MPBotPathDefs::GetNewReverseCountdown());
    _randomStopCountdown = static_cast<float>(MPBotPathDefs::GetNewRandomStopCountdown());
}

void MPBotNode::RefreshState() {
    MPPersonNode::RefreshState();
    if (data()->state != eMPOpponentState::WORLD) StopForceMove();
}

bool MPBotNode::IsInTheWay() const {
    if (moveModule->IsSharingCell()) return true;
    return std::ranges::any_of(kDirections, [place = Coord::GetPositionFromCoord(moveModule->coord)](eDirection way) {
        const MPNode* met = MPNode::On(NodeUtils::GetCollidingWithInteractionPoint(place, way));
        // An empty place gives null and a person is passed over, so only other nodes count.
        return met && !dynamic_cast<const MPPersonNode*>(met);
    });
}

void MPBotNode::OnLateUpdate() {
    const auto bot = botData();
    if (!bot || !moveModule || bot->state != eMPOpponentState::WORLD) return;
    const float seconds = Engine::Get().clock.delta;
    if (_randomStopTimer > 0) {
        // Being in the way ends the stop at once; the bot can walk on from the next update.
        _randomStopTimer = IsInTheWay() ? 0 : _randomStopTimer - seconds;
        return;
    }
    // This countdown runs only while walking. If it ends where the bot is in the way, it stays at
    // or below 0, and the stop comes at the next moving update that finds it clear.
    if (moveModule->isMoving && (_randomStopCountdown -= seconds) <= 0 && !IsInTheWay()) {
        StopForceMove();
        _randomStopTimer = static_cast<float>(MPBotPathDefs::GetNewRandomStopTime());
        _randomStopCountdown = static_cast<float>(MPBotPathDefs::GetNewRandomStopCountdown());
        return;
    }
    if ((_reverseCountdown -= seconds) <= 0) {
        bot->ReversePath();
        _reverseCountdown = static_cast<float>(MPBotPathDefs::GetNewReverseCountdown());
    }
    if (isForcedMoving || moveModule->isMoving) return;
    const Coord goal = bot->GetCurrentPathCoord().coord;
    if (moveModule->coord == goal) {
        // With 2 left on the timer the bot stands at its goal for 2 seconds, less if it gets in
        // the way, before the path moves on.
        if (_definedStopTimer > 0 && !IsInTheWay()) {
            _definedStopTimer -= seconds;
            return;
        }
        _definedStopTimer = bot->IncrementPath(false).stopDelay;
    }
    StartForceMove(bot->GetCurrentPathCoord().coord);
}
