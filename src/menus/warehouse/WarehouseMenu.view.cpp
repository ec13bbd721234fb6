#include "menus/warehouse/WarehouseMenu.h"

#include "art/kit/Kit.h"
#include "config/materials/SpecialItemType.h"
#include "menus/warehouse/WarehouseItem.h"
#include "menus/warehouse/WarehouseMenuContent.h"
#include "menus/warehouse/WarehouseTabButton.h"
#include "platform/base/Format.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/items/UiPlusIcon.h"

#include <vector>

namespace tramvik {

namespace {

const CMenuRegistration warehouseMenu(EGlobalMenuId::Warehouse,
                                      Template<CWarehouseMenu>("Warehouse", &CWarehouseMenu::Build),
                                      CMenuRegistration::AlwaysPreloadMenu);

} // namespace

CWarehouseTabButton& CWarehouseTabButton::Build(GameObject& root, const Picture& picture) {
    auto& button = root.Add<CWarehouseTabButton>();
    button.BuildFace(picture);
    return button;
}

CWarehouseItem& CWarehouseItem::Build(GameObject& root) {
    auto& item = root.Add<CWarehouseItem>();
    // The name of an evolution part needs more of the width than the rest.
    const auto card = kit::Card(kit::Node(root).Size(CardSize)).Tappable().Column(theme::GapSmall);
    card.Pad(theme::GapSmall, theme::Gap);
    item.btn = card;
    item.btn->OnClick.AddListener(Bind(&item, &CWarehouseItem::button_AddMaterial));
    item.nameText = card.Label("Name", theme::SmallStrong);

    const auto row = card.Row("Stock", theme::Gap).Pad(theme::GapSmall, 0);
    const auto tile = row.Part<CUiMaterialWrapper>("Material", 124.f);
    item.materialWrapper = tile;
    // The stars of an evolution part stand at the bottom.
    item.plus = tile.Part<CUiPlusIcon>("Plus", 40.f).At(anchor::TopRight, {8, 6});
    item.plusIconAdjustable = item.plus->AddAbTestVariants();
    const auto side = row.Column("Side", theme::GapSmall).Align(anchor::Center).Grow();
    item.amountText = side.Label("Amount", theme::Heading);
    const auto trash = kit::IconButton(side, "Trash", kit::Role::Quiet, "🗑️", theme::SmallButtonHeight);
    trash.Get<Button>().OnClick.AddListener(Bind(&item, &CWarehouseItem::button_DeleteMaterial));
    item.trashcan = trash;
    return item;
}

CWarehouseMenuContent& CWarehouseMenuContent::Build(GameObject& root,
                                                    const std::vector<ESpecialItemType>& typesToDisplay) {
    auto& page = root.Add<CWarehouseMenuContent>();
    const auto list = kit::ScrollArea(kit::Node(root).Fill().Column(), "Items");
    page.pool = list.view.Add<CWarehousePool>();
    page.pool->viewTemplate = Template<CWarehouseItem>("Item", &CWarehouseItem::Build);
    page.content = list.content;
    page.content->SetPivot(anchor::Top);
    for (const ESpecialItemType type : typesToDisplay) {
        const auto heading =
            kit::Badge(list.content, "Heading", theme::HeaderTop, Format("WarehouseMenu.Group.{0}", type));
        page.specialDividers.push_back({type, heading.At(anchor::Top)});
    }
    return page;
}

CWarehouseMenu& CWarehouseMenu::Build(GameObject& root) {
    using enum ESpecialItemType;
    auto& menu = root.Add<CWarehouseMenu>();
    const auto window = kit::Window(root, "WarehouseMenu.Title");
    menu.UseWindow(window);

    const auto top = window.body.Row("Capacity", theme::Gap);
    top.Icon("Icon", theme::IconMedium, "📦");
    const auto bar = kit::ProgressBar(top, "Fullness", theme::Sky, 44).Grow();
    menu.capacitySlider = bar;
    menu.sliderText = bar["Text"];
    const auto upgrade = kit::SmallButton(top, "Upgrade", kit::Role::Confirm, "WarehouseMenu.Upgrade").Width(300);
    upgrade.Get<Button>().OnClick.AddListener(Bind(&menu, &CWarehouseMenu::OnButtonUpgrade));
    menu.upgradeButton = upgrade;
    menu.upgradeMarker.Holder = upgrade;

    const auto bars = kit::TabBar(window.body);
    const auto pages = window.body.Box("Pages").Grow();
    const auto addTab = [&](const std::string& name, const Picture& picture, std::vector<ESpecialItemType> types) {
        const auto tab = kit::Tab(bars, name + "Tab", Format("WarehouseMenu.Tab.{0}", name));
        menu.tabButtons.emplace_back(CWarehouseTabButton::Build(tab, picture));
        menu.AddTab(tab, pages.Part<CWarehouseMenuContent>(name, types));
    };
    addTab("Materials", "🧱", {None});
    addTab("Special", "🧰", {WarehouseIncreaseItem, CityExpansionsItem, VehicleRepairItem, BuildingUpgrade});
    addTab("Evolution", "⭐", {Evolution});
    return menu;
}

} // namespace tramvik
