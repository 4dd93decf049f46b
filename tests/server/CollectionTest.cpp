/*
 * Sends requests about decks, slots, growth and attacks as players would, and compares the answers
 * with the server's own records. Give, Change and ChangeRecord prepare a situation on the server
 * directly, past the rules that requests have to obey; RecordOf, KibboiesOf and Kibbo then read
 * what came of it. Most tests walk through tables of refused and accepted requests, where the rows
 * build on each other. The last one sends random requests and checks after each that ownership,
 * decks and counts still fit together.
 */
#include <random>

#include "content/KibboDefs.h"
#include "net/wire/Battle.h"
#include "net/wire/Collection.h"
#include "server/accounts/Players.h"
#include "tests/server/ServerTest.h"

namespace {

using Ids = std::vector<std::string>;

class CollectionTest : public ServerTest {
protected:
    // Fetched anew at each call, because a restart puts another server in place of the one before.
    Players& players() { return server->Get<Players>(); }
    const PlayerRecord& RecordOf(const CrowdPlayer& player) { return *players().records.Find(player.playerId); }
    // This refers to the server's own list, which later requests change. A test that compares
    // before and after needs a copy.
    const Ids& KibboiesOf(const CrowdPlayer& player) { return players().kibbos.Of(player.playerId); }
    // The id must belong to a Kibbo that still exists, since the result of Find is used unchecked.
    // One that was released or absorbed can't be looked up here.
    const OwnedKibbo& Kibbo(const std::string& id) { return *players().kibbos.Find(id); }

    std::string Give(const CrowdPlayer& player, const std::string& species, KibboVariant variant = KibboVariant::Normal) {
        std::string id;
        // The id is filled in by the step given to Run and returned right after it, so Give
        // depends on Run having finished that step.
        server->Run([&] {
            const auto data = KibboDefs::GetNewKibboData(species, 12, eIVSetUp::RANDOM, eEVSetUp::NONE);
            id = players().GiveKibbo(player.playerId, {.data = *data, .variant = variant});
        });
        return id;
    }
    void Change(const std::string& id, const std::function<void(OwnedKibbo&)>& change) {
        server->Run([&] { change(players().kibbos.Change(id)); });
    }
    void ChangeRecord(const CrowdPlayer& player, const std::function<void(PlayerRecord&)>& change) {
        server->Run([&] { change(players().records.Change(player.playerId)); });
    }
};

}  // namespace

TEST_F(CollectionTest, TheTeamIsNeverWithoutSomebodyWhoStands) {
    const auto anna = NewPlayer(), boris = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        co_await boris->Enter("Boris");
        const Ids team = RecordOf(*anna).decks[0];
        const std::string locked = Give(*anna, "KibboBaby"), traded = Give(*anna, "KibboBaby");
        const std::string stored = Give(*anna, "KibboBaby"), foreign = KibboiesOf(*boris)[0];
        Change(locked, [](OwnedKibbo& kibbo) { kibbo.isLocked = true; });
        Change(traded, [](OwnedKibbo& kibbo) { kibbo.isTradeLocked = true; });
        // The loop goes over a copy of the deck, so changing its members can't disturb it.
        // Afterwards team[0] alone still stands, and the deck is cut down to that one and the
        // fainted team[1].
        for (const std::string& id : Ids(RecordOf(*anna).decks[0]))
            if (id != team[0]) Change(id, [](OwnedKibbo& kibbo) { kibbo.data.SetHP(0); });
        ChangeRecord(*anna, [&](PlayerRecord& record) { record.decks[0] = {team[0], team[1]}; });

        // An empty deck is refused for deck 0, which is the active one, and accepted for deck 1.
        // Six times the same Kibbo is answered with the length error, so the length is judged
        // before duplicates are.
        const struct { const char* what; int deck; Ids members; std::string code; } decks[] = {
            {"no such deck", 3, {}, "DECK_ID_INVALID"},
            {"nobody left", 0, {}, "OWNED_KIBBO_IDS_LENGTH"},
            {"six", 1, Ids(6, stored), "OWNED_KIBBO_IDS_LENGTH"},
            {"twice", 1, {stored, stored}, "OWNED_KIBBO_IDS_INVALID"},
            {"somebody else's", 1, {foreign}, "OWNED_KIBBO_IDS_INVALID"},
            {"locked", 1, {locked}, "OWNED_KIBBO_IDS_INVALID"},
            {"in a trade", 1, {traded}, "OWNED_KIBBO_IDS_INVALID"},
            {"all fainted", 0, {team[1]}, "FAILED"},
            {"another order", 0, {team[1], team[0]}, ""},
            {"emptied", 1, {}, ""},
        };
        // The order of the rows matters: the last two are accepted and stay in force, which leaves
        // deck 1 empty for the request below.
        for (const auto& c : decks)
            EXPECT_EQ(co_await CodeOf(*anna, EditDeck{c.deck, c.members}), c.code) << c.what;
        EXPECT_EQ(co_await CodeOf(*anna, SetActiveDeck{1}), "FAILED") << "it is empty";

        const struct { const char* what; Ids going; std::string code; } releases[] = {
            {"nobody", {}, "OWNED_KIBBO_ID_INVALID"},
            {"somebody else's", {stored, foreign}, "OWNED_KIBBO_ID_INVALID"},
            {"locked", {stored, locked}, "OWNED_KIBBO_ID_INVALID"},
            {"twice", {stored, stored}, "OWNED_KIBBO_ID_INVALID"},
            {"who stands", {team[0]}, "FAILED"},
            {"everybody", {team[0], team[1]}, "FAILED"},
            {"who has fainted, and one from the storage", {team[1], stored}, ""},
        };
        for (const auto& c : releases) {
            // The attempt must give the same answer as the release and change nothing. In the last
            // row a Kibbo taken away by the attempt would make the release fail.
            EXPECT_EQ(co_await CodeOf(*anna, AttemptReleaseKibbos{c.going}), c.code) << c.what;
            EXPECT_EQ(co_await CodeOf(*anna, ReleaseKibbos{c.going}), c.code) << c.what;
        }
        EXPECT_EQ(RecordOf(*anna).decks[0], Ids{team[0]});

        co_await anna->Ask(FightBot{anna->room.bots.at(0)["bot_id"]});
        // The deck would stay exactly as it is, and still it can't be edited during the battle.
        EXPECT_EQ(co_await CodeOf(*anna, EditDeck{0, {team[0]}}), "FAILED") << "the battle counts on them";
    });
}

