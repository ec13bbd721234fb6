/*
 * Walks the player through the cargo terminal: the camera flies to the building, then one material
 * card and one vehicle slot are explained. The controller decides when the lesson is due, after
 * loading or when the unlock level is seen, and hands over to the phase, whose Teach runs the
 * parts in a fixed order. Each part leaves open the menu that the next one needs. The saved state
 * goes to Started once the screen is free and to Done after the last spoken line.
 */
#include "tutorial/features/TutorialControllerCargoTerminal.h"

#include "city/structures/CityCargoTerminalController.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "menus/cargoterminal/CargoTerminalMaterialCard.h"
#include "menus/cargoterminal/CargoTerminalMaterialsMenu.h"
#include "menus/cargoterminal/CargoTerminalSelectVehiclesMenu.h"
#include "navigation/arrows/SmartArrowsControllerCity.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCargoTerminal.h"
#include "tutorial/framework/StepsEnd.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/KeysCurrencyDisplay.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CTutorialControllerCargoTerminal::CTutorialControllerCargoTerminal()
    : CTutorialControllerBase("TutorialCargoTerminal"),
      cargoTerminalPhase(std::make_unique<CTutorialPhaseCargoTerminal>(*this)) {}

// The header declares the controller before the phase is a complete type, and unique_ptr needs the
// complete type to delete it, so the destructor is defined here.
CTutorialControllerCargoTerminal::~CTutorialControllerCargoTerminal() = default;

// Has to run before the lesson starts, because Teach and its parts use all four references.
void CTutorialControllerCargoTerminal::Construct(CCityCargoTerminalController& terminal, CMenuManagerCity& cityMenus,
                                                 CSmartArrowsControllerCity& smartArrows, CMovement& cameraMovement) {
    CargoTerminal = terminal;
    MenuManagerCity = cityMenus;
    SmartArrows = smartArrows;
    Movement = cameraMovement;
}

void CTutorialControllerCargoTerminal::Initialize() {
    CTutorialControllerBase::Initialize();
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    if (progress.TutorialStateCargoTerminal() != ETutorialStateCargoTerminal::Done) {
        CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, [this] { ProcessTutorialState(true); });
        // Only the unlock level itself triggers the lesson; levels seen before or after it do
        // nothing here.
        progress.OnSeenLevelChanged += Bind(this, [this](int level) {
            if (level == CConfigStaticCargoTerminal::UnlockLevel) {
                ProcessTutorialState(false);
            }
        });
    }
}

// The flag is inverted on the way. A newly seen level passes false and so reaches BindToStart as
// true, which closes the open menus; the call after loading passes true and closes nothing.
void CTutorialControllerCargoTerminal::ProcessTutorialState(bool isInitialSet) {
    if (GameModeManager->ActiveGameMode() == EGameMode::City && !IsSkipped(ESkipTutorial::CargoTerminal) &&
        PlayerData->Progress->IsCargoTerminalTutorialAboutToStart()) {
        cargoTerminalPhase->BindToStart(!isInitialSet);
    }
}

void CTutorialPhaseCargoTerminal::BindToStart(bool interrupts) {
    if (!IsGuiding()) {
        Guide(Teach(interrupts));
    }
}

Routine CTutorialPhaseCargoTerminal::Teach(bool interrupts) {
    if (interrupts) {
        // At once: when the level-up menu is gone, the windows open that have waited for the new level.
        controller->MenuManagerGlobal->CloseAllMenus();
        controller->MenuManagerCity->CloseAllMenus();
    }
    // The state and the locks wait for a free screen, so nothing is marked as started or held back
    // while another window is still up.
    co_await ScreenIsFree();
    controller->PlayerData->Progress->SetTutorialStateCargoTerminal(ETutorialStateCargoTerminal::Started);

    // One lock object serves the camera, the keys display, the arrows and the escape blockers of
    // both menus. It lives in the frame of Teach, so it spans all the awaited parts and goes when
    // the routine ends. Both menus are blocked before either is open, which leaves no moment to
    // escape from one as it appears.
    const CInputLock teaching("TutorialCargoTerminalSteps");
    controller->Movement->AddInputLock(teaching);
    controller->MainMenu->StatusBar->KeysCurrencyDisplay->AddNotificationLocker(teaching);
    controller->SmartArrows->AddLock(teaching);
    MaterialsMenu().AddEscapeBlocker(teaching);
    VehiclesMenu().AddEscapeBlocker(teaching);
    co_await Say("Tutorial.CargoTerminal1", ETutorialBubblePosition::Bottom);
    CloseCommentator();
    co_await OpenTerminal();
    co_await ExplainMaterials();
    co_await ExplainVehicles();
    controller->PlayerData->Progress->SetTutorialStateCargoTerminal(ETutorialStateCargoTerminal::Done);
    controller->MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::CargoTerminal);
}

