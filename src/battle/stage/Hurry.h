#pragma once

#include "ui/MenuBase.h"

// Lets the player hurry a battle along: while a finger, Space or Enter is held, all that happens on its screen runs
// faster, texts and animations alike. Add it to the screen's widget.
class Hurry : public Component {
public:
    // While one of these waits for a choice, time runs as ever.
    void Spare(MenuBase& menu) { _menus.push_back(&menu); }

    // Whether the player has held long enough to see it, and how many seconds passed that could have run.
    bool isUsed() const { return _isUsed; }
    float secondsWaited() const { return _secondsWaited; }

    void OnUpdate() override;
    void OnDisable() override;

private:
    static constexpr float kFast = 8, kSecondsToSee = .5f;

    bool CanHurry() const;

    std::vector<Ref<MenuBase>> _menus;
    float _secondsHeld = 0, _secondsWaited = 0;
    bool _isUsed = false;
};
