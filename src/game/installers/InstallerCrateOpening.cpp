#include "game/installers/Installers.h"

#include "game/installers/ComponentInstaller.h"
#include "game/modes/GameModeControllerCrateOpening.h"
#include "ui/managers/MenuManagerCrateOpening.h"

namespace tramvik {

void CInstallerCrateOpening::BindAll() {
    Place<CGameModeControllerCrateOpening>("Controller");
    Place<CMenuManagerCrateOpening>("CrateMenus");

    // TODO(CUiCrateOpeningShowcase): place

    // TODO(CCrateOpeningManager): place

    // TODO(CCrateOpeningShowcaseManager): place

    // TODO(CTutorialControllerCrateOpening): place

    // TODO(CTutorialControllerCrateOpeningRegion2Opening): place

    // TODO(CCrateOpeningLiveEventGraphicsController): place

    Create<CInitializationLogger>("CrateOpening");
}

} // namespace tramvik
