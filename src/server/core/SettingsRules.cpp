/*
 * Checks a tree of settings against two tables and refuses, by throwing, the first value that
 * can't be used. Small functions answer with what is wrong, or with an empty text, and Each,
 * Between and Rising build larger ones from them. Check starts Visit at the root, which walks down
 * objects and lists, asks kNeeded for keys that must be there and then kRules for the first rule
 * that fits. A rule judges all that lies below its place, so the walk goes no deeper there. A
 * single value without a rule is only logged.
 */
#include "server/core/SettingsRules.h"

#include "content/KibboDefs.h"
#include "content/RewardData.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "engine/core/Log.h"
#include "net/wire/BattleTypes.h"

using Json::Value;

// Answers what is wrong with a value; nothing if it can be used.
using Fault = std::function<std::string(const Value&)>;

// dump() writes JSON, so a text shows its quotes and can be told from a number. The cut at 60
// keeps a whole object, given in the wrong place, from filling the message.
static std::string Quoted(const Value& value) { return value.dump().substr(0, 60); }

// ---- Single values. As everywhere, null is 0 or an empty text.

static Fault Between(double least, double most) {
    // Both bounds are copied into the closure, because the rules live on long after this call. The
    // ends themselves are allowed.
    return [=](const Value& value) -> std::string {
        const auto number = Wire::As<double>(value);
        if (number >= least && number <= most) return {};
        std::ostringstream why;
        // With the usual six digits 99999999 would be told as 1e+08; ten show the bounds used here
        // in full.
        why.precision(10);
        why << number << " lies outside of " << least << " to " << most;
        return why.str();
    };
}
// 0: no limit.
static Fault Limit(double least) {
    // Zero is let through before the range is looked at: Limit(4) takes 0 and 4 but refuses 3,
    // which would be too tight a limit.
    return [=](const Value& most) { return Wire::As<double>(most) == 0 ? "" : Between(least, 1e6)(most); };
}
// kRules copies these when it is built, so they must be defined above it. Since null counts as 0,
// the ranges that begin at 0 let a missing value pass, while those that begin at 1, such as kLevel
// and kSome, refuse it.
static const Fault kShare = Between(0, 1), kLevel = Between(1, KibboDefs::kKibboLevelMax),
                   kLevelsMore = Between(-KibboDefs::kKibboLevelMax, KibboDefs::kKibboLevelMax), kCount = Between(0, 1000),
                   kSome = Between(1, 1000), kMoney = Between(0, 1e6), kMinutes = Between(1, 1e6), kSeconds = Between(1, 1e6);

// An entry with this still matters: it ends the walk at its place, so nothing there is logged as
// unknown.
static std::string Anything(const Value&) { return {}; }  // whoever reads it refuses what can't be
static std::string Text(const Value& value) { return Wire::As<std::string>(value).empty() ? "a text is missing" : ""; }

// The type is looked at first, since get_ref throws for anything but a text. Null is refused like
// an unknown name.
static std::string Known(const Value& value, const char* kind, bool (*isKnown)(std::string_view)) {
    if (value.is_string() && isKnown(value.get_ref<const std::string&>())) return {};
    return std::string("there is no ") + kind + " " + Quoted(value);
}
static std::string Species(const Value& id) { return Known(id, "Kibbo", KibboDefs::IsIDActive); }
static std::string Item(const Value& id) { return Known(id, "item", MPItemDefs::Contains); }
static std::string Avatar(const Value& id) { return Known(id, "avatar", MPPlayerAvatarDefs::Contains); }
// There is no yes or no to ask for here, so the size is asked for and a Mismatch is taken as the
// answer that the world is unknown. Other exceptions pass on to Visit, which tells their own text.
static std::string World(const Value& id) {
    try {
        MPWorldDefs::GetSize(Wire::As<std::string>(id));
        return {};
    } catch (const Wire::Mismatch&) {
        return "there is no world " + Quoted(id);
    }
}
static std::string BattleType(const Value& type) {
    return Known(type, "kind of battle", [](std::string_view name) {
        using Types = BattleTypes;
        // A kind of battle that isn't in this list is refused in the settings, even if BattleTypes
        // has it, so a new one must be added here too.
        for (const std::string_view known :
             {Types::kBattleTypePVWM, Types::kBattleTypePVB, Types::kBattleTypePVA, Types::kBattleTypePVP, Types::kBattleTypePVF,
              Types::kBattleTypePVS, Types::kBattleTypePVRB, Types::kBattleTypePvMK, Types::kBattleTypePVCB})
            if (name == known) return true;
        return false;
    });
}

