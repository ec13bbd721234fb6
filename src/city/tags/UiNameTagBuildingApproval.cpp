#include "city/tags/UiNameTagBuildingApproval.h"

#include "engine/widgets/MultiImageBase.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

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
