#pragma once

#include "engine/menus/transitions/MenuStrategyCanvasGroup.h"

namespace tramvik {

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

} // namespace tramvik
