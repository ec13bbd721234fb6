#include "config/minigames/safes/MenuSafeGridGenerator.h"
#include "config/minigames/safes/SafeGridGeometry.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using enum EMiniGameSafeItem;
using testing::ElementsAre;

CConfigStaticSafe Safe(SGrid2 size, std::initializer_list<EMiniGameSafeItem> keys, int goldenBoxes = 0) {
    CConfigStaticSafe safe{.Size = size, .Boxes = {{EMiniGameSafeBoxType::Golden, goldenBoxes}}};
    for (const EMiniGameSafeItem key : keys) {
        safe.Keys.push_back({key});
    }
    return safe;
}

/// Each sector as its place, its size and that of its key.
std::vector<std::string> Laid(const CMenuSafeGridGenerator& generator) {
    std::vector<std::string> sectors;
    for (const CKeySector& sector : generator.Sectors()) {
        sectors.push_back(Format("{0}: {1} {2}", sector.Origin, sector.Size, sector.AssignedKey.Size));
    }
    return sectors;
}

TEST(SafeGrid, ASeedAlwaysGivesTheSameGrid) {
    CMenuSafeGridGenerator generator;
    ASSERT_TRUE(generator.Generate(Safe({3, 4}, {SmallKeyBronze, SmallWheel}), 1));
    EXPECT_THAT(Laid(generator), ElementsAre("0 0: 3x2 1x2", "0 2: 3x2 2x2"));

    ASSERT_TRUE(generator.Generate(
        Safe({5, 4}, {SmallKeyBronze, SmallKeyBronze, SmallKeyBronze, SmallKeyBronze, SmallWheel}, 1), 12345));
    EXPECT_THAT(Laid(generator),
                ElementsAre("0 0: 5x1 2x1", "0 2: 2x2 1x2", "0 1: 5x1 2x1", "2 2: 1x2 1x2", "3 2: 2x2 2x2"));
    EXPECT_TRUE(generator.Sectors().at(1).IsSpecialBoxAtPosition({0, 3}));
}

TEST(SafeGrid, ABadSeedIsTurnedDownAndASeedOfZeroEnds) {
    const CConfigStaticLiveEventMiniGameSafes config({});
    CMenuSafeGridGenerator generator;
    EXPECT_FALSE(generator.Generate(config.GetSafe(19), 1027314418));
    for (int tier = 1; tier <= CConfigStaticLiveEventMiniGameSafes::TotalSafeTiers; ++tier) {
        EXPECT_TRUE(generator.Generate(config.GetSafe(tier), 0)) << tier;
    }
}

TEST(SafeGrid, PartsRunFromTheOriginAndLeadBackToIt) {
    struct SCase {
        SGrid2 size;
        SInt2 origin;
        /// Row by row.
        std::vector<int> parts;
    };
    for (const SCase& item : {SCase{{2, 3}, {4, 1}, {1, 2, 3, 4, 5, 6}}, SCase{{3, 2}, {4, 2}, {2, 4, 6, 1, 3, 5}},
                              SCase{{1, 3}, {4, 1}, {1, 2, 3}}, SCase{{2, 1}, {4, 1}, {1, 2}}}) {
        const bool isRotated = CSafeGridExtensions::IsItemRotated(item.size);
        const SInt2 size = CSafeGridExtensions::ToInt2(item.size);
        for (int index = 0; index < size.x * size.y; ++index) {
            const SInt2 cell{4 + index % size.x, 1 + index / size.x};
            const auto part =
                CMiniGameSafeItemPartHelper::GetItemPartFromOrigin(cell, item.origin, item.size, isRotated);
            EXPECT_EQ(ToUnderlying(part), item.parts.at(index)) << item.size.ToString();
            EXPECT_EQ(CMiniGameSafeItemPartHelper::GetItemOriginOnGrid(cell, part, item.size, isRotated), item.origin);
        }
    }
}

TEST(SafeGrid, BoostersStayInTheGrid) {
    using Boxes = CMiniGameSafeSectorBoxesHelper;
    EXPECT_THAT(Boxes::GetAdjacentPositions({0, 3}, {5, 4}), ElementsAre(SInt2{1, 3}, SInt2{0, 2}));
    EXPECT_THAT(Boxes::GetAllPositionsInColumn({2, 1}, {5, 3}), ElementsAre(SInt2{2, 0}, SInt2{2, 1}, SInt2{2, 2}));

    CSafeGridRandom random;
    random.SetSeed(7);
    EXPECT_THAT(Boxes::GetRandomNonRevealedPositions({1, 1}, {{0, 0}, {1, 1}}, 5, random),
                ElementsAre(SInt2{1, 1}, SInt2{0, 0}));
}

} // namespace
} // namespace tramvik
