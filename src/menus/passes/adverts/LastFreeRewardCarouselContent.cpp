#include "menus/passes/adverts/LastFreeRewardCarouselContent.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Resources.h"
#include "menus/passes/adverts/PassAdverts.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CLastFreeRewardCarouselContent::SFact::Show(std::string_view value) const {
    row->SetActive(true);
    text->SetText(value);
}

void CLastFreeRewardCarouselContent::SFact::Hide() const {
    row->SetActive(false);
}

void CLastFreeRewardCarouselContent::Construct(CMenuManagerGlobal& menus,
                                               CPlayerDataTransportPassManager& transportPass) {
    menuManager = menus;
    transportPassManager = transportPass;
}

void CLastFreeRewardCarouselContent::Refresh() {
    for (const SFact& fact : {vehicleCapacity, rarity, areaBoost, populationBoost, maxPopulation, maxMail}) {
        fact.Hide();
    }
    const PassItems& free = transportPassManager->GetFreeRewards();
    if (free.empty()) {
        return;
    }
    const ERewardId reward = free.back()->Rewards.at(0);
    icon->SetSprite(passAdverts::PictureOf(reward));
    const CRewardDataBase& row = CConfigStatic::Rewards()[reward];
    const auto* bundle = row.As<CRewardConstant>();
    if (!bundle) {
        SetRarity(CResources::Instance().Crates[reward].OnlyRarity());
    } else if (bundle->HasBuildingReward()) {
        SetBuilding(bundle->buildings.front().buildingId);
    } else if (bundle->HasVehicleReward()) {
        SetVehicle(bundle->vehicles.front().vehicleId);
    }
}

void CLastFreeRewardCarouselContent::SetVehicle(EVehicleId vehicle) {
    const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
    const ERarity rarityOfVehicle = vehicles.RequireVehicle(vehicle).Rarity;
    vehicleCapacity.Show(CValueFormatter::ToStringProgress(vehicles.GetInitialCapacity(rarityOfVehicle),
                                                           vehicles.GetMaxCapacity(vehicle)));
    SetRarity(rarityOfVehicle);
}

void CLastFreeRewardCarouselContent::SetRarity(ERarity value) {
    if (value != ERarity::None) {
        rarity.Show(RichText::Capitals(CResources::Instance().Rarity[value].RarityName()));
        rarityIcon->SetRarity(value);
    }
}

void CLastFreeRewardCarouselContent::SetBuilding(ECityBuildingId building) {
    const CConfigStaticCityBuildingItem& row = CConfigStatic::CityBuildings().RequireBuilding(building);
    const CConfigStaticCityBuildingUpgradeItem& top = *row.GetUpgradeConfigForLevel(row.MaxLevel());
    const auto showGain = [&](const SFact& fact, EBuildingReward id, std::string_view format) {
        if (top.HasReward(id)) {
            fact.Show(Format(format, top.GetReward(id).TotalValueOnLevel));
        }
    };
    showGain(areaBoost, EBuildingReward::BoostAreaRange, "{0}x{0}");
    showGain(populationBoost, EBuildingReward::BoostPopulation, "{0}%");
    showGain(maxPopulation, EBuildingReward::Population, "{0}");
    showGain(maxMail, EBuildingReward::PostalPackage, "{0}/24");
}

void CLastFreeRewardCarouselContent::OnShow() {
    if (!parentCarousel->IsSliding()) {
        menuManager->GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass)
            ->GetTabContent<CTransportPassRewardsContent>(CTransportPassMenu::RewardsTab)
            ->ScrollToEndAndPunchFreeReward();
    }
}

} // namespace tramvik
