#pragma once

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "playerdata/minigames/StandaloneMiniGameBoosters.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/ids/StandAloneMiniGame.h"

namespace tramvik {

class CDataDynamicOfferSet;
class CPlayerDataManagerFacade;

/// A running standalone mini-game and its boosters, at most one of each kind.
class CBaseStandaloneMiniGame : public Trackable {
public:
    virtual EStandAloneMiniGame Id() const = 0;
    virtual void Initialize() {}
    virtual void Dispose() {}

    /// True for one that has run out, too.
    bool HasActiveBooster(EStandaloneMiniGameBooster kind) const { return activeBoosters.Contains(kind); }
    /// Null unless it is held and a `T`.
    template <class T> std::shared_ptr<T> TryGetBooster(EStandaloneMiniGameBooster kind) const {
        return std::dynamic_pointer_cast<T>(activeBoosters.GetOr(kind));
    }
    ItemList<CDataDynamicOfferSet> GetAllStoreBoosters() const;
    /// Call it for each booster of an offer once that is bought.
    void OnBoosterActivated(const CPlayerDataStandaloneMiniGameShopBoosterOffer& offer);

    CEvent<CPlayerDataStandaloneMiniGameBoosterBase&> OnBoosterActive;

protected:
    explicit CBaseStandaloneMiniGame(const std::vector<CStandaloneMiniGameActiveBoosterDto>& boosters);

    Ref<CPlayerDataManagerFacade> facade;

private:
    ItemMap<EStandaloneMiniGameBooster, CPlayerDataStandaloneMiniGameBoosterBase> activeBoosters;
};

} // namespace tramvik
