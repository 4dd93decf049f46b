/*
 * Plays through the rules of a player's profile: creatures, decks, training, money, rewards,
 * quests, alerts, tournaments and adverts. The fixture sets up the definition tables and a starter
 * creature; the tests call the static Defs classes and then look at save, whose data those classes
 * change. Time, battles and the world come from game, and some tests put their own JSON into
 * tables, which takes effect with the next SetUp of the class concerned. Several methods return
 * true when they refuse, so the expectations have to be read with care.
 */
#include <gtest/gtest.h>

#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/SocialDefs.h"
#include "content/WorldDefs.h"
#include "engine/core/Ref.h"
#include "profile/BootcampDefs.h"
#include "profile/InvestmentDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "profile/VideoRewardDefs.h"
#include "tests/support/Rules.h"

// A new player of the game as it is, with the starter creature in every deck.
class Profile : public Rules {
protected:
    Profile() {
        // The tables come first, as the starter is made from them.
        KibboDefs::SetUp();
        AttackDefs::SetUp();
        ItemDefs::SetUp();
        WorldDefs::SetUp();
        starter = Catch("KibboDefault");
        PlayerDefs::TryAddKibboToAllDecks(starter);
    }
    ~Profile() override {
        // Tournament state and waiting notices are static and would outlive the fixture into the
        // next test.
        TournamentDefs::EndEvent();
        PlayerDefs::RemoveAllNotificationsFromWaitingList();
    }
    static std::shared_ptr<KibboData> New(const char* species, int level = 10) {
        return KibboDefs::GetNewKibboData(species, level, eIVSetUp::NONE, eEVSetUp::NONE);
    }
    // The result of SetKibboCaught is not looked at, so a creature comes back even if there was no
    // room for it.
    static std::shared_ptr<KibboData> Catch(const char* species, int level = 10) {
        auto kibboData = New(species, level);
        PlayerDefs::SetKibboCaught(kibboData, true);
        return kibboData;
    }
    // Every creature is owned once, and the party is the current deck.
    void CheckOwnership(int count) {
        const KibboList all = PlayerDefs::GetAllPlayerKibboies();
        // A set drops duplicates, so equal sizes mean that nobody is listed twice.
        EXPECT_EQ(std::set<std::shared_ptr<KibboData>>(all.begin(), all.end()).size(), all.size());
        EXPECT_EQ(static_cast<int>(all.size()), count);
        EXPECT_EQ(save.player.partyKibboies, PlayerDefs::GetKibboiesForDeck(PlayerDefs::CurrentDeckIndex()));
    }

    // Counts the saves instead of writing them, so a test can tell how often the rules asked for
    // one.
    struct : SaveDataController {
        int saves = 0;
        void Save(eSaveDataType) override { ++saves; }
    } save;
    TestSurroundings game;
    std::shared_ptr<KibboData> starter;
};

TEST_F(Profile, CaughtCreaturesFindAPlace) {
    // The starter and these four fill the party of five; the next one goes to storage.
    for (int number = 2; number <= 5; ++number) Catch("KibboBaby");
    EXPECT_EQ(PlayerDefs::CurrentPartyCount(), 5);
    Catch("KibboBaby");
    EXPECT_EQ(PlayerDefs::PlayerStorageCount(), 1);
    CheckOwnership(6);

    // Storage already holds one, so it is full now. A creature turned away still counts as seen,
    // but not as caught.
    save.player.maxKibboInStorage = 1;
    bool isStorageFull = false, isAddedToDeck = false;
    EXPECT_FALSE(PlayerDefs::SetKibboCaught(New("KibboRubbit"), true, isStorageFull, isAddedToDeck));
    EXPECT_TRUE(isStorageFull);
    EXPECT_TRUE(PlayerDefs::HasSeenKibbo("KibboRubbit"));
    EXPECT_FALSE(PlayerDefs::HasCaughtKibbo("KibboRubbit"));
}

