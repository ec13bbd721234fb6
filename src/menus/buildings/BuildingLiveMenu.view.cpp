#include "menus/buildings/BuildingLiveMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "menus/buildings/BuildingStatColumn.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/safearea/UiSafeArea.h"

namespace tramvik {

const CMenuRegistration buildingLiveMenu(EBuildingLiveMenuId::BuildingLive,
                                         Template<CBuildingLiveMenu>("BuildingLive", &CBuildingLiveMenu::Build));

CBuildingLiveMenu& CBuildingLiveMenu::Build(GameObject& root) {
    auto& menu = root.Add<CBuildingLiveMenu>();
    root.Add<CanvasGroup>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    const auto screen = kit::Node(root).Fill().Box("SafeArea").Fill();
    screen.Add<CUiSafeArea>();

    const auto card = kit::Card(screen, "Info").Width(440).At(anchor::Left, {theme::GapHuge, 0});
    const auto art = kit::CardArt(card, theme::Sky, 240);
    menu.buildingImage = art.Icon("Picture", 220).At(anchor::Center);
    menu.dimensions = kit::Badge(art, "Size", theme::HudPill).At(anchor::TopLeft, {theme::Gap, -theme::Gap})["Text"];
    menu.quantityLeft =
        kit::Badge(art, "Owned", theme::HudPill).At(anchor::TopRight, {-theme::Gap, -theme::Gap})["Text"];
    menu.buildingName = card.Label("Name", theme::Heading);
    menu.rows = card.Part<CBuildingStatColumn>("Stats");
    OnTap(kit::Button(card, "Back", kit::Role::Navigate, "Generic.Back"),
          Bind(&menu, &CBuildingLiveMenu::BackToPreviousScene));
    return menu;
}

} // namespace tramvik
