/*
 * Puts a raid on the screen: the boss with its banner and clock, the reward tiers, and the ranking
 * with the player's own place. The state object calls SetUp first, then PopulateBossInfo,
 * UpdateRewards and UpdateLeaderboard; button presses go back to it as CollectEvent and BackEvent.
 * Rewards and ranking may arrive in either order, so both updates end by refreshing the player's
 * line and highlighting the matching tier. PopulateBossInfo also stores the asset id from which
 * HideFall, BossFalls and ShowResult load the boss's other faces.
 */
#include "multiplayer/events/raid/MPRaidBossInfoUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/FernwickUtils.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/multiplayer/MPRaidBossDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/world/Particles.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "ui/AssetIcon.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/SecretPicture.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPRaidBossLeaderboardCell.h"
#include "ui/multiplayer/MPRaidBossRewardsCell.h"

REGISTER_COMPONENT(MPRaidBossInfoUI);

using enum eRaidBossState;

void MPRaidBossInfoUI::Describe(ComponentType& type) {
    type.Handler("ToggleTab", &MPRaidBossInfoUI::ToggleTabHandler);
    type.Handler("ToggleInfo", &MPRaidBossInfoUI::ToggleInfoHandler);
}

void MPRaidBossInfoUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _rewardsMainMenu = &Part<ScrollMenu>("RewardsPanel/List");
    _leaderboardMainMenu = &Part<ScrollMenu>("LeaderboardPanel/List");
    _mainBossImage = &Part<KibboImage>("Boss/Picture");
    for (Particles* pieces : Part("Boss/Confetti").GetAllInChildren<Particles>(true)) _confetti.emplace_back(pieces);
}

void MPRaidBossInfoUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &MPRaidBossInfoUI::MainMenuBtnPressedHandler);
}

void MPRaidBossInfoUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::RAID_BUTTON_COLLECT()));
    Part<Label>("Boss/InfoButton/Label").SetText(TextDefs::RAID_BUTTON_BOSS_INFO());
    Part<Label>("RewardsTab/Label").SetText(TextDefs::REWARDS_SCREEN_REWARDS_TAB());
    Part<Label>("LeaderboardTab/Label").SetText(TextDefs::REWARDS_SCREEN_LEADERBOARD_TAB());
    Part<Label>("Bonus/Title").SetText(TextDefs::REWARDS_SCREEN_HEADING_VICTORY_BONUS());
}

void MPRaidBossInfoUI::SetUp() {
    static constexpr float kGap = 20;
    _mainMenu->SetBtnVisible(0, false);
    Part("Boss/DescPanel").SetActive(false);
    for (const auto& list : {_rewardsMainMenu, _leaderboardMainMenu}) list->SetUp(0, false, kGap, kGap, 10, false);
    // Applies the tab remembered in _currentTab, so setting up again keeps the player's choice.
    SetTab(_currentTab);
}

void MPRaidBossInfoUI::ShowCollect() {
    static constexpr float kTextBesideButton = 360;
    _mainMenu->SetBtnVisible(0, true);
    Transform& box = _dialogue->object().transform();
    // Narrows only the width, to make room for the button; the height is kept.
    box.SetSize({kTextBesideButton, box.size().y});
}

// Button 0 is the collect button that SetUp hides and ShowCollect shows; any other index means
// back.
void MPRaidBossInfoUI::MainMenuBtnPressedHandler(int index) { index == 0 ? CollectEvent() : BackEvent(); }

void MPRaidBossInfoUI::SetDialogueText(const std::string& text) { _dialogue->TweenText(text); }

void MPRaidBossInfoUI::SetTab(eTab tab) {
    _currentTab = tab;
    // Each name is the stem of two part names: "Rewards" gives "RewardsPanel" and "RewardsTab".
    for (const auto& [name, own] : {std::pair{"Rewards", eTab::Rewards}, {"Leaderboard", eTab::Leaderboard}}) {
        const bool isChosen = own == tab;
        const std::string button = std::string(name) + "Tab";
        Part(std::string(name) + "Panel").SetActive(isChosen);
        Part<Image>(button).SetSprite(Resources::GetSprite(isChosen ? "UI/Kit/TabSelected" : "UI/Kit/Tab"));
        Part<CanvasGroup>(button).alpha = isChosen ? 1 : .5f;
        // The chosen tab can't be pressed. ToggleTabHandler just flips to the other tab, so a
        // press on the open one would close it.
        Part<Button>(button).interactable = !isChosen;
    }
}

