#include "sandbox/player/SpecialItems.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "sandbox/player/Draws.h"

namespace tramvik::sandbox {

namespace {

EMaterialId DrawSpecialItemUpTo(int stars) {
    std::vector<EMaterialId> items = CConfigStatic::Materials().GetSpecialItems();
    std::erase_if(items, [&](EMaterialId item) { return CConfigStatic::Merging().GetStarsCount(item) > stars; });
    return DrawOne(items);
}

} // namespace

EMaterialId DrawSpecialItem(int level) {
    return DrawSpecialItemUpTo(level < CConfigStaticVehicleEvolution::MinEvolutionLevel ? 0 : 1);
}

EMaterialId DrawOrdinaryItem() {
    return DrawSpecialItemUpTo(0);
}

} // namespace tramvik::sandbox
