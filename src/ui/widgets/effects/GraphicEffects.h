#pragma once

#include "engine/events/Event.h"
#include "engine/input/InputController.h"
#include "platform/base/Color.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/render/RenderFwd.h"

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

/// Gives the graphic on its object one of some colours.
class CUiTintSwapper final : public Component {
public:
    explicit CUiTintSwapper(std::vector<Color> colors) : tints(std::move(colors)) {}

    void SetTint(int index);

private:
    std::vector<Color> tints;
};

/// Makes the image on its object as wide as its sprite needs at its height.
class CConstantHeightImage final : public UiComponent {
public:
    void SetSprite(const SpritePtr& sprite);
    void SetColor(Color color);
};

/// Lets a tap hurry a long animation.
class CUiSpeedUpAnimationController final : public Trackable {
public:
    explicit CUiSpeedUpAnimationController(CInputController& input);

    void OnAnimationStart(Action<> onSpeedUp);
    void OnAnimationEnd() { isActive = isSpeedUp = false; }
    bool IsSpeedUp() const { return isSpeedUp; }

private:
    void OnPointer(EInputKeyState state);

    Action<> onSpeedUpCallback;
    bool isActive = false;
    bool isSpeedUp = false;
};

/// Reports when a finger comes down on the scroll view on its object.
class CScrollRectWithNotify final : public Component, public IDragHandler {
public:
    void OnPotentialDrag(PointerEvent&) override { OnInitializeDrag.Invoke(); }
    void OnDrag(PointerEvent&) override {}

    CEvent<> OnInitializeDrag;
};

} // namespace tramvik