TEST_F(Profile, DecksKeepSomebodyWhoStands) {
    const auto second = Catch("KibboBaby");
    // True means refused here, and likewise for SetPartyKibboiesFromDeck below.
    EXPECT_TRUE(PlayerDefs::RemoveKibboFromDeck(starter, 1));  // alone there
    // Without the starter, deck 0 would be left with a creature that has no health. Removing that
    // creature itself is allowed, as the starter still stands.
    second->SetHP(0);
    EXPECT_TRUE(PlayerDefs::RemoveKibboFromDeck(starter, 0));
    EXPECT_FALSE(PlayerDefs::RemoveKibboFromDeck(second, 0));
    CheckOwnership(2);
    // Deck 1 holds the starter alone, so nobody there can fight now. An empty deck is refused too,
    // and deck 0 stays the current one.
    starter->SetHP(0);
    EXPECT_TRUE(PlayerDefs::SetPartyKibboiesFromDeck(1));
    save.player.kibboDecks[2].clear();
    EXPECT_TRUE(PlayerDefs::SetPartyKibboiesFromDeck(2));
    EXPECT_EQ(PlayerDefs::CurrentDeckIndex(), 0);
}

TEST_F(Profile, ReleasingIsAllOrNothing) {
    const auto baby = Catch("KibboBaby");
    // The baby is now in deck 0 beside the starter and alone in deck 3.
    save.player.kibboDecks[3] = {baby->GetGuid()};
    const auto before = save.player.kibboDecks;
    const std::vector<std::string> lessons{baby->GetGuid() + " Roar", starter->GetGuid() + " Roar"};
    save.player.lessonsDue = lessons;
    // True means refused. Deck 0 could spare the baby and deck 3 cannot, so the comparison below
    // catches a release that had already taken it out of deck 0.
    EXPECT_TRUE(PlayerDefs::TryReleaseKibbo(baby));  // the last one of deck 3
    EXPECT_EQ(save.player.kibboDecks, before);
    EXPECT_TRUE(PlayerDefs::TryReleaseKibbo(starter));
    EXPECT_TRUE(PlayerDefs::TryReleaseKibbo(nullptr));
    EXPECT_EQ(save.player.lessonsDue, lessons);

    // False means added. With the starter in deck 3 the baby may go, and its lesson goes with it
    // while the starter's stays.
    EXPECT_FALSE(PlayerDefs::AddKibboToDeck(starter, 3));
    EXPECT_FALSE(PlayerDefs::TryReleaseKibbo(baby));
    EXPECT_EQ(save.player.lessonsDue, std::vector{lessons.back()});
    CheckOwnership(1);
}

TEST_F(Profile, CombiningMakesOneOfTwo) {
    std::optional<std::string> text;
    // Each result is the higher level plus half the lower, rounded down: 20 + 9 / 2 = 24 and 10 +
    // 10 / 2 = 15. The order of the two makes no difference.
    const struct { int first, second, level; } cases[] = {{20, 9, 24}, {9, 20, 24}, {10, 10, 15}};
    for (const auto& c : cases) {
        const auto combined =
            PlayerDefs::CombineKibboies(Catch("KibboBaby", c.first), Catch("KibboBaby", c.second), text);
        ASSERT_TRUE(combined) << text.value_or("");
        EXPECT_EQ(combined->level, c.level);
        EXPECT_EQ(combined->id, KibboDefs::Evolution("KibboBaby"));
        // Leaves the starter alone again for the next round.
        EXPECT_FALSE(PlayerDefs::TryReleaseKibbo(combined));
        CheckOwnership(1);
    }

    // A deck that held nobody else goes on with the new creature, and a full storage loses nobody.
    const auto first = Catch("KibboBaby"), second = Catch("KibboBaby");
    // The deck holds just the two that are about to vanish, and with no room in storage the new
    // creature has to take over their place.
    save.player.kibboDecks[4] = {first->GetGuid(), second->GetGuid()};
    save.player.maxKibboInStorage = 0;
    const auto combined = PlayerDefs::CombineKibboies(first, second, text);
    EXPECT_EQ(PlayerDefs::GetKibboiesForDeck(4), KibboList{combined});
    CheckOwnership(2);

    EXPECT_FALSE(PlayerDefs::CombineKibboies(starter, combined, text));  // has no evolution
    // One creature cannot serve as both halves.
    EXPECT_FALSE(PlayerDefs::CombineKibboies(combined, combined, text));
    CheckOwnership(2);
}

