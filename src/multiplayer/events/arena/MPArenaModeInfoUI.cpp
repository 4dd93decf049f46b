/*
 * Runs the arena's main screen: it takes in the season, the ranking and the reward tiers, and
 * shows them on two boards with a details panel, a team panel and a battle button. The SetUp
 * methods choose a view mode, and the dialogue line, the main button and the timer are worked out
 * from that mode and the season's phase. Ranking and tiers may come in either order, since each
 * refreshes the player's bracket and progress. SetUpArenaInfo has to come before the view that
 * follows it, because it resets the mode and the rows. Presses leave the screen as events.
 */
#include "multiplayer/events/arena/MPArenaModeInfoUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/FernwickUtils.h"
#include "app/Sounds.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "engine/animation/Animator.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/arena/ArenaCurtain.h"
#include "multiplayer/events/arena/ArenaPodium.h"
#include "multiplayer/events/arena/ArenaPurse.h"
#include "ui/FTUE.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPArenaModeKibboCell.h"
#include "ui/multiplayer/MPArenaModeLeaderboardCell.h"
#include "ui/multiplayer/MPArenaModeRewardsCell.h"

REGISTER_COMPONENT(MPArenaModeInfoUI);

// The team panel has this many slots, however many kibbos the deck holds.
static constexpr std::size_t kMaxKibboParty = 5;
static constexpr const char* kPlacePicture = "UI/Arena/Place";  // kept free for the player
static constexpr const char* kClosedPicture = "UI/Arena/Painting";

void MPArenaModeInfoUI::Describe(ComponentType& type) {
    type.Handler("OnTabButtonPressed", &MPArenaModeInfoUI::OnTabButtonPressed);
    type.Handler("EditTeamBtnPressedHandler", &MPArenaModeInfoUI::EditTeamBtnPressedHandler);
}

void MPArenaModeInfoUI::LateAwake() {
    _leaderboard = FindBoard("Leaderboard");
    _rewards = FindBoard("Rewards");
    _curtain = &Part<ArenaCurtain>("Curtain");
    _podium = &Part<ArenaPodium>("Podium");
    _purse = &Part<ArenaPurse>("Frame/Purse");
    _mainMenu = &Part<MenuBase>("Frame/MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("Frame/MenuBar/Dialogue");
    _dialoguePopup = &Part<DialogueUI>("Speech");
}

// A board is expected to have two children, "Empty" for the notice and "List" for the cells;
// ClearBoard shows one or the other.
MPArenaModeInfoUI::Board MPArenaModeInfoUI::FindBoard(const char* name) const {
    const std::string path = std::string("Frame/") + name;
    return {&Part(path), &Part(path + "/Empty"), &Part<ScrollMenu>(path + "/List")};
}

void MPArenaModeInfoUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &MPArenaModeInfoUI::MainMenuBtnPressedHandler);
}

void MPArenaModeInfoUI::SetLabels() {
    const auto set = [this](const char* path, std::string_view key) { Part<Label>(path).SetText(Say(key)); };
    set("Frame/Title/Label", "ARENA_NAME");
    set("Frame/LeaderboardTab/Face/Label", "ARENA_SCREEN_LEADERBOARD_TAB");
    set("Frame/RewardsTab/Face/Label", "ARENA_SCREEN_REWARDS_TAB");
    set("Frame/Activity/Heading/Label", "ARENA_BATTLE_LOG_2");
    set("Frame/Details/CurrentTier/Title", "ARENA_CURRENT_REWARD_TIER");
    set("Frame/Team/EditTeam/Face/Label", "ARENA_BUTTON_EDIT_TEAM");
}

void MPArenaModeInfoUI::SetUp(const std::shared_ptr<MPPlayerData>& player) {
    // The player has to be stored first, because UpdateTeamPanel reads the deck from it. No season
    // is needed yet: the panels called below cope with a missing one.
    _player = player;
    for (const Board* board : {&_leaderboard, &_rewards}) board->list->SetUp(1, true, 8, 8, 12, false);
    ShowScore(0);
    UpdateTeamPanel();
    ActivateUI();
    SetTab(_currentTab);
}

