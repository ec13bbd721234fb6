#include "city/tags/UiNameTagCityHall.h"

#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

bool CUiNameTagCityHallCoin::State() const {
    return Object().IsActiveSelf();
}

void CUiNameTagCityHallCoin::SetState(bool enable) {
    Object().SetActive(enable);
}

void CUiNameTagButtonCityHall::OnButtonClick() {
    const auto cityHall = nameTag.As<CUiNameTagCityHall>();
    if (!cityHall) {
        CUiNameTagButton::OnButtonClick();
    } else if (cityHall->IsButtonEnabled()) {
        cityHall->OnButtonCoinClick();
    }
}

void CUiNameTagCityHall::UpdateData(const CNameTagDataBase& data) {
    if (const auto* hall = data.As<CNameTagDataCityHall>()) {
        buildingUid = hall->BuildingUid;
        SetNameTagText(std::to_string(hall->Population));
        cityHallCoin->SetState(hall->CoinState);
        upgradeState->UpdateData(hall->CoinState ? ENameTagBuildingState::None : hall->BuildingState);
    }
    CUiNameTagUpgradable::UpdateData(data);
}

void CUiNameTagCityHall::OnNameTagReleased() {
    CUiNameTagUpgradable::OnNameTagReleased();
    cityHallCoin->SetState(false);
}

void CUiNameTagCityHall::OnButtonClick() {
    if (cityHallCoin->State()) {
        OnButtonCoinClick();
    } else {
        CUiNameTagUpgradable::OnButtonClick();
    }
}

void CUiNameTagCityHall::OnButtonCoinClick() {
    CityTags().MenuManagerCity->OpenCityHallMenu();
}

void CUiNameTagCoin::UpdateData(const CNameTagDataBase& data) {
    if (const auto* taxes = data.As<CNameTagDataCoin>()) {
        coin->SetState(taxes->CoinState);
    }
    CUiNameTagBase::UpdateData(data);
}

void CUiNameTagCoin::OnNameTagReleased() {
    CUiNameTagBase::OnNameTagReleased();
    coin->SetState(false);
}

void CUiNameTagCoin::OnButtonClick() {
    CityTags().MenuManagerCity->OpenCityHallMenu();
}

} // namespace tramvik
