/*
 * Plays the parts of the game that need time or must not happen twice: investments, camps, using
 * an item and combining. The fixture keeps one save folder and one fake time server through a
 * test, while the game on top of them is closed and made anew, so whatever outlives a restart must
 * have been saved. Server time and device clock are moved apart to see which of them counts. The
 * tests steer by commands and taps and then read the profile. After a restart they fetch creatures
 * again and know them by GUID.
 */
#include <gtest/gtest.h>

#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/TimeServer.h"
#include "campaign/party/BagUI.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "engine/core/Engine.h"
#include "profile/BootcampDefs.h"
#include "profile/InvestmentDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"
#include "ui/cells/KibboCell.h"
#include "ui/lists/ScrollMenu.h"

// Knows the true time and tells it at once, if it is there at all.
class TimeService : public HttpClient {
public:
    // UTC in seconds. It doesn't run on by itself, so a span that a test adds, such as 23 * 3600,
    // is exact.
    double now = 1'800'000'000;
    bool isThere = true;

    // The exchange is finished before it is handed back, so the game has nothing to wait for. A
    // server that isn't there gives status 0 and an empty body.
    std::shared_ptr<const HttpExchange> Send(HttpMessage) override {
        auto answer = std::make_shared<HttpExchange>();
        answer->isFinished = true;
        answer->status = isThere ? 200 : 0;
        // The timestamp is in milliseconds: 1'800'000'000 seconds become 1800000000000.000000, as
        // std::to_string writes six decimals.
        if (isThere) answer->body = R"({"utc_timestamp": )" + std::to_string(now * 1000) + "}";
        return answer;
    }
    void Stop(const HttpExchange&) override {}
    void Update() override {}
};

// Coins and creatures that grow while nobody plays.
class Growth : public testing::Test {
protected:
    // By now the members below have their initial values, so folder, time and isFirst are ready
    // for Start.
    Growth() { Start(); }

    // As after closing the game, with the device's clock some seconds off.
    void Start(double deviceAhead = 0) {
        // The old game has to be gone before a new one opens the same folder. Assigning alone
        // would build the new one first and destroy the old one afterwards.
        game.reset();
        game = std::make_unique<TestGame>(folder);
        TimeServer::client = &time;
        TimeServer::address = "https://time.example";
        // Comes before the campaign is loaded, so that loading already sees the shifted clock. A
        // positive value is a device that is fast, a negative one a device that is slow.
        Engine::Get().clock.SetUtcSeconds(time.now + deviceAhead);
        game->Do(isFirst ? "sample" : "campaign");
        isFirst = false;
        game->Step(3);
    }
    // Moves server and device together, as real waiting does. A test that adds to time.now alone
    // leaves the running game's clock behind.
    void Later(double seconds) {
        time.now += seconds;
        game->Do("clock " + std::to_string(seconds));
    }
    // Puts KibbodexState below and the wanted screen above it. A failed ASSERT in here ends this
    // helper, not the test that called it.
    void Open(const std::string& screen) {
        game->Do("open KibbodexState");
        game->Do("over " + screen);
        ASSERT_TRUE(game->Reach(screen));
    }
    void Tap(const std::string& path) {
        game->Do("tap " + path);
        game->Step(2);
    }
    std::string Shown(const std::string& path) { return game->Do("tree " + path); }
    void ClosePopup(const std::string& screen) {
        ASSERT_EQ(TestGame::Current(), "GenericPopupState");
        game->Do("key Escape");
        ASSERT_TRUE(game->Reach(screen));
    }

    // Leaves out the party. The list is a copy, so erasing from it takes nobody out of the
    // profile.
    static KibboList Stored(std::string_view species) {
        KibboList found = PlayerDefs::GetAllPlayerKibboies();
        std::erase_if(
            found, [&](const auto& kibbo) { return kibbo->id != species || PlayerDefs::IsKibboInParty(kibbo.get()); });
        return found;
    }

    // Looks for this very creature, not its species, so two of a kind are told apart. Cells of
    // another type are passed over, and a creature without a cell gives null.
    KibboCell* CellOf(const std::shared_ptr<KibboData>& kibbo) {
        auto* list = App::states->currentState()->ui()->object().Find("ScrollMenu")->Get<ScrollMenu>();
        for (const auto& cell : list->GetCellListCopy()) {
            if (auto* known = dynamic_cast<KibboCell*>(cell.get()); known && known->data() == kibbo) return known;
        }
        return nullptr;
    }
    // Each of them must have a cell in the open list, as the result of CellOf is used at once.
    // Pressing a picked one again takes the pick back.
    void PickInList(const KibboList& kibboies) {
        for (const auto& kibbo : kibboies) CellOf(kibbo)->object().Get<Button>()->Press();
    }

