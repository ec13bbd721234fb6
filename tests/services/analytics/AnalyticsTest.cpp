/*
 * Checks what the analytics, attribution and crash services receive when game code reports
 * something. Tests call the static senders and read the journals back as text, an event name
 * followed by its JSON, which pins field order and whether a value is a number or a string. Events
 * sent before `StartAnalytics` are held until it runs. `NewRun` begins another launch but keeps
 * the event journal, so counts taken after it include earlier runs.
 */
#include "services/analytics/Analytics.h"
#include "config/buildings/CityBuildingType.h"
#include "engine/timers/RunOnMainThread.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/DynamicOfferType.h"
#include "protocol/ids/League.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/LiveEventOrderIndex.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "services/analytics/SpendConversionTracker.h"
#include "services/attribution/AppsFlyerZT.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

using AnalyticsTest = ServicesTest;

TEST_F(AnalyticsTest, EventsCarryTheirNamesAndParameters) {
    using A = CAnalytics;
    // Static so that the lambdas below can use the arrays without capturing them; a lambda with
    // captures would not convert to the plain function pointer in the table.
    static const SMaterial cost[] = {{EMaterialId::Coal, 5}, {EMaterialId::IronOre, 2}};
    static const SCurrency coins[] = {{ECurrency::SoftCurrency, 70}};
    // Empty arguments show up in three ways: as "None" for a currency source, as null for
    // `ad_format`, and not at all in `OpenPreview`. Other rows pin conversions: slot 0 is reported
    // as "1", a chain deal puts its type into the event name, and a 100-character error is cut to
    // 99. A list of costs is joined as "Coal 5, IronOre 2", whereas the crate compensation keeps
    // its trailing separator.
    const std::pair<void (*)(), std::string> cases[] = {
        {[] { A::CurrencyChanged(ECurrency::HardCurrency, 90, -10, {}, {}); },
         R"(CurrencyChanged {"Currency":"HardCurrency","ValueChange":-10,"TotalValue":90,"Source":"None","SourceReward":"None"})"},
        {[] { A::ShowNewPopupOffer("pack", {.Price = 4.99f, .CurrencyCode = "USD"}); },
         R"(ShowNewPopupOffer {"OfferAnalyticsId":"pack","ProductId":"None","ProductPrice":"4.99","ProductCurrencyCode":"USD"})"},
        {[] { A::BuyOfferTradeCenter("deal", ETradeOfferTabId::Trade); },
         R"(BuyOfferTradeCenter {"AnalyticsId":"deal","OfferTab":"Trade"})"},
        {[] { A::TreasureJourneyClaim(EDynamicOfferType::ChainDeal, "chain", 2); },
         R"(ChainDealClaim {"Step":2,"ID":"chain"})"},
        {[] { A::LeagueShopPurchase(30, {}, cost, {}, coins); },
         R"(LeagueShopPurchase {"ProductPrice":30,"Item":"Coal 5","CrateCompensation":"SoftCurrency 70, "})"},
        {[] { A::BuyLeaguePass({}, 7, 3, 9.5f, "EUR", true, "x"); },
         R"(BuyTransportPass {"Tier":"3","League":"None","SeasonId":7,"ProductPrice":"9.5 EUR","PriceInfo":"x","Type":"Extra"})"},
        {[] { A::UpgradeBuilding({}, cost, 2, {}); },
         R"(UpgradeBuilding {"Type":"None","Cost":"Coal 5, IronOre 2","FinalLevel":2,"Building":"None"})"},
        {[] { A::SpeedUpContract(EContractType::None, 4, 12, 1, "DispatchMenu"); },
         R"(SpeedUpContract {"Type":"Material","SpeedupPrice":"4","TimeLeft":"12","DispatcherCount":"1","Source":"DispatchMenu"})"},
        {[] { A::CargoTerminalUnlockSlot(EMaterialId::Coal, 0); },
         R"(CargoTerminalUnlockSlot {"Material":"Coal","Slot":"1"})"},
        {[] { A::ClaimCityHallReward(false); }, R"(ClaimCityHallReward {"InfoValue":" ClaimCityHallNormal"})"},
        {[] { A::SetActiveAdProcessing(true); }, R"(SetActiveAdProcessing {"State":"True"})"},
        {[] { A::MovePlayerTo("GetMore"); }, R"(MovePlayerTo {"Source":"GetMore"})"},
        {[] { A::OpenPreview(EPreviewSource::MiniGame, {}, {}, {}); }, R"(OpenPreview {"Source":"MiniGame"})"},
        {[] { A::AdsFailInfo("Ads.Closed", ERewardedVideoSource::LuckyWheel, {}, "net", {}); },
         R"(AdsFailInfo {"InfoValue":"Ads.Closed","InfoValue2":"LuckyWheel","ad_source":"net","ad_format":null,"ErrorData":null})"},
        {[] { A::AppsFlyerConversionFail(std::string(100, 'e')); },
         R"(AppsFlyerConversionFail {"InfoValue":")" + std::string(99, 'e') + "\"}"},
    };
    StartAnalytics();
    for (const auto& [send, expected] : cases) {
        send();
        // Compares only the newest event, which works because analytics is already running and
        // each event is in the journal as soon as its sender returns.
        EXPECT_EQ(AllEvents().back(), expected);
    }
}

