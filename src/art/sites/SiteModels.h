#pragma once

#include "art/buildings/BuildingModels.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

struct SiteLook {
    BuildingLook look;
    /// For a family that is drawn for a smaller or a larger plot than a site's.
    float scale = 1;
};

/// What stands at the world map's contract positions. Each model is made on first use and kept. Main thread only.
class SiteModels {
public:
    /// Of every site, in the units of `BuildingModel`.
    static constexpr Vec2 Footprint = BuildingModels::WorldFootprint;

    /// A story's site with `tasksDone` of its `taskCount` tasks behind it: staked-out ground, then walls that rise
    /// inside a scaffold, then the finished thing.
    static const BuildingModel& Of(EStoryContract story, int tasksDone, int taskCount);
    /// For positions that take casual, VIP or league contracts; throws for a story's.
    static const BuildingModel& Of(EContractPosition position);

    static const SiteLook& LookOf(EStoryContract story);
    static const SiteLook& LookOf(EContractPosition position);
};

} // namespace tramvik
