/*
 * Plays what has changed for the player since they last saw the season. SetInitialState starts one
 * coroutine, which compares the old standing with the new one, puts the old one on display behind
 * the curtain, opens it and then plays the fame, bracket and rank ceremonies in turn, each one if
 * it applies. The podium follows at the end of a season. The steps read the rows, tiers and cells
 * of the screen across their waits, so these must stay as they are until the steps end or
 * SetLoadingActive stops them.
 */
#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/animation/Animator.h"
#include "engine/core/Format.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/arena/ArenaCurtain.h"
#include "multiplayer/events/arena/ArenaPodium.h"
#include "multiplayer/events/arena/MPArenaModeInfoUI.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPArenaModeActivityCell.h"
#include "ui/multiplayer/MPArenaModeLeaderboardCell.h"
#include "ui/multiplayer/MPArenaModeRewardsCell.h"

// How the arena's screen celebrates what has changed for the player.

static constexpr float kRewardsPaddingTime = .3f, kPostRewardsPaddingTime = 1, kLeaderboardPaddingTime = .3f,
                       kScorePopOffsetTimeSingle = 1.5f, kScorePopOffsetTimeDouble = 2, kPostActivityPaddingTime = 1,
                       kClimb = 1, kLifted = 1.06f;

static void PlaySound(const char* id, float volume) { App::sound->PlaySFX(id, volume); }

// Locks the boards, details, team and menu bar together. Curtain, podium and speech lie outside
// the frame and aren't touched by it.
void MPArenaModeInfoUI::SetInteractable(bool isInteractable) {
    auto& frame = Part<CanvasGroup>("Frame");
    frame.interactable = frame.blocksTouches = isInteractable;
}

void MPArenaModeInfoUI::SetInitialState(std::optional<Before> before, bool isSeasonOver) {
    // The handle is kept because isCelebrating reads it, and with it ActivateUI decides whether
    // the frame may be unlocked.
    _celebration = Start(OpenCurtainAndCelebrate(std::move(before), isSeasonOver));
}

Steps MPArenaModeInfoUI::OpenCurtainAndCelebrate(std::optional<Before> before, bool isSeasonOver) {
    const MPArenaLeaderboardEntry* player = playerRow();
    const auto bracketOf = [this](int rank) { return GetPlayerRewardBracketIndex(rank, _rewardsDataCache); };
    const bool isKnown = before && player, wasRanked = isKnown && before->rank >= 1;
    // A battle counts even if the sum hasn't moved: 10 won and 10 lost at home leave the score
    // alone, but both are worth showing.
    const bool hasFameChanged = isKnown && (before->fame != player->scoreClamped() || before->battleFame != 0);
    // Brackets are compared by index, so a move from rank 7 to 5 within one tier is a change of
    // rank but not of bracket.
    const bool hasBracketChanged = wasRanked && bracketOf(before->rank) != bracketOf(player->ranking);
    const bool hasRankChanged = wasRanked && before->rank != player->ranking;
    if (hasFameChanged) {
        // The new score is already on display from SetUpLeaderboard. The old one is put back
        // before the curtain opens, so it can be seen counting.
        ShowScore(before->fame);
        for (const char* cell : {"Single", "Battle", "Defence"})
            Part(std::string("Frame/Activity/") + cell).SetActive(false);
        SetTab(eTab::Activity);
    }
    if (hasBracketChanged) UpdatePlayerRewardsBracket(before->rank, true);
    // The first ceremony to play decides which tab the opening curtain reveals; fame comes before
    // the bracket.
    if (hasBracketChanged && !hasFameChanged) SetTab(eTab::Rewards);
    co_await _curtain->Start(_curtain->Open());

    SetInteractable(false);
    if (hasFameChanged || hasBracketChanged || hasRankChanged) {
        if (hasFameChanged) co_await PlayFameChangedCeremony(*before);
        if (hasBracketChanged) co_await PlayRewardTierChangedCeremony(*before);
        if (hasRankChanged) co_await PlayLeaderboardUpdateCeremony(*before);
        const bool isRanked = _viewMode == ViewMode::ACTIVE || _viewMode == ViewMode::CLAIM_REWARDS;
        // If fame was the last to play, the screen still shows Activity, which has no tab button,
        // so it moves on to a regular tab.
        if (_currentTab == eTab::Activity) SetTab(isRanked ? eTab::Leaderboard : eTab::Rewards);
    }
    // The place before equals the place now, so the season's podium shows no climb.
    if (isSeasonOver && player)
        co_await PlayPodium("ARENA_CEREMONY_SEASON_HEADING", "ARENA_CEREMONY_SEASON_INFO", player->ranking);
    SetInteractable(true);
    if (_viewMode == ViewMode::CLAIM_REWARDS) {
        Part<Animator>("Frame/Details/CurrentTier/Pop").Play("ArenaMode_CurrentRewardsPopLoop");
        Part<Animator>("Frame/MenuBar/MainMenu/Battle").Play("ArenaMode_CollectButtonAnimation");
    }
    // This is raised even if nothing was played, because CeremonyCompleteHandler saves the
    // standing and starts the hints from it.
    ActivityUpdateCeremonyComplete();
}