// ---- Lists and objects

static Fault Each(Fault fault, std::size_t least = 0) {
    // Null counts as an empty list: its size is 0, so it passes unless at least one value is asked
    // for. The first fault found is the answer. There is a least length but no greatest one.
    return [=](const Value& list) -> std::string {
        if (!list.is_array() && !list.is_null()) return "not a list";
        if (list.size() < least) return least == 1 ? "the list is empty" : std::to_string(least) + " values are needed";
        for (const Value& value : list)
            if (std::string why = fault(value); !why.empty()) return why;
        return {};
    };
}
// The outer list may be empty, but each place in it needs its two numbers: [[3, 4], [5]] fails at
// [5] with "2 values are needed".
static const Fault kCells = Each(Each(Between(0, 1000), 2));

// From the first to the second: {"min": 1, "max": 5} or [1, 5].
static Fault Rising(Fault end) {
    // The rule for a single end is passed in, so the same check serves levels, counts and
    // differences of levels. Equal ends are fine.
    return [=](const Value& range) -> std::string {
        // These stand in for an end that an object leaves out: {"min": 3} is judged as 3 to
        // kKibboLevelMax.
        double ends[2] = {1, KibboDefs::kKibboLevelMax};
        if (range.is_array() && range.size() != 2) return "two numbers expected";
        // Null is refused here, unlike in many of the single values, so a range that is given has
        // to be an object or a list.
        if (!range.is_structured()) return "a range expected";
        for (const auto& [key, value] : range.items()) {
            if (std::string why = end(value); !why.empty()) return why;
            // items() names the places of a list "0" and "1", so one test sorts both forms. [5, 1]
            // fills ends with 5 and 1 and is refused below.
            ends[key == "max" || key == "1"] = Wire::As<double>(value);
        }
        return ends[0] > ends[1] ? "it ends before it begins" : "";
    };
}

// So much of something. Things are given one by one, and money isn't.
static std::string Gift(const Value& type, const Value& amount, const Value& id) {
    // The greatest amount for things; money may go up to a million.
    static constexpr double kMostThings = 1000;
    const auto kind = FromName<eRewardType>(Json::TextIn(type));
    const bool isMoney = kind == eRewardType::COIN || kind == eRewardType::COUPON || kind == eRewardType::PERMIT;
    // Only things need an id, and each kind asks its own table. For money the id isn't looked at,
    // so callers may pass null.
    const std::string why = isMoney                       ? ""
                            : kind == eRewardType::ITEM   ? Item(id)
                            : kind == eRewardType::KIBBO  ? Species(id)
                            : kind == eRewardType::AVATAR ? Avatar(id)
                                                          : "nobody can be given " + Quoted(type);
    // A missing amount counts as 0 and is refused, since the least is 1.
    return why.empty() ? Between(1, isMoney ? 1e6 : kMostThings)(amount) : why;
}

// Answers null for a missing key and also for something that isn't an object, so calls can be
// nested without a check at each step. The rule that gets the null then decides whether that will
// do. It returns a copy, so nothing refers to a temporary.
static Value In(const Value& object, const char* key) { return object.is_object() ? object.value(key, Value()) : Value(); }

