#include "navigation/handlers/GoToHandlerBuilding.h"

#include "city/GameModeControllerCity.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "city/structures/HyperloopController.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "engine/logging/Debug.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/buildings/BuildingsMenu.h"
#include "menus/hyperloop/HyperloopMenu.h"
#include "navigation/GoToController.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

namespace {

CBuildingsMenu& CatalogueOf(CMenuManagerCity& menus) {
    return *Ref(menus.GetMenu<CBuildingsMenu>(ECityMenuId::Buildings));
}

void OpenCatalogue(CMenuManagerCity& menus, EBuildingsMenuTab tab, ECityBuildingId buildingToPulse) {
    menus.OpenBuildingsMenu(tab);
    if (buildingToPulse != ECityBuildingId::None) {
        CatalogueOf(menus).PulseBuilding(buildingToPulse);
    }
}

Routine OpenCatalogueAfterGlobalMenus(Ref<CGoToController> goTo, EBuildingsMenuTab tab, ECityBuildingId building) {
    co_await WaitUntil([goTo] { return goTo->MenuManagerGlobal->OpenedMenus().empty(); });
    OpenCatalogue(*goTo->MainMenu->MenuManagerCity, tab, building);
}

} // namespace

EBuildingsMenuTab CBuildingsMenuFallback::TabOf(ECityBuildingType type) {
    return type == ECityBuildingType::Economy   ? EBuildingsMenuTab::Economy
           : type == ECityBuildingType::Support ? EBuildingsMenuTab::Support
                                                : EBuildingsMenuTab::Basic;
}

void CBuildingsMenuFallback::TryPulseBuildingInBuildingsMenu(CGoToController& controller,
                                                             EBuildingsMenuTab buildingsTab,
                                                             ECityBuildingId buildingId) {
    controller.ExecuteRoutine(OpenCatalogueAfterGlobalMenus(controller, buildingsTab, buildingId));
}

void CGoToHandlerBuilding::Process(const RequestPtr& request) {
    if (request->Target<CGoToBuilding::CGoToFactory>()) {
        PassTo(factoryBuildings, request);
    } else if (!Player().City->IsCityAvailable()) {
        goToController->PulseController->Pulse(EPulseTarget::Level);
        Refuse("City.NotAvailable", CConfigStaticCityBuildings::BuildingsMenuUnlockLevel);
    } else if (request->SpecialFlag == CGoToBuilding::EBuildingFlag::BuildingWithMail) {
        ProcessBuildingWithMail(request);
    } else if (CheckIfActualGameMode(EGameMode::City, request)) {
        ProcessInCity(request);
    }
}

void CGoToHandlerBuilding::ProcessInCity(const RequestPtr& request) {
    using enum CGoToBuilding::EBuildingFlag;
    switch (request->SpecialFlag) {
    case EconomyOrSupportWithUpgrade:
        return ProcessEconomyOrSupportBuildingUpgrade();
    case TransportBuilding:
        return ProcessVehicleBuilding();
    case Hyperloop:
        return ProcessHyperloop();
    case BasicBuilding:
        return ProcessBasicBuilding(request);
    case SpeedupBuildingUpgrade:
        return GoToBuilding(Player().City->GetAnyBuildingInProgress());
    case BuildingWithMissingMaterial:
        return ProcessBuildingWithMissingMaterial();
    case AnyRecyclingCenter:
        return ProcessRecyclationCenter();
    default:
        return request->TabIndex == EBuildingsMenuTab::None
                   ? GoToBuilding(Player().City->GetBuilding(request->Building))
                   : ProcessBuildingsMenu(*request);
    }
}

void CGoToHandlerBuilding::ProcessBuildingWithMail(const RequestPtr& request) {
    if (!TryGetCityModeController()) {
        ShowCityDescription();
        return;
    }
    CCityBuildingPackageManager& packages = *InCity<CCityBuildingManager>().PackageManager;
    packages.UpdateBuildingPackages();
    const bool cityHallHasMail =
        Player().Progress->LastSeenLevel() >= CConfigStaticCityHall::ClaimMailFeatureLevelUnlock &&
        (packages.IsAnyBuildingReadyToClaim() || packages.CanGetBonusMail());
    const int buildingUid = packages.GetBuildingWithAvailablePackage();
    if (!cityHallHasMail && buildingUid == 0) {
        ShowCityDescription();
    } else if (!CheckIfActualGameMode(EGameMode::City, request)) {
        return;
    } else if (cityHallHasMail) {
        BackToGoToController(std::make_shared<CGoToCityHall>(CGoToCityHall::ESpecialFlag::CollectMail));
    } else {
        GoToBuilding(Player().City->GetBuilding(buildingUid), false);
    }
}

