#pragma once

#include "core/input/InputLock.h"
#include "platform/base/Enum.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

class CCameraController;
class CGameModeManager;
class CInputController;
class CMenuManagerGlobal;
class CMovementContinentData;
class CPlayerDataProgressManager;
class CTrafficManager;
enum class EGameMode : int;
enum class EInputKey : int;
struct Touch;

TRAMVIK_ENUM(EMovementState, int, None = 0, Standard = 1, Building = 2)

/// Pans, zooms and turns the camera over the city or the world. Fingers and callers set targets, which the rig
/// eases towards.
class CMovement final : public Component, public Initializable {
public:
    /// Both are shares of the allowed range of heights.
    static constexpr float ZoomPercentageInWorld = 0.6f;
    static constexpr float ZoomReturnInBoundingBox = 0.7f;
    /// Fingers that turn by this many degrees in a frame do not zoom.
    static constexpr float ZoomRotationThreshold = 0.95f;

    explicit CMovement(EGameMode servedMode) : gameMode(servedMode) {}

    void Construct(CCameraController& camera, CInputController& input, CGameModeManager& modes,
                   CPlayerDataProgressManager& progress, CMenuManagerGlobal& globalMenus, CTrafficManager& traffic);
    void Initialize() override;

    void SetContinentData(const CMovementContinentData& data);
    /// Puts the rig on its targets at once.
    void OnGameModeEnabled(std::optional<Vec3> worldPosition = {});
    void EnableMovement() { isMovementEnabled = true; }
    void OnGameModeDisabled();
    void ResetMovement();
    EMovementState State() const { return state; }
    void SetState(EMovementState newState);

    void MoveToWorldPosition(Vec3 position);
    void MoveToWorldPositionDelta(Vec3 delta);
    /// Without easing.
    void SetCameraWorldPosition(Vec3 position);
    /// Null stops following.
    void FollowTransform(Transform* followed);
    void ReleaseTargetTransform();
    bool IsFollowing() const { return static_cast<bool>(targetTransform); }
    Vec3 TargetPosition() const { return targetPosition; }
    Quat TargetRotation() const { return targetRotation; }
    Vec3 TargetZoom() const { return targetZoom; }
    void UpdateRotation(float delta, float speed);

    /// 0 is the lowest allowed height and 1 the highest.
    void UpdateZoomInBoundingBox(float percentage);
    void ReturnToCachedZoom() { UpdateZoomInBoundingBox(ZoomReturnInBoundingBox); }
    /// While an override is set, nothing else changes the zoom; clearing it leaves the zoom where it is.
    std::optional<float> ZoomTargetOverride() const { return targetZoomOverride; }
    void SetZoomTargetOverride(std::optional<float> percentage);
    void SetZoomTargetOverrideFromGround(std::optional<float> height);

    /// Fingers are ignored while any lock is held.
    bool AcceptsInput() const { return isMovementEnabled && !inputLocks.IsLocked(); }
    void AddInputLock(const CInputLock& lock) { inputLocks.Add(lock); }
    void RemoveInputLock(const CInputLock& lock);
    /// Only a frame's first call counts.
    void UpdatePointerOverUi(bool isOver);

    EGameMode gameMode;
    float zoomThreshold = 0.02f;
    float zoomSpeedMobile = 0.05f;
    float zoomEaseSpeed = 4;
    float rotationThreshold = 0.02f;
    float rotationSpeedMobile = 2;
    float rotationEaseSpeed = 4;
    float translationGoToSpeed = 5;
    float translationEaseSpeed = 8;
    float translationSpeedMod = 1;
    bool disableTranslation = false;
    bool disableZoom = false;
    bool disableRotation = false;
    float maxBounceDistance = 5;
    float bounceSpeed = 25;
    /// The holder's standard offset from the root, and so the direction that the camera looks from.
    Vec3 localSpacePosition{-20, 25, -20};
    float buildingAngleRatio = 0.1f;
    /// How far the pivot slides towards the camera when it is all the way down.
    float zoomMovementOffset = 5;
    /// Scales that slide; tutorials lower it.
    float targetZoomRotation = 1;

private:
    void Update() override;
    void LateUpdate() override;

    void Pan(EInputKey button);
    void PinchAndTwist(const Touch& first, const Touch& second);
    void UpdateZoomDeltaInternal(float delta, float speed);
    void SetZoomHeight(float height);

    void AimAtFollowed();
    void KeepInBounds();
    void EaseZoom(float seconds);
    void UpdateZoomRotation();
    void EasePosition(float seconds);
    void PlayOpeningAnimation();
    bool WasOpenedForSomething() const;

    Ref<CCameraController> cameraController;
    Ref<CInputController> inputController;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CTrafficManager> trafficManager;

    EMovementState state = EMovementState::None;
    CInputLockHelper inputLocks;
    bool isMovementEnabled = false;
    bool doubleTouchState = false;
    /// Whether the current gesture began over the interface.
    bool isPointerOverUi = true;
    int isPointerOverUiFrame = -1;
    Vec3 translationStartPointerPosition{0};
    float translationInterpolationTime = 0;

    Ref<Transform> targetTransform;
    Vec3 targetPosition{0};
    Vec3 targetZoom{0};
    Quat targetRotation{1, 0, 0, 0};
    std::optional<float> targetZoomOverride;
    float zoomRotation = 1;

    Bounds movementBounds;
    Bounds standardBounds;
    Bounds buildingBounds;
    Vec3 buildingPosition{0};
};

} // namespace tramvik
