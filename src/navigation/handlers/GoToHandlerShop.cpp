#include "navigation/handlers/GoToHandlerShop.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/logging/Debug.h"
#include "menus/buildings/BuildingsMenu.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "navigation/GoToController.h"
#include "navigation/handlers/GoToHandlerBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

CShopMenu& CGoToHandlerShopBase::Shop() const {
    return *Ref(GlobalMenus().GetMenu<CShopMenu>(EGlobalMenuId::Shop));
}

CShopMenu& CGoToHandlerShopBase::OpenShop(EShopMenuTab tab) const {
    GlobalMenus().OpenShop(ToUnderlying(tab));
    return Shop();
}

void CGoToHandlerShopHiddenOffer::Process(const RequestPtr& request) {
    if (!MoveToHiddenOfferInShop() && !MoveToHiddenOfferInBuildings(request)) {
        Refuse("GoTo.HiddenOffer.NoHiddenOfferAvailable");
    }
}

bool CGoToHandlerShopHiddenOffer::MoveToHiddenOfferInShop() {
    if (!Shop().SpecialOffers().IsValid() || Player().Store->AllSpecialOffersSeen()) {
        return false;
    }
    ExecuteRoutine(ShowInShop());
    return true;
}

Routine CGoToHandlerShopHiddenOffer::ShowInShop() {
    OpenShop(EShopMenuTab::BestOffer).MoveToHiddenOffer();
    co_await WaitForOpening(EGlobalMenuId::Shop);
    InvokeOnCompleteAction();
}

bool CGoToHandlerShopHiddenOffer::MoveToHiddenOfferInBuildings(const RequestPtr& request) {
    ECityBuildingType type{};
    if (!Player().City->DailyBuildings->IsAnyBuildingOfferNotRevealed(type)) {
        return false;
    }
    if (CheckIfActualGameMode(EGameMode::City, request)) {
        ExecuteRoutine(ShowInBuildings(CBuildingsMenuFallback::TabOf(type)));
    }
    return true;
}

Routine CGoToHandlerShopHiddenOffer::ShowInBuildings(EBuildingsMenuTab tab) {
    CloseAllMenus();
    CityMenus().OpenBuildingsMenu(tab);
    co_await WaitForOpening(ECityMenuId::Buildings);
    if (auto* catalogue = CityMenus().GetMenu<CBuildingsMenu>(ECityMenuId::Buildings); catalogue->IsActive()) {
        catalogue->ScrollToStart();
        catalogue->HighlightHiddenOffer(ToUnderlying(tab));
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerShopAnyScrewBox::Process(const RequestPtr& /*request*/) {
    Player().Store->RefreshScrewBoxCooldown();
    BackToGoToController(PickScrewBox());
}

GoToDataPtr CGoToHandlerShopAnyScrewBox::PickScrewBox() const {
    using Flag = CGoToShop::ESpecialFlag;
    const EScrewBoxState state = Player().Store->ScrewBoxState();
    if (state != EScrewBoxState::Free && Player().TradeCenter->IsAnyScrewBoxCanBuy()) {
        return std::make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::AnyScrewBox, ETradeOfferTabId::Shop);
    }
    if (state == EScrewBoxState::Free || state == EScrewBoxState::ForAd) {
        return std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles, Flag::ShowFreeScrewsBox);
    }
    const GoToDataPtr pass = PickFromPasses();
    return pass ? pass : std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles, Flag::ShowBigScrewBox);
}

GoToDataPtr CGoToHandlerShopAnyScrewBox::PickFromPasses() const {
    const std::vector boxes{ERewardId::ScrewBox, ERewardId::AdvancedScrewBox};
    // A pass without a menu would lead nowhere.
    const auto canClaim = [&boxes](const auto& pass, EGlobalMenuId menu) {
        return CMenuRegistration::Exists(menu) && pass.CanClaimRewards(boxes);
    };
    if (canClaim(*Player().TransportPass, EGlobalMenuId::TransportPass)) {
        return std::make_shared<CGoToTransportPass>()->SetClaimReward(boxes);
    }
    if (Player().LiveEvents->IsEventRunningAndUnlocked() && canClaim(*Player().LiveEvents, EGlobalMenuId::LiveEvent)) {
        return std::make_shared<CGoToLiveEvent>()->SetClaimReward(boxes);
    }
    const CPlayerDataLeagueManager& league = *Player().League;
    if (!league.IsLeagueLocked() && !league.IsLeagueExpired() && canClaim(league, EGlobalMenuId::League)) {
        return std::make_shared<CGoToLeague>(boxes);
    }
    return nullptr;
}

void CGoToHandlerShopTreasureJourney::Process(const RequestPtr& request) {
    OpenShop(request->ShopMenuTab).PulseTreasureJourneyReward();
    InvokeOnCompleteAction();
}

CGoToHandlerShop::CGoToHandlerShop(CGoToController& controller)
    : CGoToHandlerShopBase(controller), hiddenOfferHandler(controller), anyScrewBox(controller),
      treasureJourney(controller) {}

