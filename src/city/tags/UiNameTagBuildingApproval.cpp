#include "city/tags/UiNameTagBuildingApproval.h"

#include "core/camera/CameraController.h"
#include "engine/widgets/MultiImageBase.h"
#include "platform/canvas/Canvas.h"
#include "platform/render/Camera.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CUiNameTagBuildingApproval::UpdateElement() {
    constexpr float GapPixels = 15;
    CUiNameTagBase::UpdateElement();
    const float ceiling = manager->StatusBarBottom();
    const Vec2 place = manager->CameraController->gameCamera->WorldToScreenPoint(WorldPosition());
    const float excess = TutorialRectTransform().ScreenRect().YMax() + GapPixels - ceiling;
    // Over a building that is itself under the bar, it would come to stand for another.
    if (excess > 0 && place.y < ceiling) {
        Transform& pose = GetTransform();
        pose.SetLocalPosition(pose.LocalPosition() - Vec3(0, excess / manager->GetCanvas().ScaleFactor(), 0));
    }
}

void CUiNameTagBuildingApproval::UpdateData(const CNameTagDataBase& data) {
    if (const auto* approval = data.As<CNameTagDataBuildingApproval>()) {
        isProcessing = false;
        isMaxLevel = approval->IsMaxLevel;
        buildingUid = approval->BuildingUid;
    }
    CUiNameTagBase::UpdateData(data);
}

void CUiNameTagBuildingApproval::OnNameTagSpawned(const CNameTagDataBase& data) {
    CUiNameTagBase::OnNameTagSpawned(data);
    iconMultiImage->SetImage(isMaxLevel ? 1 : 0);
    if (isMaxLevel) {
        TweenHoverNameTag(hover);
    }
}

void CUiNameTagBuildingApproval::OnNameTagReleased() {
    CUiNameTagBase::OnNameTagReleased();
    ReleaseHoverNameTag(hover);
    if (std::exchange(isProcessing, false) && isMaxLevel) {
        CityTags().MenuManagerCity->OpenBuildingComplete();
    }
}

void CUiNameTagBuildingApproval::OnButtonClick() {
    if (isProcessing || IsContentFading()) {
        return;
    }
    isProcessing = true;
    Facade().City->ClaimBuildingUpgrade(buildingUid, &GetRectTransform());
}

} // namespace tramvik
