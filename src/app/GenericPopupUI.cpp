/*
 * Fills the popup's box and reports presses as numbers: the buttons from 1 on in the order given,
 * and 0 for CloseClicked or the back key. SetDisplayValues may run again on a box that is already
 * open, so it replaces the earlier buttons and lets ShowText measure the new text. Whether a 0
 * counts is decided by GenericPopupState, not here.
 */
#include "app/GenericPopupUI.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/Spinner.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(GenericPopupUI);

void GenericPopupUI::Describe(ComponentType& type) {
    type.Field("textLabel", &GenericPopupUI::_textLabel);
    type.Field("waiting", &GenericPopupUI::_waitingObj);
    type.Field("couponBar", &GenericPopupUI::_couponBar);
    type.Field("closeBtn", &GenericPopupUI::_closeBtn);
    type.Field("buttons", &GenericPopupUI::_buttonsTrans);
    type.Field("scroll", &GenericPopupUI::_scroll);
    type.Handler("CloseClicked", &GenericPopupUI::CloseClicked);
}

void GenericPopupUI::AddEvents() { Listen(App::states->BackButtonEvent, &GenericPopupUI::BackButtonHandler); }

void GenericPopupUI::SetDisplayValues(const std::string& text, const std::vector<std::string>& buttons,
                                      bool showCloseBtn, bool showWaiting, bool showCouponBar, int dangerousButton) {
    _waitingObj->SetActive(showWaiting);
    _closeBtn->SetActive(showCloseBtn);
    // Where there is nothing to choose, a touch anywhere will do.
    object().Get<Button>()->interactable = showCloseBtn && buttons.empty();
    _couponBar->SetActive(showCouponBar);
    Start(ShowText(text));

    // The list is emptied as the old buttons are destroyed, so it holds only those made below.
    for (const auto& button : std::exchange(_buttons, {})) button->Destroy();
    _buttonsTrans->SetActive(!buttons.empty());
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        const int index = static_cast<int>(i) + 1;
        // Danger goes before Primary. With two buttons and dangerousButton 2, the first looks
        // Primary and the second Danger; with 1, the first looks Danger and the second plain. 0
        // matches no button, as index starts at 1.
        const char* look = index == dangerousButton ? "Danger" : index == 1 ? "Primary" : "";
        // The last one stands first in its row.
        SceneObject* made = UI::Instantiate(std::string("UI/Shared/GenericPopup/PopupButton") + look,
                                            _buttonsTrans.get(), eUISibling::FIRST);
        made->Find("Label")->Get<Label>()->SetText(buttons[i]);
        // index is captured by value, so each button still reports its own number after the loop
        // has ended.
        made->Get<Button>()->pressed = {this, [this, index] { Click(index); }};
        _buttons.push_back(made);
    }
}

// The text stays hidden until the box has taken its size. A long one scrolls.
Steps GenericPopupUI::ShowText(std::string body) {
    _textLabel->color = Color::Clear;
    _textLabel->SetText(body);
    Transform& window = _scroll->object().transform();
    // The text must be set before its height is asked for. A height of 20 gives a window of 48,
    // 200 stays as it is, and 600 is cut to 480, with the rest reached by scrolling.
    window.SetSize({window.size().x, std::clamp(_textLabel->preferredHeight(), _minTextHeight, _maxTextHeight)});
    co_await NextFrame();
    _scroll->SetVerticalPosition(1);
    _textLabel->color = _originalColour;
}

void GenericPopupUI::ManualUpdate(float deltaTime) {
    if (_waitingObj->isActiveSelf()) Spin(*_waitingObj, deltaTime);
}

// CloseClicked comes through here as well, so the close button sounds like the others; the back
// key raises the event without a sound.
void GenericPopupUI::Click(int index) {
    PlayButtonSound();
    ButtonClickedEvent(index);
}

// The close button hears the key itself.
void GenericPopupUI::BackButtonHandler() {
    // With a close button showing, a report from here would make a second 0 for the same key.
    if (isInputActive() && !_closeBtn->isActiveSelf()) ButtonClickedEvent(0);
}
