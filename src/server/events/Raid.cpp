/*
 * Works out from the time how much the helpers have hurt a boss and what health is left. HitsBy
 * turns time into a number of hits, HelpersDamage turns these into damage, and HealthLeft takes
 * that and the players' damage from the start value. Nothing here changes the raid.
 */
#include "server/events/Raid.h"

#include <numeric>

int Raid::HitsBy(const RaidRules::Helpers& helpers, double time) const {
    if (beaten > 0) time = std::min(time, beaten);
    static constexpr double kRounded = 1e-3;  // seconds: at the very time of a hit it has been dealt
    // With 200 hits over 1000 seconds, 500 seconds in gives 100 hits, and NextHit gives second
    // 505. Without kRounded that time could fall just before the hit, and the loop in Raids::Tend
    // would get the same time again and again.
    const double part = std::clamp((time + kRounded - begins) / (ends - begins), 0., 1.);
    return static_cast<int>(part * helpers.hits);
}

double Raid::NextHit(const RaidRules::Helpers& helpers, double time) const {
    return begins + (HitsBy(helpers, time) + 1) * (ends - begins) / helpers.hits;
}

// They take turns, each time in another order.
std::vector<int> Raid::HelpersDamage(const RaidRules::Helpers& helpers, double time) const {
    const auto count = static_cast<int>(helpers.names.size());
    std::vector<int> damage(helpers.names.size());
    if (count == 0) return damage;
    const int total = std::accumulate(helpers.names.begin(), helpers.names.end(), 0,
                                      [](int sum, const auto& helper) { return sum + helper.strength; });
    const int hits = HitsBy(helpers, time), rounds = std::max(helpers.hits / count, 1);
    for (int i = 0; i < count; ++i) {
        const auto& strength = helpers.names[static_cast<std::size_t>((i + number) % count)].strength;
        // With 200 hits and 3 helpers, rounds is 66. At the end the first two would have 67; the
        // cap holds them to 66, so together they stay within their share of the health.
        const int done = std::min(hits / count + (i < hits % count), rounds);
        damage[static_cast<std::size_t>(i)] = static_cast<int>(helpers.share * static_cast<float>(health) *
                                                               static_cast<float>(strength * done) /
                                                               (static_cast<float>(total) * static_cast<float>(rounds)));
    }
    return damage;
}

int Raid::HealthLeft(const RaidRules::Helpers& helpers, double time) const {
    if (beaten > 0) return 0;
    const std::vector<int> hurt = HelpersDamage(helpers, time);
    return std::max(0, health - damage - std::accumulate(hurt.begin(), hurt.end(), 0));
}
