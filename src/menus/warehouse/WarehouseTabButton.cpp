/*
 * Chooses the unlock level of a warehouse tab by its index before the base class initialises the
 * button.
 */
#include "menus/warehouse/WarehouseTabButton.h"

#include "config/game/ConfigStaticGame.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "engine/localisation/Tr.h"

namespace tramvik {

void CWarehouseTabButton::Init(ITabMenu& tabMenu, int index) {
    constexpr int SpecialItemsTab = 1;
    // Index 0 gets no level here, index 1 takes the one for special items, and 2 and above share
    // the evolution level.
    if (index == SpecialItemsTab) {
        SetUnlockLevel(CConfigStaticGame::SpecialItemsUnlockLevel, ECustomPlayerData::WarehouseSpecialItemsUnlockSeen);
    } else if (index > SpecialItemsTab) {
        SetUnlockLevel(CConfigStaticVehicleEvolution::MinEvolutionLevel,
                       ECustomPlayerData::WarehouseEvolutionItemsUnlockSeen);
    }
    CUnlockingTabButton::Init(tabMenu, index);
}

std::string CWarehouseTabButton::LockCaption() const {
    return Tr("BuildingDetail.Tab.Upgrade.LevelMax", UnlockLevel());
}

} // namespace tramvik
