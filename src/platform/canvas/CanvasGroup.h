#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Fades its subtree, and decides whether that takes input. Nested groups multiply; a disabled one has no effect.
class CanvasGroup final : public UiComponent {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float value);

    /// When false, the controls below ignore the pointer but still stop it.
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool value);

    /// When false, the pointer passes through.
    bool BlocksRaycasts() const { return blocksRaycasts; }
    void SetBlocksRaycasts(bool value) { blocksRaycasts = value; }

    /// All three at once.
    void SetShown(bool shown);

    /// Whether the groups at and above an object let it be used, and how opaque they leave it.
    static bool AllowsInteraction(const GameObject& object);
    static float AlphaOf(const GameObject& object);

    bool ignoreParentGroups = false;

private:
    void OnAttached() override { TakeSlot(&UiSlots::group); }
    void OnEnable() override;
    void OnDisable() override;

    void RefreshControls();

    float alpha = 1;
    bool interactable = true;
    bool blocksRaycasts = true;
};

} // namespace tramvik
