#include "menus/luckywheel/MenuLuckyWheel.h"

#include "art/sounds/AudioSound.h"
#include "config/daily/LuckyWheelPreset.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "menus/luckywheel/MenuLuckyWheelRewardBase.h"
#include "menus/luckywheel/MenuLuckyWheelSpinButton.h"
#include "platform/base/Random.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/scene/Time.h"
#include "platform/tween/EndlessTweens.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/ads/AdButton.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/widgets/effects/UiSpeedUpAnimationController.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuLuckyWheel::Construct(CPlayerDataLuckyWheelManager& luckyWheel, CMainMenu& menu, CAdsManagerFacade& ads,
                                CPlayerDataProgressManager& progress, CHintArrowController& hintArrows,
                                CInputController& input) {
    luckyWheelManager = luckyWheel;
    mainMenu = menu;
    adsManager = ads;
    progressManager = progress;
    hintArrowController = hintArrows;
    speedUpAnimationController = std::make_unique<CUiSpeedUpAnimationController>(input);
}

CMenuBase& CMenuLuckyWheel::Init(CMenuManagerBase& menuManager) {
    for (const Ref<ILuckyWheelComponent>& component : components) {
        component->Init(*this);
    }
    for (const auto& [type, segments] : pool) {
        for (const Ref<CMenuLuckyWheelRewardBase>& segment : segments) {
            segment->Init(*this);
        }
    }
    luckyWheelManager->OnLuckyWheelGenerated += Bind(this, &CMenuLuckyWheel::OnLuckyWheelGenerated);
    return CMenuTramvikBase::Init(menuManager);
}

bool CMenuLuckyWheel::CanBeClosedByEscape() const {
    return !isProcessing && CMenuTramvikBase::CanBeClosedByEscape();
}

int CMenuLuckyWheel::ExecutedSpins() const {
    return luckyWheelManager->StartedSpins();
}

int CMenuLuckyWheel::MaxDailySpins() const {
    return luckyWheelManager->MaxDailySpins();
}

ERegion CMenuLuckyWheel::HighestUnlockedRegion() const {
    return progressManager->HighestUnlockedRegion();
}

void CMenuLuckyWheel::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    mainMenu->HideButtonsAnim(true, *this);
    SetNormalSpeed();
    InitData();
    PlaySound(EAudioSound::WheelOpen);
}

void CMenuLuckyWheel::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    claimRoutine.Stop();
    // Whatever closes the menu, a spin that has started pays.
    luckyWheelManager->ClaimStartedSpins();
    SetProcessingState(true);
    PlaySound(EAudioSound::WheelOpen);
}

void CMenuLuckyWheel::MenuCloseEnd() {
    mainMenu->HideButtonsAnim(false, *this);
    Release();
    CMenuTramvikBase::MenuCloseEnd();
}

void CMenuLuckyWheel::OnButtonClose() {
    if (!isProcessing) {
        isProcessing = true;
        QueuCloseThisMenu();
    }
}

void CMenuLuckyWheel::PointAtSpinButton() {
    WhenOpen(
        Bind(this, [this] { hintArrowController->ShowAt(spinButton->GetRectTransform(), EArrowDirection::Down, 0); }));
}

void CMenuLuckyWheel::InitData() {
    eulerRotation = currentRotation = currentPassiveSpeed = 0;
    segmentRotation = SegmentAngle / 2;
    rewardIndex = 0;
    SetProcessingState(false);
    UpdateWheelRotation(0);

    const auto& items = luckyWheelManager->Wheel().GetItems();
    for (int i = 0; i < WheelSize; ++i) {
        activeItems.at(i) = TakeSegment(*items.at(i), static_cast<float>(i) * SegmentAngle);
    }
    for (int spin = 0; spin < ExecutedSpins(); ++spin) {
        ReplaySpin(spin);
    }
    activeItems.at(rewardIndex)->SetRewardState(true, false);
    ChangeState(ELuckyWheelState::Waiting);
}

void CMenuLuckyWheel::ReplaySpin(int spin) {
    int index = 0;
    const CConfigLuckyWheelReward& won = luckyWheelManager->Wheel().GetReward(spin, index);
    if (won.Type == ELuckyWheelRewardType::Boost) {
        for (const Ref<CMenuLuckyWheelRewardBase>& segment : activeItems) {
            segment->BoostReward(won.Value, false);
        }
    }
    const CConfigLuckyWheelReward& next = luckyWheelManager->Wheel().GetSwapItem(spin, index);
    Ref<CMenuLuckyWheelRewardBase>& slot = activeItems.at(index);
    ReturnSegment(*slot);
    slot = TakeSegment(next, slot->Rotation());
}

CMenuLuckyWheelRewardBase& CMenuLuckyWheel::TakeSegment(const CConfigLuckyWheelReward& reward, float angle) {
    auto& free = pool.at(reward.Type);
    CMenuLuckyWheelRewardBase& segment = *free.front();
    free.pop_front();
    segment.InitData(reward);
    segment.InitRotation(angle);
    return segment;
}

