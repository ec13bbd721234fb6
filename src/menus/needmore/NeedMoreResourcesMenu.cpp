#include "menus/needmore/NeedMoreResourcesMenu.h"

#include "art/kit/Kit.h"
#include "city/GameModeControllerCity.h"
#include "city/factories/IndustrialZoneController.h"
#include "city/input/CityCollisionDetection.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/SpecialItemType.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/cityhall/CityHallMenuButtonMail.h"
#include "menus/needmore/NeedMoreCargoTerminalButton.h"
#include "menus/needmore/NeedMoreResourcesMenuFactoryProduceContent.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/Image.h"
#include "platform/di/Container.h"
#include "platform/render/RenderFwd.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TutorialState.h"
#include "services/analytics/Analytics.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToShop.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "world/regions/JumpToWorldController.h"
#include "world/regions/RegionManager.h"

#include <algorithm>
#include <array>
#include <utility>

namespace tramvik {

void CNeedMoreResourcesMenu::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes, CMainMenu& menu,
                                       CMenuManagerGlobal& globalMenus) {
    facade = managers;
    gameModeManager = modes;
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
}

CMenuBase& CNeedMoreResourcesMenu::Init(CMenuManagerBase& menuManager) {
    facade->Materials->OnMaterialChanged.AddListener(
        Bind(this, [this](const CPlayerDataMaterialsManager::CMaterialChangeData& change) {
            CheckMaterialValue(change.Id, change.Amount);
        }));
    facade->Factories->OnFactoryStateChange.AddListener(
        Bind(this, [this](CPlayerDataFactoryDecorator&, const CFactoryDataPrototype&) {
            if (IsActive()) {
                Show(gotoContent, FindProducer());
                SetFactoryProduceContent();
            }
        }));
    payWithHcButton->EnableRefresh(true);
    const Action<> onClaimed = Bind(this, &CNeedMoreResourcesMenu::RefreshMaterialsStatus);
    claimAllMailsButton->Init(onClaimed);
    cargoTerminalButton->Init(onClaimed);
    factoryProduceContent->Init(onClaimed);
    return CMenuTramvikBase::Init(menuManager);
}

bool CNeedMoreResourcesMenu::CanBeClosedByEscape() const {
    return facade->Progress->TutorialState() > ETutorialState::TrainClaimed;
}

const CConfigStaticMaterialItem& CNeedMoreResourcesMenu::MaterialRow() const {
    return RequireRow(CConfigStatic::Materials().GetMaterial(Material()), Material());
}

bool CNeedMoreResourcesMenu::IsSpecialItem() const {
    return CConfigStatic::Materials().IsMaterialSpecialItem(Material());
}

bool CNeedMoreResourcesMenu::IsEvolutionItem() const {
    return CConfigStatic::Materials().IsMaterialEvolutionItem(Material());
}

bool CNeedMoreResourcesMenu::IsOneStarItem() const {
    return std::ranges::count(CConfigStaticMerging::OneStarEvolutionItems, Material()) > 0;
}

void CNeedMoreResourcesMenu::SetMenuData(CNeedMoreResourcesPrototype request, int totalCount) {
    requestData = std::move(request);
    totalCountNeedResources = totalCount;
    CAnalytics::GetMoreOpenMenu(Material(), requestData.MissingAmount);
    SetMissingMaterial();
    Show(gotoContent, FindProducer());
    Show(specialItemBoxContent, FindShop());
    Show(sourceOfSpecialItemsContent, FindSpecialSource());
    Show(claimMailContent, FindMail());
    SetMailButtons();
    getMoreContent->SetActive(std::ranges::any_of(
        std::array{&gotoContent, &specialItemBoxContent, &sourceOfSpecialItemsContent, &claimMailContent},
        [](const SSource* source) { return source->Line->IsActiveSelf(); }));
    cargoTerminalButton->TryShow(Material());
    SetFactoryProduceContent();
}

void CNeedMoreResourcesMenu::SetFactoryProduceContent() {
    // The terminal takes its place for a material that the world has too.
    const bool hasSite = CConfigStatic::WorldBuildings().GetBuildingByMaterial(Material()) != nullptr;
    if (hasSite && cargoTerminalButton->IsActive()) {
        factoryProduceContent->Hide();
    } else {
        factoryProduceContent->TryShow(Material());
    }
}

void CNeedMoreResourcesMenu::SetMissingMaterial() {
    const int missing = requestData.MissingAmount;
    materialIconWrapper->Set(Material());
    materialName->SetText(NameOf(Material()));
    resourcesAmountText->Object().SetActive(missing > 0);
    resourcesAmountText->SetText(Format("x{0}", missing));
    payWithHcButton->Object().SetActive(
        missing > 0 && facade->Progress->HasReached(CConfigStaticGame::ShowPaymentWithHcForMissingMaterialAfterLevel));
    if (missing > 0) {
        payWithHcButton->SetPrice(ECurrency::HardCurrency,
                                  facade->Materials->GetMissingMaterialPrice(Material(), missing, true));
    }
}

