#pragma once

#include "core/assets/configs/ConfigBuildings.h"
#include "platform/base/Vector.h"
#include "protocol/ids/FactoryBuildingId.h"

namespace tramvik {

/// The place of one factory.
struct CFactorySlot {
    CConfigFactory::EFactorySlot FactorySlot;
    Vec3 Position;
    Vec3 NameTagPosition;
};

/// The ten places of the industrial zone.
class CFactorySpots {
public:
    static std::span<const CFactorySlot> FactoryPositions();
    /// Null for `None`.
    static const CFactorySlot* Find(CConfigFactory::EFactorySlot slot);
    /// `None` for a slot that no factory has.
    static EFactoryBuildingId GetFactory(CConfigFactory::EFactorySlot slot);
};

} // namespace tramvik
