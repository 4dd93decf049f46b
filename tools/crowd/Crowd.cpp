/*
 * Puts load on a server with many simulated players and collects how long answers and positions
 * take. The players are dealt out to groups, each with its own io_context; Run starts one thread
 * for each group and spawns one coroutine for each member, and returns when they have ended.
 * Register comes before Live, which reads the players' ids before anybody signs in. During a run
 * each member writes to delays of its own, and Live merges them after the threads are gone. What
 * threads do share is atomic, or is only read while they run, like _byId and the measured span.
 */
#include "tools/crowd/Crowd.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <cstdio>
#include <random>

#include "content/WalkingPace.h"
#include "engine/core/Guid.h"
#include "net/wire/Friends.h"

namespace asio = boost::asio;

static constexpr double kStep = 1 / WalkingPace::kWalking;  // seconds from cell to cell
static constexpr int kStepsPerQuestion = 25;
static constexpr int kStepsPerPing = 25;
static constexpr int kWorlds = 7;
static constexpr int kQuestionsPerJourney = 24;  // every two minutes to another world
static constexpr double kArrival = 0.4;    // of the time: until all have come, nothing is measured
static constexpr double kRush = 2;  // seconds

static const std::array<std::string, 2> kAvatars{"AvatarZorvDefault", "AvatarWizard"};

// A time already past gives a wait of zero, so somebody who is late goes on at once.
static CrowdPlayer::Task<void> WaitUntil(double time) {
    asio::steady_timer timer(co_await asio::this_coro::executor);
    timer.expires_after(std::chrono::duration_cast<std::chrono::steady_clock::duration>(
        std::chrono::duration<double>(std::max(0.0, time - CrowdPlayer::Now()))));
    co_await timer.async_wait(asio::use_awaitable);
}

// Sorts in place and takes the value at that share of the way, rounded down: 0.5 of five values is
// index 2, the middle one. The share must lie between 0 and 1; without values the answer is 0.
float Crowd::Delays::Of(float share) {
    if (milliseconds.empty()) return 0;
    std::ranges::sort(milliseconds);
    return milliseconds[static_cast<std::size_t>(share * static_cast<float>(milliseconds.size() - 1))];
}

Crowd::Crowd(unsigned short port, int players) {
    for (int i = 0; i < CrowdPlayer::kGroups; ++i) _groups.push_back(std::make_unique<Group>());
    for (int i = 0; i < players; ++i) {
        Group& group = *_groups[static_cast<std::size_t>(i % CrowdPlayer::kGroups)];
        // Held by pointer, so that the addresses kept in the groups and in _byId stay good while
        // _members grows.
        Member& member = *_members.emplace_back(std::make_unique<Member>());
        member.number = i;
        member.player = std::make_unique<CrowdPlayer>(group.context, port);
        group.members.push_back(&member);
    }
}

// The jthreads join when `threads` is destroyed, before Run returns. That is why the lambdas may
// hold `life` and the groups by reference.
void Crowd::Run(std::function<CrowdPlayer::Task<void>(Member&)> life) {
    std::vector<std::jthread> threads;
    for (const auto& group : _groups) {
        threads.emplace_back([&] {
            for (Member* member : group->members) {
                // Called when a member's life ends. An error hangs up that member alone, and the
                // others go on.
                asio::co_spawn(group->context, life(*member), [this, member](std::exception_ptr error) {
                    if (!error) return;
                    member->player->HangUp();
                    try {
                        std::rethrow_exception(error);
                    } catch (const std::exception& exception) {
                        // Each of these errors is counted, but only the first is printed.
                        if (failures++ == 0) std::fprintf(stderr, "%s\n", exception.what());
                    }
                });
            }
            // An earlier Run has left the context stopped, and without a restart run() would
            // return at once. The lives are spawned first, so there is work to do.
            group->context.restart();
            group->context.run();
        });
    }
}

double Crowd::Register() {
    const double start = CrowdPlayer::Now();
    // A new prefix for each call keeps the names apart from those of earlier crowds.
    const std::string crowd = "C" + NewGuid().substr(0, 8) + "-";
    Run([&](Member& member) {
        return member.player->Register(crowd + std::to_string(member.number), {kAvatars.begin(), kAvatars.end()});
    });
    return static_cast<double>(_members.size()) / (CrowdPlayer::Now() - start);
}