    // Declared before game, like time, so both are still there while the game is being destroyed.
    const TemporaryFolder folder;
    TimeService time;
    std::unique_ptr<TestGame> game;
    bool isFirst = true;
};

TEST_F(Growth, AnInvestmentPaysOnceWhenItsTimeIsOver) {
    Open("InvestmentState");
    const int coins = PlayerDefs::CoinCount();
    Tap("InvestmentCell");  // the last of them: 24 hours
    // Without an answer Begin ends in a popup and takes no coins. The same tap with the server
    // back costs 100.
    time.isThere = false;
    Tap("IdleMenu/Begin");
    ClosePopup("InvestmentState");
    EXPECT_EQ(PlayerDefs::CoinCount(), coins) << "without the time nothing begins";
    time.isThere = true;
    Tap("IdleMenu/Begin");
    ClosePopup("InvestmentState");
    EXPECT_EQ(PlayerDefs::CoinCount(), coins - 100);

    // On the server 23 of the 24 hours are over, but the device shows 23 + 48 = 71. With the
    // server away at the start, the menu already offers the result; by the time Collect is pressed
    // the server is back and refuses it.
    time.now += 23 * 3600;
    time.isThere = false;
    Start(48 * 3600);  // the player has turned the device's clock
    Open("InvestmentState");
    Tap("InvestmentCell");
    time.isThere = true;
    Tap("ResultMenu/Collect");
    ClosePopup("InvestmentState");
    EXPECT_EQ(PlayerDefs::CoinCount(), coins - 100) << "the server knows better";

    // 23 hours and 3601 seconds make 86401, one second past the day. The stake of 100 is already
    // paid, so coins + 600 means that 700 came back.
    Later(3601);
    game->Step(1);
    Tap("ResultMenu/Collect");
    ASSERT_TRUE(game->Reach("InvestmentState"));
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 600);
    EXPECT_EQ(InvestmentDefs::GetInvestmentState(2), eInvestmentState::IDLE);
    // The payout must be in the save, and loading must not pay it a second time.
    Start();
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 600);
}

TEST_F(Growth, AWrongClockDoesNotMakeItTakeYears) {
    TimeServer::address.clear();  // a game without servers goes by the device
    // The investment begins about 1157 days ahead of the clock that follows. Counted from there it
    // would take more than three years; here a day and 100 seconds have to be enough.
    game->Do("clock 100000000");
    Open("InvestmentState");
    Tap("InvestmentCell");
    Tap("IdleMenu/Begin");
    ClosePopup("InvestmentState");
    game->Do("clock -100000000");
    // The screen is opened again while the start still lies in the future, before the day goes by.
    Open("InvestmentState");
    game->Do("clock 86500");
    game->Step(1);
    EXPECT_EQ(InvestmentDefs::GetInvestmentState(2), eInvestmentState::RESULT_AVAILABLE);
}

TEST_F(Growth, WhoHasToWaitIsAskedOnceAboutNotifications) {
    // This hook is static and outlives the test, so the last line sets it to true for those that
    // follow.
    NotificationDefs::AreNotificationsEnabled = [] { return false; };
    for (const bool isAsked : {true, false}) {
        Open("InvestmentState");
        Tap("InvestmentCell");
        Tap("IdleMenu/Begin");
        // Escape closes the popup about the start. In the first round the question then takes its
        // place, in the second the screen itself is in front.
        game->Do("key Escape");
        game->Step(2);
        EXPECT_EQ(TestGame::Current(), isAsked ? "GenericPopupState" : "InvestmentState");
        if (isAsked) Tap("GenericPopup/Box/Buttons/Button");
        EXPECT_TRUE(game->Reach("InvestmentState"));
        // Makes the second round possible: coins for another stake, and an investment that can
        // begin again.
        PlayerDefs::AddCoin(1000);
        InvestmentDefs::SetInvestmentIdle(2);
    }
    NotificationDefs::AreNotificationsEnabled = [] { return true; };
}

TEST_F(Growth, TheBankerStandsInTheHub) {
    game->Do("campaign Zenhold:ZenholdPortal");
    Player walker(game->driver());
    // A node may have no data, so that is checked before the id.
    const auto isBanker = [](const AdvancedNode& node) { return node.data() && node.data()->id == "InvestmentZorv"; };
    EXPECT_TRUE(walker.PlayUntil([] { return TestGame::Current() == "InvestmentState"; }, isBanker)) << walker.story();
    ASSERT_TRUE(game->Reach("InvestmentState"));
    game->Do("key Escape");
    EXPECT_TRUE(game->Reach("WorldState"));
}