TEST_F(Profile, ThePartyKeepsItsOrder) {
    const auto egg = Catch("KibboEgg", 20), baby = Catch("KibboBaby");
    // The party was starter, egg, baby; this swaps its ends. Place 7 does not exist, so the next
    // call changes nothing.
    PlayerDefs::SwapPartyKibboies(0, 2);
    PlayerDefs::SwapPartyKibboies(1, 7);
    EXPECT_EQ(save.player.partyKibboies, (KibboList{baby, egg, starter}));
    CheckOwnership(3);

    // The egg is in the party and in a camp, and hatching has to replace it in both, at the same
    // place.
    BootcampDefs::AddKibboToBootcamp(*egg, 2);
    const auto hatched = PlayerDefs::HatchEgg(egg);
    ASSERT_TRUE(hatched);
    EXPECT_EQ(BootcampDefs::GetKibboiesForBootcamp(2), KibboList{hatched});
    EXPECT_EQ(hatched->level, 20);
    EXPECT_TRUE(PlayerDefs::HasCaughtKibbo(hatched->id));
    EXPECT_EQ(save.player.partyKibboies, (KibboList{baby, hatched, starter}));
    // Rebuilds the party from its deck, which shows that the swap and the hatching reached the
    // deck and not just the party's list.
    PlayerDefs::SetPartyKibboiesFromDeck(0);
    EXPECT_EQ(save.player.partyKibboies, (KibboList{baby, hatched, starter}));
    CheckOwnership(3);
}

