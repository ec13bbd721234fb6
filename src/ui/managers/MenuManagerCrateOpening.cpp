#include "ui/managers/MenuManagerCrateOpening.h"

#include "ui/mainmenu/MainMenu.h"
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
    // TODO(CMenuMultiSpin): and only while it is neither IsShowcaseRunning nor IsPrewarm.
    return isActive(ECrateOpeningMenuId::MultiSpin) && !isActive(ECrateOpeningMenuId::VehicleShowcase);
}

bool CMenuManagerCrateOpening::IsActiveOrBusy(ECrateOpeningMenuId id) const {
    return IsMenuActive(id) || !QueuedActions().empty();
}

void CMenuManagerCrateOpening::OpenOrRefill(ECrateOpeningMenuId id, ECurrent current, const Action<CMenuBase&>& fill) {
    if (!IsActiveOrBusy(id)) {
        Open(id, current, fill);
    } else if (auto* menu = GetMenu<CMenuBase>(id)) {
        fill(*menu);
    }
}

void CMenuManagerCrateOpening::OpenMultiSpin() {
    if (!IsMenuActive(ECrateOpeningMenuId::MultiSpin)) {
        Open(ECrateOpeningMenuId::MultiSpin, ECurrent::Close);
    }
}

void CMenuManagerCrateOpening::OpenWheelVehicle(const Data& /*data*/) {
    // TODO(CMenuWheelVehicle): InitData(data), on the active menu or as the fill.
    if (!IsMenuActive(ECrateOpeningMenuId::VehicleWheel)) {
        Open(ECrateOpeningMenuId::VehicleWheel, ECurrent::Close);
    }
}

void CMenuManagerCrateOpening::OpenWheelScrew(const Data& /*data*/) {
    if (!IsActiveOrBusy(ECrateOpeningMenuId::ScrewWheel)) {
        // TODO(CMenuWheelScrew): fill it with InitData(data).
        Open(ECrateOpeningMenuId::ScrewWheel, ECurrent::Close);
    }
}

void CMenuManagerCrateOpening::OpenWheelSpecialItem(const Data& /*data*/) {
    if (!IsActiveOrBusy(ECrateOpeningMenuId::SpecialItemWheel)) {
        // TODO(CMenuWheelSpecialItem): fill it with InitData(data).
        Open(ECrateOpeningMenuId::SpecialItemWheel, ECurrent::Close);
    }
}

void CMenuManagerCrateOpening::OpenShowcaseVehicle(const Data& /*data*/, EVehicleId /*vehicle*/,
                                                   ERegion /*overrideRegion*/, bool closeCurrent) {
    // TODO(CMenuShowcaseVehicle): fill it with InitData, InitVehicleData and InitProduct; when it opens,
    // EnableDropDownMenu(data->Region) for a variable region or a mere showcase.
    OpenOrRefill(ECrateOpeningMenuId::VehicleShowcase, closeCurrent ? ECurrent::Close : ECurrent::Keep, {});
}

void CMenuManagerCrateOpening::RefreshShowcaseVehicle(const Data& data, EVehicleId vehicle, ERegion overrideRegion) {
    if (!IsActiveOrBusy(ECrateOpeningMenuId::VehicleShowcase)) {
        OpenShowcaseVehicle(data, vehicle, overrideRegion, true);
    }
    // TODO(CMenuShowcaseVehicle): otherwise InitData, InitProduct, and PlayRegionAnim with InitVehicleData.
}

void CMenuManagerCrateOpening::OpenShowcaseScrewCompensation(const Data& /*data*/,
                                                             const std::vector<SCurrency>& /*currencies*/) {
    // TODO(CMenuShowcaseScrewCompensation): fill it with InitScrewData(currencies) and InitData(data).
    OpenOrRefill(ECrateOpeningMenuId::ScrewCompensationShowcase, ECurrent::Close, {});
}

void CMenuManagerCrateOpening::OpenShowcaseScrew(const Data& /*data*/, ERarity /*rarity*/, int /*screwCount*/) {
    // TODO(CMenuShowcaseScrew): fill it with InitData(data) and InitScrewData(rarity, screwCount).
    OpenOrRefill(ECrateOpeningMenuId::ScrewShowcase, ECurrent::Close, {});
}

void CMenuManagerCrateOpening::OpenShowcaseSpecialItem(const Data& /*data*/, CCrateOpeningItemSpecialItem& /*item*/) {
    // TODO(CMenuShowcaseSpecialItem): fill it with InitData(data) and UpdateSpecialItem(item).
    OpenOrRefill(ECrateOpeningMenuId::SpecialItemShowcase, ECurrent::Close, {});
}

void CMenuManagerCrateOpening::OpenDescription(SMenuId description) {
    menuManagerGlobal->OpenDescriptionMenu(description, false);
}

void CMenuManagerCrateOpening::OpenCurrencyExchangeMenu(ECurrency currency, int totalRequiredAmount) {
    OpenCurrencyShortage(currency, totalRequiredAmount);
}

} // namespace tramvik
