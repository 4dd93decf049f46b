/*
 * Fills one row of a raid's ranking from an entry: name, avatar, rank, score and background. The
 * look comes from MPRaidBossLook, except that the local player's row has its own sprite. That row
 * also reads and updates the ranking kept in the save data, so setting it up has a lasting effect.
 */
#include "ui/multiplayer/MPRaidBossLeaderboardCell.h"

#include "app/App.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPRaidBossLook.h"

REGISTER_COMPONENT(MPRaidBossLeaderboardCell);

static constexpr const char *kRichTextColorRed = "#FF0000", *kRichTextColorYellow = "#E7F000";
static constexpr Color kPositiveLeaderboardChange{0, 1, 20 / 255.f, 1}, kNegativeLeaderboardChange{1, 0, 20 / 255.f, 1};

void MPRaidBossLeaderboardCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}

void MPRaidBossLeaderboardCell::SetUp(const MPRaidBossLeaderboardEntry& data) {
    SetChildText(*this, "Name", data.name);
    ShowChild(*this, "Avatar", !data.avatarId.empty());
    if (!data.avatarId.empty()) SetChildIcon(*this, "Avatar", MPPlayerAvatarDefs::AssetID(data.avatarId));

    const bool isSpecial = data.ranking <= MPRaidBossLook::kSpecialRanks;
    ShowChild(*this, "Ranking", !isSpecial);
    ShowChild(*this, "SpecialRanking", isSpecial);
    SetChildText(*this, isSpecial ? "SpecialRanking" : "Ranking", std::to_string(data.ranking));
    // With only the sprite given, the rank stays black and has no rim, even if the player is in
    // the first three.
    const MPRaidBossLook look =
        data.isLocalPlayer ? MPRaidBossLook{"Cell_Player"} : MPRaidBossLook::OfRank(data.ranking);
    SetBackground(MPRaidBossLook::CellSprite(look.cell ? look.cell : "Leaderboard_Basic"));
    look.PaintRank(*FindChild<Label>(*this, "SpecialRanking"));

    // A place without a name has no score bar; the text below is written all the same.
    ShowChild(*this, "ScoreBar", !data.name.empty());
    const std::string score =
        Format("<color={0}>{1}</color>", data.isLocalPlayer ? kRichTextColorRed : kRichTextColorYellow, data.score);
    SetChildText(*this, "Score", Format(TextDefs::RAID_DAMAGE_HEADING(), score));

    ShowPositionChange(0);
    if (!data.isLocalPlayer) return;
    auto& positions = App::saveData->multiplayer.leaderboardEventPositions;
    // Inserts the ranking only if the event has none yet, so an older one survives for the
    // comparison. From 10 to 8 gives 2, a rise; a new event is shown as a rise of 1.
    const auto [position, isNewEvent] = positions.try_emplace(data.eventId, data.ranking);
    ShowPositionChange(isNewEvent ? 1 : position->second - data.ranking);
    // Must follow the comparison, or the change would come out as 0 every time.
    position->second = data.ranking;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
}

// Zero hides the arrow. Otherwise the sign alone picks the colour and the turn, and the size of
// the change isn't shown.
void MPRaidBossLeaderboardCell::ShowPositionChange(int change) {
    ShowChild(*this, "PositionChange", change != 0);
    auto* arrow = FindChild<Image>(*this, "PositionChange");
    arrow->color = change < 0 ? kNegativeLeaderboardChange : kPositiveLeaderboardChange;
    arrow->object().transform().SetLocalEuler({0, 0, change > 0 ? 180 : 0});
}
