/*
 * Builds campaigns worth looking at and gives screens the data they need to open. PlaySample makes
 * a mixed campaign from fixed lists, PlayCareer plays one up to a number of council members, and
 * PlayToTheEnd completes quests and tournaments on top of that. ChooseArguments fills the shared
 * info for a named screen, often from the current party or, online, from the player's active deck.
 * Many campaign screens therefore need a running campaign with a party first, unless their info is
 * set already.
 */
#include "Sample.h"

#include <stdexcept>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/battle/Opponents.h"
#include "campaign/shops/GachaPromotionPopupState.h"
#include "content/AdvertOffers.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/QuestDefs.h"
#include "content/StoryDefs.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "multiplayer/shops/MPGachaPromotionPopupState.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "profile/VideoRewardDefs.h"
#include "tools/battles/Career.h"

static void FillParty() {
    static constexpr std::pair<const char*, int> kParty[] = {
        {"KibboStapelord", 24}, {"KibboMarbullion", 31}, {"KibboSnailanche", 19}, {"KibboFlamingeo", 22}};
    for (const auto& [id, level] : kParty) {
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(id, level, eIVSetUp::RANDOM, eEVSetUp::RANDOM), true);
    }
    // Goes by place in the party, so there must be at least four. The second is left at half its
    // HP, the third poisoned at a sixth and the fourth at 0, while the first is not touched.
    KibboList& party = PlayerDefs::CurrentParty();
    party[1]->SetHP(party[1]->hpStat / 2);
    party[2]->SetHP(party[2]->hpStat / 6);
    party[2]->isPoisoned = true;
    party[3]->SetHP(0);
}

static void FillStorage() {
    // Rubbit comes three times, at levels 12, 9 and 4, and Snippet twice, so lists meet several
    // Kibbos of one species.
    static constexpr std::pair<const char*, int> kStored[] = {
        {"KibboRubbit", 12}, {"KibboSnippet", 14}, {"KibboRubbit", 9},  {"KibboMarbean", 27},
        {"KibboRubbit", 4},  {"KibboNotelet", 8},  {"KibboSnippet", 11}, {"KibboTadpull", 52}};
    for (const auto& [id, level] : kStored) {
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(id, level, eIVSetUp::RANDOM, eEVSetUp::RANDOM), false);
    }
}

static RewardList Rewards() {
    auto kibbo = std::make_shared<RewardData>(eRewardSource::GACHA, eRewardType::KIBBO, 1, "KibboGraduowl");
    kibbo->level = 27;
    return {std::make_shared<RewardData>(eRewardSource::BATTLE, eRewardType::COIN, 340),
            std::make_shared<RewardData>(eRewardSource::BATTLE, eRewardType::ITEM, 3, std::string(ItemDefs::kSeriumID)),
            kibbo};
}