Routine CTutorialPhaseCargoTerminal::OpenTerminal() {
    const CCityCargoTerminalController& terminal = *controller->CargoTerminal;
    {
        // Taps are held only for the flight and until the name tag exists. The block must close
        // before the tag is pointed out, since the player has to tap it to go on.
        const CTapsHeld flying(*this, "TutorialCargoTerminalFlight");
        co_await CCameraMovementHelper::GoToBuilding(controller->Movement, terminal.BuildingPosition());
        // The tag can be null for a while, and it is dereferenced right after this block.
        co_await WaitUntil([&] { return terminal.GetTransformOfNameTag() != nullptr; });
    }
    PointOut(*terminal.GetTransformOfNameTag(), "Tutorial.CargoTerminal2");
    co_await Opening(ECityMenuId::CargoTerminalMaterials);
    HideTutorialHighlight();
}

Routine CTutorialPhaseCargoTerminal::ExplainMaterials() {
    constexpr EMaterialId Taught = CConfigStaticCargoTerminal::TutorialVehicleOnly.CargoTerminalMaterialId;
    CCargoTerminalMaterialsMenu& menu = MaterialsMenu();
    {
        // The menu opens on a later card, so that the list runs past on the way to the first.
        constexpr float ScrollDelay = 0.05f;
        constexpr float ScrollSeconds = 1.5f;
        const CTapsHeld scrolling(*this, "TutorialCargoTerminalScrolls");
        co_await Opened(ECityMenuId::CargoTerminalMaterials);
        co_await WaitWhile([&] { return menu.AreCardsComingIn(); });
        menu.ScrollToFirstMaterialCard(ScrollDelay, ScrollSeconds);
        // Delay and scroll together take 0.05 + 1.5 = 1.55 seconds. A change to either constant
        // carries over to this wait, so the card is not highlighted while the list still moves.
        co_await WaitSeconds(ScrollDelay + ScrollSeconds);
        // The card can be missing at first; waiting for it here is what allows the dereference
        // below.
        co_await WaitUntil([&] { return menu.GetMaterialCard(Taught) != nullptr; });
    }
    menu.SetEnableScrollContent(false);
    // Kept as a local, so that scrolling is given back when this routine ends and stays off
    // through both the spoken line and the wait for the vehicles menu.
    const CStepsEnd scrollable(Bind(&menu, [&menu] { menu.SetEnableScrollContent(true); }));
    const CCargoTerminalMaterialCard& card = *menu.GetMaterialCard(Taught);
    ShowTutorialHighlight(card.MaterialIconRectTransform());
    co_await Say("Tutorial.CargoTerminal3", ETutorialBubblePosition::Header);
    CloseCommentator();
    PointOut(card.SelectVehiclesButtonRectTransform(), "Tutorial.CargoTerminal4");
    co_await Opened(ECityMenuId::CargoTerminalSelectVehicles);
    HideTutorialHighlight();
}

// Relies on ExplainMaterials having waited until the vehicles menu is opened, as the slot is
// highlighted without a further wait.
Routine CTutorialPhaseCargoTerminal::ExplainVehicles() {
    constexpr int TaughtSlot = CConfigStaticCargoTerminal::TutorialVehicleOnly.CargoTerminalSlotIndex;
    ShowTutorialHighlight(VehiclesMenu().GetSlot(TaughtSlot).GetRectTransform());
    co_await Say("Tutorial.CargoTerminal5", ETutorialBubblePosition::Header);
    HideTutorialHighlight();
    co_await Say("Tutorial.CargoTerminal6", ETutorialBubblePosition::Header);
    CloseCommentator();
}

CCargoTerminalMaterialsMenu& CTutorialPhaseCargoTerminal::MaterialsMenu() const {
    return *controller->MenuManagerCity->GetMenu<CCargoTerminalMaterialsMenu>(ECityMenuId::CargoTerminalMaterials);
}

CCargoTerminalSelectVehiclesMenu& CTutorialPhaseCargoTerminal::VehiclesMenu() const {
    return *controller->MenuManagerCity->GetMenu<CCargoTerminalSelectVehiclesMenu>(
        ECityMenuId::CargoTerminalSelectVehicles);
}

} // namespace tramvik
