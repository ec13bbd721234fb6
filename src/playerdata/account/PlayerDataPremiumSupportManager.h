#pragma once

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "playerdata/account/PlayerDataPremiumSupport.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"

namespace tramvik {

class CMenuManagerGlobal;
class CMenuStartupQueue;

/// Follows the player's right to premium support, and announces it once.
class CPlayerDataPremiumSupportManager final : public CPlayerDataManagerBase<CPlayerDataPremiumSupport> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CMenuStartupQueue& queue, CMenuManagerGlobal& menus);

    bool IsEligible() const { return data->IsEligible; }
    bool IsPopupSeen() const { return data->PopupSeen; }
    bool HasPassTime() const;
    bool CanShowPopup() const { return !IsPopupSeen() && IsEligible() && HasPassTime(); }

    void SetPopupSeen();
    /// Ends the right once its time is over.
    void UpdateEligibility();
    void RefreshPremiumStatus(const CPremiumSupportEligibilityDto& newData);

    CEvent<> OnExpired;
    CEvent<> OnActivated;

private:
    void OfferPopup();

    Ref<CMenuStartupQueue> menuStartupQueue;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
