#pragma once

#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

/// Which buildings pollute, and by how much.
class CConfigStaticCityPollution {
public:
    /// Points per polluting building.
    static constexpr double GeneratedPollution = 0.5;
    /// How many polluting buildings a city may have before pollution starts.
    static constexpr int BuildingsWithoutPollution = 28;
    static constexpr double MaxParticlePollutionParameter = 0.4;

    /// All do, but for the transport hubs and the buildings that remove pollution.
    bool IsGeneratingPollution(ECityBuildingId buildingId) const;
};

} // namespace tramvik
