#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CInputLock;
class CMovement;
class CanvasGroup;
class GameObject;
class RectTransform;
struct Touch;

/// Darkens the screen but for a hole around one element, and lets taps through only there. Every lesson holds the
/// player back by it alone, and it does so only for as long as a tap in the hole leads on: not while the element is
/// gone, off the screen or behind a menu, nor once it has been tapped in vain.
class CTutorialHighlight final : public UiComponent, public Initializable, public IRaycastFilter {
public:
    static CTutorialHighlight& Build(GameObject& root);

    void Initialize() override;
    /// Every tap is caught until it has faded in.
    void ShowAt(RectTransform& element, Vec2 sizeOffset, Vec2 offset, float showDelay, float blendTime = 0.3f);
    /// After `ShowAt`: holds the camera still, too, for as long as it holds back taps.
    void HoldCamera(CMovement& movement, const CInputLock& lock);
    /// Also cancels a show that is still waiting.
    void Disable(float blendTime = 0.3f);
    /// After `ShowAt`, which forgets them.
    void AddAdditionalTargetRect(RectTransform& rect) { additionalValidTargets.emplace_back(rect); }
    /// Something is pointed out, if perhaps behind a menu at the moment, and the player has yet to follow.
    bool IsActive() const { return IsEnabled() && !isPointless; }
    /// What it points out has been tapped in vain, so that it holds nothing back any more.
    bool HasGivenUp() const { return IsEnabled() && hasGivenUp; }
    /// Null while it is not active.
    RectTransform* Target() const { return IsActive() ? target.Get() : nullptr; }

    bool IsRaycastLocationValid(Vec2 screenPoint) override;

private:
    void LateUpdate() override;
    void Hold(bool holdsBack);
    void CountTaps();
    bool IsTap(const Touch& ended) const;

    Ref<RectTransform> highlightRect;
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> target;
    std::vector<Ref<RectTransform>> additionalValidTargets;
    /// What the hole is around; it lags behind `target` while the old hole fades.
    Ref<RectTransform> targetRect;
    Vec2 positionOffset{0};
    Vec2 holeMargin{0};
    Tween fade;
    Ref<CMovement> camera;
    Ref<const CInputLock> cameraLock;
    /// From the first one on the target; none while they get something done.
    int tapsSoFar = 0;
    double firstTapTime = 0;
    Vec2 pressedAt{0};
    bool hasGivenUp = false;
    bool isPointless = false;
};

} // namespace tramvik
