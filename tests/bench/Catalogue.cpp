#include "model/GameMetaData.h"
#include "model/WorldMapData.h"

#include <benchmark/benchmark.h>

namespace {
// What start-up pays: all tables read, all records made. A process builds them once, so one round is all
// there is.
void buildTables(benchmark::State& state)
{
    for (auto _ : state) {
        GameMetaData::initialize();
        WorldMapData::Init();
    }
}
BENCHMARK(buildTables)->Iterations(1)->Unit(benchmark::kMillisecond);

void walkAllCardsAtAllLevels(benchmark::State& state)
{
    GameMetaData::initialize();
    for (auto _ : state) {
        long strength = 0;
        for (const CardData& card : GameMetaData::cardDataByID())
            for (int gained = 0; gained < card.maxLevel(); ++gained)
                strength += card.baseATK() + card.grownATK.over(gained) + card.baseHP() + card.grownHP.over(gained) +
                            card.baseRCR() + card.grownRCR.over(gained);
        benchmark::DoNotOptimize(strength);
    }
}
BENCHMARK(walkAllCardsAtAllLevels)->Unit(benchmark::kMicrosecond);
}