TEST_F(Profile, TrainingCamps) {
    game.now = 1'000'000;
    const auto baby = Catch("KibboBaby");
    // True means that something stands in the way: first the camp is empty, then its creature is
    // still in the party. False, after the removal, means that training may begin.
    EXPECT_TRUE(BootcampDefs::CanBootcampBegin(0));
    BootcampDefs::AddKibboToBootcamp(*baby, 0);
    EXPECT_TRUE(BootcampDefs::CanBootcampBegin(0));  // still in the party
    EXPECT_FALSE(PlayerDefs::RemoveKibboFromDeck(baby, 0));
    EXPECT_FALSE(BootcampDefs::CanBootcampBegin(0));

    BootcampDefs::BeginBootcamp(0, game.now);
    // One second short of a day, which is how long camp 0 takes.
    game.now += 86'399;
    EXPECT_EQ(BootcampDefs::GetBootcampTimeLeft(0), 1);
    // During training the creature may join deck 5, which is not in use, but not the current deck.
    // For the same reason deck 5 cannot become the party, and the creature cannot be released.
    EXPECT_TRUE(PlayerDefs::AddKibboToDeck(baby, 0));
    EXPECT_FALSE(PlayerDefs::AddKibboToDeck(baby, 5));
    EXPECT_TRUE(PlayerDefs::SetPartyKibboiesFromDeck(5));
    EXPECT_TRUE(PlayerDefs::TryReleaseKibbo(baby));
    game.now += 1;
    EXPECT_EQ(BootcampDefs::GetBootcampState(0), eBootcampState::RESULT_AVAILABLE);
    BootcampDefs::SetBootcampIdle(0);
    EXPECT_EQ(BootcampDefs::GetBootcampState(0), eBootcampState::IDLE);

    // Of seven, five find a place.
    for (int number = 0; number < 7; ++number) BootcampDefs::AddKibboToBootcamp(*New("KibboBaby"), 1);
    EXPECT_EQ(save.player.bootcampKibboies[1].size(), 5u);
    EXPECT_EQ(BootcampDefs::GetXPRewardForBootcamp(2, true), 6'700);
    // The reward has a random part: this draw raises it from 6,700 to 7,299.
    draws = {1};
    EXPECT_EQ(BootcampDefs::GetXPRewardForBootcamp(2, true), 7'299);
    EXPECT_EQ(BootcampDefs::GetBootcampDuration(3), -1);
}

TEST_F(Profile, Investments) {
    game.now = 1'000;
    save.player.coins = 120;
    InvestmentDefs::BeginInvestment(2, game.now);
    // This investment costs 100. Collected early it pays nothing and goes on; after a day it pays
    // 700, and 20 + 700 = 720.
    EXPECT_EQ(save.player.coins, 20);
    EXPECT_EQ(InvestmentDefs::CollectInvestment(2), 0);
    game.now += 86'400;
    EXPECT_EQ(InvestmentDefs::GetInvestmentState(2), eInvestmentState::RESULT_AVAILABLE);
    EXPECT_EQ(InvestmentDefs::CollectInvestment(2), 700);
    EXPECT_EQ(save.player.coins, 720);
    EXPECT_EQ(InvestmentDefs::GetInvestmentState(2), eInvestmentState::IDLE);
}

// Hears the money change.
struct Purse : Object {
    void Changed(int count) { heard.push_back(count); }
    std::vector<int> heard;
};

TEST_F(Profile, MoneyHasItsLimits) {
    Purse purse;
    PlayerDefs::CoinCountChangedEvent.Add(&purse, &Purse::Changed);
    save.player.coins = 99'999'980;
    // AddCoin returns what was really added. The limit is 99,999,999, so 19 of the 50 fit, and
    // then none of the 10.
    EXPECT_EQ(PlayerDefs::AddCoin(50), 19);
    EXPECT_EQ(PlayerDefs::AddCoin(10), 0);
    PlayerDefs::RemoveCoin(100'000'000);
    // The event is raised even when the count stays the same, so the limit is heard twice.
    // Removing more than there is stops at 0.
    EXPECT_EQ(purse.heard, (std::vector{99'999'999, 99'999'999, 0}));
    // Coupons end at 99,999, so two of the five fit.
    save.player.coupons = 99'997;
    EXPECT_EQ(PlayerDefs::AddCoupon(5), 2);
}

TEST_F(Profile, RewardsWithoutRoomBecomeCoins) {
    tables["ItemInfo"] = R"({"I": {"type": "ITEM", "cost": 40, "spbaglimit": 1}})";
    ItemDefs::SetUp();
    // With no storage and a party filled to five below, another creature has nowhere to go.
    save.player.maxKibboInStorage = 0;
    for (int number = 2; number <= 5; ++number) Catch("KibboBaby");
    // The bag takes one "I", so the other two become 2 * 40 = 80 coins. The creature without room
    // is worth 5,000. An avatar is either received or replaced by 5,000 coins, never both.
    const struct { eRewardType type; const char* id; int offered, received, coins; } cases[] = {
        {eRewardType::ITEM, "I", 3, 1, 80},
        {eRewardType::KIBBO, "KibboBaby", 1, 0, 5000},
        {eRewardType::AVATAR, "AvatarZorvDefault", 1, 0, 5000},
        {eRewardType::AVATAR, "AvatarNew", 1, 1, 0},
    };
    for (const auto& c : cases) {
        save.player.coins = 0;
        RewardData reward(eRewardSource::QUEST, c.type, c.offered, c.id);
        PlayerDefs::GiveReward(reward, true, eCampaignLocationType::NONE);
        EXPECT_EQ(reward.amountReceived, c.received) << c.id;
        EXPECT_EQ(save.player.coins, c.coins) << c.id;
        // There is no substitute when everything offered was received, which counts as 0 coins.
        EXPECT_EQ(reward.substitute ? reward.substitute->amountReceived : 0, c.coins) << c.id;
    }
    // Two coupons one after the other leave a single notice waiting.
    for (int time = 0; time < 2; ++time) {
        RewardData coupon(eRewardSource::QUEST, eRewardType::COUPON, 1);
        PlayerDefs::GiveReward(coupon, true, eCampaignLocationType::NONE);
    }
    EXPECT_EQ(PlayerDefs::notificationsWaitingToDisplay.size(), 1u);
}

TEST_F(Profile, CouncilAndHistory) {
    save.player.councilMembersDefeated = 1;
    save.player.badges.assign(5, 1);
    // Tells how many badges are still missing, not the total: five are held, and one more makes
    // the council member ready.
    EXPECT_EQ(PlayerDefs::CurrentBadgesRequired(), 1);
    EXPECT_FALSE(PlayerDefs::IsNextCouncilMemberReadyToBattle());
    PlayerDefs::AddBadge(2);
    EXPECT_TRUE(PlayerDefs::IsNextCouncilMemberReadyToBattle());
    // Six badges of ten are 60 percent.
    EXPECT_FLOAT_EQ(game.achievements[std::string(SocialDefs::ACH_EARN_BADGES_10)], 60);
    PlayerDefs::SetCouncilMemberDefeated(6);
    EXPECT_FALSE(PlayerDefs::IsNextCouncilMemberReadyToBattle());
    EXPECT_TRUE(PlayerDefs::IsCouncilStoryComplete());
    // The history keeps five, so the sixth pushes out the oldest, "a".
    for (const char* id : {"a", "b", "c", "d", "e", "f"}) PlayerDefs::SetLastGymLeaderID(id);
    EXPECT_EQ(PlayerDefs::lastGymLeaderIDs(), (std::vector<std::string>{"b", "c", "d", "e", "f"}));
}

TEST_F(Profile, OffersQuests) {
    tables["QuestInfo"] =
        R"({"Done": {}, "Hard": {"badgereq": 3}, "Later": {"completereq": "Hard"},
                             "q5": {"completereq": "Done"}, "q6": {}})";
    QuestDefs::SetUp();
    PlayerDefs::SetQuestActive("q1");
    PlayerDefs::SetQuestActive("q2");
    PlayerDefs::SetQuestActive("Done");
    PlayerDefs::SetQuestComplete("Done", "ItemSoap");
    // Three quests are offered. The two active ones come first, and q5 takes the last place
    // because Done is complete. Hard lacks its badges, Later waits for Hard, and q6 finds no place
    // left.
    EXPECT_EQ(PlayerDefs::GetAvailableQuestIDs(), (std::vector<std::string>{"q1", "q2", "q5"}));
    EXPECT_EQ(PlayerDefs::GetCompleteQuestSolutionForIndex(0), "ItemSoap");
}

