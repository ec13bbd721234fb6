#include "city/buildings/SpecialBuildings.h"

#include "city/buildings/CityBuildingManager.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "ui/tags/nametags/NameTagData.h"
#include "ui/tags/nametags/UiNameTagManagerCity.h"

namespace tramvik {

void CCityBuildingCityHall::Subscribe() {
    Unsubscribe();
    City().OnPopulationChange.AddListener(Bind(this, &CCityBuildingCityHall::OnCityPopulationChange));
    City().CityHall->OnCoinStateChange.AddListener(Bind(this, &CCityBuildingCityHall::OnCoinStateChange));
}

void CCityBuildingCityHall::Unsubscribe() {
    City().OnPopulationChange.RemoveListener(Bind(this, &CCityBuildingCityHall::OnCityPopulationChange));
    City().CityHall->OnCoinStateChange.RemoveListener(Bind(this, &CCityBuildingCityHall::OnCoinStateChange));
}

void CCityBuildingCityHall::Activate() {
    Subscribe();
    CCityBuildingBase::Activate();
}

void CCityBuildingCityHall::Release() {
    CCityBuildingBase::Release();
    if (manager) {
        Unsubscribe();
    }
}

void CCityBuildingCityHall::DisableNameTag() {
    CCityBuildingBase::DisableNameTag();
    cityHallNameTag.Release();
    cityHallCoinNameTag.Release();
}

RectTransform* CCityBuildingCityHall::GetNameTagTransform() const {
    return cityHallNameTag.IsShown() ? cityHallNameTag.Rectangle() : CCityBuildingBase::GetNameTagTransform();
}

void CCityBuildingCityHall::UpdateNameTagInternal() {
    CCityBuildingBase::UpdateNameTagInternal();
    const bool hasCoins = City().CityHall->CoinState;
    if (HasRoomForCustomTag()) {
        cityHallNameTag.Show(*manager->NameTagManager, ENameTagType::CityHall,
                             CNameTagDataCityHall()
                                 .SetBuildingUid(BuildingUid())
                                 .SetPopulation(City().Population)
                                 .SetCoinState(hasCoins)
                                 .SetBuildingState(UpgradeHintOf(City(), BuildingUid()))
                                 .SetWorldPosition(NameTagPosition()));
    } else {
        cityHallNameTag.Release();
    }
    if (HasStateNameTag() && IsConnectedToHighway()) {
        cityHallCoinNameTag.Show(*manager->NameTagManager, ENameTagType::Coin,
                                 CNameTagDataCoin().SetCoinState(hasCoins).SetWorldPosition(NameTagPosition()));
    } else {
        cityHallCoinNameTag.Release();
    }
}

void CCityBuildingCityHall::OnConnectedClick() {
    if (!ClaimBuildingUpgrade()) {
        City().CityHall->CoinState ? manager->OpenCityHallMenu() : manager->OpenBuildingUpgradeMenu(BuildingUid());
    }
}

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

void CCityBuildingWarehouse::OnConnectedClick() {
    manager->OpenWarehouseMenu();
}

} // namespace tramvik
