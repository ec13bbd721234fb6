#include "menus/dispatchers/DispatchersMenu.h"

#include "art/kit/Kit.h"
#include "menus/dispatchers/DispatchersMenuItem.h"
#include "menus/dispatchers/DispatchersMenuMoreOffer.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/events/RapidTaps.h"
#include "protocol/ids/TutorialState.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

const CMenuRegistration dispatchersMenuRegistration(EGlobalMenuId::Dispatchers,
                                                    Template<CDispatchersMenu>("Dispatchers", &CDispatchersMenu::Build),
                                                    CMenuRegistration::AlwaysPreloadMenu);

} // namespace

CDispatchersMenu& CDispatchersMenu::Build(GameObject& root) {
    constexpr float Margin = 20;
    auto& menu = root.Add<CDispatchersMenu>();
    const auto window =
        kit::Window(root, "DispatchersMenu.Title", {CDispatchersMenuItem::Size.x + 2 * Margin, theme::HeaderHeight});
    menu.UseDialog(window);
    menu.closeMenuOnBackgroundClick = true;
    menu.shouldHideNameTags = true;
    // The kit's window is only the header here; the panel hangs under it and is sized by the rows.
    window.root.Align(anchor::Top).Pad({.top = 112});
    window.body.Hidden();
    menu.tutorialElements.emplace_back(window.close.Add<CTutorialStateBasedItemSetActive>(
        STutorialThresholds{ETutorialState::DispatcherIsGoingForMaterial}));

    const auto panel = window.frame.Box("Rows").Dock(anchor::Top, 0, {.top = theme::HeaderHeight - 2});
    menu.panel = panel.Paint({.corners = Corners::Bottom(theme::WindowCorner)}).Tint(theme::Panel).Solid();

    const auto offer = panel.Part<CDispatchersMenuMoreOffer>("MoreOffer").Dock(anchor::Top, 148, Padding::All(Margin));
    OnTap(offer["Hire"], Bind(&menu, &CDispatchersMenu::OnGetMore));
    menu.moreOffer = offer;

    const auto list = kit::ScrollArea(panel, "List");
    list.view["Scrollbar"].Dock(anchor::Right, theme::GapSmall, {.right = 6});
    menu.pool = list.view.Fill().Add<CDispatchersMenuPool>();
    menu.pool->viewTemplate = Template<CDispatchersMenuItem>("DispatcherRow", &CDispatchersMenuItem::Build);
    menu.noActiveItems = list.view.Label("Empty", theme::Paragraph.Colored(theme::SoftInk), "DispatchersMenu.Empty")
                             .Fill(Padding::Symmetric(theme::GapHuge, 0));

    const auto collectAll = kit::SmallButton(panel, "CollectAll", kit::Role::Confirm, "DispatchersMenu.CollectAll");
    collectAll.Dock(anchor::Bottom, theme::SmallButtonHeight, Padding::All(Margin));
    OnTap(collectAll, Bind(&menu, &CDispatchersMenu::OnCollectAll));
    // It moves up under the finger that has collected the lowest row.
    collectAll.Add<RapidTaps>("Collect");
    menu.collectAllButton = collectAll;
    return menu;
}

} // namespace tramvik
