#include "crate/wheel/CrateOpeningItemHolder.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "crate/GameModeDataCrateOpening.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/math/Math.h"
#include "game/assets/Resources.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
namespace {

constexpr float AnimationMoveDistance = 10;
constexpr float TintChangeDuration = 0.3f;
constexpr float TintMinIntensity = 0.6f;
constexpr float TintMaxIntensity = 0.9f;
constexpr float RingRadius = 5.3f;
constexpr float PedestalHeight = 0.45f;

MeshPtr BuildPedestal() {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Lathe({}, {{1.2f, 0}, {1.2f, 0.1f}, {1.1f, 0.14f}}, palette::Slate, 16);
    mesh.Cylinder({0, 0.14f, 0}, 1.1f, 0.24f, Paint::Glow(palette::Charcoal), 16);
    mesh.Cylinder({0, 0.38f, 0}, 1.05f, PedestalHeight - 0.38f, Paint::Glow(palette::Slate), 16);
    return mesh.Build();
}

MeshPtr BuildSleeve(float radius, float topRadius, float height, Color color) {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Lathe({}, {{radius, 0}, {topRadius, height}}, color, 16);
    return mesh.Build();
}

const MaterialPtr& GlassMaterial() {
    static const MaterialPtr material = Material::Create("Lit");
    material->blend = Blend::Alpha;
    return material;
}

} // namespace

CCrateOpeningItemHolder& CCrateOpeningItemHolder::Build(GameObject& root, float yaw) {
    static const MeshPtr pedestal = BuildPedestal();
    static const MeshPtr beam = BuildSleeve(1.2f, 1.45f, 0.9f, Color::White.Shaded(0.4f));
    static const MeshPtr dome = BuildSleeve(1.03f, 1.03f, 1.35f, palette::Sky.WithAlpha(0.2f));

    auto& holder = root.Add<CCrateOpeningItemHolder>();
    root.GetTransform().SetLocalRotation(Euler({0, yaw, 0}));
    GameObject& stand = root.CreateChild("Stand");
    stand.GetTransform().SetLocalPosition({0, 0, RingRadius});
    holder.elementPedestal = crateStage::AddMesh(stand, "Pedestal", pedestal);
    holder.elementGlow = crateStage::AddMesh(stand, "Glow", beam, crateStage::GlowMaterial());
    holder.elementHolder = stand.CreateChild("Element");
    holder.elementHolder->GetTransform().SetLocalPosition({0, PedestalHeight, 0});
    holder.elementHolder->GetTransform().SetLocalRotation(Euler({0, 180, 0}));
    holder.elementHolder->GetTransform().SetLocalScale(1.35f);
    holder.glass = crateStage::AddMesh(stand, "Glass", dome, GlassMaterial()).Object();
    holder.glass->GetTransform().SetLocalPosition({0, PedestalHeight, 0});
    holder.glassParticle = crateStage::AddBurst(stand, "Splinters", palette::Sky, 30, 5);
    holder.glassParticle->GetTransform().SetLocalPosition({0, 1.4f, 0});
    holder.Release();
    return holder;
}

void CCrateOpeningItemHolder::SetReward(const CCrateOpeningItemBase& item) {
    rewardId = item.Id;
    item.Reward->SetParent(*elementHolder, KeepPose::Local);
    const auto& rarity = CResources::Instance().Rarity[item.Rarity];
    elementPedestal->properties.SetColor("_EmissiveTint", rarity.RarityColorCrateOpening());
    elementGlow->properties.SetColor("_TintColor", rarity.rarityGlowColor);
    glowState = false;
    glow = 0;
    ApplyGlow();
    const bool isVehicle = wheel->Type() == ECrateOpeningType::Vehicle;
    SetGlass(isVehicle ? wheel->Manager->GetVehicleGlassState(static_cast<EVehicleId>(item.Id))
                       : ECrateOpeningGlassState::None);
    elementPedestal->SetEnabled(true);
}

void CCrateOpeningItemHolder::Animate() {
    JumpTo(GetTransform().LocalRotation() * Vec3(0, 0, AnimationMoveDistance));
}

void CCrateOpeningItemHolder::ResetAnimation() {
    JumpTo({});
}

void CCrateOpeningItemHolder::UpdateGlass(int reward) {
    if (reward != rewardId || glassState == ECrateOpeningGlassState::None) {
        return;
    }
    glassParticle->Play();
    const bool isLastQuarter = glassState == ECrateOpeningGlassState::OneQuarter;
    SetGlass(isLastQuarter ? ECrateOpeningGlassState::None
                           : static_cast<ECrateOpeningGlassState>(ToUnderlying(glassState) + 1));
}

void CCrateOpeningItemHolder::Release() {
    rewardId = -1;
    tween.Kill();
    GetTransform().SetLocalPosition({});
    glowState = false;
    glow = 0;
    ApplyGlow();
    DisableGlass();
    elementPedestal->SetEnabled(false);
}

void CCrateOpeningItemHolder::Update() {
    const float target = glowState ? 1 : 0;
    if (glow != target) {
        // A fast wheel needs a fast fade, or every stand would glow.
        const float duration = TintChangeDuration / std::clamp(std::abs(currentSpeed) * 0.1f, 1.0f, 4.0f);
        glow = CMath::MoveTowards(glow, target, Time::Delta() / duration);
        ApplyGlow();
    }
}

void CCrateOpeningItemHolder::JumpTo(Vec3 place) {
    tween.Kill();
    tween = tweens::LocalJump(GetTransform(), place, 1, 1, wheel->Manager->CanUseSpeedUpAnimation() ? 0.5f : 1.5f);
}

void CCrateOpeningItemHolder::SetGlass(ECrateOpeningGlassState state) {
    glassState = state;
    glass->SetActive(state != ECrateOpeningGlassState::None);
    glass->GetTransform().SetLocalScale({1, static_cast<float>(5 - ToUnderlying(state)) / 4, 1});
}

void CCrateOpeningItemHolder::ApplyGlow() {
    elementGlow->SetEnabled(glow > 0);
    elementGlow->properties.SetFloat("_TintMul", glow);
    elementPedestal->properties.SetFloat("_EmissiveIntensity", std::lerp(TintMinIntensity, TintMaxIntensity, glow));
}

} // namespace tramvik
