/*
 * Changes a player's decks, Kibbos and attacks through server requests and checks that the local
 * data follows the answers. Some answers state the new values, while others only confirm, and then
 * the request itself says what changed. A refusal leaves the data as it was. Each callback gets an
 * error value, and a listener counts how often the collection is said to have changed.
 */
#include "tests/support/Session.h"

// A player with two Kibbos, one of them in the first deck.
class PlayerCollectionTest : public SessionTest {
protected:
    PlayerCollectionTest() {
        // Signs in step by step, because the player's details must hold this collection: k1 in
        // deck 0 with one attack, k2 in no deck.
        Open();
        Begin();
        Answer("/session/player-details", 200, R"({"player_id": ")" + kPlayer + R"(", "coupons": 9, "decks_owned": 3,
            "decks": [{"deck_id": 0, "owned_kibbo_ids": ["k1"]}], "owned_kibboies": [
                {"owned_kibbo_id": "k1", "kibbo_id": "s", "owned_attacks": [{"position": 1, "attack_id": "old", "pp": 3}]},
                {"owned_kibbo_id": "k2", "kibbo_id": "s"}]})");
        Answer("/session/friend/list", 200);
        Answer("/session/dimensions/query", 200);
        RefuseTheRest();
        // Attached only now, so the loading of the data above isn't counted as a change.
        net->player->KibboiesChangedEvent.Add(&listener, &Listener::Changed);
    }
    MPPlayerData& player() { return *net->player->data; }
    // Reads the body of the latest request to the path, so it must be called before another one
    // goes there.
    Json::Value BodyOf(const std::string& path) { return Json::Parse(*client.sent.at(client.Last(path)).message.body); }

    struct Listener : Object {
        int changes = 0;
        void Changed() { ++changes; }
    } listener;
};

TEST_F(PlayerCollectionTest, MirrorsWhatTheServerDid) {
    std::vector<int> answers;
    // Each request has an error type of its own, so they are noted as numbers to fit one list.
    const auto note = [&](auto error) { answers.push_back(static_cast<int>(error)); };

    net->player->EditDeck(1, {"k2"}, {net, note});
    Answer("/session/deck/edit", 200, R"({"active_deck_id": 1, "decks": [{"deck_id": 1, "owned_kibbo_ids": ["k2"]}]})");
    // The answer names only deck 1, and k1 is gone from deck 0. The decks told replace the whole
    // set.
    EXPECT_EQ(player().GetDeckCount(0), 0) << "a deck that isn't told is empty";
    EXPECT_EQ(player().activeDeckIndex, 1);

    net->player->LockKibbo("k2", true, {net, note});
    Answer("/session/owned_kibboies/lock", 200, R"({"active_deck_id": 1, "decks": []})");
    // The answer says nothing of the lock; it is set from what was asked once the server agrees.
    EXPECT_TRUE(player().GetKibboData("k2")->isLocked);

    net->player->PurchaseDeckSlot({net, note});
    Answer("/session/decks/slots/buy", 400, R"({"error": {"code": "NOT_ENOUGH_COUPONS"}})");
    // The refusal costs nothing. After the successful try the 4 coupons left are those the answer
    // states.
    EXPECT_EQ(player().coupons, 9);
    net->player->PurchaseDeckSlot({net, note});
    Answer("/session/decks/slots/buy", 200, R"({"deck_slots": 4, "coupons": 4})");
    EXPECT_EQ(player().ownedDeckSlots, 4);
    EXPECT_EQ(player().coupons, 4);

    net->player->ReleaseKibbos({"k1"}, {net, note});
    Answer("/session/owned_kibboies/release-multiple", 200, R"({"active_deck_id": 1, "decks": []})");
    // The answer doesn't list who was released, so k1 is removed on the strength of the request.
    EXPECT_EQ(player().GetKibboData("k1"), nullptr);
    // Only three of the five answers count as a change to the collection.
    EXPECT_EQ(listener.changes, 3);
    EXPECT_EQ(answers, (std::vector<int>{static_cast<int>(eEditDeckError::NONE), static_cast<int>(eReleaseKibboError::NONE),
                                         static_cast<int>(ePurchaseDeckError::NOT_ENOUGH_COUPONS),
                                         static_cast<int>(ePurchaseDeckError::NONE),
                                         static_cast<int>(eReleaseKibboError::NONE)}));
}

TEST_F(PlayerCollectionTest, SendsAttacksByTheirPlace) {
    // Slots 0 and 2 are filled, so the body has four entries with null for 1 and 3. The server
    // tells the slot by the position in the list, and leaving out the gaps would move b to slot 1.
    net->player->EditKibboAttacks({{"k1", MPAttackSlots{{{0, {"a", 5}}, {2, {"b", 5}}}}}}, true);
    Wait();
    EXPECT_EQ(BodyOf("/session/owned_kibboies/learn-attacks")["owned_kibboies"], Json::Parse(
        R"([{"owned_kibbo_id": "k1", "attack_ids": ["a", null, "b", null]}])"));
    Answer("/session/owned_kibboies/learn-attacks", 200, R"({"coupons": 9, "owned_kibboies": [{"owned_kibbo_id": "k1",
        "owned_attacks": [{"position": 0, "attack_id": "a", "pp": 5}]}]})");
    // The old attack was in slot 1 and the answer mentions only slot 0. The answered list replaces
    // the attacks instead of being merged with them.
    EXPECT_EQ(player().GetKibboData("k1")->attacks.size(), 1u) << "the old one is forgotten";
}

TEST_F(PlayerCollectionTest, TellsWhoCameOutOfTheMachine) {
    std::string result;
    const auto absorb = [&] {
        net->player->AbsorbKibboies("k1", {"k2"}, {net, [&](eAbsorbKibbosError error, auto kibbo, bool isNew) {
            // The Kibbo is only looked at when there is no error, since a refusal has none to
            // show.
            result = error != eAbsorbKibbosError::NONE ? "refused" : kibbo->netId + (isNew ? " is new" : " has grown");
        }});
    };
    absorb();
    Answer("/session/owned_kibboies/absorb", 400, R"({"error": {"code": "ABSORB_TOO_MANY"}})");
    EXPECT_EQ(result, "refused");
    // Nobody is removed until the server agrees, so k2 is still there.
    EXPECT_EQ(player().kibboies.size(), 2u);
    absorb();
    // The answer says modified, so k1 stays the same Kibbo and only k2 disappears.
    Answer("/session/owned_kibboies/absorb", 200, R"({"removed": ["k2"], "decks": [{"deck_id": 0, "owned_kibbo_ids": ["k1"]}],
        "modified": {"owned_kibbo_id": "k1", "evolution_points": 1}})");
    EXPECT_EQ(result, "k1 has grown");
    absorb();
    // Here k1 itself is removed and k3 is created in its place. With k2 gone since the answer
    // before, k3 is the only one left.
    Answer("/session/owned_kibboies/absorb", 200, R"({"removed": ["k1"], "decks": [{"deck_id": 0, "owned_kibbo_ids": ["k3"]}],
        "created": {"owned_kibbo_id": "k3", "kibbo_id": "t"}})");
    EXPECT_EQ(result, "k3 is new");
    EXPECT_EQ(player().kibboies.size(), 1u);
}
