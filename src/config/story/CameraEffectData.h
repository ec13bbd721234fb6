#pragma once

#include "platform/base/Enum.h"

#include <string>

namespace tramvik {

/// How the camera moves during a step; Nothing holds it still.
TRAMVIK_ENUM(ECameraEffect, int, None = 0, ZoomIn = 1, ZoomOut = 2, LeftLinear = 3, RightLinear = 4, Nothing = 5)

/// One of the camera points that the world scene defines for a contract's site.
TRAMVIK_ENUM(ECameraEffectPosition, int, None = 0, A = 1, B = 2, C = 3, D = 4, E = 5, F = 6)

/// One step of the camera sequence that introduces or closes a story contract.
struct CCameraEffectData {
    ECameraEffect Effect = ECameraEffect::None;
    ECameraEffectPosition Position = ECameraEffectPosition::None;
    float Duration = 0.0f; ///< seconds
    float Speed = 0.0f;
    std::string TranslationKey; ///< the title shown during the step; empty for none
};

/// Fog distances while a camera sequence runs.
struct CCameraEffectFog {
    float StartDistance = 0.0f;
    float EndDistance = 0.0f;
};

} // namespace tramvik
