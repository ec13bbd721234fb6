#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;
class GameObject;
class RectTransform;

/// Darkens the screen but for a hole around one element, and lets taps through only there. While that element is gone,
/// off the screen or behind a menu, so is the darkness: the player can leave again whatever took its place.
class CTutorialHighlight final : public UiComponent, public Initializable, public IRaycastFilter {
public:
    static CTutorialHighlight& Build(GameObject& root);

    void Initialize() override;
    /// Every tap is caught until it has faded in.
    void ShowAt(RectTransform& element, Vec2 sizeOffset, Vec2 offset, float showDelay, float blendTime = 0.3f);
    /// Also cancels a show that is still waiting.
    void Disable(float blendTime = 0.3f);
    /// After `ShowAt`, which forgets them.
    void AddAdditionalTargetRect(RectTransform& rect) { additionalValidTargets.emplace_back(rect); }
    bool IsActive() const { return IsEnabled(); }
    /// Null while it is not active.
    RectTransform* Target() const { return IsActive() ? target.Get() : nullptr; }

    bool IsRaycastLocationValid(Vec2 screenPoint) override;

private:
    void LateUpdate() override;
    bool IsTargetInReach() const;

    Ref<RectTransform> highlightRect;
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> target;
    std::vector<Ref<RectTransform>> additionalValidTargets;
    /// What the hole is around; it lags behind `target` while the old hole fades.
    Ref<RectTransform> targetRect;
    Vec2 positionOffset{0};
    Vec2 holeMargin{0};
    Tween fade;
};

} // namespace tramvik
