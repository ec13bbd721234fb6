#include "city/structures/HyperloopController.h"

#include "art/city/CityModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "art/sounds/AudioSound.h"
#include "city/landscape/CityLayout.h"
#include "city/landscape/CityLooks.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraShakeController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Ease.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/NameTagData.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr Vec2 HyperloopFootprint{8, 5};
/// By `EHyperloopAnimationState`.
constexpr std::array HyperloopClips{"Away", "HyperLoop_Arrive", "HyperLoop__DepartureFull",
                                    "HyperLoop__DepartureEmpty"};

ENameTagHyperLoopState TagStateOf(EHyperloopState state) {
    switch (state) {
    case EHyperloopState::Waiting:
        return ENameTagHyperLoopState::Waiting;
    case EHyperloopState::ReadyToActivate:
    case EHyperloopState::CanBeLoaded:
        return ENameTagHyperLoopState::Package;
    case EHyperloopState::CanBeDispatched:
        return ENameTagHyperLoopState::Claim;
    default:
        return ENameTagHyperLoopState::None;
    }
}

} // namespace

CHyperloopLight& CHyperloopLight::Build(GameObject& root) {
    MeshBuilder dome;
    dome.Dome({}, 0.3f, 0.4f, Paint::Glow(palette::Orange));
    MeshBuilder beams;
    beams.Around(
        2, [&] { beams.Tube({{0.2f, 0.2f, 0.08f, 0.08f}, {2, 0.2f, 0.4f, 0.3f}}, palette::Yellow.WithAlpha(0.4f)); });

    auto& light = root.Add<CHyperloopLight>();
    light.lamp = cityLooks::AddFlat(root, "Lamp", dome.Build());
    light.lightHolder = cityLooks::AddFlat(root, "Beams", beams.Build(), cityLooks::Overlay()).Object();
    light.lightHolder->Add<ClipPlayer>()
        .Add(AnimationClip("Turn").Rotation("", Axes::Y, {{0, 0}, {2, 360, Ease::Linear}}).Loop())
        .SetPlaysAutomatically();
    return light;
}

void CHyperloopLight::SetActive(bool state) {
    lightHolder->SetActive(state);
    lamp->properties.SetFloat("_EmissiveIntensity", state ? 2.5f : 0.5f);
}

CHyperloopAnimationController& CHyperloopAnimationController::Build(GameObject& root) {
    using Self = CHyperloopAnimationController;
    constexpr float platform = -0.6f;
    constexpr float inTube = 12;
    auto& controller = root.Add<Self>();
    Transform& pod = cityLooks::AddFlat(root, "Pod", cityModels::HyperloopPod()).GetTransform();
    pod.SetLocalPosition({inTube, cityModels::HyperloopTubeHeight, 0});
    MeshBuilder cargo;
    props::Crate(cargo, {}, 0.5f, palette::Teal);
    cityLooks::AddFlat(root, "Cargo", cargo.Build()).GetTransform().SetLocalPosition({platform, 0, -1.7f});

    const auto departure = [&](const char* name, float start) {
        return AnimationClip(name)
            .Position("Pod", Axes::X,
                      {{start, platform}, {start + 0.8f, platform - 0.6f}, {start + 1.3f, inTube, Ease::InQuad}})
            .Event(start + 0.05f, &Self::anim_OnHyperloopStarting)
            .Event(start + 1, &Self::anim_onHyperloopDeparture);
    };
    controller.anim = root.Add<Animator>();
    controller.anim->AddState(AnimationClip(HyperloopClips[0]));
    controller.anim->AddState(AnimationClip(HyperloopClips[1])
                                  .Position("Pod", Axes::X, {{0, inTube}, {2.2f, platform, Ease::OutQuad}})
                                  .Event(0.05f, &Self::anim_OnHyperloopArrives));
    controller.anim->AddState(departure(HyperloopClips[2], 1.6f)
                                  .Position("Cargo", {{0, {platform, 0, -1.7f}},
                                                      {0.5f, {platform, 2.2f, -1.7f}},
                                                      {1, {platform, 2.2f, 0}},
                                                      {1.5f, {platform, 0.2f, 0}}})
                                  .Event(0.05f, &Self::anim_PlayArmSound));
    // It waits for the menu's doors to close and the menu to go.
    controller.anim->AddState(departure(HyperloopClips[3], 1.2f));
    return controller;
}

void CHyperloopAnimationController::Init(CHyperloopController& controller, bool isPodInCity) {
    hyperloopController = controller;
    if (isPodInCity) {
        SetState(EHyperloopAnimationState::Arrive);
    }
    CBaseGame::Instance().LoadingScreen->OnLoadingDoneBeforeAnimation +=
        Bind(this, &CHyperloopAnimationController::ShowLastPose);
}

void CHyperloopAnimationController::SetState(EHyperloopAnimationState state) {
    if (state >= animationState && state != EHyperloopAnimationState::None) {
        animationState = lastPlayed = state;
        anim->Play(HyperloopClips.at(ToUnderlying(state)), 0, 0);
    }
}

