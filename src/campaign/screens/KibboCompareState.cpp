#include "campaign/screens/KibboCompareState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibboCompareUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboCompareState);

void KibboCompareState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboComparison/KibboCompare";
}

void KibboCompareState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& compare = static_cast<KibboCompareUI&>(*ui());
    compare.SetUp(SharedStatInfo::kibboCompareInfo->kibboA, SharedStatInfo::kibboCompareInfo->kibboB);
    compare.BackEvent.Add(this, &KibboCompareState::UIBackHandler);
}

void KibboCompareState::UIBackHandler() { App::states->GoBack(); }
