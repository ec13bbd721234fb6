/*
 * Maps actions on story contracts to tutorial progress steps. Each derived class stands for one
 * kind of action and hands the base its own table, in which the base looks up the contract's story
 * id. The click class adds a condition on the player's materials. No record of sent steps is kept
 * here, so repeating an action reports its step again.
 */
#include "services/analytics/TutorialContractAnalytics.h"

#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

using Story = EStoryContract;
using Step = EFirstTimeGameProgress2;

void CTutorialContractEventsAnalyticsBase::ProcessContract(const CPlayerDataContractDecorator* contract) {
    // A null contract and a story without an entry both give a null step, and nothing is reported.
    if (const Step* step = contract ? contractsWhichTriggerEvents.Find(contract->Story.Id()) : nullptr) {
        CAnalytics::FirstTimeGameProgress(*step);
    }
}

// The iron ore contract is left out of this table because its click counts only under the
// condition in ProcessContract.
CTutorialContractClickAnalytics::CTutorialContractClickAnalytics(CPlayerDataMaterialsManager& materialsManager)
    : CTutorialContractEventsAnalyticsBase({
          {Story::Region1_RoadClosed, Step::ClickToRoadContract},
          {Story::Region1_BuildingInfrastructure01, Step::ClickBuildingInfrastructure01},
          {Story::Region1_BuildingInfrastructure02, Step::ClickBuildingInfrastructure02},
      }),
      materials(materialsManager) {}

void CTutorialContractClickAnalytics::ProcessContract(const CPlayerDataContractDecorator* contract) {
    // The click counts once the stock covers what is still to be delivered: with 30 remaining, a
    // stock of 30 reports the step and 29 does not.
    if (contract && contract->Story.Id() == Story::Region1_IronOreMineFix &&
        materials->GetAmount(contract->MaterialToTransport()) >= contract->RemainingMaterialAmount()) {
        CAnalytics::FirstTimeGameProgress(Step::ClickIronOreMineFix);
    }
    // Runs for every contract, null included, as the base checks for that. The iron ore contract
    // is not in the table, so it cannot report a second step here.
    CTutorialContractEventsAnalyticsBase::ProcessContract(contract);
}

CTutorialVehicleSendAnalytics::CTutorialVehicleSendAnalytics()
    : CTutorialContractEventsAnalyticsBase({
          {Story::Region1_RoadClosed, Step::ClickSendVehicleRoadContract},
          {Story::Region1_BuildingInfrastructure01, Step::ClickSendVehicleCoalForBuildingInfrastructure01},
      }) {}

// Covers the same two contracts as the vehicle choice, so that each choice step has its
// confirmation step.
CTutorialVehicleSendConfirmAnalytics::CTutorialVehicleSendConfirmAnalytics()
    : CTutorialContractEventsAnalyticsBase({
          {Story::Region1_RoadClosed, Step::ClickSendVehicleRoadContractConfirm},
          {Story::Region1_BuildingInfrastructure01, Step::ClickSendVehicleCoalForBuildingInfrastructure01Confirm},
      }) {}

CTutorialContractCompletedMenuSeenAnalytics::CTutorialContractCompletedMenuSeenAnalytics()
    : CTutorialContractEventsAnalyticsBase({
          {Story::Region1_RoadClosed, Step::ClickCollectRoadContractWorld},
      }) {}

// Here the iron ore contract is a plain table entry, since a claim needs no look at the stock.
CTutorialContractClaimAnalytics::CTutorialContractClaimAnalytics()
    : CTutorialContractEventsAnalyticsBase({
          {Story::Region1_RoadClosed, Step::ClickCollectRoadContractMenu},
          {Story::Region1_BuildingInfrastructure01, Step::ClickCollectVehicleCoalBuildingInfrastructure01},
          {Story::Region1_CoalForWaterPurifier, Step::ClickCollectCoalForWaterPurifierBContract},
          {Story::Region1_IronOreMineFix, Step::ClickCollectIronOreMineFix},
          {Story::Region1_BuildingInfrastructure02, Step::ClickCollectBuildingInfrastructure02},
      }) {}

} // namespace tramvik
