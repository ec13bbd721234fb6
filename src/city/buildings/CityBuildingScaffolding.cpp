#include "city/buildings/CityBuildingScaffolding.h"

#include "art/buildings/BuildingModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Props.h"
#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "engine/tweens/Interpolation.h"
#include "platform/animation/Ease.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CCityBuildingScaffolding& CCityBuildingScaffolding::Build(GameObject& root, Vec2 footprint, float height) {
    constexpr float inset = 0.3f;
    constexpr float craneHeadroom = 1.4f;
    MeshBuilder mesh;
    props::Scaffold(mesh, {}, {footprint.x - inset, height, footprint.y - inset});
    props::Crane(mesh, {inset - footprint.x / 2, 0, footprint.y / 2 - inset}, height + craneHeadroom,
                 footprint.x * 0.7f);

    auto& scaffold = root.Add<CCityBuildingScaffolding>();
    scaffold.renderer = root.Add<MeshRenderer>(mesh.Build());
    scaffold.height = height + craneHeadroom;
    scaffold.Hide();
    return scaffold;
}

bool CCityBuildingScaffolding::IsShown() const {
    return renderer->IsEnabled();
}

void CCityBuildingScaffolding::Raise() {
    Move(-height, 0, {});
    PlaySound(EAudioSound::ScaffoldIn);
}

void CCityBuildingScaffolding::BuildForce() {
    movement.Kill();
    renderer->SetEnabled(true);
    SetHeight(0);
}

void CCityBuildingScaffolding::Remove() {
    Move(0, -height, Bind(this, &CCityBuildingScaffolding::Hide));
    PlaySound(EAudioSound::ScaffoldOut);
}

void CCityBuildingScaffolding::Release() {
    if (movement.IsActive()) {
        movement.Kill();
        Hide();
    }
}

void CCityBuildingScaffolding::Move(float from, float to, Action<> onComplete) {
    BuildForce();
    SetHeight(from);
    const auto step = [this, from, to](float share) { SetHeight(std::lerp(from, to, Interpolation(share))); };
    movement = tweens::Value(*this, 0.0f, 1.0f, Duration, Bind(this, step))
                   .SetEase(Ease::Linear)
                   .OnComplete(std::move(onComplete));
}

void CCityBuildingScaffolding::Hide() {
    renderer->SetEnabled(false);
    SetHeight(-height);
}

void CCityBuildingScaffolding::SetHeight(float y) {
    GetTransform().SetLocalPosition({0, y, 0});
}

void CCityBuildingScaffoldingManager::Build(EBuildingVisual stage, bool force) {
    Ref<CCityBuildingScaffolding>& scaffold = scaffoldings[stage];
    if (!scaffold) {
        const BuildingModel& model = BuildingModels::Of(buildingId, stage);
        scaffold = CCityBuildingScaffolding::Build(Object().CreateChild("Scaffold"), model.footprint,
                                                   std::max(1.0f, model.height * 0.9f));
    }
    force || !Object().IsActiveInHierarchy() ? scaffold->BuildForce() : scaffold->Raise();
    activeScaffoldings.Add(stage);
}

bool CCityBuildingScaffoldingManager::Remove() {
    const auto built = std::exchange(activeScaffoldings, {});
    for (const EBuildingVisual stage : built) {
        scaffoldings.at(stage)->Remove();
    }
    return !built.IsEmpty();
}

void CCityBuildingScaffoldingManager::Release() {
    for (const auto& [stage, scaffold] : scaffoldings) {
        scaffold->Release();
    }
}

} // namespace tramvik
