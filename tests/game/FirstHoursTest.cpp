/*
 * Plays the first hours of the game from an empty profile, with an automatic player who heads for
 * whatever the test wants next. Each stage gives Play a condition to reach, a choice of the nodes
 * to go to and a limit of time; the next stage starts from where the last one ended, so their
 * order can't be changed freely. Launch throws the running game away and starts another on the
 * same folder, and what the tests find after it has come from the saved profile. Once a stage
 * fails, later calls of Play return at once.
 */
#include <filesystem>
#include <optional>

#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "battle/rules/BattleOpponentAI.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "content/ItemDefs.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"

// The type is captured by value, as the returned function is used long after this call has ended.
static Player::Wanted OfType(eNodeType type) {
    return [type](const AdvancedNode& node) { return node.type == type; };
}

// In the town to the portal, in a world to its gym leader.
static bool IsNextForABadge(const AdvancedNode& node) {
    // In the town only the portal counts, so trainers there are passed by.
    if (SharedStatInfo::worldInfo->worldID == "Zenhold") return node.data() && node.data()->id == "ZenholdPortal";
    // The cast gives null for a node without data as well as for data of another sort, and both
    // are turned down.
    const auto trainer = std::dynamic_pointer_cast<TrainerData>(node.data());
    return trainer && trainer->type == eTrainerType::GYM_LEADER && !trainer->isDefeated;
}

// A newcomer from the icon on the phone to the first badge, who puts the phone away now and then.
class FirstHours : public testing::Test {
protected:
    FirstHours() { Launch(); }
    // The player goes first, since it was built on the driver of the game. The old game must be
    // gone before another opens the same folder, so that two don't use one profile at a time.
    void Launch() {
        _player.reset();
        _game.reset();
        _game.emplace(_folder);
        _player.emplace(_game->driver());
    }
    // Plays on until it is so, and tells what happened if it never is.
    void Play(const char* what, const std::function<bool()>& isThere, const Player::Wanted& wanted = {},
              double seconds = 600) {
        // A failed ASSERT leaves only the function it stands in, so the test itself goes on. This
        // keeps the remaining stages from each running to their limit.
        if (HasFatalFailure()) return;
        ASSERT_TRUE(_player->PlayUntil(isThere, wanted, seconds)) << what << "\n" << _player->story();
    }
    Player& player() { return *_player; }
    // Free to walk in this world; "" is any that was made for this player.
    static bool IsIn(std::string_view worldID) {
        // The state may be null on another screen, so the name of the current one is compared
        // before anything is read from it. That the world is shown isn't enough: input must be on,
        // for the screen and for the player, and no dialogue open.
        const auto* state = App::states->Get<WorldState>();
        return TestGame::Current() == "WorldState" && state->isInputActive && state->controller() && IsWorld(worldID) &&
               state->controller()->IsPlayerInputEnabled() && !state->worldUI()->IsDialogueActive();
    }
    void Do(const char* command) { _game->Do(command); }
    // Searches a dump of all that is on the screen, so the words count wherever they stand.
    bool IsTold(const char* words) { return _game->Do("tree").find(words) != std::string::npos; }
    static std::size_t PartySize() { return PlayerDefs::CurrentParty().size(); }

    // One of this type out in the world. Who was beaten on the way there comes back through the portal.
    static Player::Wanted OutThere(eNodeType type) {
        return [type](const AdvancedNode& node) {
            return node.type == type || (IsIn("Zenhold") && IsNextForABadge(node));
        };
    }

