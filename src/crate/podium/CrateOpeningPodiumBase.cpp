#include "crate/podium/CrateOpeningPodiumBase.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "core/assets/Resources.h"
#include "crate/podium/CrateOpeningCrate.h"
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
#include "platform/tween/Tweens.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"

namespace tramvik {
namespace {

constexpr float PodiumHeight = 1.7f;

MeshPtr BuildTurntable() {
    constexpr int sides = 36;
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Lathe({}, {{3.3f, 0}, {3.3f, 0.2f}}, palette::Gold, sides);
    mesh.Lathe({}, {{3.3f, 0.2f}, {2.75f, 0.4f}, {2.75f, 1.2f}, {3, 1.35f}}, palette::Blue, sides);
    mesh.Around(12, [&] { mesh.Box({0, 0.35f, 2.75f}, {0.14f, 0.9f, 0.1f}, Paint::Glow(palette::Sky)); });
    mesh.Cylinder({0, 1.35f, 0}, 3, 0.28f, palette::Gold, sides);
    mesh.Cylinder({0, 1.6f, 0}, 2.85f, PodiumHeight - 1.61f, palette::Sky, sides);
    mesh.Cylinder({0, 1.6f, 0}, 2.55f, PodiumHeight - 1.6f, palette::White, sides);
    mesh.Around(18, [&] { mesh.Ball({0, 1.49f, 3}, 0.1f, Paint::Glow(palette::Lamp), 6); });
    return mesh.Build();
}

} // namespace

void CCrateOpeningPodiumBase::BuildParts() {
    static const MeshPtr turntable = BuildTurntable();
    static const MeshPtr rays = crateStage::BuildSunburst(13);
    static const MeshPtr pool = crateStage::BuildPoolOfLight(2.5f, 3.3f, 6.5f, 0.5f);
    static const MeshPtr wave = crateStage::BuildPoolOfLight(0.7f, 0.97f, 1, 1);
    MeshRenderer& table = crateStage::AddMesh(Object(), "Table", turntable);
    table.properties.SetFloat("_EmissiveIntensity", 0.4f);
    podiumRoot = table.GetTransform();
    GameObject& top = table.Object().CreateChild("Top");
    top.GetTransform().SetLocalPosition({0, PodiumHeight, 0});
    top.GetTransform().SetLocalScale(Vec3(3));
    rewardHolder = top.CreateChild("Reward").CreateChild("Holder");
    crate = CCrateOpeningCrate::Build(top.CreateChild("Crate"));
    lights = {crateStage::AddGlow(Object(), "Rays", rays, {0, 2.6f, 4}),
              crateStage::AddGlow(Object(), "Pool", pool, {0, 0.04f, 0}),
              crateStage::AddGlow(Object(), "Wave", wave, {0, PodiumHeight + 0.1f, 0})};
}

void CCrateOpeningPodiumBase::ChangeState(ECrateOpeningState state) {
    using enum ECrateOpeningState;
    if (state == Transition || state == Shard || state == ShardFinal) {
        SetRotation(0);
        Show(wheel->Manager->GetRewardId());
    } else if (state == PlayerMovement || state == Showcase) {
        crate->SetShown(false);
    }
}

void CCrateOpeningPodiumBase::Release() {
    crate->SetShown(false);
    ReleaseReward();
}

void CCrateOpeningPodiumBase::OnMiddleItemChange(const CCrateOpeningItemBase& item) {
    if (wheel->StateType() == ECrateOpeningState::PlayerMovement && item.Id != ShownId()) {
        Show(item.Id);
        Transform& holder = rewardHolder->GetTransform();
        tweens::Kill(holder);
        holder.SetLocalScale(0.7f);
        tweens::Scale(holder, 1.0f, 0.25f).SetEase(Ease::OutBack);
    }
}

void CCrateOpeningPodiumBase::Show(int rewardId) {
    if (rewardId != ShownId()) {
        ReleaseReward();
        shownId = rewardId;
        reward = CreateReward(rewardId);
    }
    LightUp(wheel->RarityOf(rewardId));
}

void CCrateOpeningPodiumBase::SpawnCrate() {
    ReleaseReward();
    LightUp(ERarity::Legendary);
    crate->SetReward(wheel->CrateOpeningData->RewardId);
    crate->SetShown(true);
    wheel->Movement->ResetRotationPodium();
    SetRotation(0);
}

void CCrateOpeningPodiumBase::ShatterCrate() {
    crate->Shatter();
}

void CCrateOpeningPodiumBase::UpdateRotation(float speed) {
    SetRotation(CMath::Repeat(eulerRotation + Time::Delta() * speed, 360));
}

GameObject& CCrateOpeningPodiumBase::CreateReward(int rewardId) {
    return wheel->CreateReward(*rewardHolder, rewardId);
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

void CCrateOpeningPodiumBase::LightUp(ERarity rarity) {
    litRarity = rarity;
    for (const Ref<MeshRenderer>& light : lights) {
        light->properties.SetColor("_TintColor", CResources::Instance().Rarity[rarity].rarityColor);
    }
}

} // namespace tramvik
