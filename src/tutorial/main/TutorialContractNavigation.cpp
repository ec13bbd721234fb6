/*
 * Guides the player through three story contracts, from fetching the material to delivering it.
 * Navigate looks at the game once a frame, takes the first unfinished contract, and lets its
 * helpers set the arrows, highlights and analytics steps to match. The helpers remember what they
 * showed last, so repeated calls change nothing until the situation does. Two spoken parts,
 * IntroduceCoal and HintAtCoal, hold up that loop while they run.
 */
#include "tutorial/main/TutorialContractNavigation.h"

#include "menus/dispatch/DispatchForContractMenu.h"
#include "menus/dispatch/DispatchForMaterialMenu.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "menus/needmore/NeedMoreResourcesMenu.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/hud/statusbar/WarehouseMaterialDetail.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

namespace {

// The order is the order of guidance, as NextContract takes the first one that is not finished.
constexpr std::array ContractsToHighlight{EStoryContract::Region1_CoalForWaterPurifier,
                                          EStoryContract::Region1_IronOreMineFix,
                                          EStoryContract::Region1_BuildingInfrastructure02};

} // namespace

CTutorialContractNavigation::CTutorialContractNavigation(CTutorialControllerWorld& owner)
    : CTutorialPhaseWorld(owner), vehicleArrows(*owner.TooltipsPool) {}

EStoryContract CTutorialContractNavigation::NextContract() const {
    const auto isLeft = [&](EStoryContract story) {
        return !controller->PlayerData->Contracts->IsStoryContractFinished(story);
    };
    // Searches from the front each time, so contracts finished out of turn are skipped: with the
    // first and third done, the second is next.
    const auto next = std::ranges::find_if(ContractsToHighlight, isLeft);
    return next == ContractsToHighlight.end() ? EStoryContract::None : *next;
}

int CTutorialContractNavigation::RemainingAmount(EStoryContract story) const {
    return StoryContract(story)->RemainingMaterialAmount();
}

// What is still to be obtained, counting loads on their way as if they were here. With 50
// remaining and 30 owned or incoming it is 20; with 60 it is -10, so callers test for more than 0.
int CTutorialContractNavigation::MissingAmount(EStoryContract story) const {
    const EMaterialId material = StoryContract(story)->MaterialToTransport();
    return RemainingAmount(story) - controller->PlayerData->Materials->GetOwnedOrIncomingMaterialValue(material);
}

CNeedMoreResourcesMenu& CTutorialContractNavigation::NeedMoreMenu() const {
    // The menu has to be built already. Both callers make sure of that, by waiting for it to open
    // or by checking its state.
    return *controller->MenuManagerGlobal->GetMenu<CNeedMoreResourcesMenu>(EGlobalMenuId::NeedMoreResources);
}

Routine CTutorialContractNavigation::IntroduceCoal() {
    co_await ScreenIsFree();
    // Cleared only after the wait, so guidance that is started over while the screen is still busy
    // tries the introduction again. After this line it is not repeated.
    introducesCoal = false;
    const auto contract = StoryContract(EStoryContract::Region1_CoalForWaterPurifier);
    // Her lines are for a contract not yet begun. Once any material has been delivered, or if
    // there is no such contract, they are left out.
    if (!contract || contract->RemainingMaterialAmount() != contract->InitialMaterialAmount()) {
        co_return;
    }
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazWaterPurifierNeedsMoreCole1);
    co_await Say("Tutorial.SendCoal4");
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress2::ShowDevazWaterPurifierNeedsMoreCole2);
    co_await Say("Tutorial.SendCoal5");
    CloseCommentator();
}

Routine CTutorialContractNavigation::Navigate() {
    if (introducesCoal) {
        co_await IntroduceCoal();
    }
    for (EStoryContract story = NextContract(); story != EStoryContract::None; story = NextContract()) {
        // The helpers read the contract without a check, so while there is none they are passed
        // over and the next frame looks again.
        if (StoryContract(story)) {
            if (story == EStoryContract::Region1_IronOreMineFix) {
                // Awaited on each pass, but it returns at once unless the hint is due. While it
                // runs, the updates below stand still.
                co_await HintAtCoal(story);
            }
            PointTheWay(story);
            ReportWayToMaterial(story);
            UpdateArrow(story);
            UpdateArrowAtCompletedDispatchersButton(story);
        }
        // Stands outside the condition, since without it the loop would spin without end while the
        // contract is not there.
        co_await WaitFrame();
    }
    HideArrow();
}

