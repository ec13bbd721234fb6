#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

class CanvasGroup;
class Graphic;

/// A piece of a crosshair. It moves out along its own right as the crosshair spreads.
class CCrosshairPart final : public UiComponent {
public:
    /// `distance` is in canvas units.
    void Refresh(float distance, float size, Color color, float alpha);

    bool updatePos = true;
    bool updateScale = false;
    float scaleMod = 0;
    std::vector<Ref<Graphic>> graphics;
    Ref<CanvasGroup> canvasGroup;

private:
    void Awake() override;

    Vec3 startPosition{0};
    Vec3 right{1, 0, 0};
};

/// A crosshair of one kind.
class CCrosshairBase : public UiComponent {
public:
    virtual int GetCrosshairId() const = 0;

    /// What it keeps open even at rest.
    void SetMinSpread(float spread) { min = spread * UnitsPerSpread; }
    void Refresh(float size, Color color, float alpha);

    std::vector<Ref<CCrosshairPart>> parts;
    float visualSpreadModificator = 5;
    Color defaultColor = Color::White;

private:
    static constexpr float UnitsPerSpread = 50;

    float min = 0;
};

} // namespace tramvik
