/*
 * Fills the gallery's online pages with invented players, Kibbos, trades and rewards. Player and
 * Friend make the people, Species and Avatar turn a number into an id that exists, and the page
 * methods hand these to cells made from the resources under kOnlineCells. The player and the
 * trades are written into App::net, which the rest of the program shares, and are not taken out
 * again here. Pages that need the player call Player themselves, so no page depends on another
 * having been opened first.
 */
#include "Gallery.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/multiplayer/MPArenaModeActivityCell.h"
#include "ui/multiplayer/MPArenaModeLeaderboardCell.h"
#include "ui/multiplayer/MPArenaModeRewardsCell.h"
#include "ui/multiplayer/MPDeckCell.h"
#include "ui/multiplayer/MPFriendCell.h"
#include "ui/multiplayer/MPFriendRequestCell.h"
#include "ui/multiplayer/MPKibboCell.h"
#include "ui/multiplayer/MPKibboTradeCell.h"
#include "ui/multiplayer/MPRaidBossLeaderboardCell.h"
#include "ui/multiplayer/MPRaidBossRewardsCell.h"
#include "ui/multiplayer/MPRecipeCell.h"
#include "ui/multiplayer/MPSalesmanZorvItemCell.h"
#include "ui/multiplayer/MPTradeCell.h"
#include "ui/multiplayer/MPZoraSaleAvatarCell.h"
#include "ui/multiplayer/MPZoraSaleIAPCell.h"
#include "ui/multiplayer/MPZoraSaleItemCell.h"

static const std::string kOnlineCells = "UI/Multiplayer/Menu/Cells/";

// Wraps round at the number of species, so callers may pass figures like i * 5 + k without knowing
// how many there are. The number must not be negative, since % would keep the sign, and there must
// be at least one species.
static std::string Species(int number) { return *MPKibboDefs::GetIdFromNumber(number % MPKibboDefs::idCount()); }
static std::string Avatar(int number) { return *MPPlayerAvatarDefs::GetId(number % MPPlayerAvatarDefs::idCount()); }

// Somebody is signed in, with Kibbos of every kind.
static MPPlayerData& Player() {
    // A reference to the shared slot itself, so what is made below becomes the signed-in player
    // for all who read App::net. If somebody is signed in already, their data is returned
    // untouched, and later calls get the same player.
    auto& player = App::net->player->data;
    if (player) return *player;
    player = std::make_shared<MPPlayerData>();
    player->netId = "me";
    player->username = "Quillmaster";
    player->avatarId = Avatar(0);
    player->decks.resize(3);
    for (int i = 0; i < 12; ++i) {
        auto kibbo = std::make_shared<MPOpponentKibboData>();
        kibbo->id = Species(i * 3);
        kibbo->netId = "kibbo" + std::to_string(i);
        kibbo->level = 4 + i * 8;
        kibbo->hpStat = 30 + i * 10;
        // Multiplies before it divides, as (i % 5) / 4 by itself would be 0 for everything below
        // full. The HP run from none to full: i = 0 gives 0 of 30, i = 1 gives 10 of 40, i = 3
        // gives 45 of 60 and i = 4 all 70.
        kibbo->hp = kibbo->hpStat * (i % 5) / 4;
        kibbo->evolutionPoints = std::min(i % 5, MPKibboDefs::EvolutionRequirement(kibbo->id));
        kibbo->storedVariant = static_cast<KibboVariant>(i % 3);
        kibbo->isPoisoned = i % 4 == 1;
        kibbo->isParalysed = i % 4 == 2;
        kibbo->isLocked = i % 4 == 3;
        kibbo->isTradeLocked = i == 5;
        player->kibboies.push_back(kibbo);
        // Kibbos 0 to 4 go into the first deck and 5 to 7 into the second. The third deck stays
        // empty and the last four Kibbos belong to none.
        if (i < 8) player->decks[static_cast<std::size_t>(i / 5)].push_back(kibbo->netId);
    }
    player->items = {{MPRecipeDefs::Slot1(*MPRecipeDefs::GetID(0)), 3}};
    return *player;
}

static MPFriendData Friend(int number) {
    static constexpr const char* names[] = {"Inkling_77", "<b>Bold</b>", "WWWWWWWWWWWWWWWWWWWW", "Mo"};
    MPFriendData data;
    data.netId = "friend" + std::to_string(number);
    data.username = names[number % 4];
    data.avatarId = Avatar(number * 5 + 1);
    data.level = 3 + number * 14;
    data.isOnline = number % 2 == 0;
    data.winCount = number * 321;
    data.lossCount = 12;
    data.isPending = number == 3;
    return data;
}