    // Money enough for more than the bag holds; the device goes off right after the last purchase.
    void BuyUntilNothingFits(const std::string& item) {
        // Has to start in the town and ends there. With a limit of 10, 4 owned, a cost of 5 and no
        // coins before, there are 13 tries and 65 coins, and only 6 purchases fit, so 35 coins
        // must be left.
        if (HasFatalFailure()) return;
        const int limit = ItemDefs::BagLimit(item), tries = limit + 3;
        PlayerDefs::AddCoin(tries * ItemDefs::Cost(item));
        // Worked out before the shopping, while the coins and the number owned are still the old
        // ones.
        const int left = PlayerDefs::CoinCount() - (limit - Owned(item)) * ItemDefs::Cost(item);

        Touch("World/Pause/vPadBtn", "PauseState");
        Touch("SalesmanZorvBtn", "SalesmanZorvState");
        Touch("MainMenu/Items", "SalesmanZorvItemsState");
        _game->Step(1);
        // Moves up by 300, which brings the later entries into view before one is tapped by its
        // name.
        _game->Do("drag 600 800 600 500 .3");  // the list is longer than the screen
        _game->Step(1);
        _game->TapText(ItemDefs::Name(item).value());
        for (int i = 0; i < tries; ++i) _game->Do("tap MainMenu/Buy");
        _game->Step(1);
        EXPECT_TRUE(IsTold("no room for another"));

        Launch();
        Play("the town after shopping", [] { return IsIn("Zenhold"); });
        // Read after the new start, so these are the saved numbers: the bag is exactly full, and
        // the tries beyond that took no coins.
        EXPECT_EQ(Owned(item), limit);
        EXPECT_EQ(PlayerDefs::CoinCount(), left) << "what doesn't fit costs nothing";
    }
    // The second before the tap gives the present screen time to settle. A screen that isn't
    // reached is noted as a failure, but doesn't end the test.
    void Touch(const std::string& button, const std::string& screen) {
        _game->Step(1);
        _game->Do("tap " + button);
        EXPECT_TRUE(_game->Reach(screen)) << TestGame::Current();
    }
    // Expects a popup above the capsules, which Escape closes. One pull must then bring exactly
    // one Kibbo and cost exactly one coupon.
    void PullFirstCapsule() {
        const std::size_t kibbos = PlayerDefs::GetAllPlayerKibboies().size();
        const int coupons = PlayerDefs::CouponCount();
        _game->Do("key Escape");
        ASSERT_TRUE(_game->Reach("GachaState"));
        Touch("Pulls/PullOne/Btn", "GachaProductPopupState");
        Touch("BuyButton", "RewardState");
        // Gives the show around the reward time to end before its button is tapped.
        _game->Step(15);
        Touch("MainMenu/Continue", "GenericPopupState");
        EXPECT_EQ(PlayerDefs::GetAllPlayerKibboies().size(), kibbos + 1);
        EXPECT_EQ(PlayerDefs::CouponCount(), coupons - 1);
    }
    // All that slides in at the world's edge within ten seconds.
    std::string ReadNotes() {
        // Forty looks of a quarter second make the ten seconds. Looking often catches a note that
        // has slid out again by the end; the same note is gathered many times, so the text is good
        // for searching, not for counting.
        std::string notes;
        for (int i = 0; i < 40; ++i) {
            _game->Step(.25);
            notes += _game->Do("tree World/Pause");
        }
        return notes;
    }
    void FindACrateWithAFullBag() {
        for (int i = 0; i < ItemDefs::idCount(); ++i) {
            const std::string item = ItemDefs::GetID(i).value();
            ItemDefs::ObtainItem(item, ItemDefs::BagLimit(item), eCampaignLocationType::NONE);
        }
        // Taken when the bag is already full and before the crate is found, so that equal items
        // afterwards mean the crate added nothing and took nothing.
        const auto items = PlayerDefs::playerItems();
        Play("a crate", [this] { return IsTold("no room for another"); }, OutThere(eNodeType::ITEM_CRATE));
        Play("the world after the crate", [] { return IsIn(""); });
        EXPECT_EQ(PlayerDefs::playerItems(), items);
    }

private:
    static int Owned(const std::string& item) {
        return ItemDefs::ItemsIndividualCount(item, eCampaignLocationType::NONE);
    }
    static bool IsWorld(std::string_view wanted) {
        // The tutorial is ruled out by its id, so that "" can't be met there before the player has
        // got any further.
        const std::string& id = SharedStatInfo::worldInfo->worldID;
        return wanted.empty() ? WorldDefs::IsSegmented(id) && id != WorldDefs::kTutorialID : id == wanted;
    }

    // Stays the same through every Launch, which is how the profile lives on. Declared before the
    // game and the player, it is destroyed after both.
    const TemporaryFolder _folder;
    std::optional<TestGame> _game;
    std::optional<Player> _player;
};

