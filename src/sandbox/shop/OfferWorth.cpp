#include "sandbox/shop/OfferWorth.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/game/ConfigStaticGame.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "sandbox/shop/OfferCatalogue.h"
#include "sandbox/shop/RealMoney.h"

namespace tramvik::sandbox {

namespace {

using Offer = CPlayerDataDynamicOfferDto;

float PriceOf(EProductId product) {
    return static_cast<float>(
        CConfigStatic::StoreSortiment().Products.At(product)->As<CProductInternalStore>()->price.Value);
}

const CRewardConstant* BundleOf(const CProductBase& product) {
    return product.rewards.empty() ? nullptr : CConfigStatic::Rewards()[product.rewards.front()].As<CRewardConstant>();
}

float WorthOf(SCurrency currency, ERegion region) {
    using enum EProductId;
    const auto amount = static_cast<float>(currency.Value);
    switch (currency.Id) {
    case ECurrency::HardCurrency:
        return amount;
    case ECurrency::SoftCurrency: {
        const auto& pack = *CConfigStatic::StoreSortiment().Products.At(SmallSilverPack);
        return amount * PriceOf(SmallSilverPack) /
               static_cast<float>(BundleOf(pack)->reward.front().GetBaseCurrency().Value);
    }
    case ECurrency::SoftKey:
        return amount * PriceOf(VehicleBoxHard) / PriceOf(VehicleBoxKeys);
    case ECurrency::HardKey:
        return amount * PriceOf(SpecialItemBoxHard) / PriceOf(SpecialItemBoxKeys);
    case ECurrency::EventToken: {
        using Events = CConfigStaticLiveEvents;
        return amount * Events::TierUnlockHardCurrencyCost / Events::EventPassRewardStep;
    }
    default:
        break;
    }
    if (!CConfigStaticVehicle::IsScrew(currency.Id)) {
        return 0;
    }
    const int screws = CConfigStatic::Regions().GetModifiedCurrency(currency, region, true).Value;
    return static_cast<float>(
        CConfigStatic::Screw().GetScrewsHcPrice(CConfigStaticScrew::GetScrewRarity(currency.Id), screws, region));
}

float WorthOf(ERewardId crate) {
    for (const auto& [id, row] : CConfigStatic::StoreSortiment().Products) {
        const auto* product = row->As<CProductInternalStore>();
        if (product && product->price.Id == ECurrency::HardCurrency && product->price.Value > 0 &&
            product->ContainsReward(crate)) {
            return PriceOf(id);
        }
    }
    return CConfigStaticGame::GetCrateValue(crate) / CConfigStaticGame::GetCurrencyValue(ECurrency::HardCurrency, 1);
}

float WorthOf(EVehicleId vehicle) {
    switch (CConfigStatic::Vehicles().RequireVehicle(vehicle).Rarity) {
    case ERarity::Legendary:
        return WorthOf(ERewardId::LegendaryVehicleBox);
    case ERarity::Epic:
        return WorthOf(ERewardId::EpicVehicleBox);
    default:
        return WorthOf(ERewardId::VehicleBox);
    }
}

/// By the longest time for which the shop lends the dispatcher, which costs the least a day.
float WorthOf(const SDispatcherReward& hire) {
    constexpr float SecondsPerMinute = 60;
    float perSecond = 0;
    for (const CProductBase* product : CConfigStatic::StoreSortiment().DispatcherToProduct(hire.Id)) {
        const int minutes = BundleOf(*product)->dispatchers.front().durationInMinutes;
        if (product->As<CProductInternalStore>() && minutes != CDispatcherReward::Permanent) {
            const float rate = PriceOf(product->id) / (static_cast<float>(minutes) * SecondsPerMinute);
            perSecond = perSecond == 0 ? rate : std::min(perSecond, rate);
        }
    }
    return perSecond * static_cast<float>(hire.DurationInSeconds);
}

} // namespace

int CashFor(EInAppPrice price) {
    const CConfigStaticStoreSortiment& store = CConfigStatic::StoreSortiment();
    int dollars = DollarsOf(price);
    int cash = 0;
    // The packs grow with their place in the shop.
    for (auto id = store.currencyProducts.rbegin(); id != store.currencyProducts.rend(); ++id) {
        if (const auto* pack = store.Products.At(*id)->As<CProductStore>()) {
            const int packPrice = DollarsOf(pack->priceId);
            cash += dollars / packPrice * BundleOf(*pack)->reward.front().GetBaseCurrency().Value;
            dollars %= packPrice;
        }
    }
    return cash;
}

float WorthInCash(const Offer& offer, ERegion region) {
    float worth = 0;
    for (const SCurrency& currency : offer.Currencies) {
        worth += WorthOf(currency, region);
    }
    for (const auto& [material, count] : offer.Materials) {
        worth += static_cast<float>(CConfigStatic::Materials().MissingMaterialPrice(material, count, 0, false));
    }
    for (const ERewardId crate : offer.Rewards) {
        worth += WorthOf(crate);
    }
    for (const EVehicleId vehicle : offer.Vehicles) {
        worth += WorthOf(vehicle);
    }
    for (const ECityBuildingId building : offer.Buildings) {
        worth += static_cast<float>(
            RequireRow(CConfigStatic::CityBuildings().GetBuilding(building), building).Price.HardCurrency);
    }
    for (const SDispatcherReward& dispatcher : offer.Dispatchers) {
        worth += WorthOf(dispatcher);
    }
    return worth;
}

float BargainOf(const CPlayerDataDynamicOffersSetDto& set, const Offer& offer, ERegion region) {
    const SClientDynamicOfferPrice& price = offer.Price;
    const int cash = price.Payment() == EOfferPayment::RealMoney               ? CashFor(price.PriceId)
                     : price.InGameCurrencyPrice.Id == ECurrency::HardCurrency ? price.InGameCurrencyPrice.Value
                                                                               : 0;
    if (cash == 0) {
        return 0;
    }
    float worth = WorthInCash(set.AsSold(offer), region);
    if (IsBoughtInOrder(set.OfferType)) {
        // The gifts that the purchase opens.
        for (const Offer* next = &offer + 1;
             next != set.Offers.data() + set.Offers.size() && next->Price.Payment() == EOfferPayment::Free; ++next) {
            worth += WorthInCash(*next, region);
        }
    }
    return worth / static_cast<float>(cash);
}

} // namespace tramvik::sandbox
