#include "crate/menus/MenuManagerCrateOpening.h"

#include "config/materials/ConfigStaticSpecialItem.h"
#include "crate/menus/MenuMultiSpin.h"
#include "crate/menus/MenuShowcases.h"
#include "crate/menus/MenuWheels.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/menubase/ScreenLayer.h"

#include <algorithm>

namespace tramvik {

CMenuManagerCrateOpening& CMenuManagerCrateOpening::Build(GameObject& root) {
    BuildCanvas(root, canvasOrder::ModeMenus);
    return root.Add<CMenuManagerCrateOpening>();
}

void CMenuManagerCrateOpening::Init() {
    for (const CMenuReference& reference : CMenuRegistration::MenusOf(EMenuSet::Global)) {
        const auto id = static_cast<EGlobalMenuId>(reference.Menu.Facts().id);
        if (id == EGlobalMenuId::CurrencyExchange || id == EGlobalMenuId::MissingDollars) {
            menusTemplates.push_back(reference);
        }
    }
    CMenuManagerTramvik::Init();
    mainMenu->BindMenuStateCallbacks(*this);
}

bool CMenuManagerCrateOpening::ShouldFreezeRenderer() {
    const auto isActive = [this](ECrateOpeningMenuId id) {
        return std::ranges::any_of(GetActiveMenus(),
                                   [id](const CMenuBase* menu) { return CMenuTramvikBase::IsMenu(*menu, id); });
    };
    return isActive(ECrateOpeningMenuId::MultiSpin) && !isActive(ECrateOpeningMenuId::VehicleShowcase) &&
           !Menu<CMenuMultiSpin>().NeedsScene();
}

template <class TMenu, class Fill> void CMenuManagerCrateOpening::OpenOrRefill(ECurrent current, Fill fill) {
    if (IsMenuActive(TMenu::Id) && QueuedActions().empty()) {
        fill(Menu<TMenu>());
    } else {
        Open(TMenu::Id, current,
             Action<CMenuBase&>(Bind(this, [fill](CMenuBase& menu) { fill(static_cast<TMenu&>(menu)); })));
    }
}

void CMenuManagerCrateOpening::OpenMultiSpin() {
    if (!IsMenuActive(ECrateOpeningMenuId::MultiSpin)) {
        Open(ECrateOpeningMenuId::MultiSpin, ECurrent::Close);
    }
}

void CMenuManagerCrateOpening::OpenWheelVehicle(const Data& data) {
    OpenOrRefill<CMenuWheelVehicle>(ECurrent::Close, [data](CMenuWheelBase& menu) { menu.InitData(data); });
}

void CMenuManagerCrateOpening::OpenWheelScrew(const Data& data) {
    OpenOrRefill<CMenuWheelScrew>(ECurrent::Close, [data](CMenuWheelBase& menu) { menu.InitData(data); });
}

void CMenuManagerCrateOpening::OpenWheelSpecialItem(const Data& data) {
    OpenOrRefill<CMenuWheelSpecialItem>(ECurrent::Close, [data](CMenuWheelBase& menu) { menu.InitData(data); });
}

void CMenuManagerCrateOpening::OpenShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion,
                                                   bool closeCurrent) {
    OpenOrRefill<CMenuShowcaseVehicle>(closeCurrent ? ECurrent::Close : ECurrent::Keep,
                                       [=](CMenuShowcaseVehicle& menu) {
                                           menu.InitData(data);
                                           menu.InitVehicleData(vehicle, overrideRegion);
                                           if (data->TransportPassVehicleVariableRegion || data->ShowcaseOnly) {
                                               menu.EnableDropDownMenu(data->Region);
                                           }
                                       });
}

void CMenuManagerCrateOpening::RefreshShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion) {
    if (!IsMenuActive(ECrateOpeningMenuId::VehicleShowcase)) {
        OpenShowcaseVehicle(data, vehicle, overrideRegion, true);
        return;
    }
    auto& menu = Menu<CMenuShowcaseVehicle>();
    menu.PlayRegionAnim(
        Bind(&menu, [&menu, vehicle, overrideRegion] { menu.InitVehicleData(vehicle, overrideRegion); }));
}

void CMenuManagerCrateOpening::OpenShowcaseScrewCompensation(const Data& data,
                                                             const std::vector<SCurrency>& currencies) {
    OpenOrRefill<CMenuShowcaseScrewCompensation>(ECurrent::Close, [=](CMenuShowcaseScrewCompensation& menu) {
        menu.InitData(data);
        menu.InitScrewData(currencies);
    });
}

void CMenuManagerCrateOpening::OpenShowcaseScrew(const Data& data, ERarity rarity, int screwCount) {
    OpenOrRefill<CMenuShowcaseScrew>(ECurrent::Close, [=](CMenuShowcaseScrew& menu) {
        menu.InitData(data);
        menu.InitScrewData(rarity, screwCount);
    });
}

void CMenuManagerCrateOpening::OpenShowcaseSpecialItem(const Data& data, const CSpecialItem& item) {
    OpenOrRefill<CMenuShowcaseSpecialItem>(ECurrent::Close, [=](CMenuShowcaseSpecialItem& menu) {
        menu.InitData(data);
        menu.UpdateSpecialItem(item);
    });
}

void CMenuManagerCrateOpening::OpenDescription(SMenuId description) {
    menuManagerGlobal->OpenDescriptionMenu(description, false);
}

void CMenuManagerCrateOpening::OpenCurrencyExchangeMenu(ECurrency currency, int totalRequiredAmount) {
    OpenCurrencyShortage(currency, totalRequiredAmount);
}

} // namespace tramvik
