#include "tutorial/main/TutorialPhaseWorld2.h"

#include "core/camera/Movement.h"
#include "core/camera/MovementContinentData.h"
#include "menus/dispatch/DispatchForContractMenu.h"
#include "menus/dispatch/DispatchForMaterialMenu.h"
#include "menus/dispatchers/DispatchersMenu.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/BuildingControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"

namespace tramvik {

namespace {

constexpr auto SecondContractToComplete = EStoryContract::Region1_BuildingInfrastructure01;

/// So that the next goal is in sight below the status bar.
constexpr Vec3 BeforeIt{-8, 0, -8};

} // namespace

Routine CTutorialPhaseWorld2::FetchCoal(float delay) {
    {
        const CTapsHeld waiting(*this, "TutorialWorldPhase2");
        co_await WaitSeconds(delay);
    }
    const CBuildingManagerWorld& buildings = *controller->World->BuildingsManager;
    controller->Movement->MoveToWorldPosition(buildings.GetBuilding(EWorldBuildingId::CoalMine)->GetNameTagPosition());
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazExcelent1);
    co_await Say("Tutorial.GoForCoal1", ETutorialBubblePosition::Bottom);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazExcelent2);
    co_await Say("Tutorial.GoForCoal2", ETutorialBubblePosition::Bottom);
    CloseCommentator();

    while (!CoalTrip()) {
        PointOut(*buildings.GetNameTagTutorialRectTransform(EWorldBuildingId::CoalMine), "Tutorial.Arrow.GoForCoal");
        co_await Opening(EWorldMenuId::DispatchForMaterial);
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickGetSomeCoal);
        HideTutorialHighlight(0);
        co_await WhileOpen(EWorldMenuId::DispatchForMaterial, SendForCoal());
    }
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ClickSendAnyVehicle);
    controller->ProcessTutorialState(false);
}

Routine CTutorialPhaseWorld2::SendForCoal() {
    const CDispatchMenusLock held(*this);
    co_await Opened(EWorldMenuId::DispatchForMaterial);
    PointAtSendableVehicle(MaterialMenu());
    co_await WaitUntil([this] { return CoalTrip() != nullptr; });
    HideTutorialHighlight();
}

std::shared_ptr<CPlayerDataDispatcherDecorator> CTutorialPhaseWorld2::CoalTrip() const {
    return controller->PlayerData->Dispatchers->GetDispatcherAssignedTo(EWorldBuildingId::CoalMine);
}

Routine CTutorialPhaseWorld2::CollectCoal() {
    if (!IsAnyDispatcherDone()) {
        co_await WatchTrip(CoalTrip());
    }
    CMovement& movement = *controller->Movement;
    movement.targetZoomRotation = 1;
    movement.MoveToWorldPosition(Site(SecondContractToComplete)->Position() + BeforeIt);

    do {
        PointOut(controller->MainMenu->ButtonRect(EMainMenuButton::Dispatchers), "Tutorial.ClaimCoal", 0.4f);
        co_await Opening(EGlobalMenuId::Dispatchers);
        HideTutorialHighlight(0);
        co_await WhileOpen(EGlobalMenuId::Dispatchers, CollectFromRow());
    } while (IsAnyDispatcherDone());
    co_await Closed(EGlobalMenuId::Dispatchers);
    controller->ProcessTutorialState(false);
}

Routine CTutorialPhaseWorld2::CollectFromRow() {
    co_await Opened(EGlobalMenuId::Dispatchers);
    const auto& menu = *controller->MenuManagerGlobal->GetMenu<CDispatchersMenu>(EGlobalMenuId::Dispatchers);
    if (CDispatchersMenuItem* row = menu.GetFirstDispatcherRow()) {
        ShowTutorialHighlight(RectOf(*row));
        controller->TooltipsPool->PointAt(row->CollectButtonRectTransform());
        for (CDispatchersMenuItem* other : menu.GetAllActiveDispatcherRows()) {
            controller->TutorialHighlight->AddAdditionalTargetRect(RectOf(*other));
        }
    }
    co_await WaitWhile([this] { return IsAnyDispatcherDone(); });
    HideTutorialHighlight();
}

Routine CTutorialPhaseWorld2::DeliverCoal() {
    co_await ScreenIsFree();
    ShowTutorialHighlight(controller->MainMenu->StatusBar->WarehouseButton(), 1);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazWarehouse1);
    co_await Say("Tutorial.SendCoal1");
    HideTutorialHighlight();
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazWarehouse2);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazWarehouse3);
    co_await Say("Tutorial.SendCoal3");
    CloseCommentator();

    ShowArrowAtContract(SecondContractToComplete);
    const CPlayerDataDispatchersManager& dispatchers = *controller->PlayerData->Dispatchers;
    // Whoever has no coal left is not held there: the mine has more.
    co_await WaitUntil([&] {
        return IsShownInContractMenu(SecondContractToComplete) &&
               controller->PlayerData->Materials->HaveMaterial(EMaterialId::Coal, 1);
    });
    {
        const CDispatchMenusLock held(*this);
        PointAtSendableVehicle(ContractMenu());
        co_await WaitUntil([&] { return dispatchers.GetDispatcherAssignedTo(SecondContractToComplete) != nullptr; });
        HideTutorialHighlight();
    }
    HideArrow();
    SetTutorialState(ETutorialState::MaterialSentToContract);
    controller->ProcessTutorialState(false);
}

Routine CTutorialPhaseWorld2::ClaimReward() {
    const CPlayerDataContractsManager& contracts = *controller->PlayerData->Contracts;
    co_await WaitUntil([&] { return contracts.IsContractFullyTransported(SecondContractToComplete); });
    ShowArrowAtContract(SecondContractToComplete);
    co_await WaitUntil([&] { return contracts.IsStoryContractFinished(SecondContractToComplete); });
    HideArrow();
    SetTutorialState(ETutorialState::SecondContractClaimed);
    controller->ProcessTutorialState(false);
}

} // namespace tramvik
