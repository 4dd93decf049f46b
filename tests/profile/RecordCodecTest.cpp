/*
 * Checks that save records survive EncodeRecord and DecodeRecord unchanged, that a separate script
 * understands the same bytes, that older versions are upgraded while being read, and that broken
 * streams cost little time and memory. The OtherReader tests share one folder: the suite's setup
 * writes three records there and runs the script once over them, and the tests then only read what
 * lies there. The remaining tests need no files and work on byte strings in memory. Many expected
 * values come from the builders in namespace samples, so the two must change together.
 */
#include "profile/RecordCodec.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <ctime>
#include <nlohmann/json.hpp>
#include <random>

#include "platform/FileWriting.h"
#include "profile/AssetBundleSaveData.h"
#include "profile/PromotionsSaveData.h"
#include "profile/RecordLayouts.h"
#include "tests/profile/Samples.h"
#include "tests/profile/TemporaryFolder.h"

namespace {

// Puts byte arrays in two places, a plain member and the second half of a pair inside a map. The
// 255 would come back changed from a codec that took bytes for signed numbers or for text.
PromotionsSaveData Promotions() {
    PromotionsSaveData promotions;
    promotions.campaignGachaHeroImageBytes = {1, 2, 255};
    promotions.IAPDataCache["IAPCoins"].image = {"https://images.example/coins.png", {7, 8}};
    return promotions;
}

// The search goes on behind the inserted text, so a replacement that contains the searched text is
// not replaced again. The searched text must not be empty, or the loop would never end. Within
// encoded records both names must be equally long, because the stream stores a length ahead of
// each string.
std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    for (auto at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

}  // namespace

// A reader written apart from the game's, a script, has shown each record as JSON and written it again in its own way.
class OtherReader : public testing::Test {
protected:
    // Runs once before the first test of the suite, so the script is started only once. Its path
    // is relative, so the tests must be started from the folder that contains tests/.
    static void SetUpTestSuite() {
        folder = std::make_unique<TemporaryFolder>();
        Put("AssetBundle", AssetBundleSaveData());
        Put("Promotions", Promotions());
        Put("Container", samples::Container());  // holds the other five
        // Opens a single quote that each file name closes below, which keeps spaces in the
        // folder's path away from the shell.
        const auto path = "'" + folder->path().string() + "/";
        const auto command = "/usr/bin/python3 tests/profile/nrbf.py " + path + "AssetBundle' " + path +
                             "Promotions' " + path + "Container'";
        ASSERT_EQ(std::system(command.c_str()), 0);
    }
    static void TearDownTestSuite() { folder.reset(); }

    template <class Record>
    static void Put(const std::string& name, const Record& record) {
        ReplaceFile(*folder / name, EncodeRecord(record));
    }
    // Throws if the script has left no such file or no valid JSON, which fails the test at once.
    static nlohmann::json Show(const std::string& name) {
        return nlohmann::json::parse(ReadFile(*folder / (name + ".json")).value());
    }
    template <class Record>
    static void ExpectSame(const std::string& name) {
        // Both the game's own file and the script's version must decode to a record that encodes
        // to the game's bytes again. Comparing bytes takes in each stored member without needing
        // an equality operator on the records.
        SCOPED_TRACE(name);
        const std::string bytes = ReadFile(*folder / name).value();
        for (const char* writer : {"", ".rewritten"}) {
            const auto record = DecodeRecord<Record>(ReadFile(*folder / (name + writer)).value());
            ASSERT_TRUE(record) << writer;
            EXPECT_EQ(EncodeRecord(*record), bytes) << writer;
        }
    }

