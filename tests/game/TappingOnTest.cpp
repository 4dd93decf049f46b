/*
 * Plays menus by keyboard alone and compares what the player owns before and after. VisitAll goes
 * to each listed screen three times: pressing only Space must cost nothing, backing out before the
 * last Space must cost nothing, and the full key sequence must change something exactly once.
 * Belongings is the common measure and reads either the online player or the campaign's save. The
 * tests for the team, the battle and the quest check their own results, since a count of
 * belongings wouldn't show them.
 */
#include <gtest/gtest.h>

#include "app/SharedStatInfo.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "content/QuestDefs.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "tests/support/TestGame.h"

// Who presses nothing but Space loses nothing, wherever they are. Who wants to buy, use or give needs a few keys more.
class TappingOn : public testing::Test {
protected:
    // The keys are separated by blanks and must end in "Space", because VisitAll cuts the list at
    // its last "Space" to stop just short of the deed.
    struct Place {
        const char* screen;
        const char* keys;  // that cost the player something there
    };

    // Long enough to see everything that was bought.
    void TapOn() {
        for (int press = 0; press < 40; ++press) {
            game.Do("key Space");
            game.Step(.3);
        }
    }
    // The Step stands in the loop's increment, so it follows each key. An empty list presses
    // nothing, which the quest test uses.
    void Press(const std::string& keys) {
        std::istringstream list(keys);
        for (std::string key; list >> key; game.Step(1.2)) game.Do("key " + key);
    }
    // A server where newcomers are rich, and have a potion for themselves.
    static std::filesystem::path Prepare(const std::filesystem::path& profile) {
        // Runs while the game member is being initialised, so the server's files are in place
        // before the game starts. The accounts are read from the working directory and the changed
        // copy is written to the profile, leaving the original as it is.
        SetEvents(profile / "server", {{"sale", 190}, {"roaming", 1}});
        std::ifstream file("server/config/accounts.json");
        Json::Value accounts = Json::Value::parse(file);
        accounts["gifts"]["coupons"] = accounts["gifts"]["coins"] = 5000;
        accounts["gifts"]["items"].push_back({{"item_id", "ItemShinyPotion"}, {"quantity", 1}});
        std::ofstream(profile / "server/config/accounts.json") << accounts;
        return profile;
    }
    // Coins, coupons, items and Kibbos.
    static std::array<int, 4> Belongings() {
        const MPPlayerData* online = App::net->player->data.get();
        // Adds up quantities, not kinds: two of one item and three of another make 5.
        const auto sum = [](const auto& items) {
            int count = 0;
            for (const auto& [id, held] : items) count += held;
            return count;
        };
        if (online)
            return {online->coins, online->coupons, sum(online->items), static_cast<int>(online->kibboies.size())};
        return {PlayerDefs::CoinCount(), PlayerDefs::CouponCount(), sum(PlayerDefs::playerItems()),
                PlayerDefs::PlayerTotalKibboCount()};
    }
    static bool HasLess(const std::array<int, 4>& before) {
        // One smaller number is enough, whatever was gained elsewhere: from {10, 5, 2, 3} to {10,
        // 4, 3, 3} counts as less because 4 is below 5.
        return !std::ranges::equal(Belongings(), before, std::ranges::greater_equal{});
    }
    // Escape is pressed only after the world has failed to appear, so a player who is already
    // there doesn't open anything else with it. A failed assertion leaves just this function; the
    // caller carries on.
    void Visit(const std::string& world, const std::string& screen) {
        for (int tries = 0; tries < 9 && !game.Reach(world, 1.5); ++tries) game.Do("key Escape");
        ASSERT_TRUE(game.Reach(world)) << "no way out of " << game.Current();
        game.Do("over " + screen);
        ASSERT_TRUE(game.Reach(screen)) << game.Current();
        game.Step(.5);
    }
    void VisitAll(const std::string& world, const std::vector<Place>& places) {
        for (const auto& [screen, keys] : places) {
            SCOPED_TRACE(screen);
            Visit(world, screen);
            const auto before = Belongings();
            TapOn();
            EXPECT_FALSE(HasLess(before));

            Visit(world, screen);
            // Keeps what comes before the last "Space": "Space Right Space" is cut after 12
            // characters, leaving "Space Right ".
            Press(std::string(keys, std::string_view(keys).rfind("Space")));
            Press("Escape");
            EXPECT_FALSE(HasLess(before)) << "who thinks better of it keeps everything";

            Visit(world, screen);
            Press(keys);
            // A change may arrive late, so this waits for up to 50 steps of .1. The further Step
            // lets the rest of it come in before the new count is taken.
            for (int wait = 0; wait < 50 && Belongings() == before; ++wait) game.Step(.1);
            game.Step(1);
            const auto after = Belongings();
            EXPECT_NE(after, before) << "nobody can do it";
            TapOn();
            EXPECT_FALSE(HasLess(after)) << "once is enough";
        }
    }

