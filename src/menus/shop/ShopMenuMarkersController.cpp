#include "menus/shop/ShopMenuMarkersController.h"

#include "engine/events/Follow.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/TutorialState.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

CShopMenuMarkersController::CShopMenuMarkersController(GameObject& box, GameObject& boxInfo, GameObject& dispatcher,
                                                       GameObject& specialOffers)
    : boxMarker(box, EUiMarkerType::Critical, EUiMarkerTextType::Number),
      boxInfoMarker(boxInfo, EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark),
      dispatcherMarker(dispatcher, EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark),
      specialOffersMarker(specialOffers, EUiMarkerType::Critical, EUiMarkerTextType::Number) {}

void CShopMenuMarkersController::Construct(CMainMenu& menu, CPlayerDataManagerFacade& managers) {
    mainMenu = menu;
    facade = managers;
}

void CShopMenuMarkersController::SetActive(bool state) {
    active = state;
    Follow(state, Bind(this, &CShopMenuMarkersController::SetMarkers), facade->Store->OnScrewBoxStateChanged,
           facade->Store->OnDynamicOffersChanged, facade->Currency->OnChange, facade->Progress->OnSeenLevelChanged,
           facade->Dispatchers->OnChange, facade->RefreshUser->OnNewDataLoaded);
    SetMarkers();
}

void CShopMenuMarkersController::SetMarkers() {
    const auto set = [this](CUiMarkerWrapperPredefined& marker, int value, GameObject* otherHolder = nullptr) {
        marker.Set(*mainMenu->MarkerManager, active ? value : 0, otherHolder);
    };
    const bool isPastTutorial = facade->Progress->TutorialState() >= ETutorialState::TrainClaimed;
    set(boxMarker, facade->Store->CratesMarkerValue());
    // It takes the tab's corner while that is free.
    set(boxInfoMarker, isPastTutorial ? BoxesForKeysCount() : 0,
        boxMarker.IsActive() ? nullptr : boxMarker.Holder.Get());
    set(dispatcherMarker, isPastTutorial && shop::HasLevelForNextPermanent(*facade) ? 1 : 0);
    set(specialOffersMarker, facade->Store->SpecialOffersMarkerValue());
}

int CShopMenuMarkersController::BoxesForKeysCount() const {
    constexpr std::array ForKeys{EProductId::SpecialItemBoxKeys, EProductId::AdvancedVehicleBoxKeys,
                                 EProductId::VehicleBoxKeys};
    return static_cast<int>(std::ranges::count_if(
        ForKeys, [this](EProductId id) { return facade->Currency->HaveCurrency(shop::InternalProduct(id).price); }));
}

} // namespace tramvik
