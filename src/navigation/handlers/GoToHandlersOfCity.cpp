/*
 * Serves requests that lead to a place in the city. Each `Process` settles whether the place can
 * be shown and whether the city is the active game mode, and only then moves the camera and opens
 * a menu. Where the camera has to travel first, the remaining steps run in a routine or a
 * callback, so the state of the menus is looked at again afterwards. Hints come last, because they
 * point at parts of a menu that has just been opened.
 */
#include "navigation/handlers/GoToHandlersOfCity.h"

#include "city/GameModeControllerCity.h"
#include "city/land/LandForSaleField.h"
#include "city/land/LandForSaleManager.h"
#include "city/structures/CityCargoTerminalController.h"
#include "city/structures/CityTradeCenterController.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/assets/Looks.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/cityhall/CityHallMenu.h"
#include "menus/land/BuyLandWithRequirementsMenu.h"
#include "menus/tradecenter/MenuTradeCenter.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "navigation/GoToController.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CGoToHandlerCityHall::Process(const RequestPtr& request) {
    // Tested before the game mode, so a request for coins while `CoinState` is not set gets its
    // tooltip in whatever mode is active, and no menu is closed for it.
    if (request->SpecialFlag == CGoToCityHall::ESpecialFlag::CollectCoins && !Player().City->CityHall->CoinState) {
        ShowTooltip(Tr("GoTo.CollectCoins"));
        InvokeOnCompleteAction();
    } else if (CheckIfActualGameMode(EGameMode::City, request)) {
        CloseAllMenus();
        ExecuteRoutine(MoveToCityHall(request->SpecialFlag));
        // Reported right after the routine is started, without waiting for the menu. The
        // headquarters and trade centre routines report it themselves, as their last step.
        InvokeOnCompleteAction();
    }
}

Routine CGoToHandlerCityHall::MoveToCityHall(CGoToCityHall::ESpecialFlag flag) {
    co_await GlideTo(Player().City->GetBuilding(ECityBuildingId::CityHall)->CenteredPos());
    CityMenus().OpenCityHallMenu();
    co_await WaitForOpening(ECityMenuId::BuildingDetail);
    // The wait can end without an active menu. The tab must not be fetched then, and no hint is
    // placed.
    if (!BuildingDetail().IsActive()) {
        co_return;
    }
    CCityHallMenu& cityHall = *Ref(BuildingDetail().GetTab<CCityHallMenu>());
    // A request with another flag just opens the menu, with no hint.
    if (flag == CGoToCityHall::ESpecialFlag::ReachPopulation) {
        cityHall.PointAtPopulation();
    } else if (flag == CGoToCityHall::ESpecialFlag::CollectCoins) {
        cityHall.PointAtClaimCoinsButton();
    } else if (flag == CGoToCityHall::ESpecialFlag::CollectMail) {
        cityHall.PointAtClaimMailButton();
    }
}

void CGoToHandlerHeadquarters::Process(const RequestPtr& request) {
    // Reaching the unlock level is enough: if it were 12, level 11 would be refused and level 12
    // would go on.
    if (Player().Progress->LastSeenLevel() < CConfigStaticHeadquarters::UnlockLevel) {
        Refuse("Factory.UnlocksAt", NameOf(ECityBuildingId::Headquarters), CConfigStaticHeadquarters::UnlockLevel);
        return;
    }
    // Done before the mode is known, so that menus are closed both for the glide within the city
    // and for a switch to it.
    GlobalMenus().CloseAllMenus();
    if (IsGameModeActive(EGameMode::City)) {
        ExecuteRoutine(OpenMenu());
    } else {
        // Completion is not reported on this path. The request goes along with the switch instead.
        SwitchGameMode(EGameMode::City, request);
    }
}

