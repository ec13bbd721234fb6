#pragma once

#include "menus/luckywheel/LuckyWheelComponent.h"
#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

class GameObject;

/// A box for each of the day's spins, ticked once it has been used.
class CMenuLuckyWheelCheckBoxManager final : public UiComponent, public ILuckyWheelComponent {
public:
    static CMenuLuckyWheelCheckBoxManager& Build(GameObject& root);

    void Init(CMenuLuckyWheel& owner) override;
    void ChangeState(ELuckyWheelState state) override;
    void Release() override { Refresh(0); }

private:
    void Refresh(int spinCount);

    Ref<CMenuLuckyWheel> menu;
    std::vector<Ref<GameObject>> ticks;
};

} // namespace tramvik
