/*
 * Runs the screen where a Kibbo is picked for the lab. The choice travels to KibboLabAttacksState
 * in SharedStatInfo::labsInfo, which Activate provides and UIBackHandler drops.
 */
#include "campaign/screens/KibboLabPartyState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibboLabPartyUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboLabPartyState);

void KibboLabPartyState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboLabParty/KibboLabParty";
}

KibboLabPartyUI* KibboLabPartyState::party() const { return static_cast<KibboLabPartyUI*>(ui()); }

void KibboLabPartyState::Activate(SceneObject& container, Transition transInInfo) {
    // An existing LabsInfo is kept, along with the selection in it.
    if (!SharedStatInfo::labsInfo) SharedStatInfo::labsInfo = std::make_shared<LabsInfo>();
    PlainState::Activate(container, std::move(transInInfo));
}

void KibboLabPartyState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    party()->SetUp();
}

void KibboLabPartyState::AddEvents() {
    Listen(party()->KibboSelectedEvent, &KibboLabPartyState::UIKibboSelectedHandler);
    Listen(party()->BackEvent, &KibboLabPartyState::UIBackHandler);
}

void KibboLabPartyState::UIKibboSelectedHandler(const std::shared_ptr<KibboData>& kibboData) {
    // Stored before GoTo, so that the next state can find it.
    SharedStatInfo::labsInfo->selectedKibboData = kibboData;
    App::states->GoTo("KibboLabAttacksState");
}

void KibboLabPartyState::UIBackHandler() {
    // Dropped on the way out, so that the next Activate starts with a new LabsInfo.
    SharedStatInfo::labsInfo = nullptr;
    App::states->GoBack();
}