void MPArenaModeInfoUI::ActivateUI() {
    // While a celebration runs, the frame stays locked and the podium stays up;
    // OpenCurtainAndCelebrate unlocks the frame itself when it is done. The two buttons below are
    // freed in either case.
    if (!isCelebrating()) {  // it ends early when another screen covers it
        SetInteractable(true);
        _podium->object().SetActive(false);
    }
    _mainMenu->SetInteractable(true);
    Part<Button>("Frame/Team/EditTeam").SetInteractable(true);
    UpdateDialogPanel();
}

void MPArenaModeInfoUI::ManualUpdate(float) { ShowTimeLeft(); }

// ---- Buttons and tabs

void MPArenaModeInfoUI::MainMenuBtnPressedHandler(int index) {
    if (index == 1) return BackEvent();
    if (index != 0) return;
    // Button 0 serves two purposes: in the claim view it collects the rewards, otherwise it starts
    // a battle.
    if (_viewMode == ViewMode::CLAIM_REWARDS) return CollectRewards();
    // Both buttons are locked before the event goes out, so a second press can't start another
    // battle or change the team meanwhile. ActivateUI unlocks them.
    _mainMenu->SetInteractable(false);
    Part<Button>("Frame/Team/EditTeam").SetInteractable(false);
    BattleEvent();
}

void MPArenaModeInfoUI::EditTeamBtnPressedHandler() {
    PlayButtonSound();
    // The press still sounds, but the team can't be opened while the host is speaking.
    if (!_dialoguePopup->inUse()) EditTeam();
}

void MPArenaModeInfoUI::OnTabButtonPressed(eTab tab) {
    PlayButtonSound();
    SetTab(tab);
}

// Activity has no tab button of its own. While it shows, neither tab is marked as chosen and both
// can be pressed.
void MPArenaModeInfoUI::SetTab(eTab tab) {
    _currentTab = tab;
    _leaderboard.object->SetActive(tab == eTab::Leaderboard);
    _rewards.object->SetActive(tab == eTab::Rewards);
    Part("Frame/Activity").SetActive(tab == eTab::Activity);
    ShowTab("LeaderboardTab", tab == eTab::Leaderboard);
    ShowTab("RewardsTab", tab == eTab::Rewards);
}

void MPArenaModeInfoUI::ShowTab(const char* name, bool isChosen) {
    SceneObject& tab = Part(std::string("Frame/") + name);
    tab.Find("Chosen")->SetActive(isChosen);
    // The chosen tab's button is switched off, so pressing it again does nothing.
    tab.Get<Button>()->SetInteractable(!isChosen);
}

// ---- Views

void MPArenaModeInfoUI::SetUpArenaInfo(Season season) {
    _eventData = std::move(season);
    _purse->SetUp(_eventData);
    _viewMode = ViewMode::ACTIVE;
    // With the rows gone, playerRow returns null until SetUpLeaderboard brings new ones, so no
    // standing from an earlier season is used.
    _rows.clear();
}

// An empty `emptyText` means that cells will follow, so the list is shown and `picture` isn't
// read; that is why callers may pass null for it. With a text, the list is hidden behind the
// notice and its picture.
void MPArenaModeInfoUI::ClearBoard(Board& board, const std::string& emptyText, const char* picture) {
    board.list->RemoveAllCells(true);
    board.list->object().SetActive(emptyText.empty());
    board.empty->SetActive(!emptyText.empty());
    if (emptyText.empty()) return;
    board.empty->Find("Plate/Label")->Get<Label>()->SetText(emptyText);
    Image& image = *board.empty->Find("Picture")->Get<Image>();
    image.SetSprite(Resources::GetSprite(picture));
    // The size is taken from the sprite, so it has to be set after the sprite has been changed.
    image.SetNativeSize();
}

void MPArenaModeInfoUI::ShowStanding(bool isShown) {
    Part("Frame/Details/Score").SetActive(isShown);
    Part("Frame/Details/NoScore").SetActive(!isShown);
    Part("Frame/Details/NextTier").SetActive(isShown);
    Part("Frame/Details/Cups").SetActive(!isShown);
}

