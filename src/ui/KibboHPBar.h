#pragma once

#include "ui/HPBarBase.h"

// A Kibbo's health: "31/40" and a fill.
class KibboHPBar : public HPBarBase {
public:
    // A negative health leaves the bar as it is until the next SetHP.
    void SetHPMax(float hpMax, int hp);
    void SetHP(float newHP);
    // Moves to the new health; wait for it before the next one.
    Steps SetHPWithTween(float newHP);

private:
    float _hpMax = 0, _hp = 0;
};
