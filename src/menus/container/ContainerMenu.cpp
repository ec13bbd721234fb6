#include "menus/container/ContainerMenu.h"

#include "art/figures/AdvisorFigure.h"
#include "art/sounds/AudioSound.h"
#include "city/waste/WasteContainerObject.h"
#include "config/ConfigStatic.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/input/InputController.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/tweens/Tweener.h"
#include "engine/utils/ListExtensions.h"
#include "engine/widgets/GradualTextEffect.h"
#include "menus/container/ContainerMenuDumpster.h"
#include "menus/container/ContainerMenuRewardTemplate.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/waste/PlayerDataWasteContainers.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "protocol/ids/AdType.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"
#include "ui/ads/AdButton.h"
#include "ui/managers/MenuIds.h"
#include "ui/widgets/effects/AnimaRenderer.h"
#include "world/GameModeControllerWorld.h"

#include <utility>

namespace tramvik {

void CContainerMenu::Construct(CPlayerDataManagerFacade& managers, CAnimaRenderer& renderer, CGameModeManager& modes,
                               CInputController& input) {
    facade = managers;
    animaRenderer = renderer;
    gameModeManager = modes;
    speedUp.emplace(input);
}

CMenuBase& CContainerMenu::Init(CMenuManagerBase& menuManager) {
    adButton->Init(EAdType::ContainerReward, ERewardedVideoSource::ContainerReward,
                   Bind(this, &CContainerMenu::StartRevealRewardPhase), Bind(this, &CContainerMenu::OnAdFailed));
    facade->RefreshUser->OnNewDataLoadStart += Bind(this, &CContainerMenu::ClaimReward);
    menuManager.OnMenuOpenStartCallback += Bind(this, [this](CMenuBase&) { ClaimIfShopIsOpen(); });
    return CMenuTramvikBase::Init(menuManager);
}

bool CContainerMenu::CanBeClosedByEscape() const {
    return CMenuTramvikBase::CanBeClosedByEscape() && !isGivingReward;
}

bool CContainerMenu::TrySetRewardForMenuToOpen(CWasteContainerObject& container) {
    const auto reward = facade->WasteContainers->GetCurrentReward();
    if (activeContainerObject || !reward) {
        return false;
    }
    activeContainerObject = container;
    spawnPositionName = container.SpawnPositionName;
    rewardSet = CConfigStatic::WasteContainer().GetReward(reward->ContainerRewardsId.LocalValue);
    finalRewardId = reward->FinalRewardId.LocalValue;
    return true;
}

ERegion CContainerMenu::RewardRegion() const {
    return facade->Progress->HighestUnlockedRegion();
}

void CContainerMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    isFinished = false;
    chosenCard = nullptr;
    gradualTitleText->SetText(Tr("ContainerReward.Title"), false);
    animaRenderer->SetActive(true);
    animaRenderer->SetAnimaModel(EAnimaModelId::Homeless);
    animaRenderer->SetTalking(false);
    homelessImage->SetTexture(animaRenderer->GetRenderTexture());
    SetRewardsAndButtons();
    dumpster->StartReeking();
    fliesSound.SetPlaying(EAudioSound::Garbage_Loop, true, 0.5f);
    SetWorldLocked(true);
    CAnalytics::YellowContainerClick();
}

void CContainerMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    Say();
    SetWorldLocked(false);
    facade->WasteContainers->RequestOpenMenu();
}

void CContainerMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    SetWorldLocked(false);
    isFinished = true;
    // Another menu may have taken its place, but the reward is paid for.
    facade->WasteContainers->ClaimEarnedReward();
    isGivingReward = false;
    facade->WasteContainers->OnClaimRewardAborted();
    speedUp->OnAnimationEnd();
    animaRenderer->SetTalking(false);
    adButtonTweener->Stop();
    fliesSound.SetPlaying(EAudioSound::Garbage_Loop, false, 0.5f);
}

void CContainerMenu::MenuCloseEnd() {
    CMenuTramvikBase::MenuCloseEnd();
    gradualTitleText->ResetAnimation(true);
    talkingTail.Kill();
    animaRenderer->SetActive(false);
    dumpster->Stop();
    for (const auto& card : rewards) {
        card->StopAnimations();
    }
    activeContainerObject = nullptr;
}

