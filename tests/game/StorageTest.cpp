/*
 * Covers two sides of owning kibbos: what a list shows after sorting, filtering and searching, and
 * whether the storage building moves and releases them without losing one. SortAndFilter hands a
 * few fixed creatures to KibboSorting and compares the answer as one string. Storage plays whole
 * games on a folder that survives a relaunch, with ExpectSound stating what must hold of the save
 * data after changes. Both put new objects into the shared info first, because the choices made in
 * lists and decks are kept there from one screen to the next.
 */
#include <filesystem>
#include <optional>
#include <random>
#include <set>
#include <sstream>

#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "app/StateBase.h"
#include "campaign/world/WorldController.h"
#include "content/DeckSlotDefs.h"
#include "content/KibboDefs.h"
#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/Templates.h"
#include "profile/BootcampDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"
#include "ui/filter/FilterSearch.h"
#include "ui/filter/KibboSorting.h"
#include "ui/lists/ScrollMenu.h"

// --- what a list shows -----------------------------------------------------------------------------------------------

class SortAndFilter : public testing::Test, public Object {
protected:
    using Menu = KibboSorting::MenuOption;
    using Filter = KibboSorting::FilterType;

    // The lists read their choices from these shared pointers, so all three are filled before a
    // test opens a menu.
    SortAndFilter() {
        game.Do("sample");
        game.Do("open KibbodexState");
        MPKibboDefs::SetUp();
        SharedStatInfo::storageDecksInfo = std::make_shared<StorageDecksInfo>();
        MPSharedStateInfo::storageDecksInfo = std::make_shared<MPStorageDecksInfo>();
        MPSharedStateInfo::tradeInfo = std::make_shared<MPTradeInfo>();
    }
    // The pointers are static and would outlive the fixture, so they are cleared here before the
    // next test can find old choices in them.
    ~SortAndFilter() override {
        SharedStatInfo::storageDecksInfo = nullptr;
        MPSharedStateInfo::storageDecksInfo = nullptr;
        MPSharedStateInfo::tradeInfo = nullptr;
        MPKibboDefs::Remove();
    }
    // As a host that opens, perhaps for the second time.
    KibboSorting& Open(Menu menu) {
        // Every call adds another SortFilter to the current screen and points sorting at it.
        // Earlier choices come back through the shared info, so a test that wants a clean start
        // replaces that first.
        SceneObject* made =
            Templates::Instantiate("UI/Shared/Filter/SortFilter", &App::states->currentState()->ui()->object());
        sorting = made->Get<KibboSorting>();
        sorting->Setup(menu, {this, [this] { ++refreshes; }},
                       {this, [this](bool isUsable) { isHostUsable = isUsable; }});
        return *sorting;
    }
    // "Pebbop 12, ..." of the species that the test knows, each with its level.
    static KibboList Campaign() {
        KibboList list;
        for (const auto& [id, level] : kCreatures) {
            list.push_back(std::make_shared<KibboData>(id, level, eIVSetUp::NONE, eEVSetUp::NONE, false));
        }
        return list;
    }
    static KibboSorting::MPKibboList Online() {
        KibboSorting::MPKibboList list;
        for (const auto& [id, level] : kCreatures) {
            auto kibbo = std::make_shared<MPOpponentKibboData>();
            kibbo->id = id;
            kibbo->level = level;
            // The size before the insertion gives the variants 0, 1, 2, 0, 1 in the order of
            // kCreatures, and only the second entry, Notelet81, is locked for trade.
            kibbo->storedVariant = static_cast<KibboVariant>(list.size() % 3);
            kibbo->isTradeLocked = list.size() == 1;
            list.push_back(kibbo);
        }
        return list;
    }
    // Joins name and level with blanks, as in "Notelet81 Marbull12", so a single comparison covers
    // both the choice and the order. It takes either kind of list.
    static std::string Told(const auto& list) {
        std::string told;
        for (const auto& kibbo : list) {
            told += (told.empty() ? "" : " ") + KibboDefs::Name(kibbo->id).value_or("") + std::to_string(kibbo->level);
        }
        return told;
    }

