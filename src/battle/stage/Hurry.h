#pragma once

#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

// Lets the player hurry a battle along: while a finger, Space or Enter is held, all that happens on its screen runs
// faster, texts and animations alike. Add it to the screen's widget.
class Hurry : public Component {
public:
    // While one of these waits for a choice, time runs as ever.
    void Spare(MenuBase& menu) { _menus.push_back(&menu); }
    // For who taps one message after the other away, what lies between them runs faster, too, unless it is tense.
    void GoOnBetween(MenuDialogue& messages);

    // Whether the player has held long enough to see it, and how many seconds passed that could have run.
    bool isUsed() const { return _isUsed; }
    float secondsWaited() const { return _secondsWaited; }

    void OnUpdate() override;
    void OnDisable() override;

private:
    static constexpr float kBrisk = 4, kBriskMove = 2, kFast = 8;
    static constexpr float kSecondsOfTap = .13f, kSecondsToSee = .5f;
    static constexpr float kSecondsToRead = .7f, kSecondsOfPatience = 1.5f;
    static constexpr float kSecondsToSpare = .35f;  // of a message's time: it still stands while things happen

    bool CanHurry() const;
    void MessageShownHandler() { _secondsShown = 0; }
    void WatchReader(bool canHurry);
    float SpeedForTapping() const;
    bool isMessageWaiting() const {
        return _messages->readDelayLeft() > kSecondsToSpare && !_messages->isScrolling();
    }

    std::vector<Ref<MenuBase>> _menus;
    Ref<MenuDialogue> _messages;
    float _secondsHeld = 0, _secondsWaited = 0;
    float _secondsShown = 0;  // the newest message, or long enough once the player has tapped
    bool _isUsed = false, _tapsOn = false;
};
