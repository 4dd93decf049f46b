/*
 * Plays the campaign's tournament from its lobby into the arena and back, checking that the
 * player's own party, coins and place return as they should and that prizes and charges come once.
 * The fixture pairs a TestGame with a Player that works through the game's driver. GoTo and PlayTo
 * let that Player act by itself until a screen takes input, while Do sends single taps and keys.
 * TournamentDefs holds state that isn't part of the game object, so a test that drops its game
 * must also end the event before the next one starts.
 */
#include <gtest/gtest.h>

#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/TimeServer.h"
#include "campaign/tournament/TournamentArenaController.h"
#include "campaign/tournament/TournamentLobby.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "services/DeepLinkingController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"

// A player in the tournament's lobby, who acts by touches only.
class Tournament : public testing::Test {
protected:
    Tournament() {
        // The player is built on the game's driver, so the game must exist first. The council
        // members are marked as defeated before the campaign loads, so the lobby opens with that
        // already settled.
        game.emplace(profile);
        player.emplace(game->driver());
        game->Do("sample");
        for (int member = 1; member <= 2; ++member) PlayerDefs::SetCouncilMemberDefeated(member);
        game->Do("campaign TournamentLobby:TournamentLobbyOrganiserPortal");
    }
    // A screen counts only once it takes input, so a tap sent right afterwards isn't lost in a
    // transition.
    static bool IsAt(const std::string& screen) {
        return TestGame::Current() == screen && App::states->currentState()->isInputActive;
    }
    // Looks for the node with this id; nodes without data are passed over. A failed assertion ends
    // only this helper, and the player's story tells how far it came.
    void GoTo(const std::string& screen, const std::string& nodeID) {
        const auto isWanted = [&](const AdvancedNode& node) { return node.data() && node.data()->id == nodeID; };
        ASSERT_TRUE(player->PlayUntil([&] { return IsAt(screen); }, isWanted, 120)) << screen << player->story();
    }
    // Names no node to head for, and allows ten times the limit of GoTo, since whole battles may
    // lie on the way.
    void PlayTo(const std::string& screen) {
        ASSERT_TRUE(player->PlayUntil([&] { return IsAt(screen); }, {}, 1200)) << screen << "\n" << player->story();
    }
    // From the lobby into the arena with one of the creatures on offer.
    void EnterArena() {
        // The organiser is spoken to twice: first to choose the event, then, back in the world, to
        // choose the creature.
        GoTo("TournamentEventSelectState", "TournamentOrganiser");
        game->Do("tap MainMenu/Enter");
        ASSERT_TRUE(game->Reach("WorldState"));
        GoTo("TournamentPartySelectState", "TournamentOrganiser");
        game->Do("tap 550 325");  // the first one
        game->Step(.5);
        game->Do("tap MainMenu/Continue");
        ASSERT_TRUE(game->Reach("TournamentArenaState"));
    }
    // The opponent speaks, then the player walks in.
    void PassIntroduction() {
        // Four rounds of waiting and tapping, then a longer pause for the walk. Tests that steer
        // by keys call this first, so that their keys reach the player.
        for (int tap = 0; tap < 4; ++tap) {
            game->Step(1.5);
            game->Do("tap 960 500");
        }
        game->Step(5);
    }
    // Reads the saved party, not the one in use, which is the borrowed creature during an event.
    // Each entry joins id and health, so a creature with 30 health ends in "30" and a change of
    // member, order or health shows up.
    static std::vector<std::string> OwnParty() {
        std::vector<std::string> ids;
        const KibboList& party = SaveDataController::Get().player.partyKibboies;
        for (const auto& kibbo : party) ids.push_back(kibbo->id + std::to_string(kibbo->hp));
        return ids;
    }
    // Looked up at each call, so no reference is kept from one game to the next.
    static const TournamentEventData& First() {
        return *TournamentDefs::GetEventData("TournamentDeskCup", "EventDeskCup1", true);
    }

    const TemporaryFolder profile;
    std::optional<TestGame> game;
    std::optional<Player> player;