TEST_F(Profile, WhatAnOpenQuestAsksForCanBeFoundAtOnce) {
    QuestDefs::SetUp();
    for (int index = 0; index < QuestDefs::Count(); ++index) {
        const std::string quest = *QuestDefs::GetID(index);
        for (const std::string& item : QuestDefs::SolutionIDs(quest)) {
            // Asked anew each time, because the answer depends on which quests are active. With
            // rewardBadgeLock, items that need badges are left out for this player, who has none.
            const auto canBeFound = [&] {
                return !ItemDefs::GetIDs({.overrideStartingIds = std::vector{item}, .rewardBadgeLock = true}).empty();
            };
            // An item without a badge requirement can be found throughout. The others open up
            // while a quest asks for them and are locked again once it is complete.
            const bool isCommon = ItemDefs::RewardBadgeReq(item) == 0;
            EXPECT_EQ(canBeFound(), isCommon) << item;
            PlayerDefs::SetQuestActive(quest);
            EXPECT_TRUE(canBeFound()) << quest << " " << item;
            PlayerDefs::SetQuestComplete(quest, item);
            EXPECT_EQ(canBeFound(), isCommon) << item;
        }
    }
}

TEST_F(Profile, AlertsLeadThroughTheStory) {
    using enum eTrainerType;
    // A row is one call of CheckForNextAlert: the alert before it, the world, victory and badges
    // it finds, then the alert and the number of arrows afterwards. An alert outside the story, as
    // in the last row, stays whatever happens.
    const struct {
        const char* alert;
        bool isInWorld;
        const char* world;
        eTrainerType beaten;
        int badges;
        const char* next;
        int arrows;
    } cases[] = {
        {"AlertTutorialGoThroughPortalIDKey", true, "Zenhold", NONE, 0, "AlertZenholdFirstTimeID", 1},
        {"AlertTutorialGoThroughPortalIDKey", false, "Zenhold", NONE, 0, "AlertTutorialGoThroughPortalIDKey", 0},
        {"AlertZenholdFirstTimeID", true, "Tutorial", NONE, 0, "AlertFirstSegmentedWorldID", 0},
        {"AlertZenholdFirstTimeID", true, "Zenhold", NONE, 0, "AlertZenholdFirstTimeID", 1},
        {"AlertFirstSegmentedWorldID", true, "", GYM_LEADER, 0, "AlertSegmentedFirstCouncilMemberID", 0},
        // After quitting at the prize.
        {"AlertFirstSegmentedWorldID", true, "", NONE, 2, "AlertSegmentedFirstCouncilMemberID", 0},
        {"AlertSegmentedFirstCouncilMemberID", true, "Zenhold", NONE, 0, "AlertZenholdFirstCouncilMemberID", 0},
        {"AlertZenholdFirstCouncilMemberID", true, "", NONE, 2, "AlertCouncilMemberReadyID", 0},
        {"AlertZenholdFirstCouncilMemberID", true, "", COUNCIL_MEMBER, 0, "AlertBadgesRequiredID", 0},
        {"AlertBadgesRequiredID", true, "", NONE, 2, "AlertCouncilMemberReadyID", 0},
        {"AlertCouncilMemberReadyID", true, "", NONE, 1, "AlertBadgesRequiredID", 0},
        {"Other", true, "Zenhold", GYM_LEADER, 9, "Other", 0},
    };
    for (const auto& c : cases) {
        save.player.notificationAlertID = c.alert;
        save.player.badges.assign(static_cast<std::size_t>(c.badges), 1);
        game.isWorldActive = c.isInWorld;
        game.worldID = c.world;
        game.opponent = c.beaten;
        // Without an opponent in the row there was no battle, so the progress has to follow from
        // the world or the badges.
        game.outcome = c.beaten == NONE ? eBattleOutcomeType::NONE : eBattleOutcomeType::PLAYER_WON;
        game.arrows = 0;
        PlayerDefs::CheckForNextAlert();
        EXPECT_EQ(PlayerDefs::CurrentAlertNotificationID(), c.next) << c.alert;
        EXPECT_EQ(game.arrows, c.arrows) << c.alert;
    }
    // The same alert and two badges led to AlertCouncilMemberReadyID in the table. With one
    // council member beaten the next asks for more, so badges are required first.
    save.player.councilMembersDefeated = 1;
    save.player.badges.assign(2, 1);
    save.player.notificationAlertID = "AlertZenholdFirstCouncilMemberID";
    PlayerDefs::CheckForNextAlert();
    EXPECT_EQ(PlayerDefs::CurrentAlertNotificationID(), "AlertBadgesRequiredID") << "after quitting at the prize";
    save.player.councilMembersDefeated = 6;
    save.player.notificationAlertID = "AlertCouncilMemberReadyID";
    PlayerDefs::CheckForNextAlert();
    EXPECT_EQ(PlayerDefs::CurrentAlertNotificationID(), "AlertEndGameID");
    PlayerDefs::CheckForNextAlert();
    EXPECT_EQ(PlayerDefs::CurrentAlertNotificationID(), "AlertEndGameID") << "some stickers still run around";
    // One name repeated is enough, as the number of entries decides here and not whether they
    // differ.
    save.player.caughtKibboies.assign(static_cast<std::size_t>(KibboDefs::idCount()), "Any");
    PlayerDefs::CheckForNextAlert();
    EXPECT_EQ(PlayerDefs::CurrentAlertNotificationID(), "AlertAlbumFullID");
}