    // Two share level 12 and two share a name, so the order among equals can be seen as well.
    static constexpr std::pair<const char*, int> kCreatures[] = {
        {"KibboMarbull", 12}, {"KibboNotelet", 81}, {"KibboBaby", 12}, {"KibboSnailanche", 10}, {"KibboNotelet", 9}};

    TestGame game;
    Ref<KibboSorting> sorting;
    int refreshes = 0;
    bool isHostUsable = false;
};

TEST_F(SortAndFilter, ShowsWhatThePlayerAskedFor) {
    struct Case {
        std::vector<std::pair<Filter, int>> filters;
        std::vector<int> sorts;  // the buttons pressed, 0 for the level and 1 for the name
        const char* search;
        const char* shown;
    };
    // At first the list goes by falling level, with equals by name. Pressing the button for the
    // level turns that round; the name begins from its end and is turned round by a second press.
    // Modes of one filter add up: LevelRange 1 and 6 let through 9, 10 and 81, but not 12. The
    // same mode twice switches itself off. Different filters narrow each other, so Rarity 1 with
    // ElementType 1 leaves Pebbop12 alone. Locked and Variant do nothing in the campaign.
    const Case cases[] = {
        {{}, {}, "", "Notelet81 Marbull12 Pebbop12 Snailanche10 Notelet9"},
        {{}, {0}, "", "Notelet9 Snailanche10 Marbull12 Pebbop12 Notelet81"},
        {{}, {1}, "", "Snailanche10 Pebbop12 Notelet9 Notelet81 Marbull12"},
        {{}, {1, 1}, "", "Marbull12 Notelet9 Notelet81 Pebbop12 Snailanche10"},
        {{}, {0, 1, 0}, "", "Notelet9 Snailanche10 Marbull12 Pebbop12 Notelet81"},
        {{}, {}, "LET", "Notelet81 Notelet9"},
        {{}, {}, "nobody", ""},
        {{{Filter::ElementType, 2}}, {}, "", "Notelet81 Notelet9"},
        {{{Filter::ElementType, 2}, {Filter::ElementType, 1}},
         {},
         "",
         "Notelet81 Marbull12 Pebbop12 Snailanche10 Notelet9"},
        {{{Filter::ElementType, 2}, {Filter::ElementType, 2}},
         {},
         "",
         "Notelet81 Marbull12 Pebbop12 Snailanche10 Notelet9"},
        {{{Filter::LevelRange, 1}, {Filter::LevelRange, 6}}, {}, "", "Notelet81 Snailanche10 Notelet9"},
        {{{Filter::EvolutionStatus, 1}, {Filter::EvolutionStatus, 2}}, {}, "", "Snailanche10"},
        {{{Filter::Rarity, 1}, {Filter::Rarity, 4}}, {}, "", "Notelet81 Pebbop12 Snailanche10 Notelet9"},
        {{{Filter::Rarity, 1}, {Filter::ElementType, 1}}, {}, "", "Pebbop12"},
        {{{Filter::Locked, 1}, {Filter::Variant, 3}}, {}, "", "Notelet81 Marbull12 Pebbop12 Snailanche10 Notelet9"},
    };
    for (const Case& wanted : cases) {
        // New for every row, or the filters and sorts of the row before would still be on.
        SharedStatInfo::storageDecksInfo = std::make_shared<StorageDecksInfo>();
        KibboSorting& list = Open(Menu::SP_Storage);
        for (const auto& [filter, mode] : wanted.filters) list.HandleFilter(filter, mode);
        for (const int button : wanted.sorts) list.HandleSort(button);
        list.object().Get<FilterSearch>()->SetSearchTerm(wanted.search);
        EXPECT_EQ(Told(list.GetSPKibbosFromSortsAndFilters(Campaign())), wanted.shown);
        // The next visit finds all but the search.
        list.object().Get<FilterSearch>()->ResetSearchTerm();
        const std::string before = Told(list.GetSPKibbosFromSortsAndFilters(Campaign()));
        EXPECT_EQ(Told(Open(Menu::SP_Storage).GetSPKibbosFromSortsAndFilters(Campaign())), before);
        // Done on the second visit, so it also shows that choices taken over from the first can be
        // undone.
        sorting->HandleResetAllSortsFilterAndSearch();
        EXPECT_EQ(Told(sorting->GetSPKibbosFromSortsAndFilters(Campaign())), cases[0].shown);
    }
}

