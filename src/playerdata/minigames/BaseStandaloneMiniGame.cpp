#include "playerdata/minigames/BaseStandaloneMiniGame.h"

#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

CBaseStandaloneMiniGame::CBaseStandaloneMiniGame(const std::vector<CStandaloneMiniGameActiveBoosterDto>& boosters) {
    for (const CStandaloneMiniGameActiveBoosterDto& record : boosters) {
        if (auto booster = CPlayerDataStandaloneMiniGameBoosterFactory::Create(record)) {
            activeBoosters.Set(record.Id, std::move(booster));
        }
    }
}

ItemList<CDataDynamicOfferSet> CBaseStandaloneMiniGame::GetAllStoreBoosters() const {
    return facade->Store->GetOffersByPlacement(EDynamicOfferPlacement::StandaloneMiniGameBoosters);
}

void CBaseStandaloneMiniGame::OnBoosterActivated(const CPlayerDataStandaloneMiniGameShopBoosterOffer& offer) {
    auto booster = activeBoosters.GetOr(offer.Id());
    if (booster) {
        booster->AddDuration(offer.DurationInSeconds());
    } else {
        booster = CPlayerDataStandaloneMiniGameBoosterFactory::Create(offer);
    }
    if (booster) {
        activeBoosters.Set(offer.Id(), booster);
        OnBoosterActive.Invoke(*booster);
    }
}

} // namespace tramvik