// What the battle has brought, and what others have done to the team at home.
Steps MPArenaModeInfoUI::PlayFameChangedCeremony(Before before) {
    SetTab(eTab::Activity);
    const int score = playerRow()->scoreClamped(), total = score - before.fame, battle = before.battleFame;
    // From 100 to 130 with 50 from the battle, the total is 30, so two cells show 50 and -20. If
    // the battle accounts for the whole change, or for none of it, one cell is enough.
    const bool isDouble = total != battle && battle != 0;
    const auto show = [this](const char* name, bool isShown, bool fromBattle, int fame) {
        auto& cell = Part<MPArenaModeActivityCell>(std::string("Frame/Activity/") + name);
        cell.object().SetActive(isShown);
        if (isShown) cell.Populate(fromBattle, fame);
    };
    show("Single", !isDouble, battle != 0, total);
    show("Battle", isDouble, true, battle);
    show("Defence", isDouble, false, total - battle);
    Part<Animator>("Frame/Activity")
        .Play(isDouble ? "ArenaMode_ActivityUpdateDouble" : "ArenaMode_ActivityUpdateSingle");
    // With two cells the sound follows the battle alone, whatever happened at home.
    const bool isGood = isDouble ? battle > 0 : total >= 1;
    PlaySound(isGood ? AudioDefs::SFX_GAIN_XP : AudioDefs::SFX_CHIP_FAIL, isGood ? .5f : 1);
    co_await Seconds(isDouble ? kScorePopOffsetTimeDouble : kScorePopOffsetTimeSingle);

    auto& pop = Part<Animator>("Frame/Details/Score/Icon");
    pop.Play("ArenaMode_ScoreIconPop");
    auto& amount = Part<Label>("Frame/Details/Score/Amount");
    // The score counts from the old value to the new one for as long as the icon's pop lasts.
    co_await To<int>(&amount, [from = before.fame] { return from; }, [this](int shown) { ShowScore(shown); }, score,
                     pop.length())
        .Done();
    co_await Seconds(kPostActivityPaddingTime);
}

template <class Cell>
Cell& MPArenaModeInfoUI::Copy(const Cell& cell, const char* resource, Board& board) {
    // The copy hangs on the board and not in its list, so scrolling doesn't carry it along. The
    // caller has to destroy it.
    SceneObject& made = *UI::Instantiate(resource, board.object.get());
    const Transform& original = cell.object().transform();
    made.transform().SetAnchoring({.sizeDelta = original.size()});
    // Size and place are read once, so the list must be scrolled to its cell before the copy is
    // made.
    made.transform().SetPosition(original.ToWorld(glm::vec3(original.rect().center(), 0)));
    return *made.Get<Cell>();
}

Steps MPArenaModeInfoUI::PlayRewardTierChangedCeremony(Before before) {
    const int rank = playerRow()->ranking;
    const int last = GetPlayerRewardBracketIndex(before.rank, _rewardsDataCache),
              now = GetPlayerRewardBracketIndex(rank, _rewardsDataCache);
    // With no tier on one side there is no cell to lift, so the current tier is simply brought up
    // to date, as it may still show the old one.
    if (last < 0 || now < 0) {
        UpdatePlayerRewardsBracket(rank, true);
        co_return;
    }
    SetTab(eTab::Rewards);
    // Copy measures the cells, so the tab that was just opened gets a frame to settle.
    co_await EndOfFrame();
    const auto lift = [this](int index) -> MPArenaModeRewardsCell& {
        const auto place = static_cast<std::size_t>(index);
        _rewards.list->CenterToCell(*_rewardsCells[place]);
        auto& copy = Copy(*_rewardsCells[place], "UI/Multiplayer/Menu/Cells/MPArenaModeRewardsCell", _rewards);
        copy.SetUpRewards(_rewardsDataCache[place]);
        copy.SetPlayerHighlight(true);
        return copy;
    };
    MPArenaModeRewardsCell& left = lift(last);
    co_await Seconds(kRewardsPaddingTime);
    Part<Animator>("Frame/Details/CurrentTier/Pop").Play("ArenaMode_CurrentRewardsPopOneshot");
    co_await left.PlayHalfPopAnimation(false);
    left.object().Destroy();

    // The best tier has index 0, so a smaller index is a rise: from 2 to 1 is better.
    const bool isBetter = now < last;
    PlaySound(isBetter ? AudioDefs::SFX_GLIMMET_POP : AudioDefs::SFX_REWARD, isBetter ? 1 : .75f);
    // The list isn't centered here because lift does that for the new cell on the next line.
    UpdatePlayerRewardsBracket(rank, false);
    MPArenaModeRewardsCell& reached = lift(now);
    reached.object().transform().SetLocalScale(glm::vec3(kLifted));
    co_await reached.PlayHalfPopAnimation(true);
    reached.object().Destroy();
    co_await Seconds(kPostRewardsPaddingTime);
    // In the claim view the bracket's podium is left out.
    if (isBetter && _viewMode == ViewMode::ACTIVE)
        co_await PlayPodium("ARENA_CEREMONY_BRACKET_HEADING", "ARENA_CEREMONY_BRACKET_INFO", before.rank);
}

