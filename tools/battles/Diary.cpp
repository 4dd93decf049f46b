/*
 * Plays careers one by one, sorts what happens into pages of half an hour, and prints averages
 * from them. A Writer hears of each reported fight, closes the pages that the career's clock has
 * passed and adds the fight to the current one. The pages belong to the Diary and are shared by
 * its careers, which is why they hold sums that Print divides. Earnings and purchases come as
 * running totals, so a page gets the difference since the last one was closed.
 */
#include "tools/battles/Diary.h"

#include <algorithm>
#include <cstdio>

#include "profile/PlayerDefs.h"

// Follows one career.
class Diary::Writer {
public:
    Writer(Diary& diary, std::uint32_t seed)
        : _diary(diary), _career(seed, [this](const Career::Fight& fight) { Hear(fight); }) {}

    void Play(int badges) {
        // Goes badge by badge, because the story can only be checked between two calls. With 10
        // badges asked for and the story still open, it plays on to 11, 12 and further.
        for (int next = 2; next <= badges || !PlayerDefs::IsCouncilStoryComplete(); ++next) _career.PlayTo(next);
    }

private:
    void Hear(const Career::Fight& fight) {
        // The clock already includes this fight, so it lands on the page in which it ends.
        // Unreported tournament fights can make the clock jump: from page 0 to 3700 seconds, the
        // pages ending at 1800 and 3600 are both closed.
        const double now = _career.secondsPlayed();
        while (now >= (_index + 1) * kHalfHour) EndHalfHour();
        // Fetched after the loop, since closing pages moves _index, and growing the vector would
        // leave an older reference dangling.
        HalfHour& page = Page();
        const Errands::Books& books = _career.books();
        // Evolutions and wishes aren't part of a fight, so growth in town shows only as a higher
        // total at the next one.
        const int grownInTown = books.evolutions + books.wishes;
        if (fight.levelsGained + fight.attacksLearned > 0 || grownInTown > _grownInTown) {
            // Counted on the page where the pause ends, even if it began on an earlier one.
            // Exactly ten minutes isn't long yet.
            const double pause = now - _lastGrowth;
            page.longPauses += pause > kLongPause;
            page.longestPause = std::max(page.longestPause, pause);
            _lastGrowth = now;
        }
        _grownInTown = grownInTown;
        page.levels += fight.levelsGained;
        page.attacks += fight.attacksLearned;
        if (fight.opponent == eTrainerType::DEFAULT || fight.opponent == eTrainerType::GYM_LEADER) {
            ++page.trainers;
            page.trainersWon += fight.isWon();
            page.trainerSeconds += fight.seconds;
            page.trainerTaps += fight.taps;
            page.tooLong += fight.seconds > 60;
        }
        if (fight.opponent == eTrainerType::COUNCIL_MEMBER) {
            // The fight is reported before it is rewarded, so the number of defeated members is
            // the index of this one: with two defeated it is index 2, the third.
            Member& member = _diary._council[static_cast<std::size_t>(PlayerDefs::DefeatedCouncilMembers())];
            ++member.fought;
            member.won += fight.isWon();
            member.levelsAhead += fight.bestLevel - fight.enemyLevel;
            // Only victories add here, because Print divides by the battles won.
            member.standing += fight.isWon() ? fight.standing : 0;
        }
    }

    HalfHour& Page() {
        auto& pages = _diary._halfHours;
        if (_index >= pages.size()) pages.resize(_index + 1);
        return pages[_index];
    }