void CContainerMenu::SetWorldLocked(bool isLocked) {
    auto* world = gameModeManager->TryGetGameModeController<CGameModeControllerWorld>(EGameMode::World);
    if (!world) {
        return;
    }
    if (isLocked && gameModeManager->ActiveGameMode() == EGameMode::World) {
        world->AddWorldInputLock(mapLock);
    } else {
        world->RemoveWorldInputLock(mapLock);
    }
}

void CContainerMenu::Say() {
    talkingTail.Kill();
    animaRenderer->SetTalking(true);
    gradualTitleText->DoPlayAnim(Bind(this, [this] {
        talkingTail = tweens::DelayedCall(*this, 1, Bind(this, [this] { animaRenderer->SetTalking(false); }));
    }));
}

void CContainerMenu::SetRewardsAndButtons() {
    for (size_t i = 0; i < rewards.size(); ++i) {
        rewards[i]->SetInitialState(rewardSet->Rewards.at(i));
    }
    tweens::Kill(*buttonsCg);
    buttonsCg->SetShown(true);
    adButton->SetDelayedActionBeforeClick(Bind(this, &CContainerMenu::HideOffer), 0.5f);
    adButtonTweener->Tween();
}

void CContainerMenu::HideOffer() {
    isGivingReward = true;
    facade->WasteContainers->OnClaimRewardStart();
    for (const auto& card : rewards) {
        card->HideReward();
    }
    buttonsCg->SetBlocksRaycasts(false);
    tweens::Fade(*buttonsCg, 0, 0.5f);
}

void CContainerMenu::OnAdFailed() {
    isGivingReward = false;
    facade->WasteContainers->OnClaimRewardAborted();
    if (!isFinished) {
        SetRewardsAndButtons();
    }
}

void CContainerMenu::StartRevealRewardPhase() {
    facade->WasteContainers->EarnReward(spawnPositionName);
    if (isFinished) {
        facade->WasteContainers->ClaimEarnedReward();
        return;
    }
    gradualTitleText->SetText(Tr("ContainerReward.Title2"), false);
    Say();
    dumpster->Erupt();
    speedUp->OnAnimationStart(Bind(this, &CContainerMenu::TrySpeedUp));

    auto order = rewards;
    CListExtensions::Shuffle(order);
    for (size_t i = 0; i < order.size(); ++i) {
        order[i]->PullOutBox(dumpster->GetRectTransform(), 0.3f * static_cast<float>(i));
    }
    PlaySound(EAudioSound::Garbage_AfterAd);
    ClaimIfShopIsOpen();
}

void CContainerMenu::ClaimIfShopIsOpen() {
    if (facade->WasteContainers->IsRewardEarned() && manager->IsMenuActive(EGlobalMenuId::Shop)) {
        ClaimReward();
    }
}

void CContainerMenu::TrySpeedUp() {
    if (facade->Progress->HasReached(RequiredPlayerLevelForSpeedUp)) {
        for (const auto& card : rewards) {
            card->SpeedUp();
        }
    }
}

void CContainerMenu::ChooseReward(CContainerMenuRewardTemplate& card) {
    if (chosenCard || isFinished) {
        return;
    }
    chosenCard = card;
    speedUp->OnAnimationEnd();
    for (const auto& other : rewards) {
        if (other != chosenCard) {
            other->OnDifferentRewardChosen();
        }
    }
    PlaySound(EAudioSound::Garbage_Open);
    speedUp->OnAnimationStart(Bind(this, &CContainerMenu::TrySpeedUp));
    card.Open(*rewardSet->GetReward(finalRewardId));
}

void CContainerMenu::RevealOtherRewards() {
    auto others = rewardSet->GetAllOtherRewards(finalRewardId);
    CListExtensions::Shuffle(others);
    size_t next = 0;
    for (const auto& card : rewards) {
        if (card != chosenCard) {
            card->SetRevealNonWiningReward(*others.at(next++));
        }
    }
}

void CContainerMenu::ClaimReward() {
    Finish(false);
}

void CContainerMenu::SkipReward() {
    Finish(true);
}

void CContainerMenu::Finish(bool isSkipped) {
    if (std::exchange(isFinished, true)) {
        return;
    }
    if (isSkipped) {
        facade->WasteContainers->RequestClaimReward(true, nullptr, "");
    } else {
        facade->WasteContainers->ClaimEarnedReward(&(chosenCard ? chosenCard : rewards.front())->RewardIcon());
    }
    QueuCloseThisMenu();
}

} // namespace tramvik
