#pragma once

#include "ui/kibbo/HPBarBase.h"

// A Kibbo's health: "31/40" and a fill. What was lost stays visible for a moment if there is a child "Trail".
class KibboHPBar : public HPBarBase {
public:
    // A negative health leaves the bar as it is until the next SetHP.
    void SetHPMax(float hpMax, int hp);
    void SetHP(float newHP);
    // Moves to the new health; wait for it before the next one.
    Steps SetHPWithTween(float newHP);

    void OnCreate() override;

private:
    float _hpMax = 0, _hp = 0;
    Ref<Image> _trail;
};
