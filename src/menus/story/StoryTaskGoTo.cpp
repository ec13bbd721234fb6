/*
 * Turns the requirement of a story task into the go-to object that leads the player to where it
 * can be done. One switch on the requirement's kind picks the go-to class and its flags; a few
 * cases also use the region or contract stored in the requirement, and one asks the player's data.
 * Nothing is opened here: the caller gets the object, or null, and decides what to do with it.
 */
#include "menus/story/StoryTaskGoTo.h"

#include "config/story/StoryProgressionTask.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToRequests.h"
#include "ui/goto/GoToShop.h"

namespace tramvik {

// Where a setter is chained, its result is what gets returned. It therefore has to convert to
// GoToDataPtr and keep the object alive, since the pointer from make_shared is a temporary that
// ends with the statement.
GoToDataPtr GoToOfStoryTask(const CStoryProgressionRequirement& requirement, const CPlayerDataManagerFacade& player) {
    using enum EStoryProgressionRequirement;
    using std::make_shared;
    using BuildingFlag = CGoToBuilding::EBuildingFlag;
    // The three box tasks share the Vehicles tab of the shop and differ in the flag alone, even
    // the one for special items.
    const auto toBoxes = [](CGoToShop::ESpecialFlag boxes) {
        return make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles, boxes);
    };

    switch (requirement.Requirement) {
    case ClearWasteDumps:
        return make_shared<CGoToWasteObject>(true);
    // Both kinds lead to the same place: the go-to asks for any vehicle to upgrade and does not
    // carry the maximum level along.
    case UpgradeAnyVehicle:
    case UpgradeVehicleToMaxLevel:
        return make_shared<CGoToVehicle>(CGoToVehicle::ESpecialFlag::UpgradeAnyVehicle);
    case EvolveVehicle:
        return make_shared<CGoToVehicle>(CGoToVehicle::ESpecialFlag::EvolveAnyVehicle);
    case CompleteDailyChallenge:
        return make_shared<CGoToChallenges>(EGoToSource::StoryProgression, EChallengeId::None);

    case CompleteCasualContract:
        return make_shared<CGoToContracts>(EContractType::Casual);
    // Same contract type as the case above, narrowed to the region that the task names. That field
    // is read for this kind alone.
    case CompleteCasualContractInSpecificRegion:
        return make_shared<CGoToContracts>(EContractType::Casual)->SetRegion(requirement.Region);
    case CompleteVipContract:
        return make_shared<CGoToContracts>(EContractType::Vip);
    case CompleteStoryContract:
        return make_shared<CGoToContracts>(EContractType::Story);
    // Unlike the plain story case, this passes the contract's id, so that the one contract can be
    // singled out.
    case CompleteConcreteStoryContract:
        return make_shared<CGoToContracts>(EContractType::Story)->SetPulseSpecific(requirement.ContractId);
    case DiscardContract:
        return make_shared<CGoToContracts>()->SetPulseDiscard();

    // Names no building and lets the flag describe what is wanted, whereas the next case names one
    // building and needs no flag.
    case BuyBaseEconomyBuilding:
        return make_shared<CGoToBuilding>()->SetGoToBuildingsMenu(EBuildingsMenuTab::Economy, ECityBuildingId::None,
                                                                  BuildingFlag::BasicBuilding);
    case BuildConstructionOffice:
        return make_shared<CGoToBuilding>()->SetGoToBuildingsMenu(EBuildingsMenuTab::Basic,
                                                                  ECityBuildingId::BuildingOffice);
    case UpgradeAnyEconomyOrSupportBuilding:
        return make_shared<CGoToBuilding>()->SetGoToSpecial(BuildingFlag::EconomyOrSupportWithUpgrade);
    case UpgradeVehicleBuilding:
        return make_shared<CGoToBuilding>()->SetGoToSpecial(BuildingFlag::TransportBuilding);
    case DispatchHyperloop:
        return make_shared<CGoToBuilding>()->SetGoToSpecial(BuildingFlag::Hyperloop);
    case UpgradeFactory:
        return make_shared<CGoToBuilding>()->SetGoToFactorySpecial(
            CGoToBuilding::CGoToFactory::ESpecialFlag::UpgradeFactorySlot);
    // The task does not say which factory, so the mail factory is the fixed choice.
    case MakeMaterialInFactory:
        return make_shared<CGoToBuilding>()->SetGoToFactoryHighlightAnythingCompletedOrCanBeMade(
            EFactoryBuildingId::MailFactory);
    case MergeEvolutionItem:
        return make_shared<CGoToBuilding>()->SetGoToWorkshop(EMaterialId::None);

    case RemoveMaterial:
        return make_shared<CGoToWarehouse>()->SetPulseDestroyButtons();
    case ReachWarehouseCapacity:
        return make_shared<CGoToWarehouse>()->SetShowUpgradeMenu(false);
    case ReachPopulation:
        return make_shared<CGoToCityHall>(CGoToCityHall::ESpecialFlag::ReachPopulation);
    case GainSilverCoins:
        return make_shared<CGoToCityHall>(CGoToCityHall::ESpecialFlag::CollectCoins);
    case BuyFreeLand:
        return make_shared<CGoToBuyFreeLand>();

    case OpenVehicleBox:
        return toBoxes(CGoToShop::ESpecialFlag::ShowBasicVehicleBoxes);
    case OpenSpecialItemBox:
        return toBoxes(CGoToShop::ESpecialFlag::SpecialItemBox);
    case OpenCrateFromPreviousRegion:
        return toBoxes(CGoToShop::ESpecialFlag::BoxFromPreviousRegion);
    // The one case that reads the player's data, because the dispatcher to show depends on which
    // permanent one is next for sale. The braces make a list with that single entry.
    case BuyDispatcher:
        return make_shared<CGoToShop>()->SetGoToDispatchers(
            {player.Dispatchers->NextDispatcherForSale(EDispatcherType::Permanent)});
    case BuyItemFromLeagueShop:
        return make_shared<CGoToLeague>(CGoToLeague::EGoToFlag::ShopAllItems);
    // A kind without a case above ends up here, also one added to the enum later. Callers
    // therefore have to check for null before they use the result.
    default:
        return nullptr;
    }
}

} // namespace tramvik
