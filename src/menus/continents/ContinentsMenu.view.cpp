#include "menus/continents/ContinentsMenu.h"

#include "art/kit/Kit.h"
#include "config/regions/ConfigStaticRegions.h"
#include "menus/continents/RegionInContinentItem.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/items/UiRegionIcon.h"

namespace tramvik {

namespace {

const CMenuRegistration continentsMenuRegistration(EGlobalMenuId::Continents,
                                                   Template<CContinentsMenu>("Continents", &CContinentsMenu::Build),
                                                   CConfigStaticRegions::Region4OpenLevel);

} // namespace

CContinentsMenu& CContinentsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CContinentsMenu>();
    const auto window = kit::Window(root, "ContinentsMenu.Title");
    menu.UseWindow(window);
    window.body.Pad(0, theme::GapSmall);
    const auto area = kit::ScrollArea(window.body, "Cards", AxisX);
    area.content.Grid({496, 740}, theme::GapLarge).Pad(32, 0).Align(anchor::Left);
    kit::TuckScrollbar(area);
    menu.pool = area.view.Add<CContinentsPool>();
    menu.pool->pooledObjectTemplates = {Template<CContinentsMenuItem>("Continent", &CContinentsMenuItem::Build)};
    return menu;
}

CContinentsMenuItem& CContinentsMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CContinentsMenuItem>();
    const auto card = kit::Card(root).Fill().Pad(theme::Gap);
    const auto top = card.Row("Top", theme::Gap).Height(48).Pad(theme::GapSmall, 0);
    item.title = top.Label("Title", theme::Heading.Left()).Grow();
    item.progress = kit::Badge(top, "Progress", theme::Confirm)["Text"];
    for (int i = 0; i < 3; ++i) {
        item.regions.push_back(card.Part<CRegionInContinentItem>("Region").Size(464, 204));
    }
    return item;
}

CRegionInContinentItem& CRegionInContinentItem::Build(GameObject& root) {
    auto& item = root.Add<CRegionInContinentItem>();
    const auto tile = kit::Node(root).Clip(theme::InsetCorner).Tappable();
    OnTap(tile, Bind(&item, &CRegionInContinentItem::OnClick));
    item.backdrop = tile.Box("Backdrop").Fill().Paint(theme::White);
    item.background = tile.Icon("Picture", 136).At(anchor::BottomRight, {-theme::GapLarge, theme::GapSmall});
    const auto veil = tile.Box("Locked").Fill().Paint(theme::Mist.WithAlpha(0.7f));
    const auto level = kit::Chip(veil, "Level", theme::Card).At(anchor::Left, {theme::GapSmall, 8});
    level.Icon("Icon", theme::IconSmall, "🔒");
    item.lockedOverlay = veil;
    item.lockedText = level.Label("Text", theme::Strong);

    const auto top = tile.Row("Top", theme::GapSmall).Dock(anchor::Top, 48, Padding::All(theme::GapSmall));
    item.regionNumber = top.Part<CUiRegionIcon>("Number", 48.f);
    item.title = top.Label("Name", theme::Heading.Sized(30).Left()).Grow();
    item.progress = kit::Badge(top, "Progress", theme::HudPill)["Text"];

    const auto goods = tile.Row("Materials", theme::GapSmall).Dock(anchor::Bottom, 64, Padding::All(theme::GapSmall));
    for (int i = 0; i < 6; ++i) {
        item.materials.push_back(goods.Part<CMaterialInRegion>("Material", Ref(item)));
    }
    return item;
}

CMaterialInRegion& CMaterialInRegion::Build(GameObject& root, const Ref<CRegionInContinentItem>& tile) {
    auto& slot = root.Add<CMaterialInRegion>();
    const auto face = kit::Node(root).Size(64, 64).Paint(theme::Card, theme::InsetCorner).Tappable();
    OnTap(face, Bind(&slot, [&slot, tile] { tile->GoToMaterial(slot.id); }));
    slot.image = face.Icon("Icon", 52).At(anchor::Center);
    slot.lockedOverlay = face.Icon("Lock", 28, "🔒").At(anchor::BottomRight);
    slot.plusIcon = face.Part<CUiPlusIcon>("Plus", 28.f).At(anchor::TopRight, {4, 8});
    slot.plusIconAbTest = slot.plusIcon->AddAbTestVariants();
    return slot;
}

} // namespace tramvik
