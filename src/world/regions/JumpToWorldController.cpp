#include "world/regions/JumpToWorldController.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/goto/GoToData.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/texts/TranslationUnlockAtLevel.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/BuildingControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/RegionManager.h"
#include "world/regions/WorldContractNameTagManager.h"
#include "world/story/StoryContractsManager.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float GlobalMenusCloseSeconds = 0.2f;
constexpr float BuildingMenuDelay = 0.3f;
constexpr float UnlockInputDelay = 0.5f;
/// A name tag this high has the camera all the way out, and this much further north.
constexpr float TallestAnchor = 100;
constexpr float TallestAnchorShift = 10;

bool IsDispatchSheet(const CMenuBase& menu) {
    return CMenuTramvikBase::IsMenu(menu, EWorldMenuId::DispatchForMaterial) ||
           CMenuTramvikBase::IsMenu(menu, EWorldMenuId::DispatchForContract);
}

const CConfigStaticWorldBuildingItem* SourceOf(EMaterialId material) {
    return CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
}

} // namespace

void CJumpToWorldController::Construct(CStoryContractsManager& stories, CWorldContractNameTagManager& nameTags,
                                       CPlayerDataManagerFacade& facade, CCameraEffectController& cameraEffects,
                                       CPulseController& pulses, CMainMenu& menu, CRegionManager& regions,
                                       CGameModeManager& modes) {
    storyContractsManager = stories;
    contractNameTagManager = nameTags;
    playerDataManagerFacade = facade;
    cameraEffectController = cameraEffects;
    pulseController = pulses;
    mainMenu = menu;
    regionManager = regions;
    gameModeManager = modes;
}

void CJumpToWorldController::Init(CGameModeControllerWorld& controller) {
    gameModeControllerWorld = controller;
    WorldMenus().OnMenuOpenEndCallback += Bind(this, &CJumpToWorldController::OnMenuOpened);
    WorldMenus().OnMenuClosedCallback += Bind(this, &CJumpToWorldController::OnMenuClosed);
    // No menu opens if a late answer brings a crate on the way.
    controller.OnGameModeDisabledEvent += Bind(this, &CJumpToWorldController::UnlockInputNow);
}

CMenuManagerWorld& CJumpToWorldController::WorldMenus() const {
    return *gameModeControllerWorld->MenuManagerWorld;
}

void CJumpToWorldController::HandleGoTo(const GameModeDataPtr& gameModeData) {
    const auto finish = [this, gameModeData] {
        if (gameModeData && gameModeData->GoToData) {
            SendGoTo(*this, gameModeData->GoToData);
            WorldMenus().OpenMaterialMenuIfNothingIsShown();
        } else {
            ShowSpecificWorldMenu(gameModeData);
        }
    };
    CBaseGame::Instance().LoadingScreen->AddActionToOneTimeExecuteOnLoadingDone(Bind(this, finish));
}

void CJumpToWorldController::ShowSpecificWorldMenu(const GameModeDataPtr& data) {
    const auto killMenusUnless = [this](EWorldMenuId wanted) {
        if (!WorldMenus().IsMenuActiveOrInQueue(wanted)) {
            WorldMenus().KillAllMenus();
        }
    };
    const auto* world = dynamic_cast<const CGameModeDataWorld*>(data.get());
    if (world && !world->ContractId.empty()) {
        killMenusUnless(EWorldMenuId::DispatchForContract);
        OnContractClickedInternal(world->ContractId, true, true);
    } else if (world && world->Material != EMaterialId::None) {
        killMenusUnless(EWorldMenuId::DispatchForMaterial);
        OnMaterialMenuItemButtonClicked(world->Material);
    } else if (cameraEffectController->IsProcessing()) {
        return;
    } else if (!WorldMenus().IsAnyFullscreenMenuOpened()) {
        WorldMenus().OpenMaterialMenuIfNothingIsShown();
    } else {
        WorldMenus().OpenMaterialMenu();
        gameModeControllerWorld->CameraMovement->ReturnToCachedZoom();
    }
}

void CJumpToWorldController::OnMaterialMenuItemButtonClicked(EMaterialId material) {
    if (const auto* source = SourceOf(material)) {
        OnGoToWorldBuilding(source->Id, ETrigger::Tap);
    }
}

void CJumpToWorldController::OnWorldBuildingClick(EWorldBuildingId worldBuildingId) {
    OnGoToWorldBuilding(worldBuildingId, ETrigger::Tap);
}