void CGoToHandlerBuilding::ShowCityDescription() {
    if (GlobalMenus().IsMenuActiveOrInQueue(EGlobalMenuId::NeedMoreResources)) {
        GlobalMenus().CloseMenu(EGlobalMenuId::NeedMoreResources);
    }
    GlobalMenus().OpenDescriptionMenu(EMenuDescriptionId::CityBuilding);
    InvokeOnCompleteAction();
}

void CGoToHandlerBuilding::ProcessEconomyOrSupportBuildingUpgrade() {
    const BuildingTypes types{ECityBuildingType::Economy, ECityBuildingType::Support};
    const CPlayerDataCityManager& city = *Player().City;
    if (const BuildingPtr finished = city.GetAnyBuildingReadyToClaimLevelUp(types)) {
        GoToBuilding(finished);
        return;
    }
    if (city.IsMaxBuilderLimitReached()) {
        Refuse("Buildings.MaxBuilderLimit", city.GetMaxActiveBuilders());
        return;
    }
    if (const BuildingPtr lowest = city.GetBuildingForUpgradeLeastUpgraded(types)) {
        GoToBuilding(lowest, true, types);
        return;
    }

    const CConfigStaticCityBuildingsLevel& limits = CConfigStatic::CityBuildingsLevel();
    for (const CConfigStaticCityBuildingItem& row : CConfigStatic::CityBuildings().GetAllBuildings()) {
        if (Contains(types, row.Type) &&
            city.GetBuildingCount(row.Id) < limits.GetBuildingCountOnLevel(row.Id, Player().Progress->Level())) {
            ExecuteRoutine(OnGoToBuildingMenu(CBuildingsMenuFallback::TabOf(row.Type), row.Id, {}));
            return;
        }
    }
    Refuse("GoToButton.NoBuildingUpgradeAvailable");
}

void CGoToHandlerBuilding::ProcessVehicleBuilding() {
    BuildingPtr lowest;
    for (const ECityBuildingId id : CConfigStaticCityBuildings::VehicleBuildings) {
        const BuildingPtr hub = Player().City->GetBuilding(id);
        if (hub && (!lowest || hub->Level() < lowest->Level())) {
            lowest = hub;
        }
    }
    if (!lowest) {
        CDebug::LogError("The city has no vehicle building to go to");
    }
    GoToBuilding(lowest);
}

void CGoToHandlerBuilding::ProcessHyperloop() {
    if (Player().Progress->HasReached(CConfigStaticHyperloop::MinHyperloopLevel)) {
        ExecuteRoutine(GoToHyperloop());
    } else {
        Refuse("Generic.UnlockAt", CConfigStaticHyperloop::MinHyperloopLevel);
    }
}

Routine CGoToHandlerBuilding::GoToHyperloop() {
    CloseAllMenus();
    co_await CCameraMovementHelper::GoToBuilding(City().CameraMovement,
                                                 InCity<CHyperloopController>().BuildingPosition());
    CityMenus().OpenHyperloopMenu();
    CityMenus().GetMenu<CHyperloopMenu>(ECityMenuId::Hyperloop)->HighlightDispatchButton();
    InvokeOnCompleteAction();
}

void CGoToHandlerBuilding::ProcessBasicBuilding(const RequestPtr& request) {
    if (request->Target<CGoToBuilding::CGoToWorkshop>()) {
        PassTo(workshop, request);
    } else if (const BuildingPtr building = Player().City->GetBuilding(request->Building)) {
        GoToBuilding(building);
    } else {
        CloseAllMenus();
        // Any of its tab will do where none is named.
        const auto* wanted = CConfigStatic::CityBuildings().GetBuilding(request->Building);
        const EBuildingsMenuTab tab = wanted ? CBuildingsMenuFallback::TabOf(wanted->Type) : request->TabIndex;
        CBuildingsMenuFallback::TryPulseBuildingInBuildingsMenu(*goToController, tab, request->Building);
        InvokeOnCompleteAction();
    }
}

void CGoToHandlerBuilding::ProcessBuildingWithMissingMaterial() {
    if (const BuildingPtr building = Player().City->GetBuildingWithMissingMaterial(true)) {
        ExecuteRoutine(PointAtMissingMaterial(building));
    } else {
        InvokeOnCompleteAction();
    }
}

