#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Factory buildings of the city.
TRAMVIK_ENUM(EFactoryBuildingId, int,
    None = 0,
    SmeltFactory = 1,
    ForgeFactory = 2,
    ChemicalFactory = 3,
    ConstructionFactory = 4,
    WoodFactory = 5,
    TextileFactory = 6,
    HighTechFactory = 7,
    FoodFactory = 8,
    MailFactory = 9,
    MailFactory2 = 10)

} // namespace tramvik
