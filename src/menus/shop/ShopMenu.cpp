/*
 * Runs the shop menu as one scrolling page of segments with a tab for each. It passes news about
 * player data on to the segments, has the layout redone when levels, data or the game mode change,
 * and switches markers and button animations on only while the menu is open. The Pulse and Scroll
 * methods are the way in for other code: each wraps its request in WhenOpen() and leaves the
 * actual work to the segment concerned.
 */
#include "menus/shop/ShopMenu.h"

#include "core/assets/ConfigDebug.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "menus/shop/ShopMenuMarkersController.h"
#include "menus/shop/ShopTabButton.h"
#include "menus/shop/currencies/CurrenciesShopSegment.h"
#include "menus/shop/dispatchers/DispatchersShopSegment.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/vehicles/VehiclesShopSegment.h"
#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataPurchasesManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/TutorialState.h"

namespace tramvik {

namespace {

/// An open shop waits out of sight behind these.
bool HidesShop(EGameMode mode) {
    return mode == EGameMode::VehicleLive || mode == EGameMode::CrateOpening;
}

} // namespace

void CShopMenu::Construct(CGameModeManager& modes, CPlayerDataManagerFacade& managers) {
    gameModeManager = modes;
    facade = managers;
}

CMenuBase& CShopMenu::Init(CMenuManagerBase& menuManager) {
    // The base class goes first, as the lines below already rely on the layout.
    CContinuousTabMenuBase::Init(menuManager);
    facade->RefreshUser->OnNewDataLoadStart += Bind(this, &CShopMenu::OnNewDataLoadStart);
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CShopMenu::OnNewDataLoaded);
    facade->Progress->OnSeenLevelChanged += Bind(layout.Get(), &CContinuousTabMenuLayout::UpdateAndCull);
    CBaseGame::Instance().SceneManager->OnLoadingDone +=
        Bind(this, [this](EGameMode mode, EContinent) { OnLoadingDone(mode); });

    const bool showsDesignInfo = CConfigDebug::Instance().EnableDesignInfo;
    purchasesDebugText->Object().SetActive(showsDesignInfo);
    if (showsDesignInfo) {
        // Subscribed only with the setting on. Opening the menu repaints the text as well, so it
        // isn't blank before the first change.
        facade->Purchases->OnDataChanged += Bind(this, &CShopMenu::RepaintDebugInfoText);
    }
    return *this;
}

// All conditions must hold: no blocker is set, the tutorial has come far enough, the base class
// agrees, and the shop isn't waiting behind another mode. Without the last one, Escape could close
// a shop that the player can't see.
bool CShopMenu::CanBeClosedByEscape() const {
    return escapeBlockers.IsUnlocked() && facade->Progress->TutorialState() >= ETutorialState::TrainClaimed &&
           CMenuTramvikBase::CanBeClosedByEscape() && !HidesShop(gameModeManager->ActiveGameMode());
}

CSpecialOffersShopSegment& CShopMenu::SpecialOffers() const {
    return SegmentOf<CSpecialOffersShopSegment>(EShopMenuTab::BestOffer);
}

CVehiclesShopSegment& CShopMenu::Vehicles() const {
    return SegmentOf<CVehiclesShopSegment>(EShopMenuTab::Vehicles);
}

CCurrenciesShopSegment& CShopMenu::Currencies() const {
    return SegmentOf<CCurrenciesShopSegment>(EShopMenuTab::DollarsAndCoins);
}

void CShopMenu::MenuOpenStart() {
    CContinuousTabMenuBase::MenuOpenStart();
    // The box itself notices the end of its rest only while it is in view.
    facade->Store->RefreshScrewBoxCooldown();
    markersController->SetActive(true);
    EnableButtonAnimations(true);
    RepaintDebugInfoText();
}

void CShopMenu::MenuCloseEnd() {
    markersController->SetActive(false);
    EnableButtonAnimations(false);
    CContinuousTabMenuBase::MenuCloseEnd();
}

void CShopMenu::EnableButtonAnimations(bool state) {
    for (const Ref<CTabButton>& button : tabButtons) {
        // The cast is unchecked, so every tab button of this menu has to be a CShopTabButton.
        static_cast<CShopTabButton&>(*button).EnableAnimations(state);
    }
}

