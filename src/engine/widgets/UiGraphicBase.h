#pragma once

#include "platform/base/Color.h"
#include "platform/base/Ref.h"

namespace tramvik {

class Component;
class GameObject;
class Graphic;
class RectTransform;

/// The base of the wrappers: plain members of a component that remember what they wrote to a widget, and write again
/// only when a value differs.
class CUiGraphicBase {
public:
    static bool IsFloatEqual(float a, float b);
    /// Alpha is not compared.
    static bool IsRGBEqual(Color a, Color b);

    GameObject& SceneObject() const;

protected:
    void BaseInit(Component& wrapped);

private:
    Ref<RectTransform> rect;
};

/// What the image's and the text's wrappers share.
class CUiColoredGraphic : public CUiGraphicBase {
public:
    Color GetColor() const { return currentColor; }
    /// As it was at `Init`.
    Color DefaultColor() const { return defaultColor; }
    void SetColor(Color color, bool setAlpha = false);

protected:
    void InitColor(Graphic& wrapped);
    void ChangeAlpha(float alpha);
    void WriteColor(Color color);

private:
    Ref<Graphic> graphic;
    Color currentColor;
    Color defaultColor;
};

} // namespace tramvik
