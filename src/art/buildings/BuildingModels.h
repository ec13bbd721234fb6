#pragma once

#include "art/models/Loads.h"
#include "config/buildings/BuildingVisual.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/WorldBuildingId.h"

#include <span>
#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;
class BuildingLot;

/// What stands on a roof to say what the building is for.
enum class Emblem {
    None,
    Cross,
    Star,
    Ring,
    Clock,
    Flag,
    Mast,
    Radar,
    Gift,
    Pumpkin,
    Car,
    Barrel,
    Crane,
    Rocket,
    Palm,
    Cannon,
    Crate,
    Clover
};

/// How one building looks.
struct BuildingLook {
    /// The builder of its family, from `BuildingFamilies.h`.
    void (*build)(BuildingLot& lot);
    Color wall;
    Color accent;
    Emblem emblem = Emblem::None;
    /// A style that leaves out what turns or flies, so that it can be drawn by itself.
    static constexpr int Still = -1;
    /// Picks among the shapes of a family that has several.
    int style = 0;
};

/// What can be moved by itself, about its own origin.
struct MovingPart {
    /// A wheel turns slowly and a rotor spins, both about z. A flag flutters about its pole.
    enum class Motion { Turns, Spins, Flutters };

    Motion motion;
    Vec3 at;
    MeshPtr mesh;
};

/// One unit is one city cell. The origin is on the ground in the middle of the footprint; the front faces -z.
struct BuildingModel {
    MeshPtr mesh;
    Vec2 footprint{};
    float height = 0;
    /// The tops of its chimneys.
    std::vector<Vec3> smoke;
    /// `mesh` shows them at rest, and `standing` leaves them out.
    std::vector<MovingPart> moving{};
    MeshPtr standing{};
};

/// The models of everything that is built. Each is made on first use and kept. Main thread only.
class BuildingModels {
public:
    /// The four transport hubs have no size on the grid, and get this one.
    static constexpr Vec2 HubFootprint{10, 7};
    static constexpr Vec2 FactoryFootprint{7, 6};
    static constexpr Vec2 WorldFootprint{7, 6};

    /// All three throw for the id `None`.
    static const BuildingModel& Of(ECityBuildingId id, EBuildingVisual visual = EBuildingVisual::Visual1,
                                   ECityBuildingVariant variant = ECityBuildingVariant::A);
    static const BuildingModel& Of(EFactoryBuildingId id);
    static const BuildingModel& Of(EWorldBuildingId id);

    static const BuildingLook& LookOf(ECityBuildingId id);
    static const BuildingLook& LookOf(EFactoryBuildingId id);
    static const BuildingLook& LookOf(EWorldBuildingId id);

    /// These keep nothing, and run on any thread. `stage` goes from 0 to 5. Footprints start at 3 x 3.
    static BuildingModel Generate(const BuildingLook& look, Vec2 footprint, int stage);
    static BuildingModel Generate(ECityBuildingId id, EBuildingVisual visual, ECityBuildingVariant variant);
    static BuildingModel Generate(EFactoryBuildingId id);
    static BuildingModel Generate(EWorldBuildingId id);
};

} // namespace tramvik
