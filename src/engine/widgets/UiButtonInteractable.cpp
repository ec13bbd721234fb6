/*
 * Dims or restores a set of graphics by multiplying their current colours, without storing the
 * originals.
 */
#include "engine/widgets/UiButtonInteractable.h"

#include "platform/canvas/Graphic.h"
#include "platform/canvas/controls/Button.h"

#include <algorithm>

namespace tramvik {

void CUiButtonInteractable::SetInteractable(bool state) {
    // A repeated state must be skipped, or the factor would be applied twice.
    if (state == isInteractable) {
        return;
    }
    // This may run before `Start`, so the graphics are collected here if needed.
    TryInit();
    if (affectButtonInteractibility && button) {
        button->SetInteractable(state);
    }
    // A modifier of 0.5 halves on disabling and doubles on enabling; the lower bound avoids
    // dividing by zero.
    const auto factor = [state](float mod) { return state ? 1 / std::max(1e-5f, mod) : mod; };
    for (const Ref<Graphic>& graphic : uiElements) {
        if (graphic) {
            const float alpha = std::clamp(graphic->Alpha() * factor(dissabledAlphaMod), 0.f, 1.f);
            graphic->SetColor(graphic->GetColor().Shaded(factor(dissabledColorMod)).WithAlpha(alpha));
        }
    }
    isInteractable = state;
}

void CUiButtonInteractable::TryInit() {
    if (std::exchange(isInited, true)) {
        return;
    }
    for (Graphic* graphic : Object().FindAllInChildren<Graphic>()) {
        uiElements.emplace_back(graphic);
    }
    button = Object().Find<Button>();
}

} // namespace tramvik
