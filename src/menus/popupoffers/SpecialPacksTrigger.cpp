#include "menus/popupoffers/SpecialPacksTrigger.h"

#include "config/store/InAppPricer.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/TutorialState.h"
#include "services/offerwall/OfferWall.h"
#include "services/store/InAppPurchases.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

void CSpecialPacksTrigger::Construct(CMenuManagerGlobal& menus, CMenuStartupQueue& queue,
                                     CPlayerDataStoreManager& store, CPlayerDataProgressManager& progress,
                                     CInAppPricer& pricer) {
    menuManager = menus;
    startupQueue = queue;
    storeManager = store;
    progressManager = progress;
    inAppPricer = pricer;
}

void CSpecialPacksTrigger::Initialize() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, &CSpecialPacksTrigger::OnLoadingDone);
    storeManager->OnDynamicOffersChanged += Bind(this, &CSpecialPacksTrigger::OnPopUpOffersChanged);
}

void CSpecialPacksTrigger::Dispose() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone -= Bind(this, &CSpecialPacksTrigger::OnLoadingDone);
    storeManager->OnDynamicOffersChanged -= Bind(this, &CSpecialPacksTrigger::OnPopUpOffersChanged);
}

void CSpecialPacksTrigger::OnLoadingDone() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone -= Bind(this, &CSpecialPacksTrigger::OnLoadingDone);
    TryEnqueuePack();
}

void CSpecialPacksTrigger::OnPopUpOffersChanged(int newOffers) {
    if (newOffers > 0) {
        TryEnqueuePack();
    }
}

void CSpecialPacksTrigger::TryEnqueuePack() {
    if (!progressManager->CanShowPopups() || progressManager->TutorialState() < ETutorialState::Done) {
        return;
    }
    const std::string guid = GetDynamicPackToShow();
    const auto isOfferMenu = [](const CMenuTramvikBase* menu) {
        return CMenuTramvikBase::IsMenu(*menu, EGlobalMenuId::DynamicOffer);
    };
    if (guid.empty() || std::ranges::any_of(menuManager->GetActiveMenus(), isOfferMenu) ||
        startupQueue->IsActionOfTypeQueued(EStartupActionType::OpenSpecialPack)) {
        return;
    }
    const auto open = [this, guid] {
        // Or its tray icon would find it due, and open it once more.
        storeManager->OnPopUp(guid);
        menuManager->OpenDynamicPopUpOffer(guid, true);
    };
    startupQueue->AddDelayedAction(CStartupAction(EStartupActionType::OpenSpecialPack, Bind(this, open),
                                                  Bind(this, [this, guid] { return IsDynamicAvailable(guid); }), 1,
                                                  Bind(this, [this, guid] { return storeManager->IsPopUpDue(guid); })));
}

std::string CSpecialPacksTrigger::GetDynamicPackToShow() const {
    if (!CInAppPurchases::IsInitialized()) {
        return {};
    }
    for (const auto& offerSet : storeManager->DynamicOffers()) {
        for (const auto& offer : offerSet->Offers) {
            const bool hasPrice = offer->Price.PriceId == EInAppPrice::None ||
                                  CInAppPurchases::FindProduct(*inAppPricer, offer->Price.PriceId);
            if (hasPrice && offerSet->IsPlacedIn(EDynamicOfferPlacement::PopupOffer) &&
                storeManager->IsPopUpDue(offer->OfferGuid)) {
                return offer->OfferGuid;
            }
        }
    }
    return {};
}

bool CSpecialPacksTrigger::IsDynamicAvailable(const std::string& guid) const {
    if (progressManager->IsInTutorial() || progressManager->NewRegionRevealing ||
        !storeManager->DynamicPopUpHasBackgroundImageReady(guid)) {
        return false;
    }
    const Ref<COfferWall>& offerWall = CBaseGame::Instance().OfferWall;
    return storeManager->GetDynamicOfferSet(guid)->Type != EDynamicOfferType::OfferwallInstant ||
           (offerWall && offerWall->IsAvailable());
}

} // namespace tramvik
