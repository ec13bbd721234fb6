#include "traffic/vehicles/TrafficVehicleBase.h"

#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "art/vehicles/VehicleModels.h"
#include "platform/render/Mesh.h"
#include "platform/scene/GameObject.h"
#include "traffic/components/TrafficVehicleComponent.h"

namespace tramvik {

namespace {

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

const VehicleModel& AmbientModel(ETrafficEnviroType type) {
    static std::map<ETrafficEnviroType, VehicleModel> models;
    if (!models.contains(type)) {
        models[type] = GenerateAmbient(type);
    }
    return models[type];
}

} // namespace

void CTrafficVehicleBase::Build(GameObject& root, EVehicleId id, ETrafficVehicleType type) {
    using enum ETrafficParticleType;
    const VehicleModel& model = VehicleModels::Of(id);
    GameObject& body = root.CreateChild("Body");
    auto& component = type == ETrafficVehicleType::Helicopter ? body.Add<CTrafficVehicleComponentHelicopter>()
                                                              : body.Add<CTrafficVehicleComponent>();
    component.BuildModel(model);
    component.BuildTouchArea();

    switch (type) {
    case ETrafficVehicleType::Train:
        root.Add<CTrafficVehicleTrain>();
        component.RideOnBogies();
        component.BuildEffects(
            model.smoke, VehicleModels::LookOf(id).family <= VehicleFamily::Streamliner ? SnowblowerSnow : SmokeBlack);
        break;
    case ETrafficVehicleType::Ship:
        root.Add<CTrafficVehicleShip>();
        component.BuildEffects(model.smoke, ShipSmoke);
        component.BuildEffects(model.trails, FoamBack);
        if (model.deckSize.z > 0) {
            const float loadHeight = VehicleModels::LookOf(id).load == Load::None ? 0 : model.deckSize.y / 2;
            component.BuildCargoHolders(model.deck + Vec3(0, loadHeight, 0), model.deckSize);
        }
        break;
    case ETrafficVehicleType::Plane:
        root.Add<CTrafficVehiclePlane>();
        component.BuildEffects(model.trails, AirplaneTrail);
        break;
    case ETrafficVehicleType::Helicopter:
        root.Add<CTrafficVehicleHelicopter>();
        break;
    default:
        root.Add<CTrafficVehicleTruck>();
        component.BuildEffects(model.smoke, SmokeBlack);
    }
}

void CTrafficVehicleBase::BuildAmbient(GameObject& root, ETrafficEnviroType type) {
    root.Add<CTrafficVehicleTruck>();
    root.CreateChild("Body").Add<CTrafficVehicleComponent>().BuildModel(AmbientModel(type));
}

} // namespace tramvik
