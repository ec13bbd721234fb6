/*
 * Looks up the canvas and scaler that a component sits under, and sets width or height alone. The
 * lookups share one upward search, which includes inactive objects and throws with the component's
 * path when it finds nothing.
 */
#include "engine/utils/Extension.h"

#include "platform/base/Format.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Screen.h"

namespace tramvik {

namespace {

template <class T> T& RequireInParents(const Component& component) {
    T* found = component.Object().FindInParents<T>(Inactive::Include);
    if (!found) {
        throw Exception(Format("{0} is not under a {1}", component.Object().Path(), KeyOf<T>().Name()));
    }
    return *found;
}

} // namespace

void CExtension::SetEnableCanvas(CanvasGroup& canvasGroup, bool state) {
    canvasGroup.SetShown(state);
}

Canvas& CExtension::GetRootCanvas(const Component& component) {
    // The nearest canvas may be nested, hence the further step to its root.
    return RequireInParents<Canvas>(component).Root();
}

CanvasScaler& CExtension::GetRootCanvasScaler(const Component& component) {
    return RequireInParents<CanvasScaler>(component);
}

Vec2 CExtension::GetRootCanvasScalerFactor(const Component& component) {
    // Divided per axis: a 1920x1080 screen over a 960x540 reference gives (2, 2).
    return Vec2(Screen::Size()) / GetRootCanvasScaler(component).referenceResolution;
}

void CExtension::SetWidth(RectTransform& rect, float width) {
    rect.SetSizeDelta({width, rect.SizeDelta().y});
}

void CExtension::SetHeight(RectTransform& rect, float height) {
    rect.SetSizeDelta({rect.SizeDelta().x, height});
}

} // namespace tramvik
