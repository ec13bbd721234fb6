#include "boot/installers/Installers.h"

#include "boot/installers/ComponentInstaller.h"
#include "crate/GameModeControllerCrateOpening.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/scene/CrateOpeningLiveEventGraphicsController.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/showcase/CrateOpeningShowcaseManager.h"
#include "crate/showcase/UiCrateOpeningShowcase.h"
#include "tutorial/features/TutorialControllerCrateOpeningRegion2Opening.h"
#include "tutorial/main/TutorialControllerCrateOpening.h"

namespace tramvik {

void CInstallerCrateOpening::BindAll() {
    Place<CGameModeControllerCrateOpening>("Controller");
    Place<CMenuManagerCrateOpening>("CrateMenus");
    Place<CUiCrateOpeningShowcase>("ShowcaseScreen");
    Place<CCrateOpeningManager>("Stage");
    Place<CCrateOpeningShowcaseManager>("Showcase");
    Place<CTutorialControllerCrateOpening>("Tutorial");
    Place<CTutorialControllerCrateOpeningRegion2Opening>("SecondRegionTutorial");
    Place<CCrateOpeningLiveEventGraphicsController>("EventDressing");
    Create<CInitializationLogger>("CrateOpening");
}

} // namespace tramvik
