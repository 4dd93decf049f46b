#include "campaign/screens/KibbodexEntryState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibbodexEntryUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibbodexEntryState);

void KibbodexEntryState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibbodexEntry/KibbodexEntry";
}

void KibbodexEntryState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& entry = static_cast<KibbodexEntryUI&>(*ui());
    entry.SetUp(SharedStatInfo::kibbodexEntryInfo->selectedKibboID);
    entry.BackEvent.Add(this, &KibbodexEntryState::UIBackHandler);
}

void KibbodexEntryState::UIBackHandler() {
    SharedStatInfo::kibbodexEntryInfo = nullptr;
    App::states->GoBack();
}
