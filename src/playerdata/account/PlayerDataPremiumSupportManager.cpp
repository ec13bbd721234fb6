#include "playerdata/account/PlayerDataPremiumSupportManager.h"

#include "core/assets/ConfigDebug.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Callback.h"
#include "protocol/account/AccountHits.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CPlayerDataPremiumSupportManager::Construct(CMenuStartupQueue& queue, CMenuManagerGlobal& menus) {
    menuStartupQueue = queue;
    menuManagerGlobal = menus;
    if (IsEligible()) {
        OfferPopup();
    }
}

bool CPlayerDataPremiumSupportManager::HasPassTime() const {
    return data->EndTimeIsSeconds > CBaseGameShortcut::EpochTime();
}

void CPlayerDataPremiumSupportManager::SetPopupSeen() {
    data->PopupSeen = true;
    CServerHitsExtensions::SendHit(CHitPremiumSupportPopupSeenRequest());
}

void CPlayerDataPremiumSupportManager::UpdateEligibility() {
    if (IsEligible() && !HasPassTime()) {
        data->IsEligible = false;
        OnExpired.Invoke();
    }
}

void CPlayerDataPremiumSupportManager::RefreshPremiumStatus(const CPremiumSupportEligibilityDto& newData) {
    const bool wasEligible = IsEligible();
    *data = CPlayerDataPremiumSupport(newData);
    if (!wasEligible && IsEligible()) {
        OnActivated.Invoke();
        OfferPopup();
    }
}

void CPlayerDataPremiumSupportManager::OfferPopup() {
    if (CConfigDebug::Instance().DontShowPopups) {
        return;
    }
    menuStartupQueue->AddImmediateAction(
        CStartupAction(EStartupActionType::PremiumSupportActivated,
                       Bind(this, [this] { menuManagerGlobal->OpenPremiumSupportMenu(); }), {}, 0,
                       Bind(this, &CPlayerDataPremiumSupportManager::CanShowPopup)));
}

} // namespace tramvik
