#include "multiplayer/hints/MPTutorialPopupState.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(MPTutorialPopupState);
REGISTER_COMPONENT(MPTutorialPopupUI);

void MPTutorialPopupState::OnCreate() {
    StateBase::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Multiplayer/MPTutorialPopup/MPTutorialPopup";
}

void MPTutorialPopupState::SetDisplayValues(std::string text) {
    _text = std::move(text);
    if (auto* popup = dynamic_cast<MPTutorialPopupUI*>(ui())) popup->SetText(_text);
}

void MPTutorialPopupState::Show(std::string text, Callback<> onClosed) {
    SetDisplayValues(std::move(text));
    _onClosed = std::move(onClosed);
    App::states->OpenPopup(name());
}

void MPTutorialPopupState::Create() {
    PlainState::Create();
    SetDisplayValues(_text);
}

void MPTutorialPopupState::AddEvents() {
    auto& popup = dynamic_cast<MPTutorialPopupUI&>(*ui());
    popup.CloseButtonClickedEvent.Add(this, &MPTutorialPopupState::CloseButtonClickedHandler);
}

void MPTutorialPopupState::CloseButtonClickedHandler() {
    std::exchange(_onClosed, {})();
    App::states->ClosePopup();
}

void MPTutorialPopupUI::Describe(ComponentType& type) {
    type.Handler("ButtonClicked", &MPTutorialPopupUI::ButtonClickedHandler);
}

void MPTutorialPopupUI::SetText(const std::string& text) { Part<Label>("Box/Label").SetText(text); }

void MPTutorialPopupUI::ButtonClickedHandler() {
    PlayButtonSound();
    CloseButtonClickedEvent();
}
