/*
 * Assembles the rig as a chain of nested objects and hands the references to the controller, whose
 * Initialize relies on them. Ground position, yaw, zoom, opening flight and shake each have a
 * level of their own in the chain, so they can run at the same time without overwriting each
 * other. The interface camera hangs from the root beside the chain and therefore does not follow
 * the view.
 */
#include "core/camera/CameraController.h"

#include "core/audio/AudioListenerPositionHandler.h"
#include "core/camera/CameraAnimator.h"
#include "core/camera/CameraShakeController.h"
#include "core/graphics/PlanarReflections.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/graphics/PostProcessStacks.h"
#include "engine/app/LayerMask.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/audio/AudioListener.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

/// Narrow, so that the city looks like a model on a table.
constexpr float MapFieldOfView = 25;

AnimationClip OpeningFlight(std::string_view name, float distance, float seconds) {
    // The last key is 0, so the flight ends exactly at the holder's pose. OpeningCity goes from z
    // = -22 to 0 in 1.6 seconds and slows down towards the end.
    return AnimationClip(std::string(name)).Position("Flight", Axes::Z, {{0, -distance}, {seconds, 0, Ease::OutCubic}});
}

Camera& AddOverlaidCamera(GameObject& root, std::string name, float depth, LayerMask layers) {
    auto& camera = root.CreateChild(std::move(name)).Add<Camera>();
    camera.depth = depth;
    camera.cullingMask = layers;
    // Clearing would wipe out the scene that is already drawn beneath the interface.
    camera.clearMode = ClearMode::Nothing;
    camera.orthographic = true;
    camera.allowFog = false;
    return camera;
}

} // namespace

CCameraController& CCameraController::Build(GameObject& root) {
    auto& controller = root.Add<CCameraController>();
    GameObject& lookedAt = root.CreateChild("Root");
    GameObject& pivot = lookedAt.CreateChild("RootSecondary");
    GameObject& holder = pivot.CreateChild("Holder");
    // The clips address `Flight` by name from the animator on the holder, so a new name or place
    // here has to be matched in OpeningFlight.
    GameObject& lens = holder.CreateChild("Flight").CreateChild("GameCamera");
    controller.rootTransform = lookedAt.GetTransform();
    controller.rootSecondary = pivot.GetTransform();
    controller.holderTransform = holder.GetTransform();
    controller.CameraTransform = lens.GetTransform();

    auto& animator = holder.Add<Animator>();
    animator.AddState(AnimationClip("Idle"));
    animator.AddState(OpeningFlight(CCameraAnimator::OpeningCity, 22, 1.6f));
    animator.AddState(OpeningFlight(CCameraAnimator::OpeningWorld, 40, 1.8f));
    controller.CameraAnimator = holder.Add<CCameraAnimator>();
    controller.CameraShakeController = holder.Add<CCameraShakeController>();

    lens.SetTag("MainCamera");
    controller.gameCamera = lens.Add<Camera>();
    controller.gameCamera->fieldOfView = MapFieldOfView;
    controller.gameCamera->nearClip = 1;
    controller.postProcessController = lens.Add<CPostProcessControllerTramvik>();
    controller.postProcessController->defaultPostProcessStack = CPostProcessStacks::Plain();
    lens.Add<CPlanarReflections>();

    // Initialize looks for this listener below the root and uses the result unchecked, so the rig
    // cannot do without it.
    GameObject& ear = lens.CreateChild("Listener");
    ear.Add<AudioListener>();
    lens.Add<CAudioListenerPositionHandler>().listenerHolder = ear.GetTransform();

    controller.uiCamera =
        AddOverlaidCamera(root, "UiCamera", 10, CLayerMask::Ui | CLayerMask::NameTags | CLayerMask::BlockSwipe);
    return controller;
}

} // namespace tramvik