    ~Tournament() override {
        // The player goes before the game whose driver it uses. Ending the event keeps it from
        // leaking into the next test, which runs in the same process.
        player.reset();
        game.reset();
        TournamentDefs::EndEvent();
    }
};

TEST_F(Tournament, WhoBeatsAllTrainersIsPaidOnceAndKeepsTheirOwnParty) {
    const auto party = OwnParty();
    const int coins = PlayerDefs::CoinCount();
    EnterArena();
    EXPECT_EQ(PlayerDefs::CurrentPartyCount(), 1);
    // At level 90 the fights are won. Health is filled after the level is set, so that it matches
    // the new level.
    PlayerDefs::CurrentPartyGetKibbo(0)->SetLevel(90);
    PlayerDefs::CurrentPartyReviveAllToFull();
    PlayTo("TournamentAnnouncerTableState");
    // Beating the trainers isn't enough by itself: the event is complete only once the reward is
    // shown.
    EXPECT_FALSE(First().isComplete);
    PlayTo("RewardState");
    EXPECT_TRUE(First().isComplete);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 800);
    PlayTo("WorldState");
    EXPECT_FALSE(TournamentDefs::IsRunning());
    EXPECT_EQ(OwnParty(), party);
    // Checked a second time in the world, so that a prize paid again on the way out would be
    // noticed.
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 800);
    EXPECT_EQ(SharedStatInfo::worldInfo->worldID, "TournamentLobby");
}

TEST_F(Tournament, WhoLosesFindsEverythingAsBefore) {
    const auto party = OwnParty();
    const int coins = PlayerDefs::CoinCount();
    EnterArena();
    // A creature at level 1 and a player set to lose make defeat the outcome to expect.
    PlayerDefs::CurrentPartyGetKibbo(0)->SetLevel(1);
    player->manner = Player::Manner::LOSES;
    PlayTo("WorldState");
    EXPECT_FALSE(TournamentDefs::IsRunning());
    EXPECT_EQ(OwnParty(), party);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins);
    EXPECT_FALSE(First().isComplete);
    // A lost event still counts as an attempt.
    EXPECT_EQ(First().attempts, 1);
}

TEST_F(Tournament, WhoLeavesByTheMatCanComeBack) {
    EnterArena();
    PassIntroduction();
    // Holding Down leads onto the mat by the entrance, where the game asks whether to leave.
    const auto walkOut = [&] {
        game->Do("key Down 1.5");
        return game->Reach("GenericPopupState");
    };
    ASSERT_TRUE(walkOut());
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("TournamentArenaState"));
    EXPECT_TRUE(TournamentDefs::IsRunning());
    // Having said no, the player is still at the mat and has to step off it before walking onto it
    // can raise the question again.
    game->Do("key Up .5");
    ASSERT_TRUE(walkOut());
    game->Do("tap Buttons/Button");
    ASSERT_TRUE(game->Reach("WorldState"));
    EXPECT_FALSE(TournamentDefs::IsRunning());
    EXPECT_FALSE(First().isComplete);
    GoTo("TournamentEventSelectState", "TournamentOrganiser");
    game->Do("tap MainMenu/Enter");
    PlayTo("TournamentPartySelectState");  // the organiser goes on by himself
    EXPECT_EQ(First().attempts, 2);
    game->Do("key Escape");
    EXPECT_TRUE(game->Reach("WorldState"));
}

TEST_F(Tournament, AGameThatIsKilledInTheArenaGoesOnInTheLobby) {
    const auto party = OwnParty();
    EnterArena();
    player.reset();
    game.reset();
    TournamentDefs::EndEvent();  // the next one runs in a process of its own
    // The same profile is used, but no new player is made; the remaining steps need only commands,
    // and the destructor's reset does nothing on an empty optional.
    game.emplace(profile);
    game->Do("campaign");
    ASSERT_TRUE(game->Reach("WorldState"));
    EXPECT_EQ(SharedStatInfo::worldInfo->worldID, "TournamentLobby");
    EXPECT_FALSE(TournamentDefs::IsRunning());
    EXPECT_EQ(OwnParty(), party);
    // The attempt was saved on entering, so it is still there after the game was killed.
    EXPECT_EQ(First().attempts, 1);
}

