/*
 * Fills one row of the ranking from an entry: name, place, score, avatar, change of place and
 * team. SetUp writes each part anew, so a row can be reused for another player; only the team's
 * cells are kept from call to call. PlayPopAnimation is separate and works on the "Pivot" child.
 */
#include "ui/multiplayer/MPArenaModeLeaderboardCell.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/UIBase.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPArenaModeKibboCell.h"

REGISTER_COMPONENT(MPArenaModeLeaderboardCell);

static constexpr float kPopReach = .12f, kPopSeconds = .5f;

void MPArenaModeLeaderboardCell::OnCreate() {
    CellBase::OnCreate();
    retainSelection = false;
}

void MPArenaModeLeaderboardCell::SetUp(const MPArenaLeaderboardEntry& data, int rankDelta) {
    Init();
    SetChildText(*this, "Pivot/Name", data.name);
    SetChildText(*this, "Pivot/Ranking", std::to_string(data.ranking));
    // A row without a name shows no score, and a score below 0 is shown as 0.
    SetChildText(*this, "Pivot/Score", data.name.empty() ? "" : std::to_string(std::max(data.score, 0)));
    ShowChild(*this, "Pivot/Avatar", !data.avatarId.empty());
    if (!data.avatarId.empty()) SetChildIcon(*this, "Pivot/Avatar", MPPlayerAvatarDefs::AssetID(data.avatarId));

    // For other players the change is 0, which hides both icons. Of the two texts only the one
    // under the visible icon counts: 3 reads "+3", -2 brings its own minus.
    const int change = data.isLocalPlayer ? rankDelta : 0;
    ShowChild(*this, "Pivot/PositionChangeArea/PositionChangeIconPositive", change > 0);
    ShowChild(*this, "Pivot/PositionChangeArea/PositionChangeIconNegative", change < 0);
    SetChildText(*this, "Pivot/PositionChangeArea/PositionChangeIconPositive/PositionChangeText",
                 Format("+{0}", change));
    SetChildText(*this, "Pivot/PositionChangeArea/PositionChangeIconNegative/PositionChangeText",
                 std::to_string(change));
    SetBackground(data.isLocalPlayer ? App::assetBundle->LoadSprite("UI_Arena_Cell_Player", eSpriteAssetType::NONE)
                                     : _defaultSpr);

    SceneObject& team = *FindChild(*this, "Pivot/KibboTeam");
    // Missing team cells are made on the first call and reused later. Places beyond the team's
    // size get an empty Kibbo, so old ones vanish: a team of 3 leaves two pips.
    for (std::size_t i = 0; i < 5; ++i) {
        if (team.children().size() <= i) UI::Instantiate("UI/Multiplayer/Menu/Cells/MPArenaModeKibboCell", &team);
        const auto kibbo = i < data.team.size() ? data.team[i] : ArenaLeaderboardKibbo();
        team.children()[i]->Get<MPArenaModeKibboCell>()->SetKibbo(kibbo.id, true, kibbo.variant);
    }
}

Steps MPArenaModeLeaderboardCell::PlayPopAnimation() {
    co_await PunchScale(*FindChild(*this, "Pivot"), glm::vec3(kPopReach), kPopSeconds, 2, .5f).Done();
}
