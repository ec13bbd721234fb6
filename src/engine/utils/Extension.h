#pragma once

#include "platform/base/Vector.h"

namespace tramvik {

class Canvas;
class CanvasGroup;
class CanvasScaler;
class Component;
class RectTransform;

/// Small canvas operations. Objects and components are switched by their own `SetActive` and `SetEnabled`, which do
/// nothing when nothing changes.
class CExtension {
public:
    /// Alpha 1 or 0, and input with it.
    static void SetEnableCanvas(CanvasGroup& canvasGroup, bool state);

    /// These three throw for an object that has none at or above it.
    static Canvas& GetRootCanvas(const Component& component);
    static CanvasScaler& GetRootCanvasScaler(const Component& component);
    /// The screen's size over the scaler's reference size.
    static Vec2 GetRootCanvasScalerFactor(const Component& component);

    /// These set one half of the size delta.
    static void SetWidth(RectTransform& rect, float width);
    static void SetHeight(RectTransform& rect, float height);
};

} // namespace tramvik
