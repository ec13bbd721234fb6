#include "city/live/VehicleModelController.h"

#include "art/city/CityModels.h"
#include "art/vehicles/VehicleModels.h"
#include "city/landscape/CityLooks.h"
#include "core/assets/Looks.h"
#include "platform/animation/Ease.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CVehicleWheelRotator::Add(Transform& wheel, Vec3 turnAxis) {
    wheels.emplace_back(wheel, turnAxis);
}

void CVehicleWheelRotator::RotateWheels() {
    StopWheels();
    const auto turn = [this](float degrees) {
        for (const auto& [wheel, turnAxis] : wheels) {
            wheel->SetLocalRotation(AngleAxis(degrees, turnAxis));
        }
    };
    tweens::Value(*this, 0.0f, 360.0f, Duration, Bind(this, turn)).SetEase(Ease::Linear).SetLoops(Tween::Forever);
}

void CVehicleWheelRotator::StopWheels() {
    tweens::Kill(*this);
}

void CVehicleParticlesController::Add(EParticleType type, ParticleSystem& emitter) {
    particles.emplace_back(type, emitter);
}

void CVehicleParticlesController::Init(EParticleType wanted) {
    for (const auto& [type, emitter] : particles) {
        (ToUnderlying(type) & ~ToUnderlying(wanted)) == 0 ? emitter->Play() : emitter->StopAndClear();
    }
}

CVehicleModelController& CVehicleModelController::Build(GameObject& root, EVehicleId id, float length) {
    constexpr Vec3 headwind{0, 0, -7};
    const VehicleModel& model = VehicleModels::Of(id);
    const Vec3 size = model.whole->LocalBounds().Size();
    auto& rig = root.Add<CVehicleModelController>();
    rig.wheelRotator = root.Add<CVehicleWheelRotator>();
    rig.particlesController = root.Add<CVehicleParticlesController>();

    GameObject& body = AddModel(root, model.body);
    body.GetTransform().SetLocalScale(length / std::max({size.x, size.y, size.z}));
    rig.renderers.emplace_back(body.Get<MeshRenderer>());
    for (const auto* parts : {&model.wheels, &model.rotors}) {
        for (const SpinningPart& part : *parts) {
            GameObject& wheel = AddModel(body, part.mesh);
            wheel.GetTransform().SetLocalPosition(part.position);
            rig.wheelRotator->Add(wheel.GetTransform(), part.axis);
            rig.renderers.emplace_back(wheel.Get<MeshRenderer>());
            if (parts == &model.wheels) {
                rig.wheels.push_back({rig.renderers.back(), part.mesh, cityModels::Blurred(*part.mesh, part.axis)});
            }
        }
    }
    for (const auto& [type, places] :
         {std::pair(EParticleType::Smoke, &model.smoke), std::pair(EParticleType::FoamTrail, &model.trails)}) {
        for (const Vec3& place : *places) {
            ParticleSystem& puffs = cityLooks::AddSmoke(body, place, 0.6f);
            puffs.rateOverTime = 14;
            puffs.life = 1.3f;
            puffs.speed = type == EParticleType::Smoke ? 1.8f : 0.1f;
            puffs.acceleration = headwind;
            rig.particlesController->Add(type, puffs);
        }
    }
    return rig;
}

void CVehicleModelController::EquipWheels(bool equipMotionBlurWheels) {
    for (const SWheel& wheel : wheels) {
        wheel.renderer->SetMesh(equipMotionBlurWheels ? wheel.blurred : wheel.sharp);
    }
}

void CVehicleModelController::Init(const SVehicleAttributes& attributes) {
    EquipWheels(attributes.useMotionBlurWheels);
    if (attributes.canRotateWheels) {
        wheelRotator->RotateWheels();
    }
    particlesController->Init(attributes.particleType);
}

void CVehicleModelController::StopWheels() {
    wheelRotator->StopWheels();
}

} // namespace tramvik
