#pragma once

#include "content/multiplayer/MPArenaEventData.h"
#include "engine/core/Component.h"

// What battles in the arena cost: energy, which comes back with time, and coupons. Children: "Energy/Amount",
// "Energy/Icon/Fill", "Energy/Time/Label", "Coupons/Amount"; both "Icon"s have an Animator.
class ArenaPurse : public Component {
public:
    void SetUp(std::shared_ptr<const MPArenaEventData> season);
    void SetEnergy(int energy, double energyTime);  // and when it was last refilled
    int energy() const { return _energy; }
    bool CoversBattle() const { return _season && _energy >= _season->battleEnergyCost; }

    // The price of a battle leaves the purse. What it shows stays so until the server has told more, or the battle
    // doesn't come about.
    Steps Pay();
    void TakeBack() { _energyVisualOverride = _couponsVisualOverride = -1; }

    void OnUpdate() override;

private:
    void ShowEnergy();

    std::shared_ptr<const MPArenaEventData> _season;
    int _energy = 0;
    double _energyTime = 0;
    int _energyVisualOverride = -1, _couponsVisualOverride = -1;  // -1: none
};
