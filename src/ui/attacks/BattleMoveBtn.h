#pragma once

#include "ui/MenuBtnBase.h"

// A battle's button that may be locked for some turns, which "MoveCooldown" then counts. Children of that: "Title",
// "Count" and a spinning "Icon".
class BattleMoveBtn : public MenuBtnBase {
public:
    void SetCooldown(int turnsLocked);
    bool isLocked() const { return _turnsLocked != 0; }
    int count() const { return _turnsLocked; }

    void OnCreate() override;

private:
    int _turnsLocked = 0;
};
