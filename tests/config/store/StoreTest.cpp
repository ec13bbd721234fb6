/*
 * Pins the shop's prices, gifts and reminder delays to exact numbers, so a changed configuration
 * row shows up as a failed expectation. The tests read the shared static configuration, except for
 * the pricer, which is built and filled locally. Where a lookup is meant to miss, the expected
 * error text is declared first and the fallback value is checked after it.
 */
#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticRemoteAbTestingValues.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/InAppPricer.h"
#include "protocol/shop/InAppProductsDto.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(Store, ARewardIsWorthItsFirstPricedProduct) {
    const auto& store = CConfigStatic::StoreSortiment();
    EXPECT_EQ(store.Products.Count(), 137);
    // A worth of 0 still comes back in HardCurrency, as for MicroGoldPack, so the currency id does
    // not tell a free reward from a priced one.
    constexpr std::pair<ERewardId, int> worth[] = {{ERewardId::VehicleBox, 40},
                                                   {ERewardId::AdvancedScrewBox, 50},
                                                   {ERewardId::ScrewBox, 25},
                                                   {ERewardId::LegendaryVehicleBox, 150},
                                                   {ERewardId::MicroGoldPack, 0}};
    for (const auto& [reward, price] : worth) {
        EXPECT_EQ(store.GetPriceOfProductWithReward(reward), (SCurrency{ECurrency::HardCurrency, price}));
    }
    EXPECT_EQ(store.GetProductHardCurrencyPrice(EProductId::VehicleBoxKeys), 0);
    EXPECT_THAT(
        store.GetProduct(EProductId::RegionPack4)->rewards,
        testing::ElementsAre(ERewardId::RegionPack4, ERewardId::LegendaryVehicleBox, ERewardId::LegendaryVehicleBox));

    const ExpectedErrors errors{"None"};
    EXPECT_EQ(store.GetProduct(EProductId::None), nullptr);
}

TEST(Store, TheGiftForViewingAnOfferFollowsTheSeedAndTheLevel) {
    EXPECT_EQ(CConfigStaticStoreSortiment::GetSpecialOfferViewReward(0, 7), (SCurrency{ECurrency::SoftKey, 10}));
    EXPECT_EQ(CConfigStaticStoreSortiment::GetSpecialOfferViewReward(0, 8), (SCurrency{ECurrency::TransportToken, 25}));
    EXPECT_EQ(CConfigStaticStoreSortiment::GetSpecialOfferViewReward(1, 8), (SCurrency{ECurrency::SoftCurrency, 20}));
}

TEST(Store, TheCrateReminderSlowsAsTheFleetGrows) {
    // A result of -1 stands apart from the delays: 3 vehicles at level 3 and 11 at level 10 both
    // give it, while the cases between climb from 240 to 86400.
    constexpr std::tuple<int, int, int> cases[] = {
        {3, 3, -1}, {6, 4, 240}, {8, 10, 14400}, {10, 10, 86400}, {11, 10, -1}};
    for (const auto& [vehicles, level, delay] : cases) {
        EXPECT_EQ(CConfigStaticStoreSortiment::GetVehicleBoxNotificationDelay(vehicles, level), delay);
    }
}

TEST(Store, AbPricesRoundHalvesToEven) {
    const auto& prices = CConfigStatic::RemoteAbTestingValues().BuyMaterialItemPricePercent;
    EXPECT_EQ(prices.Convert(7, 0), 7);
    // Variant 2 fits a factor of 1.5: 3 becomes 4.5 and goes down to 4, while 5 becomes 7.5 and
    // goes up to 8. Rounding halves up would give 5 for the first.
    EXPECT_EQ(prices.Convert(25, 1), 30);
    EXPECT_EQ(prices.Convert(3, 2), 4);
    EXPECT_EQ(prices.Convert(5, 2), 8);

    // An unknown variant is logged and leaves the price as it was.
    const ExpectedErrors errors{"no variant 7"};
    EXPECT_EQ(prices.Convert(5, 7), 5);
}

TEST(Store, TheFirstStoreProductOfATierWins) {
    CInAppPricer pricer;
    // A repeated tier keeps its earlier id, so the order of the list matters.
    pricer.AddPrices({{EInAppPrice::Usd5, "first"}, {EInAppPrice::Usd5, "second"}});
    EXPECT_EQ(pricer.GetPrice(EInAppPrice::Usd5), "first");

    const ExpectedErrors errors{"no store id for the price Usd1"};
    EXPECT_EQ(pricer.GetPrice(EInAppPrice::Usd1), std::nullopt);
}

} // namespace
} // namespace tramvik