// Levels 1 and 2 are queued, leave no trace before the start, and are then delivered in order.
TEST_F(AnalyticsTest, EarlyEventsWaitForTheServiceAndAreLostIfItFails) {
    CAnalytics::HyperloopDispatch(1);
    CAnalytics::HyperloopDispatch(2);
    EXPECT_EQ(AllEvents(), Texts());
    StartAnalytics();
    EXPECT_EQ(Events("HyperloopDispatch"), (Texts{R"({"Level":1})", R"({"Level":2})"}));

    NewRun();
    // Must be set before the start. Both the queued event 3 and the later event 4 are dropped, so
    // the total stays at the two from the first run.
    services->cloud->fails = true;
    CAnalytics::HyperloopDispatch(3);
    StartAnalytics();
    CAnalytics::HyperloopDispatch(4);
    EXPECT_EQ(AllEvents().size(), 2u);
}

// With a foreign installer name, the session and first start calls leave a single
// `NewInstallation` that carries that name. The final count of one is that same entry: nothing in
// the second run adds to it, including the session start of a player marked as a tester.
TEST_F(AnalyticsTest, OnlyStoreInstallsOfRealPlayersCount) {
    services->device->installerName = "by.hand";
    CAnalytics::SessionStart();
    CAnalytics::FirstStart();
    StartAnalytics();
    EXPECT_EQ(AllEvents(), Texts{R"(NewInstallation {"InstallerName":"by.hand"})"});

    NewRun();
    StartAnalytics();
    CAnalytics::FirstStart();
    CAnalytics::MarkPlayerAsTester();
    CAnalytics::SessionStart();
    EXPECT_EQ(AllEvents().size(), 1u);
}

TEST_F(AnalyticsTest, FunnelsOnlyMoveForwardAcrossRuns) {
    // The second pass repeats the same steps in a new run. `ShowDevaz2` is recorded once over
    // both, since progress outlives a run, and `ShowDevaz1` is dropped because it lies behind the
    // step already reached.
    for (int run = 0; run < 2; ++run) {
        NewRun();
        StartAnalytics();
        CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::Start);
        CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ShowDevaz2);
        CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ShowDevaz1);
    }
    EXPECT_EQ(AllEvents(), Texts{R"(TutorialCityBuilding {"StepString":"ShowDevaz2 - 3"})"});

    // Both kinds of call are made once before and once after the tutorial is marked as completed,
    // yet each event checked below appears only once. They are looked up by name because the
    // journal already holds the city building entry.
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickIronOreMineFix);
    CAnalytics::TutorialFollowUp("GetDispatcherJacob");
    CAnalytics::MarkTutorialAsCompleted();
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickCollectTwo);
    CAnalytics::TutorialFollowUp("GetDispatcherJacob");
    EXPECT_EQ(Events("FirstTimeGameProgress").size(), 1u);
    EXPECT_EQ(Events("FTGP_ClickCollectIronOreMineFixContract").size(), 1u);
}

