#include "city/structures/DronePortController.h"

#include "art/city/CityModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "art/sounds/AudioSound.h"
#include "city/landscape/CityLooks.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/audio/AudioSourceHandler.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/Region.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/NameTagData.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CDronePortAnimationController& CDronePortAnimationController::Build(GameObject& root) {
    auto& controller = root.Add<CDronePortAnimationController>();
    controller.drone = cityLooks::AddFlat(root, "Drone", cityModels::Drone()).Object();
    MeshBuilder parcel;
    props::Crate(parcel, {0, -0.55f, 0}, 0.55f, palette::Gold);
    cityLooks::AddFlat(*controller.drone, "Parcel", parcel.Build());

    controller.animator = root.Add<Animator>();
    controller.animator->AddState(
        AnimationClip("PackageReady").Position("Drone", Axes::Y, {{0, 2}, {1.2f, 2.3f}, {2.4f, 2}}).Loop());
    controller.animator->AddState(AnimationClip("PackageReceived")
                                      .Position("Drone", {{0, {0, 2, 0}},
                                                          {1, {0, 1.1f, 0}},
                                                          {1.5f, {0, 1.1f, 0}},
                                                          {3, {0, 6, 0}},
                                                          {6, {50, 22, 10}, Ease::InQuad}})
                                      .Active("Drone/Parcel", {{0, true}, {1.3f, false}})
                                      .Event(6, &CDronePortAnimationController::anim_OnDroneLeaveComplete));
    return controller;
}

void CDronePortAnimationController::SetState(EDronePortState state) {
    StopSound();
    drone->SetActive(state != EDronePortState::Hidden);
    animator->SetEnabled(state != EDronePortState::Hidden);
    if (state == EDronePortState::ReadyToClaim) {
        animator->Play("PackageReady");
    } else if (state == EDronePortState::Claimed) {
        animator->Play("PackageReceived", 0, 0);
        loopSound =
            CAudioController::Instance().PlayClip3D(EAudioSound::HelicopterLoopLow, drone->GetTransform(), true);
        if (const auto source = loopSound.As<CAudioSourceWrapper>()) {
            source->SetMinDistance(5).SetMaxDistance(60);
        }
        loopSound->OnStoppedPlaying += Bind(this, [this] { loopSound.Reset(); });
    }
}

void CDronePortAnimationController::anim_OnDroneLeaveComplete() {
    SetState(EDronePortState::Hidden);
}

void CDronePortAnimationController::StopSound() {
    if (const auto sound = std::exchange(loopSound, nullptr)) {
        sound->StopPlaying();
    }
}

void CDronePortController::Initialize() {
    constexpr Vec2 footprint{6, 6};
    if (!facade->DailyRewards->IsDronePortUnlocked()) {
        ShowConstructionSite(footprint, 3);
        return;
    }
    animationController = CDronePortAnimationController::Build(ShowModel(cityModels::DronePad(), footprint, 3));
    Refresh();
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { Refresh(); });
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CDronePortController::Refresh);
}

void CDronePortController::Refresh() {
    const bool hasParcel = IsCityShown() && facade->DailyRewards->ClaimedDay() < facade->DailyRewards->GetActiveDay();
    animationController->SetState(hasParcel ? EDronePortState::ReadyToClaim : EDronePortState::Hidden);
    SetNameTag(true, ENameTagType::DronePort, CNameTagDataDronePort());
}

void CDronePortController::ClaimDailyReward(RectTransform* particlesSource) {
    facade->DailyRewards->ClaimReward(particlesSource);
    if (animationController) {
        animationController->SetState(EDronePortState::Claimed);
    }
}

void CDronePortController::OnPointerClick() {
    const int requiredLevel = CConfigStatic::Regions().RequireRegion(ERegion::Region2).RequiredPlayerLevel;
    if (facade->DailyRewards->IsDronePortUnlocked()) {
        menuManagerCity->OpenDailyRewards(EDailyLoginOpenSource::DronePort);
    } else if (!facade->WelcomeRewards->AllRewardsClaimed()) {
        CUiSimpleTooltip::Shared().ShowLocalized("DronePort.Locked", requiredLevel);
    } else if (facade->Progress->HasReached(requiredLevel)) {
        CUiSimpleTooltip::Shared().ShowLocalized("WelcomeRewards.OpensTomorrow");
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.UnlockAt", requiredLevel);
    }
}

} // namespace tramvik
