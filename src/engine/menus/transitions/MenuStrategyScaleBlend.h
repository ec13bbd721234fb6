#pragma once

#include "engine/menus/transitions/MenuStrategyCanvasGroup.h"
#include "platform/animation/Curve.h"

namespace tramvik {

/// Fades the menu and scales its root. As it comes, it is the pop of a window.
class CMenuStrategyScaleBlend final : public CMenuStrategyCanvasGroup {
public:
    /// The curves run from closed at 0 to open at 1, for the closing too.
    struct CMenuAnim {
        Curve scaleAnimCurve;
        Curve alphaAnimCurve;
        float duration = 0.25f;
    };

    bool IsOpened() const override { return currentProgress >= openAnim.duration; }
    bool IsClosed() const override { return currentProgress >= closeAnim.duration; }
    void OnStartOpening(CMenuBase&) override { currentProgress = 0; }
    void OnUpdateOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase&) override { currentProgress = 0.01f; }
    void OnUpdateClosing(CMenuBase& menu) override;

    CMenuAnim openAnim{{{0, 0.85f}, {0.65f, 1.02f}, {1, 1}}, {{0, 0}, {0.5f, 1}, {1, 1}}};
    CMenuAnim closeAnim{{{0, 0.92f}, {1, 1}}, Curve::Linear({{0, 0}, {1, 1}}), 0.14f};

private:
    static void Pose(CMenuBase& menu, const CMenuAnim& anim, float time);

    float currentProgress = 0;
};

} // namespace tramvik
