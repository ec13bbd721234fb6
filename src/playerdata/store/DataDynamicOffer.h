#pragma once

#include <string>
#include <vector>

#include "platform/base/Trackable.h"
#include "playerdata/minigames/StandaloneMiniGameBoosters.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"

namespace tramvik {

/// One offer that the server composed for the player. Only `RemainingBuys` changes here.
class CDataDynamicOffer final : public IPlayerData {
public:
    CDataDynamicOffer(const CPlayerDataDynamicOfferDto& dto, int order);

    bool HasVehicle() const { return !Vehicles.empty(); }
    /// Neither money, nor a currency, nor an ad.
    bool IsFree() const;
    /// Logs the first fault.
    bool Validate() const;

    std::string OfferGuid;
    std::string OfferName;
    std::string AnalyticsId;
    std::int64_t ExpirationTime;
    /// The multiplier on its sticker, shown above 1.
    float FrontendBonusValue;
    std::int64_t PopUpInterval;
    std::string LangKey;
    SClientDynamicOfferPrice Price;
    std::vector<SCurrency> Currencies;
    std::vector<SMaterial> Materials;
    /// Background and foreground, as "#RRGGBB".
    std::string Color1 = "#4EA2DD";
    std::string Color2 = "#76BEF1";
    int RemainingBuys;
    int MaxCountBuys;
    /// The place of its set.
    int SortingOrder;
    std::vector<ECityBuildingId> Buildings;
    std::vector<ERewardId> Rewards;
    std::vector<EVehicleId> Vehicles;
    std::string ImageUrl;
    bool DontShowIcon;
    std::string LocalizedTitle;
    std::string LocalizedSubtitle;
    ERegion OverrideRegion;
    std::vector<SDispatcherReward> Dispatchers;
    std::vector<CPlayerDataStandaloneMiniGameShopBoosterOffer> StandaloneMiniGameShopBoosters;
    ERibbonOfferType RibbonType;
    /// That of its set.
    EDynamicOfferType Type;

private:
    /// Empty when there is none.
    std::string FindFault() const;
    bool HasContent() const;
};

/// Offers that are shown together, or the steps of a chain. It is never empty, and its first offer stands for it.
class CDataDynamicOfferSet final : public IPlayerData {
public:
    static constexpr int KeepOrder = -1;

    CDataDynamicOfferSet(const CPlayerDataDynamicOffersSetDto& dto, int order) { Replace(dto, order); }

    void Replace(const CPlayerDataDynamicOffersSetDto& newOffer, int order);

    CDataDynamicOffer& First() const { return *Offers.at(0); }
    Nullable<CDataDynamicOffer> Find(std::string_view guid) const;
    /// The first with buys left.
    Nullable<CDataDynamicOffer> Current() const;
    bool CanBeBought() const { return Current() != nullptr; }
    bool IsSingle() const { return Offers.size() == 1; }
    /// Whether its offers are steps that are bought in order.
    bool IsChain() const;
    /// Whether it has every bit of `placement`.
    bool IsPlacedIn(EDynamicOfferPlacement placement) const;
    /// Logs the first fault.
    bool Validate() const;
    /// Whether the bundles of its vehicles and buildings are loaded. Logs when they are not.
    bool HasBundles(const Trackable* errorContext = nullptr) const;

    ItemList<CDataDynamicOffer> Offers;
    EDynamicOfferTrayIcon TrayIcon{};
    EDynamicOfferPlacement Placement{};
    EDynamicOfferType Type{};
};

} // namespace tramvik