// The step that the player was taking may end on the mat.
TEST_F(Tournament, NobodyIsAskedAnythingAbovePause) {
    EnterArena();
    PassIntroduction();
    // Each round moves a little and presses Escape at once. Over twelve rounds the steps approach
    // the mat bit by bit, so that in one of them the question and the pause can meet.
    for (int step = 0; step < 12; ++step) {
        game->Do("key Down .05");
        game->Do("key Escape");
        game->Step(1.5);
        // The pause screen is asked directly, because the current screen would be the one lying
        // above it.
        const bool isPaused = App::states->Get("PauseState")->IsActive();
        ASSERT_FALSE(isPaused && TestGame::Current() != "PauseState") << step;
        if (isPaused) game->Do("key Escape");
        game->Step(1.5);
        ASSERT_TRUE(game->Reach("TournamentArenaState")) << step;
    }
}

// Whatever would be bought there went into the event's bag, and was gone with it.
TEST_F(Tournament, NeitherButtonNorLinkOpensAShopInTheArena) {
    EnterArena();
    PassIntroduction();
    game->Step(2);
    EXPECT_EQ(game->Do("tree").find("PromoPack/Element"), std::string::npos);
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("PauseState"));
    // The link arrives while the game is paused in the arena and must change nothing.
    App::deepLinking->DeepLinkReceived("glimora://shop/?GoTo=GachaState");
    game->Step(2);
    EXPECT_EQ(TestGame::Current(), "PauseState");
}

TEST_F(Tournament, LeavingTheCampaignEndsTheEvent) {
    const auto party = OwnParty();
    EnterArena();
    PassIntroduction();
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("PauseState"));
    // Leaves the campaign without going through the mat, so the event has to be ended on this path
    // as well.
    GameDefs::GoToGameMode(eGameMode::NONE);
    ASSERT_TRUE(game->Reach("MainMenuState"));
    EXPECT_FALSE(TournamentDefs::IsRunning());
    game->Do("tap MainMenu/CampaignBtn");
    ASSERT_TRUE(game->Reach("WorldState"));
    EXPECT_EQ(SharedStatInfo::worldInfo->worldID, "TournamentLobby");
    EXPECT_EQ(OwnParty(), party);
    // With the event over, the party in use must be the player's own again, not the single
    // borrowed creature.
    EXPECT_EQ(PlayerDefs::CurrentPartyCount(), static_cast<int>(party.size()));
}

TEST_F(Tournament, ANewEventWaitsADayUnlessACouponOpensIt) {
    TournamentDefs::SetEventComplete("TournamentDeskCup", "EventDeskCup1");
    // The last event was an hour ago, and 24 hours less one gives the "23h 0mins" looked for
    // below.
    TournamentDefs::SetTimestamp(TimeServer::GetLocalUnixTime(true) - 3600);
    // A reference into the save, so that setting it later stands for a purchase made in the shop.
    auto& coupons = SaveDataController::Get().player.coupons;
    coupons = 0;
    GoTo("TournamentEventSelectState", "TournamentOrganiser");
    game->Step(1);
    EXPECT_NE(game->Do("tree Countdown").find("23h 0mins"), std::string::npos);
    game->Do("tap UnlockMenu/Unlock");
    ASSERT_TRUE(game->Reach("GenericPopupState"));
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("TournamentEventSelectState"));
    // The first question was declined with Escape. This time it is accepted, and as there is no
    // coupon the way leads to the shop.
    game->Do("tap UnlockMenu/Unlock");
    ASSERT_TRUE(game->Reach("GenericPopupState"));
    game->Do("tap Buttons/Button");
    ASSERT_TRUE(game->Reach("IAPPurchasePopupState"));
    coupons = 1;  // bought there
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("TournamentEventSelectState"));
    game->Step(1);
    // Returning from the shop with a coupon must not spend it unasked.
    EXPECT_EQ(coupons, 1);
    game->Do("tap MainMenu/Enter");
    EXPECT_TRUE(game->Reach("WorldState"));
    EXPECT_EQ(SharedStatInfo::tournamentSetUpInfo->eventID, "EventDeskCup2");
}

