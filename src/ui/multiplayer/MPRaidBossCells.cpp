/*
 * Fills the two kinds of cell in a raid boss's lists, one for a place in the ranking and one for a
 * tier of rewards. Each SetUp writes a record into named children and takes medal sprites and
 * colours from LookOfRank. For the local player, the ranking cell also compares the new ranking
 * with the one in the save data, shows an arrow for the difference and saves the new one.
 */
#include "ui/multiplayer/MPRaidBossCells.h"

#include "app/App.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/data/MPPlayerAvatarDefs.h"
#include "profile/SaveDataController.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPRewardKibbo.h"

REGISTER_COMPONENT(MPRaidBossLeaderboardCell);
REGISTER_COMPONENT(MPRaidBossRewardsCell);

static constexpr int kSpecialRanks = 3;
static constexpr const char *kRichTextColorRed = "#FF0000", *kRichTextColorYellow = "#E7F000";
static constexpr Color kPositiveLeaderboardChange{0, 1, 20 / 255.f, 1}, kNegativeLeaderboardChange{1, 0, 20 / 255.f, 1};

// The first three places are gold, silver and bronze.
struct RankLook {
    // Null means no medal; the callers then use their own basic background.
    const char* cell = nullptr;
    Color rank{0, 0, 0, 1};
    Color name = TextStyle().color;
};
// Ranks other than 1 to 3 get the default look. Only bronze sets a colour for the name; gold and
// silver keep the one from TextStyle.
static RankLook LookOfRank(int rank) {
    switch (rank) {
        case 1: return {"Cell_Gold", {0x99 / 255.f, 0x66 / 255.f, 0x29 / 255.f, 1}};
        case 2: return {"Cell_Silver", {0x66 / 255.f, 0x66 / 255.f, 0x66 / 255.f, 1}};
        case 3: return {"Cell_Bronze", {0xE4 / 255.f, 0xC9 / 255.f, 0x6B / 255.f, 1}, {1, .96f, .86f, 1}};
        default: return {};
    }
}

static std::shared_ptr<const Sprite> CellSprite(const std::string& name) {
    return Resources::GetSprite("Sprites/Multiplayer/MPRaidBoss/UI_RaidBoss_" + name);
}

void MPRaidBossLeaderboardCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}

void MPRaidBossLeaderboardCell::SetUp(const MPRaidBossLeaderboardEntry& data) {
    SetChildText(*this, "Name", data.name);
    ShowChild(*this, "Avatar", !data.avatarId.empty());
    if (!data.avatarId.empty()) SetChildIcon(*this, "Avatar", MPPlayerAvatarDefs::AssetID(data.avatarId));

    const bool isSpecial = data.ranking <= kSpecialRanks;
    ShowChild(*this, "Ranking", !isSpecial);
    ShowChild(*this, "SpecialRanking", isSpecial);
    SetChildText(*this, isSpecial ? "SpecialRanking" : "Ranking", std::to_string(data.ranking));
    // The player's own sprite wins over a medal: at rank 1 the cell is Cell_Player with a black
    // number, not Cell_Gold.
    const RankLook look = data.isLocalPlayer ? RankLook{"Cell_Player"} : LookOfRank(data.ranking);
    SetBackground(CellSprite(look.cell ? look.cell : "Leaderboard_Basic"));
    FindChild<Label>(*this, "SpecialRanking")->color = look.rank;
    FindChild<Label>(*this, "Name")->color = look.name;

    // The coloured number is made first, then put into the heading as its one argument. An entry
    // without a name gets no score.
    const std::string score =
        Format("<color={0}>{1}</color>", data.isLocalPlayer ? kRichTextColorRed : kRichTextColorYellow, data.score);
    SetChildText(*this, "Score", data.name.empty() ? "" : Format(TextDefs::RAID_DAMAGE_HEADING(), score));

    // Hides an arrow left from an earlier entry, as only the local player's cell goes on to show
    // one.
    ShowPositionChange(0);
    if (!data.isLocalPlayer) return;
    auto& positions = App::saveData->multiplayer.leaderboardEventPositions;
    // try_emplace keeps a ranking that is already stored, so position still holds the last one
    // seen. Stored 7 and now 4 gives 3, a rise; stored 4 and now 7 gives -3, a fall. An event seen
    // for the first time counts as a rise of 1.
    const auto [position, isNewEvent] = positions.try_emplace(data.eventId, data.ranking);
    ShowPositionChange(isNewEvent ? 1 : position->second - data.ranking);
    // Written only after the comparison, which needs the old value. Another SetUp with the same
    // ranking then finds no change and shows no arrow.
    position->second = data.ranking;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
}

// Only the sign of the change matters: a rise is green and turned by 180 degrees, a fall is red
// and not turned.
void MPRaidBossLeaderboardCell::ShowPositionChange(int change) {
    ShowChild(*this, "PositionChange", change != 0);
    auto* arrow = FindChild<Image>(*this, "PositionChange");
    arrow->color = change < 0 ? kNegativeLeaderboardChange : kPositiveLeaderboardChange;
    arrow->object().transform().SetLocalEuler({0, 0, change > 0 ? 180 : 0});
}

void MPRaidBossRewardsCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}

// The lower bound picks the look, so a tier from 2 to 5 would be silver and use SpecialBracket.
void MPRaidBossRewardsCell::SetUp(const RaidRewardTier& data) {
    const bool isSpecial = data.bracketMin <= kSpecialRanks;
    ShowChild(*this, "Bracket", !isSpecial);
    ShowChild(*this, "SpecialBracket", isSpecial);
    SetChildText(*this, isSpecial ? "SpecialBracket" : "Bracket",
                 data.bracketMin == data.bracketMax
                     ? std::to_string(data.bracketMin)
                     : Format(TextDefs::RAID_REWARD_TIER(), data.bracketMin, data.bracketMax));
    const RankLook look = LookOfRank(data.bracketMin);
    SetBackground(CellSprite(look.cell ? look.cell : "Reward_Basic"));
    FindChild<Label>(*this, "SpecialBracket")->color = look.rank;

    const auto show = [this](const std::string& part, int amount) {
        ShowChild(*this, part, amount > 0);
        SetChildText(*this, part + "/QuantityBacking/QuantityText", std::to_string(amount));
    };
    show("Rewards/Items", data.baseRewards.numItems);
    show("Rewards/Coins", data.baseRewards.numCoins);
    show("Rewards/Coupons", data.baseRewards.numCoupons);
    ShowRewardKibbo(*this, data.baseRewards.kibboId);
}

// Call this after SetUp, which sets the background too and would undo the highlight.
void MPRaidBossRewardsCell::SetPlayerHighlight() { SetBackground(CellSprite("Cell_Player")); }