void CGoToHandlerShop::Process(const RequestPtr& request) {
    using Flag = CGoToShop::ESpecialFlag;
    GlobalMenus().CloseMenu(EGlobalMenuId::NeedMoreResources);
    if (!IsGameModeActive(EGameMode::City) && !IsGameModeActive(EGameMode::World)) {
        const bool wasWorld = goToController->GameModeManager->LastGameMode() == EGameMode::World;
        SwitchGameMode(wasWorld ? EGameMode::World : EGameMode::City, request);
        return;
    }

    switch (request->SpecialFlag) {
    case Flag::ClearHiddenOffer:
        return PassTo(hiddenOfferHandler, request);
    case Flag::ShowAnyBoxOfScrews:
        return PassTo(anyScrewBox, request);
    case Flag::TreasureJourney:
        return PassTo(treasureJourney, request);
    case Flag::ShowBasicVehicleBoxes:
    case Flag::ShowAllVehicleBoxes:
        return GoToVehicleBoxes(*request);
    default:
        PointAtTile(*request);
        InvokeOnCompleteAction();
    }
}

void CGoToHandlerShop::PointAtTile(const CGoToShop& request) {
    using Flag = CGoToShop::ESpecialFlag;
    const EShopMenuTab tab = request.ShopMenuTab;
    switch (const Flag flag = request.SpecialFlag) {
    case Flag::SpecialItemBox:
        return OpenShop(tab).PulseSpecialBox();
    case Flag::ShowFreeScrewsBox:
    case Flag::ShowBigScrewBox:
    case Flag::ShowAvailableScrewBoxes:
        return OpenShop(tab).PulseScrewsBoxes(flag == Flag::ShowFreeScrewsBox, flag == Flag::ShowBigScrewBox,
                                              flag == Flag::ShowAvailableScrewBoxes);
    case Flag::BoxFromPreviousRegion:
        // The boxes open for the region that was chosen last.
        Player().Progress->SetCrateOpeningRegion(PreviousRegionFor(request));
        return OpenShop(tab).PulseVehicleBoxes(false, false, true);
    case Flag::ShowCurrency:
        OpenShop(tab).ScrollToCurrency(request.Currency);
        return Shop().PulseCurrency(request.Currency);
    case Flag::ShowSpecialPack:
        return OpenShop(tab).PulseSpecialOfferPack(request.ProductId);
    case Flag::OfferByName:
        return OpenShop(tab).PulseSpecialOfferByName(request.OfferName);
    case Flag::Offerwall:
        GlobalMenus().CloseAllMenusExcept(EGlobalMenuId::Shop);
        return OpenShop(tab).ScrollToAndPulseOfferwall();
    default:
        return GoToPlainly(request);
    }
}

ERegion CGoToHandlerShop::PreviousRegionFor(const CGoToShop& request) const {
    const ERegion newest = Player().Progress->HighestUnlockedRegion();
    const ERegion chosen = request.Region != ERegion::None ? request.Region : Player().Progress->CrateOpeningRegion();
    if (chosen != ERegion::None && chosen < newest) {
        return chosen;
    }
    const ERegion previous = CConfigStatic::Regions().GetPreviousRegion(newest);
    return previous != ERegion::None ? previous : newest;
}

void CGoToHandlerShop::GoToPlainly(const CGoToShop& request) {
    if (request.Currency != ECurrency::None) {
        GlobalMenus().OpenCurrencyExchangeMenu(request.Currency, request.CurrencyAmount);
    } else if (request.Dispatchers) {
        OpenShop(EShopMenuTab::Dispatchers).PulseDispatchers(*request.Dispatchers);
    } else if (request.ShopMenuTab == EShopMenuTab::None) {
        CDebug::LogError("A request to go to the shop names nothing in it");
    } else if (request.ShopMenuTab == EShopMenuTab::Vehicles) {
        OpenShop(EShopMenuTab::Vehicles).PulseKeyButtons(ECurrency::SoftKey);
    } else {
        OpenShop(request.ShopMenuTab);
    }
}

void CGoToHandlerShop::GoToVehicleBoxes(const CGoToShop& request) {
    const auto keysFor = [](EProductId box) { return shop::InternalProduct(box).price; };
    if (TryShowTooltipOnNotEnoughCurrency(request, keysFor(EProductId::VehicleBoxKeys), "Generic.NotEnoughKeys")) {
        InvokeOnCompleteAction(EGoToActionSpecialResult::SimpleTooltipShow);
        return;
    }
    OpenShop(request.ShopMenuTab)
        .PulseVehicleBoxes(Lacks(request, keysFor(EProductId::AdvancedVehicleBoxKeys)),
                           request.SpecialFlag == CGoToShop::ESpecialFlag::ShowBasicVehicleBoxes,
                           !Player().Progress->Region2OpeningTutorialProcessing);
    InvokeOnCompleteAction();
}

bool CGoToHandlerShop::TryShowTooltipOnNotEnoughCurrency(const CGoToShop& request, SCurrency price,
                                                         std::string_view key) const {
    if (!Lacks(request, price)) {
        return false;
    }
    ShowTooltip(Tr(key));
    return true;
}

bool CGoToHandlerShop::Lacks(const CGoToShop& request, SCurrency price) const {
    return request.MustHaveCurrency && !Player().Currency->HaveCurrency(price);
}

} // namespace tramvik