void MPArenaModeInfoUI::SetUpEmptyView(Season coolingDown) {
    SetUpArenaInfo(std::move(coolingDown));
    // SetUpArenaInfo has just set ACTIVE, so the mode has to be changed after that call.
    _viewMode = ViewMode::EMPTY;
    // Without tiers no rank finds a bracket, so the cells removed from the board below aren't
    // reached through _rewardsCells.
    _rewardsDataCache.clear();
    const std::string closed = Say("ARENA_NOT_ACTIVE");
    ClearBoard(_leaderboard, closed, kClosedPicture);
    ClearBoard(_rewards, closed, kClosedPicture);
    SetTab(eTab::Rewards);
    ShowStanding(false);
    UpdatePlayerRewardsBracket(-1, false);
    UpdateDialogPanel();
    // UpdateDialogPanel leaves the text alone in the EMPTY mode, so the notice is set here.
    _dialogue->SetText(Say("ARENA_NO_EVENT_ACTIVE_INFO_1"));
}

bool MPArenaModeInfoUI::IsActive() const { return _eventData && _eventData->phase == eArenaPhase::ACTIVE; }

// Tells a player who could still join by fighting from one who looks at a season that is no longer
// active.
const char* MPArenaModeInfoUI::WhyNotListed() const {
    return IsActive() ? "ARENA_NOT_IN_LEADERBOARD" : "ARENA_NO_EVENT_ACTIVE_INFO_1";
}

void MPArenaModeInfoUI::SetUpUnregistered() {
    _viewMode = ViewMode::UNREGISTERED;
    _rows.clear();
    ClearBoard(_leaderboard, Say(WhyNotListed()), IsActive() ? kPlacePicture : kClosedPicture);
    SetTab(eTab::Rewards);
    ShowStanding(false);
    // Rank -1 stands for no place, which empties the current tier cell. The tiers themselves stay
    // on their board.
    UpdatePlayerRewardsBracket(-1, false);
    UpdateDialogPanel();
}

void MPArenaModeInfoUI::SetUpClaimRewardsView() {
    _viewMode = ViewMode::CLAIM_REWARDS;
    SetTab(eTab::Leaderboard);
    UpdateDialogPanel();
}

// ---- The ranking

const MPArenaLeaderboardEntry* MPArenaModeInfoUI::playerRow() const {
    const auto row = std::ranges::find(_rows, true, &MPArenaLeaderboardEntry::isLocalPlayer);
    return row == _rows.end() ? nullptr : &*row;
}

void MPArenaModeInfoUI::ShowScore(int score) {
    Part<Label>("Frame/Details/Score/Amount").SetText(std::to_string(score));
}

void MPArenaModeInfoUI::SetUpLeaderboard(std::vector<MPArenaLeaderboardEntry> rows, int promotionTrophyAmount,
                                         int relegationTrophyAmount, int lastRank) {
    _rows = std::move(rows);
    _promotionTrophyAmount = promotionTrophyAmount;
    _relegationTrophyAmount = relegationTrophyAmount;
    SetTab(eTab::Leaderboard);
    ClearBoard(_leaderboard, "", nullptr);
    _leaderboardCells.clear();
    const MPArenaLeaderboardEntry* player = playerRow();
    // Everything below describes the player's own standing. Without a row of theirs the board
    // stays cleared and the details are left as they were.
    if (!player) return;
    // Each row gets one cell in the same order, so the position in _rows is also the index into
    // _leaderboardCells.
    _playerLeaderboardCellIndex = static_cast<int>(player - _rows.data());
    for (const MPArenaLeaderboardEntry& row : _rows) {
        auto& cell = _leaderboard.list->AddNewCell<MPArenaModeLeaderboardCell>(
            "UI/Multiplayer/Menu/Cells/MPArenaModeLeaderboardCell");
        // Only the player's cell gets a change of rank: from 8 to 5 gives 3, from 5 to 8 gives -3.
        // An unknown last rank, below 1, gives 0.
        cell.SetUp(row, &row == player && lastRank >= 1 ? lastRank - row.ranking : 0);
        _leaderboardCells.emplace_back(&cell);
    }
    _leaderboard.list->CenterToCell(*_leaderboardCells[static_cast<std::size_t>(_playerLeaderboardCellIndex)]);
    ShowStanding(true);
    ShowScore(player->scoreClamped());
    UpdatePlayerRewardsBracket(player->ranking, true);
    UpdatePlayerProgressToNextTier();
    UpdateDialogPanel();
}

