/*
 * Has the player confirm a merge of the two picked Kibbos, carries it out in the player's data and
 * passes the result back to the UI. The UI's CombineEvent opens the popup, the popup's answer
 * starts Combine, and Combine ends in either a refusal text or the UI's animation. The save is
 * requested before that animation starts, so the new Kibbo doesn't depend on it being played to
 * its end.
 */
#include "campaign/storage/StorageCombineState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "campaign/storage/StorageCombineUI.h"
#include "content/KibboDefs.h"
#include "content/SocialDefs.h"
#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(StorageCombineState);

void StorageCombineState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageCombine/StorageCombine";
    showLoadingScreen = true;
}

StorageCombineUI* StorageCombineState::combineUI() const { return static_cast<StorageCombineUI*>(ui()); }

void StorageCombineState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    combineUI()->SetUp();
}

void StorageCombineState::AddEvents() {
    Listen(combineUI()->CombineEvent, &StorageCombineState::UICombineHandler);
    Listen(combineUI()->BackEvent, &StorageCombineState::UIBackHandler);
}

void StorageCombineState::UICombineHandler(std::shared_ptr<KibboData> kibboData1,
                                           std::shared_ptr<KibboData> kibboData2) {
    auto* popup = App::states->Get<GenericPopupState>();
    popup->Ask(Format(TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_2(), KibboDefs::Name(kibboData1->id)),
               {ToText(TextDefs::KIBBO_STORAGE_COMBINE_BTN_COMBINE())}, true,
               {this, [=, this](int button) {
                    // Any answer but button 1 leaves both Kibbos as they are. The lambda holds the
                    // two pointers by value, so they stay valid while the popup is open.
                    if (button == 1) Start(Combine(kibboData1, kibboData2));
                }});
    popup->MarkDangerous(1);
}

Steps StorageCombineState::Combine(std::shared_ptr<KibboData> kibboData1, std::shared_ptr<KibboData> kibboData2) {
    // Both outcomes are shown in this UI, so the work waits until it can be seen.
    co_await UntilSeen(*combineUI());
    PlayerDefs::Refusal refusal;
    const auto combined = PlayerDefs::CombineKibboies(kibboData1, kibboData2, refusal);
    // Null means that nothing was combined: the dialogue gets the reason, and neither the
    // achievement nor the save is reached.
    if (!combined) co_return combineUI()->ShowMessage(refusal.value_or(""));
    Surroundings::Get().SubmitAchievement(SocialDefs::ACH_COMBINE_KIBBO, 100);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    combineUI()->CombineDatasComplete(combined);
}

void StorageCombineState::UIBackHandler() { App::states->GoBack(); }
