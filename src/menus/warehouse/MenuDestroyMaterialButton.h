#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CanvasGroup;

/// Throws a fixed amount away, and is dimmed while the stock is smaller.
class CMenuDestroyMaterialButton : public UiComponent {
public:
    /// Makes its object a button.
    void Init(int amount, Action<int> onDestroy);
    virtual void Repaint(int currentAmount, EMaterialId material);

protected:
    void Show(int amount, bool interactable, EMaterialId material);

    int maxMaterialToDestroy = 0;

private:
    void button_Destroy();

    Action<int> destroy;
    Ref<CanvasGroup> tint;
    int amountToDestroy = 0;
    bool isInteractable = false;
};

/// Takes what is left when that is less than its amount.
class CMenuDestroyMaterialButtonSpecial final : public CMenuDestroyMaterialButton {
public:
    /// At this stock and below, it is dimmed.
    explicit CMenuDestroyMaterialButtonSpecial(int minimum) : minMaterialAmount(minimum) {}

    void Repaint(int currentAmount, EMaterialId material) override;

private:
    int minMaterialAmount;
};

} // namespace tramvik
