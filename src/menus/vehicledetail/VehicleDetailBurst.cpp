#include "menus/vehicledetail/VehicleDetailBurst.h"

#include "art/kit/Icons.h"
#include "art/kit/Kit.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CVehicleDetailBurst& CVehicleDetailBurst::Build(GameObject& root, float reach) {
    auto& burst = root.Add<CVehicleDetailBurst>();
    kit::Node(root).Size(0, 0).At(anchor::Center);
    burst.particles = root.Add<CanvasParticles>();
    root.CreateChild("Stars").Add<ParticleSystem>(
        ParticleSettings{.duration = 0.1f,
                         .loop = false,
                         .playOnEnable = false,
                         .rateOverTime = 0,
                         .bursts = {{.count = 14}},
                         .shape = {.kind = EmitterShape::Kind::Circle, .radius = reach / 6},
                         .life = {0.5f, 0.8f},
                         .speed = {reach * 1.5f, reach * 3},
                         .size = {20.f, 44.f},
                         .spin = {-180.f, 180.f},
                         .drag = 2.5f,
                         .colorOverLife = Gradient::Fade(0.05f, 0.6f),
                         .sprite = IconSprite("⭐")});
    return burst;
}

void CVehicleDetailBurst::Play(const RectTransform& from) {
    GetTransform().SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(from));
    particles->Stop();
    particles->Play();
}

void CVehicleDetailBurst::Stop() {
    particles->StopAndClear();
}

} // namespace tramvik
