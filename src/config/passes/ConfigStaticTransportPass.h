#pragma once

#include "config/passes/PassItem.h"
#include "protocol/ids/TransportPassFirstPremiumRewardId.h"
#include "protocol/ids/TransportPassPreset.h"

#include <array>
#include <cstdint>
#include <utility>

namespace tramvik {

/// A reward that always stands at one tier of a season.
struct CTransportPassSpecialReward {
    int Index = 0; ///< the tier, from 0
    std::vector<ERewardId> Rewards;
    bool CanBeDoubled = false;
    bool ShowInCarousel = false;
};

struct CTransportPassSpecialRewards {
    const CTransportPassSpecialReward* Get(int index) const;

    std::vector<CTransportPassSpecialReward> SpecialRewards;
};

struct CTransportPassSpecialRewardsSet {
    CTransportPassSpecialRewards Free;
    CTransportPassSpecialRewards Premium;
};

/// What buying the premium pass gives at once.
struct CTransportPassFirstPremiumReward {
    ETransportPassFirstPremiumRewardId FirstPremiumRewardId = ETransportPassFirstPremiumRewardId::None;
    ERewardId RewardId = ERewardId::None;
    int MayBuyCount = -1; ///< how many purchases may grant it; -1 for any number
    int UnlockLevel = 0;
};

/// The theme of a season: the pools that the server fills its tiers from.
struct CConfigStaticTransportPassContent {
    ETransportPassPreset PassPreset = ETransportPassPreset::None;
    int UnlockLevel = 0;
    CTransportPassSpecialRewardsSet SpecialRewardsSet;
    std::vector<CTransportPassItem> TransportPassItemsFree;
    std::vector<CTransportPassItem> TransportPassItemsPremium;
    std::vector<ERewardId> ExtraRewards;
};

/// The main season pass, whose tiers are bought with transport tokens.
class CConfigStaticTransportPass {
public:
    static constexpr int UnlockLevelTransportPass = 8;
    static constexpr int TransportPassRewardStep = 250;
    static constexpr int TierUnlockHardCurrencyCost = 40;
    static constexpr int ExtraTierUnlockHardCurrencyCost = 160;
    static constexpr int TransportPassExtraRewardStep = 1000;
    static constexpr int TransportPassExtraRewardsCount = 5;
    static constexpr int TransportPassCount = 35;
    static constexpr std::int64_t TransportPassPopUpInterval = 172'800; ///< seconds

    static constexpr std::array PresetsOrder{ETransportPassPreset::Screws, ETransportPassPreset::SpecialItems,
                                             ETransportPassPreset::Vehicles};

    CConfigStaticTransportPass();

    const CConfigStaticTransportPassContent* GetPreset(ETransportPassPreset preset) const;
    /// The next preset of the rotation that the player's level admits, with its index in PresetsOrder.
    std::pair<const CConfigStaticTransportPassContent*, int> GetPassContents(int playerLevel,
                                                                             int currentPassIndex) const;

    std::vector<CTransportPassFirstPremiumReward> FinalRewards;

private:
    void AddFirstPremiumRewards();
    CConfigStaticTransportPassContent& AddPass(ETransportPassPreset preset, int unlockLevel,
                                               const std::vector<ERewardId>& premiumPool);

    std::vector<CConfigStaticTransportPassContent> presets;
};

} // namespace tramvik
