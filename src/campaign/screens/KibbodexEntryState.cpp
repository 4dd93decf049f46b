#include "campaign/screens/KibbodexEntryState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibbodexEntryUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibbodexEntryState);

void KibbodexEntryState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/KibbodexEntry/KibbodexEntry";
}

void KibbodexEntryState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
}

void KibbodexEntryState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    auto& entry = static_cast<KibbodexEntryUI&>(*ui());
    entry.SetUp(SharedStatInfo::kibbodexEntryInfo->selectedKibboID);
    entry.BackEvent.Add(this, &KibbodexEntryState::UIBackHandler);
}

void KibbodexEntryState::UIBackHandler() {
    SharedStatInfo::kibbodexEntryInfo = nullptr;
    App::states->GoBack();
}
