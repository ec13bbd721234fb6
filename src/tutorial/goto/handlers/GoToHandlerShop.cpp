/*
 * Answers requests that lead to the shop by opening it on a tab and making the wanted tile pulse.
 * Process first makes sure that the city or the world is showing, then chooses a way by the
 * request's special flag. Without a flag that has its own case, it goes by the currency,
 * dispatchers or tab named in the request. A request ends in the completion action, in a refusal,
 * or in being passed on with a switch of mode or as another destination.
 */
#include "tutorial/goto/handlers/GoToHandlerShop.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "engine/logging/Debug.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeManager.h"
#include "menus/shop/ShopMenu.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "tutorial/goto/GoToBuilding.h"
#include "tutorial/goto/GoToController.h"
#include "tutorial/goto/GoToShop.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

void CGoToHandlerShop::Process(const RequestPtr& request) {
    using Flag = CGoToShop::ESpecialFlag;
    // Closed before the check of the mode, so that it is dealt with on every path below, the early
    // return included.
    GlobalMenus().CloseMenu(EGlobalMenuId::NeedMoreResources);
    if (!IsGameModeActive(EGameMode::City) && !IsGameModeActive(EGameMode::World)) {
        // From any other mode the player goes back to the world if that came last, and otherwise
        // to the city. The request travels with the switch, so nothing is opened or completed in
        // this pass.
        const bool wasWorld = goToController->GameModeManager->LastGameMode() == EGameMode::World;
        SwitchGameMode(wasWorld ? EGameMode::World : EGameMode::City, request);
        return;
    }

    const EShopMenuTab tab = request->ShopMenuTab;
    // Cases that break share the completion call after the switch. Those that return use helpers
    // that complete, refuse or redirect by themselves, so a break there would complete twice, or
    // complete what was refused.
    switch (const Flag flag = request->SpecialFlag) {
    case Flag::SpecialItemBox:
        OpenShop(tab).PulseSpecialBox();
        break;
    case Flag::ShowFreeScrewsBox:
    case Flag::ShowBigScrewBox:
    case Flag::ShowAvailableScrewBoxes:
        // Just the flag that was asked for comes through as true: ShowBigScrewBox gives false,
        // true, false.
        OpenShop(tab).PulseScrewsBoxes(flag == Flag::ShowFreeScrewsBox, flag == Flag::ShowBigScrewBox,
                                       flag == Flag::ShowAvailableScrewBoxes);
        break;
    case Flag::ShowBasicVehicleBoxes:
    case Flag::ShowAllVehicleBoxes:
        GoToVehicleBoxes(*request);
        return;
    case Flag::BoxFromPreviousRegion:
        OpenShop(tab).PulseVehicleBoxes(false, false, true);
        break;
    case Flag::ShowCurrency:
        OpenShop(tab).PulseCurrency(request->Currency);
        break;
    case Flag::ShowAnyBoxOfScrews:
        GoToAnyScrewBox();
        return;
    case Flag::Offerwall:
        GlobalMenus().CloseAllMenusExcept(EGlobalMenuId::Shop);
        OpenShop(tab).ScrollToAndPulseOfferwall();
        break;
    case Flag::ClearHiddenOffer:
        GoToHiddenOffer();
        return;
    case Flag::ShowSpecialPack:
    case Flag::TreasureJourney:
    case Flag::OfferByName:
        // TODO(CSpecialOffersShopSegment): point at the offer.
        OpenShop(tab);
        break;
    default:
        GoToPlainly(*request);
        break;
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerShop::GoToPlainly(const CGoToShop& request) {
    // The first thing named wins: currency, then dispatchers, then the tab. A currency leads to
    // the exchange menu instead of the shop, and dispatchers get their own tab whatever tab the
    // request names.
    if (request.Currency != ECurrency::None) {
        GlobalMenus().OpenCurrencyExchangeMenu(request.Currency, request.CurrencyAmount);
    } else if (request.Dispatchers) {
        OpenShop(EShopMenuTab::Dispatchers).PulseDispatchers(*request.Dispatchers);
    } else if (request.ShopMenuTab == EShopMenuTab::None) {
        CDebug::LogError("Nothing to go to! (Shop)");
    } else if (request.ShopMenuTab == EShopMenuTab::Vehicles) {
        OpenShop(EShopMenuTab::Vehicles).PulseKeyButtons(ECurrency::SoftKey);
    } else {
        OpenShop(request.ShopMenuTab);
    }
}

void CGoToHandlerShop::GoToVehicleBoxes(const CGoToShop& request) {
    // True only if the request insists on the price being there and the player does not have it.
    // Without MustHaveCurrency it is false for both boxes, so nothing is refused.
    const auto lacks = [&](EProductId id) {
        return request.MustHaveCurrency &&
               !Player().Currency->HaveCurrency(
                   CConfigStatic::StoreSortiment().GetProduct(id)->As<CProductInternalStore>()->price);
    };
    // This box decides whether to go at all. If only the keys for the advanced one are lacking,
    // the shop still opens and is told so by the first argument.
    if (lacks(EProductId::VehicleBoxKeys)) {
        Refuse("Generic.NotEnoughKeys");
        return;
    }
    OpenShop(request.ShopMenuTab)
        .PulseVehicleBoxes(lacks(EProductId::AdvancedVehicleBoxKeys),
                           request.SpecialFlag == CGoToShop::ESpecialFlag::ShowBasicVehicleBoxes,
                           !Player().Progress->Region2OpeningTutorialProcessing);
    InvokeOnCompleteAction();
}

void CGoToHandlerShop::GoToHiddenOffer() {
    // TODO(CSpecialOffersShopSegment): look among its cards first, without waiting for an open shop to open.
    const ECityBuildingId hidden = Player().City->DailyBuildings->AllDailyBuildingsRevealed();
    if (hidden == ECityBuildingId::None) {
        Refuse("GoTo.HiddenOffer.NoHiddenOfferAvailable");
        return;
    }
    // The tab is the number of the building's type less one, so type 3 gives tab 2. Both enums
    // have to keep the same order for this to hold.
    const auto tab =
        static_cast<EBuildingsMenuTab>(ToUnderlying(CConfigStatic::CityBuildings().RequireBuilding(hidden).Type) - 1);
    // From here it is a request for a building, which the controller gets anew, so the shop
    // request is not completed here.
    BackToGoToController(std::make_shared<CGoToBuilding>()->SetGoToBuildingsMenu(
        tab, ECityBuildingId::None, CGoToBuilding::EBuildingFlag::RevealHidden));
}

void CGoToHandlerShop::GoToAnyScrewBox() {
    // TODO(CGoToHandlerShopAnyScrewBox): prefer the boxes of the trade centre and the passes, once those have menus.
    const bool isAvailable = Player().Store->ScrewBoxAvailable();
    // One of the two pulses and never both: an available box turns the first argument on and the
    // second off.
    OpenShop(EShopMenuTab::Vehicles).PulseScrewsBoxes(isAvailable, !isAvailable, false);
    InvokeOnCompleteAction();
}

CShopMenu& CGoToHandlerShop::OpenShop(EShopMenuTab tab) {
    // Opening comes first, because the menu is dereferenced unchecked on the next line and has to
    // exist by then.
    GlobalMenus().OpenShop(ToUnderlying(tab));
    return *GlobalMenus().GetMenu<CShopMenu>(EGlobalMenuId::Shop);
}

} // namespace tramvik
