/*
 * Declares a slider wrapper whose `Value` answers from a cache, which `Init` fills from a bound
 * slider before `SetValue` compares with it.
 */
#pragma once

#include "engine/widgets/UiGraphicBase.h"
#include "platform/base/Ref.h"

namespace tramvik {

class Slider;

class CUiSlider : public CUiGraphicBase {
public:
    CUiSlider() = default;
    explicit CUiSlider(const Ref<Slider>& wrapped);

    void Init();
    float Value() const { return value; }
    void SetValue(float newValue);

private:
    Ref<Slider> slider;
    float value = 0;
};

} // namespace tramvik
