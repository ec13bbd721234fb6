/*
 * Runs the camera rig: it fits the interface camera to the screen, tells what lies under the
 * pointer, converts between scene, screen and canvas, and switches what the game camera draws.
 * Initialize needs the injected input controller and the filled rig references, since it reads the
 * field of view and starts the rig's parts. Afterwards events drive it: the cameras stay off until
 * loading is done, and an activated scene sets the far plane, background and field of view. The
 * pointer questions share one record, refreshed at most once a frame.
 */
#include "core/camera/CameraController.h"

#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraAnimator.h"
#include "core/camera/CameraShakeController.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/app/LayerMask.h"
#include "engine/input/InputController.h"
#include "engine/math/Math.h"
#include "platform/audio/AudioListener.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/canvas/events/Raycast.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

// World units between the end of the fog and the far plane, so that geometry is cut off where the
// fog has already swallowed it.
constexpr float FarPlaneBeyondFog = 10;

Vec3 GroundPointOf(Vec3 origin, Vec3 direction) {
    // From (0, 10, 0) along (0, -1, 1) the factor is 10 / -1 = -10, which gives (0, 0, 10). A
    // level direction would divide by zero, so the origin comes back with its height unchanged.
    return CMath::Approx0(direction.y) ? origin : origin - direction * (origin.y / direction.y);
}

} // namespace

void CCameraController::Construct(CInputController& input) {
    inputController = input;
}

void CCameraController::Initialize() {
    // Remembered before any scene can override it; OnSceneActivated falls back to this value.
    defaultCameraFov = gameCamera->fieldOfView;
    postProcessController->Init();
    CameraAnimator->Init();
    CameraShakeController->Init(*this);
    // No far plane is stored yet, so this leaves `farClip` alone and just resets the cull
    // distances and hides the sky layer.
    UpdateSkyBox(false, 0);
    FitUiCamera();
    CAudioController::Instance().RegisterAudioListener(*Object().FindInChildren<AudioListener>());
    SwitchCamerasOff();

    const CBaseGame& game = CBaseGame::Instance();
    game.SceneManager->OnSceneActivated += Bind(this, &CCameraController::OnSceneActivated);
    game.SceneManager->OnLoadConnectionScreen += Bind(this, &CCameraController::OnLoadConnectionScreen);
    game.LoadingScreen->OnLoadingFullyCoveredScreen += Bind(this, &CCameraController::SwitchCamerasOff);
    game.LoadingScreen->OnLoadingDoneBeforeAnimation += Bind(this, &CCameraController::SwitchCamerasOn);
}

void CCameraController::Update() {
    FitUiCamera();
}

/// World units on its canvases are screen pixels, as on an overlay, so that positions carry over between the two.
void CCameraController::FitUiCamera() {
    const Vec2 middle = Vec2(Screen::Size()) / 2.0f;
    // The position doubles as the record of the last screen size. At 1920 x 1080 the camera stands
    // at (960, 540, -1) with a half-height of 540, so one unit is one pixel; until the size
    // changes, the comparison is the whole cost.
    if (const Vec3 position(middle, -1); uiCamera->GetTransform().Position() != position) {
        uiCamera->GetTransform().SetPosition(position);
        uiCamera->orthographicSize = middle.y;
    }
}

const CCameraController::SPointerOver& CCameraController::ProcessPointerPosition() {
    // The first question in a frame stores the frame's number and goes on; later ones find it
    // equal and share the answer.
    if (std::exchange(pointerFrameCount, Time::FrameCount()) == Time::FrameCount()) {
        return pointerOver;
    }
    if (CBaseGame::Instance().LoadingScreen->IsActive() || EventSystem::IsPressStray()) {
        pointerOver.ui = true;
        return pointerOver;
    }
    pointerOver = {};
    VisitGraphicsAt(inputController->PointerPosition(), [this](Graphic& hit) {
        const Layer layer = hit.Object().GetLayer();
        // The flags add up over the graphics visited, and one on the BlockSwipe layer sets both
        // `ui` and `swipeBlock`.
        pointerOver.ui |= (CLayerMask::Ui | CLayerMask::BlockSwipe).Contains(layer);
        pointerOver.swipeBlock |= CLayerMask::BlockSwipe.Contains(layer);
        pointerOver.nameTag |= CLayerMask::NameTags.Contains(layer);
        pointerOver.vehicle |= CLayerMask::Vehicle.Contains(layer);
        return true;
    });
    return pointerOver;
}

bool CCameraController::IsPointerCollision(const RectTransform& rectTransform) const {
    return rectTransform.ContainsScreenPoint(inputController->PointerPosition());
}

Ray CCameraController::GetPointerForwardRay() const {
    return gameCamera->ScreenPointToRay(inputController->PointerPosition());
}

Ray CCameraController::GetCameraForwardRay() const {
    return {CameraTransform->Position(), CameraTransform->Forward()};
}

Vec3 CCameraController::GetPointerForwardIntersection() const {
    const Ray ray = GetPointerForwardRay();
    return GroundPointOf(ray.origin, ray.direction);
}

Vec3 CCameraController::GetCameraForwardIntersection() const {
    return GroundPointOf(CameraTransform->Position(), CameraTransform->Forward());
}

Vec3 CCameraController::GetPointForwardIntersection(Vec3 point, Vec3 direction) {
    // The length does not move the point, but `Approx0` tests the y component by itself, so
    // without normalizing a short steep direction could pass for a level one.
    return GroundPointOf(point, CVector3::Normalized(direction));
}