void CNeedMoreResourcesMenu::CheckMaterialValue(EMaterialId material, int change) {
    if (IsActive() && material == Material() && requestData.MissingAmount > 0) {
        requestData.MissingAmount = std::max(0, requestData.MissingAmount - change);
        SetMissingMaterial();
    }
}

void CNeedMoreResourcesMenu::RefreshMaterialsStatus() {
    const int need = totalCountNeedResources - facade->Materials->GetAmount(Material());
    if (need < 1) {
        QueuCloseThisMenu();
        return;
    }
    requestData.MissingAmount = need;
    SetMissingMaterial();
    SetFactoryProduceContent();
}

void CNeedMoreResourcesMenu::DoPayWithHc() {
    const int missing = requestData.MissingAmount;
    if (missing == 0) {
        return;
    }
    const int price = facade->Materials->GetMissingMaterialPrice(Material(), missing, true);
    if (!menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, price})) {
        return;
    }
    if (facade->Materials->RequestBuyMaterialForHc(Material(), missing, &RectOf(*materialIconWrapper), false, true,
                                                   &RectOf(*payWithHcButton)) == EMaterialsErrorState::EverythingOk) {
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        QueuCloseThisMenu();
    }
}

void CNeedMoreResourcesMenu::GoTo(const GoToDataPtr& destination) {
    SendGoTo(*this, destination, requestData.Source);
}

void CNeedMoreResourcesMenu::Show(SSource& line, std::optional<SOrigin> origin) {
    line.Line->SetActive(origin.has_value());
    if (!origin) {
        return;
    }
    line.Picture->SetSprite(origin->Picture);
    line.Text->SetText(origin->Text);
    auto& face = line.Button->Get<kit::ButtonFace>();
    const bool canPay = origin->Price && facade->Currency->HaveCurrency(*origin->Price);
    face.SetRole(canPay ? kit::Role::Confirm : kit::Role::Navigate);
    line.Origin = std::move(*origin);
}

auto CNeedMoreResourcesMenu::FindProducer() const -> std::optional<SOrigin> {
    const auto goTo = std::make_shared<CGoToBuilding>();
    if (IsEvolutionItem() && !IsOneStarItem()) {
        return SOrigin{SpriteOf(ECityBuildingId::Workshop), NameOf(ECityBuildingId::Workshop),
                       goTo->SetGoToWorkshop(CConfigStatic::Merging().GetEvolutionItemOneTierLower(Material()))};
    }
    const EFactoryBuildingId factory = CConfigStatic::Factories().GetFactoryThatCanMake(Material());
    const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(Material());
    if (factory != EFactoryBuildingId::None && (!site || facade->Materials->IsWorldBuildingLocked(site->Id) ||
                                                facade->Factories->IsMaterialReady(Material()))) {
        return SOrigin{SpriteOf(factory), NameOf(factory), goTo->SetGoToFactoryHighlightMaterial(factory, Material())};
    }
    if (site) {
        return SOrigin{SpriteOf(site->Id), NameOf(site->Id), nullptr};
    }
    return {};
}

auto CNeedMoreResourcesMenu::FindShop() const -> std::optional<SOrigin> {
    if (IsSpecialItem()) {
        return SOrigin{IconSprite("🎁"), Tr("NeedMoreResources.SpecialButton"),
                       std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::Vehicles,
                                                                     CGoToShop::ESpecialFlag::SpecialItemBox),
                       shop::InternalProduct(EProductId::SpecialItemBoxKeys).price};
    }
    if (IsEvolutionItem() && facade->Progress->LastSeenLevel() >= CConfigStaticVehicleEvolution::MinEvolutionLevel &&
        facade->League->IsEvolutionItemInShop(Material())) {
        return SOrigin{IconSprite("🏆"), Tr("NeedMoreResources.SpecialButton.LeagueShop"),
                       std::make_shared<CGoToLeague>(Material()),
                       facade->League->GetShopItem(Material(), false)->Price};
    }
    return {};
}

auto CNeedMoreResourcesMenu::FindSpecialSource() const -> std::optional<SOrigin> {
    const ESpecialItemType type = MaterialRow().SpecialItemType;
    if (type == ESpecialItemType::WarehouseIncreaseItem || type == ESpecialItemType::CityExpansionsItem) {
        return SOrigin{IconSprite("🚄"), Tr("Generic.Hyperloop"),
                       std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::Hyperloop)};
    }
    if (IsSpecialItem() || IsOneStarItem()) {
        return SOrigin{IconSprite("👑"), Tr("NeedMoreResources.VipContracts"),
                       std::make_shared<CGoToContracts>(EContractType::Vip)->SetPulseSpecific(type)};
    }
    return {};
}

auto CNeedMoreResourcesMenu::FindMail() const -> std::optional<SOrigin> {
    if (Material() != EMaterialId::Mail ||
        !facade->Progress->HasReached(CConfigStaticCityHall::ClaimMailFeatureLevelUnlock)) {
        return {};
    }
    return SOrigin{IconSprite("📬"), Tr("NeedMoreResources.Mail"),
                   std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::BuildingWithMail)};
}

