/*
 * Plays the safe mini game without screen or server, to check that what is hidden stays consistent
 * from hit to hit and after restarts. A helper pairs the stored safe with a locator that decides
 * what each hit finds. Each find is written back to the safe, which is the only thing a restart
 * keeps. The tests then compare finds with the configuration of the tier.
 */
#include "playerdata/safes/MenuSafeGridPositionLocator.h"

#include "platform/base/Lists.h"
#include "platform/base/Random.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using enum EMiniGameSafeItemPart;
using SafesConfig = CConfigStaticLiveEventMiniGameSafes;

/// A safe that is played without its screen and its server.
class SafeRun {
public:
    // The protocol object takes the seed first and the tier second, the reverse of this
    // constructor.
    SafeRun(int tier, int seed) : safe(std::make_shared<CPlayerDataSafeTier>(CSafesMiniGameTierDto{seed, tier})) {
        Restart();
    }

    /// All that is left is what was stored.
    void Restart() {
        // A new locator knows nothing of earlier hits and has to work them out from the cells of
        // the safe.
        locator.emplace(config, ItemList<CPlayerDataSafeTier>{safe});
        locator->PrepareCurrentTier(safe, safe->Seed);
    }

    CMiniGameSafeSectorHit Hit(SInt2 cell, EBoxHit strength = EBoxHit::Damages) {
        const SSafeDiscovery found = locator->Discover(cell, strength);
        // Without storing the find, the next restart would forget it.
        safe->SetCell(found.Cell);
        return found.Hit;
    }

    std::vector<SInt2> Cells() const { return locator->GetNonRevealedPositions(); }

    std::vector<EMiniGameSafeItem> FoundKeys() const {
        std::vector<EMiniGameSafeItem> keys;
        for (const CSafeTierItem& key : locator->GetCompletelyRevealedKeys()) {
            keys.push_back(key.Id);
        }
        // Sorted like the result of KeysOf, so the order in which keys were found does not matter.
        std::ranges::sort(keys);
        return keys;
    }

    int CountRewards(ERewardId reward) const {
        return static_cast<int>(
            std::ranges::count_if(safe->Cells(), [&](const auto& cell) { return cell->RewardId == reward; }));
    }

    const SafesConfig config{{}};
    const std::shared_ptr<CPlayerDataSafeTier> safe;
    std::optional<CMenuSafeGridPositionLocator> locator;
};

std::vector<EMiniGameSafeItem> KeysOf(const CConfigStaticSafe& safe) {
    std::vector<EMiniGameSafeItem> keys;
    for (const CSafeTierItem& key : safe.Keys) {
        keys.push_back(key.Id);
    }
    std::ranges::sort(keys);
    return keys;
}

TEST(SafeHits, TheFirstPartSettlesWhereTheKeyLies) {
    SafeRun run(1, 1);
    const CMiniGameSafeSectorHit first = run.Hit({0, 0});
    EXPECT_EQ(first.ItemPart, Part1);
    EXPECT_EQ(first.GetRotation(), EMiniGameSafeItemRotation::Horizontal);
    EXPECT_FALSE(first.IsLastFoundKeyPart);

    // The first hit showed part 1 of a lying key, so part 2 must be the cell to its right, even
    // for a locator that has only the stored cell to go by.
    run.Restart();
    const CMiniGameSafeSectorHit second = run.Hit({1, 0});
    EXPECT_EQ(second.ItemPart, Part2);
    EXPECT_TRUE(second.IsLastFoundKeyPart);
    EXPECT_EQ(run.FoundKeys(), std::vector{EMiniGameSafeItem::SmallKeyBronze});
}

TEST(SafeHits, ASpecialItemBesideALyingKeyLiesToo) {
    int lying = 0;
    for (int seed = 1; seed <= 200; ++seed) {
        SafeRun run(4, seed);
        for (const SInt2 cell : run.Cells()) {
            const auto& handlers = run.locator->GetHandlers();
            // Looks for the handler of the sector that was hit and asks whether its key lies. It
            // is called after the hit, so it sees the state that hit left behind.
            const auto isBesideLyingKey = [&](const CMiniGameSafeSectorHit& hit) {
                return std::ranges::any_of(handlers, [&](const CMenuSafeGridSectorHandler& handler) {
                    return handler.Sector().SectorUid == hit.SectorUid && handler.TryIsKeyRotated();
                });
            };
            const CMiniGameSafeSectorHit hit = run.Hit(cell, EBoxHit::Breaks);
            if (hit.IsSpecialItemFound()) {
                using enum EMiniGameSafeItemRotation;
                EXPECT_EQ(hit.GetRotation(), isBesideLyingKey(hit) ? Horizontal : Vertical);
                lying += isBesideLyingKey(hit);
            }
        }
    }
    // Guards against a test that passes without ever meeting a lying key.
    EXPECT_GT(lying, 0);
}

TEST(SafeHits, EverySafeCanBeFinishedInAnyOrder) {
    constexpr int Runs = 25;
    // A fixed seed gives the same series of numbers each time.
    Random random(4);
    const SafesConfig config({});
    CMenuSafeGridGenerator generator;
    for (int tier = 1; tier <= SafesConfig::TotalSafeTiers; ++tier) {
        for (int i = 0; i < Runs; ++i) {
            const int seed = random.Next();
            // Not each seed yields a grid, and those that fail are skipped.
            if (!generator.Generate(config.GetSafe(tier), seed)) {
                continue;
            }
            SafeRun run(tier, seed);
            // The open cells are asked for again after each hit, as a hit or a restart may change
            // them.
            for (std::vector<SInt2> left = run.Cells(); !left.empty(); left = run.Cells()) {
                run.Hit(left.at(random.Next(CountOf(left))), random.Next(3) == 0 ? EBoxHit::Breaks : EBoxHit::Damages);
                // About one hit in ten is followed by a restart, so safes are also finished from
                // stored cells.
                if (random.Next(10) == 0) {
                    run.Restart();
                }
            }
            ASSERT_EQ(run.FoundKeys(), KeysOf(config.GetSafe(tier))) << "safe " << tier << ", seed " << seed;
            // A special reward may turn up at most once, and only in its own tier.
            EXPECT_LE(run.CountRewards(SafesConfig::SpecialRewardIn2ndTier), tier == 2 ? 1 : 0);
            EXPECT_LE(run.CountRewards(SafesConfig::SpecialRewardIn3rdTier), tier == 3 ? 1 : 0);
        }
    }
}

} // namespace
} // namespace tramvik
