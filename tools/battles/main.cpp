// Plays the campaign from the first badge to the last, over and over, and prints how it goes for somebody who reads (see
// Pace.h), how often a fair player wins (see Balance.h) and what each half hour brings (see Diary.h).
// Run it in the project's folder:  build/tools/battles/battles [CAREERS [pace]]  where `pace` leaves out the rest
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iterator>

#include "content/DefinitionTable.h"
#include "engine/core/Engine.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "tools/battles/Balance.h"
#include "tools/battles/Diary.h"
#include "tools/battles/Pace.h"

static constexpr int kTournamentBadges = 12;

// Turns a table's id and pack into a path relative to the working folder: id "a" in pack "b" is
// read from assets/tables/b/a.json. A file that can't be opened gives an empty optional rather
// than an empty text.
static std::optional<std::string> ReadTable(std::string_view id, std::string_view pack) {
    std::ifstream file("assets/tables/" + std::string(pack) + "/" + std::string(id) + ".json");
    if (!file) return {};
    return std::string(std::istreambuf_iterator<char>(file), {});
}

int main(int argc, char** argv) {
    // The reader has to be in place before the tables are set up, and those before anything plays.
    DefinitionTable::Source = ReadTable;
    Career::SetUpTables();
    Engine engine;
    SaveDataController save;

    const int careers = argc > 1 ? std::atoi(argv[1]) : 40;
    Pace pace;
    pace.Play(careers);
    pace.PlayPlain(careers);
    pace.Print();
    // Any second argument ends the program here, whatever it says.
    if (argc > 2) return 0;

    // Only the Balance run is timed. The last line printed sets these seconds against that run's
    // battles and texts.
    const auto start = std::chrono::steady_clock::now();
    Balance balance;
    balance.Play(careers);
    const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();

    std::printf(
        "Battles won in %%. The player's creatures are as strong and as tired as they got on the way. For a wild\n"
        "Kibbo it counts whether the one sent out beats or catches it alone.\n\n"
        "badges  wild  trainer  gym leader  council\n");
    for (std::size_t step = 0; step < std::size(Balance::kSteps); ++step) {
        std::printf("%4d -", Balance::kSteps[step]);
        // Indexed by the opponent type's own number, so these must stay in the order of those
        // values. Each width is the length of a heading and the two blanks before it, as 12 for
        // "gym leader".
        const int widths[] = {6, 9, 12, 9};
        for (const eTrainerType opponent : Balance::kOpponents) {
            const auto& score = balance.ScoreOf(step, opponent);
            const int width = widths[static_cast<std::size_t>(opponent)];
            // With fewer than 20 battles one more win would shift the result by over 5 points, so
            // a dash stands there instead.
            if (score.fought >= 20) std::printf("%*d", width, score.percent());
            else std::printf("%*s", width, "-");
        }
        std::printf("\n");
    }
    std::printf(
        "\nTurns that a battle takes, the party's levels gained in one, and its best creature's level by the time of\n"
        "the gym leader.\n\n"
        "badges  wild         trainer      gym leader   council      best level\n");
    for (std::size_t step = 0; step < std::size(Balance::kSteps); ++step) {
        std::printf("%4d -", Balance::kSteps[step]);
        for (const eTrainerType opponent : Balance::kOpponents) {
            // Two averages share a column: first the turns of a battle, then the levels gained in
            // it.
            const auto& score = balance.ScoreOf(step, opponent);
            std::printf("  %5.1f %4.2f", score.Each(score.turns), score.Each(score.levelsGained));
        }
        // The last column is taken from the gym leader's battles alone, as its heading promises.
        const auto& leaders = balance.ScoreOf(step, eTrainerType::GYM_LEADER);
        std::printf("  %10.1f\n", leaders.Each(leaders.bestLevels));
    }
    Diary diary;
    diary.Play(argc > 1 ? std::atoi(argv[1]) : 40, Balance::kMostBadges);
    diary.Print();
    std::printf("\nTournaments won with a team hired at random\n");
    for (const std::string& tournament : TournamentDefs::GetAllTournamentIDs()) {
        for (const std::string& event : TournamentDefs::TournamentEventIDs(tournament)) {
            int won = 0;
            // The same 200 seeds serve each event, so the events are compared on equal terms and a
            // second run repeats them.
            for (std::uint32_t seed = 1; seed <= 200; ++seed) {
                // A new career for each try, so nothing won or lost in one reaches the next. It is
                // then given badges until it has 12.
                Career career(seed);
                while (PlayerDefs::BadgeCount() < kTournamentBadges) PlayerDefs::AddBadge(1);
                won += career.PlayEvent(event);
            }
            // Half the wins out of 200 tries is the percentage, rounded down: 131 wins print as
            // 65.
            std::printf("%-20s %3d\n", event.c_str(), won / 2);
        }
    }
    // The cast keeps the fraction: 900 turns in 200 battles are 4.5, not 4. Texts of 6000 s
    // against 3 s of computing would print 2000 times as long.
    std::printf("\n%d battles of %.1f turns in %.2f s; their texts alone would show for %.0f s: %.0f times as long\n",
                balance.battles, static_cast<double>(balance.turns) / balance.battles, seconds, balance.secondsOfText,
                balance.secondsOfText / seconds);
}