TEST_F(CollectionTest, SlotsCostWhatTheyShould) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        EXPECT_EQ((co_await anna->Ask(BuyDeckSlot{})).deck_slots, 4);
        EXPECT_EQ(RecordOf(*anna).coupons, 0);
        EXPECT_EQ(co_await CodeOf(*anna, BuyDeckSlot{}), "NOT_ENOUGH_COUPONS");
        ChangeRecord(*anna, [](PlayerRecord& record) { record.coupons = 50; });
        co_await anna->Ask(BuyDeckSlot{});
        EXPECT_EQ(co_await CodeOf(*anna, BuyDeckSlot{}), "MAX_DECK_SLOTS");
        // From 50 to 45, the fifth slot costs 5 coupons, and the refused request after it costs
        // nothing.
        EXPECT_EQ(RecordOf(*anna).coupons, 45);

        EXPECT_EQ(co_await CodeOf(*anna, CompleteKibboSlotFTUE{}), "NOT_ENOUGH_ITEMS");
        ChangeRecord(*anna, [](PlayerRecord& record) { record.items["ItemBattery"] = 10; });
        EXPECT_EQ(co_await CodeOf(*anna, CompleteKibboSlotFTUE{}), "");
        // The used up item disappears from the record and doesn't stay with a count of zero. The
        // next request therefore lacks batteries too, but that the step is already done is
        // answered first.
        EXPECT_FALSE(RecordOf(*anna).items.contains("ItemBattery"));
        EXPECT_EQ(co_await CodeOf(*anna, CompleteKibboSlotFTUE{}), "ALREADY_COMPLETED_FTUE");
    });
}