void CJumpToWorldController::MoveToBuilding(EMaterialId material) {
    const auto* source = SourceOf(material);
    if (!source) {
        return;
    }
    if (WorldMenus().IsAnyFullscreenMenuOpened()) {
        isLeavingSheet = WorldMenus().IsMenuActive(EWorldMenuId::DispatchForMaterial) ||
                         WorldMenus().IsMenuActive(EWorldMenuId::DispatchForContract);
        if (regionManager->IsRegionActive(source->Region)) {
            mainMenu->ButtonsLayout->AddButtonsLock(buttonsLock);
            LockInput();
        }
    }
    mainMenu->MenuManagerGlobal->CloseAllMenus();
    StartRoutine(MoveToBuildingAfterMenus(material));
}

Routine CJumpToWorldController::MoveToBuildingAfterMenus(EMaterialId material) {
    if (mainMenu->MenuManagerGlobal->OpenedMenus().size() > 1) {
        co_await WaitSeconds(GlobalMenusCloseSeconds);
    }
    const EWorldBuildingId building = SourceOf(material)->Id;
    if (!playerDataManagerFacade->Materials->IsWorldBuildingLocked(building)) {
        WorldMenus().CloseAllMenus();
    }
    OnGoToWorldBuilding(building, ETrigger::GoTo);
}

void CJumpToWorldController::OnGoToWorldBuilding(EWorldBuildingId worldBuildingId, ETrigger trigger) {
    const CConfigStaticWorldBuildingItem& config =
        RequireRow(CConfigStatic::WorldBuildings().GetBuilding(worldBuildingId), worldBuildingId);
    if (WorldMenus().IsAnyMenuOpenBlocked()) {
        UnlockInputNow();
        return;
    }
    if (OnWorldBuildingLocked(worldBuildingId, config.Region)) {
        EndMoveToBuilding();
        return;
    }
    if (trigger == ETrigger::Tap &&
        !playerDataManagerFacade->Progress->CanOpenDispatchMenuInTutorial(worldBuildingId)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Tutorial.Tooltip.CompleteTutorialFirst");
        return;
    }
    if (!regionManager->IsRegionActive(config.Region)) {
        UnlockInputNow();
        gameModeManager->LoadGameMode(EGameMode::World,
                                      std::make_shared<CGameModeDataWorld>()->SetMaterial(config.GeneratedMaterial));
        return;
    }

    LockInput();
    const CGameModeControllerWorld& world = *gameModeControllerWorld;
    world.CameraMovement->UpdateZoomInBoundingBox(0);
    world.CameraMovement->MoveToWorldPosition(world.BuildingsManager->GetBuilding(worldBuildingId)->GetPosition());
    if (trigger == ETrigger::GoTo) {
        StartRoutine(OpenBuildingAfterMenus(worldBuildingId));
    } else {
        OpenBuilding(worldBuildingId);
    }
}

Routine CJumpToWorldController::OpenBuildingAfterMenus(EWorldBuildingId worldBuildingId) {
    co_await WaitSeconds(BuildingMenuDelay);
    // A contract's sheet takes just as long to slide away, and would refuse the opening.
    while (WorldMenus().CurrentProcessingMenu()) {
        co_await WaitFrame();
    }
    OpenBuilding(worldBuildingId);
}

void CJumpToWorldController::OpenBuilding(EWorldBuildingId worldBuildingId) {
    CMenuManagerWorld& menus = WorldMenus();
    if (!menus.CanOpenDispatchForMaterialMenu() || !menus.HasMenu(EWorldMenuId::DispatchForMaterial)) {
        UnlockInputNow();
        return;
    }
    menus.OpenDispatchForMaterialMenu(worldBuildingId);
    UnlockInputIfOpen(EWorldMenuId::DispatchForMaterial);
}

void CJumpToWorldController::OpenContractMenu(const std::string& contractId, bool isClickedFromContractMenu) {
    if (WorldMenus().OpenDispatchForContractMenu(contractId, isClickedFromContractMenu)) {
        UnlockInputIfOpen(EWorldMenuId::DispatchForContract);
    } else {
        UnlockInputNow();
    }
}

void CJumpToWorldController::UnlockInputIfOpen(EWorldMenuId sheet) {
    const auto* menu = WorldMenus().GetExistingMenu<CMenuBase>(sheet);
    if (menu && menu->MenuState() == EMenuState::Opened) {
        UnlockInputNow();
    }
}