    const TemporaryFolder folder;
    TestGame game{Prepare(folder)};
};

TEST_F(TappingOn, LosesNothingInTheCampaign) {
    game.Do("sample");
    game.Do("campaign");
    // Each sequence holds at least one arrow, as Space alone must never be enough.
    VisitAll("WorldState", {{"SalesmanZorvItemsState", "Space Right Space"},
                            {"GachaState", "Space Down Space"},
                            {"TournamentDirtyZorvState", "Up Space"},
                            {"InvestmentState", "Space Right Space"},
                            {"PauseState", "Right Space Space Space Right Space"},
                            {"StorageCombineState", "Space Down Space Right Space Down Space"}});
}

// They stay with whom they have chosen, one arrow leads to what the keeper asks, and then the next one has their turn.
TEST_F(TappingOn, TakesNobodyOutOfTheTeam) {
    game.Do("sample");
    game.Do("campaign");
    Visit("WorldState", "StorageEditDeckState");
    const KibboList team = PlayerDefs::CurrentParty();
    ASSERT_EQ(team.size(), 5u);
    Press("Space Down Space");
    // The team goes from 5 to 4, 3 and finally 2. Each "Right Space" sends one member away and the
    // choice moves on to the next, so members 1, 2 and 3 leave while 0 and 4 stay.
    for (const std::size_t size : {5u, 4u, 3u}) {
        TapOn();
        EXPECT_EQ(PlayerDefs::CurrentParty().size(), size);
        Press("Right Space");
    }
    EXPECT_EQ(PlayerDefs::CurrentParty(), KibboList({team[0], team[4]}));
}

// Nor does who answers no get the same question again.
TEST_F(TappingOn, RunsFromNoBattle) {
    game.Do("sample");
    game.Do("campaign");
    Visit("WorldState", "BattleState");
    // The battle doesn't take keys at once, so Left is pressed until an object named KeyFrame
    // exists, at most 60 times.
    for (int wait = 0; wait < 60 && !Engine::Get().Find("KeyFrame"); ++wait) Press("Left");
    Press("Right Right Right Space");
    ASSERT_EQ(game.Current(), "GenericPopupState");
    Press("Space");
    ASSERT_TRUE(game.Reach("BattleState"));
    Press("Space");
    EXPECT_EQ(game.Current(), "BattleState") << "fights on";
}

TEST_F(TappingOn, LosesNothingOnline) {
    game.Do("online Ulf");
    game.Do("experienced");
    game.Do("open MPWorldState");
    ASSERT_TRUE(game.Reach("MPZoraSalePopupState"));
    game.Do("key Escape");
    Visit("MPWorldState", "MPBagState");
    const auto before = Belongings();
    Press("Down Down Space");  // nobody is asked who gets the potion
    TapOn();
    EXPECT_FALSE(HasLess(before));
    Press("Right Space");
    EXPECT_TRUE(HasLess(before)) << "who wants to can drink it";
    VisitAll("MPWorldState", {{"MPSalesmanZorvItemsState", "Space Right Space"},
                              {"MPGachaState", "Space Down Space"},
                              {"MPMovingKibbosPopupState", "Down Left Space Space Left Space"},
                              {"MPZoraSaleActiveState", "Space Left Space Left Space"}});
}

TEST_F(TappingOn, GivesNothingAwayForAQuest) {
    game.Do("sample");
    game.Do("campaign Zenhold:ZenholdPortal");
    ASSERT_TRUE(game.Reach("WorldState"));
    QuestGiverNode* giver = Engine::Get().FindAll<QuestGiverNode>().front();
    const std::string wanted = QuestDefs::SolutionIDs(giver->data()->id).front();
    // A reference to the player's real bag, so the assignment below replaces all its contents with
    // the one wanted item.
    ItemCounts& items = PlayerDefs::playerItems();
    items = {{wanted, 1}};
    // The first pass only taps on and must keep the item, which the assertion at the start of the
    // second pass confirms. The second pass gives it away.
    for (const char* keys : {"", "Space Right Space"}) {
        SCOPED_TRACE(keys);
        ASSERT_EQ(items[wanted], 1);
        SharedStatInfo::bagInfo =
            std::make_shared<BagInfo>(BagInfo{PlayerDefs::CurrentParty(), &items, eBagFromState::QUEST, giver, {}});
        App::states->OpenAbove("BagState");
        ASSERT_TRUE(game.Reach("BagState"));
        game.Step(1);
        Press(keys);
        TapOn();
        // Tapping on may or may not have closed the bag, and an Escape in the world would open
        // something else.
        if (game.Current() == "BagState") Press("Escape");
        ASSERT_TRUE(game.Reach("WorldState"));
    }
    // Looking it up with brackets would add an entry, so contains is used; the entry itself must
    // be gone, not just down to zero.
    EXPECT_FALSE(items.contains(wanted)) << "who wants to can give it";
}
