/*
 * Drives the page about the Kibbo in kibboStatsInfo, which the opener fills beforehand. The page's
 * events come back here: a release goes through Releasing, a lock goes to the server, and About
 * opens the species entry. The handlers read kibboStatsInfo anew each time, so it has to stay set
 * until UIBackHandler clears it.
 */
#include "multiplayer/collection/MPKibboStatsState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/collection/MPKibboStatsUI.h"
#include "multiplayer/collection/Releasing.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(MPKibboStatsState);

void MPKibboStatsState::OnCreate() {
    TurnScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibboStats/MPKibboStats";
}

MPKibboStatsUI* MPKibboStatsState::stats() const { return static_cast<MPKibboStatsUI*>(ui()); }

void MPKibboStatsState::CreateUI(SceneObject& container) {
    TurnScreen::CreateUI(container);
    const MPKibboStatsInfo& info = *MPSharedStateInfo::kibboStatsInfo;
    stats()->SetUp(info.kibboData, info.allowRelease, info.allowLock);
}

void MPKibboStatsState::AddEvents() {
    TurnScreen::AddEvents();
    Listen(stats()->ReleaseEvent, &MPKibboStatsState::UIReleaseHandler);
    Listen(stats()->AboutEvent, &MPKibboStatsState::UIAboutHandler);
    Listen(stats()->LockEvent, &MPKibboStatsState::UILockHandler);
    Listen(stats()->BackEvent, &MPKibboStatsState::UIBackHandler);
}

// Past the party, and the bag if the player came by it.
void MPKibboStatsState::LeaveForTurn() {
    App::states->DropLastFromBackStack();
    // The origin must be read before UIBackHandler, which lets go of the info that holds it.
    if (MPSharedStateInfo::kibboStatsInfo->IfOrigin(eStateOrigin::BAG)) App::states->DropLastFromBackStack();
    UIBackHandler();
}

void MPKibboStatsState::UIReleaseHandler() {
    // A refusal brings its own text to show, and the release isn't started.
    if (const auto refusal = Releasing::Refusal({MPSharedStateInfo::kibboStatsInfo->kibboData}))
        return stats()->ShowMessage(*refusal);
    Start(Release());
}

Steps MPKibboStatsState::Release() {
    const Reply<bool> isGone;
    co_await Releasing::Ask({MPSharedStateInfo::kibboStatsInfo->kibboData}, isGone);
    // The reply can still be empty after Ask, so HasCome guards the dereference. The page closes
    // only on a yes.
    if (isGone.HasCome() && *isGone) co_await App::states->SetBackFromPopup(Fade(), Fade());
}

void MPKibboStatsState::UILockHandler() {
    const MPOpponentKibboData& kibbo = *MPSharedStateInfo::kibboStatsInfo->kibboData;
    stats()->ShowMessage(ToText(MPTextDefs::MP_KIBBO_STATS_LOCK_WAIT()));
    // Keeps a second press from asking for another change before LockedHandler has run.
    stats()->ActivateInput(false);
    // Asks for the opposite of the present state, so the one button both locks and unlocks.
    App::net->player->LockKibbo(kibbo.netId, !kibbo.isLocked, {this, &MPKibboStatsState::LockedHandler});
}

void MPKibboStatsState::LockedHandler(eReleaseKibboError error) {
    stats()->ActivateInput(true);
    // SetLabels replaces the waiting message with the usual line and also refreshes the page,
    // which brings the sheet and the lock button up to date.
    if (error == eReleaseKibboError::NONE) stats()->SetLabels();
    else stats()->ShowMessage(ToText(MPTextDefs::MP_KIBBO_STATS_RELEASE_FAIL_ERROR()));
}

void MPKibboStatsState::UIAboutHandler() {
    const MPKibboStatsInfo& info = *MPSharedStateInfo::kibboStatsInfo;
    // Origins are flags that add up. A player who came by the bag keeps that flag next to
    // KIBBO_STATS, and the entry page needs it to know how many states to drop when a turn comes.
    auto entry = std::make_shared<MPKibbodexEntryInfo>(info.origin | eStateOrigin::KIBBO_STATS);
    entry->selectedKibboId = info.kibboData->id;
    entry->mod = info.kibboData->variant();
    MPSharedStateInfo::kibbodexEntryInfo = std::move(entry);
    App::states->GoTo("MPKibbodexEntryState");
}

void MPKibboStatsState::UIBackHandler() {
    MPSharedStateInfo::kibboStatsInfo = nullptr;
    App::states->GoBack();
}