TEST_F(Tournament, NoNewEventBeginsWithoutTheTrueTime) {
    GoTo("TournamentEventSelectState", "TournamentOrganiser");
    // Keeps the real address while an unreachable one takes its place. It is shared by the whole
    // process and has to be put back before the event can begin.
    const std::string address = std::exchange(TimeServer::address, "http://127.0.0.1:1/");
    // The second try must be refused like the first, so that a failed request doesn't open the
    // way.
    for (int attempt = 0; attempt < 2; ++attempt) {
        game->Do("tap MainMenu/Enter");
        ASSERT_TRUE(game->Reach("GenericPopupState"));
        game->Step(2);
        EXPECT_NE(game->Do("tree GenericPopup").find("connection"), std::string::npos);
        game->Do("key Escape");
        ASSERT_TRUE(game->Reach("TournamentEventSelectState"));
    }
    EXPECT_EQ(First().attempts, 0);
    TimeServer::address = address;
    game->Do("tap MainMenu/Enter");
    ASSERT_TRUE(game->Reach("WorldState"));
    EXPECT_EQ(First().attempts, 1);
}

// Sorting, a look at somebody's stats and a comparison leave the choice as it is.
TEST_F(Tournament, ChoicesAreChargedOnce) {
    // The event screen would normally fill this in; setting it here lets the organiser go straight
    // to the choice of creatures.
    SharedStatInfo::tournamentSetUpInfo = std::make_shared<TournamentSetUpInfo>("TournamentDeskCup", "EventDeskCup1");
    GoTo("TournamentPartySelectState", "TournamentOrganiser");
    const auto points = [&] {
        game->Step(1);
        const std::string tree = game->Do("tree BattlePointsBar/Counter");
        // Takes five characters after the first quotation mark. They are only compared with each
        // other, never read as a number.
        return tree.substr(tree.find('"') + 1, 5);
    };
    // Rows lie 150 apart: row 0 is tapped at height 350 and row 1 at 500.
    const auto tapRow = [&](int row) { game->Do("tap 400 " + std::to_string(350 + 150 * row)); };
    const std::string all = points();
    tapRow(0);
    tapRow(1);
    const std::string left = points();
    // Proves that the two choices cost something; without that, the equal counts below would show
    // nothing.
    EXPECT_NE(left, all);
    game->Do("tap OpenMenu/Open");
    game->Step(.5);
    game->Do("tap SortButtons/Name");
    EXPECT_EQ(points(), left);
    game->Do("key Escape");
    game->Step(.5);
    game->Do("tap MainMenu/Compare");
    ASSERT_TRUE(game->Reach("KibboCompareState"));
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("TournamentPartySelectState"));
    EXPECT_EQ(points(), left);
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("WorldState"));
    SharedStatInfo::tournamentSetUpInfo = std::make_shared<TournamentSetUpInfo>("TournamentDeskCup", "EventDeskCup1");
    GoTo("TournamentPartySelectState", "TournamentOrganiser");
    EXPECT_EQ(points(), all) << "a new visit begins with nobody chosen";
}

