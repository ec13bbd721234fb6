#pragma once

#include <vector>

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "platform/json/Nullable.h"
#include "playerdata/account/PlayerDataAds.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ads/RemainingAdDto.h"
#include "protocol/ids/AdType.h"

namespace tramvik {

class CPlayerDataManagerFacade;

/// Keeps the counters of the rewarded adverts.
class CPlayerDataAdsManager final : public CPlayerDataManagerBase<CPlayerDataAds>, public Disposable {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers);
    void Dispose() override { OnAdsChange.RemoveAllListeners(); }

    Nullable<CPlayerDataAds::CRemainingAds> Get(EAdType type) const { return data->AdsDb.Collection.GetOr(type); }
    /// With `allowSkip`, a skip token stands in for an advert beyond the day's limit.
    bool AnyAdRemains(EAdType adType, bool allowSkip) const;

    /// Counts one advert locally, and starts the pause that the table sets for its kind.
    void MarkUsed(EAdType adType);
    void SyncAds(const std::vector<CRemainingAdDto>& remainingAds, EPlayerDataType dataType);
    void RefreshAdsOnNewDay();

    CEvent<> OnAdsChange;

private:
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