void CJumpToWorldController::OnMenuOpened(const CMenuBase& menu) {
    if (IsDispatchSheet(menu)) {
        UnlockInputNow();
    }
}

void CJumpToWorldController::OnMenuClosed(const CMenuBase& menu) {
    if (IsDispatchSheet(menu) && !isLeavingSheet) {
        UnlockInputNow();
    }
}

void CJumpToWorldController::EndMoveToBuilding() {
    mainMenu->ButtonsLayout->RemoveButtonsLock(buttonsLock);
    isLeavingSheet = false;
}

void CJumpToWorldController::OnContractMenuItemButtonClicked(std::string contractId) {
    OnContractClickedInternal(contractId, true, false);
}

void CJumpToWorldController::OnContractClicked(std::string contractId) {
    if (!contractId.empty() && !WorldMenus().IsMenuActive(EWorldMenuId::DispatchForContract) &&
        !WorldMenus().CurrentProcessingMenu() && !cameraEffectController->IsActive()) {
        OnContractClickedInternal(contractId, false, false);
    }
}

void CJumpToWorldController::OnContractClickedInternal(const std::string& contractId, bool isClickedFromContractMenu,
                                                       bool gameModeChanged) {
    CGameModeControllerWorld& world = *gameModeControllerWorld;
    CPlayerDataContractsManager& contracts = *playerDataManagerFacade->Contracts;
    const auto contract = contracts.GetContract(contractId);
    const Transform* anchor =
        contract ? world.ContractsPositionsManager->GetContractNameTagPosition(contract->ContractPosition()) : nullptr;
    if (!anchor) {
        goToWorldBuildingFromAnotherRegionOrCity = false;
        UnlockInputNow();
        WorldMenus().OpenMaterialMenuIfNothingIsShown();
        return;
    }
    if (!CanOpenContractInTutorial(*contract)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Tutorial.Tooltip.WaitForMaterials");
        return;
    }
    if (!contract->SeenContract()) {
        std::vector<std::string> seen{contractId};
        contracts.RequestSetContractAsSeen(seen);
    }
    LockInput();
    if (OnContractLocked(*contract)) {
        return;
    }

    const float zoom = std::clamp(anchor->Position().y / TallestAnchor, 0.0f, 1.0f);
    const Vec3 target = anchor->Position() + Vec3(0, 0, zoom * TallestAnchorShift);
    if (gameModeChanged) {
        world.CameraMovement->SetCameraWorldPosition(target);
    } else {
        world.CameraMovement->MoveToWorldPosition(target);
    }
    world.CameraMovement->UpdateZoomInBoundingBox(zoom);

    if (contract->Type() == EContractType::Story) {
        storyContractsManager->OnContractClick(contractId, isClickedFromContractMenu, gameModeChanged);
    } else {
        OpenContractMenu(contractId, isClickedFromContractMenu);
    }
}

bool CJumpToWorldController::CanOpenContractInTutorial(const Contract& contract) const {
    const CPlayerDataManagerFacade& managers = *playerDataManagerFacade;
    const int stock = managers.Materials->GetAmount(contract.MaterialToTransport());
    const int remaining = contract.RemainingMaterialAmount();
    // Whoever has sent for too little must be able to come and see what is missing.
    const bool isNothingToWaitFor =
        stock >= remaining ||
        stock + managers.Dispatchers->GetMaterialOnTheWay(contract.MaterialToTransport()) < remaining;
    if (contract.Story.Id() == EStoryContract::Region1_BuildingInfrastructure02) {
        return isNothingToWaitFor;
    }
    if (contract.Story.Id() != EStoryContract::Region1_IronOreMineFix) {
        return true;
    }
    switch (managers.Progress->TutorialState()) {
    case ETutorialState::TrainClaimed:
        return managers.Dispatchers->GetBusyDispatchers().empty() &&
               managers.Dispatchers->GetDispatchersWaitingToCollectMaterial().empty();
    case ETutorialState::MaterialToIronOrePassed:
        return isNothingToWaitFor;
    default:
        return true;
    }
}

bool CJumpToWorldController::OnContractLocked(const Contract& contract) {
    return contract.Type() == EContractType::Story &&
           OnStoryContractLocked(
               RequireRow(CConfigStatic::StoryContracts().GetStoryContract(contract.Story.Id()), contract.Story.Id()),
               EWorldBuildingId::None, contract.Region());
}

