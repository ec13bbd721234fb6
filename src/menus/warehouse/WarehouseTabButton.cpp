#include "menus/warehouse/WarehouseTabButton.h"

#include "engine/localisation/Tr.h"

namespace tramvik {

void CWarehouseTabButton::Init(ITabMenu& tabMenu, int index) {
    constexpr int SpecialItemsTab = 1;
    constexpr int SpecialItemsLevel = 18;
    constexpr int EvolutionItemsLevel = 34;
    if (index == SpecialItemsTab) {
        SetUnlockLevel(SpecialItemsLevel, ECustomPlayerData::WarehouseSpecialItemsUnlockSeen);
    } else if (index > SpecialItemsTab) {
        SetUnlockLevel(EvolutionItemsLevel, ECustomPlayerData::WarehouseEvolutionItemsUnlockSeen);
    }
    CUnlockingTabButton::Init(tabMenu, index);
}

std::string CWarehouseTabButton::LockCaption() const {
    return Tr("BuildingDetail.Tab.Upgrade.LevelMax", UnlockLevel());
}

} // namespace tramvik
