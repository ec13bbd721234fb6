/*
 * Builds the row of floating buttons and ties each to a method of the tab. Three of them are kept
 * as wrappers so that the tab can block them later. The row starts hidden and gets its place from
 * the tab's LateUpdate.
 */
#include "menus/placement/MenuBuildBuildingFloatingTab.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/placement/MenuBuildBuilding.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"

namespace tramvik {

CMenuBuildBuildingFloatingTab& CMenuBuildBuildingFloatingTab::Build(GameObject& root, CMenuBuildBuilding& owner) {
    using Tab = CMenuBuildBuildingFloatingTab;
    auto& tab = root.Add<Tab>();
    tab.menu = owner;
    tab.canvasGroup = root.Add<CanvasGroup>();
    // Matches the initial isActive of false. Otherwise SetState(false) would see no change and
    // leave the row showing.
    tab.canvasGroup->SetShown(false);

    const auto row = kit::Node(root)
                         .Row(theme::Gap)
                         .Pad(theme::Gap)
                         .At(anchor::Center)
                         .Paint(theme::HudPill, theme::WindowCorner)
                         .Solid();
    // It hangs from its point, and so leaves the building in view however far the camera is.
    row.GetRectTransform().SetPivot(anchor::Top);
    // Takes the action as a member pointer, so one lambda serves all four buttons. The wrapper it
    // returns records the role passed here as the unblocked look.
    const auto add = [&](const char* name, kit::Role role, const Picture& icon, void (Tab::*action)()) {
        const auto button = kit::IconButton(row, name, role, icon, 96);
        button.Get<Button>().OnClick.AddListener(Bind(&tab, action));
        return CMenuBuildBuildingFloatingTabButton(button);
    };
    tab.stashButton = add("Stash", kit::Role::Navigate, "📦", &Tab::Stash);
    // The wrapper is dropped because turning is never blocked.
    add("Rotate", kit::Role::Navigate, "🔄", &Tab::Rotate);
    tab.cancelButton = add("Cancel", kit::Role::Danger, Symbol::Close, &Tab::Cancel);
    tab.acceptButton = add("Accept", kit::Role::Confirm, Symbol::Check, &Tab::Accept);
    // Looked up by name, since the wrapper does not hand out its node.
    row["Accept"].Add<DeliberateTaps>();
    return tab;
}

} // namespace tramvik
