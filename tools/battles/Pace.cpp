/*
 * Plays whole careers and sums up by number of badges how they went, then prints the sums beside
 * the goals. Play gives each career its own Reader, which hears of every fight and adds it to the
 * band of the badges held. PlayPlain repeats the same seeds in Career's default manner and keeps
 * only the scores against leaders. The sums grow over all careers and calls, so Print comes last.
 */
#include "tools/battles/Pace.h"

#include <algorithm>
#include <cstdio>

#include "content/ItemDefs.h"
#include "content/SignPostDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"

// Follows one career.
class Pace::Reader {
public:
    // The callback holds a pointer to this reader, so a reader must stay where it was made.
    Reader(Pace& pace, std::uint32_t seed)
        : _pace(pace), _career(
                           seed, [this](const Career::Fight& fight) { Hear(fight); }, Career::ePace::READING) {}

    void Play() { _career.PlayTo(kMostBadges); }

private:
    void Hear(const Career::Fight& fight) {
        // Finds the last band that begins at or below the badges: 7 badges lie before the band
        // from 8, so they belong to the one from 6. The clamp in the next line puts 0 badges into
        // the first band and 45 into the last, as the final entry of kBands only marks an end.
        const auto number = std::ranges::upper_bound(kBands, fight.badges) - std::begin(kBands) - 1;
        Band& band = _pace._bands[std::clamp<long>(number, 0, std::size(kBands) - 2)];
        const double now = _career.secondsPlayed();
        // The exchange gives the time of the previous fight and stores this one. Fights that end
        // at 100 and 160 add 60 seconds, so whatever was done between them counts as play too.
        band.seconds += now - std::exchange(_before, now);
        const int coupons = _career.books().couponsEarned;
        band.coupons += coupons - std::exchange(_coupons, coupons);
        // The news is dated to the start of the fight, hence the subtraction.
        LookForNews(band, fight, now - fight.seconds);
        // Noted before counting, so the species of this fight are among those met within the hour.
        // The count is added for each battle, and Print divides by the battles to get the average.
        for (const std::string& species : fight.species) _lastMet[species] = now;
        ++band.battles;
        band.species += static_cast<int>(
            std::ranges::count_if(_lastMet, [now](const auto& met) { return now - met.second < kHour; }));

        const bool isTrainer = fight.opponent == eTrainerType::DEFAULT;
        const bool isLeader = fight.opponent == eTrainerType::GYM_LEADER;
        const bool isCouncil = fight.opponent == eTrainerType::COUNCIL_MEMBER;
        // A defeat by a council member costs no world, so it is left out.
        band.worldsLost += !isCouncil && !fight.isWon();
        if (isTrainer) {
            ++band.trainers;
            band.trainerSeconds += fight.seconds;
            band.briefTrainers += fight.seconds < kBrief;
            band.longTrainers += fight.seconds > kLong;
            band.costlyTrainers += fight.fallen > 0;
        }
        if (isLeader) {
            ++band.leaders;
            band.leadersBeaten += fight.isWon();
            band.leaderSeconds += fight.seconds;
            // Every attempt counts, so a leader beaten at the second try leaves 50 % for that
            // career.
            _pace._leadersByBadge[fight.badges].Count(fight);
        }
        if (fight.wantsToCatch) {
            ++band.hunts;
            band.caught += fight.outcome == eBattleOutcomeType::WILD_KIBBO_CAUGHT;
        }
        if (isCouncil && PlayerDefs::NextCouncilMember() == PlayerDefs::kMaxCouncilMembers)
            _pace._lastBattle.Count(fight);
    }

    // What players notice as new: whom they meet or own, what they find and what shops have, what their Kibbos learn,
    // who has something for them to do, and what the sign says that stands on the way to each trainer.
    void LookForNews(Band& band, const Career::Fight& fight, double now) {
        const std::size_t known = _known.size();
        // The prefix keeps kinds of news about one id apart: seeing a species, and later owning
        // it, are two entries. Known ids change nothing in the set.
        const auto learn = [this](const std::string& id, const char* how = "") { _known.insert(how + id); };
        const PlayerSaveData& player = SaveDataController::Get().player;
        for (const std::string& species : player.seenKibboies) learn(species);
        for (const std::string& species : player.caughtKibboies) learn(species, "own ");
        for (const auto& [itemID, count] : player.items) learn(itemID);
        for (const std::string& itemID : ItemDefs::GetIDs({.purchaseBadgeLock = true})) learn(itemID, "buy ");
        learn(std::to_string(PlayerDefs::DefeatedCouncilMembers()), "wear what is earned by council member ");
        if (PlayerDefs::IsNextCouncilMemberReadyToBattle()) learn(PlayerDefs::NextCouncilMemberID());
        for (const std::string& quest : PlayerDefs::GetAvailableQuestIDs()) learn(quest);
        for (const auto& quest : player.completedQuests) learn(quest.id);
        if (PlayerDefs::DefeatedCouncilMembers() >= Career::kMembersBeforeTournaments) {
            learn(TournamentDefs::GetNextUncompleteEvent()->eventID);
        }
        if (fight.opponent == eTrainerType::DEFAULT) learn(SignPostDefs::GetListOfRandomPooledIDs(true).front());
        // New entries show in the size of the set alone. Several at once count as one piece of
        // news, and a learned attack counts although it is not in the set.
        if (_known.size() == known && fight.attacksLearned == 0) return;
        ++band.news;
        // Reached only when there is news, so a wait runs on through fights without any. News at
        // 1000 and then at 2000 seconds is a wait of 1000, longer than the 900 allowed.
        band.longWaits += now - std::exchange(_lastNews, now) > kLongWait;
    }

