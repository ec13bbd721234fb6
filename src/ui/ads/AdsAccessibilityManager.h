#pragma once

#include "platform/base/Callback.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "playerdata/account/PlayerDataAds.h"

#include <vector>

namespace tramvik {

class CPlayerDataManagerFacade;

/// Knows whether watching an ad of some type would get the player anything now, and when its cool-down ends.
class CAdsAccessibilityManager final : public Component, public Initializable {
public:
    void Construct(CPlayerDataManagerFacade& facade);
    void Initialize() override;

    bool IsAccessible(EAdType adType) const;
    /// Calls back each time a cool-down of the type ends.
    void RegisterOnAdReady(EAdType adType, Action<> onAdBecomesReady);
    void UnregisterOnAdReady(EAdType adType, const Action<>& onAdBecomesReady);

private:
    using Checker = bool (*)(CPlayerDataManagerFacade&);

    struct CAdWatch {
        std::shared_ptr<CPlayerDataAds::CRemainingAds> AdData;
        std::vector<Action<>> watchers;
        std::int64_t lastTimeReady = 0;
    };

    void Update() override;
    CAdWatch* FindWatch(EAdType adType);

    OrderedMap<EAdType, Checker> db;
    std::vector<CAdWatch> adWatchlist;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
};

} // namespace tramvik
