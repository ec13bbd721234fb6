/*
 * Checks the design reports, which write their results to the log, and the value scale behind
 * them. The fixture's hook collects the logged messages; a test runs a report, takes the lines and
 * compares them. Taking the lines also empties the store, so each check sees only what was logged
 * since the previous one.
 */
#include "config/design/CityBuildingsSpace.h"
#include "config/design/GameDesignKpi.h"
#include "config/design/GameDesignLogging.h"
#include "platform/base/Log.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

class DesignReports : public testing::Test {
protected:
    std::vector<std::string> TakeLines() { return std::exchange(lines, {}); }

private:
    std::vector<std::string> lines;
    // Declared after lines on purpose: members are destroyed in reverse order, so the hook goes
    // before the vector it writes to. Each message is stored as a string of its own.
    LogHook hook{[this](const LogEntry& entry) { lines.emplace_back(entry.message); }};
};

TEST_F(DesignReports, OneScaleValuesCurrenciesMaterialsAndCrates) {
    EXPECT_EQ(CGameDesignKpi::GetKpi(ECurrency::SoftCurrency, 1000, 0.5f), 25);
    EXPECT_EQ(CGameDesignKpi::GetKpi(EMaterialId::Steel, 100, 0.5f), 10);
    EXPECT_EQ(CGameDesignKpi::GetKpi(ERewardId::LegendaryVehicleBox, 0.25f), 400);
    // A pass reward is worth 0 without a report, whereas TradeCoin below is also worth 0 but logs
    // an error.
    EXPECT_EQ(CGameDesignKpi::GetKpi(ERewardId::TransportPass_Building, 1), 0);

    const ExpectedErrors errors{"The currency TradeCoin has no value"};
    EXPECT_EQ(CGameDesignKpi::GetKpi(ECurrency::TradeCoin, 10, 1), 0);
}

TEST_F(DesignReports, TotalsAreListedUnderTheirTypeName) {
    OrderedMap<ECurrency, int> totals;
    // The map is still empty here and nothing may be logged; a header from this call would show up
    // as a third line in the final check.
    CGameDesignKpi::OutputValues(totals);
    CGameDesignKpi::AddValue(totals, ECurrency::SoftKey, 3);
    CGameDesignKpi::AddValue(totals, ECurrency::SoftKey, 4);

    // The totals are logged as errors, so they must be announced here. The hook still records
    // them.
    const ExpectedErrors errors{"Total", "SoftKey"};
    CGameDesignKpi::OutputValues(totals);
    EXPECT_THAT(TakeLines(), ElementsAre("Total ECurrency", "[SoftKey, 7]"));
}

TEST_F(DesignReports, SpaceWithPremiumIsSilentWithoutPremiumBuildings) {
    CCityBuildingsSpace space(ERegion::Region1, {{.Building = ECityBuildingId::ClassicTownhouse, .BuildingCount = 2}});
    space.DoOutput(true, 14);
    EXPECT_THAT(TakeLines(), IsEmpty());
    space.DoOutput(false, 14);
    EXPECT_THAT(TakeLines(), ElementsAre(StartsWith("Total space of all buildings: ")));

    const CCityBuildingsTotalUpToLevel line{ECityBuildingId::Seaport, 2, EPremiumBuildingType::None, {3, 4}};
    // The total is count times width times height: 2 * 3 * 4 = 24.
    EXPECT_EQ(line.ToString(), "Seaport(3x4), Count:2, SizeTotal:24");
}

TEST_F(DesignReports, StoryTotalsStopWhereTheNextRegionOpens) {
    CGameDesignLogging::GetTotalRewardsFromStoryContractsUpToRegion(ERegion::Region1);
    const auto firstRegion = TakeLines();
    EXPECT_EQ(firstRegion.front(), "* Region1_RoadClosed\n-- SoftKey: 25");
    // This contract carries Region1 in its name but is left out, because the sum stops where the
    // next region opens.
    EXPECT_THAT(firstRegion, Not(Contains(HasSubstr("Region1_SteelFactory"))));
    EXPECT_THAT(firstRegion.back(), StartsWith("\nTotal Rewards:\nSoftCurrency: "));

    CGameDesignLogging::GetTotalRewardsFromStoryContractsUpToRegion(ERegion::Region9);
    EXPECT_EQ(TakeLines().size(), 251u);
}

TEST_F(DesignReports, PriceReportsPrintTheTablesFigures) {
    CGameDesignLogging::CheckGlobalSpeedUp();
    EXPECT_THAT(TakeLines(), ElementsAre("10m 3", "1h 20", "12h 96", "24h 180", "7day 1000"));
    CGameDesignLogging::LogScrewsHcPrice();
    EXPECT_THAT(TakeLines(), Contains(StartsWith("Legendary ")));
    CGameDesignLogging::CheckLandPrice();
    EXPECT_THAT(TakeLines(), Contains("------------").Times(50));
    CGameDesignLogging::GetTotalAmountsOfBoxesNeededToDropAllVehiclesUpToRegion(ERegion::Region1);
    EXPECT_THAT(TakeLines(), Contains(StartsWith("Rarity:Legendary -> ")).Times(2));

    CGameDesignLogging::CheckWasteContainers();
    CGameDesignLogging::CheckCityPerRegion(ERegion::Region2);
    // Neither of the last two reports may log anything. Their silence is checked together, after
    // the earlier lines have been taken.
    EXPECT_THAT(TakeLines(), IsEmpty());
}

} // namespace
} // namespace tramvik