Routine CGoToHandlerHeadquarters::OpenMenu() {
    co_await GlideTo(Player().City->GetBuilding(ECityBuildingId::Headquarters)->CenteredPos());
    CityMenus().OpenHeadquartersMenu();
    co_await WaitForOpening(ECityMenuId::BuildingDetail);
    // Only the choice of tab depends on the menu being active; completion is reported either way.
    if (BuildingDetail().IsActive()) {
        BuildingDetail().ActivateTab(EBuildingDetailTabId::Headquarters);
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerTradeCenter::Process(const RequestPtr& request) {
    if (!Player().TradeCenter->IsUnlocked()) {
        Refuse("Factory.UnlocksAt", Tr("Generic.TradeCenter"), CConfigStaticTradeCenter::UnlockLevel);
    } else if (CheckIfActualGameMode(EGameMode::City, request)) {
        ExecuteRoutine(MoveToTradeCenter(request));
    }
}

// Takes the pointer by value, so that the coroutine's frame holds its own copy while the glide is
// suspended. `*request` is read only after that.
Routine CGoToHandlerTradeCenter::MoveToTradeCenter(RequestPtr request) {
    // If the trade centre is already open, it stays open and the camera stays put; `ProcessData`
    // then just changes the tab.
    if (!CityMenus().IsMenuActive(ECityMenuId::TradeCenter)) {
        CloseAllMenus();
        co_await GlideTo(InCity<CCityTradeCenterController>().NameTagPosition());
    }
    ProcessData(*request);
    InvokeOnCompleteAction();
}

void CGoToHandlerTradeCenter::ProcessData(const CGoToTradeCenter& request) {
    using Flag = CGoToTradeCenter::EGoToFlag;
    CMenuTradeCenter& menu = *CityMenus().GetMenu<CMenuTradeCenter>(ECityMenuId::TradeCenter);
    // Stays null both for other flags and when no tab has an offer with ads, so the code below can
    // test this pointer alone before it points at such an offer.
    CMenuTradeCenterGoTo* withAdOffer = request.Flag == Flag::AdOffer ? menu.GetTabGoToWithAdsOffer() : nullptr;
    ETradeOfferTabId tab = request.TabId;
    // The tab with the offer overrides the requested `TabId`. Without one the tab is `None`, and
    // none of the hints below applies.
    if (request.Flag == Flag::AdOffer) {
        tab = withAdOffer ? withAdOffer->TargetTab : ETradeOfferTabId::None;
    }
    if (menu.IsActive()) {
        menu.SetActiveTab(tab);
    } else {
        CityMenus().OpenTradeCenter(ToUnderlying(tab));
    }

    // The hints follow the change of tab, so that the part pointed at belongs to the tab now
    // shown.
    if (withAdOffer) {
        withAdOffer->PointAtAdOffer();
    } else if (request.Flag == Flag::AnyScrewBox) {
        menu.ShopTabContent().GoToHelper->PointAtScrewBoxOffers();
    } else if (request.Flag == Flag::AnyOffer) {
        menu.ShopTabContent().GoToHelper->PointAtAvailableOffers();
    }
}

void CGoToHandlerCargoTerminal::Process(const RequestPtr& request) {
    if (!Player().CargoTerminal->IsUnlocked()) {
        Refuse("Factory.UnlocksAt", Tr("NeedMoreResources.CargoTerminal"), CConfigStaticCargoTerminal::UnlockLevel);
        return;
    }
    if (!CheckIfActualGameMode(EGameMode::City, request)) {
        return;
    }
    CloseAllMenus();
    ExecuteRoutine(CCameraMovementHelper::GoToBuilding(City().CameraMovement,
                                                       InCity<CCityCargoTerminalController>().BuildingPosition(),
                                                       Bind(this, [this, request] { OpenMenus(*request); })));
}

// The handler is registered for the base type, so the dynamic type of the request decides which
// menu opens.
void CGoToHandlerCargoTerminal::OpenMenus(const CGoToDataBase& request) {
    if (const auto* toMaterial = dynamic_cast<const CGotoCargoTerminalMaterialsMenu*>(&request)) {
        CityMenus().OpenCargoTerminalMenuWithFocusOnMaterial(toMaterial->SelectMaterialId);
    } else {
        CityMenus().OpenCargoTerminalMenu();
    }
    // The vehicle selection opens in addition to the terminal menu above, not in its place.
    if (const auto* toVehicle = dynamic_cast<const CGotoCargoTerminalSelectVehiclesMenu*>(&request)) {
        const EVehicleId vehicle = toVehicle->SelectVehicleId;
        const EMaterialId material = Player().CargoTerminal->Decorators->GetMaterialByAssignedVehicle(vehicle);
        // `None` means that the vehicle is assigned to no material. There is nothing to select it
        // for, and the terminal menu alone remains.
        if (material != EMaterialId::None) {
            CityMenus().OpenCargoTerminalSelectVehiclesMenuWithTargetVehicle(material, vehicle);
        }
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerBuyFreeLand::Process(const RequestPtr& request) {
    if (!IsGameModeActive(EGameMode::City)) {
        GlobalMenus().CloseAllMenus();
        SwitchGameMode(EGameMode::City, request);
        return;
    }
    // Looked up only once the city is active, since the manager comes from there. A refusal
    // happens before `CloseAllMenus`, so it leaves open menus alone.
    CLandForSaleField* field = InCity<CLandForSaleManager>().GetFirstFieldForSale();
    if (!field) {
        Refuse("GoTo.NoLandForSale");
        return;
    }
    CloseAllMenus();
    CCameraMovementHelper::MoveCamera(*City().CameraMovement, field->GetTransform().Position());
    // Takes the same path as a click on the plot, which leaves it to the plot what to open. Hence
    // the check below before the menu is used; a menu that is still queued counts too.
    field->OnPointerClick();
    if (CityMenus().IsMenuActiveOrInQueue(ECityMenuId::BuyLand)) {
        CityMenus().GetMenu<CBuyLandWithRequirementsMenu>(ECityMenuId::BuyLand)->ShowHintArrow(request->WatchAd);
    }
    InvokeOnCompleteAction();
}

} // namespace tramvik
