#include "navigation/handlers/GoToHandlerWatchAd.h"

#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/AdType.h"
#include "ui/ads/AdsAccessibilityManager.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToRequests.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

EAdType CGoToHandlerWatchAd::GetTarget() const {
    using enum EAdType;
    constexpr EAdType OrderedTargets[] = {CityHallClaim,
                                          TradeCenter,
                                          BuySpecialItemCityExpansions,
                                          BuySpecialItemBuildingsUpgrade,
                                          BuySpecialItemVehicleRepair,
                                          BuySpecialItemWarehouseIncrease,
                                          CrateOpening,
                                          LuckyWheel,
                                          TreasureJourney,
                                          ContainerReward,
                                          DispatcherJacob,
                                          FactorySpeedup,
                                          LeaguePassDoubleReward,
                                          TransportPassDoubleReward,
                                          LiveEventPassDoubleReward};
    const auto* found = std::ranges::find_if(OrderedTargets, [this](EAdType target) {
        return goToController->AdsAccessibilityManager->IsAccessible(target);
    });
    return found == std::end(OrderedTargets) ? None : *found;
}

void CGoToHandlerWatchAd::Process(const RequestPtr& request) {
    const EAdType target = GetTarget();
    if (target == EAdType::None) {
        return Refuse("GoTo.WatchAnyAd.NotAvailable");
    }
    if (target == EAdType::CityHallClaim && !IsGameModeActive(EGameMode::City)) {
        return SwitchGameMode(EGameMode::City, request);
    }
    CloseMenusExceptOf(target);
    if (const GoToDataPtr forwarded = RequestFor(target)) {
        BackToGoToController(forwarded, request->Source);
    } else {
        OpenMenuOf(target);
        InvokeOnCompleteAction();
    }
}

void CGoToHandlerWatchAd::CloseMenusExceptOf(EAdType target) {
    if (target == EAdType::TransportPassDoubleReward) {
        // Whoever asks in the pass itself stays there.
        GlobalMenus().CloseAllMenusExcept(EGlobalMenuId::TransportPass);
    } else if (target != EAdType::LiveEventPassDoubleReward) {
        GlobalMenus().CloseAllMenus();
    }
    if (target != EAdType::TransportPassDoubleReward && IsGameModeActive(EGameMode::City)) {
        CityMenus().CloseAllMenus();
    }
}

GoToDataPtr CGoToHandlerWatchAd::RequestFor(EAdType target) const {
    using enum EAdType;
    using std::make_shared;
    using ShopFlag = CGoToShop::ESpecialFlag;

    switch (target) {
    case CityHallClaim:
        return make_shared<CGoToCityHall>(CGoToCityHall::ESpecialFlag::CollectCoins);
    case TradeCenter:
        return make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::AdOffer, ETradeOfferTabId::None);
    case BuySpecialItemCityExpansions:
        return make_shared<CGoToBuyFreeLand>()->SetWatchAd();
    case BuySpecialItemBuildingsUpgrade:
        return make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::BuildingWithMissingMaterial);
    case BuySpecialItemVehicleRepair:
        return make_shared<CGoToVehicle>(CGoToVehicle::ESpecialFlag::RepairAnyVehicle);
    case BuySpecialItemWarehouseIncrease:
        return make_shared<CGoToWarehouse>()->SetShowUpgradeMenu(/*pointAtAdButtons=*/true);
    case CrateOpening:
        return make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles, ShopFlag::ShowFreeScrewsBox);
    case TreasureJourney:
        return make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::BestOffer, ShopFlag::TreasureJourney);
    case ContainerReward:
        return make_shared<CGoToWasteObject>(/*findWasteDump=*/false);
    case DispatcherJacob:
        return make_shared<CGoToShop>()->SetGoToDispatchers({EDispatcher::Jacob});
    case FactorySpeedup: {
        Nullable<CPlayerDataFactoryDecorator> factory;
        Player().Factories->CanSpeedupMaterialInAnyFactory(factory);
        return make_shared<CGoToBuilding>()->SetGoToFactoryPointAtSpeedupButtons(
            factory->BuildingId(), CGoToBuilding::CGoToFactory::EPointAtButtons::AdSpeedup);
    }
    case LeaguePassDoubleReward:
        return make_shared<CGoToLeague>(CGoToLeague::EGoToFlag::FreeDoubleReward);
    default:
        return nullptr;
    }
}

void CGoToHandlerWatchAd::OpenMenuOf(EAdType target) {
    if (target == EAdType::LuckyWheel) {
        OpenLuckyWheel();
    } else if (target == EAdType::TransportPassDoubleReward) {
        auto& pass = *Ref(GlobalMenus().GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass));
        pass.ForcePopUpPremium(false);
        GlobalMenus().OpenTransportPass(/*goToChallenges=*/false, /*goToRewards=*/true);
        pass.GoToFirstAd();
    } else {
        auto& event = *Ref(GlobalMenus().GetMenu<CMenuLiveEvent>(EGlobalMenuId::LiveEvent));
        event.DoNotPopUpPremium();
        event.TryForceOpenTab(EMenuLiveEventTab::Rewards);
        event.GoToFirstAd();
        GlobalMenus().OpenLiveEventMenu();
    }
}

} // namespace tramvik
