/*
 * Lets pairs of simulated players fight and checks that both sides see the same battle. Meet has
 * to come first and brings the pairs into their rooms on the caller's thread, group by group;
 * Fight then runs each group on a thread of its own. Both players of a pair belong to one group's
 * context, so a duel can work with both without a lock. Errors from all threads meet in Report,
 * and each pair's delays are merged once the threads have ended.
 */
#include "tools/crowd/CrowdDuels.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <cstdio>
#include <random>
#include <thread>

#include "engine/core/Guid.h"

namespace asio = boost::asio;

static constexpr double kPingEvery = 4;  // seconds

CrowdDuels::CrowdDuels(unsigned short port, int pairs) {
    for (int i = 0; i < CrowdPlayer::kGroups; ++i) _groups.push_back(std::make_unique<Group>());
    for (int i = 0; i < pairs; ++i) {
        Group& group = *_groups[static_cast<std::size_t>(i % CrowdPlayer::kGroups)];
        group.pairs.push_back(std::make_unique<Pair>(group.context, port));
    }
}

void CrowdDuels::Report(const std::string& what) {
    // The lock keeps messages from several threads apart. Only the first five are printed, but
    // each one counts, and Meet stops waiting as soon as there is one.
    const std::lock_guard lock(_reporting);
    if (failures++ < 5) std::fprintf(stderr, "%s\n", what.c_str());
}

// One after the other: rooms have an even number of places, so nobody is parted from their partner.
void CrowdDuels::Meet() {
    const std::string crowd = "D" + NewGuid().substr(0, 6) + "-";
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        Group& group = *_groups[i];
        asio::co_spawn(group.context, Meet(group, crowd + std::to_string(i) + "-"), [this](std::exception_ptr error) {
            if (error) Report("not everybody has come");
        });
        group.context.restart();
        // Players enter in order, so when the last pair's second player has a room, the whole
        // group has come. run_one lets the loop stop there even if the context still has work. A
        // group without pairs, as when there are fewer pairs than groups, is passed over.
        while (!group.pairs.empty() && group.pairs.back()->players[1].room.room_id.empty() && failures == 0)
            group.context.run_one();
    }
}

CrowdPlayer::Task<void> CrowdDuels::Meet(Group& group, std::string crowd) {
    int number = 0;
    for (const auto& pair : group.pairs) {
        for (CrowdPlayer& player : pair->players) {
            ++number;
            // The group's index is already part of the prefix, so these numbers may start at 1 in
            // each group. Partners get neighbouring ones, 1 and 2, then 3 and 4.
            co_await player.Enter(crowd + std::to_string(number));
            co_await player.Ask(Ping{player.sessionId, "PRE_AD"});  // nothing more until all have come
        }
    }
}

void CrowdDuels::Fight(int count, double pause) {
    std::vector<std::jthread> threads;
    for (const auto& group : _groups) {
        threads.emplace_back([&] {
            // A plain number will do, since the handlers that lower it run on this same thread.
            std::size_t left = group->pairs.size();
            for (const auto& pair : group->pairs) {
                asio::co_spawn(group->context, Fight(*pair, count, pause), [&, this](std::exception_ptr error) {
                    // Lowered for a failed pair too; otherwise the loop below would wait for it
                    // for ever.
                    --left;
                    try {
                        if (error) std::rethrow_exception(error);
                    } catch (const std::exception& exception) {
                        Report(exception.what());
                    }
                });
            }
            // The loop after this ends with the last pair's battles and not when the context runs
            // out of work, so anything else still pending there doesn't hold it up.
            group->context.restart();
            while (left > 0) group->context.run_one();
        });
    }
    // Joins the threads. Only after that may the pairs' delays be read here.
    threads.clear();
    for (const auto& group : _groups)
        for (const auto& pair : group->pairs) delays.insert(delays.end(), pair->delays.begin(), pair->delays.end());
    std::ranges::sort(delays);
}

CrowdPlayer::Task<void> CrowdDuels::Fight(Pair& pair, int count, double pause) {
    // An exception in one battle ends the rest of this pair's battles, while other pairs fight on.
    for (int i = 0; i < count; ++i) co_await Duel(pair, pause);
}

CrowdPlayer::Task<void> CrowdDuels::Duel(Pair& pair, double pause) {
    auto& [first, second] = pair.players;
    co_await first.Ask(CreateBattleInvite{second.playerId, "PvP"});
    // The answer needs the token that comes with the invitation, so the second player has to hear
    // it first.
    const Wire::Value invite = co_await second.Hear(ES_BATTLE_INVITE_RECEIVED);
    co_await second.Ask(AnswerBattleInvite{invite["token"], true});
    co_await pair.first.Begin();
    co_await pair.second.Begin();
    while (!pair.first.isOver()) {
        thread_local std::minstd_rand chance(std::random_device{}());
        // Between half the pause and one and a half: a pause of 2 means 1 to 3 seconds. This keeps
        // the pairs from moving in step.
        co_await Rest(pair, pause * std::uniform_real_distribution(.5, 1.5)(chance));
        co_await pair.first.MoveAtRandom();
        co_await pair.second.MoveAtRandom();
        co_await pair.first.HearResult();
        // Measured from the second player's choice, the later of the two, until the first has
        // heard the result. It is taken before the second one's result is awaited, so that wait
        // isn't included.
        const auto delay = std::chrono::steady_clock::now() - pair.second.chosenAt;
        pair.delays.push_back(std::chrono::duration<float, std::milli>(delay).count());
        co_await pair.second.HearResult();
        ++turns;
        // Compared in both directions; an empty text means that the two agree.
        const std::string seen = pair.first.DifferencesFrom(pair.second) + pair.second.DifferencesFrom(pair.first);
        if (!seen.empty()) Report(seen);
    }
    // The loop above asks only the first player whether it is over, so the second is checked here.
    if (!pair.second.isOver()) Report("one of them fights on");
    const std::string mistakes = co_await pair.first.Mistakes() + co_await pair.second.Mistakes();
    if (!mistakes.empty()) Report(mistakes);
    // Reached only by a battle played to its end; one broken off by an exception leaves its turns
    // counted but not itself.
    ++battles;
}

// Their games tell the server meanwhile that they are still there.
CrowdPlayer::Task<void> CrowdDuels::Rest(Pair& pair, double seconds) {
    asio::steady_timer timer(co_await asio::this_coro::executor);
    // Sleeps until the end or the next ping, whichever is nearer. With 6 seconds to rest and a
    // ping due in 2, it wakes after 2, pings and sleeps the rest. nextPing belongs to the pair, so
    // the interval runs on across short rests, and its starting value of 0 makes the first rest
    // ping at once.
    for (const double end = CrowdPlayer::Now() + seconds;;) {
        if (CrowdPlayer::Now() >= pair.nextPing) {
            pair.nextPing = CrowdPlayer::Now() + kPingEvery;
            for (CrowdPlayer& player : pair.players) co_await player.Ask(Ping{player.sessionId, "DEFAULT"});
        }
        if (CrowdPlayer::Now() >= end) co_return;
        timer.expires_after(std::chrono::duration_cast<std::chrono::steady_clock::duration>(
            std::chrono::duration<double>(std::min(end, pair.nextPing) - CrowdPlayer::Now())));
        co_await timer.async_wait(asio::use_awaitable);
    }
}
