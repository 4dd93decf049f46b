/*
 * Runs a Kibbo's moods as a small state machine. Walking into its trigger starts a flight,
 * OnUpdate counts the flight and the rest after it down, and interactionTrigger decides whether it
 * then flees again or calms down. The SetState methods first clear the old state's icon through
 * LeaveState, then set the new state and pass the movement on to the wander module, if there is
 * one. Fainting comes from the Kibbo's data and has no countdown.
 */
#include "campaign/world/nodes/KibboNode.h"

#include "content/KibboDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboNode);

void KibboNode::OnCreate() {
    const SceneObject* icons = object().Find("Icons");
    _icons = icons ? icons->Get<KibboNodeIcons>() : nullptr;
    _interactionPointRun = object().Find("InteractionPointRun");
}

void KibboNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    // Taken before newData is moved away. It stays null for a record that isn't a KibboData, and
    // such a node can't count as fainted.
    _kibboData = std::dynamic_pointer_cast<KibboData>(newData);
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    if (_icons) _icons->SetUp(data() ? KibboDefs::Division(data()->id) : 0);
    RefreshStatus();
}

void KibboNode::OnStart() {
    // An active run point marks a wild one. OpponentNode::AddKibbo switches that point off only
    // after SetUp, so asking there would be too early.
    const bool isWild =
        !aiFollowModule && aiWanderModule && _interactionPointRun && _interactionPointRun->isActiveSelf();
    if (isWild && _kibboData && _kibboData->isFainted()) object().Destroy();
}

void KibboNode::RefreshAssetID() {
    if (data() && !data()->id.empty()) assetID = KibboDefs::AssetID(data()->id);
}

void KibboNode::RefreshStatus() {
    if (_kibboData && _kibboData->isFainted()) SetStateFainted();
}

void KibboNode::ShowDivisionIcon(bool show) {
    if (_icons) _icons->ShowDivisionIcon(show);
}

void KibboNode::ActivateInteractionPoint(bool show) {
    AdvancedNode::ActivateInteractionPoint(show);
    if (_interactionPointRun) _interactionPointRun->SetActive(show);
}

void KibboNode::InteractionStarted(eDirection toPlayer, bool isTrigger) {
    if (!isTrigger) {
        // Talking to it ends a flight or a rest at once.
        SetStateNormal();
        return AdvancedNode::InteractionStarted(toPlayer, isTrigger);
    }
    interactionTrigger = true;
    // One that already flees, rests or has fainted isn't started anew, but the flag set above
    // still counts when its rest ends.
    if (_state == eKibboNodeState::NORMAL) SetStateErratic(toPlayer, _kErraticDelay);
}

void KibboNode::OnUpdate() {
    if (_state != eKibboNodeState::ERRATIC && _state != eKibboNodeState::EXHAUSTED) return;
    _stateCountdown -= Engine::Get().clock.delta;
    if (_stateCountdown > 0) return;
    // With a player who stays near, it flees for 4.5 seconds, rests for 3 and flees again, this
    // time without a direction or delay. Once the player has gone, the rest ends in the normal
    // state.
    if (_state == eKibboNodeState::ERRATIC) SetStateExhausted();
    else if (interactionTrigger) SetStateErratic(eDirection::NONE, 0);
    else SetStateNormal();
}

// Has to run before _state is overwritten, because the old state tells which icon to take away.
void KibboNode::LeaveState() {
    if (!_icons) return;
    if (_state == eKibboNodeState::FAINTED) _icons->SetFaintedIconState(false);
    if (_state == eKibboNodeState::ERRATIC) _icons->TweenErraticIconOut();
    if (_state == eKibboNodeState::EXHAUSTED) _icons->TweenExhaustedIconOut();
}

void KibboNode::SetStateNormal() {
    LeaveState();
    _state = eKibboNodeState::NORMAL;
    if (aiWanderModule) aiWanderModule->SetStateNormal();
}

void KibboNode::SetStateErratic(eDirection awayFrom, float delay) {
    LeaveState();
    _state = eKibboNodeState::ERRATIC;
    // Counts from now, while the delay goes only to the wander module: a start .8 seconds late is
    // still part of the 4.5.
    _stateCountdown = _kErraticCountdown;
    if (_icons) _icons->TweenErraticIconIn();
    if (!aiWanderModule) return;
    aiWanderModule->SetEnabled(true);
    aiWanderModule->SetStateErratic(awayFrom, delay);
}

void KibboNode::SetStateExhausted() {
    LeaveState();
    _state = eKibboNodeState::EXHAUSTED;
    _stateCountdown = _kExhaustedCountdown;
    if (_icons) _icons->TweenExhaustedIconIn();
    if (!aiWanderModule) return;
    aiWanderModule->SetEnabled(true);
    aiWanderModule->SetStateExhausted();
}

void KibboNode::SetStateFainted() {
    LeaveState();
    _state = eKibboNodeState::FAINTED;
    if (_icons) _icons->SetFaintedIconState(true);
}