TEST_F(Growth, AnInvestmentTakesAllTheCoinsOrNone) {
    // One coin short and exactly enough: 99 stays 99 without a popup, 100 becomes 0. The short one
    // goes first, as the other leaves an investment running.
    for (const int coins : {99, 100}) {
        PlayerDefs::RemoveCoin(PlayerDefs::CoinCount());
        PlayerDefs::AddCoin(coins);
        Open("InvestmentState");
        Tap("InvestmentCell");
        Tap("IdleMenu/Begin");
        EXPECT_EQ(TestGame::Current() == "GenericPopupState", coins == 100);
        EXPECT_EQ(PlayerDefs::CoinCount(), coins == 100 ? 0 : 99);
    }
}

// A creature that the next experience brings to a level with a new attack, and that has no slot free for it.
static std::string PrepareForNewAttack(KibboData& kibbo) {
    // Takes the first listed attack that comes at level 11 or later. If that were level 12, the
    // creature would be set to level 11 and one point below GetXPTarget(12), so the smallest gain
    // lifts it.
    for (const auto& [level, attack] : KibboDefs::Attacks(kibbo.id)) {
        if (level < 11) continue;
        kibbo.SetLevel(level - 1);
        kibbo.xp = KibboDefs::GetXPTarget(level) - 1;
        kibbo.ReviveFull();
        // The same attack in all slots leaves no free one, so the new attack can come in only by
        // replacing something.
        for (int slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot)
            kibbo.AddAttackToSlot(slot, KibboDefs::Attacks(kibbo.id).front().second);
        return attack;
    }
    return "";
}

TEST_F(Growth, ACampTeachesWhileNobodyPlays) {
    const auto kibbo = Stored("KibboSnippet").front();
    const std::string attack = PrepareForNewAttack(*kibbo), guid = kibbo->GetGuid();
    const int level = kibbo->level, xp = kibbo->xp;
    ASSERT_FALSE(attack.empty());
    Open("StorageBootcampState");
    Tap("BootcampCell");  // the last one asks for too much
    Tap("IdleMenu/Begin");
    EXPECT_EQ(TestGame::Current(), "StorageBootcampState") << "nobody is in it";
    // Camp and creature are set directly, so that the edit screen opens with both chosen.
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = 0;
    SharedStatInfo::storageBootcampInfo->selectedKibboData = kibbo;
    game->Do("over StorageEditBootcampState");
    Tap("MainMenu/Withdraw");
    EXPECT_EQ(BootcampDefs::GetKibboiesForBootcamp(0), KibboList{kibbo});
    Start();  // the game ends on that screen
    Open("StorageBootcampState");
    // Set between two openings, so that the second one opens with camp 0 selected.
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = 0;
    Open("StorageBootcampState");
    Tap("IdleMenu/Begin");
    Tap("GenericPopup/Box/Buttons");
    ClosePopup("StorageBootcampState");
    EXPECT_EQ(BootcampDefs::GetBootcampState(0), eBootcampState::PROGRESS);

    // A second more than a day has passed on the server, while the device shows a time almost a
    // day before the camp began. It has to be over all the same.
    time.now += 86'401;
    Start(-48 * 3600);  // the device's clock has stopped for two days
    Open("StorageBootcampState");
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = 0;
    Open("StorageBootcampState");
    Tap("ResultMenu/Results");
    ASSERT_TRUE(game->Reach("StorageBootcampResultsState"));
    game->Step(20);
    // The unanswered lesson must be in the save: a restart leads straight back to the results,
    // without another payment.
    for (int visits = 0; visits < 2; ++visits) {  // the game ends while it waits for an answer, and asks again
        Start();
        ASSERT_TRUE(game->Reach("StorageBootcampResultsState")) << TestGame::Current();
        game->Step(20);
    }
    // Attack2 is the slot with index 1. Escape declines and leaves the choice open; the same
    // press, confirmed, settles it.
    Tap("AttackMenu/Attack2");
    ClosePopup("StorageBootcampResultsState");  // that press was a mistake
    Tap("AttackMenu/Attack2");
    Tap("GenericPopup/Box/Buttons");
    EXPECT_TRUE(game->Reach("WorldState", 30));
    EXPECT_TRUE(PlayerDefs::LessonsDue().empty());
    const auto learned = BootcampDefs::GetKibboiesForBootcamp(0).front();
    EXPECT_EQ(learned->GetGuid(), guid);
    EXPECT_EQ(learned->level, level + 1);
    // One payment is about 350. A second one would make it xp + 700, far outside the margin of 15.
    EXPECT_NEAR(learned->xp, xp + 350, 15);
    EXPECT_EQ(learned->attackIDs[1], attack);
    EXPECT_EQ(BootcampDefs::GetBootcampState(0), eBootcampState::IDLE);
}