// ---- What places win

void MPArenaModeInfoUI::UpdateRewards(std::vector<ArenaRewardTier> tiers) {
    ClearBoard(_rewards, "", nullptr);
    // _rewardsCells and _rewardsDataCache are refilled together and share their indices;
    // UpdatePlayerRewardsBracket and the ceremonies rely on that.
    _rewardsCells.clear();
    _rewardsDataCache = std::move(tiers);
    for (const ArenaRewardTier& tier : _rewardsDataCache) {
        auto& cell = _rewards.list->AddNewCell<MPArenaModeRewardsCell>(
            "UI/Multiplayer/Menu/Cells/MPArenaModeRewardsCell");
        cell.SetUpRewards(tier);
        _rewardsCells.emplace_back(&cell);
    }
    const MPArenaLeaderboardEntry* player = playerRow();
    UpdatePlayerRewardsBracket(player ? player->ranking : -1, true);
    UpdatePlayerProgressToNextTier();
}

int MPArenaModeInfoUI::GetPlayerRewardBracketIndex(int rank, const std::vector<ArenaRewardTier>& tiers) {
    // Both ends belong to the bracket. With tiers 1-1 and 2-10, rank 10 gives index 1 and rank 11
    // gives -1.
    const auto found = std::ranges::find_if(
        tiers, [rank](const ArenaRewardTier& tier) { return tier.bracketMin <= rank && rank <= tier.bracketMax; });
    return found == tiers.end() ? -1 : static_cast<int>(found - tiers.begin());
}

float MPArenaModeInfoUI::ProgressToNextTier(int score, int relegation, int promotion) {
    // The goal is one trophy more than the promotion amount. It is widened to 64 bits first, so
    // adding one to the largest int can't overflow.
    const std::int64_t from = std::max(relegation, 0), goal = std::int64_t{promotion} + 1;
    // With no distance between the two ends there is nothing to divide by, so the bar is either
    // full or empty.
    if (goal <= from) return score >= goal ? 1 : 0;
    // With relegation 100 and promotion 199 the goal is 200, so a score of 150 gives 50 / 100 =
    // 0.5. A score of 90 would fall below the start and is clamped to 0.
    return std::clamp(static_cast<float>(score - from) / static_cast<float>(goal - from), 0.0f, 1.0f);
}

// `center` is false where the list shouldn't move, such as in the ceremony, which scrolls by
// itself.
void MPArenaModeInfoUI::UpdatePlayerRewardsBracket(int rank, bool center) {
    const int index = GetPlayerRewardBracketIndex(rank, _rewardsDataCache);
    auto& current = Part<MPArenaModeRewardsCell>("Frame/Details/CurrentTier/Pop/Cell");
    if (index < 0) return current.SetUpEmpty(Say("ARENA_NO_CURRENT_REWARDS"));
    const auto place = static_cast<std::size_t>(index);
    // Going through all cells also takes the highlight off the bracket the player has left.
    for (std::size_t i = 0; i < _rewardsCells.size(); ++i) _rewardsCells[i]->SetPlayerHighlight(i == place);
    current.SetUpRewards(_rewardsDataCache[place]);
    if (center) _rewards.list->CenterToCell(*_rewardsCells[place]);
}

void MPArenaModeInfoUI::UpdatePlayerProgressToNextTier() {
    const MPArenaLeaderboardEntry* player = playerRow();
    // Either half may still be on its way; whichever of SetUpLeaderboard and UpdateRewards comes
    // second fills the bar.
    if (!player || _rewardsDataCache.empty()) return;
    // Tiers come best first, so index 0 leaves nothing to climb to: the bar is full and the goal
    // gives way to a text.
    const bool isBest = GetPlayerRewardBracketIndex(player->ranking, _rewardsDataCache) == 0;
    Part<Image>("Frame/Details/NextTier/Bar/Fill").fillAmount =
        isBest ? 1 : ProgressToNextTier(player->scoreClamped(), _relegationTrophyAmount, _promotionTrophyAmount);
    Part<Label>("Frame/Details/NextTier/Title").SetText(isBest ? "" : Say("ARENA_NEXT_REWARD_TIER"));
    Part<Label>("Frame/Details/NextTier/Goal")
        .SetText(isBest ? Say("ARENA_MAX_REWARD_BRACKET") : std::to_string(std::int64_t{_promotionTrophyAmount} + 1));
}