Vec3 CCameraController::ConvertWorldToScreenLocal(Vec3 worldPosition, const Canvas& canvas) const {
    const Vec2 viewport = gameCamera->WorldToViewportPoint(worldPosition);
    // Viewport coordinates run from 0 to 1, so taking off 0.5 puts the origin in the middle. A
    // point at (0.75, 0.5) on a canvas of 1920 x 1080 pixels with a scale factor of 2 gives 0.25 *
    // 1920 / 2 = 240 to the right and 0 up.
    return {(viewport - 0.5f) * canvas.PixelSize() / canvas.ScaleFactor(), 0};
}

Vec3 CCameraController::ConvertWorldToScreenGlobal(Vec3 worldPosition, const Canvas& canvas) const {
    const Transform& pose = canvas.Root().GetTransform();
    // The root's position and scale are applied, but not its rotation.
    return pose.Position() + ConvertWorldToScreenLocal(worldPosition, canvas) * pose.LocalScale();
}

float CCameraController::ConvertPixelsToScreenSpace(float pixels) const {
    // A share of the camera's height: 54 pixels of 1080 give 0.05.
    return pixels / static_cast<float>(gameCamera->PixelSize().y);
}

Vec2 CCameraController::ConvertPixelsToScreenSpace(Vec2 pixels, const CanvasScaler& canvasScaler) {
    return pixels / canvasScaler.referenceResolution;
}

Vec2 CCameraController::GetCameraSpaceCanvasSizeModificator(const RectTransform& rectTransform) {
    // Takes the last canvas found on the way up, inactive ones included. There must be at least
    // one, because `back` is called without a check.
    GameObject& root = rectTransform.Object().FindAllInParents<Canvas>(Inactive::Include).back()->Object();
    const Vec2 size = RectOf(root).Size() * Vec2(root.GetTransform().WorldScale());
    return size / root.Get<CanvasScaler>().referenceResolution;
}

void CCameraController::LookAtRoot() {
    holderTransform->LookAt(rootTransform->Position());
}

void CCameraController::SetActiveCamera(bool state) {
    gameCamera->SetEnabled(state);
    uiCamera->SetEnabled(state);
}

void CCameraController::UpdateSkyBox(bool state, float farDistance) {
    gameCamera->layerCullDistances.fill(farDistance);
    // The whole mask is written anew, which also ends the empty mask set by
    // OnLoadConnectionScreen.
    gameCamera->cullingMask = ~(state ? CLayerMask::NotInCinematic : CLayerMask::SkyBox);
    if (state) {
        // Switching on twice keeps the first stored value; otherwise the second call would store
        // `SkyBoxDistance` and the usual far plane would be lost.
        globalFarDistance = globalFarDistance.value_or(gameCamera->farClip);
        gameCamera->farClip = SkyBoxDistance;
        // Has to follow the fill above, which gave the sky's layer `farDistance` too.
        gameCamera->layerCullDistances.at(static_cast<size_t>(Layer::Skybox)) = SkyBoxDistance;
    } else if (globalFarDistance) {
        // The stored value is taken out, so switching off once more cannot undo a far plane that a
        // new scene has set since.
        gameCamera->farClip = *std::exchange(globalFarDistance, std::nullopt);
    }
}

void CCameraController::SetCameraForVehicleLive(Transform& liveHolder) {
    // The pose is stored just when the holder leaves its own rig. Going from one live view
    // straight to another keeps the first pose, which is the one to come back to.
    if (holderTransform->Parent() == rootSecondary.Get()) {
        cachedHolderPosition = holderTransform->Position();
        cachedHolderRotation = holderTransform->Rotation();
    }
    holderTransform->Object().SetParent(liveHolder.Object());
    holderTransform->SetPositionAndRotation(liveHolder.Position(), liveHolder.Rotation());
}

void CCameraController::ResetCameraFromVehicleLive() {
    // A holder that was not lent stays put, so the cached pose cannot overwrite it.
    if (holderTransform->Parent() != rootSecondary.Get()) {
        holderTransform->Object().SetParent(rootSecondary->Object());
        holderTransform->SetPositionAndRotation(cachedHolderPosition, cachedHolderRotation);
    }
}

void CCameraController::OnSceneActivated(ESceneId sceneId) {
    RenderSettings& settings = RenderSettings::Current();
    // Fog that ends at 200 gives a far plane at 210. The background takes the fog's colour, so the
    // cut does not show against it.
    gameCamera->farClip = settings.fog.end + FarPlaneBeyondFog;
    gameCamera->backgroundColor = settings.fog.color;

    const CConfigSceneCamera& config = CResources::Instance().SceneCameras[sceneId];
    // Anything below 1 means no override: 0 keeps the usual value, 60 becomes 60. The usual value
    // is a fixed default and not the current one, so an override does not leak into the next
    // scene.
    const auto overridden = [](int value, float usual) { return value >= 1 ? static_cast<float>(value) : usual; };
    gameCamera->fieldOfView = overridden(config.overrideCameraFov, defaultCameraFov);
    settings.shadowDistance = overridden(config.overrideShadowDistance, DefaultShadowDistance);
    postProcessController->SetPostProcessStack(config.overriderPostProcessStack);
}

void CCameraController::OnLoadConnectionScreen() {
    gameCamera->backgroundColor = Color::Black;
    // An empty mask selects no layer, so nothing of the scene appears in front of the black.
    gameCamera->cullingMask = {};
}

} // namespace tramvik
