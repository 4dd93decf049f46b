// Plays a thousand battles of the campaign and prints how often a fair player wins, by badges and kind of opponent.
// Run it in the project's folder:  build/tools/battles/battles [HOW MANY]
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iterator>

#include "content/AttackDefs.h"
#include "content/BalanceDefs.h"
#include "content/DefinitionTable.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/TrainerDefs.h"
#include "tools/battles/Simulation.h"

static std::optional<std::string> ReadTable(std::string_view id, std::string_view pack) {
    std::ifstream file("assets/tables/" + std::string(pack) + "/" + std::string(id) + ".json");
    if (!file) return {};
    return std::string(std::istreambuf_iterator<char>(file), {});
}

int main(int argc, char** argv) {
    const int count = argc > 1 ? std::atoi(argv[1]) : 1000;
    DefinitionTable::Source = ReadTable;
    KibboDefs::SetUp();
    AttackDefs::SetUp();
    ItemDefs::SetUp();
    BalanceDefs::SetuUp();
    TrainerDefs::SetUp();

    const int stages[] = {0, 1, 2, 4, 6, 9, 12, 16, 20, 25, 30, 40};
    const eTrainerType kinds[] = {eTrainerType::NONE, eTrainerType::DEFAULT, eTrainerType::GYM_LEADER};
    const int each = std::max(count / static_cast<int>(std::size(stages) * std::size(kinds)), 1);
    Simulation simulation;
    double shown = 0;
    int turns = 0, battles = 0;
    std::uint32_t seed = 0;
    const auto start = std::chrono::steady_clock::now();
    const auto fight = [&](int badges, auto opponent) {
        int won = 0;
        for (int i = 0; i < each; ++i, ++battles) {
            const auto result = simulation.Fight(badges, opponent, ++seed);
            won += result.outcome == eBattleOutcomeType::PLAYER_WON;
            shown += result.secondsOfText;
            turns += result.turns;
        }
        std::printf(" %9d %%", 100 * won / each);
    };

    std::printf("badges       wild     trainer  gym leader  a whole world, unhealed\n");
    for (const int badges : stages) {
        std::printf("%6d", badges);
        for (const eTrainerType kind : kinds) fight(badges, kind);
        Simulation::Outing all;
        for (int i = 0; i < each; ++i) {
            const auto outing = simulation.GoOut(badges, ++seed);
            all.fought += outing.fought;
            all.won += outing.won;
            battles += outing.fought;
        }
        std::printf(" %9d %%", 100 * all.won / all.fought);
        std::printf("\n");
    }
    std::printf("\ncouncil member\n");
    for (int member = 1; member <= 6; ++member) {
        std::printf("%6d", member);
        fight(TrainerDefs::GetCouncilMemberBadgeRequirement(member),
              ("TrainerCouncil" + std::to_string(member)).c_str());
        std::printf("\n");
    }
    const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    std::printf("\n%d battles of %.1f turns in %.2f s; their texts alone would show for %.0f s: %.0f times as long\n",
                battles, static_cast<double>(turns) / battles, seconds, shown, shown / seconds);
}