void GalleryUI::OnlineKibbos() {
    ScrollMenu& list = List(16, 1060);
    int number = 0;
    for (const auto& kibbo : Player().kibboies) {
        list.AddNewCell<MPKibboCell>(kOnlineCells + "MPKibboCell")
            .SetUp(kibbo, {.tag = static_cast<eKibboCellTagType>(number % 3), .showEvolveBar = number != 2});
        // Counts up inside the condition, so this line and the next see the number of Kibbos so
        // far, while SetUp above saw the index. The order is Kibbo 0, Kibbo 1, the header, Kibbo
        // 2, the simple cell, then the rest.
        if (++number == 2) list.AddNewCell<MPKibboCell>(kOnlineCells + "MPKibboCell").SetupHeaderCell("Storage");
        if (number == 3)
            list.AddNewCell<MPKibboCell>(kOnlineCells + "MPKibboCell")
                .SetupSimpleKibboCell(Species(9), KibboVariant::Shiny, "3");
    }
    ScrollMenu& others = List(1120, 780);
    others.AddNewCell<MPKibboCellSimple>(kOnlineCells + "MPKibboCellSimple").SetUp("any");
    others.AddNewCell<MPKibboCellSimple>(kOnlineCells + "MPKibboCellSimple").SetUp(Species(5));
    others.AddNewCell<MPKibboTradeCell>(kOnlineCells + "MPKibboTradeCell").SetUp("any");
    others.AddNewCell<MPKibboTradeCell>(kOnlineCells + "MPKibboTradeCell").SetUp("");
    auto& full = others.AddNewCell<MPKibboTradeCell>(kOnlineCells + "MPKibboTradeCell");
    full.SetUp(Species(4));
    full.SetAdditionalKibboData(KibboVariant::Pulsing, 42, 120, 60);
}

void GalleryUI::OnlineStorage() {
    // Called for its effect alone: the deck cells are given just an index, so the decks have to be
    // in the shared player data first.
    Player();
    ScrollMenu& decks = List(16, 1060);
    for (int i = 0; i < 3; ++i) decks.AddNewCell<MPDeckCell>(kOnlineCells + "MPDeckCell").SetUp(i, i < 2);
    ScrollMenu& recipes = List(1120, 780);
    for (int i = 0; i < MPRecipeDefs::Count(); ++i) {
        recipes.AddNewCell<MPRecipeCell>(kOnlineCells + "MPRecipeCell").SetUp(*MPRecipeDefs::GetID(i), i % 3);
    }
}

void GalleryUI::OnlineItems() {
    ScrollMenu& items = List(16, 900);
    for (const char* id : {"ItemKibboChip", "ItemLastChip", "ItemSerum", "ItemPureSerum", "ItemFullRecover"}) {
        items.AddNewCell<MPSalesmanZorvItemCell>(kOnlineCells + "MPSalesmanZorvItemCell").SetUp(id);
    }
    ScrollMenu& sale = List(980, 880);
    for (const char* id : {"ItemLastChip", "ItemPureSerum"}) {
        auto& cell = sale.AddNewCell<MPZoraSaleItemCell>(kOnlineCells + "MPZoraSaleItemCell");
        cell.SetUp(id);
        cell.SetData({id, id, 1250});
    }
    auto& avatar = sale.AddNewCell<MPZoraSaleAvatarCell>(kOnlineCells + "MPZoraSaleAvatarCell");
    avatar.SetUp(Avatar(4));
    avatar.SetCost(900);
    // Each entry sets one field and leaves the others at their defaults, so each part shows one
    // kind of content.
    MPZoraSaleData::ZoraSalePackContent contents[5];
    contents[0].numCoins = 5000;
    contents[1].numCoupons = 12;
    contents[2].itemData = {3, "ItemPureSerum"};
    contents[3].kibboId = Species(7);
    contents[4].avatarId = Avatar(3);
    float x = 980;
    for (const auto& content : contents) {
        Put<MPZoraSaleIAPCell>(kOnlineCells + "MPZoraSalePackPart", {x, 700}, {176, 236}).SetUp(content);
        x += 182;
    }
}

void GalleryUI::Friends() {
    ScrollMenu& friends = List(16, 960);
    for (int i = 0; i < 4; ++i) friends.AddNewCell<MPFriendCell>(kOnlineCells + "MPFriendCell").SetUp(Friend(i));
    friends.AddNewCell<MPFriendCell>(kOnlineCells + "MPFriendCell").SetUp({});
    ScrollMenu& requests = List(1040, 820);
    for (int i = 0; i < 3; ++i)
        requests.AddNewCell<MPFriendRequestCell>(kOnlineCells + "MPFriendRequestCell").SetUp(Friend(i + 5));
}

