#pragma once

#include "platform/base/Color.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

class Component;
class GameObject;
class Graphic;
class Image;
class Label;
class RectTransform;
class Slider;
struct SKalvexTimeSpan;

/// The base of the wrappers: plain members of a component that remember what they wrote to a widget, and write again
/// only when a value differs.
class CUiGraphicBase {
public:
    static bool IsFloatEqual(float a, float b);
    /// Alpha is not compared.
    static bool IsRGBEqual(Color a, Color b);

    GameObject& SceneObject() const;
    RectTransform& GetRectTransform() const;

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

class CUiImage : public CUiColoredGraphic {
public:
    CUiImage() = default;
    /// For views: `menu.icon = CUiImage(node)`. It is ready at once.
    explicit CUiImage(const Ref<Image>& wrapped);

    /// Reads the image's state again, binding another first if one is given.
    void Init(Image* imageComponent = nullptr);
    explicit operator bool() const { return static_cast<bool>(image); }

    Image& GetImage() const;
    float FillAmount() const { return fillAmount; }
    void SetSprite(const SpritePtr& sprite);
    void SetAlpha(float value);
    void SetFill(float value);
    /// Switches the component, not its object.
    void SetActive(bool state);

private:
    Ref<Image> image;
    float fillAmount = 1;
};

class CUiText : public CUiColoredGraphic {
public:
    CUiText() = default;
    /// For views: `menu.amount = CUiText(node)`. It is ready at once.
    explicit CUiText(const Ref<Label>& wrapped);

    /// Reads the label's state again.
    void Init();
    explicit operator bool() const { return static_cast<bool>(text); }

    Label& TextElement() const;
    /// What was last written; `Clear` and `SetActive` leave it.
    const std::string& Text() const { return lastText; }
    Vec2 GetTextSize() const;

    /// True when it wrote.
    bool SetValue(std::string_view string);
    bool SetValue(int number);
    /// A span of the seconds that are showing is not written again, whatever its format.
    void SetValue(const SKalvexTimeSpan& span);
    void Clear();
    /// Hides the text by emptying the label, and writes it back.
    void SetActive(bool state);

    void SetAlpha(float alpha);
    void ResetColor() { WriteColor(DefaultColor()); }

private:
    /// What the text was made from.
    struct STextValue {
        std::string stringVal;
        std::optional<std::int64_t> intVal;
    };

    void SetText(STextValue source);

    Ref<Label> text;
    std::string lastText;
    std::optional<STextValue> value;
};

class CUiSlider : public CUiGraphicBase {
public:
    CUiSlider() = default;
    explicit CUiSlider(const Ref<Slider>& wrapped);

    void Init();
    float Value() const { return value; }
    void SetValue(float newValue);

private:
    Ref<Slider> slider;
    float value = 0;
};

/// Fades every graphic at and under an object, each from its own alpha.
class CUiMultiTint {
public:
    CUiMultiTint() = default;
    explicit CUiMultiTint(const Ref<GameObject>& root) : rootObject(root) {}

    /// Records the active graphics and their colours.
    void Init();
    /// The tint counts as 0 at first, so a first call with 0 changes nothing.
    void TintAlpha(float value);

private:
    struct SGraphicElement {
        Ref<Graphic> graphic;
        Color defaultColor;
    };

    Ref<GameObject> rootObject;
    std::vector<SGraphicElement> graphics;
    float currentTintAlpha = 0;
};

} // namespace tramvik