void MPRaidBossInfoUI::ToggleInfoHandler() {
    SceneObject& panel = Part("Boss/DescPanel");
    panel.SetActive(!panel.isActiveSelf());
}

// ---- The boss

static std::string White(const std::optional<std::string>& text) {
    return Format("<color={0}>{1}</color>", "#FFFFFF", text);
}

void MPRaidBossInfoUI::PopulateBossInfo(const MPRaidBossData& boss, bool isPendingRewards) {
    // Before the raid starts the name and the picture are withheld; the description panel and the
    // element are filled in all the same.
    const bool isHidden = boss.bossState == BUILD_UP;
    const Coord cell = boss.placementData.coord;
    _assetId = boss.assetId;
    Part<Label>("Boss/Name/Label").SetText(isHidden ? "????" : ToText(MPRaidBossDefs::Name(boss.boss_id)));
    Part<Label>("Boss/DescPanel/About").SetText(
        Format(TextDefs::RAID_ABOUT_HEADING(), White(MPRaidBossDefs::Description(boss.boss_id))));
    Part<Label>("Boss/DescPanel/Threat").SetText(
        Format(TextDefs::RAID_THREAT_LEVEL_HEADING(), White(MPRaidBossDefs::Threat(boss.threatLevel))));
    Part<Label>("Boss/DescPanel/Dimension").SetText(MPDimensionsDefs::GetTitleForWorld(std::to_string(boss.worldId)));
    Part<KibboElementImage>("Boss/Name/Element")
        .SetUp(MPRaidBossDefs::ElementType(boss.boss_id), eElementImageSize::SMALL, true);

    auto place = App::assetBundle->LoadSprite(MPRaidBossDefs::GetLocationImagePath(boss.worldId, cell.x, cell.z),
                                              eSpriteAssetType::NONE);
    // Not every place need have a picture of its own; the fallback keeps the map from being left
    // without one.
    if (!place) place = App::assetBundle->LoadSprite(MPRaidBossDefs::kLocationImageFallback, eSpriteAssetType::NONE);
    Part<Image>("Boss/DescPanel/Map").SetSprite(place);

    _mainBossImage->SetKibbo(_assetId);
    _mainBossImage->SetNativeSize();
    if (isHidden) KeepSecret(*_mainBossImage);
    else Reveal(*_mainBossImage);
    Part("Boss/QuestionMark").SetActive(isHidden);
    // Must come after SetKibbo, because for a beaten boss it replaces the normal picture with the
    // fainted one.
    ShowResult(boss.bossState);
    Part("Boss/Time").SetActive(!isPendingRewards);
    // Skipped for a finished raid, since SetBossStateTime sets the clock's visibility itself and
    // could show it again.
    if (!isPendingRewards) SetBossStateTime(boss);
}

void MPRaidBossInfoUI::ShowResult(eRaidBossState state) {
    // Only BOSS_DEAD and CLEANUP have a banner, for a win and a loss. In REWARD, as in the stages
    // before the end, it is hidden.
    const bool isWon = state == BOSS_DEAD, isOver = isWon || state == CLEANUP;
    Part("Boss/Result").SetActive(isOver);
    if (!isOver) return;
    Part<Image>("Boss/Result").SetSprite(
        Resources::GetSprite(Format("Sprites/Multiplayer/MPRaidBoss/RaidBanner{0}", isWon ? "Success" : "Fail")));
    Part<Label>("Boss/Result/Label").SetText(isWon ? TextDefs::RAID_BOSS_INFO_WIN_3() : TextDefs::RAID_BOSS_INFO_LOSE_2());
    if (isWon) _mainBossImage->SetSprite(App::assetBundle->LoadSprite(_assetId, eSpriteAssetType::FRONT, eMood::FAINTED));
}

void MPRaidBossInfoUI::SetBossStateTime(const MPRaidBossData& boss) {
    const std::string left = White(FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(boss.nextStateTimestamp.seconds));
    // The order matters: build-up is tested first, then whatever the boss data displays as active,
    // and all other states share the cleanup wording.
    const auto pattern = boss.bossState == BUILD_UP         ? TextDefs::RAID_BUILDUP_TIMER()
                         : boss.isDisplayingAsActive()       ? TextDefs::RAID_ACTIVE_TIMER()
                                                             : TextDefs::RAID_CLEANUP_TIMER();
    Part("Boss/Time").SetActive(boss.bossState != REWARD);
    Part<Label>("Boss/Time/Label").SetText(Format(pattern, left));
}

