/*
 * Fills a room with bots, wild kibboies and pickups and replaces those that go. The constructor
 * adds the configured numbers, then the schedule calls Tend, which removes what has outstayed its
 * time and adds what is due again. Each removal puts a time into one of the due lists, and that
 * entry is all that brings a replacement. Bots, wild kibboies and pickups keep their written form
 * beside the data, so that it can be sent to newcomers as it is; whoever changes the data must
 * write it again.
 */
#include "server/world/Room.h"

#include "content/KibboDefs.h"
#include "engine/core/Choice.h"
#include "net/wire/Room.h"
#include "server/core/Secret.h"

// Things go and come back only at these beats, so up to about five seconds later than their time.
static constexpr double kTendedEvery = 5;  // seconds
static constexpr int kShinyPercent = 1, kShinyIfPotionPercent = 10;

Room::Room(GameServer& server, const WorldConfig& world, int number)
    : number(number), id(Secret::NewId()), world(world), _server(server) {
    // Nobody is here yet to be told.
    for (int i = 0; i < world.bots.count; ++i) AddBot();
    for (int i = 0; i < world.wild.count; ++i) AddWildKibbo();
    for (int i = 0; i < world.pickups.count; ++i) AddPickup();
    // The plan keeps this room's address, so a Room must stay where it was made.
    _tending = server.schedule.Every(kTendedEvery, [this] { Tend(); });
}

void Room::Tell(const PushedEvent& event, const std::string& exceptPlayerId) {
    for (const Guest& guest : guests)
        if (guest.playerId != exceptPlayerId) _server.Push(guest.playerId, event);
}

// The pointer leads into the list itself and is good only until something is added or removed
// there.
template <class List>
static auto FindIn(List& list, const std::string& id, auto idOf) {
    const auto found = std::ranges::find(list, id, idOf);
    return found == list.end() ? nullptr : &*found;
}

Bot* Room::FindBot(const std::string& botId) {
    return FindIn(bots, botId, [](const Bot& bot) { return bot.told.netId; });
}

WildKibbo* Room::FindWildKibbo(const std::string& wildId) {
    return FindIn(wildKibboies, wildId, [](const WildKibbo& wild) { return wild.told.netId; });
}

Pickup* Room::FindPickup(const std::string& pickupId) {
    return FindIn(pickups, pickupId, [](const Pickup& pickup) { return pickup.told.netId; });
}

void Room::SetState(WildKibbo& wild, eMPOpponentState state) {
    wild.told.state = state;
    // Newcomers are sent this text, so without writing it again they would see the former state.
    // Those present get just the id and the state.
    wild.written = Wire::Written(Wire::Text(wild.told, WildKibbo::kKeys));
    Tell({ES_ROOM_WILD_KIBBO_STATE_CHANGED, Wire::Write(wild.told, {"wild_kibbo_id", "state"})});
}

void Room::RemoveWildKibbo(const std::string& wildId) {
    const WildKibbo* wild = FindWildKibbo(wildId);
    if (!wild) return;
    // Told before the erase, after which the pointer would no longer lead to this one.
    Tell({ES_ROOM_WILD_KIBBO_REMOVED, Wire::Write(wild->told, {"wild_kibbo_id"})});
    wildKibboies.erase(wildKibboies.begin() + (wild - wildKibboies.data()));
    _wildKibboiesDue.push_back(_server.schedule.Elapsed() + world.wild.respawn);
}

void Room::RemovePickup(const std::string& pickupId, const std::string& collectorId) {
    // A second removal of the same pickup finds nothing and so books no second replacement. The id
    // is read again after the erase, so it must not be a reference into the pickup.
    if (std::erase_if(pickups, [&](const Pickup& pickup) { return pickup.told.netId == pickupId; }) == 0) return;
    _pickupsDue.push_back(_server.schedule.Elapsed() + world.pickups.respawn);
    Tell(RoomPickupRemovedResponse{pickupId, collectorId});
}

// ---- Coming and going

void Room::Tend() {
    const double now = _server.schedule.Elapsed();
    const auto comeBack = [&](std::vector<double>& due, auto add) {
        // With now at 100 and 95, 100 and 103 in the list, two are added and 103 stays.
        const auto count = std::erase_if(due, [&](double time) { return time <= now; });
        for (std::size_t i = 0; i < count; ++i) add();
    };
    // The ids are gathered first, because RemoveWildKibbo erases from the list being walked. One
    // that is being fought is passed over and goes at a later beat.
    std::vector<std::string> old;
    for (const WildKibbo& wild : wildKibboies)
        if (wild.end <= now && wild.told.state != eMPOpponentState::BATTLE) old.push_back(wild.told.netId);
    for (const std::string& wildId : old) RemoveWildKibbo(wildId);
    // The condition also tells and books the return. That works because erase_if asks exactly once
    // for each bot.
    std::erase_if(bots, [&](const Bot& bot) {
        if (bot.end > now) return false;
        Tell({ES_ROOM_BOT_REMOVED, Wire::Write(bot.told, {"bot_id"})});
        _botsDue.push_back(now + world.bots.absence);
        return true;
    });
    // Comes after the removals, so with an absence of 0 another bot appears in the same beat.
    comeBack(_botsDue, [this] { AddBot(); });
    comeBack(_wildKibboiesDue, [this] { AddWildKibbo(); });
    comeBack(_pickupsDue, [this] { AddPickup(); });
}

