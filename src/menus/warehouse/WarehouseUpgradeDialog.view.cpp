/*
 * Builds the upgrade dialog and registers it under its menu id. Build creates the parts for both
 * states, an upgrade on offer and nothing left to buy, and stores references to them; the dialog's
 * Set later chooses which are visible.
 */
#include "menus/warehouse/WarehouseUpgradeDialog.h"

#include "art/kit/Kit.h"
#include "art/kit/Machinery.h"
#include "menus/warehouse/WarehouseUpgradeBonus.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "protocol/ids/AdType.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

// Constructing this object at program start does the registration, so nothing has to call it.
const CMenuRegistration warehouseUpgradeDialog(EGlobalMenuId::WarehouseUpgrade,
                                               Template<CWarehouseUpgradeDialog>("WarehouseUpgrade",
                                                                                 &CWarehouseUpgradeDialog::Build));

} // namespace

CWarehouseUpgradeDialog& CWarehouseUpgradeDialog::Build(GameObject& root) {
    // Enough for the population, the price and three materials.
    constexpr int RowCount = 5;
    auto& menu = root.Add<CWarehouseUpgradeDialog>();
    const auto dialog = kit::Dialog(root, "WarehouseMenu.Upgrade.Title", 1100);

    // Five rows leave no room above them, and the dialog must stay clear of the status bar.
    dialog.root.Fill({.top = 100});
    const auto panel = dialog.buttons.Row("CapacityPanel", theme::Gap).Grow();
    menu.warehouseIcon = panel.Icon("Icon", theme::IconMedium, "📦");
    const auto pair = panel.Row("Capacities", theme::Gap);
    // The labels and the arrow share this row, so one switch hides all three.
    menu.capacities = pair;
    menu.currentCapacity = pair.Label("Current", theme::Heading);
    pair.Icon("Arrow", theme::IconSmall, Symbol::Right).Tint(theme::SoftInk);
    menu.nextCapacity = pair.Label("Next", theme::Heading.Colored(theme::Confirm));
    menu.maxReached = panel.Label("MaxReached", theme::Strong, "WarehouseMenu.Upgrade.MaxReached");
    menu.capacityBonus = panel.Part<CWarehouseUpgradeBonus>("Bonus");
    ParticleSettings glitter = machinery::Sparks(theme::Spend);
    // The sparks repeat until the dialog stops them, since the upgrade animation lasts longer than
    // one cycle of 0.3.
    glitter.loop = true;
    glitter.duration = 0.3f;
    // Attached to the warehouse icon, which is also where the flying items are sent.
    menu.upgradeParticles = kit::Prop(menu.warehouseIcon->Object()).Emitter({0, 0}, glitter);

    const auto empty = dialog.body.Column("EmptySpace", theme::Gap).Pad(theme::GapLarge);
    empty.Icon("Picture", theme::IconHuge, "🏆");
    empty.Label("Text", theme::Paragraph, "WarehouseMenu.Upgrade.NothingLeft");
    menu.emptySpace = empty;
    menu.UseRequirements(dialog, RowCount, "WarehouseMenu.Upgrade", EAdType::BuySpecialItemWarehouseIncrease);
    // The list hangs on the root rather than in the capacity panel, so it takes no room in that
    // row. The button needs it before it can be tapped.
    menu.capacityBonus->Init(
        kit::Node(root).Part<CWarehouseUpgradeBonusList>("BonusList").Get<CWarehouseUpgradeBonusList>());
    return menu;
}

} // namespace tramvik
