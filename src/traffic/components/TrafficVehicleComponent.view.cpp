/*
 * Assembles the scene objects of a wagon or trailer: a scaled model with spinning rotors, a touch
 * sphere, cargo holders, and effects and a sway for vehicles that want them. Build picks the parts
 * and runs the steps in a fixed order. BuildModel comes first because it sets the model and
 * holderDistance that the later steps read, and RideOnBogies comes last because it shortens
 * holderDistance.
 */
#include "traffic/components/TrafficVehicleComponent.h"

#include "art/vehicles/VehicleModels.h"
#include "platform/animation/AnimationClip.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/effects/TrafficAnimation.h"
#include "traffic/effects/TrafficEngine.h"
#include "traffic/effects/TrafficParticle.h"

namespace tramvik {

namespace {

constexpr float CouplingGap = 0.12f;
/// Degrees a second.
constexpr float RotorSpeed = 800;
/// What a finger can hit beyond the model.
constexpr float TouchMargin = 1.5f;

} // namespace

void CTrafficVehicleComponent::Build(GameObject& root, ETrafficComponentType type) {
    const bool isWagon = type < ETrafficComponentType::Truck_Empty;
    // The tray is the offset of the type within its own run of the enum, so Train_Empty and
    // Truck_Empty both give 0. This relies on the wagon types standing before Truck_Empty and on
    // both runs listing their trays in the same order as VehicleModels.
    const int tray = ToUnderlying(type) -
                     ToUnderlying(isWagon ? ETrafficComponentType::Train_Empty : ETrafficComponentType::Truck_Empty);
    const VehicleModel& parts = isWagon ? VehicleModels::Wagon(tray) : VehicleModels::Trailer(tray);

    auto& component = isWagon ? root.Add<CTrafficVehicleComponent>() : root.Add<CTrafficVehicleComponentTrailer>();
    component.type = type;
    component.BuildModel(parts);
    component.BuildTouchArea();
    component.BuildCargoHolders(parts.deck, parts.deckSize);
    if (isWagon) {
        component.RideOnBogies();
    }
}

void CTrafficVehicleComponent::BuildModel(const VehicleModel& parts) {
    const Bounds bounds = parts.whole->LocalBounds();
    // The overlap is taken off before scaling, since it is in model units, while the gap is added
    // afterwards in the units of the object.
    holderDistance = (bounds.Size().z - parts.trailerOverlap) * ModelScale + CouplingGap;

    model = Object().CreateChild("Model");
    model->GetTransform().SetLocalScale(ModelScale);
    // Centres the length without the overlap on the object's origin. With a length of 10, an
    // overlap of 2 and a centre at 0, the unscaled model runs from -6 to 4, so the counted 8 units
    // lie from -4 to 4 and the overlap sticks out at the negative end.
    model->GetTransform().SetLocalPosition({0, 0, -(bounds.center.z + parts.trailerOverlap / 2) * ModelScale});
    // Wheels are too small on the maps to be worth turning.
    renderers.emplace_back(model->Add<MeshRenderer>(parts.rotors.empty() ? parts.whole : parts.body));
    for (const SpinningPart& part : parts.rotors) {
        GameObject& rotor = model->CreateChild("Rotor");
        rotor.GetTransform().SetLocalPosition(part.position);
        renderers.emplace_back(rotor.Add<MeshRenderer>(part.mesh));
        engines.emplace_back(rotor.Add<CTrafficEngine>(part.axis * RotorSpeed));
    }
}

void CTrafficVehicleComponent::BuildTouchArea() {
    Object().SetLayer(Layer::Vehicle);
    // Uses the full holderDistance, so it has to run before RideOnBogies takes its share.
    touchArea = Object().Add<SphereCollider>(Vec3(0), holderDistance / 2 + TouchMargin);
}

void CTrafficVehicleComponent::BuildEffects(std::span<const Vec3> points, ETrafficParticleType effect) {
    for (const Vec3& point : points) {
        GameObject& anchor = Object().CreateChild("Effect");
        // The anchor hangs on the object and not on the scaled model, so the model's offset and
        // scale are applied to the point by hand.
        anchor.GetTransform().SetLocalPosition(model->GetTransform().LocalPosition() + point * ModelScale);
        particles.emplace_back(anchor.Add<CTrafficParticleHolder>(effect));
    }
}

void CTrafficVehicleComponent::BuildSwaying(float roll, float heave) {
    animation = CTrafficAnimation::Build(
        *model, AnimationClip("Sway")
                    .Rotation("", Axes::Z, {{0, 0}, {1, roll, Ease::OutSine}, {3, -roll}, {4, 0, Ease::InSine}})
                    .Position("", Axes::Y, {{0, 0}, {2, heave}, {4, 0}}));
}

void CTrafficVehicleComponent::BuildCargoHolders(Vec3 deck, Vec3 room) {
    GameObject& anchor = model->CreateChild("Cargo");
    anchor.GetTransform().SetLocalPosition(deck);
    // Stretches a load of the standard Size to fill the room along x and z; the height is 1.2
    // times the standard whatever the room.
    anchor.GetTransform().SetLocalScale(Vec3(room.x, CTrafficMaterial::Size.y * 1.2f, room.z) / CTrafficMaterial::Size);
    for (const auto materialType : {ETrafficMaterialType::Bulk, ETrafficMaterialType::Solid}) {
        auto& holder = anchor.Add<CTrafficMaterialHolder>(materialType);
        // Both holders share this one anchor, so each of them has a place for a single cargo.
        holder.materialTransforms = {anchor};
        materials.emplace_back(holder);
    }
}

void CTrafficVehicleComponent::RideOnBogies() {
    // Splits the length without changing its sum: 10 becomes 1.5 in front, 7 between and 1.5
    // behind.
    frontSpace = backSpace = holderDistance * 0.15f;
    holderDistance -= frontSpace + backSpace;
}

} // namespace tramvik
