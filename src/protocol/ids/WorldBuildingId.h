#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Buildings on the world map: player cities, raw-material sites and factories.
TRAMVIK_ENUM(EWorldBuildingId, int,
    None = 0,
    PlayerCity_Continent1 = 1,
    PlayerCity_Continent2 = 2,
    PlayerCity_Continent3 = 3,
    CoalMine = 5,
    IronOreMine = 6,
    CrudeOilField = 7,
    SulfurMine = 8,
    SawMill = 9,
    LimestoneQuarry = 10,
    BauxiteQuarry = 11,
    SeafoodFarm = 12,
    QuartzQuarry = 13,
    SeedsFarm = 14,
    WheatFarm = 15,
    LivestockFarm = 16,
    ClayMine = 17,
    CottonFarm = 18,
    LithiumBrineMine = 19,
    TungstenOreMine = 20,
    SteelFactory = 100,
    ChemicalFactory = 101,
    LumberMill = 102,
    AluminumFactory = 103,
    GlassFactory = 104,
    FlourMill = 105,
    TextileFactory = 106,
    PureLithiumFactory = 107,
    TungstenFactory = 108)

} // namespace tramvik
