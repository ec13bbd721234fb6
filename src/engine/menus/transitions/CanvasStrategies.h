#pragma once

#include "engine/menus/MenuStrategyBase.h"
#include "platform/animation/Curve.h"

namespace tramvik {

/// A transition that the code steps, on a menu with a canvas group.
class CMenuStrategyCanvasGroup : public CMenuStrategyBase {
public:
    std::string IsValid(const CMenuBase& menu) const override;
    void Validate(CMenuBase& menu) override;

    bool ignoreTimescale = true;

protected:
    float DeltaTime() const;
    static void SetAlpha(CMenuBase& menu, float alpha);
};

/// A fade. One that is interrupted goes on from the alpha that it had reached.
class CMenuStrategyBlend final : public CMenuStrategyCanvasGroup {
public:
    static constexpr float QuickSpeed = 6;

    explicit CMenuStrategyBlend(float alphaPerSecond = 1, float secondsBefore = 0)
        : speed(alphaPerSecond), delay(secondsBefore) {}

    bool IsOpened() const override { return alpha >= 1; }
    bool IsClosed() const override { return alpha <= 0; }
    void OnStartOpening(CMenuBase& menu) override;
    void OnUpdateOpening(CMenuBase& menu) override;
    void OnUpdateClosing(CMenuBase& menu) override;

    float speed;
    /// Before the fade-in only.
    float delay;

private:
    void Fade(CMenuBase& menu, float change);

    float alpha = 0;
    float currentDelay = 0;
};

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
