#include "sandbox/player/SpecialItems.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "sandbox/player/Draws.h"

namespace tramvik::sandbox {

EMaterialId DrawSpecialItem(int level) {
    const CConfigStaticMaterials& table = CConfigStatic::Materials();
    std::vector<EMaterialId> items = table.GetSpecialItems();
    if (level < CConfigStaticVehicleEvolution::MinEvolutionLevel) {
        std::erase_if(items, [&](EMaterialId item) { return table.IsMaterialEvolutionItem(item); });
    }
    return DrawOne(items);
}

} // namespace tramvik::sandbox