bool CJumpToWorldController::OnWorldBuildingLocked(EWorldBuildingId worldBuildingId, ERegion region) {
    const Story* story =
        CConfigStatic::StoryContracts().GetStoryContractWithFinalRewardAsWorldBuilding(worldBuildingId);
    return story && OnStoryContractLocked(*story, worldBuildingId, region);
}

bool CJumpToWorldController::OnStoryContractLocked(const Story& config, EWorldBuildingId worldBuilding,
                                                   ERegion region) {
    const CPlayerDataContractsManager& contracts = *playerDataManagerFacade->Contracts;
    const bool isWorldBuilding = worldBuilding != EWorldBuildingId::None;
    const bool isDependent = config.DependsOnContract != EStoryContract::None;
    const bool isLevelMissing = !playerDataManagerFacade->Progress->HasReached(config.GetUnlockLevel());
    const auto held = contracts.GetStoryContract(config.StoryContract);
    const auto refuse = [&](const Contract* required) {
        if (required) {
            PointAtRequiredContract(*required, worldBuilding, region);
        } else {
            FailContractLocked();
        }
        return true;
    };

    if (isDependent && !contracts.IsStoryContractFinished(config.DependsOnContract)) {
        const auto required = contracts.GetDependentContract(config.StoryContract);
        // While the earlier contract waits for a level, too, there is none to finish.
        if (required || !isLevelMissing) {
            return refuse(required.get());
        }
    }
    if (isDependent && held && isWorldBuilding) {
        return refuse(held.get());
    }
    if (isLevelMissing) {
        PulseRequiredLevel(config.GetUnlockLevel(), worldBuilding);
        return true;
    }
    if (isDependent || contracts.IsStoryContractFinished(config.StoryContract)) {
        return false;
    }
    if (held && !isWorldBuilding && !goToWorldBuildingFromAnotherRegionOrCity) {
        return false;
    }
    return refuse(held.get());
}

void CJumpToWorldController::PointAtRequiredContract(const Contract& required, EWorldBuildingId worldBuilding,
                                                     ERegion region) {
    if (regionManager->IsRegionActive(region)) {
        PulseRequiredContract(required);
        FailContractLocked();
        goToWorldBuildingFromAnotherRegionOrCity = false;
        return;
    }
    UnlockInputNow();
    goToWorldBuildingFromAnotherRegionOrCity |= worldBuilding != EWorldBuildingId::None;
    const auto data = std::make_shared<CGameModeDataWorld>()->SetRegion(region);
    gameModeManager->LoadGameMode(EGameMode::World, data->SetContract(required.Id(), required.ContractPosition()));
}

void CJumpToWorldController::PulseRequiredContract(const Contract& required) {
    const CGameModeControllerWorld& world = *gameModeControllerWorld;
    if (const Transform* anchor =
            world.ContractsPositionsManager->GetContractNameTagPosition(required.ContractPosition())) {
        world.CameraMovement->MoveToWorldPosition(anchor->Position());
    }
    contractNameTagManager->PulseContractNameTag(required.Id());
}

void CJumpToWorldController::PulseRequiredLevel(int level, EWorldBuildingId worldBuilding) {
    if (worldBuilding != EWorldBuildingId::None) {
        CTranslationUnlockAtLevel::ShowUnlockWorldBuildingTooltip(worldBuilding, *playerDataManagerFacade->Progress);
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NeedLevel", level);
    }
    CAudioController::Instance().PlayClipOnFailedButtonClick();
    pulseController->Pulse(EPulseTarget::Level);
    UnlockInputNow();
    WorldMenus().OpenMaterialMenu();
}

void CJumpToWorldController::FailContractLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("StoryContract.Locked");
    CAudioController::Instance().PlayClipOnFailedButtonClick();
    WorldMenus().OpenMaterialMenu();
    UnlockInputSoon();
}

void CJumpToWorldController::LockInput() {
    unlocking.Kill();
    gameModeControllerWorld->AddWorldInputLock(inputLock);
}

void CJumpToWorldController::UnlockInputSoon() {
    unlocking = tweens::DelayedCall(*this, UnlockInputDelay, Bind(this, &CJumpToWorldController::UnlockInputNow));
}

void CJumpToWorldController::UnlockInputNow() {
    unlocking.Kill();
    EndMoveToBuilding();
    gameModeControllerWorld->RemoveWorldInputLock(inputLock);
}

} // namespace tramvik
