/*
 * Leads the player from the dispatch menu of the second region's crude oil contract to the vehicle
 * crate in the shop. The controller listens for that menu and starts the phase; the phase waits
 * until the menu is open, checks that the lesson is due, then guides through the shop and closes
 * it again. Construct has to run before Initialize, which subscribes through MenuManagerWorld.
 */
#include "tutorial/features/TutorialControllerRegion2Opening.h"

#include "menus/dispatch/DispatchForContractMenu.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

CTutorialControllerRegion2Opening::CTutorialControllerRegion2Opening()
    : CTutorialControllerBase("TutorialControllerRegion2Opening"),
      tutorialPhase(std::make_unique<CTutorialControllerRegion2OpeningPhase>(*this)) {}

CTutorialControllerRegion2Opening::~CTutorialControllerRegion2Opening() = default;

void CTutorialControllerRegion2Opening::Construct(CMenuManagerWorld& worldMenus) {
    MenuManagerWorld = worldMenus;
}

void CTutorialControllerRegion2Opening::Initialize() {
    CTutorialControllerBase::Initialize();
    // Decides only whether to listen at all. ProcessTutorialState asks again at each opening,
    // since the answer can change in between.
    if (PlayerData->Progress->CanStartRegion2OpeningTutorial()) {
        MenuManagerWorld->OnMenuOpenStartCallback += Bind(this, [this](CMenuBase& menu) {
            if (CMenuTramvikBase::IsMenu<CDispatchForContractMenu>(menu)) {
                ProcessTutorialState(false);
            }
        });
    }
}

void CTutorialControllerRegion2Opening::ProcessTutorialState(bool /*isInitialSet*/) {
    if (PlayerData->Progress->CanStartRegion2OpeningTutorial()) {
        tutorialPhase->Start();
    }
}

Routine CTutorialControllerRegion2OpeningPhase::LeadToCrate() {
    co_await Opened(EWorldMenuId::DispatchForContract);
    // Asked only after the menu has opened, because IsDue reads the contract that the menu shows.
    if (!IsDue()) {
        co_return;
    }
    CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    // Set after the check, so looking at another contract leaves the flag untouched.
    progress.Region2OpeningTutorialProcessing = true;
    // A local of the coroutine, so the lock lives across all the waits below and goes when the
    // routine finishes or is destroyed.
    const CInputLock leading("TutorialRegion2Contract");
    ContractMenu().AddEscapeBlocker(leading);
    PointOut(ContractMenu().GetMoreMaterialsButton());
    co_await Opening(EGlobalMenuId::Shop);
    HideTutorialHighlight();
    co_await Opened(EGlobalMenuId::Shop);
    // Where the wheel will stand: choosing the new region is part of the lesson.
    progress.SetCrateOpeningRegion(ERegion::Region1);
    co_await WhileOpen(EGlobalMenuId::Shop, BuyVehicleCrate());
    // The player comes back to the contract.
    controller->MenuManagerGlobal->CloseMenu(EGlobalMenuId::Shop);
}

bool CTutorialControllerRegion2OpeningPhase::IsDue() const {
    // The price comes from the shop's own product entry, so this check follows a price change
    // there. If one of the three conditions fails, LeadToCrate ends before it has locked or
    // highlighted anything.
    const CPlayerDataManagerFacade& player = *controller->PlayerData;
    return ContractMenu().ActualStoryContractId() == EStoryContract::Region2_CrudeOilField &&
           // Without vehicles to choose from, the button is not there.
           !player.Contracts->IsContractFullyTransported(EStoryContract::Region2_CrudeOilField) &&
           player.Currency->HaveCurrency(shop::InternalProduct(EProductId::VehicleBoxKeys).price);
}

CDispatchForContractMenu& CTutorialControllerRegion2OpeningPhase::ContractMenu() const {
    return *controller->MenuManagerWorld->GetMenu<CDispatchForContractMenu>(EWorldMenuId::DispatchForContract);
}

} // namespace tramvik
