#pragma once

namespace tramvik::kit {
class Node;
}

namespace tramvik {

/// How much lighter than the event's colour the ground of its screens is.
inline constexpr float EventPanelLightness = 0.82f;

/// Dresses the window under a kit header in the running event's colour and emblem, from its announcement on.
void DressForLiveEvent(const kit::Node& header);
/// Shows the event's token on an icon.
void ShowEventToken(const kit::Node& icon);

} // namespace tramvik
