#include "ui/hud/tray/DynamicPopUpOfferTrayIcon.h"

#include "core/assets/Resources.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/scenes/SceneManager.h"
#include "platform/canvas/Image.h"
#include "platform/tween/Tweens.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/store/InAppPurchases.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

bool CDynamicPopUpOfferTrayIcon::IsPopUpSet(const CDataDynamicOfferSet& offerSet) {
    return offerSet.IsPlacedIn(EDynamicOfferPlacement::PopupOffer) && !offerSet.Offers.empty() && offerSet.HasBundles();
}

void CDynamicPopUpOfferTrayIcon::Construct(CMenuManagerGlobal& globalMenus, CPlayerDataStoreManager& store,
                                           CMenuStartupQueue& queue, CPlayerDataProgressManager& progress,
                                           CPlayerDataQueuedRewardsManager& rewards) {
    menuManager = globalMenus;
    storeManager = store;
    startupQueue = queue;
    progressManager = progress;
    rewardsManager = rewards;
}

void CDynamicPopUpOfferTrayIcon::Init() {
    countdown->Init({}, Bind(this, &CDynamicPopUpOfferTrayIcon::OnCountdownTick),
                    Bind(this, &CDynamicPopUpOfferTrayIcon::Refresh));
    CTrayIconBase::Init();
}

void CDynamicPopUpOfferTrayIcon::SetGuid(std::string offerGuid) {
    guid = std::move(offerGuid);
    Refresh();
}

bool CDynamicPopUpOfferTrayIcon::ShouldBeVisible() const {
    return !guid.empty() && storeManager->IsDynamicPopUpOfferAvailable(guid) &&
           storeManager->GetDynamicOfferSet(guid)->First().ExpirationTime > CBaseGameShortcut::EpochTime();
}

void CDynamicPopUpOfferTrayIcon::Refresh() {
    const bool isVisible = ShouldBeVisible();
    countdown->SetEnabled(isVisible);
    if (isVisible) {
        const auto offerSet = storeManager->GetDynamicOfferSet(guid);
        const CConfigIcons& icons = CResources::Instance().ConfigIcons;
        const SpritePtr sprite = icons.GetSprite(offerSet->TrayIcon);
        icon->SetSprite(sprite ? sprite : icons.GetSprite(EDynamicOfferTrayIcon::Normal));
        face->SetColor(Color::Parse(offerSet->First().Color2).value_or(Color::White));
        countdown->SetTargetTime(offerSet->First().ExpirationTime);
    }
    SetVisible(isVisible);
}

void CDynamicPopUpOfferTrayIcon::OnCountdownTick(std::int64_t secondsLeft) {
    constexpr int LastHour = 3600;
    if (secondsLeft < LastHour && !punchTween.IsActive()) {
        punchTween = tweens::PunchScale(icon->GetTransform(), {0.1f, 0.1f, 0}, 0.7f);
    }
    if (IsMyTurnToPopUp() && storeManager->IsPopUpDue(guid) && progressManager->CanShowPopups() &&
        CInAppPurchases::IsInitialized()) {
        OpenMenu(true);
    }
}

bool CDynamicPopUpOfferTrayIcon::IsMyTurnToPopUp() const {
    const std::string* winner = nullptr;
    for (const auto& offerSet : storeManager->DynamicOffers()) {
        // One that has run out stays in the list until the next day, and must not keep the others waiting.
        if (IsPopUpSet(*offerSet) && storeManager->IsDynamicPopUpOfferAvailable(offerSet->First().OfferGuid)) {
            const std::string& candidate = offerSet->First().OfferGuid;
            if (!winner || storeManager->PopUpDynamicTime(candidate) < storeManager->PopUpDynamicTime(*winner)) {
                winner = &candidate;
            }
        }
    }
    return winner && *winner == guid;
}

void CDynamicPopUpOfferTrayIcon::OpenMenu(bool scheduledPopUp) {
    if (popUpInProgress) {
        return;
    }
    if (!CInAppPurchases::IsInitialized()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.InitializationFailed.Tooltip");
        return;
    }
    const auto open = [this, offerGuid = guid, scheduledPopUp] {
        storeManager->OnPopUp(offerGuid);
        menuManager->OpenDynamicPopUpOffer(offerGuid, scheduledPopUp);
        popUpInProgress = false;
    };
    const auto isAvailable = [this, offerGuid = guid, scheduledPopUp] {
        const bool canOpen = CanOpen(offerGuid, scheduledPopUp);
        popUpInProgress = popUpInProgress && canOpen;
        return canOpen;
    };
    const auto isValid = [this, offerGuid = guid, scheduledPopUp] {
        const bool isWanted = IsWanted(offerGuid, scheduledPopUp);
        popUpInProgress = popUpInProgress && isWanted;
        return isWanted;
    };
    CStartupAction action(EStartupActionType::OpenSpecialPack, Bind(this, open), Bind(this, isAvailable), 1,
                          Bind(this, isValid));
    startupQueue->DiscardAction(std::exchange(queuedAction, action.Guid));
    popUpInProgress = true;
    startupQueue->AddImmediateAction(std::move(action));
}

bool CDynamicPopUpOfferTrayIcon::IsWanted(const std::string& offerGuid, bool scheduledPopUp) const {
    return scheduledPopUp ? storeManager->IsPopUpDue(offerGuid) : storeManager->IsDynamicPopUpOfferAvailable(offerGuid);
}

bool CDynamicPopUpOfferTrayIcon::CanOpen(const std::string& offerGuid, bool scheduledPopUp) const {
    // It may have waited for a payment that brought a crate.
    const bool isOpeningCrates = CBaseGame::Instance().SceneManager->CurrentGameMode() == EGameMode::CrateOpening;
    // At a start it is queued before the rewards that wait, which come first.
    const bool isDelayed = scheduledPopUp && (rewardsManager->IsAnyRewardWaiting() ||
                                              !storeManager->DynamicPopUpHasBackgroundImageReady(offerGuid));
    return !isOpeningCrates && !progressManager->IsInTutorial() && !progressManager->NewRegionRevealing && !isDelayed;
}

} // namespace tramvik
