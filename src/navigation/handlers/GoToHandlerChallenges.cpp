#include "navigation/handlers/GoToHandlerChallenges.h"

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "navigation/GoToController.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToShop.h"
#include "ui/widgets/effects/PulseController.h"

namespace tramvik {

namespace {

using std::make_shared;

GoToDataPtr ToVehicleShop(CGoToShop::ESpecialFlag flag) {
    return make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles, flag);
}

GoToDataPtr ToBuilding(CGoToBuilding::EBuildingFlag flag) {
    return make_shared<CGoToBuilding>()->SetGoToSpecial(flag);
}

/// Null for a challenge that no single request serves.
GoToDataPtr RequestFor(const CGoToChallenges& challenge) {
    using enum EChallengeId;
    using BuildingFlag = CGoToBuilding::EBuildingFlag;
    using ShopFlag = CGoToShop::ESpecialFlag;
    using VehicleFlag = CGoToVehicle::ESpecialFlag;

    switch (challenge.Id) {
    case CompleteAnyContract:
        return make_shared<CGoToContracts>()->SetGoToAnyOpenContract();
    case UpgradeAnyVehicle:
        return make_shared<CGoToVehicle>(VehicleFlag::UpgradeAnyVehicle);
    case ClaimNewLevel:
        return make_shared<CGoToContracts>()->SetShowRequiredXp();
    case WatchAd:
        return make_shared<CGoToAnyAd>(challenge.Source);
    case IncreasePopulation:
    case UpgradeAnyEconomyOrSupportBuilding:
        return ToBuilding(BuildingFlag::EconomyOrSupportWithUpgrade);
    case CompleteAllDailyChallenges:
    case CompleteAnyDailyChallenge:
        return make_shared<CGoToTransportPass>()->SetCompleteChallenge();
    case ClaimNewVehicle:
    case OpenVehicleCrate:
        return ToVehicleShop(ShopFlag::ShowAllVehicleBoxes);
    case CompleteCasualContract:
        return make_shared<CGoToContracts>(EContractType::Casual);
    case ClaimTransportPassReward:
        return make_shared<CGoToTransportPass>()->SetClaimReward();
    case ClaimOfferFromTradeCenter:
        return make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::AnyOffer, ETradeOfferTabId::Shop);
    case UseAnySpeedup:
        return make_shared<CGoToAnySpeedUp>(challenge.Source);
    case UpgradeWarehouse:
        return make_shared<CGoToWarehouse>()->SetShowUpgradeMenu(false);
    case RemoveWasteDump:
        return make_shared<CGoToWasteObject>(true);
    case ClaimMaterialMail:
        return ToBuilding(BuildingFlag::BuildingWithMail);
    case ClaimCityHallCoinsReward:
        return make_shared<CGoToCityHall>(CGoToCityHall::ESpecialFlag::CollectCoins);
    case CompleteVipContract:
        return make_shared<CGoToContracts>(EContractType::Vip);
    case DispatchHyperloop:
        return ToBuilding(BuildingFlag::Hyperloop);
    case EvolveVehicle:
        return make_shared<CGoToVehicle>(VehicleFlag::EvolveAnyVehicle);
    case MergeEvolutionItem:
        return make_shared<CGoToBuilding>()->SetGoToWorkshop(EMaterialId::None);
    case DiscardContract:
        return make_shared<CGoToContracts>()->SetPulseDiscard();
    case CompleteLeagueContract:
        return make_shared<CGoToContracts>(EContractType::League);
    case OpenAnyBoxOfScrews:
        return ToVehicleShop(ShopFlag::ShowAnyBoxOfScrews);
    case OpenWasteContainer:
        return make_shared<CGoToWasteObject>(false);
    case SpendSilverKeys:
        return make_shared<CGoToShop>()
            ->SetGoToSpecial(EShopMenuTab::Vehicles, ShopFlag::ShowBasicVehicleBoxes)
            ->SetMustHaveCurrency();
    case GetTwoStarEvolutionItem:
        return make_shared<CGoToBuilding>()->SetGoToWorkshop(CConfigStatic::Merging().GetItems(1));
    case BuyLeagueItem:
        return make_shared<CGoToLeague>(CGoToLeague::EGoToFlag::ShopAllItems);
    case CompleteEventChallenges:
        return make_shared<CGoToLiveEvent>()->SetChallenges();
    case CollectCargoTerminalMaterial:
        return make_shared<CGotoCargoTerminalForClaimMaterialMenu>();
    default:
        return nullptr;
    }
}

} // namespace

void CGoToHandlerChallenges::Process(const RequestPtr& request) {
    if (request->Id == EChallengeId::None) {
        ProcessAnyChallenge(request);
    } else if (const GoToDataPtr served = RequestFor(*request)) {
        BackToGoToController(served, request->Source);
    } else if (request->Id == EChallengeId::ClearHiddenOffer) {
        ProcessClearHiddenOffer(request->Source);
    } else if (request->Id == EChallengeId::SpinWholeLuckyWheel || request->Id == EChallengeId::SpinOneLuckyWheel) {
        ProcessLuckyWheel();
    } else {
        Refuse("GoTo.NotImplemented");
    }
}

void CGoToHandlerChallenges::ProcessLuckyWheel() {
    if (!Player().Progress->HasReached(CConfigStaticLuckyWheel::UnlockLevel)) {
        Refuse("Factory.UnlocksAt", Tr("LuckyWheel.Title"), CConfigStaticLuckyWheel::UnlockLevel);
        return;
    }
    CloseAllMenus();
    OpenLuckyWheel();
    InvokeOnCompleteAction();
}

void CGoToHandlerChallenges::ProcessAnyChallenge(const RequestPtr& request) {
    if (!Player().TransportPass->TransportPassUnlocked()) {
        goToController->PulseController->Pulse(EPulseTarget::Level);
        Refuse("Challenges.NotAvailable", CConfigStaticTransportPass::UnlockLevelTransportPass);
    } else if (!IsGameModeActive(EGameMode::City)) {
        SwitchGameMode(EGameMode::City, request);
    } else {
        CloseAllMenus();
        BackToGoToController(make_shared<CGoToTransportPass>()->SetCompleteChallenge(), request->Source);
    }
}

void CGoToHandlerChallenges::ProcessClearHiddenOffer(const CGoToSource& source) {
    ECityBuildingType type{};
    if (!Player().Store->AllSpecialOffersSeen()) {
        BackToGoToController(make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::BestOffer,
                                                                      CGoToShop::ESpecialFlag::ClearHiddenOffer),
                             source);
    } else if (Player().City->DailyBuildings->IsAnyBuildingOfferNotRevealed(type)) {
        const EBuildingsMenuTab tab =
            type == ECityBuildingType::Economy ? EBuildingsMenuTab::Economy : EBuildingsMenuTab::Support;
        BackToGoToController(make_shared<CGoToBuilding>()->SetGoToBuildingsMenu(
                                 tab, ECityBuildingId::None, CGoToBuilding::EBuildingFlag::RevealHidden),
                             source);
    } else {
        Refuse("BuildingsMenu.DailyBuildingOffer.AllRevealed");
    }
}

} // namespace tramvik