void GalleryUI::Trades() {
    const MPPlayerData& player = Player();
    NetworkFriendAPI& known = *App::net->friends;
    known.friends = {Friend(0), Friend(1), Friend(2)};
    known.tradeConfig = {.premium_trade_cost = 2};
    // Counted from the server's present time, so the moment still lies ahead whenever the page is
    // opened.
    known.tradeCooldownData = {0, Wire::Moment(App::serverTime->now() + 7260)};
    known.tradeKibbos.resize(2);
    const auto show = [](MPTradeKibboData& kibbo, std::string id, std::string species, int level, KibboVariant variant) {
        kibbo.net_id = std::move(id);
        kibbo.kibbo_id = std::move(species);
        kibbo.level = level;
        kibbo.variant = variant;
    };
    show(known.tradeKibbos[0], "a", Species(2), 12, KibboVariant::Normal);
    show(known.tradeKibbos[1], "b", Species(8), 100, KibboVariant::Shiny);
    // The ids tie the records together: "a" and "b" are the net ids of the two trade Kibbos above,
    // and the offers further down end with "2" or "1", the ids of these trades.
    const MPTradeData own{"1", player.netId, "a", "any"},
        theirs{"2", Friend(0).netId, "b", Species(11), KibboVariant::Pulsing};
    known.ownTrades = {own};
    known.friendTrades = {theirs};

    ScrollMenu& list = List(16, 1060);
    // The return type is written out since a lambda would otherwise return the cell by value, and
    // SetUp would fill a copy instead of the cell in the list.
    const auto add = [&]() -> MPTradeCell& { return list.AddNewCell<MPTradeCell>(kOnlineCells + "MPTradeCell"); };
    add().SetUp(own, known.tradeKibbos[0], 3, true);
    add().SetUp(own, known.tradeKibbos[0], 0, false);
    add().SetUp({}, {}, 0, false);
    add().SetUp(Friend(0), theirs, known.tradeKibbos[1], {}, 0, false);
    add().SetUp(Friend(1), theirs, known.tradeKibbos[1], MPTradeOfferData{"3", player.netId, "a", "2"}, 0, false);
    // Gets the offer alone, without the trade or the Kibbo. Both can be found by id in the shared
    // data filled above: trade "1" in ownTrades and Kibbo "b" in tradeKibbos.
    add().SetUp(MPTradeOfferData{"4", Friend(2).netId, "b", "1"});
}

void GalleryUI::Arena() {
    ScrollMenu& ranking = List(16, 1060);
    for (int i = 0; i < 6; ++i) {
        MPArenaLeaderboardEntry entry;
        entry.ranking = i == 5 ? 12345 : i + 1;
        entry.name = i == 2 ? Player().username : Friend(i).username;
        entry.avatarId = Avatar(i * 3);
        entry.score = 4210 - i * 700;
        entry.isLocalPlayer = i == 2;
        for (int k = 0; k < 5 - i % 3; ++k)
            entry.team.push_back({Species(i * 5 + k), static_cast<KibboVariant>(k % 3)});
        ranking.AddNewCell<MPArenaModeLeaderboardCell>(kOnlineCells + "MPArenaModeLeaderboardCell").SetUp(entry, 4);
    }
    ScrollMenu& rewards = List(1120, 780);
    for (int i = 0; i < 3; ++i) {
        auto& cell = rewards.AddNewCell<MPArenaModeRewardsCell>(kOnlineCells + "MPArenaModeRewardsCell");
        // The tiers cover the places 1 to 1, 11 to 20 and 21 to 30; the last of them has no Kibbo.
        cell.SetUpRewards(
            {i * 10 + 1, i == 0 ? 1 : i * 10 + 10, {5, 1000, {{2, "ItemSerum", 1}}, i < 2 ? Species(9) : ""}});
        cell.SetPlayerHighlight(i == 1);
    }
    rewards.AddNewCell<MPArenaModeRewardsCell>(kOnlineCells + "MPArenaModeRewardsCell").SetUpEmpty("Nothing this time");
    Put<MPArenaModeActivityCell>(kOnlineCells + "MPArenaModeActivityCell", {1130, 640}).Populate(true, 32);
    Put<MPArenaModeActivityCell>(kOnlineCells + "MPArenaModeActivityCell", {1130, 810}).Populate(false, -14);
}

void GalleryUI::Raid() {
    ScrollMenu& ranking = List(16, 1000);
    for (int i = 0; i < 6; ++i) {
        MPRaidBossLeaderboardEntry entry;
        entry.ranking = i + 1;
        entry.name = i == 4 ? Player().username : Friend(i).username;
        entry.avatarId = Avatar(i * 3);
        entry.score = 98765 - i * 7000;
        entry.isLocalPlayer = i == 4;
        entry.eventId = "gallery";
        ranking.AddNewCell<MPRaidBossLeaderboardCell>(kOnlineCells + "MPRaidBossLeaderboardCell").SetUp(entry);
    }
    ScrollMenu& rewards = List(1060, 840);
    for (const int place : {1, 2, 3, 4, 11}) {
        // The first three places stand alone, while 4 and 11 span seven places each: 4 to 10 and
        // 11 to 17. Only the first two places get a Kibbo, and the third reward figure drops from
        // 3 to 0 after the third place.
        const RaidRewardTier tier{
            place, place < 4 ? place : place + 6, {20, 4000, place < 4 ? 3 : 0, place < 3 ? Species(9) : ""}, {}};
        rewards.AddNewCell<MPRaidBossRewardsCell>(kOnlineCells + "MPRaidBossRewardsCell").SetUp(tier);
    }
}