TEST_F(Growth, ACampPaysOnceHoweverTheShowEnds) {
    const auto kibbo = Stored("KibboSnippet").front();
    const std::string guid = kibbo->GetGuid();
    const int xp = kibbo->xp;
    BootcampDefs::AddKibboToBootcamp(*kibbo, 0);
    // Begun a day and a second ago, so it is over at once. It is saved here so that the results
    // and the restart work from a stored camp.
    BootcampDefs::BeginBootcamp(0, time.now - 86'401);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    Open("StorageBootcampState");
    SharedStatInfo::storageBootcampInfo->selectedBootcampIndex = 0;
    game->Do("over StorageBootcampResultsState");
    ASSERT_TRUE(game->Reach("StorageBootcampResultsState"));
    // The game ends one second into the results. By then the payment must be stored and the camp
    // idle, or the restart would lose it or pay again.
    game->Step(1);
    Start();
    EXPECT_EQ(BootcampDefs::GetBootcampState(0), eBootcampState::IDLE);
    EXPECT_NEAR(BootcampDefs::GetKibboiesForBootcamp(0).front()->xp, xp + 350, 15);
    EXPECT_EQ(BootcampDefs::GetKibboiesForBootcamp(0).front()->GetGuid(), guid);
}

TEST_F(Growth, AnItemFromTheBagIsUsedForGoodBeforeItShows) {
    Open("PartyState");
    Tap("MainMenu/Item");
    ASSERT_TRUE(game->Reach("BagState"));
    static_cast<BagUI*>(App::states->currentState()->ui())->FocusOnItemCell("ItemWoollyVest");
    game->Step(1);
    game->TapText(ItemDefs::Name("ItemWoollyVest").value());
    // A copy from just before the use, to catch the frame in which the count changes. The loop
    // allows 300 steps of .02, so 6 seconds, and stops at the change, so the game is closed as
    // early as possible.
    const ItemCounts held = PlayerDefs::playerItems();
    game->Do("tap MainMenu/Use");
    for (int frame = 0; frame < 300 && PlayerDefs::playerItems() == held; ++frame) game->Step(.02);
    const ItemCounts left = PlayerDefs::playerItems();
    EXPECT_NE(left, held);
    Start();
    EXPECT_EQ(PlayerDefs::playerItems(), left);
}

TEST_F(Growth, TwoBecomeOneAndNobodyIsLostOrDoubled) {
    const KibboList pair = Stored("KibboSnippet");
    const std::size_t total = PlayerDefs::GetAllPlayerKibboies().size();
    ASSERT_EQ(pair.size(), 2u);
    Open("StorageCombineState");
    PickInList(pair);
    // Shorter waits than Tap has, so that the show is still running when the game is closed.
    game->Do("tap MainMenu/Combine");
    game->Step(1);
    game->Do("tap Buttons/Button");
    game->Step(1);
    game->Do("key Escape");  // nobody gets out of the show
    Start();                 // and closing the game in the middle of it changes nothing
    const KibboList all = PlayerDefs::GetAllPlayerKibboies();
    // Two go and one comes, so the total drops by one. A save from halfway would show up as a
    // leftover of the pair or as a missing result.
    EXPECT_EQ(all.size(), total - 1);
    EXPECT_TRUE(Stored("KibboSnippet").empty());
    ASSERT_EQ(Stored("KibboSnipster").size(), 1u);
    // Whole numbers: 11 / 2 is 5, so the new one has level 19.
    EXPECT_EQ(Stored("KibboSnipster").front()->level, 14 + 11 / 2);
}

TEST_F(Growth, PickingLeavesOnlyWhatFits) {
    // Asks about the last stored one of the species, while the picks below start from the front.
    const auto isEnabled = [&](const char* species) {
        const auto* cell = CellOf(Stored(species).back());
        return cell->state() != eScrollMenuCellState::DISABLED;
    };
    Open("StorageCombineState");
    PickInList({Stored("KibboNotelet").front()});
    EXPECT_FALSE(isEnabled("KibboSnippet"));
    PickInList({Stored("KibboNotelet").front()});  // not that one after all
    EXPECT_TRUE(isEnabled("KibboSnippet"));
    // The first of a kind leaves its kind open as partners; the second completes the pair and
    // closes the list to the rest.
    PickInList({Stored("KibboRubbit")[0]});
    EXPECT_TRUE(isEnabled("KibboRubbit"));
    PickInList({Stored("KibboRubbit")[1]});
    EXPECT_FALSE(isEnabled("KibboRubbit")) << "two are enough";
}
