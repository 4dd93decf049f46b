#include "app/ComingLaterState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(ComingLaterUI);

void ComingLaterState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/ComingLater/ComingLater";
}

void ComingLaterState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    dynamic_cast<ComingLaterUI&>(*_ui).SetScreen(_name);
    Start(ActivateComplete());
}

void ComingLaterUI::Describe(ComponentType& type) {
    type.Field("title", &ComingLaterUI::_title);
    type.Handler("GoBack", &ComingLaterUI::GoBack);
}

void ComingLaterUI::GoBack() {
    if (App::states->backStackSize() > 0) App::states->SetBack(Fade(), Fade(), eStateAction::DEACTIVATE_CURRENT);
    else App::states->ChangeTo("MainMenuState");
}