void CMenuLuckyWheel::ReturnSegment(CMenuLuckyWheelRewardBase& segment) {
    segment.Release();
    pool.at(segment.Type()).push_back(segment);
}

void CMenuLuckyWheel::Release() {
    claimRoutine.Stop();
    speedUpAnimationController->OnAnimationEnd();
    lightningParticleLoop->StopAndClear();
    state = ELuckyWheelState::None;
    for (const Ref<ILuckyWheelComponent>& component : components) {
        component->Release();
    }
    for (Ref<CMenuLuckyWheelRewardBase>& segment : activeItems) {
        if (segment) {
            ReturnSegment(*segment);
            segment = nullptr;
        }
    }
    SetProcessingState(false);
}

void CMenuLuckyWheel::OnLuckyWheelGenerated() {
    if (state != ELuckyWheelState::None) {
        Release();
        InitData();
    }
}

void CMenuLuckyWheel::OnSpinButtonClick() {
    if (isProcessing) {
        return;
    }
    if (ExecutedSpins() == MaxDailySpins()) {
        CUiSimpleTooltip::Shared().ShowLocalized("LuckyWheel.Depleted");
    } else if (ExecutedSpins() < 1) {
        StartSpin();
    } else {
        PayForSpin();
    }
}

void CMenuLuckyWheel::PayForSpin() {
    // Only marked, since the lock would lie over the video.
    isProcessing = true;
    const auto onWatched = [this] {
        luckyWheelManager->ProcessAd();
        StartSpin();
    };
    const auto onFailed = [this] { SetProcessingState(false); };
    adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, onWatched), Bind(this, onFailed),
                          ERewardedVideoSource::LuckyWheel, &spinButton->GetRectTransform());
}

void CMenuLuckyWheel::StartSpin() {
    SetProcessingState(true);
    luckyWheelManager->StartSpin();
    PlaySound(EAudioSound::SpinButton);
    hasWhooshed = false;
    speedUpAnimationController->OnAnimationStart(Bind(this, &CMenuLuckyWheel::TrySpeedUpAnimation));
    ChangeState(ELuckyWheelState::Starting);
}

void CMenuLuckyWheel::ChangeState(ELuckyWheelState newState) {
    state = newState;
    stateTime = 0;
    for (const Ref<ILuckyWheelComponent>& component : components) {
        component->ChangeState(newState);
    }
}

void CMenuLuckyWheel::SetProcessingState(bool processing) {
    isProcessing = processing;
    for (const Ref<CanvasGroup>& group : processingCanvasGroups) {
        group->SetAlpha(processing ? 1 : 0);
    }
    if (processing) {
        mainMenu->InputBlocker->AddLock(inputLock);
    } else {
        mainMenu->InputBlocker->RemoveLock(inputLock);
    }
}

void CMenuLuckyWheel::SetNormalSpeed() {
    wheelSpeed = 1600;
    startDuration = 1;
}

void CMenuLuckyWheel::TrySpeedUpAnimation() {
    constexpr int RequirePlayerLevelForSpeedAnimation = 20;
    if (progressManager->HasReached(RequirePlayerLevelForSpeedAnimation)) {
        wheelSpeed = 2200;
        startDuration = 0.5f;
        claimRewardTween.SetTimeScale(2);
    }
}

void CMenuLuckyWheel::Update() {
    constexpr float RayRotationSpeed = 10;
    constexpr float PassiveSpeed = 20;
    constexpr float PassiveAcceleration = 10;
    if (state == ELuckyWheelState::None) {
        return;
    }
    stateTime += Time::Delta();
    const float seconds = state == ELuckyWheelState::Waiting ? tweens::LastingDelta() : Time::Delta();
    raysRoot->Rotate({0, 0, RayRotationSpeed * seconds});
    if (state == ELuckyWheelState::Waiting) {
        currentPassiveSpeed = std::min(currentPassiveSpeed + PassiveAcceleration * seconds, PassiveSpeed);
        UpdateWheelRotation(currentPassiveSpeed * seconds);
    } else if (state == ELuckyWheelState::Starting) {
        UpdateStarting();
    } else if (state == ELuckyWheelState::Spinning) {
        UpdateSpinning();
    }
}

void CMenuLuckyWheel::UpdateStarting() {
    constexpr float WhooshTime = 0.3f;
    const float share = std::min(stateTime / startDuration, 1.f);
    UpdateWheelRotation(startCurve.Evaluate(share) * wheelSpeed * Time::Delta());
    if (share > WhooshTime && !std::exchange(hasWhooshed, true)) {
        PlaySound(EAudioSound::SpinWhoosh);
    }
    if (share >= 1) {
        currentRotation = 0;
        requiredRotation = ComputeRequiredRotation();
        ChangeState(ELuckyWheelState::Spinning);
    }
}

