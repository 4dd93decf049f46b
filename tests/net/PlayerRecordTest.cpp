/*
 * Feeds hand-written JSON to MPPlayerData::SetFromDict and MPPickupData and checks what is left in
 * them. The player tests begin with a full read (all three flags true), and one goes on with a
 * partial read (all three false) to see what survives it. Give is the way back: what it writes is
 * read or compared again, so reading and writing have to change together.
 */
#include "content/multiplayer/MPPickupData.h"
#include "content/multiplayer/MPPlayerData.h"

// Adds up what it is told instead of keeping the last number, so that a second call would show:
// twice 9 would be 18.
struct Purse : Object {
    int told = 0;
    void Changed(int coins) { told += coins; }
};

static Wire::Value Parsed(const char* text) { return Json::Parse(text); }

TEST(PlayerRecord, ReadsWhatTheServerWrites) {
    const auto told = Parsed(R"({"player_id": "p", "username": "Ulf", "player_avatar_id": "a", "level": 3, "streak": 2,
        "xp": 320, "xp_lower": 300, "xp_upper": 600, "coins": 7, "coupons": 1, "permits": 0,
        "owned_kibboies": [{"owned_kibbo_id": "k1", "kibbo_id": "KibboDefault", "hp": 4,
            "owned_attacks": [{"attack_id": "AttackX", "pp": 5, "position": 2}]}],
        "decks": [{"deck_id": 1, "owned_kibbo_ids": ["k1", "gone"]}], "active_deck_id": 1, "decks_owned": 3,
        "owned_avatars": [{"player_avatar_id": "a"}], "kibbodex": [{"kibbo_id": "s", "caught": false}],
        "owned_items": [{"item_id": "ItemSerum", "quantity": 3}], "play_shiny_potion": [{"end_usage_time": "2026-01-31T12:00:00Z"}]})");
    MPPlayerData player;
    player.SetFromDict(told, true, true, true, 5);
    // The number of decks comes from the last argument, neither from the one deck in the list nor
    // from decks_owned, which is 3.
    EXPECT_EQ(player.decks.size(), 5u);
    // Deck 1 names "k1", which has 4 hp and counts as alive, and "gone", which nobody owns. The
    // unknown one keeps its place as a null, so whoever walks through a deck has to expect nulls.
    EXPECT_EQ(player.GetDeckAliveCount(player.activeDeckIndex), 1);
    EXPECT_EQ(player.GetActiveDeck()[1], nullptr);
    EXPECT_TRUE(player.kibbodexCaught.empty());

    const std::vector<std::string> all{"avatars", "currency", "kibboies",     "attacks",     "decks",
                                       "kibbodex", "items",   "shiny_potion"};
    MPPlayerData again;
    again.SetFromDict(Json::Parse(player.Give(all)), true, true, true, 5);
    EXPECT_EQ(again.Give(all), player.Give(all));
    // Attacks are found by their position, which is 2 here, and not by their index in the list,
    // which would be 0.
    EXPECT_EQ(again.GetKibboData("k1")->attacks.at(2).PP, 5);
    // Attacks are written inside the Kibbos, but only if "attacks" is asked for as well.
    EXPECT_FALSE(Json::Parse(player.Give({"kibboies"}))["owned_kibboies"][0].contains("owned_attacks"));
}

