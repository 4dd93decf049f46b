/*
 * Fills a cell with the places that a reward tier covers and what they win. SetUp takes the look
 * from the tier's lower bound; SetPlayerHighlight then swaps the background alone, so it has to
 * come after SetUp.
 */
#include "ui/multiplayer/MPRaidBossRewardsCell.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPRaidBossLook.h"
#include "ui/multiplayer/MPRewardKibbo.h"

REGISTER_COMPONENT(MPRaidBossRewardsCell);

void MPRaidBossRewardsCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}

void MPRaidBossRewardsCell::SetUp(const RaidRewardTier& data) {
    const bool isSpecial = data.bracketMin <= MPRaidBossLook::kSpecialRanks;
    ShowChild(*this, "Bracket", !isSpecial);
    ShowChild(*this, "SpecialBracket", isSpecial);
    // Equal bounds give one number, such as "2"; others give a range made from both bounds.
    SetChildText(*this, isSpecial ? "SpecialBracket" : "Bracket",
                 data.bracketMin == data.bracketMax
                     ? std::to_string(data.bracketMin)
                     : Format(TextDefs::RAID_REWARD_TIER(), data.bracketMin, data.bracketMax));
    // A tier from 3 to 10 would count as bronze, since only bracketMin is looked at.
    const MPRaidBossLook look = MPRaidBossLook::OfRank(data.bracketMin);
    SetBackground(MPRaidBossLook::CellSprite(look.cell ? look.cell : "Reward_Basic"));
    look.PaintRank(*FindChild<Label>(*this, "SpecialBracket"));

    // An amount of 0 hides the whole part, so the "0" written into it isn't seen.
    const auto show = [this](const std::string& part, int amount) {
        ShowChild(*this, part, amount > 0);
        SetChildText(*this, part + "/QuantityBacking/QuantityText", std::to_string(amount));
    };
    show("Rewards/Items", data.baseRewards.numItems);
    show("Rewards/Coins", data.baseRewards.numCoins);
    show("Rewards/Coupons", data.baseRewards.numCoupons);
    ShowRewardKibbo(*this, data.baseRewards.kibboId);
}

void MPRaidBossRewardsCell::SetPlayerHighlight() { SetBackground(MPRaidBossLook::CellSprite("Cell_Player")); }
