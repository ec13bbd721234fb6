/*
 * Skips colour writes that would change nothing by comparing with a cached copy. `InitColor` must
 * come first, since it binds both references and reads the starting colour. Later changes pass
 * through `SetColor` to `WriteColor`, which updates cache and widget together.
 */
#include "engine/widgets/UiGraphicBase.h"

#include "platform/base/Color.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/RectTransform.h"

namespace tramvik {

bool CUiGraphicBase::IsFloatEqual(float a, float b) {
    return std::abs(a - b) < 1e-5f;
}

bool CUiGraphicBase::IsRGBEqual(Color a, Color b) {
    return IsFloatEqual(a.r, b.r) && IsFloatEqual(a.g, b.g) && IsFloatEqual(a.b, b.b);
}

GameObject& CUiGraphicBase::SceneObject() const {
    return rect->Object();
}

void CUiGraphicBase::BaseInit(Component& wrapped) {
    rect = RectOf(wrapped);
}

void CUiColoredGraphic::SetColor(Color color, bool setAlpha) {
    const Color wanted = setAlpha ? color : color.WithAlpha(currentColor.a);
    if (!IsRGBEqual(wanted, currentColor) || !IsFloatEqual(wanted.a, currentColor.a)) {
        WriteColor(wanted);
    }
}

void CUiColoredGraphic::InitColor(Graphic& wrapped) {
    BaseInit(wrapped);
    graphic = wrapped;
    currentColor = defaultColor = wrapped.GetColor();
}

void CUiColoredGraphic::ChangeAlpha(float alpha) {
    // True is needed here: without it `SetColor` would put the current alpha back and nothing
    // would change.
    SetColor(currentColor.WithAlpha(alpha), true);
}

void CUiColoredGraphic::WriteColor(Color color) {
    currentColor = color;
    graphic->SetColor(color);
}

} // namespace tramvik
