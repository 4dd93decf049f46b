/*
 * Shows what a bracket of places wins, or a plain text when there is nothing to list. SetUpRewards
 * and SetUpEmpty are the two states of the cell; each sets the texts and the holder's visibility
 * that the other may have changed, so they can follow one another in any order. The highlight and
 * the animation are independent of both.
 */
#include "ui/multiplayer/MPArenaModeRewardsCell.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/UIBase.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPRewardKibbo.h"

REGISTER_COMPONENT(MPArenaModeRewardsCell);

static constexpr float kPopScale = 1.06f, kRewardPopSeconds = .25f;

void MPArenaModeRewardsCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}

void MPArenaModeRewardsCell::SetUpRewards(const ArenaRewardTier& data) {
    // The loop ends only because Destroy takes an entry out of its parent's children at once; it
    // must not be put off to a later frame.
    const auto& entries = FindChild(*this, "RewardHolder")->children();
    while (!entries.empty()) entries.back()->Destroy();
    // A bracket of one place shows just its number, as "1"; a wider one goes through the text with
    // both ends.
    SetChildText(*this, "Bracket",
                 data.bracketMin == data.bracketMax
                     ? std::to_string(data.bracketMin)
                     : Format(MPArenaModeDefs::ARENA_REWARD_TIER, data.bracketMin, data.bracketMax));
    SetChildText(*this, "NoRewardsText", "");
    ShowChild(*this, "RewardHolder", true);
    const auto& rewards = data.rewards;
    if (rewards.numCoins > 0) CreateRewardEntry(std::string(MPItemDefs::kCoinAssetID), rewards.numCoins);
    // A copy, as the tier is const. The stable sort keeps items of equal sortOrder in the order of
    // the data.
    auto items = rewards.itemData;
    std::ranges::stable_sort(items, {}, &ArenaRewardTier::Item::sortOrder);
    for (const auto& item : items) CreateRewardEntry(item.itemAssetID, item.numItems);
    if (rewards.numCoupons > 0) CreateRewardEntry(std::string(MPItemDefs::kCouponAssetID), rewards.numCoupons);
    ShowRewardKibbo(*this, rewards.kibboId);
}

void MPArenaModeRewardsCell::CreateRewardEntry(const std::string& assetId, int amount) {
    SceneObject& entry = *UI::Instantiate("UI/Multiplayer/Menu/Cells/MPRewardEntry", FindChild(*this, "RewardHolder"));
    auto* icon = entry.Find("Icon")->Get<Image>();
    icon->SetSprite(App::assetBundle->LoadSprite(assetId, eSpriteAssetType::ICON));
    entry.Find("QuantityBacking/QuantityText")->Get<Label>()->SetText(std::to_string(amount));
}

void MPArenaModeRewardsCell::SetUpEmpty(const std::string& text) {
    SetChildText(*this, "Bracket", "");
    SetChildText(*this, "NoRewardsText", text);
    // The old entries are only hidden here; the next SetUpRewards destroys them.
    ShowChild(*this, "RewardHolder", false);
    ShowRewardKibbo(*this, "");
}

void MPArenaModeRewardsCell::SetPlayerHighlight(bool highlight) {
    SetBackground(App::assetBundle->LoadSprite(highlight ? "UI_Arena_Cell_Player" : "UI_Arena_Cell_Opponent",
                                               eSpriteAssetType::NONE));
}

// Each call is one half: forward leaves the cell at 1.06 until a call with reverse brings it back
// to 1. An inactive cell keeps its scale and finishes at once.
Steps MPArenaModeRewardsCell::PlayHalfPopAnimation(bool reverse) {
    if (object().isActive()) co_await ScaleTo(object(), reverse ? 1 : kPopScale, kRewardPopSeconds).Done();
}