void PlaySample() {
    for (const auto story : {StoryDefs::kIDGarageIntro, StoryDefs::kIDCouncilChambersIntro})
        PlayerDefs::SetStorySeen(story);
    GameDefs::SetDataStartGame();
    const auto companion = KibboDefs::GetNewKibboData("KibboDefault", 26, eIVSetUp::RANDOM, eEVSetUp::RANDOM);
    PlayerDefs::SetKibboCaught(companion, false);
    PlayerDefs::TryAddKibboToAllDecks(companion);
    FillParty();
    FillStorage();
    for (int badge = 1; badge <= 3; ++badge) PlayerDefs::AddBadge(badge);
    PlayerDefs::DisplayNotification(eNotificationType::ALERT,
                                    std::string(NotificationDefs::kAlertCouncilMemberReadyID));
    for (const char* quest : {"QuestPeaches", "QuestHeadline"}) PlayerDefs::SetQuestActive(quest);
    for (const char* tournament : {"TournamentDeskCup", "TournamentPaperOpen"}) PlayerDefs::AddTrophy(tournament);
    PlayerDefs::AddCoin(12'340);
    PlayerDefs::AddCoupon(25);
    // Takes every third item, in amounts that go 1, 4, 3, 2 and round again: i = 3 gives 1 + 3, i
    // = 6 gives 1 + 2 and i = 9 gives 1 + 1.
    for (int i = 0; i < ItemDefs::idCount(); i += 3) {
        ItemDefs::ObtainItem(ItemDefs::GetID(i).value_or(""), 1 + i % 4, eCampaignLocationType::NONE);
    }

    // Comes last because ChooseArguments refuses to fill these while fewer than two Kibbos are in
    // the party. Their info is set now rather than when they are opened.
    for (const char* screen :
         {"KibboStatsState", "KibbodexEntryState", "KibboCompareState", "RewardState", "VideoRewardGlimmetState"}) {
        ChooseArguments(screen);
    }
}

// What an online battle may bring.
static std::shared_ptr<MPBattleTurnOpponentData> Brought() {
    // Needs a signed-in player, as it reads the data without asking; ChooseOnlineArguments returns
    // before it gets here if there is none.
    const MPPlayerData& player = *App::net->player->data;
    auto brought = std::make_shared<MPBattleTurnOpponentData>();
    brought->attacksToLearnData = std::make_shared<MPAttacksToLearnData>();
    // One entry for each Kibbo of the active deck, tied to it by net id, with three attacks each;
    // an empty deck gives an empty list.
    for (const auto& kibbo : player.GetActiveDeck()) {
        brought->attacksToLearnData->kibboies.push_back(
            {kibbo->netId, {"AttackPebbleFlick", "AttackRubOut", "AttackChalkThrow"}});
    }
    auto kibbo = std::make_shared<MPRewardData>(eRewardSource::BATTLE, eRewardType::KIBBO, 1, "KibboGraduowl");
    kibbo->level = 27;
    brought->rewardDatas = {
        std::make_shared<MPRewardData>(eRewardSource::BATTLE, eRewardType::COIN, 340),
        std::make_shared<MPRewardData>(eRewardSource::BATTLE, eRewardType::AVATAR, 1, player.avatarId), kibbo};
    brought->playerXpData = std::make_shared<MPPlayerXpData>();
    brought->playerXpData->xpEarned = 120;
    // Worked out from the player, so that the result differs from the present state whoever is
    // signed in: a multiplier one higher here and the next level below.
    brought->playerXpData->xpMultiplier = player.xpMultiplier + 1;
    brought->playerXpData->increments.emplace_back(
        Wire::Value{{"level", player.level + 1}, {"xp", 120}, {"xp_lower", 100}, {"xp_upper", 300}});
    brought->videoRewardGlimmetsData = std::make_shared<MPVideoRewardData>();
    brought->videoRewardGlimmetsData->insentiveId = "PvPWinAd";
    return brought;
}

// What the machines feature. Online the server would tell more of each.
static GachaPromotionData Promotion() {
    GachaPromotionData promotion;
    for (const char* id : {"KibboFlamingeo", "KibboSnailstorm"}) {
        auto& featured = promotion.kibboies.emplace_back();
        featured.id = id;
        featured.kibboLevel = featured.kibboHp = featured.kibboAttackStat = featured.kibboDefenceStat =
            featured.kibboSpeedStat = Range(20, 26);
        featured.kibboAttacks = {{{"position", 0}, {"attack_id", "AttackPebbleFlick"}, {"pp", 25}}};
    }
    return promotion;
}

// What screens of one's own Kibbos are opened with.
static void ChooseOnlineKibbos(const std::string& screen, const std::vector<MPKibbo>& kibbos) {
    using enum eStateOrigin;
    using Shared = MPSharedStateInfo;
    // These make a new info each time and drop an older one, unlike choose in ChooseArguments.
    // front and back need a deck that isn't empty; with a single Kibbo the comparison gets the
    // same one twice.
    if (screen == "MPKibboStatsState") {
        Shared::kibboStatsInfo = std::make_shared<MPKibboStatsInfo>(WORLD);
        Shared::kibboStatsInfo->kibboData = kibbos.front();
        Shared::kibboStatsInfo->allowRelease = Shared::kibboStatsInfo->allowLock = true;
    }
    if (screen == "MPKibboLabAttacksState") {
        Shared::labsInfo = std::make_shared<MPLabsInfo>(WORLD);
        Shared::labsInfo->selectedKibboData = kibbos.front();
    }
    if (screen == "MPKibboCompareState")
        Shared::kibboCompareInfo = std::make_shared<MPKibboCompareInfo>(kibbos.front(), kibbos.back());
    if (screen == "MPKibbodexEntryState") {
        Shared::kibbodexEntryInfo = std::make_shared<MPKibbodexEntryInfo>(WORLD);
        Shared::kibbodexEntryInfo->selectedKibboId = kibbos.front()->id;
    }
}

// As the online world, its pause menu and its battles do.
static void ChooseOnlineArguments(const std::string& screen) {
    using enum eStateOrigin;
    using Shared = MPSharedStateInfo;
    if (screen == "MPKibboLabState") Shared::labsInfo = std::make_shared<MPLabsInfo>(WORLD);
    if (screen == "MPKibbodexState") Shared::kibbodexInfo = std::make_shared<MPKibbodexInfo>(WORLD);
    if (screen == "MPPartyState") Shared::partyInfo = std::make_shared<MPPartyInfo>(WORLD);
    if (screen == "MPBagState") Shared::bagInfo = std::make_shared<MPBagInfo>(WORLD);
    if (screen == "MPStorageEditDeckState") {
        Shared::storageDecksInfo = std::make_shared<MPStorageDecksInfo>();
        Shared::storageDecksInfo->editDeckIndex = 0;
    }
    if (screen == "MPTradeKibboSelectState") Shared::tradeInfo = std::make_shared<MPTradeInfo>();
    if (screen == "MPGachaPromotionPopupState")
        App::states->Get<MPGachaPromotionPopupState>()->promotionData = Promotion();
    if (screen == "MPWorldMapState") {
        Shared::worldMapInfo = std::make_shared<MPWorldMapInfo>(WORLD);
        Shared::worldMapInfo->worldId = "1";
    }
    // What follows is taken from the player's own data. Signed out, it is left undone without an
    // error, while the screens above have got theirs.
    if (!App::net->player->data) return;
    ChooseOnlineKibbos(screen, App::net->player->data->GetActiveDeck());
    // Each call of Brought makes new objects, so the reward list passed here has the same contents
    // as the one inside the second argument but is not the same list.
    if (screen == "MPRewardState")
        Shared::rewardInfo = std::make_shared<MPRewardInfo>(BATTLE, Brought(), Brought()->rewardDatas);
    if (screen == "MPLearnAttacksState") {
        Shared::learnAttacksInfo = std::make_shared<MPLearnAttacksInfo>(BATTLE);
        Shared::learnAttacksInfo->attacksToLearnData = Brought()->attacksToLearnData;
        Shared::learnAttacksInfo->backgroundId = "1";
    }
    if (screen == "MPPlayerLevelState") {
        Shared::playerLevelInfo = std::make_shared<MPPlayerLevelInfo>(BATTLE);
        Shared::playerLevelInfo->playerXpData = Brought()->playerXpData;
        Shared::playerLevelInfo->backgroundId = "1";
    }
    if (screen == "MPVideoRewardGlimmetState") {
        Shared::videoRewardGlimmetInfo = std::make_shared<MPVideoRewardGlimmetInfo>(BATTLE);
        Shared::videoRewardGlimmetInfo->data = Brought()->videoRewardGlimmetsData;
    }
}

void PlayCareer(int councilMembers) {
    // Refused beforehand, because the loop below ends only when that many are defeated, which
    // could never happen.
    if (councilMembers > PlayerDefs::kMaxCouncilMembers) throw std::runtime_error("the council is smaller");
    GameDefs::SetDataStartGame();
    Career career(1);
    // Raises the goal one badge at a time, to 2, 3, 4 and so on, and asks before each round how
    // many council members are beaten. With councilMembers at 0 nothing is played.
    for (int badges = 2; PlayerDefs::DefeatedCouncilMembers() < councilMembers; ++badges) career.PlayTo(badges);
    PlayerDefs::SetPartyKibboiesFromDeck(PlayerDefs::CurrentDeckIndex());  // in its own order
    for (const auto story : {StoryDefs::kIDGarageIntro, StoryDefs::kIDCouncilChambersIntro})
        PlayerDefs::SetStorySeen(story);
    PlayerDefs::DisplayNotification(eNotificationType::ALERT, "AlertBadgesRequiredID");
}

void PlayToTheEnd() {
    // Comes first, since PlayCareer starts a game of its own; the rest is laid on top.
    PlayCareer(PlayerDefs::kMaxCouncilMembers);
    PlayerDefs::SetStorySeen(StoryDefs::kIDCouncilChambersFinalBattle);
    for (const std::string& species : KibboDefs::GetListOfOrderedKibboIds())
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(species, 40, eIVSetUp::RANDOM, eEVSetUp::RANDOM), false);
    for (int i = 0; i < QuestDefs::Count(); ++i) {
        const std::string quest = *QuestDefs::GetID(i);
        // The first solution stands for any of them; each quest must have at least one.
        PlayerDefs::SetQuestComplete(quest, QuestDefs::SolutionIDs(quest).front());
    }
    SaveDataController::Get().player.trophies.clear();  // some were won on the way
    for (const std::string& tournament : TournamentDefs::GetAllTournamentIDs()) {
        for (const std::string& event : TournamentDefs::TournamentEventIDs(tournament))
            TournamentDefs::SetEventComplete(tournament, event);
    }
    // Replaces the list as a whole, so it holds exactly the ids of GetAllTournamentIDs, in their
    // order, whatever the events above have added.
    SaveDataController::Get().player.trophies = TournamentDefs::GetAllTournamentIDs();
    PlayerDefs::DisplayNotification(eNotificationType::ALERT, std::string(NotificationDefs::kAlertAlbumFullID));
}

