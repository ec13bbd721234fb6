#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Label;

/// How deep the shaft is. The number counts up while the board scrolls.
class CMiningProgressMetersText final : public UiComponent {
public:
    static CMiningProgressMetersText& Build(GameObject& root);

    /// The country decides only how the unit is written.
    void Init(std::string_view country);
    void ShowAtOnce(int meters);
    void UpdateProgress(int meters, bool useAnimation);
    void StopProgressAnimate();
    int CountMeters() const { return countMeters; }

private:
    void SetDistance(std::int64_t distance);

    Ref<Label> text;
    std::string_view distanceLocalizationKey;
    int countMeters = 0;
    Tween metersProgressTween;
    Tween pulseScaleTween;
};

} // namespace tramvik
