/*
 * Deals out daily and weekly challenges, counts the progress on them and pays their rewards.
 * BookOf is the way to a player's current book: on the first visit of a day it drops what is over,
 * deals anew and counts the login, and listing, claiming and the player's details all go through
 * it. Progress arrives by the hook on Deeds, which ends in Count, while CountBattle reports to
 * Deeds what a battle came to. Claims are marked in the book along with the reward, so that a
 * repeated one can be answered again.
 */
#include "server/shops/Challenges.h"

#include "engine/core/Choice.h"
#include "server/core/Secret.h"

static const Service<Challenges> challengesService;

static double PeriodOf(bool isDaily) { return isDaily ? Schedule::kDay : Schedule::kWeek; }
// Midnight, or that before a Monday.
static double EndOfPeriod(double now, bool isDaily) {
    const double start = isDaily ? 0 : Schedule::kFirstMonday;
    // Always later than now: 2.3 days gives the end of day 3, and exactly 3 days gives 4. Weeks
    // are counted from the first Monday instead of from zero.
    return start + (std::floor((now - start) / PeriodOf(isDaily)) + 1) * PeriodOf(isDaily);
}

Challenges::Challenges(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _deeds(server.Get<Deeds>()),
      _daily(server.Config("rules").As<Rules>("/challenges/daily")),
      _weekly(server.Config("rules").As<Rules>("/challenges/weekly")),
      _books(server, "challenges") {
    server.Answer(this, &Challenges::OnList);
    server.Answer(this, &Challenges::OnClaim);
    _deeds.OnDeed([this](const std::string& playerId, eChallengeTagType deed, int amount,
                                      const std::string& which) { Count(playerId, deed, amount, which); });
    server.Get<Battles>().OnEnd([this](const auto& battle, const Side& player, auto outcome, const auto& told) {
        CountBattle(battle, player, outcome, told);
    });
    _players.OnDetails([this](const std::string& playerId, MPPlayerData& told) {
        // Goes through BookOf, so asking for the details is itself a visit: it can renew the book
        // and count the login of the day.
        told.challengeComplete = CanClaim(BookOf(playerId));
    });
}

// ---- What there is to do

const Challenges::Book& Challenges::BookOf(const std::string& playerId) {
    const double now = _server.schedule.Now(), today = std::floor(now / Schedule::kDay);
    const Book* known = _books.Find(playerId);
    // A book seen today is returned as it is, so the work below is done once a day at most.
    if (known && std::floor(known->lastVisit / Schedule::kDay) == today) return *known;
    Book& book = _books.ChangeOrAdd(playerId);
    const int level = _players.records.Find(playerId)->Level();
    // Before the login is counted, so that a challenge dealt just now gets today's login too.
    Renew(book, _daily, true, level);
    Renew(book, _weekly, false, level);
    // Has to be taken before lastVisit is overwritten. A new book has a lastVisit of 0 and so
    // counts as long away.
    const double daysAway = today - std::floor(book.lastVisit / Schedule::kDay);
    book.lastVisit = now;
    // The same day has returned above, so this is a clock that now shows an earlier day than the
    // last visit. No login is counted then.
    if (daysAway < 1) return book;
    // Last seen on day 10 and back on day 12 makes 2: the row falls to 0, and the count below
    // makes it 1. After a single day it goes on. Rows already completed keep their progress.
    if (daysAway > 1)  // the row is broken
        for (Given& challenge : book.challenges)
            if (challenge.data.challengeType == eChallengeTagType::DaysInARowLogin && !challenge.isClaimed &&
                challenge.data.progress < challenge.data.target)
                challenge.data.progress = 0;
    Count(playerId, eChallengeTagType::DaysInARowLogin, 1, "");
    return book;
}

void Challenges::Renew(Book& book, const Rules& rules, bool isDaily, int playerLevel) {
    const double now = _server.schedule.Now(), end = EndOfPeriod(now, isDaily);
    std::vector<eChallengeTagType> before;
    // Removes what is over, except that a finished and unclaimed challenge stays for one more
    // period. A daily one that ended with day 4 and is looked at on day 5 becomes a leftover until
    // the end of day 5, and goes after that. The kind is noted in either case, for the choice
    // below.
    std::erase_if(book.challenges, [&](Given& challenge) {
        if (challenge.data.isDaily != isDaily ||
            _server.schedule.IsToCome(challenge.data.endTime.seconds, PeriodOf(isDaily))) return false;
        before.push_back(challenge.data.challengeType);
        const bool isWaiting = challenge.data.progress >= challenge.data.target && !challenge.isClaimed;
        if (!isWaiting || challenge.isLeftover) return true;
        challenge.isLeftover = true;
        challenge.data.endTime = Wire::Moment(end);
        return false;
    });
    const auto isCurrent = [&](const Given& challenge) {
        return challenge.data.isDaily == isDaily && !challenge.isLeftover;
    };
    // Challenges are dealt as a whole set, so one that still runs means there is nothing to deal.
    // Leftovers do not count, and a player can hold them on top of the new set.
    if (std::ranges::any_of(book.challenges, isCurrent)) return;

    std::vector<const Task*> tasks;
    for (const Task& task : rules.tasks)
        if (task.player_level <= playerLevel) tasks.push_back(&task);
    // Shuffled first, then split without disturbing that order: if A, B, C come up and B has just
    // ended, the order is A, C, B. Kinds that have just ended are thus a last resort, not
    // forbidden.
    Shuffle(tasks);
    std::ranges::stable_partition(
        tasks, [&](const Task* task) { return std::ranges::find(before, task->tag) == before.end(); });
    std::vector<std::string> groups;
    for (const Task* task : tasks) {
        if (std::ssize(groups) >= rules.count) break;
        // With a count of 3 and tasks of the groups x, x and y, only two are dealt.
        if (std::ranges::find(groups, task->group) != groups.end()) continue;
        groups.push_back(task->group);
        const MPRewardData reward(eRewardSource::CHALLENGE, task->reward);
        Given& challenge = book.challenges.emplace_back();
        challenge.group = task->group;
        challenge.data = {.id = Secret::NewId(),
                          .challengeType = task->tag,
                          .tagID = PickRandom(task->which),
                          .target = task->target,
                          .rewardType = reward.type,
                          .rewardId = reward.id.value_or(""),
                          .rewardAmount = reward.amountOffered,
                          .isDaily = isDaily,
                          .endTime = Wire::Moment(end)};
    }
}

Wire::Value Challenges::Told(const Given& challenge) const {
    // A copy, so that the cooldown is told but does not get into the book.
    MPChallengeData told = challenge.data;
    if (challenge.isClaimed) told.cooldownExpires = told.endTime.seconds;  // then there is another one
    return Wire::Write(told);
}

std::vector<Wire::Value> Challenges::OnList(Session& session, const GetChallenges&) {
    std::vector<Wire::Value> told;
    for (const Given& challenge : BookOf(session.playerId).challenges) told.push_back(Told(challenge));
    return told;
}

// ---- Doing it

void Challenges::CountBattle(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                             const MPBattleTurnOpponentData& told) {
    using enum eMPBattleTurnResult;
    const Side& other = battle.OtherThan(player);
    const std::string& species = other.current().id;
    // A wild Kibbo that has left ends the battle without being beaten, so a win counts as one only
    // if it stayed or was caught.
    const bool hasCaught = battle.HasCaught(player, outcome), hasEscaped = !other.isPlayer() && other.hasLeft;
    if (outcome != RUN && battle.Worth() > 0)
        _deeds.Fought(player.netId, battle.type, hasCaught || (outcome == WIN && !hasEscaped), species);
    if (hasCaught) _deeds.Caught(player.netId, species);
    // The amount is the number of steps that brought rewards: three steps of which two have some
    // count as 2.
    if (const auto& xp = told.playerXpData)
        _deeds.Did(player.netId, eChallengeTagType::PlayerLevelUp,
                   static_cast<int>(
                       std::ranges::count_if(xp->increments, [](const auto& step) { return !step.rewards.empty(); })));
}

void Challenges::Count(const std::string& playerId, eChallengeTagType deed, int amount, const std::string& which) {
    // Deeds do not open a book; only BookOf does that.
    if (!_books.Find(playerId)) return;
    const double now = _server.schedule.Now();
    bool isAnyDone = false;
    for (Given& challenge : _books.Change(playerId).challenges) {
        MPChallengeData& data = challenge.data;
        // The book is renewed by visits, not by the clock, so challenges that are over can still
        // lie in it and must not advance. Passing over the finished ones also keeps the push below
        // to the moment when a target is reached.
        if (data.challengeType != deed || data.progress >= data.target || data.endTime.seconds <= now) continue;
        // A challenge without a tagID takes the deed whatever it was done with.
        if (!data.tagID.empty() && data.tagID != which) continue;
        // Cut at the target: 4 of 5 and another 3 is 5.
        data.progress = std::min(data.target, data.progress + amount);
        isAnyDone |= data.progress == data.target;
    }
    if (isAnyDone) _server.Push(playerId, {ES_CHALLENGE_COMPLETE, Wire::Value::object()});
}

bool Challenges::CanClaim(const Book& book) const {
    return std::ranges::any_of(book.challenges, [](const Given& challenge) {
        return !challenge.isClaimed && challenge.data.progress >= challenge.data.target;
    });
}

ClaimChallengesResponse Challenges::OnClaim(Session& session, const ClaimChallenge& request) {
    // Called for what it does: challenges that are over are gone before the claim is looked up.
    BookOf(session.playerId);
    Book& book = _books.Change(session.playerId);
    const auto found =
        std::ranges::find(book.challenges, request.challenge_id, [](const Given& each) { return each.data.id; });
    if (found == book.challenges.end() || found->data.progress < found->data.target) throw Refusal{"FAILED"};
    // Only the first claim gives anything. A later one finds the flag set and gets the stored
    // reward recalled, so asking twice does not pay twice.
    if (!std::exchange(found->isClaimed, true)) {
        const MPChallengeData& data = found->data;
        const MPRewardData reward(eRewardSource::CHALLENGE, data.rewardType, data.rewardAmount,
                                  data.rewardId.empty() ? std::nullopt : std::optional(data.rewardId));
        found->reward = _rewards.Give(session.playerId, reward).Give();
    }
    return {CanClaim(book), Told(*found), _rewards.Recall(session.playerId, found->reward)};
}
