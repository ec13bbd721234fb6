#include "city/structures/CityTradeCenterController.h"

#include "art/buildings/BuildingFamilies.h"
#include "art/buildings/BuildingModels.h"
#include "art/models/Palette.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/NameTagData.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCityTradeCenterController::Init() {
    ShowConstructionSite(BuildingModels::FactoryFootprint, 1);
    TryUnlock();
    facade->Progress->OnLevelChanged += Bind(this, [this](int) { TryUnlock(); });
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { UpdateNameTag(); });
}

void CCityTradeCenterController::TryUnlock() {
    if (!isFullyFunctional && facade->TradeCenter->IsUnlocked()) {
        isFullyFunctional = true;
        const BuildingModel model = BuildingModels::Generate(
            {buildings::MarketHall, palette::Cream, palette::Teal, Emblem::Flag}, BuildingModels::FactoryFootprint, 3);
        ShowModel(model.mesh, model.footprint, model.height * 0.85f);
        UpdateNameTag();
    }
}

void CCityTradeCenterController::UpdateNameTag() {
    SetNameTag(isFullyFunctional, ENameTagType::TradeCenter, CNameTagDataBase());
}

void CCityTradeCenterController::OnPointerClick() {
    if (isFullyFunctional) {
        menuManagerCity->OpenTradeCenter();
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", Tr("Generic.TradeCenter"),
                                                 CConfigStaticTradeCenter::UnlockLevel);
        pulseController->Pulse(EPulseTarget::Level);
    }
}

} // namespace tramvik
