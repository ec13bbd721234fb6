#include "city/builder/BuildingHammer.h"

#include "art/city/CityModels.h"
#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/landscape/CityLooks.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "engine/input/InputController.h"
#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

CBuildingOutline& CBuildingOutline::Build(GameObject& root, Color color) {
    root.Add<CPoolIdOthers>();
    root.Add<MeshRenderer>(cityModels::Glow(color), cityLooks::Overlay());
    return root.Add<CBuildingOutline>();
}

CBuildingOutline& CBuildingOutline::Take(EPoolOthers kind, CCityBuildingBase& building) {
    auto& outline = *building.Manager().ControllerCity->PoolHolder.Others().Get<CBuildingOutline>(ToUnderlying(kind));
    outline.Building = building;
    outline.Object().SetParent(building.Object(), KeepPose::Local);
    Transform& pose = outline.GetTransform();
    pose.SetPositionAndRotation(building.CenterPosition(), building.GetTransform().Rotation());
    pose.SetLocalScale(
        {building.SizeStatic().x, 0.8f * building.ActiveVariant()->BuildingHeight, building.SizeStatic().y});
    return outline;
}

void CBuildingOutline::Return() {
    Building.Reset();
    Object().Get<CPoolIdOthers>().ReturnToPool(true);
}

CUiBuildingHammer& CUiBuildingHammer::Build(GameObject& root) {
    constexpr float size = 120;
    auto& hammer = root.Add<CUiBuildingHammer>();
    const auto holder = kit::Node(root).Box("Hammer").Size(size, size).At(anchor::Center);
    holder.Paint({.corners = theme::Round, .shadowColor = theme::Shadow, .shadowOffset = {0, -5}, .shadowBlur = 20})
        .Get<Image>()
        .raycastTarget = false;
    holder.Icon("Head", size * 0.68f, "🔨").At(anchor::Center);
    holder.Icon("Refusal", size * 0.9f, "🚫").At(anchor::Center).Hidden();
    hammer.icon = holder;
    hammer.animator = holder.Add<Animator>();
    hammer.animator->AddState(
        AnimationClip("Base").Rotation("Head", Axes::Z, {{0, -25}, {0.1f, 30, Ease::InQuad}, {0.28f, -25}}).Loop());
    hammer.animator->AddState(AnimationClip("Error")
                                  .Active("Refusal", {{0, true}})
                                  .Rotation("Head", Axes::Z, {{0, -8}, {0.1f, 8}, {0.2f, -8}})
                                  .Loop());
    holder.Hidden();
    return hammer;
}

void CUiBuildingHammer::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CUiBuildingHammer::EnableBuildingHammer(EBuildingHammerState state, Vec3 worldPosition) {
    DisableBuildingHammer();
    if (state == EBuildingHammerState::Base) {
        audioSource = PlaySound(EAudioSound::Jackhammer, true);
    }
    targetPosition = worldPosition;
    icon->Object().SetActive(true);
    animator->Play(EnumName(state));
}

void CUiBuildingHammer::DisableBuildingHammer() {
    if (const auto sound = std::exchange(audioSource, nullptr)) {
        sound->FadeOut(0.5f, 0, Bind(this, [sound] { sound->StopPlaying(); }));
    }
    icon->Object().SetActive(false);
}

void CUiBuildingHammer::LateUpdate() {
    constexpr Vec3 targetOffset{0, 42, 0};
    if (icon->Object().IsActiveSelf()) {
        icon->SetLocalPosition(
            cameraController->ConvertWorldToScreenLocal(targetPosition, *Object().FindInParents<Canvas>()) +
            targetOffset);
    }
}

void CBuildingHammerController::Init(CCityBuildingBase& owner) {
    building = owner;
    SetEnabled(false);
}

void CBuildingHammerController::Release() {
    if (hammerState != EBuildingHammerState::None) {
        SetHammerState(EBuildingHammerState::None);
    }
    building.Reset();
}

void CBuildingHammerController::StartHammerAnimation(EBuildingHammerState state) {
    if (building && (hammerState == EBuildingHammerState::None || isHammerInstant)) {
        isHammerInstant = false;
        SetHammerState(state);
    }
}

void CBuildingHammerController::StartHammerInstant(EBuildingHammerState state) {
    if (building && !std::exchange(isHammerInstant, true)) {
        SetHammerState(state);
    }
    hammerTimer = 0;
}

void CBuildingHammerController::Update() {
    constexpr float flashSeconds = 1;
    if (!building) {
        return;
    }
    hammerTimer += Time::Delta();
    const CInputController& input = *building->Manager().InputController;
    const bool isHeldStill =
        input.IsInputKeyPressed(EInputKey::LeftMouseButton) &&
        glm::distance(input.PointerPositionNormalized(), hammerPosition) <= HammerMovementThreshold;
    if (isHammerInstant ? hammerTimer > flashSeconds : !isHeldStill) {
        SetHammerState(EBuildingHammerState::None);
    } else if (hammerState == EBuildingHammerState::Base && hammerTimer > HammerAnimationTime) {
        SetHammerState(EBuildingHammerState::None);
        building->Manager().BuildingBuilder->Edit(*building);
    }
}

void CBuildingHammerController::SetHammerState(EBuildingHammerState state) {
    const CCityBuildingManager& manager = building->Manager();
    hammerState = state;
    hammerTimer = 0;
    SetEnabled(state != EBuildingHammerState::None);
    if (const auto shown = std::exchange(buildingOutline, nullptr)) {
        shown->Return();
    }
    if (state == EBuildingHammerState::None) {
        isHammerInstant = false;
        manager.BuildingHammer->DisableBuildingHammer();
        return;
    }
    hammerPosition = manager.InputController->PointerPositionNormalized();
    buildingOutline = CBuildingOutline::Take(EPoolOthers::HammerOutline, *building);
    manager.BuildingHammer->EnableBuildingHammer(state, manager.CameraController->GetPointerForwardIntersection());
}

} // namespace tramvik
