#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

/// "x150" on its object's label. It counts to a new value.
class CMenuLuckyWheelText final : public UiComponent {
public:
    void SetValue(int value);
    void SetTargetValue(int value);

private:
    void UpdateValue(int value);

    int currentValue = 0;
    Tween counting;
};

} // namespace tramvik