// {"type": "ITEM", "amount": 2, "item_id": "ItemSerum"}
static std::string Reward(const Value& reward) {
    // The level may be left out. It has to be asked for first, because kLevel would refuse null as
    // 0.
    if (const Value level = In(reward, "level"); !level.is_null())
        if (std::string why = kLevel(level); !why.empty()) return why;
    Value id;
    // If several ids are given, the last of these keys wins. Whether the id suits the type is
    // found out by Gift.
    for (const char* key : {"item_id", "kibbo_id", "player_avatar_id"})
        if (const Value given = In(reward, key); !given.is_null()) id = given;
    return Gift(In(reward, "type"), In(reward, "amount"), id);
}

// {"reward": "ITEM", "quantity": 2, "parameters": {"ids": ["ItemSerum"]}}, as products have it. Without ids it is drawn.
static std::string Content(const Value& content) {
    // Each part may be missing and is null then; the steps below decide which of them can be done
    // without.
    const Value parameters = In(content, "parameters"), ids = In(parameters, "ids"), type = In(content, "reward");
    if (!parameters.is_null() && !parameters.is_object()) return "parameters: an object expected";
    // A missing guarantee counts as 0 and passes.
    if (std::string why = Between(0, 4)(In(parameters, "division_guarantee")); !why.empty()) return why;
    // Only items and Kibbos can be drawn. An avatar without ids goes on to Gift and is refused
    // there for its null id, while coins pass, as they need none.
    const bool isDrawn = ids.is_null() && (type == "ITEM" || type == "KIBBO");
    if (isDrawn) return Between(1, 100)(In(content, "quantity"));
    // This holds references to locals, which is fine only because it is used up before Content
    // returns.
    const Fault gift = [&](const Value& id) { return Gift(type, In(content, "quantity"), id); };
    // Each id is judged with the full quantity, and a list of ids that is there must not be empty.
    return ids.is_null() ? gift(ids) : Each(gift, 1)(ids);
}

// For places where nothing may be left to chance: {"reward": "ITEM", "quantity": 2} passes Content
// as drawn but is refused here. Coins and coupons are complete without ids. All else about it is
// still left to Content.
static std::string NamedContent(const Value& content) {
    const bool isNamed = In(In(content, "parameters"), "ids").is_array() || In(content, "reward") == "COIN" ||
                         In(content, "reward") == "COUPON";
    return isNamed ? Content(content) : "parameters: ids are missing";
}

// A line of what raids bring: always, and for a victory.
static std::string RaidReward(const Value& line) {
    // kSome begins at 1, so both ends of the bracket have to be given.
    for (const char* end : {"reward_bracket_start", "reward_bracket_end"})
        if (std::string why = kSome(In(line, end)); !why.empty()) return std::string(end) + ": " + why;
    // Both halves have the same keys behind their prefix: base_type, base_quantity,
    // base_parameters, and likewise for bonus_.
    for (const std::string part : {"base_", "bonus_"}) {
        const Value type = In(line, (part + "type").c_str()), ids = In(In(line, (part + "parameters").c_str()), "ids");
        // A half without a type brings nothing and is skipped, so a line may have one half, or
        // none.
        if (type.is_null()) continue;
        // Unlike in Content nothing is drawn here: an item without ids reaches Gift with null and
        // is refused.
        const Fault gift = [&](const Value& id) { return Gift(type, In(line, (part + "quantity").c_str()), id); };
        if (std::string why = ids.is_null() ? gift(ids) : Each(gift, 1)(ids); !why.empty()) return part + "type: " + why;
    }
    return {};
}

// Capsule machines are told as they stand here.
static std::string Machine(const Value& machine) {
    const Value level = In(machine, "level");
    // Rising alone would also take an object, or a null in the list as 0. Here only a list of
    // numbers will do; that there are two of them is left to Rising below.
    if (!level.is_array() || !std::ranges::all_of(level, &Value::is_number)) return "level: two numbers expected";
    // Looked at in this order, so the first faulty part is the one that is told. The cost may be
    // missing, as 0 is allowed, but the text and the contents may not.
    static const std::pair<const char*, Fault> kParts[] = {
        {"gacha_id", Text}, {"cost", kMoney}, {"level", Rising(kLevelsMore)}, {"gacha_content", Each(Content, 1)}};
    for (const auto& [key, fault] : kParts)
        if (const std::string why = fault(In(machine, key)); !why.empty()) return std::string(key) + ": " + why;
    return {};
}

