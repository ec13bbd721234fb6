#include "platform/canvas/controls/Button.h"

#include "platform/canvas/Image.h"

namespace tramvik {

void Button::Click() {
    if (AcceptsInput()) {
        OnClick.Invoke();
    }
}

Image* Button::GetImage() const {
    auto* target = dynamic_cast<Image*>(TargetGraphic());
    return target ? target : Object().Find<Image>();
}

void Button::OnPointerClick(PointerEvent&) {
    Click();
}

} // namespace tramvik
