#include "navigation/handlers/GoToHandlerWorkshop.h"

#include "city/GameModeControllerCity.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "navigation/GoToController.h"
#include "navigation/handlers/GoToHandlerBuilding.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

bool NamesAnItem(const std::vector<EMaterialId>& items) {
    return !items.empty() && items.front() != EMaterialId::None;
}

/// Idle first, then the higher level.
auto WorkshopRank(const CPlayerDataBuildingDecorator& workshop) {
    return std::pair(!workshop.IsUpgradeRunning(), workshop.Level());
}

} // namespace

std::shared_ptr<CPlayerDataBuildingDecorator>
CWorkshopBuildingProvider::TryGetWorkshopBuilding(const CPlayerDataManagerFacade& player,
                                                  const CGoToBuilding::CGoToWorkshop& target) {
    const CConfigStaticMerging& merging = CConfigStatic::Merging();
    const std::vector<EMaterialId>& items = target.EvolutionPanelItemsToPulse;
    const EMaterialId wanted =
        NamesAnItem(items) ? merging.GetEvolutionItemOneTierHigher(items.front()) : EMaterialId::None;
    const auto isWanted = [&](EMaterialId merged) { return wanted == EMaterialId::None || merged == wanted; };
    const auto canServe = [&](EMaterialId merged) {
        return isWanted(merged) || (items.size() > 1 && merging.GetStarsCount(merged) == merging.GetStarsCount(wanted));
    };

    const auto workshops = player.City->GetBuildingsById(ECityBuildingId::Workshop);
    std::shared_ptr<CPlayerDataBuildingDecorator> best;
    for (const auto& workshop : workshops) {
        const auto merge = player.Evolution->GetRunningMerge(workshop->Uid());
        if (workshop->IsInStash() || workshop->IsReadyForLevelUp() || !workshop->IsConnectedToHighway() ||
            (merge && !canServe(merge->ItemToEvolve()))) {
            continue;
        }
        if (merge && merge->CurrentState == EMergeState::Collect && isWanted(merge->ItemToEvolve())) {
            return workshop;
        }
        if (!best || WorkshopRank(*workshop) > WorkshopRank(*best)) {
            best = workshop;
        }
    }
    return best || workshops.empty() ? best : workshops.front();
}

void CGoToHandlerWorkshop::Process(const RequestPtr& request) {
    const auto* target = request->Target<CGoToBuilding::CGoToWorkshop>();
    if (!target) {
        throw Exception("The request does not lead to a workshop");
    }
    if (CityMenus().IsMenuActive(ECityMenuId::BuildingDetail) &&
        BuildingDetail().DataConfig().Id() == ECityBuildingId::Workshop) {
        GlobalMenus().CloseAllMenus();
        HighlightOnMenuActive(target->EvolutionPanelItemsToPulse, true);
        InvokeOnCompleteAction();
        return;
    }

    const auto workshop = CWorkshopBuildingProvider::TryGetWorkshopBuilding(Player(), *target);
    if (!workshop || workshop->IsInStash()) {
        CloseAllMenus();
        CBuildingsMenuFallback::TryPulseBuildingInBuildingsMenu(*goToController, request->TabIndex, request->Building);
        InvokeOnCompleteAction();
    } else if (workshop->IsUpgradeRunning() || workshop->IsReadyForLevelUp()) {
        Refuse("BuildingDetail.Tab.Workshop.Merge.UpgradeInProgress");
    } else {
        ExecuteRoutine(GoToWorkshop(workshop, target->EvolutionPanelItemsToPulse));
    }
}

Routine CGoToHandlerWorkshop::GoToWorkshop(std::shared_ptr<CPlayerDataBuildingDecorator> workshop,
                                           std::vector<EMaterialId> items) {
    CloseAllMenus();
    co_await CCameraMovementHelper::GoToBuilding(City().CameraMovement, workshop->CenteredPos());
    if (!workshop->IsConnectedToHighway()) {
        Refuse("BuildingStateNameTag.Error");
        co_return;
    }
    if (!NamesAnItem(items)) {
        items = {SuggestedItem(workshop->Uid())};
    }
    BuildingDetail().SetSelectedItemInWorkshop(items.front());
    CityMenus().OpenWorkshopMenu(workshop->Uid(), true);
    co_await WaitForOpening(ECityMenuId::BuildingDetail);
    HighlightOnMenuActive(items, false);
    InvokeOnCompleteAction();
}

EMaterialId CGoToHandlerWorkshop::SuggestedItem(int workshopUid) const {
    const auto merge = Player().Evolution->GetRunningMerge(workshopUid);
    return merge && merge->CurrentState != EMergeState::Done
               ? CConfigStatic::Merging().GetEvolutionItemOneTierLower(merge->ItemToEvolve())
               : Player().Evolution->GetItemThatCanBeMerged();
}

void CGoToHandlerWorkshop::HighlightOnMenuActive(const std::vector<EMaterialId>& items, bool doInterval) {
    CMenuBuildingDetail& menu = BuildingDetail();
    if (!menu.IsActive()) {
        return;
    }
    if (menu.ActiveTab() != EBuildingDetailTabId::Workshop) {
        menu.ActivateTab(EBuildingDetailTabId::Workshop);
    }
    menu.DoHighlightItemsToMergeInWorkshop(items, true, doInterval);
}

} // namespace tramvik
