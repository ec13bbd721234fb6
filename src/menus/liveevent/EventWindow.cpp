/*
 * Gives a window the event's colour, emblem and token by adding swapper components to its nodes.
 * Each one has obeyUnlockTime off, so the look does not wait for the unlock. The header's parent
 * must hold a node named "Panel".
 */
#include "menus/liveevent/EventWindow.h"

#include "art/kit/Kit.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

void DressForLiveEvent(const kit::Node& header) {
    header.Paint({.corners = Corners::Top(theme::WindowCorner), .bottom = theme::White.Shaded(0.82f)});
    header.Add<CLiveEventColorSwapper>().obeyUnlockTime = false;
    const kit::Node frame(*header.Object().Parent());
    frame["Panel"].Add<CLiveEventColorSwapper>(EventPanelLightness).obeyUnlockTime = false;
    const auto emblem = header.Icon("Emblem", theme::IconLarge);
    // Puts the emblem ahead of the header's other children.
    emblem.Object().SetAsFirstSibling();
    emblem.Add<CLiveEventMainIcon>().obeyUnlockTime = false;
}

void ShowEventToken(const kit::Node& icon) {
    icon.Add<CLiveEventSprite>(ELiveEventGraphicsPlacement::TokenM).obeyUnlockTime = false;
}

} // namespace tramvik
