#include "menus/popupoffers/PopUpOfferMenuBase.h"

#include "art/sounds/AudioSound.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/rewards/OfferGoodsLayout.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"
#include "ui/hud/tray/DynamicPopUpOfferTrayIcon.h"
#include "ui/hud/tray/TrayIconBar.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

/// The offers whose arrows the player has seen in this run.
std::set<std::string> seenArrows;
const ResetHook resetSeenArrows([] { seenArrows.clear(); });

} // namespace

void CPopUpOfferMenuBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CInAppPricer& pricer,
                                    CGameModeManager& gameModes) {
    facade = managers;
    mainMenu = menu;
    inAppPricer = pricer;
    gameModeManager = gameModes;
}

CMenuBase& CPopUpOfferMenuBase::Init(CMenuManagerBase& menuManager) {
    const auto timeLeft = [](std::int64_t seconds) {
        return SKalvexTimeSpan(seconds, SKalvexTimeSpan::DefaultFormat()).GetTime();
    };
    countdown->Init(Unowned(timeLeft));
    restingPlace = menuHolder->AnchoredPosition();
    facade->Store->OnDynamicOffersChanged += Bind(this, &CPopUpOfferMenuBase::OnOffersChanged);
    gameModeManager->OnGameModeChange += Bind(this, &CPopUpOfferMenuBase::OnGameModeChange);
    return CMenuTramvikBase::Init(menuManager);
}

Nullable<CDataDynamicOfferSet> CPopUpOfferMenuBase::OfferSet() const {
    return facade->Store->GetDynamicOfferSet(guid);
}

void CPopUpOfferMenuBase::Set(const std::string& offerGuid) {
    guid = offerGuid;
    shownSet = OfferSet();
    Show(*shownSet);
    ReportView(*shownSet);
    countdown->SetTargetTime(shownSet->First().ExpirationTime);
    ClosesAt(shownSet->First().ExpirationTime);
}

void CPopUpOfferMenuBase::ReportView(const CDataDynamicOfferSet& offerSet) const {
    for (const auto& offer : offerSet.Offers) {
        CAnalytics::ShowNewPopupOffer(offer->AnalyticsId, shop::StorePriceOf(*offer, *inAppPricer));
    }
}

void CPopUpOfferMenuBase::MenuOpenStart() {
    menuHolder->SetAnchoredPosition(restingPlace);
    menuHolder->SetLocalScale(1);
    countdown->SetEnabled(true);
    PlaySound(EAudioSound::SpecialOffers);
    CMenuTramvikBase::MenuOpenStart();
}

void CPopUpOfferMenuBase::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    RefreshArrows();
}

void CPopUpOfferMenuBase::MenuCloseStart() {
    constexpr float Seconds = 0.25f;
    // The transition lasts as long.
    if (CDynamicPopUpOfferTrayIcon* icon = mainMenu->ButtonsLayout->TrayIconBar->GetDynamicTrayIcon(guid)) {
        tweens::Move(*menuHolder, icon->GetTransform().Position(), Seconds);
        tweens::Scale(*menuHolder, 0.001f, Seconds);
    }
    CMenuTramvikBase::MenuCloseStart();
}

void CPopUpOfferMenuBase::MenuCloseEnd() {
    countdown->SetEnabled(false);
    ShowHintArrows(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CPopUpOfferMenuBase::OnOffersChanged() {
    if (IsLeaving()) {
        return;
    }
    if (const auto offerSet = OfferSet()) {
        shownSet = offerSet;
    } else if (!sellsSeveral || shownSet->IsSingle() || shownSet->CanBeBought()) {
        return QueuCloseThisMenu();
    }
    Show(*shownSet);
}

bool CPopUpOfferMenuBase::IsLeaving() const {
    return claimDelay.IsActive() || !IsActive();
}

void CPopUpOfferMenuBase::OnBought(const std::string& offerGuid, COfferGoodsLayout& goods) {
    const auto offerSet = facade->Store->GetDynamicOfferSet(offerGuid);
    if (!offerSet) {
        return;
    }
    const auto offer = offerSet->Find(offerGuid);
    if (!offer->HasVehicle()) {
        goods.Apply();
    }
    if (offer->Price.PriceId == EInAppPrice::None) {
        const SCurrency price = offer->Price.InGameCurrencyPrice;
        CAnalytics::BuyNewPopupOfferForInternalCurrency(offer->AnalyticsId, price.Id, price.Value);
    } else {
        CAnalytics::BuyNewPopupOffer(offer->AnalyticsId, shop::StorePriceOf(*offer, *inAppPricer));
    }
    PlaySound(EAudioSound::ClaimChallenges);
    facade->QueuedRewards->SetLastSource(CParticleSourcePositions(&GetRectTransform()));

    // The answer to a vehicle's purchase comes while its showcase covers the menu.
    const bool hasCrate = goods.HasCrate() && !offer->HasVehicle();
    if (hasCrate) {
        facade->QueuedRewards->InsertDelay(crateSeconds);
        claimDelay = tweens::DelayedCall(*this, crateSeconds, Bind(this, [this] {
            claimDelay = {};
            QueuCloseThisMenu();
        }));
    } else if (!sellsSeveral || offerSet->IsSingle()) {
        QueuCloseThisMenu();
    }
}

void CPopUpOfferMenuBase::RefreshArrows() {
    ShowHintArrows(MenuState() == EMenuState::Opened && !seenArrows.contains(guid));
}

void CPopUpOfferMenuBase::MarkArrowsSeen() {
    seenArrows.insert(guid);
    RefreshArrows();
}

void CPopUpOfferMenuBase::OnGameModeChange(EGameMode mode) {
    if (!IsActive()) {
        return;
    }
    if (mode == EGameMode::BuildingLive || mode == EGameMode::CrateOpening) {
        MarkArrowsSeen();
    } else {
        RefreshArrows();
    }
}

} // namespace tramvik
