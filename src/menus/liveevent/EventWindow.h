#pragma once

namespace tramvik::kit {
struct WindowParts;
}

namespace tramvik {

/// How much lighter than the event's colour the ground of its screens is.
inline constexpr float EventPanelLightness = 0.82f;

/// Dresses a window in the running event's colour and emblem, from its announcement on.
void DressForLiveEvent(const kit::WindowParts& window);

} // namespace tramvik
