/*
 * Holds the tables of the world to one another: contract positions, buildings, plots, terrain and
 * traffic places have to agree on regions and ground. The layout tests walk the real tables, so a
 * row added there is checked without a change here. The last three tests check small pieces of
 * arithmetic and lookup on values of their own.
 */
#include "world/map/WorldLayout.h"

#include "city/collections/CollectionMapManager.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "platform/render/Mesh.h"
#include "world/map/SiteApproaches.h"
#include "world/map/WorldTerrain.h"
#include "world/map/WorldTrafficPlan.h"
#include "world/regions/DynamicPropsMovementController.h"
#include "world/story/WorldContractsBatcher.h"

#include <gtest/gtest.h>

#include <set>

namespace tramvik {

TEST(WorldLayout, EveryPositionAndBuildingHasAPlotOfItsOwnThatSuitsItsTransport) {
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        for (const auto* position : CConfigStatic::ContractsPositions().GetAllContractPositions(land.region)) {
            EXPECT_EQ(WorldLayout::Site(position->Position).region, land.region);
        }
    }
    // This position only has to have a site; the region is not compared.
    EXPECT_NO_THROW(WorldLayout::Site(CConfigStaticContractsPositions::PremiumLeaguePosition.Position));
    for (const auto& building : CConfigStatic::WorldBuildings().GetAllBuildings()) {
        EXPECT_EQ(WorldLayout::Site(building.Id).region, building.Region);
    }

    std::set<std::tuple<ERegion, int, EWorldRow>> taken;
    for (const SWorldSite& site : WorldLayout::Sites()) {
        SCOPED_TRACE(EnumName(site.position));
        const SWorldRegion& land = WorldLayout::Region(site.region);
        // The runway takes two neighbouring columns, but only in the coast row.
        const bool isOnRunway = site.row == EWorldRow::Coast &&
                                (site.column == land.airfieldColumn || site.column == land.airfieldColumn + 1);
        // The emplace reports false when the same region, column and row are in the set already,
        // which is how two sites on one plot show up.
        EXPECT_TRUE(taken.emplace(site.region, site.column, site.row).second);
        EXPECT_TRUE(site.column < land.columns && !std::ranges::count(land.links, site.column) && !isOnRunway);
        // Sea transport requires a waterway, but a waterway without sea transport passes. The next
        // line asks for a corridor in the same way, for road or rail.
        EXPECT_TRUE(site.WaterwayZ() || !HasAnyFlag(site.Transport(), ETransportType::Sea));
        EXPECT_TRUE(site.CorridorZ() || !HasAnyFlag(site.Transport(), ETransportType::Road | ETransportType::Rail));
    }
}

TEST(WorldLayout, EverySiteHasItsKindOfGroundWithLevelLandAroundIt) {
    for (const SWorldSite& site : WorldLayout::Sites()) {
        SCOPED_TRACE(EnumName(site.position));
        const auto at = [&](float x, float z) {
            return WorldTerrain::Of(site.Continent()).At(site.Plan().x + x, site.Plan().z + z);
        };
        const bool isSea = site.ground == EGround::Sea;
        for (const float x : {-9.0f, 9.0f}) {
            // A negative shore means water. These samples lie 9 to either side of the middle, so a
            // creek counts as dry here and as wet only in the check at the centre below.
            EXPECT_EQ(at(x, -1.5f).shore < 0, isSea);
            EXPECT_TRUE(isSea || std::abs(at(x, -1.5f).height) < 0.1f);
            EXPECT_EQ(at(x, -7.5f).shore < 0, isSea || site.ground == EGround::Shore);
            // The comparison binds both ways: a hill has to rise above 5 behind the site, and any
            // other ground must not.
            EXPECT_EQ(at(x, 7.5f).height > 5, site.ground == EGround::Hill);
        }
        EXPECT_EQ(at(0, 0).shore < 0, isSea || site.ground == EGround::Creek);
    }
}

TEST(WorldLayout, NoCornerOfAnApproachIsNowhere) {
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        // The length is infinite or NaN as soon as one coordinate is, so a single check covers all
        // three.
        EXPECT_TRUE(std::ranges::all_of(SiteApproaches(land.region)->Vertices(), [](const Vertex& corner) {
            return std::isfinite(glm::length(corner.position));
        })) << EnumName(land.region);
    }
}

