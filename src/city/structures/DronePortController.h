#pragma once

#include "city/structures/CityStructure.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class Animator;
class GameObject;
class IAudioSourceHandler;
class RectTransform;

TRAMVIK_ENUM(EDronePortState, int, None = 0, ReadyToClaim = 1, Claimed = 2, Hidden = 3)

/// The drone that hovers with the day's parcel, sets it down and leaves.
class CDronePortAnimationController final : public Component {
public:
    static CDronePortAnimationController& Build(GameObject& root);

    void SetState(EDronePortState state);
    void anim_OnDroneLeaveComplete();

private:
    void StopSound();

    Ref<Animator> animator;
    Ref<GameObject> drone;
    Ref<IAudioSourceHandler> loopSound;
};

/// The port where the daily login reward arrives.
class CDronePortController final : public CCityStructure, public Initializable {
public:
    void Initialize() override;
    void OnPointerClick() override;
    void ClaimDailyReward(RectTransform* particlesSource);

private:
    void Refresh();

    /// Empty while the port is locked.
    Ref<CDronePortAnimationController> animationController;
};

} // namespace tramvik
