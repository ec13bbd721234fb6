#pragma once

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/SceneNameTag.h"

namespace tramvik {

/// Carries the company's name.
class CCityBuildingHeadquarters final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

    void DisableNameTag() override;

private:
    bool UseCustomUpgradeNametag() const override;
    void UpdateNameTagInternal() override;

    CSceneNameTag headquartersNameTag;
};

} // namespace tramvik
