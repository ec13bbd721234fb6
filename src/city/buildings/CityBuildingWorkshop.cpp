#include "city/buildings/CityBuildingWorkshop.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

bool CCityBuildingWorkshop::IsMerging() const {
    return manager->PlayerDataManagerFacade->Evolution->IsMergeRunning(BuildingUid());
}

void CCityBuildingWorkshop::DisableNameTag() {
    CCityBuildingBase::DisableNameTag();
    workshopNameTag.Release();
}

void CCityBuildingWorkshop::UpdateNameTagInternal() {
    CCityBuildingBase::UpdateNameTagInternal();
    if (!HasRoomForCustomTag()) {
        workshopNameTag.Release();
        return;
    }
    CNameTagDataWorkshop data;
    if (const auto merge = manager->PlayerDataManagerFacade->Evolution->GetRunningMerge(BuildingUid())) {
        data.SetMaterial(merge->ItemToEvolve())
            .SetCompletionTime(merge->CompletionTime())
            .SetStartTime(merge->StartTime);
    } else {
        data.SetBuildingState(UpgradeHintOf(City(), BuildingUid()));
    }
    workshopNameTag.Show(*manager->NameTagManager, ENameTagType::Workshop,
                         data.SetBuildingId(BuildingUid()).SetWorldPosition(NameTagPosition()));
}

void CCityBuildingWorkshop::OnConnectedClick() {
    if (!ClaimBuildingUpgrade()) {
        IsMerging() ? manager->OpenWorkshopMenu(BuildingUid()) : manager->OpenBuildingUpgradeMenu(BuildingUid());
    }
}

} // namespace tramvik
