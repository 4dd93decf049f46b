/*
 * Connects the deck editor's widgets to the profile and to the screens around it: each event of
 * the UI ends here in a save, a popup or a change of state. A release takes two steps. The first
 * keeps the chosen creatures in _toRelease and asks the player, the second acts on the answer. The
 * next screens read their input from SharedStatInfo, so it is filled before GoTo is called.
 */
#include "campaign/storage/StorageEditDeckState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/storage/StorageEditDeckUI.h"
#include "content/KibboDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StorageEditDeckState);

void StorageEditDeckState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageEditDeck/StorageEditDeck";
    showLoadingScreen = true;
}

StorageEditDeckUI* StorageEditDeckState::editDeckUI() const { return static_cast<StorageEditDeckUI*>(ui()); }

void StorageEditDeckState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // The base class has to build the UI first, since editDeckUI() only casts what ui() returns.
    // storageDecksInfo must already be set, with the deck's index in it, when this state opens.
    editDeckUI()->SetUp(SharedStatInfo::storageDecksInfo->editDeckIndex);
}

void StorageEditDeckState::AddEvents() {
    Listen(editDeckUI()->ReleaseEvent, &StorageEditDeckState::UIReleaseHandler);
    Listen(editDeckUI()->StatsEvent, &StorageEditDeckState::UIStatsHandler);
    Listen(editDeckUI()->CompareEvent, &StorageEditDeckState::UICompareHandler);
    Listen(editDeckUI()->DeckChangedEvent, &StorageEditDeckState::UIDeckChangedHandler);
    Listen(editDeckUI()->BackEvent, &StorageEditDeckState::UIBackHandler);
}

void StorageEditDeckState::UIReleaseHandler(const KibboList& kibboDatas) {
    // Copied, because the answer comes later, when the list that the UI passed by reference is
    // gone.
    _toRelease = kibboDatas;
    const std::string question =
        kibboDatas.size() == 1
            ? Format(TextDefs::KIBBO_STATS_RELEASE_DESCRIPTION(), KibboDefs::Name(kibboDatas.front()->id))
            : StorageReworkDefs::STORAGE_RELEASE_MULTIPLE_KIBBOS();
    // The popup doesn't close by itself on an answer here: the handler either closes it or uses it
    // again for the refusals.
    auto* popup = App::states->Get<GenericPopupState>();
    popup->AskAndStay(question, {ToText(TextDefs::KIBBO_STATS_RELEASE_BTN())}, true,
                      {this, &StorageEditDeckState::ReleaseConfirmButtonClickedHandler});
    popup->MarkDangerous(1);
}

void StorageEditDeckState::ReleaseConfirmButtonClickedHandler(int buttonIndex) {
    // Emptied before the answer is looked at, so a "no" leaves nothing behind for the next
    // question.
    const KibboList toRelease = std::exchange(_toRelease, {});
    if (buttonIndex != 1) return App::states->ClosePopup();

    std::string refusals;
    // A refusal doesn't end the loop. If the second of three creatures is refused, the third is
    // still tried, and the popup then shows one line of text.
    for (const auto& kibboData : toRelease) {
        if (const auto refusal = PlayerDefs::TryReleaseKibbo(kibboData)) refusals += *refusal + "\n";
    }
    editDeckUI()->RefreshKibboCells();
    editDeckUI()->ShowMessage(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL()));
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    if (refusals.empty()) App::states->ClosePopup();
    else App::states->Get<GenericPopupState>()->Tell(refusals);
}

void StorageEditDeckState::UIStatsHandler(const std::shared_ptr<KibboData>& kibboData) {
    SharedStatInfo::kibboStatsInfo = std::make_shared<KibboStatsInfo>(KibboStatsInfo{kibboData});
    App::states->GoTo("KibboStatsState");
}

void StorageEditDeckState::UICompareHandler(const std::shared_ptr<KibboData>& kibboA,
                                            const std::shared_ptr<KibboData>& kibboB) {
    SharedStatInfo::kibboCompareInfo = std::make_shared<KibboCompareInfo>(KibboCompareInfo{kibboA, kibboB});
    App::states->GoTo("KibboCompareState");
}

void StorageEditDeckState::UIDeckChangedHandler() { SaveDataController::Get().Save(eSaveDataType::PLAYER); }

void StorageEditDeckState::UIBackHandler() {
    // Reset only on the way back. The handlers for stats and comparison leave the selection mode
    // and the filters alone, so these outlast a visit to those screens.
    StorageDecksInfo& info = *SharedStatInfo::storageDecksInfo;
    info.isMultiSelectEnabled = false;
    info.filterStates = nullptr;
    SharedStatInfo::kibboCompareInfo = nullptr;
    App::states->GoBack();
}
