#pragma once

#include "city/structures/CityStructure.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"

namespace tramvik {

class CHyperloopController;
class Animator;
class CCameraController;
class GameObject;
class MeshRenderer;

TRAMVIK_ENUM(EHyperloopAnimationState, int, None = 0, Arrive = 1, DepartureFull = 2, DepartureEmpty = 3)

/// The beacon that turns while a run pays a bonus.
class CHyperloopLight final : public Component {
public:
    static CHyperloopLight& Build(GameObject& root);

    void SetActive(bool state);

private:
    Ref<GameObject> lightHolder;
    Ref<MeshRenderer> lamp;
};

/// Brings the pod in and sends it off.
class CHyperloopAnimationController final : public Component {
public:
    static CHyperloopAnimationController& Build(GameObject& root);

    void Init(CHyperloopController& controller, bool isPodInCity);
    /// Never goes back to an earlier state.
    void SetState(EHyperloopAnimationState state);
    void SetAnimationState(EHyperloopAnimationState state) { animationState = state; }
    void UpdateAnimationState(EHyperloopState state, bool isCityShown);
    /// Puts the pod where its last animation ends.
    void ShowLastPose();

    void anim_OnHyperloopStarting();
    void anim_onHyperloopDeparture();
    void anim_OnHyperloopArrives();
    void anim_PlayArmSound();

private:
    Ref<Animator> anim;
    Ref<CHyperloopController> hyperloopController;
    EHyperloopAnimationState animationState = EHyperloopAnimationState::None;
    EHyperloopAnimationState lastPlayed = EHyperloopAnimationState::None;
};

/// The hyperloop's station, a building site until its level.
class CHyperloopController final : public CCityStructure, public Initializable {
public:
    void Construct(CCameraController& camera);
    void Initialize() override;
    void OnPointerClick() override;
    /// False keeps the tag away, whatever the run does meanwhile.
    void UpdateNameTag(bool state);
    bool IsAnyGameModeActive() const;
    /// Weaker with the camera's distance.
    void ShakeCamera() const;

    /// Empty while it is locked.
    Ref<CHyperloopAnimationController> AnimationController;
    /// The menu sets this before it ends a run: whether the pod leaves loaded.
    bool RewardClaimed = false;

private:
    void SpawnWorkingStructure();
    void OnSeenLevelUp();
    void OnStateChanged(EHyperloopState state);
    void UpdateLight();
    void RefreshNameTag();

    bool isNameTagAllowed = true;
    Ref<CHyperloopLight> rotatingLight;
    Ref<CCameraController> cameraController;
};

} // namespace tramvik
