#pragma once

#include "app/PlainState.h"

class KibboLabAttacksUI;

// Gives a Kibbo of the party other attacks, out of all that it has ever learned.
class KibboLabAttacksState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    KibboLabAttacksUI* attacks() const;
    // The first press after an attack was learned keeps the new set, the next one leaves.
    void UIBackHandler();
    void UIBuyCouponsBtnHandler();
    void SaveChosenUIAttacksToSelectedKibbo();
};
