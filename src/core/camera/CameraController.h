#pragma once

#include "core/scenes/SceneId.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

class Camera;
class Canvas;
class CanvasScaler;
class CCameraAnimator;
class CCameraShakeController;
class CInputController;
class CPostProcessControllerTramvik;
class RectTransform;

/// Owns the camera rig, and says what the pointer is over and where a point of the scene lies on a canvas.
class CCameraController final : public Component, public Initializable {
public:
    static constexpr float DefaultShadowDistance = 300;
    static constexpr float SkyBoxDistance = 10000;

    /// The whole rig, with its post-processing and its audio listener. Its parts need a `CGameModeManager`, a
    /// `CInputController` and a `CCameraEffectController` in the container.
    static CCameraController& Build(GameObject& root);

    void Construct(CInputController& input);
    void Initialize() override;

    // The interface is asked once a frame. While the loading screen shows, everything counts as interface.
    bool IsPointerOverUi() { return ProcessPointerPosition().ui; }
    bool IsPointerOverSwipeBlock() { return ProcessPointerPosition().swipeBlock; }
    bool IsPointerOverNameTag() { return ProcessPointerPosition().nameTag; }
    bool IsPointerOverVehicle() { return ProcessPointerPosition().vehicle; }
    bool IsPointerCollision(const RectTransform& rectTransform) const;

    // The ground is the plane y = 0. A level ray gives its origin, and a rising one the point behind it.
    Ray GetPointerForwardRay() const;
    Ray GetCameraForwardRay() const;
    Vec3 GetPointerForwardIntersection() const;
    Vec3 GetCameraForwardIntersection() const;
    static Vec3 GetPointForwardIntersection(Vec3 point, Vec3 direction);

    /// In canvas units from the canvas's middle.
    Vec3 ConvertWorldToScreenLocal(Vec3 worldPosition, const Canvas& canvas) const;
    Vec3 ConvertWorldToScreenGlobal(Vec3 worldPosition, const Canvas& canvas) const;
    float ConvertPixelsToScreenSpace(float pixels) const;
    static Vec2 ConvertPixelsToScreenSpace(Vec2 pixels, const CanvasScaler& canvasScaler);
    static Vec2 GetCameraSpaceCanvasSizeModificator(const RectTransform& rectTransform);

    void LookAtRoot();
    /// While off, neither the scene nor the camera-space canvases are drawn.
    void SetActiveCamera(bool state);
    /// On, the sky is drawn however far it is, and everything else up to `farDistance`.
    void UpdateSkyBox(bool state, float farDistance);
    /// Lends the holder, and so the camera, to a live view's rig.
    void SetCameraForVehicleLive(Transform& liveHolder);
    void ResetCameraFromVehicleLive();

    /// The point on the ground that is looked at.
    Ref<Transform> rootTransform;
    /// Its child, which carries the yaw.
    Ref<Transform> rootSecondary;
    /// The child of that, whose local position is the zoom.
    Ref<Transform> holderTransform;
    Ref<Transform> CameraTransform;
    Ref<Camera> gameCamera;
    Ref<Camera> uiCamera;
    Ref<CPostProcessControllerTramvik> postProcessController;
    Ref<CCameraAnimator> CameraAnimator;
    Ref<CCameraShakeController> CameraShakeController;

private:
    struct SPointerOver {
        bool ui = false;
        bool swipeBlock = false;
        bool nameTag = false;
        bool vehicle = false;
    };

    void Update() override;
    void FitUiCamera();
    const SPointerOver& ProcessPointerPosition();
    void OnSceneActivated(ESceneId sceneId);
    void OnLoadConnectionScreen();
    void SwitchCamerasOn() { SetActiveCamera(true); }
    void SwitchCamerasOff() { SetActiveCamera(false); }

    Ref<CInputController> inputController;
    SPointerOver pointerOver;
    int pointerFrameCount = -1;
    /// The far plane from before the sky was switched on.
    std::optional<float> globalFarDistance;
    float defaultCameraFov = 0;
    Vec3 cachedHolderPosition{0};
    Quat cachedHolderRotation{1, 0, 0, 0};
};

} // namespace tramvik
