#include "world/tags/UiNameTagPlaces.h"

#include "art/kit/Icons.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/assets/Resources.h"
#include "core/camera/CameraController.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Time.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "ui/tags/UiNameTagText.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/texts/TranslationUnlockAtLevel.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

void CUiNameTagRegion::OnNameTagSpawned(const CNameTagDataBase& data) {
    if (const auto* place = data.As<CNameTagDataRegion>()) {
        region = place->WorldRegion;
        const bool isCity = region == ERegion::Region1;
        const CConfigRegion& look = CResources::Instance().Regions[region];
        const int level = isCity ? CUiNameTagManagerCity::CityOpenLevel
                                 : RequireRow(CConfigStatic::Regions().GetRegion(region), region).RequiredPlayerLevel;
        icon->SetSprite(look.NameTagBackground());
        picture->SetSprite(isCity ? IconSprite("🏙️") : look.RegionImage());
        SetNameTagText(Format("{0} lvl", level));
        numberText->SetText(isCity ? "" : look.regionNumber);
        cloud->SetActive(!isCity);
    }
    CUiNameTagBaseText::OnNameTagSpawned(data);
}

void CUiNameTagRegion::UpdateElement() {
    CUiNameTagBaseText::UpdateElement();
    const float distance = glm::distance(manager->CameraController->CameraTransform->Position(), WorldPosition());
    const float nearness = manager->GameMode() == EGameMode::World ? 0.2f : 1;
    const float target = std::clamp(3 / (nearness * distance * 0.1f), 0.5f, 1.f);
    const float scale = GetTransform().LocalScale().x;
    if (!CMath::Approx(scale, target, 0.001f)) {
        GetTransform().SetLocalScale(CMath::Lerp(scale, target, Time::SmoothDelta() * 20));
    }
}

void CUiNameTagRegion::OnButtonClick() {
    CUiSimpleTooltip::Shared().Show(region == ERegion::Region1
                                        ? Tr("City.RequiredLevel", CUiNameTagManagerCity::CityOpenLevel)
                                        : CTranslationUnlockAtLevel::GetLocalizedTextWithDetail(region));
    manager->PulseController->Pulse(EPulseTarget::Level);
}

void CUiNameTagPlayerCity::OnButtonClick() {
    const auto* materials = WorldTags().MenuManagerWorld->GetExistingMenu<CMenuBase>(EWorldMenuId::Materials);
    if (materials && materials->MenuState() == EMenuState::Opened) {
        manager->GameModeManager->LoadGameMode(EGameMode::City);
    }
}

void CUiNameTagWorldBuilding::OnNameTagSpawned(const CNameTagDataBase& data) {
    if (const auto* site = data.As<CNameTagDataBuildingMaterial>()) {
        worldBuilding = site->WorldBuildingId;
        icon->SetSprite(LoadSprite(CResources::Instance().WorldBuildings[worldBuilding].nameTagIconLink));
    }
    CUiNameTagBase::OnNameTagSpawned(data);
}

void CUiNameTagWorldBuilding::OnButtonClick() {
    WorldTags().GameModeControllerWorld->jumpToWorldController->OnWorldBuildingClick(worldBuilding);
}

void CUiNameTagVehicle::UpdateData(const CNameTagDataBase& data) {
    if (const auto* traffic = data.As<CNameTagDataVehicle>()) {
        vehicle = traffic->Vehicle;
        Hide(traffic->IsHidden || !manager->VisibleState(), false);
    }
    CUiNameTagBase::UpdateData(data);
}

void CUiNameTagVehicle::OnNameTagSpawned(const CNameTagDataBase& data) {
    CUiNameTagBase::OnNameTagSpawned(data);
    // It passes behind the tags that stand, and takes no tap from them.
    Object().SetAsFirstSibling();
}

void CUiNameTagVehicle::OnNameTagReleased() {
    CUiNameTagBase::OnNameTagReleased();
    vehicle.Reset();
}

void CUiNameTagVehicle::OnButtonClick() {
    if (vehicle) {
        vehicle->TrafficManager->FollowVehicle(vehicle->VehicleId, true);
    }
}

} // namespace tramvik
