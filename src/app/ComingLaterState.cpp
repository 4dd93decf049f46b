#include "app/ComingLaterState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(ComingLaterUI);

void ComingLaterState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/ComingLater/ComingLater";
}

void ComingLaterState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    _ui->SetLabels();
    Start(ActivateComplete());
}

void ComingLaterUI::Describe(ComponentType& type) {
    type.Handler("GoBack", &ComingLaterUI::GoBack);
}

void ComingLaterUI::SetLabels() {
    UIBase::SetLabels();
    Part<Label>("Panel/Title").SetText(LocalizedText{"COMING_LATER_TITLE"}());
    Part<Label>("Panel/Text").SetText(LocalizedText{"COMING_LATER_TEXT"}());
    Part<Label>("Panel/Back/Label").SetText(TextDefs::PAUSE_MENU_BTN_BACK());
}

void ComingLaterUI::GoBack() {
    // With an empty back stack there is nothing to return to, so the main menu is the way out.
    if (App::states->backStackSize() > 0) App::states->GoBack();
    else App::states->ChangeTo("MainMenuState");
}
