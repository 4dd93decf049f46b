#pragma once

#include "server/battle/Battles.h"

class Sales;

// Against the host of the sale. She comments on it, and enjoys losing.
class QuennaBattle : public RunningBattle {
public:
    QuennaBattle(Battles& battles, Sales& sales, const std::string& playerId);

    bool CanRun() const override { return false; }
    bool BreaksStreak() const override { return false; }

protected:
    Wire::Value Told(const Side& side) const override;
    void IsSeen(const Side& player) override;
    RewardList Ends(const Side& player, eOutcome outcome) override;
    void HasBeenTold(const Side& player, eOutcome outcome) override;

private:
    Sales& _sales;
};