TEST_F(FirstHours, LeadToTheFirstBadge) {
    Play("the opening story", [] { return TestGame::Current() == "StoryState"; });
    // Leaves in the middle of the story, so the next stage has to get going from there.
    Launch();
    // Twice the game ends while the first words are shown, and the next start has to show them
    // again. The third time, below, it goes on from them.
    for (const char* time : {"the first words out there", "the same for who left in the middle of them"}) {
        Play(time, [this] { return IsTold("Another world!"); });
        Launch();
    }
    Play("the same, half in the dark", [this] { return IsTold("Another world!"); });
    // The page is on the screen before the screen takes input, which is the moment the key press
    // is meant to hit.
    EXPECT_FALSE(App::states->currentState()->isInputActive);
    Do("key Space");
    Do("step 1");
    EXPECT_TRUE(IsTold("Another world!")) << "one press shows the whole page, but doesn't turn it, too";
    Play("the tutorial's world", [] { return IsIn("Tutorial"); });
    const std::size_t before = PartySize();
    // Having the item isn't enough: the player must also be free to walk again, or the next stage
    // would begin in the middle of the crate's message.
    Play("the crate on the way", [] { return PlayerDefs::playerItems().contains("ItemKibboChip") && IsIn("Tutorial"); },
         OfType(eNodeType::ITEM_CRATE));
    Play("the first catch", [=] { return PartySize() > before && IsIn("Tutorial"); }, OfType(eNodeType::KIBBO));
    // Ends the game right after the catch. The party is compared before any more play, so the new
    // Kibbo can only come from the profile.
    Launch();
    EXPECT_GT(PartySize(), before);
    const auto isGymLeader = [](const AdvancedNode& node) {
        return node.data() && node.data()->id == TrainerDefs::kTutorialGymLeaderID;
    };
    // Stops as soon as the hint is the current notification, on the way to the gym leader, so that
    // the bag can be checked while the hint is up.
    Play("the hint about the bag",
         [] { return PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertTutorialUseVPadID; },
         isGymLeader);
    EXPECT_TRUE(PlayerDefs::playerItems().contains("ItemSerum")) << "it speaks of what is in there";
    // IsIn comes first, as the world's state is dereferenced after it and has to exist.
    Play("the tutorial's gym leader",
         [] { return IsIn("Tutorial") && App::states->Get<WorldState>()->controller()->IsGymLeaderDefeated(); },
         isGymLeader);
    Play("the town", [] { return IsIn("Zenhold"); }, OfType(eNodeType::PORTAL));
    Launch();
    Play("the town again", [] { return IsIn("Zenhold"); });
    Play("a generated world", [] { return IsIn(""); }, IsNextForABadge);
    Launch();
    // Counted after the new start, as the tutorial may have given badges already; the stage needs
    // one more than that.
    const int badges = PlayerDefs::BadgeCount();
    // A whole world lies before this gym leader, so it gets 7200 seconds instead of the usual 600.
    Play("a badge of their own", [=] { return PlayerDefs::BadgeCount() > badges; }, IsNextForABadge, 7200);
}

// Where the story leads: to the next badge, or with badges enough to the council; beaten ones are healed first.
static bool IsNextOnTheRoad(const AdvancedNode& node) {
    const std::string& world = SharedStatInfo::worldInfo->worldID;
    // A node without data gets an empty id, which equals none of the names below.
    const std::string id = node.data() ? node.data()->id : "";
    if (world == "Zenhold") {
        // While any HP is to be regained, the healing centre is the only goal in the town, so no
        // one sets out beaten.
        if (PlayerDefs::GetPartyHPToRegain() > 0) return id == "ZenholdHealingCenter";
        return id == (PlayerDefs::IsNextCouncilMemberReadyToBattle() ? "ZenholdCouncilChambers" : "ZenholdPortal");
    }
    // With the leader beaten there is nothing left to win here, and the portal leads back to the
    // town.
    if (App::states->Get<WorldState>()->controller()->IsGymLeaderDefeated()) return node.type == eNodeType::PORTAL;
    return IsNextForABadge(node);
}