// A spend of 7.5 passes the 5 dollar mark; 12 then adds the 10 dollar mark without repeating the
// first. Season 0 sends nothing and season 4 is sent once. Level 50 adds a milestone to its
// ordinary level event, while level 40 does not. A single KPI call fans out into three events.
TEST_F(AnalyticsTest, MilestonesAndSeasonsAreSentOnce) {
    StartAnalytics();
    CSpendConversionTracker::ProcessNewSpendInfo(7.5);
    CSpendConversionTracker::ProcessNewSpendInfo(12);
    CAnalytics::TransportPassGenerated(0);
    CAnalytics::TransportPassGenerated(4);
    CAnalytics::TransportPassGenerated(4);
    CAnalytics::PlayerLevelUp(40);
    CAnalytics::PlayerLevelUp(50);
    CAnalytics::PlayerLevelUpKpi(9, 18, false, 3, 0);

    EXPECT_EQ(AllEvents(), (Texts{
                               "F_Spend5USD {}",
                               "F_Spend10USD {}",
                               R"(PassGenerated {"Type":"Transport","SeasonId":4})",
                               R"(LevelUp {"Level":"40"})",
                               R"(LevelUp {"Level":"50"})",
                               "F_PlayerLevel50 {}",
                               R"(NewKpi {"InfoValue":"Kpi_Level9_KairaNo"})",
                               R"(NewKpi {"InfoValue":"Kpi_Level9_VehicleUpgradesYes"})",
                               R"(NewKpi {"InfoValue":"Kpi_Level9_OpenCrateByKeyNo"})",
                           }));
    // Matches the three events with the `F_` prefix: two for spending and one for level 50.
    EXPECT_EQ(services->attribution->journal.Entries().size(), 3u);

    const auto& liveEvents = EnumValues<ELiveEvent>();
    // Only an immediate repeat is suppressed. The second 1 is dropped, but the 1 after the 2 is
    // sent again, which gives three events from four calls.
    for (const int index : {1, 1, 2, 1}) {
        CAnalytics::SendOpenLeaderboardEvent(liveEvents[index], ELiveEventOrderIndex::First);
    }
    EXPECT_EQ(Events("OpenLeaderboardEvent").size(), 3u);
}

// A key missing from the conversion data becomes an empty string, while an explicit null stays
// null. The numeric campaign id 7 turns into the text "7". The second `Init` changes nothing: the
// customer id stays "first" and only one conversion is recorded.
TEST_F(AnalyticsTest, AttributionKeepsMissingAndNullApart) {
    StartAnalytics();
    services->attribution->conversionData = R"({"af_status":"Paid","campaign_id":7,"media_source":null})";
    auto& runner = Spawn<CRunOnMainThread>();
    auto& attribution = Spawn<CAppsFlyerZT>();
    attribution.Init(runner, "first");
    attribution.Init(runner, "second");
    // Gives the conversion callback time to arrive before the results are read.
    Settle();

    EXPECT_EQ(attribution.CustomerId(), "first");
    EXPECT_EQ(
        Events("AppsFlyerConversion"),
        Texts{
            R"({"Status":"Paid","Campaign":"","CampaignIid":"7","TrafficAdset":"","TrafficAdsetId":"","InstallTime":"","Channel":"","MediaSource":null})"});
}

// Only the warning produces a report. The user property set beforehand travels with it as a key
// and the explicit log line as a breadcrumb, whereas the info message appears in neither the
// reports nor the breadcrumbs.
TEST_F(AnalyticsTest, WarningsBecomeCrashReportsWithKeysAndBreadcrumbs) {
    CFirebaseCrashlytics sink;
    sink.EnableLogs();
    CAnalytics::SetUserPropertyLevel(7);
    CFirebaseCrashlytics::Log("Open menu - Shop");
    Log::Info("all is well");
    Log::Warning("something odd");
    Settle();

    const auto reports = services->crashes->journal.Entries();
    ASSERT_EQ(reports.size(), 1u);
    // Checks just the start, because more text follows the message after the line break.
    EXPECT_TRUE(reports[0]["report"].AsString()->starts_with("something odd\n"));
    EXPECT_EQ(reports[0]["keys"]["Level"].AsString(), "7");
    EXPECT_EQ(reports[0]["log"].ToString(), R"(["Open menu - Shop"])");
}

TEST_F(AnalyticsTest, AJournalKeepsOnlyItsLatestLines) {
    // The 200 is not a number of entries: 100 appended lines already shrink to fewer than 15.
    sandbox::CJournal journal("small", 200);
    for (int line = 0; line < 100; ++line) {
        journal.Append(JsonValue::Object({{"line", line}}));
    }
    const auto entries = journal.Entries();
    // A loose upper bound, so the exact point of trimming may shift; what must hold is that old
    // lines go and the newest, 99, stays last.
    EXPECT_LT(entries.size(), 15u);
    EXPECT_EQ(entries.back()["line"].AsInteger(), 99);
}

} // namespace tramvik
