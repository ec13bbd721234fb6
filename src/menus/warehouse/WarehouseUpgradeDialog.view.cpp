#include "menus/warehouse/WarehouseUpgradeDialog.h"

#include "art/kit/Kit.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "protocol/ids/AdType.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration warehouseUpgradeDialog(EGlobalMenuId::WarehouseUpgrade,
                                               Template<CWarehouseUpgradeDialog>("WarehouseUpgrade",
                                                                                 &CWarehouseUpgradeDialog::Build));

} // namespace

CWarehouseUpgradeBonusList& CWarehouseUpgradeBonusList::Build(GameObject& root) {
    auto& list = root.Add<CWarehouseUpgradeBonusList>();
    list.sources = kit::Node(list.BuildPanel(root)).Label("Sources", theme::Strong.Left());
    return list;
}

CWarehouseUpgradeDialog& CWarehouseUpgradeDialog::Build(GameObject& root) {
    constexpr int RowCount = 5;
    auto& menu = root.Add<CWarehouseUpgradeDialog>();
    const auto dialog = kit::Dialog(root, "WarehouseMenu.Upgrade.Title", 1100);

    // Five rows leave no room above them, and the dialog must stay clear of the status bar.
    dialog.root.Fill({.top = 100});
    const auto panel = dialog.buttons.Row("CapacityPanel", theme::Gap).Grow();
    menu.warehouseIcon = panel.Icon("Icon", theme::IconMedium, "📦");
    const auto pair = panel.Row("Capacities", theme::Gap);
    menu.capacities = pair;
    menu.currentCapacity = pair.Label("Current", theme::Heading);
    pair.Icon("Arrow", theme::IconSmall, Symbol::Right).Tint(theme::SoftInk);
    menu.nextCapacity = pair.Label("Next", theme::Heading.Colored(theme::Confirm));
    menu.maxReached = panel.Label("MaxReached", theme::Strong, "WarehouseMenu.Upgrade.MaxReached");
    const auto bonus = kit::SmallButton(panel, "Bonus", kit::Role::Special);
    menu.capacityBonus = bonus;
    bonus.Get<Button>().OnClick.AddListener(
        Bind(&menu, [&menu] { menu.popupList->ShowPopup(RectOf(*menu.capacityBonus), *menu.playerDataFacade); }));

    menu.UseRequirements(dialog, RowCount, "WarehouseMenu.Upgrade", EAdType::BuySpecialItemWarehouseIncrease);
    menu.popupList = kit::Node(root).Part<CWarehouseUpgradeBonusList>("BonusList");
    return menu;
}

} // namespace tramvik
