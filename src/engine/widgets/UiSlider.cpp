/*
 * Passes values on to a slider when they differ from the cached one. The cache changes in `Init`
 * and `SetValue` alone, so `Value` does not follow a slider moved by other means.
 */
#include "engine/widgets/UiSlider.h"

#include "platform/base/Ref.h"
#include "platform/canvas/controls/Slider.h"

namespace tramvik {

CUiSlider::CUiSlider(const Ref<Slider>& wrapped) : slider(wrapped) {
    Init();
}

void CUiSlider::Init() {
    BaseInit(*slider);
    value = slider->Value();
}

void CUiSlider::SetValue(float newValue) {
    if (!IsFloatEqual(newValue, value)) {
        value = newValue;
        slider->SetValue(newValue);
    }
}

} // namespace tramvik
