#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/DynamicOfferPlacement.h"
#include "protocol/ids/DynamicOfferTrayIcon.h"
#include "protocol/ids/DynamicOfferType.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/RibbonOfferType.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/DispatcherReward.h"
#include "protocol/values/MaterialAmount.h"
#include "protocol/values/StandaloneMiniGameBooster.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;

/// How an offer is paid.
enum class EOfferPayment { RealMoney, InGameCurrency, Advert, Free };

/// An offer's price; the fake ones are shown struck through.
struct SClientDynamicOfferPrice {
    EInAppPrice PriceId{};
    EInAppPrice FakePriceId{};
    SCurrency InGameCurrencyPrice;
    SCurrency FakeInGameCurrencyPrice;
    bool IsObtainableByWatchingAd = false;

    EOfferPayment Payment() const;

    TRAMVIK_MEMBERS(PriceId, FakePriceId, InGameCurrencyPrice, FakeInGameCurrencyPrice, IsObtainableByWatchingAd)
};

/// One offer that the server composed for the player.
struct CPlayerDataDynamicOfferDto {
    std::string OfferGuid;
    std::string OfferName;
    std::vector<SCurrency> Currencies;
    std::vector<SMaterial> Materials;
    std::vector<ERewardId> Rewards;
    std::vector<EVehicleId> Vehicles;
    std::vector<ECityBuildingId> Buildings;
    std::vector<SDispatcherReward> Dispatchers;
    std::vector<CStandaloneMiniGameBooster> Boosters;
    SClientDynamicOfferPrice Price;
    std::string AnalyticsId;
    std::int64_t ExpirationTime = 0;
    std::int64_t PopUpInterval = 0; ///< Seconds between automatic pop-ups.
    float FrontendBonusValue = 0;   ///< The multiplier on its sticker, shown above 1.
    std::string OfferLangKey;
    std::optional<std::string> HexColorForeground; ///< "#RRGGBB"
    std::optional<std::string> HexColorBackground;
    std::string CustomLocalizedTitle; ///< Replaces `OfferLangKey` unless empty.
    std::string CustomLocalizedSubtitle;
    std::string CustomImageUrl;
    bool DontShowIcon = false;
    int MaxBuysCount = 0;
    EDynamicOfferType OfferType{};
    ERegion OverrideOfferRegion{};
    int RemainingBuysCount = 0;
    ERibbonOfferType RibbonType{};

    TRAMVIK_MEMBERS(OfferGuid, OfferName, Currencies, Materials, Rewards, Vehicles, Buildings, Dispatchers, Boosters,
                    Price, AnalyticsId, ExpirationTime, PopUpInterval, FrontendBonusValue, OfferLangKey,
                    HexColorForeground, HexColorBackground, CustomLocalizedTitle, CustomLocalizedSubtitle,
                    CustomImageUrl, DontShowIcon, MaxBuysCount, OfferType, OverrideOfferRegion, RemainingBuysCount,
                    RibbonType)
};

/// Offers shown together. The first one's guid identifies the set.
struct CPlayerDataDynamicOffersSetDto {
    /// A pick-one set with more offers ends with one that sells all the others together.
    static constexpr std::size_t MostChoices = 3;

    /// The offer with what its purchase brings, whatever list of its own such a last offer has.
    CPlayerDataDynamicOfferDto AsSold(const CPlayerDataDynamicOfferDto& offer) const;

    std::vector<CPlayerDataDynamicOfferDto> Offers;
    EDynamicOfferPlacement Placement{};
    EDynamicOfferTrayIcon TrayIcon{};
    EDynamicOfferType OfferType{};

    TRAMVIK_MEMBERS(Offers, Placement, TrayIcon, OfferType)
};

/// The player's sets of dynamic offers, in sorting order.
struct CPlayerDataDynamicOffersDto {
    std::vector<CPlayerDataDynamicOffersSetDto> OffersSets;

    TRAMVIK_MEMBERS(OffersSets)
};

} // namespace tramvik
