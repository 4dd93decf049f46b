#pragma once

#include "content/multiplayer/MPLTEEventData.h"
#include "multiplayer/world/hud/AlertIconUI.h"
#include "multiplayer/world/hud/AlertUI.h"

class MPLTEAlertButtonUI : public AlertIconUI {
public:
    void OnChangeAlertState(const std::shared_ptr<MPLTEEventData>& lteData);

protected:
    void SetUp() override;
    bool IsShownIn(int state) const override;
    void SetAlertSprites(int state) override;
    int& LastClickedState() override { return sLastClickedStateType; }

private:
    static inline int sLastClickedStateType = 0;
    std::shared_ptr<MPLTEEventData> _lteData;
};

// Tells of a limited-time event in this world, until it is over.
class MPLTEAlertUI : public AlertUI {
public:
    void OnLTEStateChanged(const std::shared_ptr<MPLTEEventData>& lteData);
    void TweenIn(const MPLTEEventData& lteData);

    // False for an event in another world.
    static bool IsHere(const MPLTEEventData& lteData);
};
