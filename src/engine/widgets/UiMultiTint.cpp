/*
 * Fades a group of graphics together, using the colours recorded by `Init` as the base.
 */
#include "engine/widgets/UiMultiTint.h"

#include "engine/widgets/UiGraphicBase.h"
#include "platform/canvas/Graphic.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CUiMultiTint::Init() {
    // Running this while a tint is applied records the tinted alphas as the new base;
    // `currentTintAlpha` is not reset.
    graphics.clear();
    for (Graphic* graphic : rootObject->FindAllInChildren<Graphic>()) {
        graphics.push_back({graphic, graphic->GetColor()});
    }
}

void CUiMultiTint::TintAlpha(float value) {
    if (CUiGraphicBase::IsFloatEqual(value, currentTintAlpha)) {
        return;
    }
    currentTintAlpha = value;
    for (const SGraphicElement& element : graphics) {
        if (element.graphic) {
            // Writes the recorded red, green and blue too, replacing colour changes made since
            // `Init`.
            element.graphic->SetColor(element.defaultColor.WithAlpha(element.defaultColor.a * value));
        }
    }
}

} // namespace tramvik
