#include "tutorial/main/TutorialControllerCity.h"

#include "city/factories/FactoryNameTagManager.h"
#include "city/factories/IndustrialZoneController.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "menus/contracts/ContractsMenu.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryMaterial.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

/// While it lives, the player's data is not checked against the server's.
class CValidationPause final {
public:
    CValidationPause() { CServerHits::Client().AddValidationBlock(this); }
    ~CValidationPause() {
        if (CServerHits::Exists() && CServerHits::Current().ServerClient) {
            CServerHits::Client().RemoveValidationBlock(this);
        }
    }
    CValidationPause(const CValidationPause&) = delete;
    CValidationPause& operator=(const CValidationPause&) = delete;
};

} // namespace

CTutorialControllerCity::CTutorialControllerCity() : CTutorialControllerBase("TutorialCity") {}

CTutorialControllerCity::~CTutorialControllerCity() = default;

void CTutorialControllerCity::Construct(CIndustrialZoneController& factories, CFactoryNameTagManager& nameTags,
                                        CMenuManagerCity& cityMenus, CMovement& cameraMovement) {
    IndustrialZoneController = factories;
    FactoryNameTagManager = nameTags;
    MenuManagerCity = cityMenus;
    Movement = cameraMovement;
}

void CTutorialControllerCity::Initialize() {
    CTutorialControllerBase::Initialize();
    if (PlayerData->Progress->TutorialState() == ETutorialState::Done) {
        return;
    }
    phase1 = std::make_unique<CTutorialPhaseCity1>(*this);
    // The loading screen still covers the city.
    GameModeManager->OnGameModeChange += Bind(this, [this] {
        if (IsDue()) {
            Movement->SetCameraWorldPosition(phase1->SmelterPosition());
        }
    });
    CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, [this] { ProcessTutorialState(true); });
}

bool CTutorialControllerCity::IsDue() const {
    return GameModeManager->ActiveGameMode() == EGameMode::City &&
           PlayerData->Progress->TutorialState() < ETutorialState::Done;
}

void CTutorialControllerCity::ProcessTutorialState(bool /*isInitialSet*/) {
    if (IsDue()) {
        phase1->Start();
    }
}

Vec3 CTutorialPhaseCity1::SmelterPosition() const {
    return controller->IndustrialZoneController->GetFactoryPosition(FactoryId);
}

Routine CTutorialPhaseCity1::MakeSteel() {
    const int smelterLevel = CConfigStatic::Factories().GetFactory(FactoryId)->UnlockLevel;
    CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    // Whoever comes before the smelter is built may look around like any other player.
    co_await WaitUntil([&] { return progress.HasReached(smelterLevel); });
    const CMenuManagerCity& menus = *controller->MenuManagerCity;
    if (menus.IsFactoryMenuHeldByTutorial()) {
        co_await WaitWhile([&] { return menus.IsFactoryMenuHeldByTutorial(); });
        // The lesson about building ends with a description.
        co_await WaitSeconds(1);
        co_await ScreenIsFree();
    }
    const CInputLock busy("TutorialSteel");
    progress.AddTutorialLock(busy);
    co_await OpenFactory();
    if (progress.TutorialState() < ETutorialState::MaterialInProduction) {
        // The server gives the parts for the first order together with it, so until it has answered, the two differ.
        const CValidationPause pause;
        do {
            co_await StartProduction();
            co_await OpenFactory();
        } while (progress.TutorialState() < ETutorialState::MaterialInProduction);
    }
    co_await CollectSteel();
    co_await ShowContracts();
}

bool CTutorialPhaseCity1::IsAtSmelter() const {
    return StateOf(ECityMenuId::Factories) == EMenuState::Opened && Menu().CurrentFactory->BuildingId() == FactoryId;
}

Routine CTutorialPhaseCity1::OpenFactory() {
    if (IsAtSmelter()) {
        co_return;
    }
    const CFactoryNameTagManager& tags = *controller->FactoryNameTagManager;
    controller->Movement->MoveToWorldPosition(SmelterPosition());
    co_await WaitUntil([&] { return tags.GetNameTagTutorialRectTransform(FactoryId) != nullptr; });
    PointOut(*tags.GetNameTagTutorialRectTransform(FactoryId), "Tutorial.Arrow.OpenFactory", 0.7f);
    // Something else may have led the player to another factory.
    co_await WaitUntil([this] { return IsAtSmelter(); });
    HideTutorialHighlight();
}

