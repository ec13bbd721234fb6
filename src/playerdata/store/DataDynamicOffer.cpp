#include "playerdata/store/DataDynamicOffer.h"

#include <algorithm>

#include "core/assets/BundleManager.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

namespace {

void LogOfferError(const CDataDynamicOffer& offer, std::string_view fault, const Trackable* context = nullptr) {
    CDebug::LogError(Format("Offer {0} {1}", offer.AnalyticsId, fault), ELogCategory::None, context);
}

} // namespace

CDataDynamicOffer::CDataDynamicOffer(const CPlayerDataDynamicOfferDto& dto, int order)
    : OfferGuid(dto.OfferGuid), OfferName(dto.OfferName), AnalyticsId(dto.AnalyticsId),
      ExpirationTime(dto.ExpirationTime), FrontendBonusValue(dto.FrontendBonusValue), PopUpInterval(dto.PopUpInterval),
      LangKey(dto.OfferLangKey), Price(dto.Price), Currencies(dto.Currencies), Materials(dto.Materials),
      RemainingBuys(dto.RemainingBuysCount), MaxCountBuys(dto.MaxBuysCount), SortingOrder(order),
      Buildings(dto.Buildings), Rewards(dto.Rewards), Vehicles(dto.Vehicles), ImageUrl(dto.CustomImageUrl),
      DontShowIcon(dto.DontShowIcon), LocalizedTitle(dto.CustomLocalizedTitle),
      LocalizedSubtitle(dto.CustomLocalizedSubtitle), OverrideRegion(dto.OverrideOfferRegion),
      Dispatchers(dto.Dispatchers), StandaloneMiniGameShopBoosters(dto.Boosters.begin(), dto.Boosters.end()),
      RibbonType(dto.RibbonType), Type(dto.OfferType) {
    if (dto.HexColorBackground && dto.HexColorForeground) {
        Color1 = *dto.HexColorBackground;
        Color2 = *dto.HexColorForeground;
    } else {
        LogOfferError(*this, "has no colours; using the default ones");
    }
}

bool CDataDynamicOffer::IsFree() const {
    return Price.PriceId == EInAppPrice::None && Price.InGameCurrencyPrice.Value == 0 &&
           !Price.IsObtainableByWatchingAd;
}

bool CDataDynamicOffer::Validate() const {
    const std::string fault = FindFault();
    if (!fault.empty()) {
        LogOfferError(*this, fault);
    } else if (!HasContent()) {
        LogOfferError(*this, "gives nothing");
    }
    return fault.empty();
}

std::string CDataDynamicOffer::FindFault() const {
    if (OfferGuid.empty()) {
        return "has no id and is left out";
    }
    if (Contains(Buildings, ECityBuildingId::None)) {
        return "is left out: it holds a building None";
    }
    if (Contains(Rewards, ERewardId::None)) {
        return "is left out: it holds a reward None";
    }
    if (Contains(Vehicles, EVehicleId::None)) {
        return "is left out: it holds a vehicle None";
    }
    for (const SDispatcherReward& dispatcher : Dispatchers) {
        if (dispatcher.Id == EDispatcher::None) {
            return "is left out: it holds a dispatcher None";
        }
        if (dispatcher.DurationInSeconds <= 0) {
            return Format("is left out: it hires a dispatcher for {0} s", dispatcher.DurationInSeconds);
        }
    }
    for (const auto& [id, amount] : Materials) {
        if (id == EMaterialId::None) {
            return "is left out: it holds a material None";
        }
        if (amount <= 0) {
            return Format("is left out: it holds {1} {0}", id, amount);
        }
    }
    for (const auto& [id, amount] : Currencies) {
        if (id == ECurrency::None) {
            return "is left out: it holds a currency None";
        }
        if (amount <= 0) {
            return Format("is left out: it holds {1} {0}", id, amount);
        }
    }
    return {};
}

bool CDataDynamicOffer::HasContent() const {
    return !Buildings.empty() || !Rewards.empty() || !Vehicles.empty() || !Dispatchers.empty() || !Materials.empty() ||
           !Currencies.empty() || !StandaloneMiniGameShopBoosters.empty();
}

void CDataDynamicOfferSet::Replace(const CPlayerDataDynamicOffersSetDto& newOffer, int order) {
    const int sortingOrder = order == KeepOrder ? First().SortingOrder : order;
    Offers.clear();
    for (const CPlayerDataDynamicOfferDto& offer : newOffer.Offers) {
        Offers.push_back(std::make_shared<CDataDynamicOffer>(newOffer.AsSold(offer), sortingOrder));
    }
    TrayIcon = newOffer.TrayIcon;
    Placement = newOffer.Placement;
    Type = newOffer.OfferType;
}

Nullable<CDataDynamicOffer> CDataDynamicOfferSet::Find(std::string_view guid) const {
    return FindItem(Offers, [&](const CDataDynamicOffer& offer) { return offer.OfferGuid == guid; });
}

Nullable<CDataDynamicOffer> CDataDynamicOfferSet::Current() const {
    return FindItem(Offers, [](const CDataDynamicOffer& offer) { return offer.RemainingBuys > 0; });
}

bool CDataDynamicOfferSet::IsChain() const {
    return Type == EDynamicOfferType::TreasureJourney || Type == EDynamicOfferType::ChainDeal ||
           Type == EDynamicOfferType::InfinityOffer;
}

bool CDataDynamicOfferSet::IsPlacedIn(EDynamicOfferPlacement placement) const {
    return (ToUnderlying(placement) & ~ToUnderlying(Placement)) == 0;
}

bool CDataDynamicOfferSet::Validate() const {
    if (Type == EDynamicOfferType::None) {
        LogOfferError(First(), "is left out: its set has no type");
    } else if (Placement == EDynamicOfferPlacement::None) {
        LogOfferError(First(), "is left out: its set has no place in the game");
    } else if (IsPlacedIn(EDynamicOfferPlacement::PopupOffer) && TrayIcon == EDynamicOfferTrayIcon::None) {
        LogOfferError(First(), "is left out: its set pops up but has no tray icon");
    } else {
        return std::ranges::all_of(Offers, &CDataDynamicOffer::Validate);
    }
    return false;
}

bool CDataDynamicOfferSet::HasBundles(const Trackable* errorContext) const {
    std::vector<EVehicleId> vehicles;
    std::vector<ECityBuildingId> buildings;
    for (const auto& offer : Offers) {
        vehicles.insert(vehicles.end(), offer->Vehicles.begin(), offer->Vehicles.end());
        buildings.insert(buildings.end(), offer->Buildings.begin(), offer->Buildings.end());
    }
    const bool areLoaded = CBundleManager::Instance().AreBundlesLoaded(
        CBundleManager::GetAssociatedBundleIds({}, {}, vehicles, buildings));
    if (!areLoaded) {
        LogOfferError(First(), "waits for bundles that are not loaded", errorContext);
    }
    return areLoaded;
}

} // namespace tramvik
