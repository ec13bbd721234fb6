#include "config/passes/ConfigStaticTransportPass.h"

namespace tramvik {

CConfigStaticTransportPass::CConfigStaticTransportPass() {
    using enum ERewardId;
    AddFirstPremiumRewards();

    auto& vehicles = AddPass(ETransportPassPreset::Vehicles, 0,
                             {TransportPassSilverCoinsBig, TransportPassSoftKeyBig, TransportPassHardCurrencyBig,
                              AdvancedScrewBox, VehicleBox})
                         .SpecialRewardsSet;
    vehicles.Free.SpecialRewards = {
        {.Index = 9, .Rewards = {VehicleBox}},
        {.Index = 19, .Rewards = {PremiumVehicleBox}},
        {.Index = 29, .Rewards = {VehicleBox}},
        {.Index = 34, .Rewards = {EpicVehicleBox}},
    };
    vehicles.Premium.SpecialRewards = {
        {.Index = 0, .Rewards = {TransportPassScrewsLegendaryBig}},
        {.Index = 1, .Rewards = {TransportPassHardCurrencyExtraExtraBig}},
        {.Index = 2, .Rewards = {TransportPassSilverCoinsExtraBig2}},
        {.Index = 9, .Rewards = {PremiumVehicleBox}},
        {.Index = 19, .Rewards = {EpicVehicleBox}},
        {.Index = 29, .Rewards = {PremiumVehicleBox}},
        {.Index = 34, .Rewards = {LegendaryVehicleBox}, .ShowInCarousel = true},
    };

    auto& screws =
        AddPass(ETransportPassPreset::Screws, 40,
                {TransportPassSilverCoinsBig, TransportPassScrewsLegendaryNormal, TransportPassHardCurrencyBig,
                 VehicleBox, AdvancedScrewBox, TransportPassScrewsUncommonNormal})
            .SpecialRewardsSet;
    screws.Free.SpecialRewards = {
        {.Index = 9, .Rewards = {TransportPassScrewsUncommonSmall}},
        {.Index = 19, .Rewards = {TransportPassScrewsEpicSmall}},
        {.Index = 29, .Rewards = {TransportPassScrewsUncommonSmall}},
        {.Index = 34, .Rewards = {TransportPassScrewsLegendaryNormal}},
    };
    screws.Premium.SpecialRewards = {
        {.Index = 0, .Rewards = {TransportPassScrewsLegendaryBig}, .ShowInCarousel = true},
        {.Index = 1, .Rewards = {TransportPassHardCurrencyExtraExtraBig}},
        {.Index = 2, .Rewards = {TransportPassSilverCoinsExtraBig2}},
        {.Index = 9, .Rewards = {TransportPassScrewsUncommonBig}},
        {.Index = 19, .Rewards = {TransportPassScrewsEpicNormal}},
        {.Index = 29, .Rewards = {TransportPassScrewsUncommonBig}},
        {.Index = 34, .Rewards = {TransportPassScrewsLegendaryBig}},
    };

    auto& specialItems = AddPass(ETransportPassPreset::SpecialItems, 63,
                                 {TransportPassSilverCoinsBig, TransportPassSoftKeyBig, TransportPassHardCurrencyBig,
                                  TransportPassHardKeyNormal, AdvancedScrewBox, TransportPassHardKeyNormal})
                             .SpecialRewardsSet;
    specialItems.Free.SpecialRewards = {
        {.Index = 9, .Rewards = {TransportPassHardKeySmall}, .CanBeDoubled = true},
        {.Index = 19, .Rewards = {TransportPassHardKeySmall}, .CanBeDoubled = true},
        {.Index = 29, .Rewards = {TransportPassHardKeySmall}, .CanBeDoubled = true},
        {.Index = 34, .Rewards = {TransportPassHardKeyNormal}},
    };
    specialItems.Premium.SpecialRewards = {
        {.Index = 0, .Rewards = {TransportPassHardKeyExtraBig2}, .ShowInCarousel = true},
        {.Index = 1, .Rewards = {TransportPassHardCurrencyExtraExtraBig}},
        {.Index = 2, .Rewards = {TransportPassSilverCoinsExtraBig2}},
        {.Index = 9, .Rewards = {SpecialItemBox}},
        {.Index = 19, .Rewards = {SpecialItemBox}},
        {.Index = 29, .Rewards = {SpecialItemBox}},
        {.Index = 34, .Rewards = {TransportPassHardKeyExtraBig2}},
    };
}

CConfigStaticTransportPassContent& CConfigStaticTransportPass::AddPass(ETransportPassPreset preset, int unlockLevel,
                                                                       const std::vector<ERewardId>& premiumPool) {
    using enum ERewardId;
    CConfigStaticTransportPassContent& content = presets.emplace_back();
    content.PassPreset = preset;
    content.UnlockLevel = unlockLevel;
    content.TransportPassItemsFree = {
        {.Rewards = {TransportPassSilverCoinsSmall}, .CanBeDoubled = true},
        {.Rewards = {TransportPassSoftKeySmall}, .CanBeDoubled = true},
        {.Rewards = {TransportPassSoftKeySmall}, .CanBeDoubled = true},
        {.Rewards = {TransportPassHardCurrencySmall}, .CanBeDoubled = true},
        {.Rewards = {ScrewBox}},
    };
    for (const ERewardId reward : premiumPool) {
        content.TransportPassItemsPremium.push_back({.Rewards = {reward}});
    }
    content.ExtraRewards.assign(TransportPassExtraRewardsCount, TransportPass_SilverKeys_ExtraRewards);
    return content;
}

void CConfigStaticTransportPass::AddFirstPremiumRewards() {
    using First = ETransportPassFirstPremiumRewardId;
    // clang-format off
    FinalRewards = {
        // id, reward, may be bought, unlock level
        {First::Princess,            ERewardId::TransportPassVehiclePrincess,     1,  1},
        {First::SuperLiner,          ERewardId::TransportPassVehicleSuperliner,   1,  30},
        {First::LegendaryVehicleBox, ERewardId::LegendaryVehicleBox,              -1, 1},
        {First::None,                ERewardId::None,                             -1, 1},
        {First::LegendaryVehicleBox, ERewardId::LegendaryVehicleBox,              -1, 1},
        {First::None,                ERewardId::None,                             -1, 1},
        {First::BuildingThePearl,    ERewardId::TransportPass_Building,           1,  15},
        {First::None,                ERewardId::None,                             -1, 1},
        {First::LegendaryVehicleBox, ERewardId::LegendaryVehicleBox,              -1, 1},
        {First::BuildingDubaiTower,  ERewardId::TransportPass_BuildingDubaiTower, 1,  15},
    };
    // clang-format on
}

} // namespace tramvik
