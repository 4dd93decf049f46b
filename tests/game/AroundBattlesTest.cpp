/*
 * Walks through the campaign's bag, party, reward, advert and battle screens. A test puts what a
 * screen works on into SharedStatInfo before it opens the screen over KibbodexState, then presses
 * or taps its way on; many take the return to KibbodexState as the sign that the visit is over.
 * Party and bag are the live ones behind PlayerDefs, so the tests can change them and read the
 * outcome there. The BattleResults tests do without the fixture: each ends its game in a battle
 * and starts a second one on the same folder, to see what had been saved.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "campaign/battle/Opponents.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/VideoRewardDefs.h"
#include "services/BrazeController.h"
#include "services/IronSourceController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/ProfileCheck.h"
#include "ui/lists/ScrollFocusRect.h"

// The screens that a battle opens or leads to, over a campaign in full swing.
class AroundBattles : public testing::Test {
protected:
    AroundBattles() {
        game.Do("sample");
        game.Do("open KibbodexState");
    }
    static ItemCounts& Bag() { return PlayerDefs::CurrentItems(eCampaignLocationType::NONE); }

    // Uses an item on a creature of the party, as if chosen in the bag, and waits for the menu or the question after
    // it.
    void Use(std::string_view item, const std::shared_ptr<KibboData>& kibbo, double seconds = 12) {
        // Sets the count instead of adding to it, so that 1 left over means exactly one was used.
        // The creature may be null, when nobody has been chosen yet.
        Bag()[std::string(item)] = 2;
        SharedStatInfo::partyInfo = std::make_shared<PartyInfo>(PlayerDefs::CurrentParty(), &Bag(), kibbo, false);
        SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{.items = &Bag(), .selectedID = std::string(item)});
        game.Do("over PartyState");
        game.Step(seconds);
    }
    // A creature of the party with all attack slots taken, one level below its next attack.
    static std::shared_ptr<KibboData> AboutToLearn(std::string& attack) {
        // Looks for an attack that a creature lacks though its slots are full, and puts the
        // creature one level below it: an attack of level 20 makes it level 19, with experience to
        // match. Attacks of level 1 are passed over, as no level lies below them. The creature in
        // the party itself is changed, and null means that none fits.
        for (const auto& kibbo : PlayerDefs::CurrentParty()) {
            for (const auto& [level, id] : KibboDefs::Attacks(kibbo->id)) {
                if (level < 2 || std::ranges::find(kibbo->attackIDs, id) != kibbo->attackIDs.end()) continue;
                if (kibbo->GetAvailableAttackSlot() >= 0) continue;
                kibbo->SetLevel(level - 1);
                kibbo->xp = KibboDefs::GetXPTarget(level - 1);
                kibbo->ReviveFull();
                attack = id;
                return kibbo;
            }
        }
        return nullptr;
    }

    static constexpr const char* kLevelItem = "ItemGoldenHomework";
    TestGame game;
};

TEST_F(AroundBattles, RewardsArePaidOnceAndTold) {
    const int coins = PlayerDefs::CoinCount(), serums = Bag()[std::string(ItemDefs::kSeriumID)];
    // What to pay was left in SharedStatInfo by the fixture's commands: 340 coins, 3 serums and a
    // KibboGraduowl.
    GameDefs::ShowRewards(SharedStatInfo::rewardInfo, eStateAction::ADD_CURRENT_TO_CACHE);
    game.Step(8);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 340);
    EXPECT_EQ(Bag()[std::string(ItemDefs::kSeriumID)], serums + 3);
    EXPECT_TRUE(PlayerDefs::HasCaughtKibbo("KibboGraduowl"));
    EXPECT_NE(game.Do("tree KibboInfoBox/NewTab").find("NewTab"), std::string::npos);
    game.Do("tap MainMenu/Continue");
    EXPECT_TRUE(game.Reach("KibbodexState"));
    // Still the same sum: the payment came while the screen was open, and leaving it adds nothing.
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 340);
    EXPECT_FALSE(SharedStatInfo::rewardInfo);
}

TEST_F(AroundBattles, WhoTapsOnSeesEachReward) {
    GameDefs::ShowRewards(SharedStatInfo::rewardInfo, eStateAction::ADD_CURRENT_TO_CACHE);
    std::map<const ScrollFocusElement*, double> seconds;
    // Presses Space again and again for 9 seconds and adds up how long the row was animated with
    // each reward in focus. A press is reckoned as two frames, here and in the sums.
    for (double time = 0; time < 9; time += 2 * Driver::kFrame) {
        game.Do("key Space " + std::to_string(Driver::kFrame));
        const UIBase* screen = App::states->Get("RewardState")->ui();
        const auto* row = screen ? screen->object().GetInChildren<ScrollFocusRect>() : nullptr;
        if (row && row->isAnimating()) seconds[row->focusedElement()] += 2 * Driver::kFrame;
    }
    EXPECT_TRUE(game.Reach("KibbodexState"));
    seconds.erase(nullptr);  // on the way to the next one
    EXPECT_EQ(seconds.size(), 3u);
    for (const auto& [reward, time] : seconds) EXPECT_GT(time, .25);
}

TEST_F(AroundBattles, WhoeverLooksAwayFromABattleKeepsNoWounds) {
    const auto kept = [&] {
        SaveDataController::Get().SaveToDisk(eSaveDataType::SETTINGS);  // and all that was saved before
        std::ifstream file(game.profile() / "Player.dat");
        return std::string(std::istreambuf_iterator<char>(file), {});
    };
    game.Do("over BattleState");
    game.Step(3);
    const std::string before = kept();
    App::braze->ConsentHandler(BrazeController::otIdentifier, true);
    // A wound taken in battle, followed by the event of a game that is paused: whatever gets saved
    // then must leave the file as it was before the wound.
    PlayerDefs::CurrentParty().front()->SetHP(1);
    Engine::Get().PausedEvent(true);
    game.Step(1);
    EXPECT_EQ(kept(), before);
}

TEST_F(AroundBattles, ANewAttackTakesThePlaceThatThePlayerGivesIt) {
    for (const bool isLearned : {true, false}) {
        std::string attack;
        const auto kibbo = AboutToLearn(attack);
        ASSERT_TRUE(kibbo);
        // A copy, since learning changes the creature's own list.
        const auto before = kibbo->attackIDs;
        Use(kLevelItem, kibbo);
        EXPECT_NE(game.Do("tree AttackLearnNewBox/Name").find("Name"), std::string::npos);
        game.Do(isLearned ? "tap AttackMenu/Attack2" : "tap AttackMenu/Back");
        game.Step(1);
        if (isLearned) game.Do("tap GenericPopup/Box/Buttons");
        game.Step(9);
        auto expected = before;
        // Attack2 is the second slot, so index 1.
        if (isLearned) expected[1] = attack;
        EXPECT_EQ(kibbo->attackIDs, expected);
        // The item is spent in both cases, one of the two that Use put there.
        EXPECT_EQ(Bag()[kLevelItem], 1);
        game.Do("tap MainMenu/Back");
        EXPECT_TRUE(game.Reach("KibbodexState"));
    }
}

// Two taps for the first one, and one for each who follows.
TEST_F(AroundBattles, ASerumWaitsForTheNextWhoNeedsIt) {
    Bag() = {{"ItemSerum", 2}};
    PlayerDefs::CurrentPartyReviveAllToFull();
    // The second and third of the party, held by pointer, so that their healing shows here. One
    // point missing is enough to need a serum.
    KibboList hurt(PlayerDefs::CurrentParty().begin() + 1, PlayerDefs::CurrentParty().begin() + 3);
    for (const auto& kibbo : hurt) kibbo->SetHP(kibbo->hpStat - 1);
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(
        BagInfo{.kibboDatas = PlayerDefs::CurrentParty(), .items = &Bag(), .fromState = eBagFromState::WORLD});
    game.Do("over BagState");
    ASSERT_TRUE(game.Reach("BagState"));
    game.Do("tap MainMenu/Use");
    ASSERT_TRUE(game.Reach("PartyState"));
    for (const auto& kibbo : hurt) {
        // The second is still hurt when its turn comes, so the first serum healed one alone. No
        // creature is tapped in between, as the screen moves on to the next by itself.
        EXPECT_LT(kibbo->hp, kibbo->hpStat);
        game.Do("tap MainMenuItem/Item");
        game.Step(4);
        EXPECT_EQ(kibbo->hp, kibbo->hpStat);
    }
    // An item used up loses its entry instead of staying with a count of 0.
    EXPECT_TRUE(Bag().empty());
    game.Do("tap MainMenuItem/Item");  // there is nothing left to use
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("BagState"));
}

// Two quick taps would spend what is rare.
TEST_F(AroundBattles, TheBagSuggestsOnlyEverydayItems) {
    const auto& kibbo = PlayerDefs::CurrentParty().front();
    // With the first one knocked out, ItemSmellySock is what helps and may be suggested. Without
    // it the bag has to suggest nothing, though it holds two other items.
    kibbo->SetHP(0);
    SharedStatInfo::partyInfo = std::make_shared<PartyInfo>(PlayerDefs::CurrentParty(), &Bag(), kibbo, false);
    for (const std::string wakes : {"", "ItemSmellySock"}) {
        Bag() = {{kLevelItem, 1}, {"ItemSerum", 1}};
        if (!wakes.empty()) Bag()[wakes] = 1;
        SharedStatInfo::bagInfo =
            std::make_shared<BagInfo>(BagInfo{.items = &Bag(), .fromState = eBagFromState::WORLD});
        game.Do("over BagState");
        ASSERT_TRUE(game.Reach("BagState"));
        EXPECT_EQ(SharedStatInfo::bagInfo->selectedID.value_or(""), wakes);
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach("KibbodexState"));
    }
}

TEST_F(AroundBattles, NobodyIsLuredWhoHasNoBed) {
    int& beds = SaveDataController::Get().player.maxKibboInStorage;
    const std::string chip(ItemDefs::kKibboChipID);
    Bag() = {{chip, 1}};
    for (const int room : {0, 1}) {
        // First as many beds as are taken, then one more. The variable refers to the saved number
        // itself, so the bag screen sees the change.
        beds = PlayerDefs::PlayerStorageCount() + room;
        SharedStatInfo::bagInfo =
            std::make_shared<BagInfo>(BagInfo{.items = &Bag(), .fromState = eBagFromState::BATTLE, .selectedID = chip});
        game.Do("over BagState");
        const bool canThrow = game.Do("tree MainCanvas").find("no room for another") == std::string::npos;
        EXPECT_EQ(canThrow, room > 0);
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach("KibbodexState"));
    }
}

TEST_F(AroundBattles, CoinsAndOddsAndEndsPassWithOneTap) {
    const RewardList small{std::make_shared<RewardData>(eRewardSource::BATTLE, eRewardType::COIN, 90),
                           std::make_shared<RewardData>(eRewardSource::BATTLE, eRewardType::ITEM, 1, "ItemSerum")};
    const int coins = PlayerDefs::CoinCount();
    GameDefs::ShowRewards(std::make_shared<RewardInfo>(small, true, eStateOrigin::WORLD),
                          eStateAction::ADD_CURRENT_TO_CACHE);
    ASSERT_TRUE(game.Reach("RewardState"));
    // A point on the screen instead of a button's name: one tap passes both rewards, and the way
    // back may take no more than 2 seconds.
    game.Do("tap 960 400");
    EXPECT_TRUE(game.Reach("KibbodexState", 2));
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 90);
}

TEST_F(AroundBattles, KeysReachAllThatAPrizeOffers) {
    const auto open = [this] {
        game.Do("over RewardState");
        game.Step(9);
    };
    const auto isMarked = [this](const std::string& button) {
        // The frame hangs below the button that is marked, so it shows up in that button's part of
        // the tree.
        return game.Do("tree MainMenu/" + button).find("KeyFrame") != std::string::npos;
    };
    open();
    game.Do("key Return");  // at once, though nothing was marked
    ASSERT_TRUE(game.Reach("KibbodexState"));
    open();
    EXPECT_TRUE(isMarked("Continue"));
    game.Do("key Left");
    EXPECT_TRUE(isMarked("Share"));
    // Back to Continue, because Return would press Share otherwise.
    game.Do("key Right");
    game.Do("key Return");
    EXPECT_TRUE(game.Reach("KibbodexState"));
}

TEST_F(AroundBattles, AnEggHatchesInItsPlace) {
    auto& party = PlayerDefs::CurrentParty();
    // A pointer of its own keeps the creature alive while it is taken out of the party. That makes
    // room for the egg, which joins at the end and is then swapped to the second place.
    const auto released = party[2];
    PlayerDefs::RemoveOwnedKibbo(released);
    const auto egg = KibboDefs::GetNewKibboData(KibboDefs::kKibboEggID, 19, eIVSetUp::NONE, eEVSetUp::NONE);
    PlayerDefs::SetKibboCaught(egg, true);
    PlayerDefs::SwapPartyKibboies(1, static_cast<int>(party.size()) - 1);
    ASSERT_EQ(party[1], egg);
    // No waiting here, so that the loop sees the hatching from its start; its 600 steps of .02 are
    // 12 seconds.
    Use(kLevelItem, egg, 0);
    for (int i = 0; i < 600; ++i) {
        game.Step(.02);
        if (party[1] == egg) ASSERT_EQ(egg->level, 19) << "a game that ends now would keep an egg that never hatches";
    }
    EXPECT_EQ(party[1]->id, KibboDefs::Evolution(KibboDefs::kKibboEggID));
    EXPECT_EQ(party[1]->level, 20);
}

TEST_F(AroundBattles, WhoeverTapsOnUsesUpNothingAndGetsBackFromAnItemThatIsGone) {
    // Everyone could use a serum, so an unchanged count isn't for want of a patient.
    for (const auto& kibbo : PlayerDefs::CurrentParty()) kibbo->SetHP(1);
    const auto press = [this](const char* key) {
        game.Do(std::string("key ") + key);
        game.Step(3);
    };
    Use(ItemDefs::kSeriumID, nullptr, 3);
    // Space alone, pressed four times, leaves the count as it is; Right and then Space use one. So
    // the count goes from 2 to 1 to 0.
    for (int left = 2; left > 0; --left) {
        for (int times = 0; times < 4; ++times) press("Space");
        EXPECT_EQ(Bag()[std::string(ItemDefs::kSeriumID)], left);
        press("Right");
        press("Space");
    }
    EXPECT_EQ(Bag()[std::string(ItemDefs::kSeriumID)], 0);
    // With nothing left to use, Space has to lead out of the party screen, in four presses at
    // most.
    for (int times = 0; times < 4 && game.Current() == "PartyState"; ++times) press("Space");
    EXPECT_NE(game.Current(), "PartyState");
}

TEST_F(AroundBattles, WhoeverPressesOnDeclinesAnAdvert) {
    game.Do("over VideoRewardGlimmetState");
    for (int press = 0; press < 4; ++press) {
        game.Do("key Space");
        game.Step(1);
        EXPECT_FALSE(App::ironSource->isAdPlaying);
    }
    EXPECT_TRUE(game.Reach("KibbodexState"));
}

TEST_F(AroundBattles, OnlyAWatchedAdvertPays) {
    // The report is a pointer to one of the controller's events, so both cases run through the
    // same steps and differ in the event that is raised.
    const struct { const char* what; Event<> IronSourceController::*report; bool isPaid; } cases[] = {
        {"closed early", &IronSourceController::OnVideoAdFinishedPlayingUnsuccessfully, false},
        {"watched", &IronSourceController::OnVideoAdFinishedPlayingSuccessfully, true},
    };
    for (const auto& c : cases) {
        const int coins = PlayerDefs::CoinCount();
        const auto reward = std::make_shared<RewardData>(eRewardSource::VIDEO, eRewardType::COIN, 50);
        SharedStatInfo::videoRewardGlimmetInfo = std::make_shared<VideoRewardGlimmetInfo>(
            VideoRewardGlimmetInfo{std::make_shared<VideoRewardData>("PvPWinAd", RewardList{reward})});
        game.Do("over VideoRewardGlimmetState");
        (App::ironSource->*c.report)();  // nobody asked for one yet
        game.Step(1);
        // A report that comes before the tap on Watch must not close the screen, and the sum
        // checked below shows that it didn't pay either.
        EXPECT_EQ(game.Current(), "VideoRewardGlimmetState");
        game.Do("tap MainMenu/Watch");
        App::ironSource->isAdPlaying = false;  // the test ends the film
        (App::ironSource->*c.report)();
        game.Step(12);
        EXPECT_EQ(PlayerDefs::CoinCount() - coins, c.isPaid ? 50 : 0) << c.what;
        // The payment is shown on RewardState; without one the game is back at KibbodexState, from
        // where the next case starts.
        EXPECT_EQ(game.Current(), c.isPaid ? "RewardState" : "KibbodexState") << c.what;
    }
}

TEST_F(AroundBattles, ABattleTakesWhatWasChosenInBagAndParty) {
    PlayerDefs::CurrentPartyReviveAllToFull();
    const auto& party = PlayerDefs::CurrentParty();
    // Both need the serum, so it could go to either, and the tap on the first of the party has to
    // decide.
    for (const auto& wounded : {party.front(), party.back()}) wounded->SetHP(wounded->hpStat / 2);
    Bag()[std::string(ItemDefs::kGreatSeriumID)] = 2;
    const auto wild = KibboDefs::GetNewKibboData("KibboBaby", 2, eIVSetUp::NONE, eEVSetUp::NONE);
    SharedStatInfo::battleInfo = std::make_shared<BattleInfo>(Opponents::Player(),
                                                              std::make_shared<BattleOpponentAI>(wild), nullptr, false);
    game.Do("over BattleState");
    game.Step(12);
    game.Do("tap MainMenu/Switch");
    ASSERT_TRUE(game.Reach("PartyState"));
    game.Do("tap KibboMenu/Window/Content/KibboCell");  // the last one
    game.Do("tap MainMenuBattleSwitch/Switch");
    ASSERT_TRUE(game.Reach("BattleState"));
    game.Step(15);
    EXPECT_EQ(SharedStatInfo::battleInfo->player->currentKibboData, party.back());

    for (const char* key : {"Right", "Right", "Space"})
        game.Do(std::string("key ") + key);  // the first one only shows where one is
    ASSERT_TRUE(game.Reach("BagState"));
    game.TapText(ItemDefs::Name(ItemDefs::kGreatSeriumID).value());
    game.Do("tap MainMenu/Use");
    ASSERT_TRUE(game.Reach("PartyState"));
    EXPECT_EQ(SharedStatInfo::partyInfo->selectedKibboData, party.back()) << "who fights gets it, if nobody else is meant";
    game.Do("tap 500 200");  // the first of the party
    game.Do("tap MainMenuItem/Item");
    ASSERT_TRUE(game.Reach("BattleState"));
    game.Step(15);
    EXPECT_EQ(Bag()[std::string(ItemDefs::kGreatSeriumID)], 1);

    game.Do("key Right");  // a new turn begins at the attacks
    // The frame's parent is the marked button. A missing frame fails the check instead of being
    // followed.
    const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
    EXPECT_EQ(frame ? frame->parent()->name() : "", "Fight");
}

TEST_F(AroundBattles, KeysStayWithTheKibboWhenTheOpponentSwitches) {
    PlayerDefs::CurrentPartyReviveAllToFull();
    KibboData& own = *PlayerDefs::CurrentParty().front();
    // The slot is emptied before it gets the attack that surely hits, as the rest of the test
    // depends on the first blow.
    own.RemoveAttackFromSlot(0);
    own.AddAttackToSlot(0, "AttackRulerTwang");  // never misses
    const auto trainer = std::make_shared<TrainerData>();
    for (int i = 0; i < 2; ++i) {
        trainer->kibboies.push_back(KibboDefs::GetNewKibboData("KibboBaby", 2, eIVSetUp::NONE, eEVSetUp::NONE));
        // With 1 point each, the first falls at one blow, and the second is there for the trainer
        // to switch to.
        trainer->kibboies.back()->SetHP(1);
    }
    SharedStatInfo::battleInfo = std::make_shared<BattleInfo>(
        Opponents::Player(), std::make_shared<BattleOpponentAI>(trainer, "", "Ulf", 0.0f), nullptr, false);
    game.Do("over BattleState");
    game.Step(15);
    game.Do("tap MainMenu/Fight");
    game.Step(1);
    game.Do("tap AttackMenu/Attack1");
    std::string chosen;
    // Presses Down every half second, for 30 seconds at most, until something is marked. What is
    // marked first has to be Continue.
    for (int press = 0; press < 60 && chosen.empty(); ++press) {
        game.Do("key Down");
        game.Step(.5);
        const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
        if (frame) chosen = frame->parent()->name();
    }
    EXPECT_EQ(chosen, "Continue");
}

TEST(BattleResults, HoldAlsoWhenTheGameEndsWhileTheyAreTold) {
    // Declared before the game, so it is destroyed after it and outlasts both games that use it.
    const TemporaryFolder folder;
    // Being optional, the game can be ended at a chosen moment and another started in its place.
    std::optional<TestGame> game(folder);
    game->Do("sample");
    game->Do("campaign Meadow:SegmentedWorldPortal");
    PlayerDefs::CurrentPartyReviveAllToFull();
    KibboData& own = *PlayerDefs::CurrentParty().front();
    own.RemoveAttackFromSlot(0);
    own.AddAttackToSlot(0, "AttackRulerTwang");  // never misses
    const auto wild = KibboDefs::GetNewKibboData("KibboBaby", 2, eIVSetUp::NONE, eEVSetUp::NONE);
    wild->SetHP(1);
    SharedStatInfo::battleInfo = std::make_shared<BattleInfo>(Opponents::Player(),
                                                              std::make_shared<BattleOpponentAI>(wild), nullptr, false);
    game->Do("over BattleState");
    game->Step(12);
    const int xp = own.xp, coins = PlayerDefs::CoinCount();
    game->Do("tap MainMenu/Fight");
    game->Step(1);
    game->Do("tap AttackMenu/Attack1");
    // Stops at the first frame in which the coins have changed, after 20 seconds at most, while
    // the battle is still on the screen. This is the moment at which the game is ended below.
    for (int frame = 0; frame < 1200 && PlayerDefs::CoinCount() == coins; ++frame) game->Step(1 / 60.0);
    EXPECT_GT(own.xp, xp);
    EXPECT_EQ(TestGame::Current(), "BattleState");
    const std::string won = ProfileCheck::Describe();
    game.reset();
    game.emplace(folder);
    EXPECT_EQ(ProfileCheck::Describe(), won);
}

// Or every trainer would fall to whoever hits once, leaves the game and comes back.
TEST(BattleResults, AreNoneIfTheGameEndsInTheMiddle) {
    const TemporaryFolder folder;
    std::optional<TestGame> game(folder);
    game->Do("sample");
    game->Do("campaign Meadow:SegmentedWorldPortal");
    game->Step(4);
    auto* world = App::states->Get<WorldState>()->controller();
    const auto trainers = world->object().GetAllInChildren<TrainerNode>();
    // The world must hold at least one such trainer, as the result is used without a check.
    TrainerNode* trainer = *std::ranges::find_if(  // the gym's leader is kept elsewhere
        trainers, [](const TrainerNode* one) { return one->trainerData()->type == eTrainerType::DEFAULT; });
    SharedStatInfo::battleInfo = std::make_shared<BattleInfo>(
        Opponents::Player(), std::make_shared<BattleOpponentAI>(trainer->trainerData()), trainer, false);
    game->Do("over BattleState");
    game->Step(12);
    // A copy of the id, for the trainer goes with the game.
    const std::string id = trainer->trainerData()->id;
    // As if it had been hit in the battle that is still going on.
    trainer->trainerData()->kibboies.front()->SetHP(1);
    game.reset();
    game.emplace(folder);
    int met = 0;
    for (const SegmentSaveData& segment : App::saveData->segmentedWorld.segments) {
        for (const NodeSaveData& node : segment.nonBasicNodeDatas) {
            // Nodes hold other data too, for which the cast gives null.
            const auto saved = std::dynamic_pointer_cast<TrainerData>(node.data);
            if (!saved || saved->id != id) continue;
            ++met;
            // A share and not a number of points: 1 is full health.
            EXPECT_EQ(saved->kibboies.front()->GetHPPercentage(), 1);
        }
    }
    // Without the count, a trainer missing from the saved world would pass unnoticed, since the
    // loop would have checked nothing.
    EXPECT_EQ(met, 1);
}