// Undoes what ShowResult does for a win: banner and clock go, and the fainted face becomes a hurt
// one. It needs the asset id from PopulateBossInfo and has to run after it.
void MPRaidBossInfoUI::HideFall() {
    Part("Boss/Result").SetActive(false);
    Part("Boss/Time").SetActive(false);
    _mainBossImage->SetSprite(App::assetBundle->LoadSprite(_assetId, eSpriteAssetType::FRONT, eMood::HURT));
}

// Plays the defeat in sequence. Animations with co_await hold up the next step, the others run
// alongside. The awaited parts add up to .4 + 3 × .45 + .35 + .3 = 2.4 seconds; the closing punch
// of the banner, .6 seconds long, goes on after the caller has resumed.
Steps MPRaidBossInfoUI::BossFalls() {
    SceneObject& boss = _mainBossImage->object();
    const auto say = [](const char* sound) { App::sound->PlaySFX(sound); };
    SceneObject& banner = Part("Boss/Result");
    HideFall();
    co_await Seconds(.4f);
    say(AudioDefs::VO_RAID_BOSS_DAZED);
    for (int blow = 0; blow < 3; ++blow) {
        say(AudioDefs::SFX_RAID_BOSS_ATTACK_POWER);
        // The blows grow stronger: 16, 26, then 36 sideways.
        co_await ShakePosition(boss, {16.f + 10 * static_cast<float>(blow), 8, 0}, .45f).Done();
    }
    _mainBossImage->SetSprite(App::assetBundle->LoadSprite(_assetId, eSpriteAssetType::FRONT, eMood::FAINTED));
    // Not awaited, so the tilt runs together with the squash below, which takes the same .35
    // seconds.
    RotateTo(boss, {0, 0, 12}, .35f).SetEase(Ease::InQuad);
    co_await ScaleTo(boss, {1.06f, .72f, 1}, .35f).SetEase(Ease::InQuad).Done();
    ShakePosition(Part("Boss"), {0, 26, 0}, .6f);  // the ground feels it
    say(AudioDefs::SFX_RAID_BOSS_INTRO);
    // Springs back from the squash but not fully: the boss stays slightly flattened and tilted by
    // 5 degrees.
    ScaleTo(boss, {1, .92f, 1}, .5f).SetEase(Ease::OutBounce);
    RotateTo(boss, {0, 0, 5}, .5f).SetEase(Ease::OutBounce);
    banner.SetActive(true);
    // Starts at 2.4 times its size and shrinks to normal in .3 seconds, as if stamped on.
    banner.transform().SetLocalScale(glm::vec3(2.4f));
    for (const auto& pieces : _confetti) pieces->Play();
    co_await ScaleTo(banner, 1, .3f).SetEase(Ease::InQuad).Done();
    PunchScale(banner, {.12f, .12f, 0}, .6f, 5);
}

// ---- Rewards

void MPRaidBossInfoUI::UpdateRewards(std::vector<RaidRewardTier> tiers) {
    _rewardsMainMenu->RemoveAllCells(true);
    // The references go together with the cells they point to. Cells and tiers are then filled in
    // the same order, and HighlightBracket relies on sharing one index between them.
    _rewardsCells.clear();
    _rewardsDataCache = std::move(tiers);
    for (const RaidRewardTier& tier : _rewardsDataCache) {
        auto& cell = _rewardsMainMenu->AddNewCell<MPRaidBossRewardsCell>("UI/Multiplayer/Menu/Cells/MPRaidBossRewardsCell");
        cell.SetUp(tier);
        _rewardsCells.emplace_back(&cell);
    }
    ShowRewardKibbo();
    ShowVictoryBonus();
    ShowPlayer();
    HighlightBracket();
}

