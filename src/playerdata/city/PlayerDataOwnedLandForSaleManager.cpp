/*
 * Manages the plots that the player owns and the purchase of further ones. The price depends on
 * how many plots are owned, not on which one is chosen. A purchase changes currency, materials,
 * land and story progress locally, then sends the request; the answer syncs the currencies and the
 * server's count of plots.
 */
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"

#include <algorithm>

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/story/StoryProgressionTask.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/city/PlayerDataOwnedLandForSale.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

// Must run before a purchase or a material check, since both go through the facade.
void CPlayerDataOwnedLandForSaleManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

int CPlayerDataOwnedLandForSaleManager::LandsCount() const {
    return data->Lands.Count();
}

ELandForSale CPlayerDataOwnedLandForSaleManager::GetLandAt(int index) const {
    return data->Lands.Collection.at(index);
}

bool CPlayerDataOwnedLandForSaleManager::ContainsLand(ELandForSale id) const {
    return Contains(data->Lands.Collection, id);
}

// Owning 2 plots looks up the price for count 2. When there is no price for that count the result
// is false. Coins are not part of this check.
bool CPlayerDataOwnedLandForSaleManager::HaveAllMaterialsToExpand() const {
    const auto* price = CConfigStatic::LandForSale().GetPrice(LandsCount());
    return price && std::ranges::all_of(price->Materials,
                                        [&](SMaterial material) { return facade->Materials->HaveMaterial(material); });
}

void CPlayerDataOwnedLandForSaleManager::RequestBuyLand(ELandForSale id, RectTransform* spendMoneyPosition) {
    // Looked up before AddLand, which raises the count and with it the price row. A count without
    // a price is an error here, unlike in HaveAllMaterialsToExpand.
    const CConfigStaticLandForSalePrice& price =
        RequireRow(CConfigStatic::LandForSale().GetPrice(LandsCount()), LandsCount());
    facade->Currency->SpendCurrency(ECurrency::SoftCurrency, price.SoftCurrency, spendMoneyPosition);
    for (const SMaterial& material : price.Materials) {
        // Spending is an addition of the negated amount: a price of 5 adds -5.
        facade->Materials->AddMaterial(material.Id, -material.Value);
    }
    AddLand(id);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::BuyFreeLand);
    const auto onBought = [this](CHitBuyFreeLandResponse& response) {
        modifiedDataHandler->SyncData(response.Currencies);
        // The count is read when the answer arrives, so it includes the plot added above.
        Sync(LandsCount());
    };
    CServerHitsExtensions::SendHit(CHitBuyFreeLandRequest(id), Bind(this, onBought));
}

// Keeps each plot at most once in the list; a repeated id is logged and neither plays the sound
// nor changes the count.
void CPlayerDataOwnedLandForSaleManager::AddLand(ELandForSale id) {
    if (ContainsLand(id)) {
        CDebug::LogError(Format("The player owns the land {0} already; it is not added again", id));
        return;
    }
    PlaySound(EAudioSound::NewLand);
    data->Lands.Collection.push_back(id);
}

// Records how many plots the server knows of and leaves the list itself alone.
void CPlayerDataOwnedLandForSaleManager::Sync(int serverCount) {
    data->Lands.ServerItemsCount = serverCount;
}

} // namespace tramvik
