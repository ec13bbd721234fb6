#include "city/structures/CityCargoTerminalController.h"

#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingModels.h"
#include "art/models/Palette.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/NameTagData.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCityCargoTerminalController::Init() {
    ShowConstructionSite(BuildingModels::HubFootprint, 2);
    TryUnlockBuilding();
    facade->Progress->OnLevelChanged += Bind(this, [this](int) { TryUnlockBuilding(); });
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { UpdateNameTag(); });
}

void CCityCargoTerminalController::TryUnlockBuilding() {
    if (!isFunctional && facade->CargoTerminal->IsUnlocked()) {
        isFunctional = true;
        const BuildingModel model = BuildingModels::Generate(
            {buildings::ContainerTerminal, palette::White, palette::Orange}, BuildingModels::HubFootprint, 5);
        ShowModel(model.mesh, model.footprint, model.height);
        UpdateNameTag();
    }
}

void CCityCargoTerminalController::UpdateNameTag() {
    SetNameTag(isFunctional, ENameTagType::CargoTerminal, CNameTagDataCargoTerminal());
}

void CCityCargoTerminalController::OnPointerClick() {
    if (isFunctional) {
        menuManagerCity->OpenCargoTerminalMenu();
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.UnlockAt", CConfigStaticCargoTerminal::UnlockLevel);
    }
}

} // namespace tramvik