Routine CTutorialPhaseCity1::StartProduction() {
    controller->PlayerData->Factories->TopUpFirstOrder(FactoryId);
    chosenRecipe.Reset();
    Menu().OnMaterialButtonStateChanged += Bind(this, &CTutorialPhaseCity1::OnRecipeChosen);
    PointOut(Menu().GetFirstFactoryItem(), "Tutorial.Arrow.StartFactoryProduction", 0.3f);
    co_await WaitUntil([this] { return chosenRecipe || !IsAtSmelter(); });
    if (IsAtSmelter()) {
        // The whole card stays lit, since it says how much will be made in what time.
        controller->TooltipsPool->ClearAllTooltips();
        controller->TooltipsPool->PointAt(chosenRecipe->ConfirmButtonTransform());
    }
    const auto hasOrdered = [this] { return Factory().IsAnythingInQueue() || Factory().IsThereAnythingToClaim(); };
    co_await WaitUntil([&] { return hasOrdered() || !IsAtSmelter(); });
    Menu().OnMaterialButtonStateChanged -= Bind(this, &CTutorialPhaseCity1::OnRecipeChosen);
    HideTutorialHighlight();
    if (!hasOrdered()) {
        co_return;
    }
    SetTutorialState(ETutorialState::MaterialInProduction);
    const CTapsHeld ordering(*this, "TutorialOrder");
    co_await WaitWhile([] { return CServerHits::Client().IsBusy(); });
}

void CTutorialPhaseCity1::OnRecipeChosen(CUiMenuFactoryMaterial& recipe, bool /*isChosen*/) {
    chosenRecipe = recipe;
}

Routine CTutorialPhaseCity1::CollectSteel() {
    if (!Factory().IsThereAnythingToClaim()) {
        PointOut(Menu().SpeedupButtonTransform(), "Tutorial.Arrow.SpeedupFactoryProduction", 2.5f);
        co_await WaitUntil([this] { return Factory().IsThereAnythingToClaim(); });
    }
    PointOut(Menu().GetFirstCompletedMaterial(), "Tutorial.Arrow.MoveMaterialToWarehouse", 1.2f);
    co_await WaitWhile([this] { return Factory().IsThereAnythingToClaim(); });
    SetTutorialState(ETutorialState::Done);
    PointOut(Menu().ExitButtonTransform(), "Tutorial.Arrow.GoBackToCity", 2);
    co_await Closing(ECityMenuId::Factories);
    HideTutorialHighlight();
    co_await Closed(ECityMenuId::Factories);
}

Routine CTutorialPhaseCity1::ShowContracts() {
    co_await Say("Tutorial.LookAtContracts");
    CloseCommentator();
    PointOut(controller->MainMenu->ButtonRect(EMainMenuButton::Contracts), "Tutorial.Arrow.AllContracts");
    co_await Opening(EGlobalMenuId::Contracts);
    HideTutorialHighlight();
    co_await WhileOpen(EGlobalMenuId::Contracts, PointOutNextContract());
}

Routine CTutorialPhaseCity1::PointOutNextContract() {
    constexpr auto Next = EStoryContract::Region1_NuclearPlantAccident;
    co_await Opened(EGlobalMenuId::Contracts);
    co_await WaitFrame();
    const auto& menu = *controller->MenuManagerGlobal->GetMenu<CContractsMenu>(EGlobalMenuId::Contracts);
    const auto contract = controller->PlayerData->Contracts->GetStoryContract(Next);
    // Whoever came to the city early still has others to finish before it.
    if (RectTransform* card = menu.GetContractTransform(Next); card && contract && contract->Story.IsUnlocked) {
        PointOut(*card, "Tutorial.Arrow.ClickOnContract", 1.1f);
        co_await WaitUntil([this] { return controller->GameModeManager->IsLoading(); });
    }
}

CUiMenuFactory& CTutorialPhaseCity1::Menu() const {
    return *controller->MenuManagerCity->GetMenu<CUiMenuFactory>(ECityMenuId::Factories);
}

CPlayerDataFactoryDecorator& CTutorialPhaseCity1::Factory() const {
    return controller->PlayerData->Factories->GetOrAddFactory(FactoryId);
}

} // namespace tramvik