TEST_F(FirstHours, LeadPastTheCouncilTheCapsulesAndThePresident) {
    Play("the tutorial's world", [] { return IsIn("Tutorial"); });
    Play("the Kibbo on the way", [] { return TestGame::Current() == "BattleState"; }, OfType(eNodeType::KIBBO));
    const auto isBeaten = [] { return PlayerDefs::DefeatedCouncilMembers() > 0; };
    // The council asks for several badges first, each with its own world and ways back to heal,
    // hence the far longer limit.
    Play("the first council member", isBeaten, IsNextOnTheRoad, 20'000);
    // The test taps nothing here: the pause screen has to come up while the player just follows
    // the road.
    Play("the capsules", [] { return TestGame::Current() == "PauseState"; }, IsNextOnTheRoad);
    Touch("GachaBtn", "GenericPopupState");
    PullFirstCapsule();
    PlayerDefs::RemoveCoupon(PlayerDefs::CouponCount());  // others go the same way
    Play("the town with a new Kibbo", [] { return IsIn("Zenhold"); });
    // With the coupons gone, the ten seconds of notes must hold the third text and not the second.
    const std::string notes = ReadNotes();  // of what the council has brought
    EXPECT_NE(notes.find(*TextDefs::NOTIFICATIONS_INFO_3()), std::string::npos);
    EXPECT_EQ(notes.find(*TextDefs::NOTIFICATIONS_INFO_2()), std::string::npos) << "they are spent";

    ItemDefs::ObtainItem(ItemDefs::kKibboChipID, 1, eCampaignLocationType::NONE);
    const auto isPresident = [](const AdvancedNode& node) { return node.data() && node.data()->id == "QuestPresident1"; };
    Play("the president", [] { return PlayerDefs::IsQuestComplete("QuestPresident1"); }, isPresident);
    Play("the town after the president", [] { return IsIn("Zenhold"); });
    // After the president the pause screen must still open and lead back to the world.
    Touch("World/Pause/vPadBtn", "PauseState");
    Touch("BackBtn", "WorldState");
    const int badges = PlayerDefs::BadgeCount();
    // The road must go on after all this: one more badge than there was, by the same choice of
    // goals.
    Play("the next badge", [=] { return PlayerDefs::BadgeCount() > badges; }, IsNextOnTheRoad, 20'000);
}

// Who loses and runs keeps what they have, however wildly they press.
TEST_F(FirstHours, ForgiveALoserWhoPressesEverythingTwice) {
    // From here on every button gets two presses, through all the stages that follow, so a second
    // press that hits the next screen has to do no harm.
    player().pressesPerButton = 2;
    Play("the tutorial's world", [] { return IsIn("Tutorial"); });
    Play("the Kibbo on the way", [] { return TestGame::Current() == "BattleState"; }, OfType(eNodeType::KIBBO));
    // Doesn't ask how the battle ended, only that the player can walk on in the tutorial's world.
    Play("the way on", [] { return IsIn("Tutorial"); });
    Play("the tutorial's gym leader", [] { return PlayerDefs::BadgeCount() > 0 && IsIn("Tutorial"); }, IsNextForABadge);
    Play("the town", [] { return IsIn("Zenhold"); }, OfType(eNodeType::PORTAL));
    Play("a generated world", [] { return IsIn(""); }, IsNextForABadge);

    player().manner = Player::Manner::RUNS;
    // The information on the battle is checked for null, since it can be gone while the battle's
    // screen is still current. Only a wild Kibbo will do, not a trainer's.
    const auto meetsWildKibbo = [] {
        const auto& battle = SharedStatInfo::battleInfo;  // gone before its screen
        return TestGame::Current() == "BattleState" && battle && battle->enemy->isWild();
    };
    Play("a wild Kibbo", meetsWildKibbo, OutThere(eNodeType::KIBBO));
    // Running must lead back into a generated world, free to walk, and not to the town.
    Play("the world after running", [] { return IsIn(""); }, IsNextForABadge);

    player().manner = Player::Manner::LOSES;
    // Taken before the first lost battle, to be compared after it and after a new start.
    const std::size_t party = PartySize();
    const auto items = PlayerDefs::playerItems();
    // Heads for the gym leader in order to lose on the way; being free to walk in the town is the
    // sign that a defeat has led back there.
    Play("the healing centre", [] { return IsIn("Zenhold"); }, IsNextForABadge, 3600);
    Launch();
    Play("the town again", [] { return IsIn("Zenhold"); });
    EXPECT_EQ(PartySize(), party);
    // More than before is fine, as something may be found on the way. An id that is missing counts
    // as 0 and so fails against the number owned earlier.
    for (const auto& [id, count] : items) EXPECT_GE(PlayerDefs::playerItems()[id], count) << id;
    EXPECT_GT(PlayerDefs::BadgeCount(), 0);

    // Winning again, so that battles on the way to the crate don't send the player back. The
    // shopping comes first, as it has to begin in the town and ends there; the crate lies out
    // beyond the portal.
    player().manner = Player::Manner::WINS;
    BuyUntilNothingFits("ItemPoisonCure");
    FindACrateWithAFullBag();
}
