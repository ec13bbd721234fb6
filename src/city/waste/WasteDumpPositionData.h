#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

// clang-format off
TRAMVIK_ENUM(EWasteDumpArea, int,
    None = 0, CityFactories = 1, CityTransportBuildings = 2, CityResidentialArea = 3,
    WorldRegion1 = 20, WorldRegion2 = 30, WorldRegion3 = 40, WorldRegion4 = 50, WorldRegion5 = 60,
    WorldRegion6 = 70, WorldRegion7 = 80, WorldRegion8 = 90, WorldRegion9 = 100)
// clang-format on

/// A place where waste may stand.
class CWasteDumpPositionData final : public Component {
public:
    EWasteDumpArea area = EWasteDumpArea::None;
    EStoryContract storyContractToComplete = EStoryContract::None;
    bool isPrimarilyForContainers = false;
};

/// The waste markers of the city or of one region.
class CWasteDumpPositionsManager final : public Component {
public:
    /// `position` is relative to this object.
    CWasteDumpPositionData& AddMarker(Vec3 position, EWasteDumpArea area, bool isPrimarilyForContainers = false);

    std::vector<Ref<CWasteDumpPositionData>> Positions;
};

} // namespace tramvik
