/*
 * Runs the page of a single Kibbo, which it reads from SharedStatInfo::kibboStatsInfo. A release
 * takes several steps: a popup asks, the confirm handler releases and saves, and Uncache then
 * starts the way back. The shared info has to stay until UIBackHandler, since the release and
 * about handlers read the Kibbo from it.
 */
#include "campaign/screens/KibboStatsState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibboStatsUI.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(KibboStatsState);

void KibboStatsState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboStats/KibboStats";
}

KibboStatsUI* KibboStatsState::stats() const { return static_cast<KibboStatsUI*>(ui()); }

void KibboStatsState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const KibboStatsInfo& info = *SharedStatInfo::kibboStatsInfo;
    // That a battleInfo exists is what tells the page that a battle is on.
    stats()->SetUp(info.selectedKibboData, SharedStatInfo::battleInfo != nullptr, info.hideReleaseBtn);
}

void KibboStatsState::AddEvents() {
    Listen(stats()->ReleaseEvent, &KibboStatsState::UIReleaseHandler);
    Listen(stats()->AboutEvent, &KibboStatsState::UIAboutHandler);
    Listen(stats()->BackEvent, &KibboStatsState::UIBackHandler);
}

void KibboStatsState::UIReleaseHandler() {
    const auto name = KibboDefs::Name(SharedStatInfo::kibboStatsInfo->selectedKibboData->id);
    App::states->Get<GenericPopupState>()->Ask(Format(TextDefs::KIBBO_STATS_RELEASE_DESCRIPTION(), name),
                                               {ToText(TextDefs::KIBBO_STATS_RELEASE_BTN())}, true,
                                               {this, &KibboStatsState::ReleaseConfirmButtonClickedHandler});
    // Button 1 is the one that confirms, the same index that ReleaseConfirmButtonClickedHandler
    // checks for.
    App::states->Get<GenericPopupState>()->MarkDangerous(1);
}

void KibboStatsState::ReleaseConfirmButtonClickedHandler(int buttonIndex) {
    if (buttonIndex != 1) return;
    const auto kibboData = SharedStatInfo::kibboStatsInfo->selectedKibboData;
    // A refusal is shown as a message and ends the release: nothing is saved and _isReleased stays
    // false, so the page remains open.
    if (const auto refusal = PlayerDefs::TryReleaseKibbo(kibboData)) return stats()->ShowMessage(*refusal);
    if (SharedStatInfo::partyInfo) {
        PartyInfo& party = *SharedStatInfo::partyInfo;
        std::erase(party.kibboDatas, kibboData);
        // Either pointer could still refer to the released Kibbo, so both are reset along with the
        // entry in the list.
        party.startingKibboData = party.selectedKibboData = nullptr;
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    _isReleased = true;
}

// The popup has closed.
void KibboStatsState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    // The exchange also resets the flag, so that one release leads back once and later popups
    // leave the page open.
    if (std::exchange(_isReleased, false)) Start(GoBackAfterRelease());
}

Steps KibboStatsState::GoBackAfterRelease() {
    // Waiting lets Uncache return before the state is left.
    co_await EndOfFrame();
    UIBackHandler();
}

void KibboStatsState::UIAboutHandler() {
    // The entry page gets just the species ID. kibboStatsInfo is kept, so this page still has its
    // Kibbo afterwards.
    SharedStatInfo::kibbodexEntryInfo =
        std::make_shared<KibbodexEntryInfo>(KibbodexEntryInfo{SharedStatInfo::kibboStatsInfo->selectedKibboData->id});
    App::states->GoTo("KibbodexEntryState");
}

void KibboStatsState::UIBackHandler() {
    SharedStatInfo::kibboStatsInfo = nullptr;
    App::states->GoBack();
}