// Some screens show what only another place can give them.
static void RefuseEmpty(const std::string& screen) {
    const auto refuse = [&](const char* way) { throw std::runtime_error(screen + " opens by " + way); };
    if (screen == "GachaProductPopupState" || screen == "MPGachaProductPopupState") refuse("a capsule machine's lever");
    if (screen == "MPBattleState" && App::net->battle->id.empty()) refuse("\"fight\"");
}

void ChooseArguments(const std::string& screen) {
    // Before everything else, so a refused screen leaves no info changed.
    RefuseEmpty(screen);
    const auto choose = [&](const char* wanted, auto& slot, auto make) {
        // Leaves a filled slot alone, so what the game or an earlier call put there wins. make
        // runs only past this point, so its side effects, such as the Kibbo put into a bootcamp
        // below, happen only for the wanted screen.
        if (screen != wanted || slot) return;
        // The main menu has put the campaign's tables away.
        const bool isPlaying = App::currentMode == eGameMode::CAMPAIGN && SharedStatInfo::worldInfo;
        // Two at least, because some of the makers read party[1].
        if (!isPlaying || PlayerDefs::CurrentPartyCount() < 2) {
            throw std::runtime_error(screen + " has nothing to show yet; \"sample\" gives it something");
        }
        // The type to make comes from the slot itself, so a maker only has to return something it
        // can be built from.
        slot = std::make_shared<std::remove_reference_t<decltype(*slot)>>(make(PlayerDefs::CurrentParty()));
    };
    choose("KibboStatsState", SharedStatInfo::kibboStatsInfo,
           [](const KibboList& party) { return KibboStatsInfo{party[1]}; });
    choose("KibbodexEntryState", SharedStatInfo::kibbodexEntryInfo,
           [](const KibboList& party) { return KibbodexEntryInfo{party[1]->id}; });
    choose("KibboCompareState", SharedStatInfo::kibboCompareInfo,
           [](const KibboList& party) { return KibboCompareInfo{party[0], party[1]}; });
    choose("RewardState", SharedStatInfo::rewardInfo,
           [](const KibboList&) { return RewardInfo(Rewards(), true, eStateOrigin::WORLD); });
    choose("VideoRewardGlimmetState", SharedStatInfo::videoRewardGlimmetInfo, [](const KibboList&) {
        const std::string offer(AdvertOffers::kBattleWon);
        return VideoRewardGlimmetInfo{
            std::make_shared<VideoRewardData>(offer, VideoRewardDefs::RewardsForInsentive(offer))};
    });
    choose("BattleState", SharedStatInfo::battleInfo, [](const KibboList&) {
        const auto wild = KibboDefs::GetNewKibboData("KibboBaby", 12, eIVSetUp::RANDOM, eEVSetUp::NONE);
        return BattleInfo(Opponents::Player(), std::make_shared<BattleOpponentAI>(wild), nullptr, false);
    });
    // An info without a chosen Kibbo would count as filled and make choose pass over it, so it is
    // dropped first. This happens whatever screen is asked for.
    if (SharedStatInfo::labsInfo && !SharedStatInfo::labsInfo->selectedKibboData) SharedStatInfo::labsInfo.reset();
    choose("KibboLabAttacksState", SharedStatInfo::labsInfo, [](const KibboList& party) { return LabsInfo{party[0]}; });
    choose("StorageEditDeckState", SharedStatInfo::storageDecksInfo, [](const KibboList&) {
        StorageDecksInfo info;
        info.editDeckIndex = 0;
        return info;
    });
    // The list of camps leaves it without a choice.
    auto& camp = SharedStatInfo::storageBootcampInfo;
    // camp refers to the shared slot itself, so the reset empties that, and either of the two
    // screens below can fill it with index 0.
    if (camp && camp->selectedBootcampIndex < 0) camp.reset();
    choose("StorageBootcampResultsState", camp, [](const KibboList& party) {
        // The results are those of camp 0, so the first of the party is put in there before the
        // screen opens.
        BootcampDefs::AddKibboToBootcamp(*party[0], 0);
        return StorageBootcampInfo{.selectedBootcampIndex = 0};
    });
    choose("StorageEditBootcampState", camp,
           [](const KibboList&) { return StorageBootcampInfo{.selectedBootcampIndex = 0}; });
    choose("TournamentPartySelectState", SharedStatInfo::tournamentSetUpInfo, [](const KibboList&) {
        const auto event = TournamentDefs::GetNextUncompleteEvent();
        return TournamentSetUpInfo(event->tournamentID, event->eventID);
    });
    if (screen == "TournamentAnnouncerTableState") {
        // Unlike the slots filled by choose, the trainer is overwritten on each call, so it fits
        // the next event.
        const std::string event = TournamentDefs::GetNextUncompleteEvent()->eventID;
        TournamentDefs::currentTrainerID = TournamentDefs::GetNextTrainerID(event, {});
    }
    auto& trainer = TournamentDefs::currentTrainerID;
    if (screen == "TournamentArenaState" && !trainer) trainer = "";  // nobody waits there
    // This popup and the next hold their data themselves, so it is written to the state directly
    // and on each call.
    if (screen == "GachaPromotionPopupState")
        App::states->Get<GachaPromotionPopupState>()->promotionData = Promotion();
    if (screen == "GenericPopupState") {
        App::states->Get<GenericPopupState>()->SetDisplayValues(
            TextDefs::QUIT_APP_DESCRIPTION().value_or(""),
            {MPTextDefs::MP_TRADE_CANCEL_BTN().value_or(""), MPTextDefs::MP_TRADE_CONFIRM_BTN().value_or("")}, true,
            false, false);
    }
    // Reached by campaign screens too, but the names tested there all begin with MP, so nothing is
    // done for them.
    ChooseOnlineArguments(screen);
}
