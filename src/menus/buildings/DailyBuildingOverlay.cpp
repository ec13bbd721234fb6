#include "menus/buildings/DailyBuildingOverlay.h"

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "game/audio/AudioController.h"
#include "game/requests/ServerHits.h"
#include "menus/buildings/BuildingsMenuItem.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/ids/LiveEvent.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

bool CDailyBuildingOverlay::IsEventOffer(ECityBuildingId building) {
    const CConfigStaticDailyBuilding* row = CConfigStatic::DailyBuildings().GetBuilding(building);
    return row && row->LiveEvent != ELiveEvent::None;
}

bool CDailyBuildingOverlay::IsHidden(const CPlayerDataCityDailyBuilding& offer) {
    return !offer.Revealed && !IsEventOffer(offer.Id);
}

void CDailyBuildingOverlay::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CDailyBuildingOverlay::Init(std::string guid) {
    offerGuid = std::move(guid);
    Refresh();
}

bool CDailyBuildingOverlay::IsAvailable() const {
    const auto offer = facade->City->DailyBuildings->GetDailyBuilding(offerGuid);
    return offer && IsHidden(*offer);
}

void CDailyBuildingOverlay::Refresh() {
    if (!fadeOutTween.IsActive()) {
        canvasGroup->SetShown(true);
        Object().SetActive(IsAvailable());
    }
}

void CDailyBuildingOverlay::OnButtonClick() {
    if (!IsAvailable()) {
        return;
    }
    canvasGroup->SetBlocksRaycasts(false);
    fadeOutTween = tweens::Fade(*canvasGroup, 0, 0.2f).OnComplete(Bind(this, &CDailyBuildingOverlay::Refresh));
    PlaySound(EAudioSound::ClaimChallenges);

    CPlayerDataProgressManager& progress = *facade->Progress;
    const int cleared = progress.AllClearedSpecialOffers();
    facade->City->DailyBuildings->RevealDailyBuildingOffer(offerGuid);
    progress.SetAllClearedSpecialOffers(cleared + 1);
    facade->Currency->AddCurrencyAmount(
        CConfigStaticStoreSortiment::GetSpecialOfferViewReward(cleared, progress.LastSeenLevel()), &GetRectTransform());
    CServerHitsExtensions::SendHit(CHitRevealDailyBuildingRequest(offerGuid),
                                   Bind(this, &CDailyBuildingOverlay::OnRevealed));

    const auto& building =
        CConfigStatic::CityBuildings().RequireBuilding(facade->City->DailyBuildings->GetDailyBuilding(offerGuid)->Id);
    CAnalytics::ShowPremiumBuilding(building.Id, CBuildingsMenuItem::GetPrice(building).HardCurrency, building.Type);
    OnFadeOut.Invoke();
}

void CDailyBuildingOverlay::OnRevealed(CHitRevealDailyBuildingResponse& response) {
    modifiedDataHandler->SyncData(response.ModifiedDataDto);
    facade->City->DailyBuildings->ReplaceDailyBuildingOffer(*response.ModifiedBuilding);
    facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
}

} // namespace tramvik