Routine CGoToHandlerBuilding::PointAtMissingMaterial(BuildingPtr building) {
    CloseAllMenus();
    co_await CCameraMovementHelper::GoToBuilding(City().CameraMovement, building->CenteredPos());
    CityMenus().OpenBuildingUpgradeMenu(building->Uid());
    co_await WaitForOpening(ECityMenuId::BuildingDetail);
    if (BuildingDetail().IsActive()) {
        BuildingDetail().DoPointAtAdButtonOfMissingMaterial();
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerBuilding::ProcessRecyclationCenter() {
    const std::vector kinds{ECityBuildingId::RecyclingCenter, ECityBuildingId::RecyclingCenterPremium};
    BuildingPtr upgradeable;
    BuildingPtr stashed;
    for (const ECityBuildingId id : kinds) {
        for (const BuildingPtr& center : Player().City->GetBuildingsById(id)) {
            upgradeable = center->CanBeUpgraded() ? center : upgradeable;
            stashed = center->IsInStash() ? center : stashed;
        }
    }
    if (upgradeable && !upgradeable->IsInStash()) {
        GoToBuilding(upgradeable);
        return;
    }
    CloseAllMenus();
    CityMenus().OpenBuildingsMenu(stashed ? EBuildingsMenuTab::Inventory : EBuildingsMenuTab::Basic);
    CatalogueOf(CityMenus()).PulseBuildings(kinds);
    InvokeOnCompleteAction();
}

void CGoToHandlerBuilding::ProcessBuildingsMenu(const CGoToBuilding& request) {
    CloseAllMenus();
    OpenCatalogue(CityMenus(), request.TabIndex, request.Building);
    if (request.SpecialFlag == CGoToBuilding::EBuildingFlag::RevealHidden) {
        CatalogueOf(CityMenus()).HighlightHiddenOffer(ToUnderlying(request.TabIndex));
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerBuilding::GoToBuilding(const BuildingPtr& building, bool openBuildingMenu, BuildingTypes types) {
    if (building) {
        ExecuteRoutine(OnGoToBuildingOrBuildingsMenu(building, openBuildingMenu, std::move(types)));
    } else {
        InvokeOnCompleteAction();
    }
}

Routine CGoToHandlerBuilding::OnGoToBuildingOrBuildingsMenu(BuildingPtr building, bool openBuildingMenu,
                                                            BuildingTypes types) {
    if (building->IsInStash()) {
        const ECityBuildingId toPulse = types.empty() ? building->Id() : ECityBuildingId::None;
        co_await OnGoToBuildingMenu(EBuildingsMenuTab::Inventory, toPulse, types);
        co_return;
    }
    CloseAllMenus();
    co_await CCameraMovementHelper::GoToBuilding(City().CameraMovement, building->CenteredPos());
    if (openBuildingMenu && !building->IsReadyForLevelUp()) {
        co_await OpenBuildingUpgradeMenu(building);
        co_return;
    }

    const auto& buildings = InCity<CCityBuildingManager>();
    if (RectTransform* tag = openBuildingMenu ? buildings.GetBuildingApprovalNameTagRectTransform(building->Uid())
                                              : buildings.GetBuildingStateNameTagRectTransform(building->Uid())) {
        goToController->HintArrowController->ShowAt(*tag, EArrowDirection::Down,
                                                    openBuildingMenu ? tag->Height() / 2 : 0);
    }
    InvokeOnCompleteAction();
}

Routine CGoToHandlerBuilding::OnGoToBuildingMenu(EBuildingsMenuTab tab, ECityBuildingId buildingToPulse,
                                                 BuildingTypes typesToPulse) {
    CloseAllMenus();
    co_await WaitSeconds(CCameraMovementHelper::MenusCloseTime);
    OpenCatalogue(CityMenus(), tab, buildingToPulse);
    if (!typesToPulse.empty()) {
        CatalogueOf(CityMenus()).PulseBuildings(typesToPulse);
    }
    InvokeOnCompleteAction();
}

Routine CGoToHandlerBuilding::OpenBuildingUpgradeMenu(BuildingPtr building) {
    if (!building->IsConnectedToHighway()) {
        Refuse("BuildingStateNameTag.Error");
        co_return;
    }
    CityMenus().OpenBuildingUpgradeMenu(building->Uid());
    co_await WaitForOpening(ECityMenuId::BuildingDetail);
    if (BuildingDetail().IsActive()) {
        BuildingDetail().HighlightBuildingUpgradeButtons();
    }
    InvokeOnCompleteAction();
}

} // namespace tramvik
