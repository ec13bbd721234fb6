/*
 * Sets the daily limit and waiting time for each ad placement, and maps special items to the
 * placement that offers them. The table is filled once in the constructor; the mapping is a plain
 * switch that does not look at it.
 */
#include "config/bonuses/ConfigStaticAds.h"

namespace tramvik {

// Waiting times are in seconds: 28800 is 8 hours, 79200 is 22 hours, and 0 means no wait.
// LuckyWheel, with {6, 1}, allows six ads a day at least one second apart.
CConfigStaticAds::CConfigStaticAds() {
    using enum EAdType;
    // A marker, not a count: code that compares ads watched with the limit must test for -1 first.
    constexpr int unlimited = -1;
    // clang-format off
    db = {
        // placement, {ads a day, seconds between two}
        {ActivateContract,                   {unlimited, 28800}},
        {FactorySpeedup,                     {unlimited, 14400}},
        {DispatcherJacob,                    {unlimited, 14400}},
        {CityHallClaim,                      {unlimited, 14400}},
        {CityHallClaimMail,                  {3, 0}},
        {CrateOpening,                       {unlimited, 3600}},
        {DailyDeal,                          {unlimited, 3600}},
        {TreasureJourney,                    {unlimited, 0}},
        {FreeScrewCrate,                     {unlimited, 0}},
        {ChainDeal,                          {unlimited, 0}},
        {BuyMaterial,                        {unlimited, 3600}},
        {LuckyWheel,                         {6, 1}},
        {TransportPassDoubleReward,          {unlimited, 0}},
        {LiveEventPassDoubleReward,          {unlimited, 0}},
        {LeaguePassDoubleReward,             {unlimited, 0}},
        {TradeCenter,                        {unlimited, 0}},
        {SafeMiniGame,                       {unlimited, 0}},
        {MiningMiniGame,                     {unlimited, 0}},
        {BuySpecialItemCityExpansions,       {unlimited, 79200}},
        {BuySpecialItemVehicleRepair,        {unlimited, 300}},
        {BuySpecialItemWarehouseIncrease,    {unlimited, 79200}},
        {BuySpecialItemBuildingsUpgrade,     {unlimited, 300}},
        {DiscardContract,                    {unlimited, 28800}},
        {EventChallengeDiscard,              {unlimited, 7200}},
        {ContainerReward,                    {unlimited, 0}},
        {StandaloneMiniGamePassDoubleReward, {unlimited, 0}},
    };
    // clang-format on
}

// Each placement returned here, apart from None, has its own row in the table.
EAdType CConfigStaticAds::GetAdForSpecialItem(ESpecialItemType itemType) {
    switch (itemType) {
    case ESpecialItemType::BuildingUpgrade:
        return EAdType::BuySpecialItemBuildingsUpgrade;
    case ESpecialItemType::CityExpansionsItem:
        return EAdType::BuySpecialItemCityExpansions;
    case ESpecialItemType::VehicleRepairItem:
        return EAdType::BuySpecialItemVehicleRepair;
    case ESpecialItemType::WarehouseIncreaseItem:
        return EAdType::BuySpecialItemWarehouseIncrease;
    // Items without an ad end up here, and so does a newly added item type until it gets a case.
    // None has no row in the table, so callers should check for it before looking up limits.
    default:
        return EAdType::None;
    }
}

} // namespace tramvik
