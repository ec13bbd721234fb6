#pragma once

#include "platform/base/Color.h"
#include "platform/base/Enum.h"
#include "platform/canvas/Graphic.h"

namespace tramvik {

TRAMVIK_ENUM(EShadeIntensity, int, None = 0, Default = 1, I04 = 2, I05 = 3, I06 = 4)

/// Darkens a group of graphics together.
class CGraphicGroupShading final : public Component {
public:
    /// Its present colour is its default. A static one keeps that default for good.
    void Add(Graphic& graphic, bool isStatic = false);
    void SetIntensity(EShadeIntensity shade);
    void TweenIntensity(EShadeIntensity shade, float duration);
    void TweenDefault() { TweenIntensity(EShadeIntensity::Default, 0.5f); }
    void SetDefaultColorForNonStaticGraphics();

private:
    struct CGraphicColor {
        Ref<tramvik::Graphic> Graphic;
        bool IsStatic;
        Color Default;
    };

    void Shade(float multiplier);

    std::vector<CGraphicColor> items;
    float intensity = 1;
};

} // namespace tramvik
