#include "city/tags/UiNameTagBuildingState.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "platform/canvas/Image.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagMarks.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CUiNameTagBuildingState::UpdateData(const CNameTagDataBase& data) {
    if (const auto* building = data.As<CNameTagDataBuildingState>()) {
        Apply(building->BuildingUid, building->BuildingState);
    }
    CUiNameTagBaseText::UpdateData(data);
}

void CUiNameTagBuildingState::Apply(int uid, ENameTagBuildingState state) {
    if (uid == buildingUid && state == buildingState) {
        return;
    }
    buildingUid = uid;
    buildingState = state;
    requiredTime.reset();
    SetNameTagText("");
    const bool isUpgrading = state == ENameTagBuildingState::UpgradeProcess;
    countdown->SetActive(isUpgrading);
    // Reminders go behind every other kind of tag.
    Object().SetSiblingIndex(isUpgrading ? Object().Parent()->ChildCount() - 1 : 0);
    if (const auto* look = CResources::Instance().NameTagBuildingStates.GetConfig(state)) {
        icon->SetSprite(look->Icon());
        outlineImage->SetColor(look->outline);
    }
    RefreshPin();
    if (state == ENameTagBuildingState::UpgradeAvailable && Facade().City->CanUpgradeBuilding(uid, false)) {
        bounce.Start(CUiNameTagUpgradeState::BounceHeight, CUiNameTagUpgradeState::BounceSeconds);
    } else {
        bounce.Release();
    }
}

void CUiNameTagBuildingState::RefreshPin() {
    constexpr float QuietScale = 0.5f;
    outlineImage->GetTransform().SetLocalScale(IsQuiet() ? QuietScale : 1);
    for (const Ref<Image>& part : pin) {
        part->SetColor(IsQuiet() ? Color::Clear : Color::White);
    }
}

void CUiNameTagBuildingState::UpdateElement() {
    CUiNameTagBaseText::UpdateElement();
    if (buildingState != ENameTagBuildingState::UpgradeProcess) {
        return;
    }
    const auto building = Facade().City->GetBuilding(buildingUid);
    const std::int64_t seconds = building ? building->BuildingUpgradeSecondsLeft() : 0;
    if (std::exchange(requiredTime, seconds) != seconds) {
        SetNameTagText(CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(seconds));
    }
}

void CUiNameTagBuildingState::OnNameTagReleased() {
    CUiNameTagBaseText::OnNameTagReleased();
    bounce.Release();
    buildingState = ENameTagBuildingState::None;
    buildingUid = 0;
}

void CUiNameTagBuildingState::OnButtonClick() {
    switch (buildingState) {
    case ENameTagBuildingState::Package:
        CityTags().BuildingManager->PackageManager->TryClaimPackage(buildingUid, &TutorialRectTransform());
        break;
    case ENameTagBuildingState::RoadError:
        PlaySound(EAudioSound::Block);
        CUiSimpleTooltip::Shared().ShowLocalized("BuildingStateNameTag.Error");
        break;
    case ENameTagBuildingState::UpgradeProcess:
    case ENameTagBuildingState::UpgradeAvailable:
    case ENameTagBuildingState::ResourcesRequired:
        if (CCityBuildingBase* building = CityTags().BuildingManager->GetBuilding(buildingUid)) {
            building->OnPointerClick();
        } else {
            CityTags().BuildingManager->OpenBuildingUpgradeMenu(buildingUid);
        }
        break;
    case ENameTagBuildingState::None:
        break;
    }
}

} // namespace tramvik