TEST(WorldLayout, CorridorsAreLevelAndShippingLanesAreWet) {
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        const WorldTerrain& terrain = WorldTerrain::Of(land.continent);
        EXPECT_GE(WorldTerrain::WasteDumpPlaces(land.region).size(), 10u) << EnumName(land.region);
        // Takes a sample every 5 units along the region, starting 8 in from its west edge, and 7
        // to each side of every centre line. The first bad one ends the test.
        for (float x = land.West() + 8; x < land.East(); x += 5) {
            for (const float side : {-7.0f, 7.0f}) {
                ASSERT_NEAR(terrain.At(x, WorldLayout::SouthCorridorZ + side).height, 0, 0.05f) << x;
                ASSERT_NEAR(terrain.At(x, WorldLayout::NorthCorridorZ + side).height, 0, 0.05f) << x;
                ASSERT_LT(terrain.At(x, WorldLayout::RiverZ + side).shore, 0) << x;
                ASSERT_LT(terrain.At(x, WorldLayout::SeaLaneZ + side).shore, 0) << x;
            }
        }
    }
}

TEST(WorldLayout, PassingTrafficHasTwoPlacesInEveryRegionFromTheStart) {
    std::map<ERegion, int> places;
    for (const EContinent continent :
         {EContinent::Continent1_America, EContinent::Continent2_Europe, EContinent::Continent3_Asia}) {
        for (const STrafficEnviroPlace& place : WorldTrafficPlan(continent).enviroPlaces) {
            // Only places that need no contract count, as those are open from the start.
            places[place.activeRegion] += place.requiredContract == EStoryContract::None ? 1 : 0;
        }
    }
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        // A region that no plan mentions reads as 0 here, and so fails too.
        EXPECT_GE(places[land.region], 2) << EnumName(land.region);
    }
}

TEST(WorldProps, AClipGoesOnFromTheServersClockAndOneUnderASecondStartsOver) {
    // The length counts in whole seconds: 75 less two rounds of 30 is 15, where rounds of 30.5
    // would leave 14. A plain remainder would not do for 60 over 30, which stays 60.
    EXPECT_EQ(CDynamicPropsMovementController::ClipTime(75, 30.5f), 15);
    EXPECT_EQ(CDynamicPropsMovementController::ClipTime(20, 30), 20);
    EXPECT_EQ(CDynamicPropsMovementController::ClipTime(60, 30), 60);
    // Half a second has no whole seconds to divide by, so the clip starts from 0.
    EXPECT_EQ(CDynamicPropsMovementController::ClipTime(75, 0.5f), 0);
}

TEST(WorldContractsBatcher, BucketsAreSquaresOfTwoHundred) {
    const auto key = &CWorldContractsBatcher::HashKeyFromPosition;
    EXPECT_EQ(key({10, 0, 10}), key({160, 50, 10}));
    // Rounding towards zero would put both sides of the origin in bucket 0; they have to differ.
    EXPECT_NE(key({-1, 0, 0}), key({1, 0, 0}));
    // Bucket 1 along x and bucket 2 along z, the latter multiplied by 7789.
    EXPECT_EQ(key({200, 0, 400}), 1 + 2 * 7789);
}

TEST(CollectionMap, FindsRowsByIdAndRefusesTwoOfOne) {
    using Map = CCollectionMapManager<int, int>;
    std::vector<CCollectionMapItem<int, int>> rows{{1, 10}, {2, 20}};
    // Starts as neither 20 nor 0, so that both a hit and a miss are seen to write to it.
    int value = 5;
    EXPECT_TRUE(Map(rows).TryGetItem(2, value) && value == 20);
    EXPECT_TRUE(!Map(rows).TryGetItem(3, value) && value == 0);
    rows.push_back({1, 30});
    // The braces matter: as a statement, Map(rows) would declare a new variable called rows
    // instead of building a map from the list.
    EXPECT_ANY_THROW(Map{rows});
}

} // namespace tramvik
