/*
 * Holds the widgets that the template assigns through Describe, and passes presses on through
 * ButtonClickedEvent. GenericPopupState supplies the contents and listens; nothing here closes the
 * popup.
 */
#pragma once

#include <string>
#include <vector>

#include "app/UIBase.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"

// The widgets of the common popup.
class GenericPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<int> ButtonClickedEvent;

    void SetDisplayValues(const std::string& text, const std::vector<std::string>& buttons, bool showCloseBtn,
                          bool showWaiting, bool showCouponBar, int dangerousButton);

    void AddEvents() override;
    // Has to run before the first ShowText, which makes the label clear: read later, the colour
    // could be the clear one, and the text would stay invisible.
    void LateAwake() override { _originalColour = _textLabel->color; }
    void ManualUpdate(float deltaTime) override;

private:
    Steps ShowText(std::string body);
    void Click(int index);
    void CloseClicked() { Click(0); }
    void BackButtonHandler();

    static constexpr float _minTextHeight = 48, _maxTextHeight = 480;

    Ref<Label> _textLabel;
    Ref<SceneObject> _waitingObj, _couponBar, _closeBtn, _buttonsTrans;
    Ref<ScrollView> _scroll;
    // Only the buttons made for the current question; the close button is a separate widget.
    std::vector<Ref<SceneObject>> _buttons;
    Color _originalColour;
};
