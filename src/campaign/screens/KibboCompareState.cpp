#include "campaign/screens/KibboCompareState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibboCompareUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboCompareState);

void KibboCompareState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboComparison/KibboCompare";
}

void KibboCompareState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
}

void KibboCompareState::CreateUI(SceneObject& container) {
    StateBase::CreateUI(container);
    auto& compare = static_cast<KibboCompareUI&>(*ui());
    compare.SetUp(SharedStatInfo::kibboCompareInfo->kibboA, SharedStatInfo::kibboCompareInfo->kibboB);
    compare.BackEvent.Add(this, &KibboCompareState::UIBackHandler);
}

void KibboCompareState::UIBackHandler() { App::states->GoBack(); }
