/*
 * Separate helpers for graphics and animations. The shading multiplies the remembered colours of a
 * group by one factor, at once or over time; others tint a graphic or fit an image to its sprite.
 * The last passes presses of the left mouse button to a running animation, whose owner must
 * bracket it with `OnAnimationStart` and `OnAnimationEnd`.
 */
#include "ui/widgets/effects/GraphicEffects.h"

#include "art/kit/Kit.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Image.h"
#include "platform/render/Sprite.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

float MultiplierOf(EShadeIntensity shade) {
    // Indexed by the enumeration's value, so `I04`, which is 2, gives 0.4. A new member needs an
    // entry here, or `at` throws.
    constexpr std::array Multipliers{1.f, 1.f, 0.4f, 0.5f, 0.6f};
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
    // Starts from the factor that `Shade` last recorded, so a tween that was cut short continues
    // without a jump.
    tweens::Value(*this, intensity, MultiplierOf(shade), duration, Bind(this, &CGraphicGroupShading::Shade));
}

void CGraphicGroupShading::SetDefaultColorForNonStaticGraphics() {
    for (CGraphicColor& item : items) {
        if (!item.IsStatic) {
            item.Default = item.Graphic->GetColor();
        }
    }
}

void CGraphicGroupShading::Shade(float multiplier) {
    intensity = multiplier;
    for (const CGraphicColor& item : items) {
        item.Graphic->SetColor(item.Default.Shaded(multiplier));
    }
}

void CUiTintSwapper::SetTint(int index) {
    // An index outside the list throws, negative ones included, since the cast makes them huge.
    Object().Get<Graphic>().SetColor(tints.at(static_cast<size_t>(index)));
}

void CConstantHeightImage::SetSprite(const SpritePtr& sprite) {
    Object().Get<Image>().SetSprite(sprite);
    // The height is the fixed side: 80 high with a 30 x 60 sprite becomes 40 wide.
    if (sprite) {
        kit::Node(Object()).Width(GetRectTransform().Height() * sprite->rect.width / sprite->rect.height);
    }
}

void CConstantHeightImage::SetColor(Color color) {
    Object().Get<Image>().SetColor(color);
}

CUiSpeedUpAnimationController::CUiSpeedUpAnimationController(CInputController& input) {
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CUiSpeedUpAnimationController::OnPointer));
}

void CUiSpeedUpAnimationController::OnAnimationStart(Action<> onSpeedUp) {
    // A second start without an end is logged and changes nothing, so the first callback stays in
    // force.
    if (std::exchange(isActive, true)) {
        CDebug::LogError("Animace uz bezi, nekde se zapomnelo zavolat OnAnimationEnd? Fix it!");
        return;
    }
    onSpeedUpCallback = std::move(onSpeedUp);
    isSpeedUp = false;
}

void CUiSpeedUpAnimationController::OnPointer(EInputKeyState state) {
    // Presses between animations are ignored, but each further press during one calls the callback
    // again, so it must bear repetition.
    if (isActive && state == EInputKeyState::Down) {
        isSpeedUp = true;
        onSpeedUpCallback();
    }
}

} // namespace tramvik
