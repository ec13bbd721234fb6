/*
 * Builds a wheel's stand and runs its pedestal colours, glow, glass case and jumps. SetReward puts
 * an item on the stand and Release empties it again, so a stand can be reused. The glow is a value
 * from 0 to 1 that Update moves towards the state last set, and ApplyGlow passes it on to beam and
 * pedestal. Glass changes go through SetGlass, which keeps state, visibility and mesh in step.
 * Init must come before SetReward or a jump, as both ask the wheel.
 */
#include "crate/wheel/CrateOpeningItemHolder.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "core/assets/Resources.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/math/Math.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
namespace {

constexpr float AnimationMoveDistance = 10;
constexpr float TintChangeDuration = 0.3f;
constexpr float TintMinIntensity = 0.6f;
constexpr float TintMaxIntensity = 0.9f;
constexpr float RingRadius = 5.3f;
constexpr float PedestalHeight = 0.45f;
constexpr int GlassQuarters = 4;

MeshPtr BuildPedestal() {
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    mesh.Lathe({}, {{1.22f, 0}, {1.22f, 0.08f}, {1.14f, 0.12f}}, palette::Chrome, 20);
    mesh.Cylinder({0, 0.12f, 0}, 1.14f, 0.29f, Paint::Body(Color::White), 20);
    // The drum below ends at 0.12 + 0.29 = 0.41, so this glowing disc fills the last 0.04 up to
    // PedestalHeight, where the reward and the glass stand.
    mesh.Cylinder({0, 0.41f, 0}, 0.98f, PedestalHeight - 0.41f, Paint::Glow(palette::Grey.Shaded(0.75f)), 20);
    return mesh.Build();
}

/// A quarter of a bell jar that begins at z and ends at x, with a bright rim on each cut edge.
void AddGlassQuarter(MeshBuilder& mesh) {
    // Radius and height, from the foot to the top. The last radius stops just short of zero, so
    // the topmost faces keep four distinct corners.
    constexpr Vec2 outline[] = {{1.08f, 0}, {1.08f, 0.85f}, {0.9f, 1.25f}, {0.5f, 1.48f}, {0.02f, 1.55f}};
    const auto strip = [&](float fromYaw, float toYaw, float alpha) {
        const auto at = [](Vec2 point, float yaw) { return Euler({0, yaw, 0}) * Vec3(0, point.y, point.x); };
        for (std::size_t i = 1; i < std::size(outline); ++i) {
            mesh.Face({at(outline[i - 1], fromYaw), at(outline[i - 1], toYaw), at(outline[i], toYaw),
                       at(outline[i], fromYaw)},
                      palette::Snow.WithAlpha(alpha));
        }
    };
    // The strips must meet and add up to 90 degrees, or the case would show gaps or overlaps where
    // quarters join. The two outer ones, 1.2 degrees wide, are the bright rims.
    strip(0, 1.2f, 0.45f);
    strip(1.2f, 22, 0.05f);
    strip(22, 45, 0.12f);
    strip(45, 68, 0.05f);
    strip(68, 88.8f, 0.07f);
    strip(88.8f, 90, 0.45f);
}

/// The quarters that face outwards are the first to go.
const MeshPtr& GlassMesh(ECrateOpeningGlassState state) {
    static const auto meshes = [] {
        constexpr float yaws[GlassQuarters] = {-45, 45, 225, 135};
        std::array<MeshPtr, GlassQuarters> built;
        MeshBuilder mesh;
        // Runs backwards because the builder is shared by the passes and keeps what was added:
        // slot 3 gets the quarter at 135 alone, slot 2 adds the one at 225, and slot 0 ends up
        // with all four. The order of `yaws` is thus the order in which quarters break off.
        for (int quarter = GlassQuarters - 1; quarter >= 0; --quarter) {
            const auto turned = mesh.At({}, yaws[quarter]);
            AddGlassQuarter(mesh);
            built[quarter] = mesh.Build();
        }
        return built;
    }();
    // Full maps to slot 0 and the states after it to the next slots. None has no mesh here, which
    // is why SetGlass does not ask for one.
    return meshes.at(ToUnderlying(state) - ToUnderlying(ECrateOpeningGlassState::Full));
}

const MaterialPtr& GlassMaterial() {
    static const MaterialPtr material = Material::Create("Unlit");
    material->blend = Blend::Alpha;
    material->cull = Cull::Off;
    return material;
}

} // namespace