// What isn't told stays, a bad deck changes nothing, and a number that changed is told once, when all is read.
TEST(PlayerRecord, Merges) {
    MPPlayerData player;
    player.SetFromDict(Parsed(R"({"coins": 5, "owned_kibboies": [{"owned_kibbo_id": "k1", "hp": 20, "is_poisoned": true}],
        "owned_items": [{"item_id": "a", "quantity": 2}, {"item_id": "b", "quantity": 1}],
        "decks": [{"deck_id": 0, "owned_kibbo_ids": ["k1"]}]})"), true, true, true, 3);
    EXPECT_FALSE(player.GetKibboData("k1")->isPoisoned) << "it is new to us";
    Purse purse;
    // Added after the first read, so the 5 coins of that one aren't in the sum. The 9 is the new
    // total and not the difference of 4.
    player.CoinsChangedEvent.Add(&purse, &Purse::Changed);
    player.SetFromDict(Parsed(R"({"coins": 9, "owned_kibboies": [{"owned_kibbo_id": "k1", "is_poisoned": true}],
        "owned_items": [{"item_id": "a", "quantity": 0}]})"), false, false, false, 3);
    EXPECT_EQ(purse.told, 9);
    EXPECT_EQ(player.GetKibboData("k1")->hp, 20);
    EXPECT_TRUE(player.GetKibboData("k1")->isPoisoned);
    // A quantity of 0 takes "a" out of the map. "b" wasn't mentioned and stays.
    EXPECT_EQ(player.items.size(), 1u);
    // With three decks the ids run from 0 to 2.
    EXPECT_THROW(player.SetFromDict(Parsed(R"({"decks": [{"deck_id": 3}]})"), false, false, false, 3), Wire::Mismatch);
    EXPECT_EQ(player.GetDeckCount(0), 1);
}

// Screens hold on to the Kibbos that they show.
TEST(PlayerRecord, KeepsItsKibbosWhenAllAreToldAnew) {
    MPPlayerData player;
    const auto tell = [&player](const char* kibboies) {
        player.SetFromDict(Json::Object{{"owned_kibboies", Parsed(kibboies)}}, true, true, true, 3);
    };
    tell(R"([{"owned_kibbo_id": "k1", "hp": 20, "is_locked": true}, {"owned_kibbo_id": "k2"}])");
    // Both are held across the next read, to compare the objects themselves and to look at one
    // that the player no longer has.
    const auto held = player.GetKibboData("k1"), traded = player.GetKibboData("k2");
    held->isPoisoned = true;
    // "k1" moves from index 0 to 1 but has to remain the same object. Its lock isn't mentioned
    // this time, and in a full read that means unlocked.
    tell(R"([{"owned_kibbo_id": "k3"}, {"owned_kibbo_id": "k1", "hp": 12}])");
    EXPECT_EQ(player.kibboies.at(1), held);
    EXPECT_EQ(held->hp, 12);
    EXPECT_FALSE(held->isLocked);
    EXPECT_TRUE(held->isPoisoned) << "in a battle that goes on";
    EXPECT_FALSE(player.GetKibboData("k2"));
    EXPECT_EQ(traded->netId, "k2");
    // The second entry has no id. The first is fine, yet the list as a whole must stay as it was.
    EXPECT_THROW(tell(R"([{"owned_kibbo_id": "k1", "hp": 5}, {"hp": 20}])"), Wire::Mismatch);
    EXPECT_EQ(player.kibboies.size(), 2u) << "nobody is lost by an answer that can't be read";
}

// Rewards tell totals. What was given instead counts as well.
TEST(PlayerRecord, BooksRewards) {
    MPPlayerData player;
    player.SetFromDict(Parsed(R"({"coins": 100})"), true, true, true, 3);
    const MPPickupData crate(Parsed(R"({"pickup_id": "c", "placement": [3, 9], "contents": [
        {"type": "ITEM", "item_id": "ItemSerum", "amount": 2, "amount_received": 1, "quantity": 10,
         "substitute": {"type": "COIN", "amount": 5, "amount_received": 5, "quantity": 105}},
        {"type": "KIBBO", "kibbo_id": "s", "added_to_active_deck": true, "owned_kibbo": {"owned_kibbo_id": "k", "kibbo_id": "s"}}]})"));
    // The JSON gives the pickup no type of its own; CRATE is worked out while reading.
    EXPECT_EQ(crate.type, ePickupType::CRATE);
    EXPECT_EQ(crate.placementData.coord, Coord(3, 9));
    player.ApplyRewardDatas(crate.rewardDatas);
    EXPECT_EQ(player.coins, 105);
    // The quantity of 10 is taken as the new total; adding the one received would give 1.
    EXPECT_EQ(player.items.at("ItemSerum"), 10);
    // No deck was ever told here, so this Kibbo is there only because of added_to_active_deck.
    EXPECT_EQ(player.GetActiveDeckCount(), 1);
    EXPECT_EQ(MPPickupData(crate.Give()).Give(), crate.Give());
}