// The player's row stays, and the ranking goes by beneath it.
Steps MPArenaModeInfoUI::PlayLeaderboardUpdateCeremony(Before before) {
    SetTab(eTab::Leaderboard);
    const MPArenaLeaderboardEntry row = *playerRow();
    const bool isBetter = row.ranking < before.rank;
    MPArenaModeLeaderboardCell& cell = *_leaderboardCells[static_cast<std::size_t>(_playerLeaderboardCellIndex)];
    _leaderboard.list->CenterToCell(cell);
    co_await EndOfFrame();
    auto& copy = Copy(cell, "UI/Multiplayer/Menu/Cells/MPArenaModeLeaderboardCell", _leaderboard);
    // SetUp writes the new rank into the copy, so the old one is put back over it below, as the
    // start of the count. From 12 to 8 the change shown is 4.
    copy.SetUp(row, before.rank - row.ranking);
    auto* ranking = FindChild<Label>(copy, "Pivot/Ranking");
    ranking->SetText(std::to_string(before.rank));
    // The real row is hidden while its copy floats above, or the player would be seen twice as the
    // list scrolls.
    ShowChild(cell, "Pivot", false);
    // This takes the first row at or below the old place and needs rows sorted by rank. If the old
    // place lies beyond the list, such as 12 in a list of 10, the last row is used.
    const auto old = std::ranges::find_if(_rows, [&](const auto& other) { return other.ranking >= before.rank; });
    const auto oldIndex = std::min<std::size_t>(static_cast<std::size_t>(old - _rows.begin()), _rows.size() - 1);
    _leaderboard.list->CenterToCell(*_leaderboardCells[oldIndex]);
    co_await Seconds(kLeaderboardPaddingTime);

    // The list starts from the old place and slides to the player's cell while the number on the
    // copy counts along.
    _leaderboard.list->TweenToCell(cell);
    PlaySound(isBetter ? AudioDefs::SFX_GAIN_XP : AudioDefs::SFX_CHIP_FAIL, isBetter ? AudioDefs::SFX_GAIN_XP_V : 1);
    co_await To<int>(ranking, [from = before.rank] { return from; },
                     [ranking](int place) { ranking->SetText(std::to_string(place)); }, row.ranking, kClimb)
        .Done();
    if (isBetter) PlaySound(AudioDefs::SFX_OBJECTIVE_COMPLETE, AudioDefs::SFX_OBJECTIVE_COMPLETE_V);
    co_await copy.PlayPopAnimation();
    // The real row comes back before the copy goes, so there is no gap between them.
    ShowChild(cell, "Pivot", true);
    copy.object().Destroy();
}

Steps MPArenaModeInfoUI::PlayPodium(const char* heading, const char* info, int placeBefore) {
    const MPArenaLeaderboardEntry& row = *playerRow();
    const int bracket = GetPlayerRewardBracketIndex(row.ranking, _rewardsDataCache);
    std::string places = std::to_string(row.ranking);
    if (bracket >= 0) {
        const ArenaRewardTier& tier = _rewardsDataCache[static_cast<std::size_t>(bracket)];
        // A tier with several places is named by its range, and one with a single place by the
        // player's rank, as is a rank without a tier.
        if (tier.bracketMin != tier.bracketMax)
            places = Format(MPArenaModeDefs::ARENA_REWARD_TIER, tier.bracketMin, tier.bracketMax);
    }
    // Without a tier, `bracket` is the number of tiers, one past the worst: with 4 tiers, indices
    // 0 to 3 are real and 4 means none.
    ArenaPodium::Scene scene{.heading = MPArenaModeDefs::Text(heading),
                             .info = Format(MPArenaModeDefs::Text(info), places, row.scoreClamped()),
                             .place = row.ranking,
                             .placeBefore = placeBefore,
                             .bracket = bracket < 0 ? static_cast<int>(_rewardsDataCache.size()) : bracket,
                             .avatarId = _player->avatarId,
                             .team = {}};
    // Empty slots in the deck are skipped, so the podium's team may be shorter than the deck.
    for (const auto& kibbo : _player->GetActiveDeck())
        if (kibbo) scene.team.emplace_back(kibbo->id, kibbo->variant());
    co_await _podium->Play(std::move(scene));
}
