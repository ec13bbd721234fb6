#include "navigation/handlers/GoToHandlerFactoryBuildings.h"

#include "city/GameModeControllerCity.h"
#include "city/factories/IndustrialZoneController.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "menus/factory/UiMenuFactory.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/effects/PulseController.h"

namespace tramvik {

namespace {

using FactoryTarget = CGoToBuilding::CGoToFactory;

} // namespace

void CGoToHandlerFactoryBuildings::Process(const RequestPtr& request) {
    const FactoryTarget& target = *request->Target<FactoryTarget>();
    if (!CheckUnlocked(target) || !CheckIfActualGameMode(EGameMode::City, request)) {
        return;
    }
    if (target.SpecialFlag != FactoryTarget::ESpecialFlag::UpgradeFactorySlot) {
        ExecuteRoutine(GoToFactory(ChooseFactory(target), request));
    } else if (const EFactoryBuildingId factory = FactoryWithFewestSlots(); factory != EFactoryBuildingId::None) {
        ExecuteRoutine(PulseBuyFactorySlot(factory));
    } else {
        Refuse("GoTo.Factories.NoUpgradeSlot");
    }
}

bool CGoToHandlerFactoryBuildings::CheckUnlocked(const FactoryTarget& target) {
    const CConfigStaticFactoryItem* factory = CConfigStatic::Factories().GetFactory(target.FactoryBuildingId);
    if (!factory) {
        return true;
    }
    if (Player().Progress->LastSeenLevel() < factory->UnlockLevel) {
        goToController->PulseController->Pulse(EPulseTarget::Level);
        Refuse("Factory.UnlocksAt", NameOf(factory->Id), factory->UnlockLevel);
        return false;
    }
    const CConfigStaticFactoryMaterial* recipe = factory->GetFactoryMaterial(target.HighlightMaterial);
    if (recipe && !Player().Progress->HasReached(recipe->UnlockLevel())) {
        Refuse("Factory.UnlocksAt", NameOf(recipe->Id), recipe->UnlockLevel());
        return false;
    }
    return true;
}

EFactoryBuildingId CGoToHandlerFactoryBuildings::ChooseFactory(const FactoryTarget& target) const {
    EFactoryBuildingId chosen = target.FactoryBuildingId;
    CPlayerDataFactoriesManager& factories = *Player().Factories;
    if (CConfigStaticFactories::IsMailFactory(chosen) && factories.IsMaterialReady(target.HighlightMaterial)) {
        for (const EFactoryBuildingId id : CConfigStaticFactories::MailFactories) {
            if (factories.GetOrAddFactory(id).IsMaterialReadyToCollect(target.HighlightMaterial)) {
                chosen = id;
            }
        }
    }
    return chosen;
}

EFactoryBuildingId CGoToHandlerFactoryBuildings::FactoryWithFewestSlots() const {
    EFactoryBuildingId best = EFactoryBuildingId::None;
    int fewest = CConfigStaticFactories::FactoryMaxQueueSlotCount;
    for (const EFactoryBuildingId id :
         CConfigStatic::Factories().GetFactoriesUpToLevel(Player().Progress->LastSeenLevel())) {
        if (const int slots = Player().Factories->GetOrAddFactory(id).QueueSlots(); slots < fewest) {
            fewest = slots;
            best = id;
        }
    }
    return best;
}

Routine CGoToHandlerFactoryBuildings::TryMoveToFactory(EFactoryBuildingId factory) {
    const auto* menu = CityMenus().GetExistingMenu<CUiMenuFactory>(ECityMenuId::Factories);
    if (menu && menu->IsActive() && menu->CurrentFactory.Get() == &Player().Factories->GetOrAddFactory(factory)) {
        co_return;
    }
    CloseAllMenus();
    co_await CCameraMovementHelper::GoToBuilding(City().CameraMovement,
                                                 InCity<CIndustrialZoneController>().GetFactoryPosition(factory));
}

Routine CGoToHandlerFactoryBuildings::GoToFactory(EFactoryBuildingId factory, RequestPtr request) {
    if (!CityMenus().IsMenuActive(ECityMenuId::Factories)) {
        co_await TryMoveToFactory(factory);
    }
    OpenFactory(factory, *request->Target<FactoryTarget>());
    InvokeOnCompleteAction();
}

Routine CGoToHandlerFactoryBuildings::PulseBuyFactorySlot(EFactoryBuildingId factory) {
    co_await TryMoveToFactory(factory);
    CityMenus().OpenFactoryMenu(factory, true, false, EFactoryOpenSource::GoTo);
    InvokeOnCompleteAction();
}

void CGoToHandlerFactoryBuildings::OpenFactory(EFactoryBuildingId factory, const FactoryTarget& target) {
    if (target.HighlightMaterial != EMaterialId::None) {
        CityMenus().OpenFactoryMenu(factory, target.HighlightMaterial, EFactoryOpenSource::GoTo);
    } else if (target.PointAtSpeedupButtons != FactoryTarget::EPointAtButtons::None) {
        const auto point = [factory, buttons = target.PointAtSpeedupButtons](CUiMenuFactory& menu) {
            menu.SetFactory(factory, EFactoryOpenSource::GoTo);
            menu.PointAtSpeedupButtons(buttons);
        };
        CityMenus().OpenMenu<CUiMenuFactory>(ECityMenuId::Factories, Unowned(point));
    } else if (target.HighLightAllMaterials) {
        CityMenus().OpenFactoryMenu(factory, false, true, EFactoryOpenSource::GoTo);
    }
}

} // namespace tramvik
