#include "city/buildings/CityBuildingCityHall.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerCity.h"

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

} // namespace tramvik
