#include "menus/passes/buy/BuyTransportPassMainReward.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Resources.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

void CBuyTransportPassMainReward::Construct(CGameModeManager& modes, CPlayerDataProgressManager& progress) {
    gameModeManager = modes;
    progressManager = progress;
}

void CBuyTransportPassMainReward::Init(EPreviewSource source) {
    previewSource = source;
}

void CBuyTransportPassMainReward::Set(ERewardId reward) {
    rewardId = reward;
    Object().SetActive(reward != ERewardId::None);
    if (reward == ERewardId::None) {
        return;
    }
    const CRewardDataBase& row = CConfigStatic::Rewards()[reward];
    if (const auto* bundle = row.As<CRewardConstant>()) {
        if (bundle->HasBuildingReward()) {
            SetBuilding(bundle->buildings.front().buildingId);
        } else if (bundle->HasVehicleReward()) {
            SetVehicle(bundle->vehicles.front().vehicleId);
        } else if (bundle->HasCurrencyReward()) {
            const ECurrency currency = bundle->reward.front().currency;
            currencyIcon->SetCurrency(currency);
            title->SetText(CResources::Instance().Currencies[currency].LocalizedName());
            Show(*currencyCG);
        } else if (bundle->HaveFrameReward()) {
            frameIcon->SetSprite(CResources::Instance().PlayerFrames[bundle->frames.front().frameId].Frame());
            title->SetText(Tr("BuildingDetail.Tab.Headquarters.CompanyFrame"));
            Show(*frameCG);
        }
    } else {
        SetCrate(reward);
    }
}

void CBuyTransportPassMainReward::SetBuilding(ECityBuildingId building) {
    const CConfigCityBuilding& look = CResources::Instance().CityBuildings[building];
    buildingIcon->SetSprite(look.GetImage(EImageSize::L_or_Xl));
    title->SetText(look.BuildingName());
    Show(*buildingCG);
}

void CBuyTransportPassMainReward::SetVehicle(EVehicleId vehicle) {
    const CConfigVehicle& look = CResources::Instance().Vehicles[vehicle];
    const ERarity rarity = CConfigStatic::Vehicles().RequireVehicle(vehicle).Rarity;
    vehicleIcon->SetSprite(look.VehicleImage());
    vehicleRarityText->SetText(RichText::Capitals(CResources::Instance().Rarity[rarity].RarityName()));
    vehicleRarityIcon->SetRarity(rarity);
    title->SetText(look.vehicleName);
    Show(*vehicleCG);
}

void CBuyTransportPassMainReward::SetCrate(ERewardId crate) {
    const CConfigCrate& look = CResources::Instance().Crates[crate];
    const ERarity rarity = look.OnlyRarity();
    crateIcon->SetSprite(look.CrateIcon());
    rarityCrateCG->Object().SetActive(rarity != ERarity::None);
    if (rarity != ERarity::None) {
        crateRarityText->SetText(RichText::Capitals(CResources::Instance().Rarity[rarity].RarityName()));
        crateRarityIcon->SetRarity(rarity);
    }
    title->SetText(look.Name());
    Show(*crateCG);
}

void CBuyTransportPassMainReward::Show(CanvasGroup& group) {
    for (const Ref<CanvasGroup>& each : {vehicleCG, crateCG, buildingCG, currencyCG, frameCG}) {
        each->SetShown(each == &group);
    }
}

void CBuyTransportPassMainReward::OpenPreview() {
    PreviewReward(*gameModeManager, progressManager->HighestUnlockedRegion(), rewardId, previewSource);
}

} // namespace tramvik