    void EndHalfHour() {
        HalfHour& page = Page();
        const KibboList& party = PlayerDefs::CurrentParty();
        const Errands::Books& books = _career.books();
        int best = 0, all = 0;
        for (const auto& member : party) {
            best = std::max(best, member->level);
            all += member->level;
        }
        ++page.careers;
        page.badges += PlayerDefs::BadgeCount();
        page.bestLevel += best;
        // Adds the growth since the last page and keeps the new best in one go: 12 after 9 adds 3.
        page.bestLevels += best - std::exchange(_best, best);
        page.teamLevel += static_cast<double>(all) / static_cast<double>(party.size());
        page.coins += PlayerDefs::CoinCount();
        page.coupons += PlayerDefs::CouponCount();
        page.coinsEarned += books.coinsEarned - _before.coinsEarned;
        page.couponsEarned += books.couponsEarned - _before.couponsEarned;
        page.capsules += books.capsules - _before.capsules;
        page.greatCapsules += books.greatCapsules - _before.greatCapsules;
        // Adds 1 when the total hasn't moved, otherwise 0.
        page.withoutCapsule += books.capsules == _before.capsules;
        page.wishes += books.wishes - _before.wishes;
        page.evolutions += books.evolutions - _before.evolutions;
        // After all the differences, as it is what the next page is measured against.
        _before = books;
        ++_index;
    }

    Diary& _diary;
    Errands::Books _before;
    std::size_t _index = 0;
    double _lastGrowth = 0;
    int _grownInTown = 0, _best = 5;
    // Declared last, so that what Hear uses is initialised before the career that calls it.
    Career _career;
};

void Diary::Play(int careers, int badges) {
    // The seeds count from 1, so a larger number of careers repeats the smaller one and adds to
    // it. Each Writer is gone before the next replaces the player.
    for (int seed = 1; seed <= careers; ++seed) Writer(*this, static_cast<std::uint32_t>(seed)).Play(badges);
}

void Diary::Print() const {
    std::printf(
        "\nBy half hours of play, for one career: what came in and what was bought; how many of 100 careers got no\n"
        "capsule; how long a battle with a trainer takes who is hurried along, and how many of 100 take more than a\n"
        "minute; what grew, and how often in 100 half hours nothing did for ten minutes.\n\n"
        "hours badges | best team | coins earned wishes | coupons earned capsules great  none |  won   s taps  long |"
        " levels best attacks evolutions  pauses longest\n");
    for (std::size_t index = 0; index < _halfHours.size(); ++index) {
        const HalfHour& page = _halfHours[index];
        // Careers end at different times, so late pages rest on few of them; the table stops at
        // the first with fewer than five.
        if (page.careers < 5) break;
        const double percent = 100.0 / page.careers;
        // The first column is the end of the page in hours, 0.5 for index 0. The last isn't an
        // average but the longest pause of all careers, in minutes.
        std::printf("%5.1f %6.1f | %4.0f %4.0f | %5.0f %6.0f %6.1f | %7.1f %6.1f %8.1f %5.2f %5.0f | %4.0f %3.0f %4.0f"
                    " %5.0f | %6.1f %4.1f %7.1f %10.1f %7.0f %4.0f min\n",
                    (static_cast<double>(index) + 1) / 2, page.Each(page.badges), page.Each(page.bestLevel),
                    page.Each(page.teamLevel), page.Each(page.coins), page.Each(page.coinsEarned),
                    page.Each(page.wishes), page.Each(page.coupons), page.Each(page.couponsEarned),
                    page.Each(page.capsules), page.Each(page.greatCapsules), page.withoutCapsule * percent,
                    page.EachTrainer(100 * page.trainersWon), page.EachTrainer(page.trainerSeconds),
                    page.EachTrainer(page.trainerTaps), page.EachTrainer(100 * page.tooLong), page.Each(page.levels),
                    page.Each(page.bestLevels), page.Each(page.attacks), page.Each(page.evolutions),
                    page.longPauses * percent, page.longestPause / 60);
    }
    std::printf(
        "\nThe council: battles won in %%, how many levels the player's best creature is ahead, and how many of the "
        "team\n"
        "still stand after a victory\n");
    for (std::size_t number = 0; number < _council.size(); ++number) {
        const Member& member = _council[number];
        // Also keeps the divisions below from dividing by zero, as a victory implies a fight.
        if (member.won < 1) continue;
        // Whole percent, rounded down: 5 of 8 give 62.
        std::printf("%zu %6d %6.1f %6.1f\n", number + 1, 100 * member.won / member.fought,
                    member.levelsAhead / member.fought, static_cast<double>(member.standing) / member.won);
    }
}
