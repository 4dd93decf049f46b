#pragma once

#include "content/multiplayer/MPMovingKibbosData.h"
#include "net/wire/MovingKibbos.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Till.h"
#include "server/battle/Battles.h"
#include "server/events/Calendar.h"

class RoamingBattle;

// A rare Kibbo that has got away and hops from world to world: "roaming" in events.json. Whoever buys a pass may go after
// it. Players of one shard find it at the same places, but everybody fights and wins one of their own.
class RoamingKibbos {
public:
    explicit RoamingKibbos(GameServer& server);

    // What the fight has brought: the Kibbo itself, or a weaker one to try again.
    RewardList FightEnded(const std::string& playerId, const KibboData& kibbo, bool hasWon);

private:
    struct Mode {
        MPMovingKibbosModeData told;
        int levels_above_best = 0, highest_level = 100;  // of the Kibbo, by the strongest one that its hunter has

        template <class Self, class Visit>
        static void Fields(Self& self, Visit&& visit) {
            MPMovingKibbosModeData::Fields(self.told, visit);
            visit("levels_above_best", self.levels_above_best);
            visit("highest_level", self.highest_level);
        }
    };
    struct Hideouts {
        std::string world_id;
        std::vector<Coord> cells;
        WIRE_FIELDS(world_id, cells)
    };
    struct Settings {
        double cycle_minutes = 10;
        bool maintenance = false;
        std::vector<std::string> kibbos;  // one each time, in turns
        Mode easy, hard;
        std::vector<Hideouts> hideouts;
        WIRE_FIELDS(cycle_minutes, maintenance, kibbos, easy, hard, hideouts)
    };
    struct Pass {
        std::string event_id, mode_id, shard_id;
        std::vector<std::string> worlds;  // where the Kibbo goes
        int level = 1;                    // the Kibbo's, as what follows
        KibboVariant variant = KibboVariant::Normal;
        int health = 0, wounded_in = -1;  // what the last fight left of it, until it moves on
        bool has_won = false;
        WIRE_FIELDS(event_id, mode_id, shard_id, worlds, level, variant, health, wounded_in, has_won)
    };
    struct Place {
        std::string world;
        Coord cell;
    };

    EventListResponse OnGetMovingKibbos(Session& session, const GetMovingKibbos&);
    PurchasePassResponse OnBuyPass(Session& session, const BuyMovingKibbosPass& request);
    Nothing OnFight(Session& session, const FightMovingKibbo& request);

    void PhaseBegan(const Calendar::Stage& stage);
    bool IsRunning() const;
    MPMovingKibbosData Told() const;
    const Mode* ModeOf(const std::string& modeId) const;
    // Null for a player without one for the event that runs.
    const Pass* PassOf(const std::string& playerId);
    Pass NewPass(const std::string& playerId, const Mode& mode) const;

    // The Kibbo stays somewhere for a cycle. They are counted from the event's beginning.
    double BeginOfCycle(int cycle) const;
    int Cycle() const;
    Place PlaceIn(const Pass& pass, int cycle) const;
    // Once for each move, as long as anybody follows it.
    void AwaitMove(int cycle);
    void TellHunters(std::string_view event, int cycle);
    TeleportMessage Told(const Pass& pass, int cycle) const;
    void EndFights();

    static constexpr double kWarning = 10, kJourney = 5;  // seconds before and after it leaves

    GameServer& _server;
    Battles& _battles;
    Players& _players;
    Till& _till;
    Settings _settings;
    Calendar _calendar;
    PlayerTable<Pass> _passes;  // by player, held by the event
    std::map<std::string, std::shared_ptr<RoamingBattle>> _fights;  // by player
    Schedule::Plan _move, _clockWatch;
};
