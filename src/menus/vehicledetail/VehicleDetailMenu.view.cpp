/*
 * Builds the menu's object tree: a window stripped of its own frame, header and close button, and
 * in its body a row with an arrow on each side of the clipped page holder. The arrows call the
 * page-turning methods of the menu, and the holder and both pages are handed to it for sliding.
 */
#include "menus/vehicledetail/VehicleDetailMenu.h"

#include "art/kit/Kit.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "menus/vehicledetail/VehicleDetailItemTemplate.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

namespace {

const CMenuRegistration vehicleDetailRegistration(EGlobalMenuId::VehicleDetail,
                                                  Template<CVehicleDetailMenu>("VehicleDetail",
                                                                               &CVehicleDetailMenu::Build));

} // namespace

CVehicleDetailMenu& CVehicleDetailMenu::Build(GameObject& root) {
    auto& menu = root.Add<CVehicleDetailMenu>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));

    // The same window as the vehicles menu's, whose header shows through with its screws and its close button.
    const auto window = kit::Window(root, {});
    window.frame.Get<Image>().SetEnabled(false);
    window.header.Add<CanvasGroup>().SetShown(false);
    window.close.Hidden();

    const auto body = window.body.Pad(theme::Gap, theme::GapSmall).Solid().Row("Pager", 0).Grow();
    // The row is filled in the order of the calls, so the holder has to be made between the two
    // arrows.
    const auto addArrow = [&](std::string name, Symbol symbol, void (CVehicleDetailMenu::*turn)()) {
        const auto arrow = kit::IconButton(body, std::move(name), kit::Role::Navigate, symbol);
        arrow.Add<CUiButtonSound>(true);
        arrow.Get<Button>().OnClick.AddListener(Bind(&menu, turn));
    };
    addArrow("Previous", Symbol::Left, &CVehicleDetailMenu::ShowPreviousVehicle);
    // Clipping hides the part of a page that is beyond the holder's edge during a slide.
    // SlidePages also takes the holder's width as the distance to travel.
    const auto holder = body.Box("Pages").Grow().Clip();
    addArrow("Next", Symbol::Right, &CVehicleDetailMenu::ShowNextVehicle);

    menu.templateHolder = holder;
    // Both pages are built alike, as either can be the front one after a turn.
    for (Ref<CVehicleDetailItemTemplate>& page : menu.pages) {
        page = holder.Part<CVehicleDetailItemTemplate>("Page");
    }
    return menu;
}

} // namespace tramvik
