#pragma once

#include "engine/menus/transitions/MenuStrategyCanvasGroup.h"
#include "platform/animation/Curve.h"

namespace tramvik {

/// Slides the whole menu up from below the screen.
class CMenuStrategySlideIn final : public CMenuStrategyCanvasGroup {
public:
    struct CAnimData {
        /// 0 is a screen's height below, 1 the resting place.
        Curve positionYMotionCurve{{0, 0, 2.5f, 2.5f}, {1, 1, 0, 0}};
        float duration = 0.2f;
    };

    bool IsOpened() const override { return currentProgress >= openAnim.duration; }
    bool IsClosed() const override { return currentProgress >= closeAnim.duration; }
    void OnStartOpening(CMenuBase&) override { currentProgress = 0; }
    void OnUpdateOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase&) override { currentProgress = 0; }
    void OnUpdateClosing(CMenuBase& menu) override;

    CAnimData openAnim;
    CAnimData closeAnim;

private:
    static void Pose(CMenuBase& menu, const CAnimData& anim, float time);

    float currentProgress = 0;
};

} // namespace tramvik
