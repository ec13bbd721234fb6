#pragma once

#include "engine/pools/SimplePool.h"
#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CanvasGroup;
class GameObject;
class Label;

/// One label of what a trip costs a vehicle in durability. It pops up, rises and fades.
class CUiVehicleDurabilityDecreaseTemplate final : public UiComponent, public ISimplePoolable {
public:
    static CUiVehicleDurabilityDecreaseTemplate& Build(GameObject& root);
    /// 0.0125 is "-1,25%".
    static std::string TextOf(double durabilityDecrease);

    void Enable() override;
    void Disable(Action<> onComplete) override;
    void DoShowDurabilityDecrease(const Transform& target, float yOffset, double durabilityDecrease,
                                  Action<> onComplete);

private:
    Ref<Label> durabilityDecreaseText;
    Ref<CanvasGroup> canvasGroup;
};

/// Plays the durability labels over the dispatch menus.
class CUiVehicleDurabilityDecreaseManager final : public Component, public Initializable {
public:
    void Initialize() override;
    /// `value` is a share of the full durability.
    void DoShowDurabilityDecrease(double value, const Transform& target);

private:
    std::optional<CSimplePool<CUiVehicleDurabilityDecreaseTemplate>> pool;
};

} // namespace tramvik
