#pragma once

#include <string>
#include <vector>

#include "app/StateBase.h"

class GenericPopupUI;

// The common popup: a text with any number of buttons, over whatever screen shows. Buttons report their place from 1
// on; 0 is the close button or the back key.
class GenericPopupState : public StateBase {
public:
    Event<int> ButtonClickedEvent;  // until SetDisplayValues begins another question
    bool allowBackingOut = false;  // the back key closes it even without a close button

    void SetDisplayValues(std::string text, std::vector<std::string> buttons, bool showCloseBtn, bool showWaiting,
                          bool showCouponHolder);
    // For what can't be undone. Call it once the popup has its text and buttons.
    void MarkDangerous(int buttonIndex);
    virtual void ButtonClickedHandler(int buttonIndex);
    // A ready-made listener that closes the popup.
    void GenericBackButtonPressed(int buttonIndex);

    // Opens the popup over the current screen and answers the button pressed, once the popup is closing.
    void Ask(std::string text, std::vector<std::string> buttons, bool showCloseBtn, Callback<int> answered);
    // The same, but the popup stays for what follows: another question, Wait, Tell or ClosePopup.
    void AskAndStay(std::string text, std::vector<std::string> buttons, bool showCloseBtn, Callback<int> answered);
    // Keeps the player waiting, in the popup that shows or in a new one; ends once the text can be seen. Then it is
    // time for the work, and for Tell or ClosePopup.
    Steps Wait(std::string text);
    // Tells how it went, in the same popup, until the player closes it.
    void Tell(std::string text);

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;

private:
    GenericPopupUI* popup() const;
    void Show();
    void AnswerHandler(int buttonIndex);

    std::string _text;
    std::vector<std::string> _buttons;
    int _dangerousButton = 0;
    bool _showCloseBtn = false, _showWaiting = false, _showCouponHolder = false;
    Callback<int> _answered;
};