TEST_F(SortAndFilter, KnowsMoreOfOnlineKibbos) {
    struct Case {
        Menu menu;
        std::vector<std::pair<Filter, int>> filters;
        const char* shown;
    };
    // Mode 3 of Variant finds stored variant 2, so the modes are one ahead. The two modes of
    // Locked replace each other instead of adding up: after 1 and 2 only the unlocked ones are
    // left. A trade request begins with variant 0, and pressing the same finish twice keeps it
    // chosen where the storage would switch it off.
    const Case cases[] = {
        {Menu::MP_Storage, {{Filter::Variant, 3}}, "Pebbop12"},
        {Menu::MP_Storage, {{Filter::Locked, 1}}, "Notelet81"},
        {Menu::MP_Storage, {{Filter::Locked, 1}, {Filter::Locked, 2}}, "Marbull12 Pebbop12 Snailanche10 Notelet9"},
        // A request is for one finish, and sorted by name.
        {Menu::MP_SwapStop_TradeRequest, {}, "Marbull12 Snailanche10"},
        {Menu::MP_SwapStop_TradeRequest, {{Filter::Variant, 2}, {Filter::Variant, 2}}, "Notelet9 Notelet81"},
    };
    for (const Case& wanted : cases) {
        MPSharedStateInfo::storageDecksInfo = std::make_shared<MPStorageDecksInfo>();
        MPSharedStateInfo::tradeInfo = std::make_shared<MPTradeInfo>();
        MPSharedStateInfo::tradeInfo->sortByAscending = true;
        KibboSorting& list = Open(wanted.menu);
        for (const auto& [filter, mode] : wanted.filters) list.HandleFilter(filter, mode);
        EXPECT_EQ(Told(list.GetMPKibbosFromSortsAndFilters(Online())), wanted.shown);
    }
}

// --- the storage building --------------------------------------------------------------------------------------------