// ---- The way into battle

void MPArenaModeInfoUI::SetEnergyValues(int energy, double energyTime) {
    _purse->SetEnergy(energy, energyTime);
    // The button's title and price depend on what the purse covers, so the purse has to know the
    // new energy first.
    UpdateDialogPanel();
}

// The text lasts until UpdateDialogPanel picks a line of its own again.
void MPArenaModeInfoUI::SetDialogueText(const std::string& text) { _dialogue->TweenText(text); }

// Cases are tested by weight: rewards to collect come first, then pending maintenance, then a
// player without a row, then the phase. If no case fits, the text stays as it was.
void MPArenaModeInfoUI::UpdateDialogPanel() {
    const auto say = [this](std::string_view key) { _dialogue->SetText(Say(key)); };
    if (_viewMode == ViewMode::CLAIM_REWARDS) {
        SetupClaimButton();
        return say("ARENA_REWARDS_LIST_REWARDS_INFO");
    }
    const bool isSeason = _viewMode == ViewMode::ACTIVE || _viewMode == ViewMode::UNREGISTERED;
    const bool isClosed = _eventData && _eventData->maintenancePending;
    SetupBattleButton();
    // A battle needs a running season, an active phase and no maintenance ahead. Paying is not
    // checked here; the button then names coupons instead of energy.
    _mainMenu->SetBtnEnabled(0, isSeason && IsActive() && !isClosed);
    if (!isSeason) return;
    if (isClosed) return say("MAINTENANCE_WARNING_SOON");
    if (_viewMode == ViewMode::UNREGISTERED) return say(WhyNotListed());
    if (IsActive()) return say("ARENA_REWARDS_LIST_ACTIVE_INFO_1");
    if (_eventData && _eventData->IsInGrace()) say("ARENA_REWARDS_LIST_CLEANUP_INFO");
}

void MPArenaModeInfoUI::SetupClaimButton() {
    // This is the same button that SetupBattleButton dresses for battle, so each of the two sets
    // price, icon and title anew.
    Part("Frame/MenuBar/MainMenu/Battle/Face/Price").SetActive(false);
    Part<Image>("Frame/MenuBar/MainMenu/Battle/Face/Icon").SetSprite(Resources::GetSprite("UI/Icons/Gift"));
    _mainMenu->SetBtnTitle(0, Say("ARENA_BUTTON_COLLECT"));
    _mainMenu->SetBtnEnabled(0, true);
}

void MPArenaModeInfoUI::SetupBattleButton() {
    const bool paysWithEnergy = _purse->CoversBattle();
    SceneObject& price = Part("Frame/MenuBar/MainMenu/Battle/Face/Price");
    price.SetActive(IsActive());
    Part<Image>("Frame/MenuBar/MainMenu/Battle/Face/Icon").SetSprite(Resources::GetSprite("UI/Icons/Battle"));
    _mainMenu->SetBtnTitle(0, Say(paysWithEnergy ? "ARENA_BATTLE_START_ENERGY" : "ARENA_BATTLE_START_COUPONS"));
    // The costs are part of the season, so amount and price icon wait until there is one.
    if (!_eventData) return;
    price.Find("Amount")->Get<Label>()->SetText(
        std::to_string(paysWithEnergy ? _eventData->battleEnergyCost : _eventData->battlePremiumEnergyCost));
    price.Find("Icon")->Get<Image>()->SetSprite(
        paysWithEnergy ? App::assetBundle->LoadSprite("UI_Arena_Icon_Energy", eSpriteAssetType::NONE)
                       : App::assetBundle->LoadSprite(MPItemDefs::kCouponAssetID, eSpriteAssetType::ICON));
}

