#pragma once

#include <deque>
#include <string>

#include "app/PlainState.h"

// A hint over whatever screen shows: one text, and a button that closes it. Several are read one after another.
class MPTutorialPopupState : public PlainState {
public:
    // `onClosed` hears when the player has read it. What is still to be read isn't shown twice.
    void Show(std::string text, Callback<> onClosed = {});

    void OnCreate() override;
    void Create() override;
    void AddEvents() override;
    void Deactivate(Transition transOutInfo) override;

private:
    struct Hint {
        std::string text;
        Callback<> onClosed;
    };
    void ShowNext();
    void CloseButtonClickedHandler();

    std::deque<Hint> _hints;  // the one that shows is the first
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
    // Whoever was about to press something below when it came shall still get to read it.
    void BackdropClickedHandler();

    static constexpr double kNoticeTime = 1;  // seconds
    double _shownAt = 0;
};