// A place where nobody is at home yet, if there is one.
Coord Room::FreePlace(const std::vector<Coord>& placements) const {
    std::vector<Coord> free;
    for (const Coord place : placements) {
        const auto isHere = [&](const auto& each) { return each.told.placementData.coord == place; };
        if (std::ranges::none_of(wildKibboies, isHere) && std::ranges::none_of(pickups, isHere)) free.push_back(place);
    }
    // When all are taken, things share a place. The list must not be empty, which the callers
    // check beforehand.
    return PickRandom(free.empty() ? placements : free);
}

void Room::AddBot() {
    const BotConfig& config = world.bots;
    // Without these there is no bot, and none is booked for later either.
    if (config.usernames.empty() || config.species.empty() || config.placements.empty()) return;
    std::vector<std::string> names = config.usernames;
    // Leaves the names no present bot has. If there are none, a name is used twice.
    std::erase_if(names, [this](const std::string& name) {
        return std::ranges::any_of(bots, [&](const Bot& bot) { return bot.told.username == name; });
    });
    Bot bot;
    bot.told.netId = Secret::NewId();
    bot.told.username = PickRandom(names.empty() ? config.usernames : names);
    // Each name has its look and its level: whoever has met them before knows them again.
    const auto number = std::ranges::find(config.usernames, bot.told.username) - config.usernames.begin();
    if (!config.avatars.empty())
        bot.told.avatarId = config.avatars[static_cast<std::size_t>(number) % config.avatars.size()];
    // Wraps around within the range: with levels 5 to 9 the name at index 7 gets 5 + 7 % 5 = 7.
    // The lowest must not be above the highest, or this could divide by zero.
    bot.told.level = config.level.min + static_cast<int>(number) % (config.level.max - config.level.min + 1);
    bot.told.state = eMPOpponentState::WORLD;
    bot.told.placementData = MPNodePlacementData(FreePlace(config.placements));
    for (int i = Random::Int(1, 4); i > 0; --i) {
        const int level = std::max(2, bot.told.level + Random::Int(0, 4));
        const auto kibbo = KibboDefs::GetNewKibboData(PickRandom(config.species), level, eIVSetUp::RANDOM, eEVSetUp::NONE);
        // A species without data uses up a turn, so the bot may have fewer kibboies than drawn, or
        // none.
        if (!kibbo) continue;
        bot.kibboies.push_back({.data = *kibbo});
        // Both lists grow together, so the same index means the same kibbo in each.
        bot.told.kibboies.push_back(bot.kibboies.back().Told(Secret::NewId()));
    }
    // A stay of 600 gives 300 to 900 seconds, so bots that came together don't all leave together.
    bot.end = _server.schedule.Elapsed() + Random::Float(config.stay / 2, config.stay * 1.5f);
    ToldWalker told;
    static_cast<MPPersonData&>(told) = bot.told;
    told.bot_id = bot.told.netId;
    told.placement = bot.told.placementData.coord;
    for (const auto& kibbo : bot.told.kibboies)
        told.owned_kibboies.push_back({kibbo->netId, kibbo->id, kibbo->storedVariant, kibbo->level, kibbo->hp});
    bot.written = Wire::Written(Wire::Text(told));
    // Must come before the move below, which takes the text out of bot.
    Tell({ES_ROOM_BOT_ADDED, bot.written});
    bots.push_back(std::move(bot));
}

void Room::AddWildKibbo() {
    const WildConfig& config = world.wild;
    std::vector<int> weights;
    for (const auto& species : config.species) weights.push_back(species.weight);
    // A negative index means that nothing could be drawn, and then nothing is added.
    const int drawn = RandomIndexFromContentSum(weights);
    if (drawn < 0 || config.placements.empty()) return;
    WildKibbo wild;
    wild.told.netId = Secret::NewId();
    wild.told.wildKibboId = config.species[static_cast<std::size_t>(drawn)].id;
    wild.told.state = eMPOpponentState::WORLD;
    wild.told.placementData = MPNodePlacementData(FreePlace(config.placements));
    if (Random::Int(0, 100) < kShinyPercent) wild.told.variant = KibboVariant::Shiny;
    // Drawn once here and sent along, so it is the same for everybody who meets this one.
    wild.told.isShinyIfShinyPotionActive = Random::Int(0, 100) < kShinyIfPotionPercent;
    // The level isn't among kKeys, so the room isn't told it.
    wild.level = Random::Int(config.level.min, config.level.max + 1);
    wild.end = _server.schedule.Elapsed() + Random::Float(config.lifetime / 2, config.lifetime * 1.5f);
    wild.written = Wire::Written(Wire::Text(wild.told, WildKibbo::kKeys));
    Tell({ES_ROOM_WILD_KIBBO_ADDED, wild.written});
    wildKibboies.push_back(std::move(wild));
}

void Room::AddPickup() {
    std::vector<int> weights;
    for (const auto& content : world.pickups.contents) weights.push_back(content.weight);
    const int drawn = RandomIndexFromContentSum(weights);
    if (drawn < 0 || world.pickups.placements.empty()) return;
    // A pickup has no end: Tend leaves it alone, and it lies there until RemovePickup.
    Pickup pickup;
    pickup.told.netId = Secret::NewId();
    pickup.told.SetContents(world.pickups.contents[static_cast<std::size_t>(drawn)].rewards);
    pickup.told.placementData = MPNodePlacementData(FreePlace(world.pickups.placements));
    pickup.written = Wire::Written(Wire::Text(pickup.told.Give()));
    Tell({ES_ROOM_PICKUP_ADDED, pickup.written});
    pickups.push_back(std::move(pickup));
}
