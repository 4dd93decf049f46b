// How fast the rules are. Run from the project's folder: it reads the game's own tables.
#include <benchmark/benchmark.h>

#include <fstream>
#include <iterator>

#include "content/AttackDefs.h"
#include "content/BalanceDefs.h"
#include "content/DefinitionTable.h"
#include "content/KibboDefs.h"
#include "profile/SaveDataController.h"

// Source turns a pack and an id into a path: pack "p" and id "t" give assets/tables/p/t.json. It
// is set before the three SetUp calls, so that tables they ask for come from there. Every
// benchmark here calls this ahead of its loop, which keeps the setting up out of the timing.
static void SetUpTables() {
    DefinitionTable::Source = [](std::string_view id, std::string_view pack) -> std::optional<std::string> {
        std::ifstream file("assets/tables/" + std::string(pack) + "/" + std::string(id) + ".json");
        return std::string(std::istreambuf_iterator<char>(file), {});
    };
    KibboDefs::SetUp();
    AttackDefs::SetUp();
    BalanceDefs::SetUp();
}

static void Damage(benchmark::State& state) {
    SetUpTables();
    SaveDataController save;
    const auto attacker = KibboDefs::GetNewKibboData("KibboBaby", 50, eIVSetUp::RANDOM, eEVSetUp::RANDOM);
    const auto defender = KibboDefs::GetNewKibboData("KibboRubbit", 50, eIVSetUp::RANDOM, eEVSetUp::RANDOM);
    save.player.partyKibboies = {attacker, defender};
    AttackEffectData effect;
    effect.power = 40;
    bool isCritical = false;
    for (auto _ : state) {
        // Refilled before each hit, or the defender would be worn down and later rounds would
        // measure another case.
        defender->hp = defender->hpStat;
        benchmark::DoNotOptimize(KibboDefs::ApplyDamage(*attacker, *defender, effect, isCritical, 1));
    }
    // One item is one hit, so the library also reports hits per second.
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(Damage);

static void BuildFullLevelKibbo(benchmark::State& state) {
    SetUpTables();
    for (auto _ : state) {
        // DoNotOptimize keeps the compiler from dropping a result that nobody reads.
        benchmark::DoNotOptimize(KibboDefs::GetNewKibboData("KibboBaby", 100, eIVSetUp::RANDOM, eEVSetUp::RANDOM));
    }
}
BENCHMARK(BuildFullLevelKibbo);

static void Lookup(benchmark::State& state) {
    SetUpTables();
    for (auto _ : state) benchmark::DoNotOptimize(KibboDefs::StatTotal("KibboRubbit"));
}
BENCHMARK(Lookup);