    static inline std::unique_ptr<TemporaryFolder> folder;
};

TEST_F(OtherReader, WritesWhatTheGameReads) {
    ExpectSame<AssetBundleSaveData>("AssetBundle");
    ExpectSame<PromotionsSaveData>("Promotions");
    ExpectSame<CloudContainer>("Container");
}

TEST_F(OtherReader, FindsEveryMember) {
    const auto container = Show("Container");
    EXPECT_EQ(container["ResolvedConflicts"], nlohmann::json({3, 2, 1}));
    const auto& player = container["PlayerKey"];
    EXPECT_EQ(player["VersionIDKey"], 16);
    EXPECT_EQ(player["StoriesSeenKey"][1], "Zörv");
    // The sample fills only the first deck; the empty ones are stored too.
    EXPECT_EQ(player["KibboDecksKey"].size(), 9u);
    EXPECT_EQ(player["ItemsKey"][0], nlohmann::json({"ItemBattery", 3}));
    // The sample gives a kibbo 20 plus its number as hp, so number 1 has 21.
    EXPECT_EQ(player["PartyKibboiesKey"][1]["<hp>k__BackingField"], 21);
    EXPECT_EQ(player["PartyKibboiesKey"][1]["attackIDs"],
              nlohmann::json({"AttackBonk", "AttackTickle", nullptr, nullptr}));
    EXPECT_EQ(player["PromoPackOffersKey"][0][0], 1);
    // The sample names the price second, yet it stands third here, behind "EN" and "none": the
    // entries come in the order of their keys.
    EXPECT_EQ(player["PromoPackOffersDataKey"][0][1]["titleLoc"][2], nlohmann::json({"price", 2.5}));
    const auto& nodes = container["SegmentedWorldKey"]["SegmentKey"][0]["nonBasicNodeDatas"];
    EXPECT_EQ(nodes[0]["data"][""], "TrainerData");
    EXPECT_EQ(nodes[1]["data"]["progress"], 1);
    EXPECT_EQ(nodes[1]["position"]["z"], 3);
    EXPECT_EQ(container["SegmentedWorldKey"]["PlayerKibboDirectionsKey"], nlohmann::json({2, 4}));
    // Two maps, one inside the other: [0] picks an entry and [1] its value, first for "Cup" and
    // then for "Final".
    EXPECT_EQ(container["TournamentKey"]["EventDatasKey"][0][1][0][1]["attempts"], 4);
    // The sample does set a secret. The encoder has to write null in its place.
    EXPECT_TRUE(container["MultiplayerKey"]["secretIDKey"].is_null());
    // A .NET DateTime keeps its ticks in the lower 62 bits and its kind in the two above them; bit
    // 62 marks it as UTC.
    EXPECT_EQ(container["MultiplayerKey"]["ShinyPotionEndDateTime"], 638'000'000'000'000'000 + (std::int64_t{1} << 62));
    EXPECT_EQ(Show("Promotions")["IAPDataCacheKey"][0][1]["m_Item1"]["Item2"], nlohmann::json({7, 8}));
}

// Where a new record leaves the memory as it was lies nothing but padding. All else must be stored, or would be lost.
template <class Record>
static void ExpectNoFieldForgotten() {
    // These bytes can't appear in a layout: the whole base of a file record, or just the pointer
    // to the virtual functions in other polymorphic types.
    constexpr bool isFile = std::derived_from<Record, SaveDataBase>, isVirtual = std::is_polymorphic_v<Record>;
    std::vector<std::string_view> owners(sizeof(Record));
    std::fill_n(owners.begin(), isFile ? sizeof(SaveDataBase) : isVirtual ? sizeof(void*) : 0, "the beginning");
    alignas(Record) unsigned char memory[2][sizeof(Record)];
    for (auto& bytes : memory) {
        // The two patterns differ in each bit. A byte that construction sets to a fixed value is
        // equal in both memories afterwards, while an untouched one still differs.
        std::fill(std::begin(bytes), std::end(bytes), &bytes == memory ? 0x55 : 0xAA);
        // Without parentheses or braces after the type on purpose: value initialisation could zero
        // the padding as well, and padding would then look like a forgotten field. A field is
        // noticed only if construction writes it, so fields need initialisers.
        const Record& record = *new (bytes) Record;
        const auto claim = [&](const auto& member) {
            const auto at = reinterpret_cast<const unsigned char*>(&(record.*member.field)) - bytes;
            std::fill_n(owners.begin() + at, sizeof(record.*member.field), member.name);
        };
        Layout<Record>::members([&](const auto&... members) { (claim(members), ...); });
    }
    // Starts at 1 because the message names the owner of the byte before. If an int at bytes 8 to
    // 11 were set to 0 and missing from the layout, byte 8 would be 0 in both memories and the
    // failure would name the field that ends at byte 7.
    for (std::size_t at = 1; at < sizeof(Record); ++at) {
        if (!owners[at].empty()) continue;
        ASSERT_NE(memory[0][at], memory[1][at]) << Layout<Record>::name << " has more behind " << owners[at - 1];
        // Padding is given to the field before it, so that a failure right behind the padding
        // still names a field.
        owners[at] = owners[at - 1];
    }
    for (auto& bytes : memory) std::destroy_at(reinterpret_cast<Record*>(bytes));
}

// New record types have to be added to this list by hand.
TEST(RecordCodec, StoresEveryFieldOfTheRecords) {
    ExpectNoFieldForgotten<PlayerSaveData>();
    ExpectNoFieldForgotten<MultiplayerSaveData>();
    ExpectNoFieldForgotten<SettingsSaveData>();
    ExpectNoFieldForgotten<TournamentSaveData>();
    ExpectNoFieldForgotten<SegmentedWorldSaveData>();
    ExpectNoFieldForgotten<PromotionsSaveData>();
    ExpectNoFieldForgotten<AssetBundleSaveData>();
    ExpectNoFieldForgotten<KibboData>();
    ExpectNoFieldForgotten<TrainerData>();
    ExpectNoFieldForgotten<TournamentTrainerData>();
    ExpectNoFieldForgotten<QuestGiverData>();
    ExpectNoFieldForgotten<QuestCompleteData>();
    ExpectNoFieldForgotten<TournamentEventData>();
    ExpectNoFieldForgotten<PromoPackOfferData>();
    ExpectNoFieldForgotten<MPTradeOfferData>();
    ExpectNoFieldForgotten<NodeSaveData>();
    ExpectNoFieldForgotten<SegmentSaveData>();
}

TEST(RecordCodec, KeepsOneObjectOne) {
    const auto world = DecodeRecord<SegmentedWorldSaveData>(EncodeRecord(samples::World()));
    ASSERT_TRUE(world);
    // Compares pointers, not contents: the sample uses one trainer both as gym leader and in the
    // first node, and two equal copies would fail here.
    EXPECT_EQ(world->segments[0].nonBasicNodeDatas[0].data, world->gymLeader);
}

TEST(RecordCodec, MissingAndUnknownMembers) {
    const std::string bytes = EncodeRecord(samples::Player());
    // Renaming a member makes one missing and one unknown at the same time. Without its version a
    // record is refused; without the avatar it is still read, and the member keeps its default.
    EXPECT_FALSE(DecodeRecord<PlayerSaveData>(Replaced(bytes, "VersionIDKey", "VersionIDBoo")));
    EXPECT_FALSE(DecodeRecord<SettingsSaveData>(bytes));
    const auto player = DecodeRecord<PlayerSaveData>(Replaced(bytes, "PlayerAvatarIDKey", "PlayerAvatarIDBoo"));
    ASSERT_TRUE(player);
    EXPECT_EQ(player->playerAvatarID, "AvatarZorvDefault");
    EXPECT_EQ(player->coins, 4711);
}

// What a record of this version becomes. Its layout may hold more than builds of that time knew.
template <class Record>
Record Upgraded(Record record, int version) {
    record.versionID = version;
    return DecodeRecord<Record>(EncodeRecord(record)).value();
}

TEST(Upgrades, OldPlayers) {
    // Eight kibboies make a party of six and two in storage. Cutting the party to three leaves
    // guid-0 to guid-2 there, while the first deck still lists six.
    PlayerSaveData old = samples::Player(8);
    old.partyKibboies.resize(3);
    old.assetID = "ZorvSashAndCape";
    old.promoPackOffersData.clear();
    old.kibboDecks.resize(4);
    old.bootcampKibboies[0] = {"guid-1", "", "gone"};
    old.councilMembersDefeated = 1;
    old.partyKibboies[0]->attackIDs = {"AttackBonk", "AttackTickle"};
    old.partyKibboies[0]->attackPPs = {1, 2};

    for (const int version : {0, 1, 2}) {
        const auto player = Upgraded(old, version);
        EXPECT_EQ(player.versionID, 16);
        EXPECT_EQ(player.partyKibboies[0]->attackPPs, std::vector({1, 2, -1, -1}));
        EXPECT_FALSE(player.partyKibboies[0]->attackIDs[3]);
    }
    const auto four = Upgraded(old, 4);
    // The first deck shrinks to the three who are left in the party, the empty fourth one receives
    // the first of them, and five more decks are added.
    EXPECT_EQ(four.kibboDecks[0], std::vector<std::string>({"guid-0", "guid-1", "guid-2"}));
    EXPECT_EQ(four.kibboDecks[3], std::vector<std::string>({"guid-0"}));
    EXPECT_EQ(four.kibboDecks.size(), 9u);
    EXPECT_EQ(four.playerAvatarID, "AvatarZorvSashAndCape");
    // No kibbo has the guid "gone", so that entry is dropped.
    EXPECT_EQ(Upgraded(old, 6).bootcampKibboies[0], std::vector<std::string>({"guid-1", ""}));
    EXPECT_EQ(Upgraded(old, 10).promoPackOffersData.count("LIMITED_TIME_PROMO"), 1u);
    // Versions 12 and 13 lie on either side of the step that sets this flag; a record that is past
    // the step keeps its own value.
    EXPECT_TRUE(Upgraded(old, 12).hasPlayerKibboChipsCompleteFTUE);
    EXPECT_FALSE(Upgraded(old, 13).hasPlayerKibboChipsCompleteFTUE);
    EXPECT_EQ(Upgraded(old, 14).numPurchasedSlots, 0);
    old.councilMembersDefeated = 3;
    EXPECT_EQ(Upgraded(old, 14).numPurchasedSlots, 1);
    // 16 is the current version, so no step runs and the four decks stay four. A higher version,
    // as below, is neither refused nor lowered.
    EXPECT_EQ(Upgraded(old, 16).kibboDecks.size(), 4u);
    EXPECT_EQ(Upgraded(old, 99).versionID, 99);
}

TEST(Upgrades, OtherRecords) {
    AssetBundleSaveData bundle;
    bundle.forcePullOnNextLoad = false;
    EXPECT_TRUE(Upgraded(bundle, 1).forcePullOnNextLoad);
    EXPECT_FALSE(Upgraded(bundle, 6).forcePullOnNextLoad);
    MultiplayerSaveData multiplayer;
    multiplayer.seenChallenges["one"] = true;
    EXPECT_TRUE(Upgraded(multiplayer, 11).seenChallenges.empty());
    EXPECT_FALSE(Upgraded(multiplayer, 12).seenChallenges.empty());
}

TEST(RecordCodec, RefusesHostileStreamsFastAndSmall) {
    const std::string good = EncodeRecord(samples::Container(20, 5));
    std::vector<std::string> streams;
    // A fixed seed, so that a failure comes back in the next run.
    std::mt19937 random(7);
    for (int round = 0; round < 400; ++round) {
        streams.push_back(good.substr(0, random() % good.size()));
        streams.push_back(good);
        // Counts down to 0 inclusive, which makes one to four flipped bits.
        for (int flips = random() % 4; flips >= 0; --flips) streams.back()[random() % good.size()] ^= 1 << random() % 8;
    }
    const auto number = [](std::int32_t value) { return std::string(reinterpret_cast<char*>(&value), 4); };
    const std::string header = std::string(1, '\0') + number(1) + number(-1) + number(1) + number(0);
    // Each of these streams has 33 bytes and names the length 2,147,483,647. Reserving memory for
    // it before reading on would break the limit below.
    for (const char* array : {"\x0f", "\x10", "\x11"}) {
        streams.push_back(header + array + number(1) + number(0x7fffffff) + "\x08\x0e" + number(0x7fffffff) + "\x0b");
    }
    // The literals are split because a hex escape swallows the hex digits behind it: "\x01A" would
    // be a single character.
    streams.push_back(header + "\x05" + number(1) +
                      "\x01"
                      "A" +
                      number(0x7fffffff));
    std::string deep = header;  // an object in an object in an object ...
    for (int id = 1; id < 100'000; ++id)
        deep += "\x04" + number(id) +
                "\x01"
                "A" +
                number(1) +
                "\x01"
                "m\x02";
    // 99,999 levels. A decoder that calls itself for each of them without a limit would run out of
    // stack.
    streams.push_back(deep);
    std::string nulls = header;  // many long arrays of nothing
    for (int id = 1; id < 500'000; ++id) nulls += "\x10" + number(id) + number(255) + "\x0d\xff";
    // Eleven bytes stand for 255 entries, so 5.5 MB of stream ask for more than 127 million.
    streams.push_back(nulls);
    // Tickets that are all one long text.
    constexpr int kTickets = 100'000;
    // One byte is enough for lengths up to 127; longer texts need several, as in longText.
    const auto name = [](std::string text) { return static_cast<char>(text.size()) + text; };
    std::string many = header + "\x04" + number(1) + name("TournamentSaveData") + number(2) + name("VersionIDKey") +
                       name("OwnedTicketsKey") + std::string("\0\x02\x08", 3) + number(1) + "\x04" + number(2) +
                       name("System.Collections.Generic.List`1") + number(2) + name("_items") + name("_size") +
                       std::string("\x02\0\x08\x09", 4) + number(3) + number(kTickets) + "\x11" + number(3) +
                       number(kTickets);
    for (int ticket = 0; ticket < kTickets; ++ticket) many += "\x09" + number(4);
    // The length comes in groups of seven bits, lowest first: 0 + 0 * 128 + 0x20 * 16384 =
    // 0x80000. A copy of this text for each of the 100,000 tickets would take about 52 GB.
    const std::string longText = "\x06" + number(4) + "\x80\x80\x20" + std::string(0x80000, 'x') + "\x0b";

#if __has_feature(address_sanitizer)
    constexpr int kCost = 4;  // what the sanitizers add to time and memory
#else
    constexpr int kCost = 1;
#endif
    rusage before, after;
    // Taken after the streams are built, so that their own memory is not counted.
    getrusage(RUSAGE_SELF, &before);
    for (const auto& stream : streams) {
        std::clock_t fastest = CLOCKS_PER_SEC;  // a busy machine may slow down several tries
        // The starting value of one second lies above either limit, 50 ms or 200 ms with the
        // sanitizer, so the first attempt always runs.
        for (int attempt = 0; attempt < 25 && fastest >= kCost * CLOCKS_PER_SEC / 20; ++attempt) {
            const auto start = std::clock();
            // The result does not matter, as a flipped bit may leave a readable record. The call
            // only has to return, and soon.
            DecodeRecord<CloudContainer>(stream);
            fastest = std::min(fastest, std::clock() - start);
        }
        EXPECT_LT(fastest, kCost * CLOCKS_PER_SEC / 20);
    }
    EXPECT_FALSE(DecodeRecord<TournamentSaveData>(many + longText));
    // The same list with a text of one letter is accepted, so it is the size of the text that gets
    // the other refused.
    EXPECT_TRUE(DecodeRecord<TournamentSaveData>(many + "\x06" + number(4) + "\x01x\x0b"));
    getrusage(RUSAGE_SELF, &after);
    // Linux counts ru_maxrss in KiB, which makes this 50 MiB. It is a high-water mark that never
    // falls, so memory that was freed again counts too.
    EXPECT_LT(after.ru_maxrss - before.ru_maxrss, kCost * 50 * 1024);
}
