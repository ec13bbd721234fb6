#include "menus/safes/MenuLiveEventMiniGameSafes.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "engine/timers/Routines.h"
#include "menus/liveevent/minigame/MiniGameBombAnimation.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/safes/MenuSafeDynamicPartsLayout.h"
#include "menus/safes/MenuSafeParticles.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "menus/safes/grid/MenuSafeSpecialItemBehaviourController.h"
#include "menus/safes/tools/MenuSafesBoosterHighlight.h"
#include "menus/safes/tools/MenuSafesCurrencyField.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "menus/safes/vault/MenuSafesSafe.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuLiveEventMiniGameSafes::Init() {
    CMenuLiveEventMiniGameBase::Init();
    activeTier = PlayerDataSafes().ActiveTier;
    locator.emplace(*PlayerDataSafes().GetServerConfig(), PlayerDataSafes().GetAllSafes());
    specialItems = std::make_shared<CMenuSafeSpecialItemBehaviourController>(*this);
    canvas.Init();
    // The grid and the safe ask the locator for the tier.
    locator->PrepareCurrentTier(activeTier, GetSeed());
    grid->Init(*this);
    currencyFieldsManager->Init(*this);
    safe->Init(*this);
    dynamicPartsLayout->Init(*this);
    boosterHighlight->Init(*this, {dynamicPartsLayout->Object(), safe->Object()});
    PrepareGrid();
    infoButton->AddListener(Bind(this, &CMenuLiveEventMiniGameSafes::OnButtonClick));
}

CPlayerDataLiveEventsManagerSafes& CMenuLiveEventMiniGameSafes::PlayerDataSafes() const {
    return *LiveEventsManager().MiniGameMediator.Safes;
}

const CConfigStaticSafe& CMenuLiveEventMiniGameSafes::GetSafeConfig() const {
    return PlayerDataSafes().GetServerConfig()->GetSafe(activeTier->Tier);
}

bool CMenuLiveEventMiniGameSafes::IsMiniGameComplete() const {
    return PlayerDataSafes().IsMiniGameComplete();
}

RectTransform& CMenuLiveEventMiniGameSafes::HammersCurrencyRectTransform() const {
    return currencyFieldsManager->GetField(ECurrency::MiniGameSafesHammer)->GetRectTransform();
}

RectTransform& CMenuLiveEventMiniGameSafes::GridRectTransform() const {
    return grid->GetRectTransform();
}

RectTransform& CMenuLiveEventMiniGameSafes::SafeRectTransform() const {
    return safe->GetRectTransform();
}

void CMenuLiveEventMiniGameSafes::OnMenuOpenStart() {
    TryPrepareNewTier();
    canvas.Enable(true);
    currencyFieldsManager->Repaint();
    safe->Repaint();
    grid->Repaint(CMenuSafeGrid::EFinale::Shown);
    infoButton->SetActive(true);
}

void CMenuLiveEventMiniGameSafes::OnMenuCloseStart() {
    infoButton->SetActive(false);
    currencyFieldsManager->Deactivate();
    safe->OnMenuClose();
    StopRoutine(completion);
}

void CMenuLiveEventMiniGameSafes::OnMenuCloseEnd() {
    currencyFieldsManager->SetSelectedDefaultCurrency();
    canvas.Enable(false);
}

int CMenuLiveEventMiniGameSafes::GetSeed() const {
    return CConfigStaticLiveEventMiniGameSafes::EditorOverrideSeed.value_or(activeTier->Seed);
}

void CMenuLiveEventMiniGameSafes::TryPrepareNewTier() {
    const auto& next = PlayerDataSafes().ActiveTier;
    if (next->Tier == activeTier->Tier) {
        return;
    }
    activeTier = next;
    locator->PrepareCurrentTier(activeTier, GetSeed());
    safe->PrepareNextSafe();
    PrepareGrid();
}

void CMenuLiveEventMiniGameSafes::PrepareGrid() {
    grid->PrepareGrid();
    dynamicPartsLayout->Refresh();
}

void CMenuLiveEventMiniGameSafes::TryCompleteSafe() {
    if (activeTier->IsCompleted && !safe->IsAnyKeyFlyingToSafe() && !completion) {
        completion = StartRoutine(CompleteSafeOnceQuiet());
    }
}

Routine CMenuLiveEventMiniGameSafes::CompleteSafeOnceQuiet() {
    co_await WaitWhile([this] { return particles->IsAnyBoosterParticlePlaying() || safe->IsAnyKeyFlyingToSafe(); });
    DoAnimateSafeCompletion();
}

void CMenuLiveEventMiniGameSafes::DoAnimateSafeCompletion() {
    grid->AnimateCompletion();
    safe->AnimateSafeComplete(Bind(this, &CMenuLiveEventMiniGameSafes::OnSafeOpened));
}

void CMenuLiveEventMiniGameSafes::OnSafeOpened() {
    if (PlayerDataSafes().ActiveTier->Tier != activeTier->Tier) {
        safe->MoveOut(Bind(this, &CMenuLiveEventMiniGameSafes::OnSafeMovedOut));
        return;
    }
    grid->Repaint(CMenuSafeGrid::EFinale::Animated);
    dynamicPartsLayout->Refresh();
    rewardsMenuButton->Refresh();
    if (IsOpen()) {
        currencyFieldsManager->Repaint();
    }
}

void CMenuLiveEventMiniGameSafes::OnSafeMovedOut() {
    TryPrepareNewTier();
    if (IsOpen()) {
        safe->Repaint();
        grid->Repaint(CMenuSafeGrid::EFinale::Animated);
        rewardsMenuButton->Refresh();
        grid->AnimateShowBoxes();
    }
    safe->MoveIn();
}

bool CMenuLiveEventMiniGameSafes::TryOpenBoostersMenuOnNotEnoughHammers(float delay) {
    if (PlayerDataSafes().HaveHammerCurrency()) {
        return false;
    }
    MainMenu->InputBlocker->AddLock(lockSource);
    hammersTimer =
        CTimerExtensionsForComponent::Timer(*this, Bind(this, &CMenuLiveEventMiniGameSafes::OfferMoreHammers), delay);
    return true;
}

void CMenuLiveEventMiniGameSafes::OfferMoreHammers() {
    MainMenu->InputBlocker->RemoveLock(lockSource);
    currencyFieldsManager->GetMore();
    CUiSimpleTooltip::Shared().ShowLocalized("LiveEvent.MiniGame.Safes.NoHammers");
}

void CMenuLiveEventMiniGameSafes::PlayAd(const Action<>& onAdFinished, ERewardedVideoSource source,
                                         RectTransform& skipItsParticleSource) const {
    AdsManager->TryPlayAd(EAdUnit::Rewarded, onAdFinished, {}, source, &skipItsParticleSource);
}

void CMenuLiveEventMiniGameSafes::OnButtonClick() {
    MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::MiniGame_Safes);
}

} // namespace tramvik