static const Fault kWeight = Between(0, 1e5);
// The species must be known; a weight that is left out counts as 0 and passes.
static std::string DrawnSpecies(const Value& drawn) {
    const std::string why = Species(In(drawn, "id"));
    return why.empty() ? kWeight(In(drawn, "weight")) : why;
}

static std::string DropRates(const Value& weights) {
    if (!weights.is_array() || weights.size() != 4) return "a number for each of the four divisions expected";
    if (std::string why = Each(kWeight)(weights); !why.empty()) return why;
    // One weight of at least 1 is needed: [0, 0, 5, 0] passes, but [0.5, 0.5, 0, 0] is refused
    // although its sum is 1. Each has read all four before, so reading them again can't fail.
    const auto isDrawn = [](const Value& weight) { return Wire::As<double>(weight) >= 1; };
    return std::ranges::any_of(weights, isDrawn) ? "" : "nothing can be drawn";
}

// ---- The rules

// The first one that fits holds. It stands for a key, or for the end of the way there; * is any key and any place in a list.
static const std::vector<std::pair<std::string_view, Fault>> kRules = {
    // accounts
    {"refused_names", Each(Text)},
    {"gifts/coins", Between(0, 99'999'999)},
    {"gifts/coupons", Between(0, 99'999'999)},
    {"gifts/level", kLevel},
    {"gifts/deck_slots", Between(1, 100)},
    {"gifts/kibbo_slots", Between(1, 10'000)},
    {"gifts/random_division", Between(0, 4)},
    {"gifts/dimensions", Each(World)},

    // capsules
    {"drop_rates", DropRates},
    {"gacha", Each(Machine)},
    {"promotion/chance", kShare},
    {"promotion/weeks", Each(Each(Species, 1))},

    // events
    {"calendar/first", Anything},
    {"phases/*/phase", Anything},
    {"phases/*/minutes", Between(0, 1e8)},
    {"maintenance", Anything},
    {"season/energy_refill_time_minutes", kMinutes},
    {"season/*", kCount},
    {"arena/group_size", kSome},
    {"trophies/far", Between(1, 1e6)},
    {"trophies/*", Between(0, 1e4)},
    {"leagues/count", Between(1, 100)},
    {"leagues/more_coins", Between(0, 10)},
    {"leagues/*", kShare},
    {"brackets/*/from", kSome},
    {"brackets/*/to", kSome},
    {"rivals/rows", Between(2, 100)},
    {"rivals/weakest_score", Between(0, 1e5)},
    {"rivals/strongest_score", Between(0, 1e5)},
    {"rivals/weakest_level", Between(.01, 100)},
    {"rivals/strongest_level", Between(.01, 100)},
    {"tutorial/level", Between(.01, 100)},
    {"shard_size", kSome},
    {"first_threat", kSome},
    {"cleanup_minutes", Between(0, 1e6)},
    {"boss_id", Text},
    {"cell", Each(Between(0, 1000), 2)},
    {"health/per_level", kSome},
    {"health/per_threat", Between(0, 10)},
    {"strength/attack", Between(0, 100)},
    {"strength/per_threat", Between(0, 10)},
    {"strength/levels_ahead", kLevelsMore},
    {"permits/hours", Between(.1, 1e6)},
    {"permits/*", kCount},
    {"helpers/share", kShare},
    {"helpers/hits", Between(1, 1e4)},
    {"helpers/names/*/strength", kSome},
    {"raid/rewards", Each(RaidReward)},
    {"cycle_minutes", kMinutes},
    {"roaming/kibbos", Each(Species)},
    {"mode_id", Text},
    {"cost_of_entry", kMoney},
    {"currency", Anything},
    {"dimensions_available", Between(1, 100)},
    {"shiny_reward_chance", kShare},
    {"pulsing_reward_chance", kShare},
    {"levels_above_best", kLevelsMore},
    {"highest_level", kLevel},
    {"cells", Each(Each(Between(0, 1000), 2), 1)},

    // friends, trades and the store
    {"friends/limit", kSome},
    {"poll_period", Between(1, 3600)},
    {"premium_trade_cost", kMoney},
    {"max_trades", Between(1, 100)},
    {"trade_cooldown_minutes", Between(0, 1e6)},
    {"trial_purchases", Anything},
    {"receipt_months", kCount},
    {"promotions", Each(Anything)},
    {"link_gifts/*/code", Text},
    {"link_gifts/*/*", Each(Content)},

    // rules
    // The games give a turn 180 seconds: for up to 60 to read the last one, the wait for the other player, and the choice.
    {"seconds/choice", Between(5, 80)},
    {"seconds/other_ready", Between(5, 30)},
    {"seconds/nobody_ready", Between(30, 3600)},  // a newcomer is told about battles first
    {"seconds/without_clock", Between(30, 170)},
    {"seconds/opening", Between(0, 30)},
    {"seconds/act", Between(0, 2)},
    {"invite_seconds", Between(5, 3600)},
    {"friend_invite_seconds", Between(5, 3600)},
    {"paid_meetings", kMoney},
    {"paid_victories", kMoney},
    {"custom/*/id", Text},
    {"custom/*/kibbos/*/name", Text},
    {"custom/*/kibbos/*/level", kLevelsMore},
    {"obedience/disobeys", kShare},
    {"obedience/*", kCount},
    {"experience/win", Between(0, 1e4)},
    {"experience/loss_share", kShare},
    {"experience/streak_bonus", Between(0, 10)},
    {"experience/coins_per_level", Between(0, 1e4)},
    {"experience/levels_per_coupon", kSome},
    {"experience/*", kCount},
    {"battle_type", BattleType},
    {"coins", Between(0, 1e5)},
    {"coins_per_level", Between(0, 1e4)},
    {"per_day", kMoney},
    {"weight", kWeight},
    {"daily/count", Between(0, 100)},
    {"weekly/count", Between(0, 100)},
    {"tag", Anything},
    {"group", Anything},
    {"target", Between(1, 1e6)},
    {"which", Each(Text)},
    {"tasks/*/player_level", kCount},
    {"tasks/*/reward", Reward},
    {"battles_per_offer", kMoney},
    {"shortest", Between(0, 3600)},
    {"offer_every", Between(0, 1e7)},
    {"adverts/offers", Each(Reward)},
    {"quest_gifts/items", Each(Item)},
    {"dimension", World},

    // sales
    {"sales/dimensions", Each(World)},
    {"host/levels", Each(Between(.01, 100))},
    {"prize", Species},
    {"team", Each(Species, 1)},
    {"pack/contents", Each(NamedContent)},
    {"cost", kMoney},

    // server
    {"port", [](const Value& port) { return port.is_null() ? std::string() : Between(1, 65535)(port); }},
    {"ping_interval", Between(1, 3600)},
    {"keep_alive", Between(1, 3600)},
    {"per_address/connections", Limit(4)},  // one game alone has so many
    {"per_address/requests_per_second", Limit(5)},  // or not even one could sign in
    {"per_address/*", kMoney},

    // worlds. Who and what is about needs places to be; without any there is nobody.
    {"worlds/*/player_level", Rising(kCount)},
    {"room_size", Between(1, 100)},
    {"worlds/*/*/count", Between(0, 100)},
    {"absence", kSeconds},
    {"stay", kSeconds},
    {"respawn", kSeconds},
    {"lifetime", kSeconds},
    {"worlds/*/*/level", Rising(kLevel)},
    {"wild/species", Each(DrawnSpecies)},
    {"bots/species", Each(Species)},
    {"placements", kCells},

    // What means the same everywhere
    {"intelligence", kShare},
    {"username", Text},
    {"usernames", Each(Text)},
    {"avatar", Avatar},
    {"avatars", Each(Avatar)},
    {"species", Species},
    {"kibboies", Each(Species)},
    {"world_id", World},
    {"item_id", Item},
    {"quantity", Between(0, 1000)},
    {"rewards", Each(Reward)},
};

// What each of these must have; nothing else has to be there.
static const std::vector<std::pair<std::string_view, std::vector<const char*>>> kNeeded = {
    {"capsules", {"drop_rates", "gacha"}},
    {"arena/tutorial", {"species"}},
    {"bosses/*", {"boss_id", "species"}},
    {"places/*", {"world_id", "cell"}},
    {"hideouts/*", {"world_id", "cells"}},
    {"link_gifts/*", {"code"}},
    {"custom/*", {"id", "kibbos"}},
    {"custom/*/kibbos", {"0"}},
    {"custom/*/kibbos/*", {"species"}},
    {"tasks/*", {"tag", "reward"}},
    {"sales/sales/*", {"prize", "team"}},
    {"worlds/worlds", {"0"}},
    {"worlds/worlds/*", {"world_id"}},
};

// ---- Going through them

using Way = std::vector<std::string>;

static bool Fits(std::string_view end, const Way& way) {
    for (auto key = way.rbegin(); key != way.rend(); ++key) {
        const std::size_t slash = end.rfind('/');
        const std::string_view last = end.substr(slash + 1);  // all of it where there is none
        if (last != "*" && last != *key) return false;
        if (slash == std::string_view::npos) return true;
        // Drops the key just compared, so the next round looks at the one before it.
        end = end.substr(0, slash);
    }
    // The way ran out before the rule did, so the rule wants a parent that isn't there.
    return false;
}

// Carries two descriptions of the same spot: way, with * for places in lists, is matched with the
// tables, and place, with the real indexes, goes into messages. Way is one shared list, so each
// push below needs its pop.
static void Visit(const SettingsFile& settings, Way& way, const std::string& place, const Value& value) {
    // All entries that fit count here, unlike in kRules. This comes first, because a rule that
    // fits ends the visit.
    for (const auto& [end, keys] : kNeeded) {
        if (!Fits(end, way)) continue;
        // For a list any key only asks that it isn't empty, which is what "0" stands for in
        // kNeeded. An empty list at worlds/worlds is refused as /worlds/0. A value that is neither
        // list nor object contains no key and is refused too.
        for (const std::string key : keys)
            if (!(value.is_array() ? !value.empty() : value.contains(key))) settings.Refuse(place + "/" + key, "is missing");
    }
    for (const auto& [end, fault] : kRules) {
        if (!Fits(end, way)) continue;
        std::string why;
        // A rule may throw when a value has the wrong type. Its text becomes the reason, so Refuse
        // can add the file and the key.
        try {
            why = fault(value);
        } catch (const std::exception& mismatch) {
            why = mismatch.what();
        }
        if (!why.empty()) settings.Refuse(place, why);
        // The rule has judged everything below this place, so the members aren't visited.
        return;
    }
    // An unknown single value doesn't stop the start, unlike an unusable one. Empty lists and
    // objects without a rule pass silently, as they have no members to visit.
    if (!value.is_structured())
        return Log::Error(settings.Named(place) + ": SettingsRules.cpp has no rule for this. Is it misspelt?");
    for (const auto& [key, member] : value.items()) {
        // All places of a list share the same rules, so the index is kept out of the way and stays
        // in place only.
        way.push_back(value.is_array() ? "*" : key);
        Visit(settings, way, place + "/" + key, member);
        way.pop_back();
    }
}

void SettingsRules::Check(const std::string& name, const SettingsFile& settings) {
    // The name of the settings is the first key of the way, so that rules can begin with it, as
    // "arena/tutorial" in kNeeded does. Place starts empty, since it counts from the root of the
    // value.
    Way way{name};
    Visit(settings, way, "", settings.value());
}
