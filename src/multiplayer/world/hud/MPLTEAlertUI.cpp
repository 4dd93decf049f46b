/*
 * Turns the phase of a limited-time event into an icon and decides whether its alert is on screen.
 * OnLTEStateChanged hands the event to the button first and then lets TweenIn have the last word.
 * An event in another world hides the alert at once, while a phase other than BUILD_UP or ACTIVE
 * slides it out.
 */
#include "multiplayer/world/hud/MPLTEAlertUI.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPZoraSaleData.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/LTEFTUE.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"

REGISTER_COMPONENT(MPLTEAlertButtonUI);
REGISTER_COMPONENT(MPLTEAlertUI);

void MPLTEAlertButtonUI::SetUp() {
    AlertIconUI::SetUp();
    if (const auto& events = App::net->room->limitedTimeEvents; !events.empty()) OnChangeAlertState(events.front());
}

void MPLTEAlertButtonUI::OnChangeAlertState(const std::shared_ptr<MPLTEEventData>& lteData) {
    // SetAlertSprites reads the icon names from _lteData, so it has to be in place before the
    // state changes.
    _lteData = lteData;
    ChangeState(static_cast<int>(lteData->phase), lteData->nextStateTimestamp.seconds);
}

bool MPLTEAlertButtonUI::IsShownIn(int state) const {
    return state >= static_cast<int>(eLTEPhase::BUILD_UP) && state <= static_cast<int>(eLTEPhase::GRACE_KICKOUT);
}

void MPLTEAlertButtonUI::SetAlertSprites(int state) {
    const auto phase = static_cast<eLTEPhase>(state);
    // GRACE_KICKOUT counts as shown but loads nothing here, so the previous picture stays.
    if (phase != eLTEPhase::BUILD_UP && phase != eLTEPhase::ACTIVE) return;
    const std::string path = "Sprites/Shared/LTE/AlertIcons/" + (phase == eLTEPhase::ACTIVE
        ? _lteData->GetActiveAlertIconName()
        : _lteData->GetBuildUpAlertIconName());
    ShowSprites(path, path + "_Pressed");
}

bool MPLTEAlertUI::IsHere(const MPLTEEventData& lteData) {
    return std::to_string(lteData.dimension_id) == MPSharedStateInfo::worldInfo->worldId;
}

void MPLTEAlertUI::OnLTEStateChanged(const std::shared_ptr<MPLTEEventData>& lteData) {
    if (!IsHere(*lteData)) return SetPositionOut();
    if (lteData->phase != eLTEPhase::BUILD_UP && lteData->phase != eLTEPhase::ACTIVE) return TweenOut();
    static_cast<MPLTEAlertButtonUI&>(*_button).OnChangeAlertState(lteData);
    TweenIn(*lteData);
}

void MPLTEAlertUI::TweenIn(const MPLTEEventData& lteData) {
    // A Zora sale, told by its type, stays hidden until LTEFTUE reports that step finished, and
    // again once its phase is past ACTIVE.
    if (dynamic_cast<const MPZoraSaleData*>(&lteData) && (lteData.phase > eLTEPhase::ACTIVE || !LTEFTUE::isZoraSaleActiveFTUESansButtonFinished()))
        return SetPositionOut();
    if (!lteData.isInFinishedState()) AlertUI::TweenIn();
}