TEST_F(CollectionTest, KibbosGrowByOthersOfTheirKind) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        const std::string shiny = Give(*anna, "KibboBaby", KibboVariant::Shiny);
        Ids plain;
        for (int i = 0; i < 6; ++i) plain.push_back(Give(*anna, "KibboBaby"));
        const std::string pulsing = Give(*anna, "KibboBaby", KibboVariant::Pulsing), other = Give(*anna, "KibboGritarr");
        // One that will be absorbed and the one that absorbs it share a deck, so the test sees
        // what becomes of both places.
        co_await anna->Ask(EditDeck{1, {plain[0], shiny}});
        const std::size_t before = KibboiesOf(*anna).size();

        // The one that absorbs is Shiny, and plain ones may join it though a Pulsing one may not.
        // Six are too many because five complete the growth.
        const struct { const char* what; Ids joining; std::string code; } cases[] = {
            {"nobody", {}, "ABSORB_OWNED_KIBBO_IDS_INVALID"},
            {"itself", {shiny}, "ABSORB_OWNED_KIBBO_IDS_INVALID"},
            {"another species", {other}, "ABSORB_INVALID_KIBBO"},
            {"a look that doesn't mix", {pulsing}, "ABSORB_INVALID_KIBBO"},
            {"more than it takes", plain, "ABSORB_TOO_MANY"},
        };
        for (const auto& c : cases) EXPECT_EQ(co_await CodeOf(*anna, AbsorbKibboies{shiny, c.joining}), c.code) << c.what;
        EXPECT_EQ(Kibbo(shiny).evolutionPoints, 0);

        // Two plain ones give two points. The deck loses plain[0] with them, since no deck may
        // name a Kibbo that is gone.
        const auto grown = co_await anna->Ask(AbsorbKibboies{shiny, {plain[0], plain[1]}});
        EXPECT_FALSE(grown.created);
        EXPECT_EQ((*grown.modified)["evolution_points"], 2);
        EXPECT_EQ(grown.decks[1].owned_kibbo_ids, Ids{shiny});

        // Three more make 2 + 3 = 5 points, and an adult with a new id takes the place of the
        // young one, in the deck as well. It keeps the look and the level.
        const auto evolved = co_await anna->Ask(AbsorbKibboies{shiny, {plain[2], plain[3], plain[4]}});
        const std::string adult = (*evolved.created)["owned_kibbo_id"];
        EXPECT_EQ(Kibbo(adult).data.id, "KibboGritarr");
        EXPECT_EQ(Kibbo(adult).variant, KibboVariant::Shiny);
        EXPECT_EQ(Kibbo(adult).data.level, 12);
        EXPECT_EQ(RecordOf(*anna).decks[1], Ids{adult});
        // Five were absorbed. The young one left and the adult came, which cancels out.
        EXPECT_EQ(KibboiesOf(*anna).size(), before - 5);
    });
}

// Whoever changes a Kibbo's attacks to and fro doesn't get their uses back.
TEST_F(CollectionTest, TheLabTeachesWhatAKibboCanLearn) {
    const auto anna = NewPlayer();
    Tell([&]() -> Task<void> {
        co_await anna->Enter("Anna");
        const std::string id = Give(*anna, "KibboBaby");  // level 12 knows four of five
        // This has to be a copy, as it is compared with the attacks after the refused requests and
        // supplies the names for later ones.
        const auto known = Kibbo(id).data.attackIDs;
        const auto teach = [&](std::vector<std::optional<std::string>> attacks) {
            return CodeOf(*anna, EditKibboAttacks{{{id, std::move(attacks)}}, true});
        };
        // One use left marks the first attack, so its uses can be recognised after it moves.
        Change(id, [](OwnedKibbo& kibbo) { kibbo.data.attackPPs[0] = 1; });
        // A request has to name all four places, with empty ones allowed as long as one attack
        // remains.
        EXPECT_EQ(co_await teach({known[0]}), "OWNED_KIBBOIES_INVALID");
        EXPECT_EQ(co_await teach({{}, {}, {}, {}}), "OWNED_KIBBOIES_INVALID");
        EXPECT_EQ(co_await teach({known[0], known[0], {}, {}}), "OWNED_KIBBOIES_INVALID");
        EXPECT_EQ(co_await teach({"AttackDustCloud", {}, {}, {}}), "OWNED_KIBBOIES_INVALID") << "at level 31";
        EXPECT_EQ(Kibbo(id).data.attackIDs, known);
        // The first attack moves from place 0 to place 3 and must bring its single use along, or
        // moving it would refill it.
        EXPECT_EQ(co_await teach({{}, "AttackPebbleFlick", {}, known[0]}), "");
        EXPECT_FALSE(Kibbo(id).data.attackIDs[0]);
        EXPECT_EQ(Kibbo(id).data.attackPPs[3], 1);
        const NewAttacks lesson{id, {known[0], {}, {}, {}}};
        EXPECT_EQ(co_await CodeOf(*anna, EditKibboAttacks{std::vector(6, lesson), false}), "OWNED_KIBBOIES_INVALID")
            << "no more than fight in a battle";
    });
}