class Storage : public testing::Test {
protected:
    Storage() {
        Launch();
        game->Do("sample");
        game->Do("campaign");
        game->Reach("WorldState");
    }
    // Serves as the first start and as a restart in the middle of a test. Nothing is saved here on
    // purpose, so a restart finds only what the game wrote by itself.
    void Launch() {
        game.reset();
        game.emplace(_folder);
    }
    // The edit screen takes its deck from the shared info, so deck 0 is set before the screen
    // opens.
    void Open(const std::string& screen) {
        SharedStatInfo::storageDecksInfo = std::make_shared<StorageDecksInfo>();
        SharedStatInfo::storageDecksInfo->editDeckIndex = 0;
        game->Do("over " + screen);
        ASSERT_TRUE(game->Reach(screen));
    }
    void Tap(const std::string& where) {
        game->Do("tap " + where);
        game->Step(.6);
    }
    // The middle of a row of the list, the first one being 0.
    void TapRow(int row) { Tap("400 " + std::to_string(230 + 150 * row)); }
    // Adds straight to the save data until the count is reached, and does nothing if it already
    // is. The remainder keeps the species within the known ids, and levels run from 1 to 99: the
    // kibbo added at a count of 98 gets 99, the next one 1 again.
    void FillStorage(int count) {
        while (PlayerDefs::PlayerStorageCount() < count) {
            const auto id = KibboDefs::GetId(PlayerDefs::PlayerStorageCount() % KibboDefs::idCount());
            player().storageKibboies.push_back(KibboDefs::GetNewKibboData(
                *id, 1 + PlayerDefs::PlayerStorageCount() % 99, eIVSetUp::NONE, eEVSetUp::NONE));
        }
    }
    static PlayerSaveData& player() { return SaveDataController::Get().player; }
    static KibboList Deck(int index) { return PlayerDefs::GetKibboiesForDeck(index); }
    // Keeps the order of the list, so comparing two results compares the order too.
    static std::vector<std::string> Guids(const KibboList& list) {
        std::vector<std::string> guids;
        for (const auto& kibbo : list) guids.push_back(kibbo->GetGuid());
        return guids;
    }
    // Everybody lives in one place, decks hold only who is there, and the current one is the party.
    static void ExpectSound() {
        // A set drops what comes twice, so equal sizes mean that no guid occurs in two places.
        const auto owned = Guids(PlayerDefs::GetAllPlayerKibboies());
        const std::set<std::string> known(owned.begin(), owned.end());
        EXPECT_EQ(known.size(), owned.size());
        for (const auto& deck : player().kibboDecks) {
            EXPECT_LE(deck.size(), 5u);
            EXPECT_EQ(std::set<std::string>(deck.begin(), deck.end()).size(), deck.size());
            for (const std::string& guid : deck) EXPECT_TRUE(known.contains(guid));
        }
        // Party and current deck are stored separately and have to agree member by member, in the
        // same order.
        EXPECT_EQ(Guids(player().partyKibboies),
                  player().kibboDecks[static_cast<std::size_t>(PlayerDefs::CurrentDeckIndex())]);
        // This is also true of an empty list, so a party without members fails here just like one
        // that has fainted entirely.
        EXPECT_FALSE(std::ranges::all_of(player().partyKibboies, [](const auto& kibbo) { return kibbo->isFainted(); }));
    }

    const TemporaryFolder _folder;
    std::optional<TestGame> game;
};

TEST_F(Storage, APlayerChangesADeckAndTakesItAlong) {
    FillStorage(20);
    for (int i = 0; i < 3; ++i) PlayerDefs::AddKibboToDeck(PlayerDefs::PlayerStorageGetKibbo(i), 2);
    Player walker(game->driver());
    ASSERT_TRUE(walker.PlayUntil([] { return TestGame::Current() == "StorageState"; }, [](const AdvancedNode& node) {
        return node.data() && node.data()->id == "BuildingStorage";
    })) << walker.story();
    ASSERT_TRUE(game->Reach("StorageState"));
    Tap("MainMenu/Decks");
    ASSERT_TRUE(game->Reach("StorageDecksState"));
    TapRow(3);
    Tap("MainMenu/Edit");
    ASSERT_TRUE(game->Reach("StorageEditDeckState"));
    const int edited = SharedStatInfo::storageDecksInfo->editDeckIndex;
    // Rows count from 0 and the first deck stands in row 1 when the list opens, so row 3 is deck
    // 2, the one that was given three kibbos above.
    ASSERT_EQ(edited, 2);
    const KibboList before = Deck(edited);
    TapRow(1);
    Tap("MainMenu/Remove");
    // The lists hold shared pointers, so this compares the very same objects: the first has gone
    // and the others keep their order.
    EXPECT_EQ(Deck(edited), KibboList(before.begin() + 1, before.end()));
    // Found by its name, it comes back in.
    Tap("OpenMenu/Open");
    Tap("Menu/Search");
    game->Do("text " + KibboDefs::Name(before.front()->id).value());
    game->Do("key Escape");
    game->Step(.5);
    Tap("Jumps/Bottom");
    TapRow(5);
    Tap("MainMenu/Add");
    EXPECT_EQ(Deck(edited).size(), before.size());
    // An added kibbo goes to the end of the deck. Only the species is compared, because a search
    // by name may also offer another of the same kind.
    EXPECT_EQ(Deck(edited).back()->id, before.front()->id);
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("StorageDecksState"));
    Tap("MainMenu/Withdraw");
    EXPECT_EQ(PlayerDefs::CurrentDeckIndex(), edited);
    ExpectSound();

    const auto party = Guids(PlayerDefs::CurrentParty()), owned = Guids(PlayerDefs::GetAllPlayerKibboies());
    Launch();  // the phone's battery was empty
    game->Reach("MainMenuState");
    // Nothing was saved by the test before the relaunch, so the new deck, its order and the party
    // must have been written as they were changed.
    EXPECT_EQ(Guids(PlayerDefs::CurrentParty()), party);
    EXPECT_EQ(Guids(PlayerDefs::GetAllPlayerKibboies()), owned);
    ExpectSound();
}

