#pragma once

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/SceneNameTag.h"

namespace tramvik {

class RectTransform;

/// Shows the population, and the coins that wait.
class CCityBuildingCityHall final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

    void Activate() override;
    void Release() override;
    void DisableNameTag() override;
    RectTransform* GetNameTagTransform() const override;

private:
    void OnInit() override { Subscribe(); }
    bool UseCustomUpgradeNametag() const override { return true; }
    void UpdateNameTagInternal() override;
    void OnConnectedClick() override;
    void Subscribe();
    void Unsubscribe();
    void OnCityPopulationChange(int /*population*/) { UpdateNameTag(); }
    void OnCoinStateChange(bool /*state*/) { UpdateNameTag(); }

    CSceneNameTag cityHallNameTag;
    CSceneNameTag cityHallCoinNameTag;
};

} // namespace tramvik