void CMenuLuckyWheel::UpdateSpinning() {
    const float progress = currentRotation / requiredRotation;
    if (progress > 0.9999f) {
        ChangeState(ELuckyWheelState::Claiming);
        claimRoutine = StartRoutine(ClaimReward());
        return;
    }
    // However long the frame, the wheel must not pass the prize that it pays.
    const float step = endCurve.Evaluate(progress) * wheelSpeed * Time::Delta();
    UpdateWheelRotation(std::min(step, requiredRotation - currentRotation));
}

float CMenuLuckyWheel::ComputeRequiredRotation() const {
    int target = 0;
    luckyWheelManager->Wheel().GetSwapItem(ExecutedSpins() - 1, target);
    const int segmentsAhead = (target - rewardIndex + WheelSize) % WheelSize;
    // Beside the middle of the segment, but clear of its edges.
    const float offset = SharedRandom::Range(6.75f, 20.25f) * (SharedRandom::Value() < 0.5f ? 1.f : -1.f);
    return static_cast<float>(segmentsAhead) * SegmentAngle + SegmentAngle / 2 + offset + 360 - segmentRotation;
}

void CMenuLuckyWheel::UpdateWheelRotation(float degrees) {
    currentRotation += degrees;
    eulerRotation = std::fmod(eulerRotation + degrees + 360, 360.f);
    segmentRotation += degrees;
    while (segmentRotation > SegmentAngle) {
        SwitchSegment(1);
    }
    while (segmentRotation < 0) {
        SwitchSegment(-1);
    }
    wheelRoot->SetLocalEulerAngles({0, 0, -eulerRotation});
}

void CMenuLuckyWheel::SwitchSegment(int step) {
    activeItems.at(rewardIndex)->SetRewardState(false, true);
    rewardIndex = (rewardIndex + step + WheelSize) % WheelSize;
    activeItems.at(rewardIndex)->SetRewardState(true, true);
    segmentRotation -= static_cast<float>(step) * SegmentAngle;
    if (state == ELuckyWheelState::Waiting) {
        PlaySound(EAudioSound::WheelSwitch);
    }
}

Routine CMenuLuckyWheel::ClaimReward() {
    CMenuLuckyWheelRewardBase& landed = *activeItems.at(rewardIndex);
    const bool isBoost = landed.Type() == ELuckyWheelRewardType::Boost;
    const bool isSpeedUp = speedUpAnimationController->IsSpeedUp();
    claimRewardTween = landed.PlayAnimation(isSpeedUp);
    PlaySound(isBoost ? EAudioSound::SpinElectricPrice : EAudioSound::SpinBasicPrice);
    if (!isSpeedUp) {
        co_await WaitSeconds(0.3f);
    }
    luckyWheelManager->ClaimStartedSpins(&landed.RewardSource());
    if (isBoost) {
        co_await BoostSegments(landed.Value());
    } else {
        co_await WaitSeconds(0.7f);
    }
    co_await SwapSegment(ExecutedSpins() - 1);

    activeItems.at(rewardIndex)->SetRewardState(true, true);
    currentPassiveSpeed = 0;
    SetProcessingState(false);
    ChangeState(ELuckyWheelState::Waiting);
}

Routine CMenuLuckyWheel::BoostSegments(int multiplier) {
    constexpr float DurationBetweenBoosts = 0.4f;
    lightningParticle->Play();
    lightningParticleLoop->Play();
    co_await WaitSeconds(DurationBetweenBoosts);
    for (int i = 0; i < WheelSize; ++i) {
        CMenuLuckyWheelRewardBase& segment = *activeItems.at((rewardIndex - i + WheelSize) % WheelSize);
        segment.PlayBoostParticle();
        co_await WaitSeconds(DurationBetweenBoosts / 2);
        segment.BoostReward(multiplier, true);
        co_await WaitSeconds(DurationBetweenBoosts / 2);
    }
    lightningParticleLoop->Stop();
}

Routine CMenuLuckyWheel::SwapSegment(int spin) {
    int index = 0;
    const CConfigLuckyWheelReward& next = luckyWheelManager->Wheel().GetSwapItem(spin, index);
    Ref<CMenuLuckyWheelRewardBase>& slot = activeItems.at(index);
    slot->SetRewardState(false, true);
    const Tween leaving = slot->ScaleAnimation(0, speedUpAnimationController->IsSpeedUp());
    co_await WaitWhile([&] { return leaving.IsActive(); });

    const float angle = slot->Rotation();
    ReturnSegment(*slot);
    slot = TakeSegment(next, angle);
    slot->Scale(0);
    const Tween coming = slot->ScaleAnimation(1, speedUpAnimationController->IsSpeedUp());
    speedUpAnimationController->OnAnimationEnd();
    SetNormalSpeed();
    co_await WaitWhile([&] { return coming.IsActive(); });
}

} // namespace tramvik