TEST_F(Storage, HasRoomForWhoeverLeavesTheTeamAndIsNeverMoreThanFull) {
    FillStorage(player().maxKibboInStorage);
    Open("StorageEditDeckState");
    TapRow(2);
    Tap("MainMenu/Remove");
    // One more than the limit of 750: leaving a team is never refused for want of room, though the
    // label stops at the limit.
    EXPECT_EQ(PlayerDefs::PlayerStorageCount(), 751);
    EXPECT_NE(game->Do("tree Count").find("\"750/750\""), std::string::npos);
}

TEST_F(Storage, OfSeveralOnlyThoseGoWhoMay) {
    FillStorage(20);
    const auto byLevel = [](const auto& a, const auto& b) { return a->level < b->level; };
    // The list goes by falling level, so the lowest one is where Jumps/Bottom leads. The pointer
    // is copied, so it can still be asked about after the others were released.
    const auto athlete = *std::ranges::min_element(player().storageKibboies, byLevel);  // in the last row
    BootcampDefs::AddKibboToBootcamp(*athlete, 0);
    BootcampDefs::BeginBootcamp(0, 1e10);
    Open("StorageEditDeckState");
    Tap("Jumps/Bottom");
    // Holding for 2.5 seconds turns on the choice of several and takes the kibbo under the finger
    // as the first.
    game->Do("hold SortFilter 2.5");
    ASSERT_TRUE(SharedStatInfo::storageDecksInfo->isMultiSelectEnabled);
    for (const int row : {5, 4}) TapRow(row);  // besides the one under the finger
    const int before = PlayerDefs::PlayerTotalKibboCount();
    Tap("MainMenu/Remove");
    ASSERT_TRUE(game->Reach("GenericPopupState"));
    // The question alone releases nobody; that takes the button below.
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), before);
    Tap("Buttons/Button");
    // Three were chosen, the held one and two rows. The one at the bootcamp has to stay, so the
    // total falls by 2 and the popup gives the reason.
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), before - 2);
    EXPECT_NE(game->Do("tree").find(*TextDefs::KIBBO_STATS_RELEASE_FAIL_BOOTCAMP()), std::string::npos);
    game->Do("key Escape");
    EXPECT_TRUE(game->Reach("StorageEditDeckState"));
    game->Step(1);  // nobody speaks of those who have gone
    EXPECT_NE(game->Do("tree").find(*TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL()), std::string::npos);
    EXPECT_TRUE(BootcampDefs::IsKibboOnBootcamp(athlete));
    ExpectSound();
}

