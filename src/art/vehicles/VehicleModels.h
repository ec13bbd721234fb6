#pragma once

#include "art/models/Loads.h"
#include "protocol/ids/VehicleId.h"

#include <span>
#include <string_view>
#include <vector>

namespace tramvik {

/// The families of vehicle models, grouped by where they travel.
enum class VehicleFamily {
    Vintage,
    Bonnet,
    CabOver,
    Wedge,
    Monster,
    Bus,
    DoubleDecker,
    Steam,
    Streamliner,
    Diesel,
    CabUnit,
    Electric,
    Express,
    Sailing,
    Paddle,
    Liner,
    Freighter,
    Tanker,
    Tug,
    Yacht,
    Submarine,
    Biplane,
    LightPlane,
    TwinProp,
    QuadProp,
    BusinessJet,
    Airliner,
    Jumbo,
    Lifter,
    Delta,
    Airship,
    Saucer,
    Helicopter,
    Tandem,
};

/// How one vehicle looks and what it is called.
struct VehicleLook {
    EVehicleId id;
    VehicleFamily family;
    Color color;
    Load load;
    std::string_view name;

    bool IsHelicopter() const { return family >= VehicleFamily::Helicopter; }
};

/// A part that turns about `axis` through `position`. Its mesh is centred on the origin.
struct SpinningPart {
    MeshPtr mesh;
    Vec3 position;
    Vec3 axis;
    float radius;
};

/// A vehicle in parts. It faces +z, with the origin under its middle: on the ground, the rails or the waterline.
/// A lorry is about 7 units long, an engine 11, a wagon 8, a ship 14 to 26 and a plane 9 to 22.
struct VehicleModel {
    /// Everything that does not turn.
    MeshPtr body;
    /// One for each axle.
    std::vector<SpinningPart> wheels;
    std::vector<SpinningPart> rotors;
    /// The body with its wheels and rotors in place, as one mesh.
    MeshPtr whole;

    /// Where smoke or exhaust comes out.
    std::vector<Vec3> smoke;
    /// Where a wake or a vapour trail begins.
    std::vector<Vec3> trails;
    /// The middle of the floor that cargo stands on, and the room above it; zero where there is none.
    Vec3 deck{};
    Vec3 deckSize{};
    /// How far a trailer reaches over its tail, to rest on its fifth wheel.
    float trailerOverlap = 0;
};

/// The models of everything that drives, sails or flies. Each is made on first use and kept. Main thread only.
class VehicleModels {
public:
    static constexpr int TrayCount = 5;

    static std::span<const VehicleLook> Looks();
    /// Throws for `EVehicleId::None`.
    static const VehicleLook& LookOf(EVehicleId id);

    static const VehicleModel& Of(EVehicleId id);
    /// These keep nothing, and run on any thread. `finery` goes from 0 (common) to 4 (legendary).
    static VehicleModel Generate(const VehicleLook& look, int finery);
    static VehicleModel Generate(EVehicleId id);

    /// Tray 0 is a flat bed for solid goods; 1 to `TrayCount` are open boxes for bulk, each in its own colour.
    static const VehicleModel& Wagon(int tray);
    static const VehicleModel& Trailer(int tray);
};

} // namespace tramvik
