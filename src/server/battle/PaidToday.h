/*
 * Keeps, for each player, how many times each thing was counted on the day of the last count.
 * Nothing is reset when the day changes: TimesOf reads a record of another day as zero, and the
 * next Count clears it.
 */
#pragma once

#include "server/accounts/PlayerTable.h"

// How often players have been paid today for what soon pays less: victories, and battles with one opponent.
class PaidToday {
public:
    explicit PaidToday(GameServer& server) : _server(server), _days(server, "paid_day") {}

    int TimesOf(const std::string& playerId, const std::string& what) {
        const Day* day = _days.Find(playerId);
        if (!day || day->day != Today()) return 0;
        const auto known = std::ranges::find(day->paid, what, &Paid::what);
        return known == day->paid.end() ? 0 : known->times;
    }
    void Count(const std::string& playerId, const std::string& what) {
        Day& day = _days.ChangeOrAdd(playerId);
        // Stores today and compares the day it replaces: a record of day 20000 counted on day
        // 20001 loses its old counts, and one of the same day keeps them.
        if (std::exchange(day.day, Today()) != Today()) day.paid.clear();
        auto known = std::ranges::find(day.paid, what, &Paid::what);
        if (known == day.paid.end()) known = day.paid.insert(known, {what});
        ++known->times;
    }

private:
    struct Paid {
        std::string what;
        int times = 0;
        WIRE_FIELDS(what, times)
    };
    struct Day {
        int day = 0;  // since 1970
        std::vector<Paid> paid;
        WIRE_FIELDS(day, paid)
    };
    int Today() const { return static_cast<int>(_server.schedule.Now() / Schedule::kDay); }

    GameServer& _server;
    PlayerTable<Day> _days;  // by player
};