void CNeedMoreResourcesMenu::SetMailButtons() {
    if (Material() != EMaterialId::Mail) {
        return;
    }
    const bool isInCity = static_cast<bool>(mainMenu->MenuManagerCity);
    claimMailContent.Button->SetActive(!isInCity);
    claimAllMailsButton->SetActive(isInCity);
}

void CNeedMoreResourcesMenu::JumpToShopAndShowSpecialItemBox() {
    QueuCloseThisMenu();
    GoTo(specialItemBoxContent.Origin.GoTo);
}

void CNeedMoreResourcesMenu::GoToSpecialItemSource() {
    GoTo(sourceOfSpecialItemsContent.Origin.GoTo);
}

void CNeedMoreResourcesMenu::GoToMail() {
    SendGoTo(*this, claimMailContent.Origin.GoTo);
}

void CNeedMoreResourcesMenu::OnGoToFactory(EFactoryBuildingId buildingId) {
    if (!isProcessingAction && IsStayingInCity()) {
        StartRoutine(MoveToFactory(buildingId, Material()));
    }
}

bool CNeedMoreResourcesMenu::IsStayingInCity() const {
    return gameModeManager->ActiveGameMode() == EGameMode::City && !gameModeManager->IsLoading();
}

Routine CNeedMoreResourcesMenu::MoveToFactory(EFactoryBuildingId buildingId, EMaterialId material) {
    const Ref<CGameModeControllerCity> city =
        gameModeManager->TryGetGameModeController<CGameModeControllerCity>(EGameMode::City);
    Container& services = *Container::Of(city->Object().GetScene());
    const Ref<CCityCollisionDetection> taps = services.Resolve<CCityCollisionDetection>();
    const Vec3 position = services.Resolve<CIndustrialZoneController>().GetFactoryPosition(buildingId);

    isProcessingAction = true;
    mainMenu->InputBlocker->AddLock(inputLock);
    taps->AddInputLock(inputLock);
    city->NameTagManager->AddInputLock(inputLock);
    city->MenuManagerCity->CloseAllMenus();
    menuManagerGlobal->CloseAllMenus();
    co_await CCameraMovementHelper::GoToBuilding(city->CameraMovement, position);

    if (IsStayingInCity()) {
        city->MenuManagerCity->OpenFactoryMenu(buildingId, material, EFactoryOpenSource::GoTo);
    }
    if (city) {
        city->NameTagManager->RemoveInputLock(inputLock);
        taps->RemoveInputLock(inputLock);
    }
    mainMenu->InputBlocker->RemoveLock(inputLock);
    isProcessingAction = false;
}

void CNeedMoreResourcesMenu::OnGoToButtonClick() {
    if (isProcessingAction) {
        return;
    }
    DoMoveToBuilding();
    if (IsActive()) {
        QueuCloseThisMenu();
    }
}

void CNeedMoreResourcesMenu::DoMoveToBuilding() {
    const GoToDataPtr destination = gotoContent.Origin.GoTo;
    const int unlockLevel = MaterialRow().UnlockLevel;
    if (IsEvolutionItem()) {
        GoTo(destination);
    } else if (facade->Progress->LastSeenLevel() < unlockLevel) {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(Material()), unlockLevel);
    } else if (facade->Progress->TutorialState() >= ETutorialState::Done &&
               facade->Dispatchers->IsAnyVehicleGoingForMaterial(Material(), true)) {
        GoTo(std::make_shared<CGoToDispatchers>(Material()));
    } else {
        menuManagerGlobal->CloseWarehouseMenu();
        OnJumpToFactoryClicked.Invoke();
        destination ? GoTo(destination) : MoveIntoWorld();
    }
}

void CNeedMoreResourcesMenu::MoveIntoWorld() {
    CAnalytics::MovePlayerTo(requestData.Source.GetSource(), "Resources", Format("{0}", Material()));
    const ERegion region = MaterialRow().Region;
    const EGameMode mode = gameModeManager->ActiveGameMode();
    if (mode == EGameMode::World) {
        Container& world = *Container::Of(mainMenu->MenuManagerWorld->Object().GetScene());
        if (world.Resolve<CRegionManager>().IsRegionActive(region)) {
            world.Resolve<CJumpToWorldController>().MoveToBuilding(Material());
            return;
        }
    } else if (mode == EGameMode::City && mainMenu->MenuManagerCity) {
        mainMenu->MenuManagerCity->KillAllMenus();
    }
    menuManagerGlobal->KillAllMenus();
    if (const Action<> onMove = std::exchange(requestData.onMoveToOtherGameMode, {})) {
        onMove();
    }
    gameModeManager->LoadGameMode(EGameMode::World,
                                  std::make_shared<CGameModeDataWorld>()->SetRegion(region)->SetMaterial(Material()));
}

} // namespace tramvik