// Takes a pointer to a method of IShopSegment, so that one loop serves all kinds of news. Segments
// that don't implement the interface are passed over.
void CShopMenu::TellSegments(void (IShopSegment::*news)()) {
    for (const Ref<IContinuousTabSegment>& segment : layout->Segments()) {
        if (auto* follower = dynamic_cast<IShopSegment*>(segment.Get())) {
            (follower->*news)();
        }
    }
}

void CShopMenu::OnNewDataLoadStart() {
    TellSegments(&IShopSegment::OnNewDataLoadStart);
}

void CShopMenu::OnNewDataLoaded() {
    TellSegments(&IShopSegment::OnNewDataLoaded);
    // Comes after the segments have taken in the new data, since that may change what they show
    // and how much room they need.
    layout->UpdateAndCull();
}

void CShopMenu::OnLoadingDone(EGameMode mode) {
    // Laying out is pointless while the shop is out of sight. Returning to another mode fires the
    // event again and makes up for it.
    if (!HidesShop(mode)) {
        layout->UpdateAndCull();
    }
}

void CShopMenu::RepaintDebugInfoText() {
    // Checked here too, because MenuOpenStart() calls this whatever the setting.
    if (CConfigDebug::Instance().EnableDesignInfo) {
        const SPlayerPurchasesInfo& spent = facade->Purchases->CurrentData();
        purchasesDebugText->SetText(Format("M: {0}\nQ: {1}\n45d: {2}\nT: {3}", spent.PurchasesInPastMonth,
                                           spent.PurchasesInPastQuarter, spent.PurchasesInPast45Days,
                                           spent.PurchasesTotal));
    }
}

void CShopMenu::MoveToHiddenOffer() {
    WhenOpen(Bind(this, [this] { SpecialOffers().MoveToHiddenOffer(); }));
}

void CShopMenu::PulseTreasureJourneyReward() {
    WhenOpen(Bind(this, [this] { SpecialOffers().PointAtTreasureJourney(); }));
}

void CShopMenu::PulseSpecialOfferPack(EProductId productId) {
    // The arguments are copied into the closure, because it may run after this method has
    // returned. The segment is looked up inside it for the same reason.
    WhenOpen(Bind(this, [=, this] { SpecialOffers().PointAtSpecialOfferByProductId(productId); }));
}

void CShopMenu::PulseSpecialOfferByName(std::string offerName) {
    WhenOpen(Bind(this, [=, this] { SpecialOffers().PointAtSpecialOfferByName(offerName); }));
}

void CShopMenu::PulseDispatchers(std::vector<EDispatcher> dispatchers) {
    // The list is copied along with the closure, so the caller's own list may be gone by the time
    // it runs.
    WhenOpen(Bind(this, [=, this] {
        SegmentOf<CDispatchersShopSegment>(EShopMenuTab::Dispatchers).PulseDispatchers(dispatchers);
    }));
}

void CShopMenu::PulseSpecialBox() {
    WhenOpen(Bind(this, [this] { Vehicles().PulseSpecialBox(); }));
}

void CShopMenu::PulseVehicleBoxes(bool ignoreAdvancedVehicleBox, bool ignorePremium, bool showPointingHand) {
    WhenOpen(Bind(this, [=, this] {
        Vehicles().PulseVehicleBoxes(ignoreAdvancedVehicleBox, showPointingHand);
        // The premium box has a method of its own and is pulsed in addition to the others, with
        // the same choice about the pointing hand.
        if (!ignorePremium) {
            Vehicles().PulsePremiumVehicleBox(showPointingHand);
        }
    }));
}

void CShopMenu::PulseScrewsBoxes(bool freeBoxOnly, bool hcBoxOnly, bool allAvailable) {
    WhenOpen(Bind(this, [=, this] { Vehicles().PulseScrewsBoxes(freeBoxOnly, hcBoxOnly, allAvailable); }));
}

void CShopMenu::PulseKeyButtons(ECurrency keyType) {
    WhenOpen(Bind(this, [=, this] { Vehicles().PulseKeyButtons(keyType); }));
}

void CShopMenu::ScrollToCurrency(ECurrency type) {
    WhenOpen(Bind(this, [=, this] { Currencies().ScrollToCurrency(type); }));
}

void CShopMenu::PulseCurrency(ECurrency type) {
    WhenOpen(Bind(this, [=, this] { Currencies().PulseCurrencyItems(type); }));
}

void CShopMenu::ScrollToAndPulseOfferwall() {
    WhenOpen(Bind(this, [this] { Currencies().ScrollToAndPulseOfferwall(); }));
}

} // namespace tramvik