TEST_F(Tournament, TheVendorsCrateIsPaidOnceAndWaitsInTheArena) {
    // One coin short of the price, so the first Buy must change nothing. With 1001 more the player
    // has 2000, and 1000 remain after the purchase.
    SaveDataController::Get().player.coins = 999;
    GoTo("TournamentDirtyZorvState", "TournamentDirtyZorv");
    game->Do("tap MainMenu/Buy");
    game->Step(1);
    EXPECT_FALSE(TournamentDefs::IsItemStashActive());
    EXPECT_EQ(PlayerDefs::CoinCount(), 999);
    PlayerDefs::AddCoin(1001);
    game->Do("tap MainMenu/Buy");
    game->Do("tap 960 500");
    ASSERT_TRUE(game->Reach("WorldState"));
    EXPECT_EQ(PlayerDefs::CoinCount(), 1000);

    EnterArena();
    PassIntroduction();
    auto& arena = *Engine::Get().FindAll<TournamentArenaController>().at(0);
    for (AdvancedNode* node : Engine::Get().FindAll<AdvancedNode>()) {
        if (node->type != eNodeType::ITEM_CRATE) continue;
        // Opens the crate by calling the arena's own handler instead of walking there. The loop
        // ends right after it, since one crate is enough.
        arena.PlayerInteractStartEvent(&arena.player(), node, false);
        break;
    }
    ASSERT_TRUE(game->Reach("RewardState"));
    EXPECT_FALSE(TournamentDefs::currentItems.empty());
    EXPECT_TRUE(TournamentDefs::IsItemStashActive()) << "if the game ends now, the items are gone";
    // The stash stays active while the event runs, even with the items handed out, and is used up
    // only on leaving.
    TournamentLobby::LeaveEvent(false, WorldDefs::kTournamentLobbySidePortalEntranceID);
    EXPECT_FALSE(TournamentDefs::IsItemStashActive());
}

TEST_F(Tournament, TheVendorSellsNothingWhenNoEventIsLeft) {
    for (const std::string& tournament : TournamentDefs::GetAllTournamentIDs())
        for (const std::string& event : TournamentDefs::TournamentEventIDs(tournament))
            TournamentDefs::SetEventComplete(tournament, event);
    // The first 20 characters are enough to recognise the vendor's answer in the tree.
    const std::string answer = TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_OVER()->substr(0, 20);
    const auto isVendor = [](const AdvancedNode& node) { return node.data() && node.data()->id == "TournamentDirtyZorv"; };
    EXPECT_TRUE(player->PlayUntil([&] { return game->Do("tree").find(answer) != std::string::npos; }, isVendor, 120));
}

TEST_F(Tournament, ATicketBringsAKibboThatCanKeepUp) {
    auto& save = SaveDataController::Get();
    save.tournament.ownedTickets = {"KibboSharpup"};
    game->Do("campaign TournamentLobby:TournamentLobbyZenhold");
    // The condition is never true, so this plays until its limit of 6 is used up, and the result
    // doesn't matter.
    player->PlayUntil([] { return false; }, {}, 6);  // reads what there is to read
    // Past the organiser, who would stop us, and the gate, which has something to say.
    for (const char* way :
         {"Up 2.5", "Left 2", "Space", "Left 2", "Right .1", "Right .1", "Right .1", "Right .1", "Down 1", "Space"}) {
        game->Do(std::string("key ") + way);
        game->Step(.5);
    }
    ASSERT_TRUE(player->PlayUntil([] { return IsAt("RewardState"); }, {}, 20)) << player->story();
    EXPECT_TRUE(save.tournament.ownedTickets.empty());
    // The prize is expected at the end of the storage, where the newest creature is added.
    const KibboData& prize = *save.player.storageKibboies.back();
    EXPECT_EQ(prize.id, "KibboSharpup");
    EXPECT_GE(prize.level, KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, true, false));
}

TEST_F(Tournament, TheHubsArenaLeadsToTheLobbyAndBack) {
    SaveDataController::Get().player.hasPlayerOpenedGatchaMenuFTUE = true;  // else the hub leads there first
    game->Do("campaign Zenhold:ZenholdTournament");
    const auto walk = [&](const std::string& door, const std::string& world) {
        const auto isWanted = [&](const AdvancedNode& node) { return node.data() && node.data()->id == door; };
        // Both sides of a door are WorldState, so the world's id must match too; otherwise the
        // walk would count as finished before it began.
        const auto hasArrived = [&] { return IsAt("WorldState") && SharedStatInfo::worldInfo->worldID == world; };
        EXPECT_TRUE(player->PlayUntil(hasArrived, isWanted, 120)) << player->story();
    };
    walk("ZenholdTournament", "TournamentLobby");
    walk("TournamentLobbyZenhold", "Zenhold");
}
