#pragma once

#include "app/UIBase.h"

class Image;

// A Kibbo's level, and its experience on the way to the next one. Children: "LevelHolder/Title", "LevelHolder/Label",
// "XPHolder/Fill".
class KibboLevelBar : public BaseLocalizationUI {
public:
    void SetLevel(int level);
    // The experience at which this level begins and ends. A negative `xp` leaves the fill as it is.
    void SetXPTarget(float xpFrom, float xpTo, int xp);
    void SetXP(float newXP);
    Steps SetXPWithTween(float newXP);
    void SetXpHolderActive(bool isActive);

    void OnCreate() override;
    void SetLabels() override;

private:
    float PartOf(float xp) const { return (xp - _xpFrom) / (_xpTo - _xpFrom); }

    float _xpFrom = 0, _xpTo = 1;
};