CCrateOpeningItemHolder& CCrateOpeningItemHolder::Build(GameObject& root, float yaw) {
    // Both meshes are built once and shared by all stands; what differs from stand to stand is set
    // in the renderers' own properties.
    static const MeshPtr pedestal = BuildPedestal();
    static const MeshPtr beam = crateStage::BuildBeam(1.22f, 1.45f, 1.3f, 0.45f);

    auto& holder = root.Add<CCrateOpeningItemHolder>();
    root.GetTransform().SetLocalRotation(Euler({0, yaw, 0}));
    GameObject& stand = root.CreateChild("Stand");
    // The root stays at the ring's centre and only its yaw differs, so this offset alone puts the
    // stand on the ring.
    stand.GetTransform().SetLocalPosition({0, 0, RingRadius});
    holder.elementPedestal = crateStage::AddMesh(stand, "Pedestal", pedestal);
    holder.elementGlow = crateStage::AddMesh(stand, "Glow", beam, crateStage::GlowMaterial());
    holder.elementHolder = stand.CreateChild("Element");
    holder.elementHolder->GetTransform().SetLocalPosition({0, PedestalHeight, 0});
    holder.elementHolder->GetTransform().SetLocalRotation(Euler({0, 180, 0}));
    holder.elementHolder->GetTransform().SetLocalScale(1.35f);
    holder.glass = crateStage::AddMesh(stand, "Glass", nullptr, GlassMaterial());
    holder.glass->Object().SetLayer(Layer::Default);
    holder.glass->GetTransform().SetLocalPosition({0, PedestalHeight, 0});
    holder.glassParticle = crateStage::AddBurst(stand, "Splinters", palette::Sky, 30, 5);
    holder.glassParticle->GetTransform().SetLocalPosition({0, 1.4f, 0});
    // Comes last, since it needs the renderers made above; it leaves the new stand empty, with
    // pedestal, glow and glass hidden.
    holder.Release();
    return holder;
}

void CCrateOpeningItemHolder::SetReward(const CCrateOpeningItemBase& item) {
    rewardId = item.Id;
    // Keeping the local pose lets the reward take on the holder's height, half turn and 1.35
    // scale.
    item.Reward->SetParent(*elementHolder, KeepPose::Local);
    const auto& rarity = CResources::Instance().Rarity[item.Rarity];
    elementPedestal->properties.SetColor("_EmissiveTint", rarity.RarityColorCrateOpening());
    elementPedestal->properties.SetColor("_TrafficColor", rarity.rarityColor);
    elementGlow->properties.SetColor("_TintColor", rarity.rarityGlowColor);
    glowState = false;
    // Set at once and not faded, so the glow of the previous item does not linger on the new one.
    glow = 0;
    ApplyGlow();
    const bool isVehicle = wheel->Type() == ECrateOpeningType::Vehicle;
    SetGlass(isVehicle ? wheel->Manager->GetVehicleGlassState(static_cast<EVehicleId>(item.Id))
                       : ECrateOpeningGlassState::None);
    elementPedestal->SetEnabled(true);
}

void CCrateOpeningItemHolder::Animate() {
    // Outwards along the stand's own direction: a yaw of 90 gives (10, 0, 0). The target does not
    // depend on the current position, so a repeated call aims at the same place.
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
    // The last quarter goes to None by name, because the step by one is only used between states
    // that have a mesh.
    const bool isLastQuarter = glassState == ECrateOpeningGlassState::OneQuarter;
    SetGlass(isLastQuarter ? ECrateOpeningGlassState::None
                           : static_cast<ECrateOpeningGlassState>(ToUnderlying(glassState) + 1));
}

void CCrateOpeningItemHolder::Release() {
    rewardId = -1;
    // A jump still running would go on moving the stand after the position is reset below.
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
        // At speed 20 the divisor is 2 and the fade takes 0.15 s; from 40 upwards it stays at
        // 0.075 s, and below 10 at the full 0.3 s. MoveTowards lands exactly on the target, which
        // ends the work in this branch.
        glow = CMath::MoveTowards(glow, target, Time::Delta() / duration);
        ApplyGlow();
    }
}

void CCrateOpeningItemHolder::JumpTo(Vec3 place) {
    // Animate and ResetAnimation share one tween, so a return can interrupt a jump without both
    // moving the stand.
    tween.Kill();
    tween = tweens::LocalJump(GetTransform(), place, 1, 1, wheel->Manager->CanUseSpeedUpAnimation() ? 0.5f : 1.5f);
}

void CCrateOpeningItemHolder::SetGlass(ECrateOpeningGlassState state) {
    glassState = state;
    glass->SetEnabled(state != ECrateOpeningGlassState::None);
    if (state != ECrateOpeningGlassState::None) {
        glass->SetMesh(GlassMesh(state));
    }
}

void CCrateOpeningItemHolder::ApplyGlow() {
    elementGlow->SetEnabled(glow > 0);
    elementGlow->properties.SetFloat("_TintMul", glow);
    // The pedestal keeps an intensity of 0.6 with no glow, and half a glow gives 0.75; only the
    // beam goes out altogether.
    elementPedestal->properties.SetFloat("_EmissiveIntensity", std::lerp(TintMinIntensity, TintMaxIntensity, glow));
}

} // namespace tramvik
