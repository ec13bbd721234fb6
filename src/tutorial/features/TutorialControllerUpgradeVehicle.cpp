/*
 * Teaches vehicle upgrades, with one controller for each game mode and a shared saved state.
 * Loading's end and a change of the seen level trigger the check, which starts the phase on the
 * active map. The phase runs straight through: introduction, vehicles menu, first vehicle's card,
 * detail menu, and then upgrading until no more can be paid. Done is written only at the very end.
 * Analytics events mark the steps along the way, so their order has to match what the player sees.
 */
#include "tutorial/features/TutorialControllerUpgradeVehicle.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicles/VehiclesMenu.h"
#include "menus/vehicles/VehiclesMenuItem.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "tutorial/features/TutorialControllerUpgradeVehicleBubble.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CTutorialControllerUpgradeVehicle::CTutorialControllerUpgradeVehicle(EGameMode servedMode)
    : CTutorialControllerBase(servedMode == EGameMode::City ? "TutorialVehicleCity" : "TutorialVehicleWorld"),
      gameMode(servedMode), tutorialPhase(std::make_unique<CVehicleTutorialPhase>(*this)) {}

CTutorialControllerUpgradeVehicle::~CTutorialControllerUpgradeVehicle() = default;

void CTutorialControllerUpgradeVehicle::Initialize() {
    CTutorialControllerBase::Initialize();
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    // The saved state is read again at each signal, since the controller of the other map may have
    // finished the lesson after this subscription.
    if (progress.TutorialStateStateVehicleUpgrade() != ETutorialStateVehicleUpgrade::Done) {
        CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, [this] { ProcessTutorialState(true); });
        progress.OnSeenLevelChanged += Bind(this, [this](int) { ProcessTutorialState(false); });
    }
}

void CTutorialControllerUpgradeVehicle::ProcessTutorialState(bool /*isInitialSet*/) {
    const CPlayerDataProgressManager& progress = *PlayerData->Progress;
    // Only the controller whose mode is active passes. In the city the World controller hears a
    // level change as well, but stops here.
    if (progress.TutorialStateStateVehicleUpgrade() != ETutorialStateVehicleUpgrade::Done &&
        progress.HasReached(UnlockLevel) && GameModeManager->ActiveGameMode() == gameMode &&
        !IsSkipped(ESkipTutorial::WorldAndFactory)) {
        tutorialPhase->BindToStart();
    }
}

void CVehicleTutorialPhase::BindToStart() {
    // Keeps a level change during the lesson from starting it a second time.
    if (!IsGuiding()) {
        Guide(Teach());
    }
}

Routine CVehicleTutorialPhase::Teach() {
    // Marks the lesson as begun but does not prevent a restart: ProcessTutorialState turns away
    // only Done, so a lesson cut short starts from its first line again.
    SetTutorialState(ETutorialStateVehicleUpgrade::Started);
    co_await ScreenIsFree();
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazUpgradeInfo1);
    co_await Say("Tutorial.UpgradeVehicle1");
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazUpgradeInfo2);
    co_await Say("Tutorial.UpgradeVehicle2");
    CloseCommentator();

    PointOut(controller->MainMenu->ButtonRect(EMainMenuButton::Vehicles), "Tutorial.Arrow.OpenVehicles");
    // The click is reported and the highlight removed as the menu starts to open; the next lesson
    // step waits until it is fully open, because it reads the menu's list.
    co_await Opening(EGlobalMenuId::Vehicles);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickOpenVehicleMenu);
    HideTutorialHighlight();
    co_await Opened(EGlobalMenuId::Vehicles);
    co_await ChooseVehicle();
    co_await SpendScrews();
    // Reached also when SpendScrews returned at once for lack of affordable upgrades, so such a
    // player is not taught again.
    SetTutorialState(ETutorialStateVehicleUpgrade::Done);
}

Routine CVehicleTutorialPhase::ChooseVehicle() {
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazUpgradMenuInfo1);
    co_await Say("Tutorial.UpgradeVehicle3", ETutorialBubblePosition::Header);
    const auto& vehicles = *controller->MenuManagerGlobal->GetMenu<CVehiclesMenu>(EGlobalMenuId::Vehicles);
    // Needs at least one vehicle in the list. The card is used again after several waits, so the
    // list must keep this item alive until the detail menu opens.
    const CVehiclesMenuItem& card = *vehicles.GetFirstItem();
    // Nothing in this routine hides the highlight before the card's button is pointed out, so the
    // capacity stays marked during the next three lines.
    ShowTutorialHighlight(card.VehicleCapacityTransform());
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazUpgradMenuInfo2);
    co_await Say("Tutorial.UpgradeVehicle4", ETutorialBubblePosition::Header);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazUpgradMenuInfo3);
    co_await Say("Tutorial.UpgradeVehicle5", ETutorialBubblePosition::Header);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazUpgradMenuInfo4);
    co_await Say("Tutorial.UpgradeVehicle6", ETutorialBubblePosition::Header);
    CloseCommentator();

    PointOut(card.ButtonRectTransform());
    co_await Opening(EGlobalMenuId::VehicleDetail);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickUpgradeButtonVehicle);
    HideTutorialHighlight();
    co_await Opened(EGlobalMenuId::VehicleDetail);
}

int CVehicleTutorialPhase::AffordableUpgrades() const {
    // Counts for the vehicle that the detail menu shows at the time of the call, so the menu has
    // to exist and have a vehicle set.
    const auto& detail = *controller->MenuManagerGlobal->GetMenu<CVehicleDetailMenu>(EGlobalMenuId::VehicleDetail);
    return controller->PlayerData->Vehicles->GetAvailableUpgradesCount(detail.InspectedVehicle());
}

// Keeps the button highlighted and the bubble beside it up to date until the player can pay for no
// further upgrade. The vehicle itself is not changed here; the loop only watches the count.
Routine CVehicleTutorialPhase::SpendScrews() {
    // Somebody who has spent them by now is not held back.
    if (AffordableUpgrades() == 0) {
        co_return;
    }
    CMenuManagerGlobal& menus = *controller->MenuManagerGlobal;
    RectTransform& button = menus.GetMenu<CVehicleDetailMenu>(EGlobalMenuId::VehicleDetail)->UpgradeButtonTransform();
    auto& bubble = *menus.GetMenu<CTutorialControllerUpgradeVehicleBubble>(EGlobalMenuId::VehicleTutorialBubble);
    // Shared by the highlight and the tooltip, so the two appear together.
    constexpr float Delay = 0.6f;
    ShowTutorialHighlight(button, Delay);
    // The price stands above it.
    controller->TooltipsPool->AddTextTooltip(CTutorialTextTooltip::STutorialTooltipData::Beside(-button.Width() / 2),
                                             button, Delay);
    menus.OpenMenu(EGlobalMenuId::VehicleTutorialBubble);
    // The count is asked anew each frame instead of being lowered by one, since what is still
    // affordable depends on the player's data. It may go from 3 to 2 and then to 0, which ends the
    // loop.
    for (int left = AffordableUpgrades(); left > 0; left = AffordableUpgrades()) {
        // Repeated each frame so that the bubble follows the button if the layout moves it.
        bubble.SetUpgradeButtonPosition(button);
        bubble.SetRemainingUpgradesCount(left);
        co_await WaitFrame();
    }
    HideTutorialHighlight();
    menus.CloseMenu(EGlobalMenuId::VehicleTutorialBubble);
}

} // namespace tramvik
