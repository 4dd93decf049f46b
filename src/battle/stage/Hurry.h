#pragma once

#include "ui/MenuBase.h"

// Lets the player hurry a battle along: while a finger, Space or Enter is held, all that happens on its screen runs
// faster, texts and animations alike. Add it to the screen's widget.
class Hurry : public Component {
public:
    // While one of these waits for a choice, time runs as ever.
    void Spare(MenuBase& menu) { _menus.push_back(&menu); }

    void OnUpdate() override;
    void OnDisable() override;

private:
    static constexpr float kFast = 8;

    bool IsHurried() const;

    std::vector<Ref<MenuBase>> _menus;
};
