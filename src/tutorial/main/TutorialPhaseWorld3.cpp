#include "tutorial/main/TutorialPhaseWorld3.h"

#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CTutorialPhaseWorld3::CTutorialPhaseWorld3(CTutorialControllerWorld& owner)
    : CTutorialPhaseWorld(owner), navigation(owner) {}

Routine CTutorialPhaseWorld3::AwaitLevelUp() {
    constexpr int LevelWithKeys = 2;
    const CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    co_await WaitUntil([&] {
        return progress.LastSeenLevel() >= LevelWithKeys && StateOf(EGlobalMenuId::NewLevel) == EMenuState::Closed &&
               StateOf(EGlobalMenuId::NewLevelWithoutUnlocks) == EMenuState::Closed;
    });
    SetTutorialState(ETutorialState::LevelClaimed);
    controller->ProcessTutorialState(false);
}

void CTutorialPhaseWorld3::OnSeenLevelChanged(int level) {
    if (level == SecondTutorialCrateLevel) {
        HighlightKeys(ETutorialVehicleCrateState::SecondVehicle);
    }
}

void CTutorialPhaseWorld3::TryStartSecondCrate() {
    constexpr int VehiclesBeforeIt = 3;
    const CPlayerDataManagerFacade& player = *controller->PlayerData;
    if (player.Progress->LastSeenLevel() == SecondTutorialCrateLevel &&
        player.Vehicles->GetVehicleCount() <= VehiclesBeforeIt) {
        HighlightKeys(ETutorialVehicleCrateState::SecondVehicle);
    }
}

void CTutorialPhaseWorld3::WaitForLevelUp() {
    const GameModeDataPtr& arrival = controller->GameModeManager->GameModeData();
    const bool isSentOn = arrival && arrival->GoToData;
    if (navigation.introducesCoal && !isSentOn) {
        controller->MenuManagerGlobal->CloseMenu(EGlobalMenuId::Shop);
    }
    navigation.Start();
}

bool CTutorialPhaseWorld3::CanOpenCrate() const {
    const CPlayerDataManagerFacade& player = *controller->PlayerData;
    return player.Currency->HaveCurrency(shop::InternalProduct(EProductId::VehicleBoxKeys).price) &&
           !player.QueuedRewards->IsAnyRewardInQueue();
}

Routine CTutorialPhaseWorld3::OpenCrate(ETutorialVehicleCrateState crate) {
    CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    // The crate's own scene ends these steps. Whoever leaves the shop without one is led there again.
    while (!controller->GameModeManager->IsLoading()) {
        // A crate that was left while it spun has cost its keys already, and comes by itself.
        co_await WaitUntil([this] { return CanOpenCrate(); });
        progress.CrateOpeningClaimCrateTutorialState = crate;
        if (StateOf(EGlobalMenuId::Shop) != EMenuState::Opened) {
            co_await LeadToShop();
        }
        co_await WhileOpen(EGlobalMenuId::Shop, BuyVehicleCrate());
    }
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ClickKeyButton);
    navigation.introducesCoal = crate == ETutorialVehicleCrateState::FirstVehicle;
}

Routine CTutorialPhaseWorld3::LeadToShop() {
    const CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    const CStatusBar& statusBar = *controller->MainMenu->StatusBar;
    co_await ScreenIsFree();
    ShowTutorialHighlight(statusBar.SilverKeysButtonTransform(), 1);
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ShowDevazKeysInfo);
    co_await Say("Tutorial.OpenShop");
    CloseCommentator();
    PointOut(statusBar.ShopButtonTransform(), "Tutorial.Arrow.OpenShop", 0.3f);
    co_await Opening(EGlobalMenuId::Shop);
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ClickOpenTheShop);
    HideTutorialHighlight();
    co_await Opened(EGlobalMenuId::Shop);
}

} // namespace tramvik
