#pragma once

#include "city/buildings/CityBuildingBase.h"

namespace tramvik {

/// Opens the warehouse, whatever its own state.
class CCityBuildingWarehouse final : public CCityBuildingBase {
public:
    using CCityBuildingBase::CCityBuildingBase;

private:
    void OnConnectedClick() override;
};

} // namespace tramvik