TEST_F(Profile, Tournaments) {
    TournamentDefs::SetUp();
    const auto first = TournamentDefs::GetNextUncompleteEvent();
    ASSERT_TRUE(first);
    auto offers = TournamentDefs::EventSelectableKibboies(first->eventID);
    const auto items = TournamentDefs::EventSelectableItems(first->eventID);
    ASSERT_FALSE(offers.empty() || items.empty());
    offers.resize(1);
    EXPECT_GT(offers[0].cost, 0);
    // The same item chosen twice becomes one entry with a count of 2.
    TournamentDefs::StartEvent(first->tournamentID, first->eventID, offers, {items[0], items[0]});
    EXPECT_EQ(PlayerDefs::CurrentParty(), KibboList{offers[0].what});
    EXPECT_EQ(PlayerDefs::CurrentItems(eCampaignLocationType::NONE), (ItemCounts{{items[0].what, 2}}));
    // Compares addresses: DEFAULT has to give the player's own bag itself, while NONE gives the
    // items chosen for the event.
    EXPECT_EQ(&PlayerDefs::CurrentItems(eCampaignLocationType::DEFAULT), &save.player.items);

    int fights = 0;
    // Follows the chain of trainers to its end. The limit of 20 stops a chain that runs in a
    // circle, and the count is then compared with the event's own list.
    while (TournamentDefs::currentTrainerID && ++fights < 20) {
        const auto trainer = TournamentDefs::GetTrainerData(*TournamentDefs::currentTrainerID);
        EXPECT_FALSE(trainer->kibboies.empty()) << trainer->id;
        EXPECT_TRUE(trainer->items.empty());
        EXPECT_FALSE(TournamentDefs::DialogueAntag(trainer->id).empty()) << trainer->id;
        TournamentDefs::SetNextTrainer(TournamentDefs::GetNextTrainerID(first->eventID, trainer->id));
    }
    EXPECT_EQ(fights, static_cast<int>(TournamentDefs::EventTrainerIDs(first->eventID).size()));
    TournamentDefs::CompleteEvent();
    TournamentDefs::EndEvent();
    // Completing and ending the event save once between them, and ending it gives the player their
    // own party back.
    EXPECT_EQ(save.saves, 1);
    EXPECT_NE(TournamentDefs::GetNextUncompleteEvent()->eventID, first->eventID);
    EXPECT_EQ(PlayerDefs::CurrentPartyGetKibbo(0), starter);

    // The lock lasts a day from the timestamp: 1,000,000 + 86,400 - 1,050,000 = 36,400.
    TournamentDefs::SetTimestamp(1'000'000);
    game.now = 1'050'000;
    EXPECT_EQ(TournamentDefs::GetTimestampCountdownLocal(), 36'400);
}

TEST_F(Profile, AdvertsPayAShare) {
    tables["SPAdsConfigInfo"] =
        R"({"PvPWinAd": {"rewardpercentage": 0.1, "minCoinHandout": 50}, "Half": {"rewardpercentage": 0.5}})";
    VideoRewardDefs::SetUp();
    // A tenth of 1,250 is 125; a tenth of 5 is raised to the minimum of 50, and a tenth of 50,000
    // is cut to 2,000. Halves round to the even number: 12.5 gives 12 and 13.5 gives 14. An
    // unknown id still gives a reward, of 0.
    const struct { const char* id; int coins, paid;
    } cases[] = {
        {"PvPWinAd", 1'250, 125}, {"PvPWinAd", 5, 50}, {"PvPWinAd", 50'000, 2'000},
        {"Half", 25, 12},         {"Half", 27, 14},    {"None", 9, 0},
    };
    for (const auto& c : cases) {
        save.player.coins = c.coins;
        EXPECT_EQ(VideoRewardDefs::RewardsForInsentive(c.id)[0]->amountOffered, c.paid) << c.id << c.coins;
    }
    EXPECT_EQ(VideoRewardDefs::RewardsForInsentive("PvPLoseAd")[0]->type, eRewardType::HEAL);

    game.isAdvertReady = save.player.hasPlayerCompletedSPFtue = true;
    game.opponent = eTrainerType::GYM_LEADER;
    EXPECT_TRUE(VideoRewardDefs::IsPostBattleRewardPossible("PvPWinAd"));
    EXPECT_EQ(save.player.adInsentiveCooldown["PvPWinAd"], -1);
    // The stored time is the last blocked second: at 500 the advert is still refused, at 501 it is
    // possible.
    save.player.adInsentiveCooldown["PvPWinAd"] = game.now = 500;
    EXPECT_FALSE(VideoRewardDefs::IsPostBattleRewardPossible("PvPWinAd"));
    game.now = 501;
    EXPECT_TRUE(VideoRewardDefs::IsPostBattleRewardPossible("PvPWinAd"));
    game.opponent = eTrainerType::COUNCIL_MEMBER;
    EXPECT_FALSE(VideoRewardDefs::IsPostBattleRewardPossible("PvPWinAd"));
}

// The clock was years ahead and has been put right: nothing waits longer than it takes.
TEST_F(Profile, AClockPutRightAgainLocksNothingForYears) {
    constexpr double kYear = 365 * 86400;
    tables["SPAdsConfigInfo"] = R"({"StoreAd": {"acceptcooldownseconds": 3600, "rejectcooldownseconds": 60}})";
    VideoRewardDefs::SetUp();
    game.now = 1000;
    save.player.adInsentiveCooldown["StoreAd"] = 5 * kYear;
    // This call does more than refuse: it also has to shorten the stored time to the longest wait,
    // 1,000 + 3,600 = 4,600. Otherwise the check at 4,601 below would still find a wait of years.
    EXPECT_FALSE(VideoRewardDefs::CanShowInsentiveAd("StoreAd"));
    TournamentDefs::SetTimestamp(5 * kYear);
    TournamentDefs::CorrectTimestamp(game.now);
    // A timestamp from the future is cut to one full lock from now.
    EXPECT_EQ(TournamentDefs::GetTimestampCountdown(game.now), TournamentDefs::kLockSeconds);
    game.now += 3601;
    EXPECT_TRUE(VideoRewardDefs::CanShowInsentiveAd("StoreAd"));
    // A plausible timestamp is left alone, so the 3,601 seconds that have passed still count.
    TournamentDefs::CorrectTimestamp(game.now);
    EXPECT_EQ(TournamentDefs::GetTimestampCountdown(game.now), TournamentDefs::kLockSeconds - 3601);
}

TEST_F(Profile, EventsWonBeforeTicketsPayThemOnce) {
    TournamentDefs::SetUp();
    for (const auto& tournament : TournamentDefs::GetAllTournamentIDs()) {
        for (const auto& event : TournamentDefs::TournamentEventIDs(tournament)) {
            TournamentDefs::SetEventComplete(tournament, event);
        }
    }
    auto& tickets = save.tournament.ownedTickets;
    // Drops whatever tickets completing the events gave, which leaves a profile with its events
    // won and nothing paid.
    tickets.clear();
    save.saves = 0;
    save.RunHotfixes();
    ASSERT_FALSE(tickets.empty());
    EXPECT_EQ(save.saves, 1);
    // Keeps the tickets for later and empties the list, so anything the second run paid would
    // show.
    const auto paid = std::exchange(tickets, {});
    save.RunHotfixes();
    EXPECT_TRUE(tickets.empty());

    // With the mark taken back the repair runs again. Tickets carry the names of creatures, and
    // one already caught needs no ticket, so nothing is paid.
    save.tournament.hotFixMissingTicketsResolved = false;
    for (const auto& ticket : paid) save.player.caughtKibboies.push_back(ticket);
    save.RunHotfixes();
    EXPECT_TRUE(tickets.empty());
}
