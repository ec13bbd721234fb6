#include "menus/materials/MaterialMenu.h"

#include "art/kit/Kit.h"
#include "menus/materials/MaterialMenuItem.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/scene/Template.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/hud/mainmenu/HudScale.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/items/UiPlusIcon.h"

namespace tramvik {

namespace {

const CMenuRegistration materialBar(EWorldMenuId::Materials,
                                    Template<CMaterialMenu>("MaterialBar", &CMaterialMenu::Build),
                                    CMenuRegistration::AlwaysPreloadMenu);

} // namespace

CMaterialMenuItem& CMaterialMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CMaterialMenuItem>();
    const auto tile =
        kit::Node(root).Size(MaterialItemWidth, MaterialItemWidth).Paint(theme::Card, theme::ButtonCorner).Tappable();
    tile.Get<Button>().OnClick.AddListener(Bind(&item, [&item] { item.materialMenu->GoToMaterial(item.material); }));
    item.materialIcon = tile.Icon("Icon", 80);
    item.plusIcon = tile.Part<CUiPlusIcon>("Plus", theme::IconSmall).At(anchor::BottomRight, {6, -6});
    item.plusIconAdjustable = item.plusIcon->AddAbTestVariants();
    const auto lock = tile.Box("Locked").Fill().Paint(theme::Scrim, theme::ButtonCorner);
    lock.Icon("Lock", theme::IconSmall, "🔒").At(anchor::BottomRight, {-6, 6});
    item.lockedGraphics = lock;
    return item;
}

CMaterialMenu& CMaterialMenu::Build(GameObject& root) {
    constexpr float SheetHeight = 190;
    constexpr float RoomForMainButtons = 620;
    constexpr int DividerCount = 2;
    auto& menu = root.Add<CMaterialMenu>();
    menu.menuOpenSound.openSound = EMenuOpenSound::None;
    const auto layer = kit::Node(root).Fill().Box("Layer").Fill();
    layer.Add<CHudScale>();
    menu.buttons = layer.Add<CanvasGroup>();
    const auto sheet = layer.Box("Sheet").Dock(anchor::Bottom, SheetHeight);
    menu.UseSheet(sheet.GetRectTransform(), SheetHeight);

    const auto row = sheet.Row("Row", theme::Gap)
                         .Fill({.left = RoomForMainButtons, .right = theme::GapLarge, .bottom = theme::GapLarge})
                         .Align(anchor::BottomRight);
    menu.bar = row;
    const auto tray = row.Column("Tray", 0).Height(136).MinWidth(0).Paint(theme::HudPill, theme::CardCorner);
    menu.tray = tray;
    const auto list = kit::ScrollArea(tray, "Materials", AxisX);
    menu.pool = list.view.Add<Pool>();
    menu.pool->viewTemplate = Template<CMaterialMenuItem>("Item", &CMaterialMenuItem::Build);
    menu.content = list.content;
    menu.content->SetPivot(anchor::Left);
    for (int i = 0; i < DividerCount; ++i) {
        menu.dividers.push_back(
            list.content.Box("Divider").Size(6, 88).At(anchor::Left).Paint(theme::SoftInk, theme::Round));
    }

    const auto city = kit::HudTile(row, "BackToCity", "🏙️", "MaterialMenu.City");
    city.Get<Button>().OnClick.AddListener(Bind(&menu, &CMaterialMenu::GoToCity));
    menu.backToCityButton = city;
    menu.tutorialStateBasedItems.emplace_back(city["Icon"].Add<CTutorialStateBasedItemSetGrayscale>(
        STutorialThresholds{.requiredStoryTask = {CPlayerDataProgressManager::ContractThatUnlocksCity, 1},
                            .sufficientState = ETutorialState::MaterialInProduction}));
    return menu;
}

} // namespace tramvik
