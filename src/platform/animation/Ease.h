#pragma once

#include <cstdint>

namespace tramvik {

/// How a change is spread over its time. `In` starts slowly, `Out` ends slowly.
enum class Ease : uint8_t {
    Linear,
    /// Holds the old value and changes at the very end.
    Step,
    // clang-format off
    InSine,    OutSine,    InOutSine,
    InQuad,    OutQuad,    InOutQuad,
    InCubic,   OutCubic,   InOutCubic,
    InQuart,   OutQuart,   InOutQuart,
    InQuint,   OutQuint,   InOutQuint,
    InExpo,    OutExpo,    InOutExpo,
    InCirc,    OutCirc,    InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack,    OutBack,    InOutBack,
    InBounce,  OutBounce,  InOutBounce,
    // clang-format on
};

/// Makes the back eases swing 10% past their end.
inline constexpr float DefaultOvershoot = 1.70158f;

/// The share of the change that is done at `time`: exactly 0 up to time 0 and exactly 1 from time 1.
float Eased(Ease ease, float time, float overshoot = DefaultOvershoot);

} // namespace tramvik
