/*
 * Keeps the text, buttons and flags of one question and hands them to the widgets once there are
 * some, so a question can be set before the popup opens. A press travels from the widgets' event
 * through ButtonClickedHandler to the state's own event, and from there to AnswerHandler or
 * GenericBackButtonPressed, which take themselves off it before they act. SetDisplayValues clears
 * that event, so listeners have to be added after it.
 */
#include "app/GenericPopupState.h"

#include "app/App.h"
#include "app/GenericPopupUI.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(GenericPopupState);

void GenericPopupState::OnCreate() {
    StateBase::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Shared/GenericPopup/GenericPopup";
}

GenericPopupUI* GenericPopupState::popup() const { return dynamic_cast<GenericPopupUI*>(_ui.get()); }

void GenericPopupState::SetDisplayValues(std::string text, std::vector<std::string> buttons, bool showCloseBtn,
                                         bool showWaiting, bool showCouponHolder) {
    _text = std::move(text);
    _buttons = std::move(buttons);
    _showCloseBtn = showCloseBtn;
    _showWaiting = showWaiting;
    _showCouponHolder = showCouponHolder;
    // Both belong to a single question, so MarkDangerous and allowBackingOut count only if they
    // are used after this call.
    _dangerousButton = 0;
    allowBackingOut = false;
    ButtonClickedEvent.Clear();  // who asked before hears no answers to this
    Show();
}

void GenericPopupState::Show() {
    // Nothing is lost by returning here: the values stay in the fields, and Activate shows them at
    // the next opening. A box that is on its way out keeps its old text.
    if (!popup() || IsTransitioningOut()) return;
    popup()->SetDisplayValues(_text, _buttons, _showCloseBtn, _showWaiting, _showCouponHolder, _dangerousButton);
}

void GenericPopupState::MarkDangerous(int buttonIndex) {
    _dangerousButton = buttonIndex;
    Show();
}

void GenericPopupState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Show();
    Start(ActivateComplete());
}

void GenericPopupState::AddEvents() {
    if (popup()) Listen(popup()->ButtonClickedEvent, &GenericPopupState::ButtonClickedHandler);
}

void GenericPopupState::ButtonClickedHandler(int buttonIndex) {
    // 0 passes only if the popup may be closed; other numbers always pass. During Wait, which has
    // no close button, the back key therefore does nothing unless allowBackingOut was set.
    if (buttonIndex != 0 || _showCloseBtn || allowBackingOut) ButtonClickedEvent(buttonIndex);
}

void GenericPopupState::GenericBackButtonPressed(int) {
    ButtonClickedEvent.Remove(this, &GenericPopupState::GenericBackButtonPressed);
    App::states->ClosePopup();
}

void GenericPopupState::Ask(std::string text, std::vector<std::string> buttons, bool showCloseBtn,
                            Callback<int> answered) {
    const auto close = [answered = std::move(answered)](int buttonIndex) {
        // Closing comes first, so that a popup opened by the answer isn't the one closed here.
        App::states->ClosePopup();
        answered(buttonIndex);
    };
    // The popup itself may close once more before it asks this.
    AskAndStay(std::move(text), std::move(buttons), showCloseBtn, {App::states, close});
}

void GenericPopupState::AskAndStay(std::string text, std::vector<std::string> buttons, bool showCloseBtn,
                                   Callback<int> answered) {
    SetDisplayValues(std::move(text), std::move(buttons), showCloseBtn, false, false);
    ButtonClickedEvent.Add(this, &GenericPopupState::AnswerHandler);
    _answered = std::move(answered);
    App::states->OpenPopup(name());
}

Steps GenericPopupState::Wait(std::string text) {
    SetDisplayValues(std::move(text), {}, false, true, false);
    App::states->OpenPopup(name());
    co_await Until([this] { return isInputActive; });
}

// Doesn't open the popup itself, so one should be showing already, as after Wait or AskAndStay.
void GenericPopupState::Tell(std::string text) {
    SetDisplayValues(std::move(text), {}, true, false, false);
    ButtonClickedEvent.Add(this, &GenericPopupState::GenericBackButtonPressed);
}

void GenericPopupState::AnswerHandler(int buttonIndex) {
    ButtonClickedEvent.Remove(this, &GenericPopupState::AnswerHandler);
    // The field is emptied before the call, as the answer may ask the next question and store a
    // new callback there.
    std::exchange(_answered, {})(buttonIndex);
}
