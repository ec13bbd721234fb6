#include "city/buildings/CityBuildingWorkshop.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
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
    const CPlayerDataEvolutionManager& evolution = *manager->PlayerDataManagerFacade->Evolution;
    if (const auto merge = evolution.GetRunningMerge(BuildingUid())) {
        const int starsBefore = CConfigStatic::Merging().GetStarsCount(merge->ItemToEvolve()) - 1;
        data.SetMaterial(merge->ItemToEvolve())
            .SetCompletionTime(merge->CompletionTime())
            .SetStartTime(merge->CompletionTime() - evolution.GetMergingDuration(BuildingUid(), starsBefore));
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
