/*
 * Turns an amount into a number of particles by a table of levels for each kind, so that large
 * gains do not flood the screen. `Convert` finds the highest level that the amount reaches and
 * falls back on a division below the first.
 */
#include "ui/hud/particles/ParticleAmounts.h"

#include "engine/math/Math.h"
#include "ui/hud/particles/ParticlesManager.h"

namespace tramvik {

namespace {

struct CParticleAmountLevels {
    /// From which amount on how many particles fly, ascending.
    std::vector<std::pair<int, int>> levels;
    /// Below the first level, one particle stands for this much.
    int divider;
};

const CParticleAmountLevels& AmountLevelsOf(EParticleModule kind) {
    using enum EParticleModule;
    // clang-format off
    static const CParticleAmountLevels usual {{{1, 4}, {999, 10}, {3999, 18}, {24999, 35}, {50000, 50}}, 10};
    static const CParticleAmountLevels tokens{{{1, 4}, {19, 10}, {99, 20}, {500, 30}, {50000, 40}}, 10};
    static const CParticleAmountLevels pieces{{{10, 10}}, 1};
    static const CParticleAmountLevels league{{{1, 3}, {5, 5}, {10, 7}, {15, 10}, {100, 13}}, 1};
    static const std::map<EParticleModule, CParticleAmountLevels> amounts = {
        {SoftCurrency,       {{{1, 6}, {999, 14}, {3999, 22}, {24999, 39}, {50000, 52}}, 10}},
        {HardCurrency,       {{{1, 4}, {79, 10}, {499, 15}, {1000, 20}, {2300, 30}, {5000, 42}, {12000, 60}}, 10}},
        {HardCurrencySplash, {{{1, 25}}, 1}},
        {SilverKeys,         tokens},
        {GoldKeys,           tokens},
        {TransportTokens,    tokens},
        {SkipIts,            tokens},
        {MiniGameHammers,    tokens},
        {Dispatchers,        pieces},
        {Materials,          pieces},
        {Frames,             pieces},
        {Exp,                {{{1, 3}, {5, 5}, {10, 7}, {15, 9}, {100, 11}}, 1}},
        {LeaguePoints,       league},
        {LeagueCoins,        league},
        {MiniGameMiningGold, {{{1, 1}, {5, 5}, {10, 7}, {15, 9}, {100, 11}}, 1}},
    };
    // clang-format on
    const auto row = amounts.find(kind);
    // A kind without a row of its own takes the usual levels.
    return row == amounts.end() ? usual : row->second;
}

} // namespace

int CParticleAmounts::Convert(int value, EParticleModule kind) {
    const auto& [levels, divider] = AmountLevelsOf(kind);
    // For 1500 of `SoftCurrency` the levels from 50000 down to 3999 are too high, and 999 matches:
    // 14 particles.
    for (auto level = levels.rbegin(); level != levels.rend(); ++level) {
        if (level->first <= value) {
            return level->second;
        }
    }
    // Seven `Materials` lie below their first level of 10 and give 7 / 1 = 7 particles; from 10 on
    // there are 10. The cast keeps the fraction, which an integer division would lose before the
    // rounding up.
    return CMath::CeilToInt(static_cast<double>(value) / divider);
}

} // namespace tramvik
