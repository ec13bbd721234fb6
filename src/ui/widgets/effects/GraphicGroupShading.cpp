/*
 * Darkens a group of graphics by one shared factor. Setting and tweening both kill the group's
 * running tween first, so two never compete, and both apply their factor through `Shade`.
 */
#include "ui/widgets/effects/GraphicGroupShading.h"

#include "platform/canvas/Graphic.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

float MultiplierOf(EShadeIntensity shade) {
    constexpr std::array Multipliers{1.f, 1.f, 0.4f, 0.5f, 0.6f};
    // `None` and `Default` both leave the colours as they are; `I05`, which is 3, gives 0.5.
    return Multipliers.at(static_cast<size_t>(shade));
}

} // namespace

void CGraphicGroupShading::Add(Graphic& graphic, bool isStatic) {
    items.push_back({graphic, isStatic, graphic.GetColor()});
}

void CGraphicGroupShading::SetIntensity(EShadeIntensity shade) {
    tweens::Kill(*this);
    Shade(MultiplierOf(shade));
}

void CGraphicGroupShading::TweenIntensity(EShadeIntensity shade, float duration) {
    tweens::Kill(*this);
    tweens::Value(*this, intensity, MultiplierOf(shade), duration, Bind(this, &CGraphicGroupShading::Shade));
}

void CGraphicGroupShading::SetDefaultColorForNonStaticGraphics() {
    for (CGraphicColor& item : items) {
        if (!item.IsStatic) {
            // Reads the colour shown now, so call it while the group is unshaded, or the darkened
            // colour becomes the default.
            item.Default = item.Graphic->GetColor();
        }
    }
}

void CGraphicGroupShading::Shade(float multiplier) {
    intensity = multiplier;
    for (const CGraphicColor& item : items) {
        // Works from the default, not the present colour, so repeated shading does not add up.
        item.Graphic->SetColor(item.Default.Shaded(multiplier));
    }
}

} // namespace tramvik
