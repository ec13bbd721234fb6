#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

struct CCrateOpeningItemBase;
class CCrateOpeningWheelBase;
class GameObject;
class MeshRenderer;
class ParticleSystem;

/// One of a wheel's twelve stands: a pedestal in its item's rarity, a glow while it is in front, and a glass case.
class CCrateOpeningItemHolder final : public Component {
public:
    static CCrateOpeningItemHolder& Build(GameObject& root, float yaw);

    void Init(CCrateOpeningWheelBase& owner) { wheel = owner; }
    void SetReward(const CCrateOpeningItemBase& item);
    void SetRewardState(bool glows) { glowState = glows; }
    void UpdateRotationSpeed(float speed) { currentSpeed = speed; }
    /// Jumps off the stage, and back.
    void Animate();
    void ResetAnimation();
    /// Breaks off a quarter of the glass, if this holds `reward`.
    void UpdateGlass(int reward);
    void DisableGlass() { SetGlass(ECrateOpeningGlassState::None); }
    void Release();

    int RewardId() const { return rewardId; }

private:
    void Update() override;
    void JumpTo(Vec3 place);
    void SetGlass(ECrateOpeningGlassState state);
    void ApplyGlow();

    Ref<CCrateOpeningWheelBase> wheel;
    Ref<GameObject> elementHolder;
    Ref<MeshRenderer> elementPedestal;
    Ref<MeshRenderer> elementGlow;
    Ref<MeshRenderer> glass;
    Ref<ParticleSystem> glassParticle;
    Tween tween;
    ECrateOpeningGlassState glassState = ECrateOpeningGlassState::None;
    int rewardId = -1;
    bool glowState = false;
    float glow = 0;
    float currentSpeed = 0;
};

} // namespace tramvik
