#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CDeliverySelectedMaterialsPanel;
class Image;
class RectTransform;

/// One of the goods on the shelf. A tap loads it into the next free wagon.
class CDeliverySelectedMaterialCard final : public UiComponent {
public:
    static constexpr Vec2 Size{116, 120};

    static CDeliverySelectedMaterialCard& Build(GameObject& root);

    void Init(CDeliverySelectedMaterialsPanel& panel) { parentPanel = panel; }
    void Repaint(EMaterialId shown, bool used);
    void ReturnMaterialToPanel() { SetUsed(false); }
    /// It is in a wagon, and not on the shelf.
    bool IsUsed() const { return isUsed; }
    EMaterialId MaterialId() const { return material; }
    RectTransform& MaterialRectTransform() const;

    void StartAnimation(float duration);
    void StopAnimationProgress();

private:
    void TrySelect();
    void SetUsed(bool used);

    Ref<Image> materialImage;
    Ref<CDeliverySelectedMaterialsPanel> parentPanel;
    EMaterialId material = EMaterialId::None;
    bool isUsed = false;
    Tween scaleTween;
};

} // namespace tramvik
