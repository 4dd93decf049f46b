#pragma once

#include <string>

#include "app/PlainState.h"

// A hint over whatever screen shows: one text, and a button that closes it.
class MPTutorialPopupState : public PlainState {
public:
    // While the popup is open, the text changes at once.
    void SetDisplayValues(std::string text);
    // Shows a hint over the current screen. `onClosed` hears when the player has read it.
    void Show(std::string text, Callback<> onClosed = {});

    void OnCreate() override;
    void Create() override;
    void AddEvents() override;

private:
    virtual void CloseButtonClickedHandler();

    std::string _text;
    Callback<> _onClosed;
};

class ComponentType;

// Its widgets.
class MPTutorialPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> CloseButtonClickedEvent;

    void SetText(const std::string& text);

private:
    void ButtonClickedHandler();
};
