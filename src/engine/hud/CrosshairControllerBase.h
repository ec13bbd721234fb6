#pragma once

#include "engine/hud/CrosshairBase.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"

namespace tramvik {

/// Shows one of a game's crosshairs, and lets it spread with the weapon's recoil.
class CCrosshairControllerBase : public UiComponent {
public:
    /// Hides the current crosshair; an unknown id shows none.
    void EnableCrosshair(int crosshairId);
    CCrosshairBase* CurrentActive() const { return currentActive.Get(); }

    void SetSpread(float spread);
    void SetColor(Color color) { targetColor = color; }
    /// Fades the crosshair in or out.
    void EnableSpecialGraphics(bool state) { targetAlpha = state ? 1.0f : 0.0f; }
    /// The crosshair is hidden for as long as anybody has refused it.
    void SetCanActivate(bool state, const GameObject& blocker);
    void LogBlockers() const;

    std::vector<Ref<CCrosshairBase>> crosshairs;
    float lerpSpeed = 7;
    float maxRecoil = 25;
    float sizeModificator = 1;

protected:
    void Awake() override;

private:
    void LateUpdate() override;
    void ShowCurrent();

    OrderedMap<int, Ref<CCrosshairBase>> crosshairsDb;
    OrderedSet<Ref<const GameObject>> crosshairBlockers;
    Ref<CCrosshairBase> currentActive;
    float targetSize = 0;
    float currentSize = 0;
    Color targetColor = Color::White;
    Color currentColor = Color::White;
    float targetAlpha = 1;
    float currentAlpha = 1;
};

} // namespace tramvik