void Crowd::Live(double seconds) {
    // Filled before the threads start and only read by them, so it needs no lock.
    for (const auto& member : _members) {
        if (const auto id = ReadGuid(member->player->playerId)) _byId[*id] = member.get();
    }
    const double end = CrowdPlayer::Now() + seconds;
    // Neither the rush at the door nor the one to it.
    _measuredFrom = CrowdPlayer::Now() + seconds * kArrival + kRush;
    // For 100 seconds the span runs from 42 s (40 for the arrival and 2 for the rush) to 98 s.
    _measuredUntil = end - kRush;
    Run([this, end](Member& member) { return Live(member, end); });
    for (const auto& member : _members) {
        for (auto [all, own] : {std::pair(&answers, &member->answers), std::pair(&positions, &member->positions)})
            all->milliseconds.insert(all->milliseconds.end(), own->milliseconds.begin(), own->milliseconds.end());
    }
}

void Crowd::Watch(Member& member) {
    // The delay runs from the moment the sender noted in toldAt until this member sees the
    // position. Sender and watcher may be on different threads, hence the atomic times.
    member.player->onSeen = [this, &member](const PositionRecord& record) {
        const auto sender = _byId.find(record.id);
        if (sender != _byId.end() && IsMeasured(CrowdPlayer::Now()))
            member.positions.milliseconds.push_back(
                static_cast<float>((CrowdPlayer::Now() - sender->second->toldAt[record.sequence]) * 1000));
    };
}

// The first world takes everybody.
static CrowdPlayer::Task<void> Join(CrowdPlayer& player, int world) {
    // The flag carries the refusal out of the handler, since co_await isn't allowed inside a catch
    // block.
    bool isIn = false;
    try {
        co_await player.Join(std::to_string(world));
        isIn = true;
    } catch (const Refused&) {
    }
    if (!isIn) co_await player.Join("1");
}

CrowdPlayer::Task<void> Crowd::Live(Member& member, double end) {
    // One generator for each thread, shared by the members of its group, so no lock is needed.
    thread_local std::minstd_rand chance(std::random_device{}());
    CrowdPlayer& player = *member.player;
    const double total = end - CrowdPlayer::Now();
    // Spreads the arrivals at random over the first 36 % of the time (.4 * .9), which leaves some
    // room before the measuring starts.
    co_await WaitUntil(CrowdPlayer::Now() +
                       total * kArrival * .9 * (static_cast<double>(chance()) / std::minstd_rand::max()));
    co_await player.SignIn();
    co_await Join(player, 1 + member.number % kWorlds);
    // About one member in fifty measures positions.
    if (chance() % 50 == 0) Watch(member);
    player.cell = {36, 30};
    // A random start, so that members don't all ping and ask at the same moment.
    int step = static_cast<int>(chance() % kStepsPerQuestion);
    // `next` grows by a fixed step and not from the time of waking, so small delays don't add up;
    // after a slow answer the member catches up without waiting.
    for (double next = CrowdPlayer::Now(); next < end; next += kStep, ++step) {
        co_await WaitUntil(next);
        // Noted before Walk sends anything, so the time is there when a watcher looks it up.
        member.toldAt[player.sequence()] = CrowdPlayer::Now();
        player.Walk(static_cast<eDirection>(1 + chance() % 4));
        if (step % kStepsPerPing == 0) co_await player.Ask(Ping{player.sessionId, "DEFAULT"});
        // Step 12 of 25 lies about halfway between two pings, which fall on step 0.
        if (step % kStepsPerQuestion == 12) co_await AskSomething(member, step / kStepsPerQuestion);
    }
    player.HangUp();
}

CrowdPlayer::Task<void> Crowd::AskSomething(Member& member, int turn) {
    CrowdPlayer& player = *member.player;
    // The member's number shifts the journeys, so that they don't all set out together. Member 5
    // leaves at turn 19: 5 + 19 = 24, which leads to world 2. Journeys return early and aren't
    // among the measured answers.
    if (const int journey = member.number + turn; journey % kQuestionsPerJourney == 0) {
        co_await player.Ask(LeaveRoom{});
        co_return co_await Join(player, 1 + journey / kQuestionsPerJourney % kWorlds);
    }
    const double start = CrowdPlayer::Now();
    // The remainders 4 and 5 share the default, so player details are asked for twice as often as
    // each of the others.
    switch ((member.number + turn) % 6) {
        case 0: co_await player.Ask(EmoteToRoom{"laughing"}); break;
        case 1: co_await player.Ask(SetActiveAvatar{kAvatars[static_cast<std::size_t>(turn % 2)]}); break;
        case 2: co_await player.Ask(GetFriends{}); break;
        case 3: co_await player.Ask(GetRoomDetails{}); break;
        default: co_await player.Ask(GetPlayerDetails{{"currency", "kibboies", "attacks", "decks", "items"}}); break;
    }
    if (IsMeasured(start))
        member.answers.milliseconds.push_back(static_cast<float>((CrowdPlayer::Now() - start) * 1000));
}