// Players who try everything with everybody's Kibbos: whatever the server answers, its books agree.
TEST_F(CollectionTest, NoKibboIsLostGainedOrInTwoPlaces) {
    // The fixed seed makes a failure repeatable with the same build.
    std::mt19937 random(7);
    // Gives 0 to count - 1. The count must not be 0, because 0 - 1 wraps around to the largest
    // number there is.
    const auto below = [&](std::size_t count) { return std::uniform_int_distribution<std::size_t>(0, count - 1)(random); };
    std::vector<std::unique_ptr<CrowdPlayer>> crowd;
    Ids all{"", "' or 1=1 --"};  // whoever was ever there
    int answered = 0;

    // Goes through all players and returns how many Kibbos they own together. Each Kibbo has one
    // owner, a deck holds at most five different ones of its player's own, and somebody in the
    // active deck still stands.
    const auto check = [&] {
        std::set<std::string> seen;
        for (const auto& player : crowd) {
            const Ids& owned = KibboiesOf(*player);
            for (const std::string& id : owned) EXPECT_TRUE(seen.insert(id).second) << "it has two owners";
            const PlayerRecord& record = RecordOf(*player);
            for (const Ids& deck : record.decks) {
                EXPECT_LE(deck.size(), 5u);
                EXPECT_EQ(std::set(deck.begin(), deck.end()).size(), deck.size());
                for (const std::string& id : deck) EXPECT_NE(std::ranges::find(owned, id), owned.end());
            }
            const Ids& team = record.decks[static_cast<std::size_t>(record.activeDeck)];
            EXPECT_TRUE(std::ranges::any_of(team, [&](const auto& id) { return !Kibbo(id).data.isFainted(); }));
        }
        return seen.size();
    };
    // How many Kibbos a request should have cost.
    const auto act = [&](CrowdPlayer& player) -> Task<std::size_t> {
        // Three times in four this is one of the player's own, otherwise one from the common list,
        // which also has those of other players and those long gone. The player needs at least one
        // Kibbo for this, which holds as long as the active deck always has somebody.
        const auto anybody = [&] { return below(4) ? KibboiesOf(player)[below(KibboiesOf(player).size())] : all[below(all.size())]; };
        Ids some(1 + below(4));
        std::ranges::generate(some, anybody);
        // From -1 to 4, so there are decks that can't exist and others that exist only after slots
        // were bought.
        const int deck = static_cast<int>(below(6)) - 1;
        std::string code;
        switch (below(7)) {
            case 0: code = co_await CodeOf(player, EditDeck{deck, some}); break;
            case 1: code = co_await CodeOf(player, SetActiveDeck{deck}); break;
            case 2: code = co_await CodeOf(player, LockKibbo{some[0], below(3) == 0}); break;
            case 3: code = co_await CodeOf(player, BuyDeckSlot{}); break;
            case 4:
                // A list with duplicates is refused, so an accepted one costs as many Kibbos as it
                // has entries.
                if ((code = co_await CodeOf(player, ReleaseKibbos{some})).empty()) co_return some.size();
                break;
            default:
                // Two of the seven numbers end here. Absorbing costs those who join, also when the
                // other one evolves, since that swaps one Kibbo for another.
                if ((code = co_await CodeOf(player, AbsorbKibboies{anybody(), some})).empty()) co_return some.size();
        }
        // Accepted releases and absorptions have returned by now, so this counts just the accepted
        // requests that cost nothing.
        answered += code.empty();
        co_return 0;
    };

    Tell([&]() -> Task<void> {
        for (const char* name : {"Anna", "Boris", "Carla", "Dmitri", "Emma"}) {
            // The vector holds pointers, so this reference stays valid when further players are
            // added.
            CrowdPlayer& player = *crowd.emplace_back(NewPlayer());
            co_await player.Enter(name);
            // Two in three are of one species, which gives absorbing a fair chance, and about one
            // in four has fainted, so that requests can run into the rule about who stands.
            for (int i = 0; i < 40; ++i)
                Change(Give(player, below(3) ? "KibboBaby" : "KibboRubbit", static_cast<KibboVariant>(below(3))),
                       [&](OwnedKibbo& kibbo) { if (below(4) == 0) kibbo.data.SetHP(0); });
            for (const std::string& id : KibboiesOf(player)) all.push_back(id);
        }
        std::size_t count = check();
        for (int round = 0; round < 150; ++round) {
            for (const auto& player : crowd) {
                // The expected count follows from the answers alone and is then compared with what
                // the records say. A Kibbo lost by a refused request would show at once.
                count -= co_await act(*player);
                EXPECT_EQ(check(), count);
                // One broken rule would break the checks of all later rounds too, so the first
                // failure ends the test.
                if (HasFailure()) co_return;
            }
        }
        EXPECT_GT(answered, 50);
        // Five players were given 40 each, so fewer than 150 at the end means that more than 50
        // were used up.
        EXPECT_LT(count, 150u) << "too little has happened";
    });
    // A copy, because the list it comes from goes away with the server. What is read after the
    // restart has to match it in order as well.
    const Ids before = KibboiesOf(*crowd[0]);
    crowd.resize(1);
    Restart();
    EXPECT_EQ(KibboiesOf(*crowd[0]), before);
}
