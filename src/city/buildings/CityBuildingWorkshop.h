#pragma once

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/SceneNameTag.h"

namespace tramvik {

/// Shows its running merge, and stays put while there is one.
class CCityBuildingWorkshop final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

    bool IsMovementAvailable() const override { return !IsMerging() && CCityBuildingBase::IsMovementAvailable(); }
    void DisableNameTag() override;

private:
    bool UseCustomUpgradeNametag() const override { return true; }
    void UpdateNameTagInternal() override;
    void OnConnectedClick() override;
    bool IsMerging() const;

    CSceneNameTag workshopNameTag;
};

} // namespace tramvik