void CHyperloopAnimationController::UpdateAnimationState(EHyperloopState state, bool isCityShown) {
    using enum EHyperloopAnimationState;
    if (state == EHyperloopState::Waiting && isCityShown) {
        SetState(std::exchange(hyperloopController->RewardClaimed, false) ? DepartureFull : DepartureEmpty);
    } else if (state == EHyperloopState::Waiting) {
        lastPlayed = DepartureEmpty;
    } else if (state >= EHyperloopState::CanBeLoaded && animationState > Arrive) {
        animationState = None;
    }
}

void CHyperloopAnimationController::ShowLastPose() {
    if (Object().IsActiveInHierarchy()) {
        anim->Play(HyperloopClips.at(ToUnderlying(lastPlayed)), 0, 0.99f);
    }
}

void CHyperloopAnimationController::anim_OnHyperloopStarting() {
    PlaySound(EAudioSound::HYP_Shot);
}

void CHyperloopAnimationController::anim_onHyperloopDeparture() {
    hyperloopController->ShakeCamera();
}

void CHyperloopAnimationController::anim_OnHyperloopArrives() {
    // A pod that is in the city already arrives while the game loads.
    if (hyperloopController->IsAnyGameModeActive()) {
        PlaySound(EAudioSound::HYP_Back);
    }
}

void CHyperloopAnimationController::anim_PlayArmSound() {
    PlaySound(EAudioSound::HYP_ARM);
}

void CHyperloopController::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CHyperloopController::Initialize() {
    facade->Hyperloop->IsAvailable() ? SpawnWorkingStructure() : ShowConstructionSite(HyperloopFootprint, 4);
    facade->Progress->OnSeenLevelChanged += Bind(this, [this](int) { OnSeenLevelUp(); });
}

void CHyperloopController::OnSeenLevelUp() {
    if (!AnimationController && facade->Hyperloop->IsAvailable()) {
        facade->Hyperloop->OnHyperloopUnlock();
        SpawnWorkingStructure();
    }
}

void CHyperloopController::SpawnWorkingStructure() {
    GameObject& station = ShowModel(cityModels::HyperloopStation(cityLayout::Edge), HyperloopFootprint, 3.8f);
    AnimationController = CHyperloopAnimationController::Build(station);
    AnimationController->Init(*this, facade->Hyperloop->IsHyperloopInCity());
    rotatingLight = CHyperloopLight::Build(station.CreateChild("Beacon"));
    rotatingLight->GetTransform().SetLocalPosition({1.8f, 2.36f, 1.4f});
    UpdateLight();
    RefreshNameTag();
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { UpdateNameTag(true); });
    facade->Hyperloop->OnStateChanged += Bind(this, &CHyperloopController::OnStateChanged);
}

void CHyperloopController::OnStateChanged(EHyperloopState state) {
    RefreshNameTag();
    UpdateLight();
    AnimationController->UpdateAnimationState(state, IsCityShown());
}

void CHyperloopController::UpdateLight() {
    rotatingLight->SetActive(facade->Hyperloop->CurrentState() > EHyperloopState::Waiting &&
                             facade->Hyperloop->CurrentRewardContainsBonusCurrency());
}

void CHyperloopController::UpdateNameTag(bool state) {
    isNameTagAllowed = state;
    RefreshNameTag();
}

void CHyperloopController::RefreshNameTag() {
    const CPlayerDataHyperloopManager& hyperloop = *facade->Hyperloop;
    if (!AnimationController) {
        return;
    }
    CNameTagDataHyperloop data;
    data.SetState(TagStateOf(hyperloop.CurrentState()))
        .SetExpirationTime(hyperloop.IsHyperloopInCity() ? hyperloop.ExpirationTime() : hyperloop.NextAvailableTime());
    if (data.State == ENameTagHyperLoopState::Waiting &&
        facade->WeekendMiniEvents->IsEventWithBoostActive(EWeekendEventBonus::ReducedHyperloop)) {
        data.SetWeekendEventBonus(EWeekendEventBonus::ReducedHyperloop);
    }
    SetNameTag(isNameTagAllowed, ENameTagType::Hyperloop, std::move(data));
}

bool CHyperloopController::IsAnyGameModeActive() const {
    return gameModeManager->ActiveGameMode() != EGameMode::None;
}

void CHyperloopController::ShakeCamera() const {
    constexpr float cameraShakeRadius = 25;
    const float distance =
        glm::length(ProjectOnPlane(cameraController->rootTransform->Position() - BuildingPosition(), axis::Up));
    if (distance <= cameraShakeRadius) {
        cameraController->CameraShakeController->Shake(std::max(0.3f, 1 - distance / cameraShakeRadius));
    }
}

void CHyperloopController::OnPointerClick() {
    if (!facade->Hyperloop->IsAvailable()) {
        pulseController->Pulse(EPulseTarget::Level);
        PlaySound(EAudioSound::ButtonDecline);
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.UnlockAt", CConfigStaticHyperloop::MinHyperloopLevel);
    } else if (!menuManagerCity->IsMenuActiveOrInQueue(ECityMenuId::Hyperloop)) {
        menuManagerCity->OpenHyperloopMenu();
    }
}

} // namespace tramvik
