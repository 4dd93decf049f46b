#include "multiplayer/collection/MPKibbodexEntryState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/KibbodexEntryUI.h"

REGISTER_COMPONENT(MPKibbodexEntryState);

void MPKibbodexEntryState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibbodexEntry/MPKibbodexEntry";
}

void MPKibbodexEntryState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const MPKibbodexEntryInfo& info = *MPSharedStateInfo::kibbodexEntryInfo;
    auto& entry = static_cast<KibbodexEntryUI&>(*ui());
    entry.SetUp(MPKibboDefs::GetSpecies(info.selectedKibboId), info.mod);
    entry.BackEvent.Add(this, &MPKibbodexEntryState::UIBackHandler);
}

void MPKibbodexEntryState::UIBackHandler() {
    MPSharedStateInfo::kibbodexEntryInfo = nullptr;
    App::states->GoBack();
}