TEST_F(Storage, ADeckSlotIsUnlockedForThoseWhoCouldPay) {
    const int decks = PlayerDefs::DeckCount(), cost = DeckSlotDefs::slots.costOfSlotBundle;
    Open("StorageDecksState");
    const auto choose = [&](int deck) {
        game->Step(1);
        App::states->currentState()->ui()->object().GetInChildren<ScrollMenu>()->TryCenterAndSelectCellWithID(
            std::to_string(deck));
        game->Step(3);
    };
    player().coupons = cost - 1;
    // Deck ids begin at 0. With 6 decks owned, 6 and 7 are both still locked; 7 is chosen here,
    // yet what the purchase opens is 6.
    choose(decks + 1);
    game->Do("key Escape");  // no, thanks
    game->Step(2);
    ASSERT_EQ(TestGame::Current(), "StorageDecksState");
    Tap("MainMenu/Edit");
    game->Step(3);
    Tap("PurchaseEvent/PurchaseBtn");
    EXPECT_TRUE(game->Reach("IAPPurchasePopupState"));
    player().coupons = cost;
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("StorageDecksState"));
    game->Step(3);
    // Coming back from the store with enough coupons must not unlock anything by itself; the
    // player has to press again.
    EXPECT_EQ(PlayerDefs::DeckCount(), decks);
    Tap("PurchaseEvent/PurchaseBtn");  // offered again
    game->Step(2);
    EXPECT_EQ(PlayerDefs::DeckCount(), decks + 1);
    // The price has to be within reach but isn't taken, so the coupons are the same after the slot
    // has opened.
    EXPECT_EQ(player().coupons, cost);
    choose(decks);  // the next one, whichever was chosen
    Tap("MainMenu/Edit");
    EXPECT_TRUE(game->Reach("StorageEditDeckState"));
}

TEST_F(Storage, NobodyIsLostOrDoubledWhateverIsPressed) {
    FillStorage(40);
    const auto before = Guids(PlayerDefs::GetAllPlayerKibboies());
    const std::set<std::string> known(before.begin(), before.end());
    // A fixed seed and plain remainders give the same presses in every run, so a failure comes
    // back in the same turn.
    std::mt19937 chance(7);
    const auto below = [&](int end) { return static_cast<int>(chance() % static_cast<unsigned>(end)); };
    int goodbyes = 0;
    // Stops at the first failure, before further presses blur what led to it.
    for (int turn = 0; turn < 600 && !HasFailure(); ++turn) {
        const std::string screen = TestGame::Current();
        const int owned = PlayerDefs::PlayerTotalKibboCount();
        // Each branch draws anew after the ones before have passed: Escape 1 time in 40, then a
        // hold 1 in 20, then the jump 1 in 10. The rest is halved between the list, with x from
        // 100 to 899 and y from 60 to 1059, and the four buttons at x 1334 or 1706 and y 814, or
        // 970 for one in six. Presses on named widgets go to the driver directly, as the present
        // screen may not have them.
        if (screen == "WorldState") Open("StorageDecksState");
        else if (screen == "GenericPopupState" && below(3) == 0) game->driver().Do("tap Buttons/Button");
        else if (below(40) == 0) game->Do("key Escape");
        else if (below(20) == 0) game->driver().Do("hold SortFilter 2.5");
        else if (below(10) == 0) game->driver().Do("tap Jumps/Bottom");
        // Mostly the left of the list and the four buttons.
        else if (below(2) == 0) game->Do(Format("tap {0} {1}", 100 + below(800), 60 + below(1000)));
        else game->Do(Format("tap {0} {1}", 1334 + 372 * below(2), 814 + 156 * (below(6) == 0)));
        // Waits between .1 and .8 seconds, so some presses come while a screen is still changing.
        game->Step(.1 + .1 * below(8));
        // Only a loss that begins in a popup is counted as a release. If one went missing on any
        // other screen, the sum below would no longer come out.
        if (screen == "GenericPopupState") goodbyes += owned - PlayerDefs::PlayerTotalKibboCount();  // with a question
        const auto left = Guids(PlayerDefs::GetAllPlayerKibboies());
        EXPECT_TRUE(std::ranges::all_of(left, [&](const auto& guid) { return known.contains(guid); }));
        EXPECT_EQ(left.size() + static_cast<std::size_t>(goodbyes), before.size()) << screen;
        ExpectSound();
    }
    // If nobody had been released in all the turns, the sums above would have proved little.
    EXPECT_GT(goodbyes, 0);
}
