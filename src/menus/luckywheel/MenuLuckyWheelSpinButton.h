#pragma once

#include "menus/luckywheel/LuckyWheelComponent.h"
#include "platform/canvas/UiComponent.h"

#include <map>

namespace tramvik {

class CTweener;
class GameObject;
class Label;

namespace kit {
class ButtonFace;
}

TRAMVIK_ENUM(EMenuLuckyWheelButtonState, int, None = 0, Ad = 1, Free = 2, Depleted = 3)

/// Spins the lucky wheel, and says what the next spin costs. Once all are used it counts down to the next day.
class CMenuLuckyWheelSpinButton final : public UiComponent, public ILuckyWheelComponent {
public:
    static CMenuLuckyWheelSpinButton& Build(GameObject& root);

    void Init(CMenuLuckyWheel& owner) override;
    void ChangeState(ELuckyWheelState state) override;
    void Release() override;

private:
    void SetButtonState(EMenuLuckyWheelButtonState state);
    void SetTweenState(bool isPulsing);
    Routine WaitCounter();

    Ref<CMenuLuckyWheel> menu;
    Ref<kit::ButtonFace> face;
    Ref<CTweener> tweener;
    Ref<Label> luckyWheelRefreshText;
    std::map<EMenuLuckyWheelButtonState, Ref<GameObject>> looks;
    RoutineHandle countdown;
};

} // namespace tramvik
