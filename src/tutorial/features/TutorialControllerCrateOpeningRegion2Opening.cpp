/*
 * Guides the player inside the crate opening scene to choose the second region and then open the
 * crate. A change of game mode triggers the check, and the phase then runs three waits in order:
 * for the wheel to be opened, for the region to be chosen, and for the crate to leave its resting
 * states. A flag in the progress data ties it together: it must be set for the lesson to start,
 * and it is cleared at the end.
 */
#include "tutorial/features/TutorialControllerCrateOpeningRegion2Opening.h"

#include "core/modes/GameModeManager.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheels.h"
#include "crate/scene/CrateOpeningManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"

namespace tramvik {

CTutorialControllerCrateOpeningRegion2Opening::CTutorialControllerCrateOpeningRegion2Opening()
    : CTutorialControllerBase("CrateOpeningRegion2Opening"),
      tutorialPhase(std::make_unique<CTutorialControllerCrateOpeningRegion2OpeningPhase>(*this)) {}

CTutorialControllerCrateOpeningRegion2Opening::~CTutorialControllerCrateOpeningRegion2Opening() = default;

void CTutorialControllerCrateOpeningRegion2Opening::Construct(CMenuManagerCrateOpening& crateMenus,
                                                              CCrateOpeningManager& stage) {
    MenuManagerCrateOpening = crateMenus;
    CrateOpeningManager = stage;
}

void CTutorialControllerCrateOpeningRegion2Opening::Initialize() {
    CTutorialControllerBase::Initialize();
    GameModeManager->OnGameModeChange += Bind(this, [this] { ProcessTutorialState(false); });
}

// The flag is cleared only after the crate has been opened, so while it is still set a later
// change into this mode can start the lesson again.
void CTutorialControllerCrateOpeningRegion2Opening::ProcessTutorialState(bool /*isInitialSet*/) {
    const CPlayerDataProgressManager& progress = *PlayerData->Progress;
    if (GameModeManager->ActiveGameMode() == EGameMode::CrateOpening && progress.Region2OpeningTutorialProcessing &&
        progress.CanStartRegion2OpeningTutorial()) {
        tutorialPhase->Start();
    }
}

Routine CTutorialControllerCrateOpeningRegion2OpeningPhase::LeadToVehicle() {
    // Taken before the wait for the wheel, and held in this frame until both steps are over, so
    // the wheel cannot be escaped from between them.
    const CInputLock leading("TutorialRegion2Wheel");
    Wheel().AddEscapeBlocker(leading);
    Wheel().RegionDropdownMenu().AddLock(leading);
    co_await WaitUntil([this] { return Wheel().MenuState() == EMenuState::Opened; });
    co_await ChooseRegion();
    co_await OpenCrate();
    controller->PlayerData->Progress->Region2OpeningTutorialProcessing = false;
}

// Does nothing if the second region is chosen already. Otherwise it points first at the dropdown
// and, once that is open, at the entry.
Routine CTutorialControllerCrateOpeningRegion2OpeningPhase::ChooseRegion() {
    const CDropdownMenuRegion& regions = Wheel().RegionDropdownMenu();
    const auto isChosen = [this] {
        return controller->CrateOpeningManager->CrateOpeningData()->Region == ERegion::Region2;
    };
    while (!isChosen()) {
        PointOut(regions.GetRectTransform(), "Tutorial.Arrow.SelectRegion");
        co_await WaitUntil([&] { return regions.IsOpen(); });
        PointOut(*regions.GetElement(ERegion::Region2), "Tutorial.Arrow.SelectRegion");
        // Ends on a choice or on a closed dropdown. If it was closed without the right choice, the
        // loop points at the dropdown again.
        co_await WaitWhile([&] { return regions.IsOpen() && !isChosen(); });
    }
}

Routine CTutorialControllerCrateOpeningRegion2OpeningPhase::OpenCrate() {
    const auto isAtRest = [this] {
        const ECrateOpeningState state = controller->CrateOpeningManager->State();
        return state == ECrateOpeningState::PlayerMovement || state == ECrateOpeningState::Reset ||
               state == ECrateOpeningState::Switch;
    };
    // Looks once per frame until the crate leaves these three states. The arrow is set anew only
    // when the wheel's button differs from the current target, so it is not restarted every frame.
    for (; isAtRest(); co_await WaitFrame()) {
        // It moves on to the confirmation while the wheel asks for one.
        if (RectTransform& next = Wheel().ClaimButton(); controller->TutorialHighlight->Target() != &next) {
            PointOut(next);
        }
    }
    HideTutorialHighlight();
}

CMenuWheelVehicle& CTutorialControllerCrateOpeningRegion2OpeningPhase::Wheel() const {
    return *controller->MenuManagerCrateOpening->GetMenu<CMenuWheelVehicle>(ECrateOpeningMenuId::VehicleWheel);
}

} // namespace tramvik
