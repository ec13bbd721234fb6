#pragma once

namespace tramvik {

class RectTransform;

/// Whether the element's middle is on the screen, and its menu, if it stands in one, is open.
bool IsOnScreen(const RectTransform& element);
/// Whether a menu has come in front of the element, even if it leaves the element in sight.
bool IsBehindMenu(const RectTransform& element);

} // namespace tramvik