// Sums up which places win a kibbo. The first tier that has one gives the species and the lower
// bound, so the tiers have to come best place first. With kibbos in tiers 1–1 and 2–10 but none in
// 11–50, the label gets 1 and 10.
void MPRaidBossInfoUI::ShowRewardKibbo() {
    std::string species;
    int lowest = 0, highest = 0;
    for (const RaidRewardTier& tier : _rewardsDataCache) {
        if (tier.baseRewards.kibboId.empty()) continue;
        if (species.empty()) {
            species = tier.baseRewards.kibboId;
            lowest = tier.bracketMin;
        }
        highest = std::max(highest, tier.bracketMax);
    }
    Part("CoreKibbo").SetActive(!species.empty());
    if (species.empty()) return;
    Part<Label>("CoreKibbo/Bracket").SetText(Format(TextDefs::RAID_REWARD_TIER(), lowest, highest));
    Part<Label>("CoreKibbo/Name").SetText(MPKibboDefs::Name(species));
    Part<KibboImage>("CoreKibbo/Picture").SetKibbo(MPKibboDefs::AssetID(species));
}

// The same for all places.
void MPRaidBossInfoUI::ShowVictoryBonus() {
    Part("Bonus").SetActive(!_rewardsDataCache.empty());
    if (_rewardsDataCache.empty()) return;
    // Any tier would do, so the first is taken; the check above makes sure there is one.
    const RaidRewardTier::Rewards& bonus = _rewardsDataCache.front().bonusRewards;
    const auto show = [this](const std::string& part, int amount) {
        // An amount of zero hides its icon rather than showing a 0.
        Part("Bonus/Rewards/" + part).SetActive(amount > 0);
        Part<Label>("Bonus/Rewards/" + part + "/QuantityBacking/QuantityText").SetText(std::to_string(amount));
    };
    show("Coins", bonus.numCoins);
    show("Coupons", bonus.numCoupons);
    show("Items", bonus.numItems);
    Part("Bonus/Rewards/Kibbo").SetActive(!bonus.kibboId.empty());
    if (!bonus.kibboId.empty()) SetChildIcon(*this, "Bonus/Rewards/Kibbo/Icon", MPKibboDefs::AssetID(bonus.kibboId));
}

// Marks the first tier whose range includes the player's rank and saves its position in the list,
// not an id from the tier. With no rank (-1) no tier matches and the saved value stays as it was.
void MPRaidBossInfoUI::HighlightBracket() {
    for (std::size_t i = 0; i < _rewardsCells.size(); ++i) {
        const RaidRewardTier& tier = _rewardsDataCache[i];
        if (_playerRank < tier.bracketMin || _playerRank > tier.bracketMax) continue;
        _rewardsCells[i]->SetPlayerHighlight();
        SaveDataController::Get().multiplayer.RaidBossTierId = static_cast<int>(i);
        return SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    }
}

// ---- The ranking

void MPRaidBossInfoUI::UpdateLeaderboard(const std::vector<MPRaidBossLeaderboardEntry>& entries) {
    _leaderboardMainMenu->RemoveAllCells(true);
    // These values stand if no row shown is the local player's: the rank label is then blank and
    // the score counts as none.
    _playerRank = -1;
    _playerScore = 0;
    int previous = 1;
    // A gap is a step of more than one between neighbouring ranks, counted from 1. Ranks 1, 2, 3,
    // 48, 49 have one (48 - 3 = 45), so the first three are left out and the list starts at 48.
    // Ranks 1 to 7 have none and are shown in full.
    const bool hasGap = std::ranges::any_of(entries, [&](const auto& entry) {
        return entry.ranking - std::exchange(previous, entry.ranking) > 1;
    });
    for (const MPRaidBossLeaderboardEntry& entry : entries) {
        if (hasGap && entry.ranking < 4) continue;
        _leaderboardMainMenu
            ->AddNewCell<MPRaidBossLeaderboardCell>("UI/Multiplayer/Menu/Cells/MPRaidBossLeaderboardCell")
            .SetUp(entry);
        if (!entry.isLocalPlayer) continue;
        _playerRank = entry.ranking;
        _playerScore = entry.score;
    }
    ShowPlayer();
    HighlightBracket();
}

void MPRaidBossInfoUI::ShowPlayer() {
    const auto& player = App::net->player->data;
    if (!player) return;
    SetChildIcon(*this, "Player/Avatar", player->assetId);
    Part<Label>("Player/Name").SetText(player->username);
    // Ranks start at 1, so the -1 for "not ranked" becomes an empty label.
    Part<Label>("Player/Rank").SetText(_playerRank < 1 ? "" : std::to_string(_playerRank));
}
