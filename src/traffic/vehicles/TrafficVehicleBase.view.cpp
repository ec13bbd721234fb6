/*
 * Assembles traffic vehicles as scene objects. The root gets the vehicle class that drives along
 * the path, and a child named "Body" gets the component that carries the model, the effects and
 * the touch area. Vehicles of the table take their model from `VehicleModels`, and their type
 * decides the driving class and the extras such as bogies, swaying or cargo holders. Ambient
 * vehicles are built as trucks from a generated model that is kept per kind, with no effects or
 * touch area added here.
 */
#include "traffic/vehicles/TrafficVehicleBase.h"

#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "art/vehicles/VehicleModels.h"
#include "platform/render/Mesh.h"
#include "platform/scene/GameObject.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/effects/VehicleEffects.h"

namespace tramvik {

namespace {

// The sedan is built directly from a mesh and fills in only `whole`, so the other fields of its
// model keep their defaults. The remaining kinds go through the generator, and a kind that is
// neither bus nor van gets the vintage look with a box load.
VehicleModel GenerateAmbient(ETrafficEnviroType type) {
    if (type == ETrafficEnviroType::Sedan) {
        MeshBuilder mesh;
        props::Car(mesh, {}, 4.6f, Paint::Body(palette::White));
        VehicleModel car;
        car.whole = mesh.Build();
        return car;
    }
    const VehicleFamily family = type == ETrafficEnviroType::Bus   ? VehicleFamily::Bus
                                 : type == ETrafficEnviroType::Van ? VehicleFamily::CabOver
                                                                   : VehicleFamily::Vintage;
    const Load load = type == ETrafficEnviroType::Bus ? Load::None : Load::Box;
    return VehicleModels::Generate({EVehicleId::None, family, palette::White, load, {}}, 0);
}

// Generates each kind once and keeps it for the life of the program. References into a `std::map`
// stay valid when other kinds are added later, so callers may hold on to the result.
const VehicleModel& AmbientModel(ETrafficEnviroType type) {
    static std::map<ETrafficEnviroType, VehicleModel> models;
    if (!models.contains(type)) {
        models[type] = GenerateAmbient(type);
    }
    return models[type];
}

/// Every effect is a draw call, so there are two at most.
std::vector<Vec3> EffectPoints(const VehicleModel& model, EEffectPlace place) {
    const Bounds bounds = model.whole->LocalBounds();
    const Vec3 half = bounds.Size() / 2.f;
    if (place == EEffectPlace::Nose) {
        return {{0, 0.3f, bounds.center.z + half.z * 0.9f}};
    }
    // The last smoke point stands for all of them. Without one, the exhaust falls through to the
    // middle of the roof, as does any place other than nose and tail.
    if (place == EEffectPlace::Exhaust && !model.smoke.empty()) {
        return {model.smoke.back()};
    }
    if (place != EEffectPlace::Tail) {
        return {{0, bounds.center.y + half.y, bounds.center.z}};
    }
    if (model.trails.empty()) {
        return {{0, bounds.center.y, bounds.center.z - half.z}};
    }
    // Only the outermost trail points are kept. With x values of -3, -1, 1 and 3, the trails at -3
    // and 3 remain; if all share one x, a single point is returned so that no effect is doubled.
    const auto [left, right] = std::ranges::minmax(model.trails, {}, [](Vec3 point) { return point.x; });
    return left.x == right.x ? std::vector{left} : std::vector{left, right};
}

void AddVehicleEffects(CTrafficVehicleComponent& component, EVehicleId id, ETrafficVehicleType type) {
    using enum ETrafficParticleType;
    const VehicleModel& model = VehicleModels::Of(id);
    const VehicleFamily family = VehicleModels::LookOf(id).family;
    const auto add = [&](EEffectPlace place, ETrafficParticleType effect) {
        component.BuildEffects(EffectPoints(model, place), effect);
    };
    // The two flags hold the default effects. A special effect of this vehicle at the exhaust
    // replaces the default smoke, and one at the tail replaces the vapour; specials elsewhere
    // leave both defaults in place.
    bool smokes = !model.smoke.empty();
    bool leavesVapour = type == ETrafficVehicleType::Plane;
    for (const SVehicleEffect& special : SVehicleEffect::All()) {
        if (special.vehicle == id) {
            add(special.place, special.effect);
            smokes &= special.place != EEffectPlace::Exhaust;
            leavesVapour &= special.place != EEffectPlace::Tail;
        }
    }
    if (smokes) {
        const bool isSteam = family == VehicleFamily::Steam || family == VehicleFamily::Streamliner;
        add(EEffectPlace::Exhaust, isSteam || type == ETrafficVehicleType::Ship ? ShipSmoke : SmokeBlack);
    }
    if (leavesVapour) {
        // This compares enumerators by order, so families up to `TwinProp` get the small trail.
        // Inserting or moving a `VehicleFamily` value can change which planes that covers.
        add(EEffectPlace::Tail, family <= VehicleFamily::TwinProp ? AirplaneTrailSmall : AirplaneTrail);
    }
    if (type == ETrafficVehicleType::Ship) {
        add(EEffectPlace::Nose, FoamFront);
        // Measured from the model's origin, 35% of the full length towards the back: a ship 20
        // long has its stern foam at z = -7.
        component.BuildEffects(std::array{Vec3(0, 0.1f, model.whole->LocalBounds().Size().z * -0.35f)}, FoamBack);
    }
}

} // namespace

void CTrafficVehicleBase::Build(GameObject& root, EVehicleId id, ETrafficVehicleType type) {
    const VehicleModel& model = VehicleModels::Of(id);
    GameObject& body = root.CreateChild("Body");
    auto& component = type == ETrafficVehicleType::Helicopter ? body.Add<CTrafficVehicleComponentHelicopter>()
                                                              : body.Add<CTrafficVehicleComponent>();
    component.BuildModel(model);
    component.BuildTouchArea();
    AddVehicleEffects(component, id, type);

    switch (type) {
    case ETrafficVehicleType::Train:
        root.Add<CTrafficVehicleTrain>();
        component.RideOnBogies();
        break;
    case ETrafficVehicleType::Ship:
        root.Add<CTrafficVehicleShip>();
        component.BuildSwaying(3, 0.08f);
        // A model without deck length gets no cargo holders. If the look already includes a load,
        // the holders are raised by half the deck's height: a height of 2 lifts them by 1.
        if (model.deckSize.z > 0) {
            const float loadHeight = VehicleModels::LookOf(id).load == Load::None ? 0 : model.deckSize.y / 2;
            component.BuildCargoHolders(model.deck + Vec3(0, loadHeight, 0), model.deckSize);
        }
        break;
    case ETrafficVehicleType::Plane:
        root.Add<CTrafficVehiclePlane>();
        component.BuildSwaying(5, 0.1f);
        break;
    case ETrafficVehicleType::Helicopter:
        root.Add<CTrafficVehicleHelicopter>();
        break;
    // Any type without a case of its own becomes a truck.
    default:
        root.Add<CTrafficVehicleTruck>();
    }
}

void CTrafficVehicleBase::BuildAmbient(GameObject& root, ETrafficEnviroType type) {
    root.Add<CTrafficVehicleTruck>();
    root.CreateChild("Body").Add<CTrafficVehicleComponent>().BuildModel(AmbientModel(type));
}

} // namespace tramvik
