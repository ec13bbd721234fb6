#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/WorldBuildingId.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// A fixed site of the world map: a player city, a resource site or a factory.
struct CConfigStaticWorldBuildingItem {
    EWorldBuildingId Id = EWorldBuildingId::None;
    ERegion Region = ERegion::None;
    ETransportType AcceptedTransport = ETransportType::None;
    /// `None` for the player cities.
    EMaterialId GeneratedMaterial = EMaterialId::None;
    /// In seconds, before the vehicle's multiplier.
    std::int64_t TravelTime = 0;
    /// The rarities that may be sent there; `None` sets no condition.
    ERarity Rarity = ERarity::None;
};

/// The sites of the world map, and so where each raw material comes from.
class CConfigStaticWorldBuildings {
public:
    CConfigStaticWorldBuildings();

    const std::vector<CConfigStaticWorldBuildingItem>& GetAllBuildings() const { return worldBuildings; }
    const CConfigStaticWorldBuildingItem* GetBuilding(EWorldBuildingId id) const;
    const CConfigStaticWorldBuildingItem* GetBuildingByMaterial(EMaterialId materialId) const;

private:
    std::vector<CConfigStaticWorldBuildingItem> worldBuildings;
};

} // namespace tramvik
