#include "menus/passes/adverts/PassAdverts.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Resources.h"
#include "playerdata/passes/TransportPassRewardsAdapter.h"

namespace tramvik {

ERewardId passAdverts::HeadlineReward(const ITransportPassRewardsAdapter& pass) {
    const PassItems& premium = pass.GetPremiumRewards();
    if (premium.empty()) {
        return ERewardId::None;
    }
    const auto marked = std::ranges::find_if(premium, [](const auto& item) { return item->ShowInCarousel; });
    const auto& item = marked != premium.end() ? *marked : premium.back();
    return item->Rewards.at(0);
}

SpritePtr passAdverts::PictureOf(ERewardId reward) {
    const CRewardDataBase& row = CConfigStatic::Rewards()[reward];
    const CResources& resources = CResources::Instance();
    if (const auto* bundle = row.As<CRewardConstant>()) {
        if (bundle->HasBuildingReward()) {
            return resources.CityBuildings[bundle->buildings.front().buildingId].GetImage(EImageSize::L_or_Xl);
        }
        if (bundle->HasVehicleReward()) {
            return resources.Vehicles[bundle->vehicles.front().vehicleId].VehicleImage();
        }
        if (bundle->HasCurrencyReward()) {
            return resources.Currencies[bundle->reward.front().currency].GetSprite(EImageSize::L_or_Xl);
        }
    } else if (row.As<CRewardGeneratedVehicle>() || row.As<CRewardGeneratedScrew>()) {
        return resources.Crates[reward].CrateIcon();
    }
    throw Exception("Unknown reward");
}

} // namespace tramvik
