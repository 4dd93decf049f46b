#pragma once

#include "ui/kibbo/HPBarBase.h"

// A raid boss's health, so much that it takes several bars on top of each other. Shows the uppermost and how many are
// left.
class BossHPBar : public HPBarBase {
public:
    void SetHPMax(int healthbarsMax, float hpMaxTotal, int hpCurrentTotal);
    void SetHP(float newHPCurrentTotal);
    // Empties one bar after the other; wait for it before the next change.
    Steps SetHPWithTween(float newHPCurrentTotal);

private:
    float hpPerBar() const { return _hpMaxTotal / static_cast<float>(_barsMax); }

    int _barsMax = 1;
    float _hpMaxTotal = 0, _hpCurrentTotal = 0;
    float _hpCurrentBar = 0;  // left in the bar on show
};
