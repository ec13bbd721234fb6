#pragma once

#include "config/rewards/RewardData.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/SpecialRewardPack.h"
#include "protocol/ids/TransportType.h"

#include <array>
#include <memory>

namespace tramvik {

/// One step of a special reward pack.
struct CConfigSpecialRewardPackReward {
    std::vector<ERewardId> RewardIds; ///< granted together
    EProductId ProductId = EProductId::NullProductToSpin;
};

/// Rewards that are claimed step by step, one every SpecialPackDayInterval.
struct CConfigSpecialRewardPack {
    std::vector<CConfigSpecialRewardPackReward> RewardIds;
};

/// What one of a region's first crates must give.
struct STypeToDrop {
    ETransportType TransportType = ETransportType::All;
    bool OnlyUniqueVehicles = true;
    ERarity OverrideRarity = ERarity::None; ///< None leaves the rarity to the crate
};

struct CPredefinedTypesToDropFromFirstCratesInRegion {
    std::vector<EVehicleId> BannedVehicles;
    std::vector<STypeToDrop> TransportTypes; ///< one for each crate, in order
};

/// Every reward that the game can grant.
class CConfigStaticRewards {
public:
    static constexpr int DelayBetweenScrewBoxesInSecs = 10'800;
    static constexpr int SpecialPackDayInterval = 64'800; ///< seconds
    static constexpr std::array PromoCodeRewards{ERewardId::MicroGoldPack};

    CConfigStaticRewards();

    /// Throws for an id without a row.
    const CRewardDataBase& operator[](ERewardId rewardId) const;
    const CRewardDataBase* Find(ERewardId rewardId) const;
    int Count() const { return allRewards.Count(); }

    /// Whether the crate's vehicles are collected as shards.
    static bool IsRewardUsingShardSystem(ERewardId rewardId);
    /// Whether the crate's region is chosen when it is opened.
    static bool IsRewardWithVariableRegion(ERewardId rewardId);
    const CConfigSpecialRewardPack* GetSpecialRewardPack(ESpecialRewardPack pack) const;

    /// 0 for a reward without soft currency.
    int GetSoftCurrencyReward(ERewardId rewardId, ERegion region) const;
    /// Hard currency for missing soft currency, at the rate of the biggest shop pack that it would fill.
    int GetExchangeHardCurrencyPrice(int requiredSoftCurrency, ERegion region) const;
    /// The screws that a crate gives in place of a vehicle that the player owns.
    static std::vector<SCurrency> GetVehicleCurrencyCompensation(EVehicleId vehicleId, ERegion region);

    /// Both throw for anything but the five rarities and their screws.
    static ECurrency GetScrewByRarity(ERarity rarity);
    static ERarity GetRarityFromScrew(ECurrency currency);

    /// Designer report: how many crates it takes to collect a region's vehicles.
    void CheckVehicleDropChancesForRegion(ERegion region) const;

    OrderedSet<ERewardId> VehicleBoxes;
    OrderedSet<ERewardId> BasicVehicleBoxes{ERewardId::VehicleBox, ERewardId::AdvancedVehicleBox};
    OrderedSet<ERewardId> ScrewBoxes{ERewardId::ScrewBox, ERewardId::AdvancedScrewBox};
    OrderedMap<ERegion, CPredefinedTypesToDropFromFirstCratesInRegion> PredefinedTypesToDropFromFirstCratesInRegion;

private:
    template <class TKind, class... TArgs> TKind& AddReward(ERewardId id, const TArgs&... args) {
        auto row = std::make_shared<TKind>(id, args...);
        allRewards.Add(id, row);
        return *row;
    }

    void AddSpecialRewardPacks();
    void AddFirstCrates();
    void AddCrates();
    void AddCurrencies();
    void AddCurrencyBundles();
    void AddDispatchers();
    void AddVehicles();
    void AddBuildings();
    void AddAvatars();

    OrderedMap<ERewardId, std::shared_ptr<const CRewardDataBase>> allRewards;
    OrderedMap<ESpecialRewardPack, CConfigSpecialRewardPack> specialRewardPacks;
};

} // namespace tramvik
