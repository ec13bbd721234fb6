#include "city/buildings/CityBuildingHeadquarters.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CCityBuildingHeadquarters::DisableNameTag() {
    headquartersNameTag.Release();
    CCityBuildingBase::DisableNameTag();
}

bool CCityBuildingHeadquarters::UseCustomUpgradeNametag() const {
    return manager->PlayerDataManagerFacade->Progress->HasReached(CConfigStaticHeadquarters::UnlockLevel);
}

void CCityBuildingHeadquarters::UpdateNameTagInternal() {
    CCityBuildingBase::UpdateNameTagInternal();
    if (!UseCustomUpgradeNametag() || !HasRoomForCustomTag()) {
        headquartersNameTag.Release();
        return;
    }
    headquartersNameTag.Show(*manager->NameTagManager, ENameTagType::Headquarters,
                             CNameTagDataHeadquarters()
                                 .SetBuildingUid(BuildingUid())
                                 .SetName(manager->PlayerDataManagerFacade->Profile->CompanyName())
                                 .SetBuildingState(UpgradeHintOf(City(), BuildingUid()))
                                 .SetWorldPosition(NameTagPosition()));
}

} // namespace tramvik
