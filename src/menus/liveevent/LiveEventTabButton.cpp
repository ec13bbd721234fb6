/*
 * Gives a live event tab its icon and a lock that holds while the event awaits its unlock.
 * RefreshLock applies the present state on request, SetLocked writes it to the flag directly, and
 * SetState hides the icon of a locked tab. Construct must store the manager before either lock
 * method runs.
 */
#include "menus/liveevent/LiveEventTabButton.h"

#include "art/kit/Kit.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CLiveEventTabButton& CLiveEventTabButton::Build(GameObject& tab, const char* emoji) {
    auto& button = tab.Add<CLiveEventTabButton>();
    const auto icon = kit::Node(tab).Icon("Icon", theme::IconSmall, emoji);
    icon.Object().SetAsFirstSibling();
    button.tabIcon = icon;
    return button;
}

void CLiveEventTabButton::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    liveEventsManager = liveEvents;
}

void CLiveEventTabButton::SetTabIcon(const SpritePtr& sprite) {
    tabIcon->SetSprite(sprite);
}

void CLiveEventTabButton::RefreshLock() {
    SetIsLocked(liveEventsManager->IsPendingUnlock());
}

void CLiveEventTabButton::SetState(ETabMenuState state) {
    // The base goes first, so the icon follows the lock as it stands after the change.
    CTabButton::SetState(state);
    // The padlock takes its place.
    tabIcon->Object().SetActive(!IsLocked());
}

void CLiveEventTabButton::SetLocked() {
    isLocked = liveEventsManager->IsPendingUnlock();
}

void CLiveEventTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("Menu.LiveEvent.Tab.Locked");
}

} // namespace tramvik
