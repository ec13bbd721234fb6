/*
 * Spreads a button's state over many graphics. `CButton` records each graphic's colour and
 * material when it starts, then switches between those and the disabled look.
 * `CMultiGraphicButton` collects the graphics under its target and fades their tints. Both lists
 * are filled once in `Start`, so graphics added later are not affected.
 */
#include "engine/widgets/Button.h"

#include "platform/base/Lists.h"
#include "platform/canvas/Graphic.h"

namespace tramvik {

void CButton::OnPointerDown(PointerEvent& event) {
    Button::OnPointerDown(event);
    isPointerDown = true;
    OnPointerDownAction();
}

void CButton::OnPointerUp(PointerEvent& event) {
    Button::OnPointerUp(event);
    isPointerDown = false;
}

void CButton::Start() {
    for (Graphic* graphic : Object().FindAllInChildren<Graphic>()) {
        // Must be recorded before the calls below, or the disabled look could be saved as the
        // default.
        graphicDatas.push_back({graphic, graphic->GetColor(), graphic->GetMaterial()});
    }
    // Earlier calls found an empty list and changed nothing, so the current state is applied now.
    OnSetEnabled(IsEnabled());
    OnSetInteractable(LooksInteractable());
}

void CButton::OnDisable() {
    Button::OnDisable();
    // Ends the hold even if no pointer-up follows.
    isPointerDown = false;
}

void CButton::OnSetEnabled(bool value) {
    for (const SGraphicData& data : graphicDatas) {
        if (data.graphic) {
            data.graphic->SetEnabled(value);
        }
    }
}

void CButton::OnSetInteractable(bool value) {
    for (const SGraphicData& data : graphicDatas) {
        if (data.graphic && !Contains(ignoreObjOnDisable, &data.graphic->Object())) {
            data.graphic->SetColor(value ? data.DefaultColor : colors.disabled);
            data.graphic->SetMaterial(value ? data.DefaultMaterial : disabledMaterial);
        }
    }
}

void CMultiGraphicButton::Start() {
    if (Graphic* target = TargetGraphic()) {
        for (Graphic* graphic : target->Object().FindAllInChildren<Graphic>()) {
            graphicTargets.emplace_back(graphic);
        }
    }
    ShowState(State(), true);
}

void CMultiGraphicButton::ShowState(ControlState state, bool instant) {
    for (const Ref<Graphic>& graphic : graphicTargets) {
        if (graphic) {
            graphic->CrossFadeTint(colors.For(state), instant ? 0 : colors.fadeDuration);
        }
    }
}

} // namespace tramvik
