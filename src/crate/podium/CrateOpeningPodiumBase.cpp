#include "crate/podium/CrateOpeningPodiumBase.h"

#include "art/models/ItemModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/pictures/IconLooks.h"
#include "crate/GameModeDataCrateOpening.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningMovement.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/math/Math.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {
namespace {

constexpr float PodiumHeight = 1.7f;

MeshPtr BuildTurntable() {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Lathe({}, {{3.3f, 0}, {3.3f, 0.25f}, {2.3f, 0.5f}, {2.3f, 1.1f}, {3, 1.35f}}, palette::Slate, 28);
    mesh.Cylinder({0, 1.35f, 0}, 3, 0.28f, palette::Gold, 28);
    mesh.Cylinder({0, 1.6f, 0}, 2.85f, PodiumHeight - 1.6f, palette::White, 28);
    mesh.Around(14, [&] { mesh.Ball({0, 1.49f, 3}, 0.11f, palette::Lamp, 6); });
    return mesh.Build();
}

/// A fan of light behind the reward.
MeshPtr BuildRays() {
    MeshBuilder mesh;
    const auto upright = mesh.Turned({}, {1, 0, 0}, -90);
    mesh.Around(14, [&] { mesh.Face({{0, 0, 0}, {-1.3f, 0, 14}, {1.3f, 0, 14}}, palette::Gold.Shaded(0.22f)); });
    return mesh.Build();
}

} // namespace

void CCrateOpeningPodiumBase::BuildParts() {
    static const MeshPtr turntable = BuildTurntable();
    static const MeshPtr rays = BuildRays();
    GameObject& table = crateStage::AddMesh(Object(), "Table", turntable).Object();
    podiumRoot = table.GetTransform();
    GameObject& top = table.CreateChild("Top");
    top.GetTransform().SetLocalPosition({0, PodiumHeight, 0});
    top.GetTransform().SetLocalScale(Vec3(3));
    rewardHolder = top.CreateChild("Reward");
    crate = crateStage::AddMesh(top, "Crate", nullptr);
    crate->SetEnabled(false);
    crateStage::AddMesh(Object(), "Rays", rays, crateStage::GlowMaterial())
        .GetTransform()
        .SetLocalPosition({0, 2.8f, 5});
}

void CCrateOpeningPodiumBase::ChangeState(ECrateOpeningState state) {
    using enum ECrateOpeningState;
    if (state == Transition || state == Shard || state == ShardFinal) {
        SetRotation(0);
        Show(wheel->Manager->GetRewardId());
    } else if (state == PlayerMovement || state == Showcase) {
        crate->SetEnabled(false);
    }
}

void CCrateOpeningPodiumBase::Release() {
    crate->SetEnabled(false);
    ReleaseReward();
}

void CCrateOpeningPodiumBase::OnMiddleItemChange(const CCrateOpeningItemBase& item) {
    if (wheel->StateType() == ECrateOpeningState::PlayerMovement) {
        Show(item.Id);
    }
}

void CCrateOpeningPodiumBase::Show(int rewardId) {
    if (rewardId != ShownId()) {
        ReleaseReward();
        shownId = rewardId;
        reward = wheel->CreateReward(*rewardHolder, rewardId);
    }
}

void CCrateOpeningPodiumBase::SpawnCrate() {
    ReleaseReward();
    crate->SetMesh(BuildItem(Item::Chest, CrateColor(wheel->CrateOpeningData->RewardId)));
    crate->SetEnabled(true);
    wheel->Movement->ResetRotationPodium();
    SetRotation(0);
}

void CCrateOpeningPodiumBase::UpdateRotation(float speed) {
    SetRotation(CMath::Repeat(eulerRotation + Time::Delta() * speed, 360));
}

void CCrateOpeningPodiumBase::ReleaseReward() {
    if (const auto shown = std::exchange(reward, nullptr)) {
        shown->DestroyNow();
    }
}

void CCrateOpeningPodiumBase::SetRotation(float degrees) {
    eulerRotation = degrees;
    podiumRoot->SetLocalRotation(Euler({0, degrees, 0}));
}

} // namespace tramvik