void MPArenaModeInfoUI::UpdateTeamPanel() {
    SceneObject& team = Part("Frame/Team/Kibbos");
    const auto kibbos = _player ? _player->GetActiveDeck() : MPKibboList();
    for (std::size_t i = 0; i < kMaxKibboParty; ++i) {
        // Cells are made when first needed and used again afterwards, so repeated updates don't
        // pile up children.
        if (team.children().size() <= i) UI::Instantiate("UI/Multiplayer/Menu/Cells/MPArenaModeKibboCell", &team);
        // Slots beyond the deck and null entries within it are both shown as empty.
        const auto kibbo = i < kibbos.size() ? kibbos[i] : nullptr;
        team.children()[i]->Get<MPArenaModeKibboCell>()->SetKibbo(kibbo ? kibbo->id : "", true,
                                                                 kibbo ? kibbo->variant() : KibboVariant::Normal);
    }
}

void MPArenaModeInfoUI::ShowTimeLeft() {
    // A null text means that there is no time to show. Text and end are set together under one
    // condition, joined by a comma.
    const char* text = nullptr;
    Wire::Moment end;
    if (_eventData && _viewMode != ViewMode::CLAIM_REWARDS) {
        const eArenaPhase phase = _eventData->phase;
        if (phase == eArenaPhase::ACTIVE) text = "ARENA_ACTIVE_TIMER", end = _eventData->nextStateTimestamp;
        if (phase == eArenaPhase::COOLDOWN) text = "ARENA_COOLDOWN_TIMER", end = _eventData->nextStateTimestamp;
        // In the kickout phase the wait for rewards concerns those in the ranking, so a player
        // without a row sees no timer.
        if (phase == eArenaPhase::GRACE_NO_NEW_BATTLES || (phase == eArenaPhase::GRACE_KICKOUT && playerRow()))
            text = "ARENA_CLEANUP_TIMER", end = _eventData->rewardsTimestamp;
    }
    Part("Frame/Details/Time").SetActive(text != nullptr);
    if (!text) return;
    Part<Label>("Frame/Details/Time/Label")
        .SetText(Format(Say(text), FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(end.seconds)));
}

// ---- Waiting

// Whatever was celebrated is news of yesterday.
void MPArenaModeInfoUI::SetLoadingActive() {
    // The celebration has to be stopped and its handle cleared before ActivateUI; otherwise
    // isCelebrating could still hold and keep the frame locked and the podium up.
    StopAllSteps();
    _celebration = {};
    _curtain->CloseForLoading();
    ActivateUI();
}

bool MPArenaModeInfoUI::isLoadingScreenActive() const { return _curtain->isClosed(); }

Steps MPArenaModeInfoUI::BattleTransition() {
    SceneObject& icon = Part("Frame/MenuBar/MainMenu/Battle/Face/Price/Icon");
    icon.Get<Animator>()->Play("ArenaMode_BattleButtonIconPop");
    // The curtain waits for the payment to play out. A player must have been set up by then, since
    // their avatar is shown on it.
    co_await _purse->Pay();
    _curtain->CloseForSearch(_player->avatarId);
}

void MPArenaModeInfoUI::CancelBattleTransition() {
    _purse->TakeBack();
    // The battle may be called off while the payment still plays, before the curtain has closed;
    // then there is nothing to open.
    if (_curtain->isClosed()) _curtain->Start(_curtain->Open());
}

// ---- Hints

void MPArenaModeInfoUI::DisplaySpeach(DialogueData speech, Callback<> callback) {
    _dialoguePopup->DisplaySpeech(std::move(speech), {}, std::move(callback));
}

void MPArenaModeInfoUI::PointAtEditTeam() { PointAt(Part("Frame/Team/EditTeam"), eDirection::UP); }
void MPArenaModeInfoUI::PointAtBattle() { PointAt(Part("Frame/MenuBar/MainMenu/Battle"), eDirection::LEFT); }

void MPArenaModeInfoUI::PointAt(SceneObject& widget, eDirection from) {
    // The old arrow goes first, so the screen keeps one arrow at a time.
    DestoryArrow();
    _FtueArrow = FTUE::SetUpFTUEArrow(Part("Frame"), widget, from);
}

void MPArenaModeInfoUI::DestoryArrow() {
    FTUE::DestroyFtueArrow(_FtueArrow.get());
    _FtueArrow = nullptr;
}
