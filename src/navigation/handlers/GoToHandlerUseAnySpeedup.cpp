#include "navigation/handlers/GoToHandlerUseAnySpeedup.h"

#include "menus/dispatchers/DispatchersMenu.h"
#include "menus/factory/UiMenuFactory.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "ui/ads/SpeedUpAccessibilityManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

ESpeedupType CGoToHandlerUseAnySpeedup::GetTarget() const {
    using enum ESpeedupType;
    for (const ESpeedupType target : {FactoryMaterial, CityBuilding, VehicleDispatch}) {
        if (goToController->SpeedUpAccessibilityManager->IsAccessible(target)) {
            return target;
        }
    }
    return None;
}

void CGoToHandlerUseAnySpeedup::Process(const RequestPtr& request) {
    const ESpeedupType target = GetTarget();
    if (target == ESpeedupType::None) {
        return Refuse("GoTo.AnySpeedup");
    }
    CloseAllMenus();
    if (target == ESpeedupType::VehicleDispatch) {
        GlobalMenus().OpenDispatchersMenu();
        ExecuteRoutine(PointAtDispatchers());
    } else if (!IsGameModeActive(EGameMode::City)) {
        SwitchGameMode(EGameMode::City, request);
    } else if (target == ESpeedupType::FactoryMaterial) {
        PointAtFactory();
        InvokeOnCompleteAction();
    } else {
        BackToGoToController(
            std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::SpeedupBuildingUpgrade));
    }
}

void CGoToHandlerUseAnySpeedup::PointAtFactory() {
    using EPointAtButtons = CUiMenuFactory::EPointAtButtons;
    constexpr auto Both =
        EPointAtButtons(ToUnderlying(EPointAtButtons::HcSpeedup) | ToUnderlying(EPointAtButtons::AdSpeedup));
    Nullable<CPlayerDataFactoryDecorator> factory;
    Player().Factories->CanSpeedupMaterialInAnyFactory(factory);
    CityMenus().ShowFactory(factory->BuildingId(), EFactoryOpenSource::GoTo,
                            Unowned([](CUiMenuFactory& menu) { menu.PointAtSpeedupButtons(Both); }));
}

Routine CGoToHandlerUseAnySpeedup::PointAtDispatchers() {
    co_await WaitForOpening(EGlobalMenuId::Dispatchers);
    const Ref<CDispatchersMenu> menu = GlobalMenus().GetMenu<CDispatchersMenu>(EGlobalMenuId::Dispatchers);
    const auto hasScrolled = std::make_shared<bool>(false);
    if (menu->IsActive()) {
        menu->ScrollToSpeedupable(Unowned([hasScrolled] { *hasScrolled = true; }));
    }
    co_await WaitUntil([menu, hasScrolled] { return *hasScrolled || !menu->IsActive(); });

    for (const CDispatchersMenuItem* row : menu->GetAllActiveDispatcherRows()) {
        RectTransform& button = row->SpeedupButtonRectTransform();
        if (row->IsWaiting() && menu->IsRectWithinVisibleContent(button)) {
            goToController->HintArrowController->ShowAt(button, EArrowDirection::UpRight, 0);
        }
    }
    InvokeOnCompleteAction();
}

} // namespace tramvik
