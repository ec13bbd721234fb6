#pragma once

#include "art/buildings/BuildingModels.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

struct SiteLook {
    BuildingLook look;
    /// For a family that is drawn for a smaller or a larger plot than a site's.
    float scale = 1;
    /// What a story finds here, from `SiteStarts.h`, in the look's own colours. Left out, it follows from the family.
    void (*start)(BuildingLot& lot) = nullptr;
};

/// How a site is joined to the map's roads and tracks.
struct SiteWay {
    enum class Shape {
        /// By a footpath.
        None,
        /// A way that leaves the map's own, passes through the site from west to east, and returns.
        Loop,
        /// A way that leaves the map's own and ends here.
        Spur
    };

    Shape shape = Shape::None;
    bool isRailway = false;
};

/// What stands at the world map's contract positions. Each model is made on first use and kept. Main thread only.
class SiteModels {
public:
    /// Of every site, in the units of `BuildingModel`.
    static constexpr Vec2 Footprint = BuildingModels::WorldFootprint;

    /// A story's site with `tasksDone` of its `taskCount` tasks behind it: what it finds, which the first tasks clear
    /// or build on, then the growing thing, then the finished one.
    static const BuildingModel& Of(EStoryContract story, int tasksDone, int taskCount);
    /// Before the story has begun.
    static const BuildingModel& Untouched(EStoryContract story);
    /// The finished site without what moves there.
    static const BuildingModel& Standing(EStoryContract story);
    /// For positions that take casual, VIP or league contracts; throws for a story's.
    static const BuildingModel& Of(EContractPosition position);

    static const SiteLook& LookOf(EStoryContract story);
    static const SiteLook& LookOf(EContractPosition position);

    static SiteWay WayOf(const SiteLook& site);
    /// Of `SiteStarts.h`: what the story finds.
    static void (*BeginningOf(EStoryContract story))(BuildingLot& lot);
    /// Whether the story begins with something that has gone wrong.
    static bool IsTrouble(EStoryContract story);
    /// Whether it begins with something worth a look by itself: a strike of oil, a vein of ore, a present.
    static bool IsFind(EStoryContract story);
};

} // namespace tramvik
