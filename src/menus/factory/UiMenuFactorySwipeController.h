#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataProgressManager;
class CSwipeController;
class CUiMenuFactory;
class CanvasGroup;

/// Steps through the unlocked factories at a swipe that starts on its rectangle.
class CUiMenuFactorySwipeController final : public UiComponent {
public:
    void Construct(CPlayerDataProgressManager& progress, CMenuManagerGlobal& globalMenus, CSwipeController& swipes);
    void Init(CUiMenuFactory& menu);

private:
    void SwapFactory(Vec2 startPos, Vec2 endPos);

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CSwipeController> swipeController;
    Ref<CUiMenuFactory> menuFactory;
};

/// The cover that hides a change of factory.
class CUiMenuFactoryAnimationController final : public UiComponent {
public:
    static CUiMenuFactoryAnimationController& Build(GameObject& root);

    /// `onFadeOut` runs while the cover is opaque.
    void Animate(Action<> onFadeOut, float fadeDuration);

private:
    Ref<CanvasGroup> factoryAreaCanvasGroup;
};

} // namespace tramvik