Routine CTutorialContractNavigation::HintAtCoal(EStoryContract story) {
    using Step = EFirstTimeGameProgress2;
    // Asked anew each frame. The state is only advanced at the end of the hint, so one that is
    // broken off earlier can come due again.
    const bool isDue = controller->PlayerData->Progress->TutorialState() <= ETutorialState::TrainClaimed &&
                       IsShownInContractMenu(story) && MissingAmount(story) > 0;
    if (!isDue) {
        co_return;
    }
    // Clears the arrows and sets pointedAt to null. The highlights below bypass that memory, and
    // with an old target left in it, PointOnceAt would later take that target as still shown and
    // do nothing.
    PointOnceAt(nullptr);
    // Held as a local through all the waits, to the end of the routine.
    const CDispatchMenusLock held(*this);
    // Each highlight is set before the line spoken about it, and replaces the one before: first
    // the material, then the stock in the status bar, then the button for more.
    ShowTutorialHighlight(ContractMenu().MaterialForContractRect());
    CAnalytics::FirstTimeGameProgress(Step::ShowDevazYouNeedCoal1);
    co_await Say("Tutorial.NeedCoalForIronOre1");
    ShowTutorialHighlight(RectOf(controller->MainMenu->StatusBar->WarehouseHUD->MaterialDetail()));
    CAnalytics::FirstTimeGameProgress(Step::ShowDevazYouNeedCoal2);
    co_await Say("Tutorial.NeedCoalForIronOre2");
    ShowTutorialHighlight(ContractMenu().GetMoreMaterialsButton());
    CAnalytics::FirstTimeGameProgress(Step::ShowDevazYouNeedCoal3);
    co_await Say("Tutorial.NeedCoalForIronOre3");
    CloseCommentator();

    PointOut(ContractMenu().GetMoreMaterialsButton());
    // The factory button belongs to the menu that opens now, so it can only be looked up after
    // this wait.
    co_await Opening(EGlobalMenuId::NeedMoreResources);
    CAnalytics::FirstTimeGameProgress(Step::ClickGetMoreInIronOreMineFix);
    PointOut(NeedMoreMenu().GoToFactoryButton(), {}, 0.2f);
    // Only the highlighted button can be tapped, so the closing of the menu is reported as a tap
    // on it.
    co_await Closing(EGlobalMenuId::NeedMoreResources);
    CAnalytics::FirstTimeGameProgress(Step::ClickGoToMaterialCoalMine);
    HideTutorialHighlight();
    // Comes last, once the player has really set off for the material.
    SetTutorialState(ETutorialState::MaterialToIronOrePassed);
}

void CTutorialContractNavigation::PointTheWay(EStoryContract story) {
    const bool lacksMaterial = MissingAmount(story) > 0;
    // Enough is owned or on its way, but not one unit is here. With 40 remaining, none in stock
    // and 40 incoming, nothing is missing and there is nothing to send, so nothing is pointed at.
    const bool awaitsLoads = !lacksMaterial && !controller->PlayerData->Materials->HaveMaterial(
                                                   StoryContract(story)->MaterialToTransport(), 1);
    // The menus are tested in a fixed order, and the first that is open decides: the one for more
    // resources, then the one at the mine, then the contract's own.
    if (StateOf(EGlobalMenuId::NeedMoreResources) == EMenuState::Opened) {
        PointOnceAt(&NeedMoreMenu().GoToFactoryButton());
    } else if (StateOf(EWorldMenuId::DispatchForMaterial) == EMenuState::Opened) {
        // It lets nobody go before there is enough for the iron mine, too.
        lacksMaterial || !MaterialMenu().CanBeClosed()
            ? PointAtVehicles(MaterialMenu())
            : PointOnceAt(&MaterialMenu().ExitButtonRect(), "Tutorial.Arrow.GoBackToWorld");
    } else if (!IsShownInContractMenu(story) || RemainingAmount(story) == 0 || awaitsLoads) {
        PointOnceAt(nullptr);
    } else if (lacksMaterial) {
        PointOnceAt(&ContractMenu().GetMoreMaterialsButton());
    } else {
        PointAtVehicles(ContractMenu());
    }
}

void CTutorialContractNavigation::ReportWayToMaterial(EStoryContract story) {
    using Step = EFirstTimeGameProgress2;
    if (story == EStoryContract::Region1_BuildingInfrastructure02 &&
        StateOf(EGlobalMenuId::NeedMoreResources) == EMenuState::Opened) {
        CAnalytics::FirstTimeGameProgress(Step::ClickGetMoreInBuildingInfrastructure02);
    }
    const bool isAtMine = StateOf(EWorldMenuId::DispatchForMaterial) == EMenuState::Opened;
    // Goes on only in the frame in which the mine's menu opens or closes; in all others the state
    // equals the remembered one.
    if (std::exchange(wasAtMine, isAtMine) == isAtMine) {
        return;
    }
    // Only who came this way counts.
    const Step last = CAnalytics::FirstTimeGameProgressValue2();
    // The last reported step tells which way the player came. After ClickGoToMaterialCoalMine,
    // leaving reports ClickExitCoalMine; after any step not named here, nothing is reported.
    if (isAtMine && last == Step::ClickGetMoreInBuildingInfrastructure02) {
        CAnalytics::FirstTimeGameProgress(Step::ClickGoToMaterialIronOre);
    } else if (!isAtMine && last == Step::ClickGoToMaterialCoalMine) {
        CAnalytics::FirstTimeGameProgress(Step::ClickExitCoalMine);
    } else if (!isAtMine && last == Step::ClickGoToMaterialIronOre) {
        CAnalytics::FirstTimeGameProgress(Step::ClickExitIronMine);
    }
}

