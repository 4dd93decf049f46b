/*
 * Answers the requests about capsule machines: it fits the configured machines to a player's
 * level, adds the week's featured Kibbos and opens capsules for coupons. CatalogueFor builds both
 * what a player is shown and what a pull is priced and drawn from, so the two agree as long as
 * level and week stay the same. A pull goes through the till first, then DrawContents, then
 * Rewards. The settings are read once at construction, and nothing is kept here between requests.
 */
#include "server/shops/Capsules.h"

#include <fstream>

#include "content/KibboDefs.h"
#include "server/shops/Contents.h"

static const Service<Capsules> capsulesService;

static constexpr int kHighestLevel = 95;

static Wire::Value ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path);
    return Wire::Value::parse(file);
}

Capsules::Capsules(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _till(server.Get<Till>()),
      _config(server.Config("capsules").value()),
      _campaign(ReadFile(server.settings.tables / "appdata/GachaDefault.json")),
      _worlds(server.Config("worlds").As<std::vector<WorldConfig>>("/worlds")),
      _promotion(server.Config("capsules").As<Promotion>("/promotion")) {
    server.Answer(this, &Capsules::OnGetInfo);
    server.Answer(this, &Capsules::OnGetCampaignInfo);
    server.Answer(this, &Capsules::OnPull);
}

// ---- What is in them

static Wire::Value RangeOf(int min, int max) { return Wire::Value::array({min, max}); }

static Wire::Value Featured(const std::string& species, float chance, Range<int> level) {
    // The two ends of the stat ranges: the lowest level without IVs and the highest level with the
    // most. Neither has EVs.
    const auto lowest = KibboDefs::GetNewKibboData(species, level.Minimum, eIVSetUp::NONE, eEVSetUp::NONE);
    const auto highest = KibboDefs::GetNewKibboData(species, level.Maximum, eIVSetUp::MAX, eEVSetUp::NONE);
    if (!lowest || !highest) throw std::logic_error("no such species: " + species);
    Wire::Value attacks = Wire::Value::array();
    // Empty slots are left out, but the position stays that of the slot: attacks in slots 0 and 2
    // are told as 0 and 2, not 0 and 1.
    for (std::size_t slot = 0; slot < lowest->attackIDs.size(); ++slot)
        if (const auto& attack = lowest->attackIDs[slot])
            attacks.push_back({{"position", slot}, {"attack_id", *attack}, {"pp", lowest->attackPPs[slot]}});
    return {{"kibbo_id", species},
            {"chance", chance},
            {"level", RangeOf(level.Minimum, level.Maximum)},
            {"hp", RangeOf(lowest->hpStat, highest->hpStat)},
            {"attack", RangeOf(lowest->attackStat, highest->attackStat)},
            {"defence", RangeOf(lowest->defenceStat, highest->defenceStat)},
            {"speed", RangeOf(lowest->speedStat, highest->speedStat)},
            {"owned_attacks", attacks}};
}

Wire::Value Capsules::CatalogueFor(int playerLevel) const {
    Wire::Value catalogue{{"drop_rates", _config.at("drop_rates")}, {"gacha", _config.at("gacha")}};
    // Outlives the loop, as the featured Kibbos are told with the range of the last machine, or 1
    // to 1 if there is none.
    Range<int> level(1, 1);
    for (Wire::Value& machine : catalogue["gacha"]) {
        // The settings say how far above the player's level.
        const auto levelOf = [&](int end) {
            // For a player of level 93, the ends 1 and 5 become 94 and 95, as 98 is cut to the
            // highest level.
            return std::min(kHighestLevel, playerLevel + machine["level"][end].get<int>());
        };
        level = Range(levelOf(0), levelOf(1));
        machine["level"] = RangeOf(level.Minimum, level.Maximum);
    }
    // Without weeks there are no promotion fields at all, and the remainder below would divide by
    // zero.
    if (_promotion.weeks.empty()) return catalogue;
    // Whole weeks since the first Monday: two and a half weeks after it this is 2, and the period
    // told starts two weeks after it. The list of weeks repeats, so with three entries week 7
    // takes the one at index 1.
    const auto week = static_cast<std::int64_t>((_server.schedule.Now() - Schedule::kFirstMonday) / Schedule::kWeek);
    const auto start = static_cast<double>(week) * Schedule::kWeek + Schedule::kFirstMonday;
    Wire::Value featured = Wire::Value::array();
    const auto& species = _promotion.weeks[static_cast<std::size_t>(week) % _promotion.weeks.size()];
    for (const std::string& id : species)
        featured.push_back(Featured(id, _promotion.chance / static_cast<float>(species.size()), level));
    catalogue["gacha_promo_chance"] = _promotion.chance;
    catalogue["gacha_promo"] = {{"gacha_promo_id", "Week" + std::to_string(week)},
                                {"period", Wire::Value::array({start, start + Schedule::kWeek})},
                                {"image_url", ""},
                                {"drop_chance", _promotion.chance},
                                {"gacha_promo_content", featured}};
    return catalogue;
}

Wire::Value Capsules::OnGetInfo(Session& session, const GetGachaInfo&) {
    return CatalogueFor(_players.records.Find(session.playerId)->Level());
}

std::vector<std::string> Capsules::NativesFor(int playerLevel) const {
    constexpr std::size_t kTicks = 4;
    std::vector<std::string> natives;
    // At most four worlds, from the front of the settings. The minimum is needed because a span
    // must not be asked for more than it has.
    for (const WorldConfig& world : std::span(_worlds).first(std::min(kTicks, _worlds.size()))) {
        // The result is empty for a player below the minimum of each of these worlds. A species
        // that lives in two of them is listed twice.
        if (playerLevel < world.player_level.min) continue;
        for (const WildConfig::Species& species : world.wild.species) natives.push_back(species.id);
    }
    return natives;
}

// The campaign has its own machines; no server decides what they hold.
Wire::Value Capsules::OnGetCampaignInfo(const HttpRequest&, const GetCampaignGachaInfo&) { return _campaign; }

// ---- Opening one

PlayerUseGachaResponse Capsules::OnPull(Session& session, const PullGacha& request) {
    // A reference, so that the coupons in the answer are read after the till and the rewards have
    // done their work.
    const PlayerRecord& player = *_players.records.Find(session.playerId);
    GachaData catalogue;
    // The request only names a machine. Its price, level and contents come from a catalogue built
    // anew here.
    catalogue.Cast(CatalogueFor(player.Level()));
    const auto machine = std::ranges::find(catalogue.productDatas, request.gacha_id, &GachaProductData::id);
    if (machine == catalogue.productDatas.end()) throw Refusal{"FAILED"};
    // Paid before anything is drawn, so when the till refuses, the pull ends with nothing given.
    _till.Take(session.playerId, eCurrencyType::COUPON, machine->cost, "INSUFFICIENT_COUPONS");
    // Holds a pointer into the local catalogue, which therefore has to outlive the draw. A machine
    // without a level range gives Kibbos of level 5.
    const CapsuleChances chances{{catalogue.promotionData ? &*catalogue.promotionData : nullptr,
                                  catalogue.DivisionWeights(), catalogue.promotionChance},
                                 machine->kibboLevel.value_or(Range(5, 5)),
                                 NativesFor(player.Level())};
    const RewardList drawn = DrawContents(eRewardSource::GACHA, machine->contents, player, &chances);
    const auto given = _rewards.Give(session.playerId, drawn);
    return {player.coupons, given};
}
