#include "city/buildings/CityBuildingWarehouse.h"

#include "city/buildings/CityBuildingManager.h"

namespace tramvik {

void CCityBuildingWarehouse::OnConnectedClick() {
    manager->OpenWarehouseMenu();
}

} // namespace tramvik