void CTutorialContractNavigation::PointOnceAt(RectTransform* target, std::string_view captionKey) {
    // Called every frame, so the same target again does nothing, even with another caption. The
    // exchange comes first because pointing at vehicles leaves pointedAt null: a call with nullptr
    // after that must still get through to clear their arrows.
    if (!std::exchange(pointsAtVehicles, false) && pointedAt == target) {
        return;
    }
    vehicleArrows.UnBind();
    HideTutorialHighlight();
    pointedAt = target;
    // A caption needs a target, which is dereferenced here. Only a captioned target gets PointOut,
    // which also darkens the rest of the screen.
    if (!captionKey.empty()) {
        PointOut(*target, captionKey);
    } else if (target) {
        controller->TooltipsPool->PointAt(*target);
    }
}

void CTutorialContractNavigation::PointAtVehicles(CDispatchMenuBaseBase& menu) {
    // Clears the single pointer once, on the change to vehicles. The flag is set after the call,
    // since PointOnceAt resets it.
    if (!pointsAtVehicles) {
        PointOnceAt(nullptr);
        pointsAtVehicles = true;
    }
    std::vector<EVehicleId> free;
    for (const auto& item : menu.GetAllVehicleCells()) {
        // Cells without a card are passed over, and so are vehicles that are not free, as those
        // cannot be sent.
        if (item->Card() && item->Card()->VehicleState() == EVehicleState::Free) {
            free.push_back(item->VehicleId());
        }
    }
    // Bind returns early for an unchanged list, so this can run every frame. When a vehicle is
    // sent off, the list differs and the arrows are set anew.
    vehicleArrows.Bind(menu, free);
}

void CTutorialContractNavigation::UpdateArrow(EStoryContract story) {
    constexpr float Delay = 1;
    const CPlayerDataManagerFacade& player = *controller->PlayerData;
    // With 40 remaining, 10 in stock and 30 incoming, the player can neither deliver all nor needs
    // more, so the arrow stays away. With only 20 incoming, 10 are missing and it shows. At 0
    // remaining it waits until everything has been transported.
    const int remaining = RemainingAmount(story);
    const bool canDeliver = player.Materials->HaveMaterial(StoryContract(story)->MaterialToTransport(), remaining);
    // What is being fetched must come home first.
    const bool canAct =
        remaining > 0 ? canDeliver || MissingAmount(story) > 0 : player.Contracts->IsContractFullyTransported(story);
    const bool isOpen = controller->World->jumpToWorldController->CanOpenContractInTutorial(*StoryContract(story));
    const EStoryContract wanted = canAct && isOpen ? story : EStoryContract::None;
    // Acts only on a change, so that the delayed arrow is not started again every frame.
    if (std::exchange(shownByArrow, wanted) == wanted) {
        return;
    }
    wanted == story ? ShowArrowAtContract(story, Delay) : HideArrow();
}

// Points at the dispatchers button while a finished vehicle holds a load to collect and the stock
// does not cover the contract. This arrow has a pool of its own, so clearing it leaves the other
// arrows alone, and IsActive serves as the memory of whether it is shown.
void CTutorialContractNavigation::UpdateArrowAtCompletedDispatchersButton(EStoryContract story) {
    const CPlayerDataManagerFacade& player = *controller->PlayerData;
    CTutorialTextTooltipsPoolBase& pool = *controller->TooltipsPoolForDispatchers;
    const bool needsLoad =
        !player.Materials->HaveMaterial(StoryContract(story)->MaterialToTransport(), RemainingAmount(story));
    // A fullscreen menu of either manager, global or world, takes the arrow away until it is
    // closed.
    const bool isMapFree = !controller->MenuManagerGlobal->IsAnyFullscreenMenuOpened() &&
                           !controller->World->MenuManagerWorld->IsAnyFullscreenMenuOpened();
    const bool isWanted = needsLoad && isMapFree && player.Dispatchers->IsAnyVehicleReadyForCollect();
    if (isWanted && !pool.IsActive()) {
        pool.PointAt(controller->MainMenu->ButtonRect(EMainMenuButton::Dispatchers));
    } else if (!isWanted && pool.IsActive()) {
        pool.ClearAllTooltips();
    }
}

} // namespace tramvik
