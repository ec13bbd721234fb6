#include "menus/liveevent/EventWindow.h"

#include "art/kit/Kit.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

void DressForLiveEvent(const kit::WindowParts& window) {
    window.header.Paint({.corners = Corners::Top(theme::WindowCorner), .bottom = theme::White.Shaded(0.82f)});
    window.header.Add<CLiveEventColorSwapper>().obeyUnlockTime = false;
    window.frame["Panel"].Add<CLiveEventColorSwapper>(EventPanelLightness).obeyUnlockTime = false;
    const auto emblem = window.header.Icon("Emblem", theme::IconLarge);
    emblem.Object().SetAsFirstSibling();
    emblem.Add<CLiveEventMainIcon>().obeyUnlockTime = false;
}

} // namespace tramvik
