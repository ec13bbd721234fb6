#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

TEST(Regions, FollowEachOtherInUnlockOrder) {
    using enum ERegion;
    const auto& regions = CConfigStatic::Regions();
    EXPECT_EQ(regions.GetNextRegion(Region8), Region9);
    EXPECT_EQ(regions.GetNextRegion(Region9), None);
    EXPECT_EQ(regions.GetPreviousRegion(Region9), Region8);
    EXPECT_EQ(regions.GetPreviousRegion(Region1), None);
    EXPECT_EQ(regions.GetCurrentMaxLevelForRegion(Region1), 14);
    EXPECT_EQ(regions.GetCurrentMaxLevelForRegion(Region9), 0);
    EXPECT_EQ(regions.GetLevelsInRegion(Region4), 100);
    EXPECT_TRUE(regions.IsRegionBigger(Region1, None));
    EXPECT_EQ(regions.GetRegionUpToRegion(Region3).size(), 3u);
    EXPECT_EQ(regions.GetRegionUpToRegion(None).size(), 0u);
    EXPECT_EQ(regions.GetPlayerHighestAvailableRegions(None).size(), 9u);
}

TEST(Regions, OpenByPlayerLevel) {
    using enum ERegion;
    const auto& regions = CConfigStatic::Regions();
    EXPECT_EQ(regions.GetPlayerHighestAvailableRegion(14), Region1);
    EXPECT_EQ(regions.GetPlayerHighestAvailableRegion(15), Region2);
    EXPECT_EQ(regions.GetPlayerHighestAvailableRegion(-1), None);
    EXPECT_EQ(regions.GetMaxRegion(-1), Region1);
    EXPECT_EQ(regions.GetMaxRegion(5000), Region9);
    EXPECT_THAT(regions.GetPlayerAvailableRegions(120), ElementsAre(Region1, Region2, Region3, Region4));
    EXPECT_THAT(regions.GetPlayerAvailableRegions(120, EContinent::Continent2_Europe), ElementsAre(Region4));
    EXPECT_TRUE(regions.IsPlayerLevelRegionOpenLevel(50));
    EXPECT_FALSE(regions.IsPlayerLevelRegionOpenLevel(51));
    EXPECT_TRUE(regions.IsRegionFresh(Region2, 18));
    EXPECT_FALSE(regions.IsRegionFresh(Region2, 19));
}

TEST(Regions, TheLastRegionCountsAsFullyPassed) {
    const auto& regions = CConfigStatic::Regions();
    EXPECT_EQ(regions.GetRegionFresh(ERegion::Region4, 125), 0.25f);
    EXPECT_EQ(regions.GetRegionFresh(ERegion::Region9, 600), 1.0f);
    EXPECT_EQ(regions.GetRegionFresh(ERegion::Region9, 650), 1.0f);
}

TEST(Regions, ScaleSoftCurrencyAndScrewsOnly) {
    using enum ECurrency;
    const auto& regions = CConfigStatic::Regions();
    EXPECT_EQ(regions.GetModifiedSpendCurrency({SoftCurrency, 10}, ERegion::Region1).Value, 7);
    EXPECT_EQ(regions.GetModifiedSpendCurrency({RareScrew, 10}, ERegion::Region4).Value, 40);
    EXPECT_EQ(regions.GetModifiedCurrency({SoftCurrency, 100}, ERegion::Region3, false).Value, 200);
    EXPECT_EQ(regions.GetModifiedCurrency({CommonScrew, 10}, ERegion::Region2, false).Value, 15);
    EXPECT_EQ(regions.GetModifiedCurrency({CommonScrew, 10}, ERegion::Region2, true).Value, 20);
    EXPECT_EQ(regions.GetModifiedCurrency({HardCurrency, 10}, ERegion::None, true).Value, 10);

    const ExpectedErrors errors{"no region None"};
    EXPECT_EQ(regions.GetModifiedCurrency({SoftCurrency, 10}, ERegion::None, false).Value, 10);
}

TEST(Regions, AnchorPositionsLieInTheirRegion) {
    for (const CConfigStaticRegionItem& region : CConfigStatic::Regions().GetAllRegions()) {
        for (const EContractPosition id : {region.OpeningContract, region.OriginContract}) {
            // The player's cities are places on the map, but they never hold a contract.
            if (id >= EContractPosition::Region1_PlayerCity) {
                continue;
            }
            const auto* position = CConfigStatic::ContractsPositions().GetContractPosition(id);
            ASSERT_NE(position, nullptr) << EnumName(id);
            EXPECT_EQ(position->Region, region.Region) << EnumName(id);
        }
    }
}

TEST(WorldBuildings, ExactlyTheRawMaterialsHaveASiteInTheirRegion) {
    const auto& sites = CConfigStatic::WorldBuildings();
    for (const auto* material : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
        const auto* site = sites.GetBuildingByMaterial(material->MaterialId);
        EXPECT_EQ(site ? site->Region : ERegion::None, material->Raw ? material->Region : ERegion::None)
            << material->ToString();
    }
    for (const EWorldBuildingId id : EnumValues<EWorldBuildingId>()) {
        EXPECT_EQ(sites.GetBuilding(id) != nullptr, id != EWorldBuildingId::None) << EnumName(id);
    }
    EXPECT_EQ(sites.GetBuildingByMaterial(EMaterialId::None), nullptr);
}

} // namespace
} // namespace tramvik
