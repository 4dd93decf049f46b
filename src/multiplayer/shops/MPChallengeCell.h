#pragma once

#include "content/multiplayer/MPChallengeData.h"
#include "ui/lists/CellBase.h"

// One challenge: what to do, how far it is, and what there is for it. Done, it can be collected; collected, it tells
// when the next one comes.
class MPChallengeCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    void SetUp(const MPChallengeData& challenge);
    const MPChallengeData& data() const { return _data; }
    bool IsCoolingDown() const;
    bool IsClaimable() const;

    void SetSelect(bool value) override;
    void OnUpdate() override;

private:
    void RefreshTextValues();
    void RefreshSelectedValues();
    void ShowReward();
    void ShowTimes();

    MPChallengeData _data;
    bool _wasCoolingDown = false;
    std::shared_ptr<const Sprite> completeSpr, cooldownSpr;
};
