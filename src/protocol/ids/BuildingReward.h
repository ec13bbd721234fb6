#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The bonuses that a city building can give.
TRAMVIK_ENUM(EBuildingReward, int,
    None = 0,
    Population = 1,
    TaxRate = 2,
    Level = 3,
    PostalPackageCapacity = 4,
    PostalPackage = 5,
    MaxVehiclesInAction = 6,
    BoostAreaRange = 7,
    BoostPopulation = 8,
    BoostPostalPackages = 9,
    MaxBuildingsInConstruction = 10,
    PollutionDecrease = 11,
    EvolutionProductionSpeed = 12)

} // namespace tramvik