    Pace& _pace;
    std::set<std::string> _known;
    std::map<std::string, double> _lastMet;  // species, and when
    double _before = 0, _lastNews = 0;
    int _coupons = 0;
    // Declared last, so that the fields Hear works on exist before the career does and outlast it.
    Career _career;
};

void Pace::Play(int careers) {
    // A new Reader for each seed forgets what was known and met, while the bands in Pace go on
    // adding up.
    for (int seed = 1; seed <= careers; ++seed) Reader(*this, static_cast<std::uint32_t>(seed)).Play();
}

void Pace::PlayPlain(int careers) {
    for (int seed = 1; seed <= careers; ++seed) {
        Career(static_cast<std::uint32_t>(seed), [this](const Career::Fight& fight) {
            if (fight.opponent == eTrainerType::GYM_LEADER) _leadersOfThePlain[fight.badges].Count(fight);
        }).PlayTo(kMostBadges);
    }
}

void Pace::Print() const {
    std::printf(
        "For somebody who reads a message a second, by badges, with the goals beside it: what a battle takes in seconds;\n"
        "how many trainers in 100 take less than half a minute, more than two, and a Kibbo of the player's; leaders beaten,\n"
        "worlds lost and wild Kibbos caught when wanted, in %%; coupons an hour; minutes until something new comes, how often\n"
        "in 100 that takes more than 15, and how many species one meets in an hour.\n\n"
        "badges  trainer goal  brief  long  costly  leader  beaten   goal  worlds lost goal  caught goal  coupons goal"
        "  news goal  late  species\n");
    // There is one band fewer than there are entries in kBands, because each needs the next entry
    // for its end.
    for (std::size_t index = 0; index + 1 < std::size(kBands); ++index) {
        const Band& band = _bands[index];
        // The maxima of 1 avoid dividing by zero where a band had no such event, and print 0
        // instead. Six coupons in 5400 seconds give 4 an hour, and six pieces of news in that time
        // give 15 minutes each. The goals in kCaught are read by the same index, so they must
        // change along with the bands.
        std::printf("%2d -%2d %9.0f %4d %6.0f %5.0f %7.0f %7.0f %7.0f  88-95 %12.0f   10 %7.0f %4d %8.1f    4 %5.1f   15"
                    " %5.0f %8.1f\n",
                    kBands[index], kBands[index + 1] - 1, band.trainerSeconds / std::max(band.trainers, 1),
                    kBands[index] < 20 ? 70 : 85, Band::Percent(band.briefTrainers, band.trainers),
                    Band::Percent(band.longTrainers, band.trainers), Band::Percent(band.costlyTrainers, band.trainers),
                    band.leaderSeconds / std::max(band.leaders, 1),
                    Band::Percent(band.leadersBeaten, band.leaders), band.worldsLostPercent(),
                    Band::Percent(band.caught, band.hunts), kCaught[index], kHour * band.coupons / band.seconds,
                    band.seconds / 60 / std::max(band.news, 1), Band::Percent(band.longWaits, band.news),
                    static_cast<double>(band.species) / std::max(band.battles, 1));
    }
    // The pairs refer to the maps rather than copying them.
    const std::pair<const char*, const std::map<int, Score>&> players[] = {
        {"who reads", _leadersByBadge}, {"a plain player, who hardly ever switches", _leadersOfThePlain}};
    for (const auto& [name, leaders] : players) {
        // Skips a player whose careers were not played.
        if (leaders.empty()) continue;
        std::printf("\nLeaders beaten at each badge by %s, in %%:", name);
        for (const auto& [badges, score] : leaders) {
            // Starts a new row at badges 1, 16 and 31, going by the number of badges and not by
            // how many scores were printed.
            std::printf("%s%d: %.0f", badges % 15 == 1 ? "\n" : "  ", badges, score.percent());
        }
    }
    std::printf("\n\nThe last battle is won by %.0f %%; the goal is two of three.\n\n", _lastBattle.percent());
}
