#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

enum class FitMode : std::uint8_t { Unconstrained, Min, Preferred };

/// Sizes its rectangle, around the pivot, to what the group or the text on its object asks for.
class SizeFitter final : public UiComponent {
public:
    explicit SizeFitter(FitMode width = FitMode::Preferred, FitMode height = FitMode::Preferred)
        : modes{width, height} {}

    void SetMode(Axis axis, FitMode mode);
    void Fit(Axis axis);

private:
    void OnAttached() override { TakeSlot(&UiSlots::sizeFitter); }
    void OnEnable() override;

    FitMode modes[2];
};

enum class AspectMode : std::uint8_t { WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent };

/// Keeps its rectangle's width at a multiple of its height.
class AspectRatioFitter final : public UiComponent {
public:
    explicit AspectRatioFitter(AspectMode how = AspectMode::FitInParent, float widthToHeight = 1)
        : mode(how), ratio(widthToHeight) {}

    void Fit(Axis axis);

private:
    void OnAttached() override { TakeSlot(&UiSlots::aspectFitter); }
    void OnEnable() override;

    void FitToParent();

    AspectMode mode;
    float ratio;
};

} // namespace tramvik
