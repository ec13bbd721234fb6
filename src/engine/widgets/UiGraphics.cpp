/*
 * Wraps images, labels and sliders, holding the last colour, fill or value so that an equal one is
 * not sent again. `Init` binds the references and takes the starting state from the widget, so it
 * has to come before the setters; the wrapping constructors call it. Colour changes of images and
 * texts end in `WriteColor`, while the multi-tint stands apart and writes straight to the graphics
 * it recorded.
 */
#include "engine/widgets/UiGraphics.h"

#include "engine/math/Numbers.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

#include <cmath>

namespace tramvik {

namespace {

float SnappedToZero(float value) {
    return std::abs(value) < 1e-6f ? 0 : value;
}

} // namespace

bool CUiGraphicBase::IsFloatEqual(float a, float b) {
    // The difference is absolute: 0.5 and 0.500005 count as equal, 0.5 and 0.5001 do not.
    return std::abs(a - b) < 1e-5f;
}

bool CUiGraphicBase::IsRGBEqual(Color a, Color b) {
    return IsFloatEqual(a.r, b.r) && IsFloatEqual(a.g, b.g) && IsFloatEqual(a.b, b.b);
}

GameObject& CUiGraphicBase::SceneObject() const {
    return rect->Object();
}

RectTransform& CUiGraphicBase::GetRectTransform() const {
    return *rect;
}

void CUiGraphicBase::BaseInit(Component& wrapped) {
    rect = RectOf(wrapped);
}

void CUiColoredGraphic::SetColor(Color color, bool setAlpha) {
    // Without `setAlpha` the alpha passed in is ignored: a red of alpha 0.5 over a current alpha
    // of 1 is written with alpha 1.
    const Color wanted = setAlpha ? color : color.WithAlpha(currentColor.a);
    // Compares with the last colour written, which a skipped call leaves alone, so tiny steps add
    // up until they pass the tolerance.
    if (!IsRGBEqual(wanted, currentColor) || !IsFloatEqual(wanted.a, currentColor.a)) {
        WriteColor(wanted);
    }
}

void CUiColoredGraphic::InitColor(Graphic& wrapped) {
    BaseInit(wrapped);
    graphic = wrapped;
    currentColor = defaultColor = wrapped.GetColor();
}

void CUiColoredGraphic::ChangeAlpha(float alpha) {
    SetColor(currentColor.WithAlpha(alpha), true);
}

void CUiColoredGraphic::WriteColor(Color color) {
    currentColor = color;
    graphic->SetColor(color);
}

CUiImage::CUiImage(const Ref<Image>& wrapped) : image(wrapped) {
    Init();
}

void CUiImage::Init(Image* imageComponent) {
    if (imageComponent) {
        image = imageComponent;
    }
    InitColor(*image);
    fillAmount = image->FillAmount();
}

Image& CUiImage::GetImage() const {
    return *image;
}

void CUiImage::SetSprite(const SpritePtr& sprite) {
    image->SetSprite(sprite);
}

void CUiImage::SetAlpha(float value) {
    ChangeAlpha(SnappedToZero(value));
}

void CUiImage::SetFill(float value) {
    value = SnappedToZero(value);
    if (!IsFloatEqual(value, fillAmount)) {
        fillAmount = value;
        image->SetFillAmount(value);
    }
}

void CUiImage::SetActive(bool state) {
    image->SetEnabled(state);
}

CUiText::CUiText(const Ref<Label>& wrapped) : text(wrapped) {
    Init();
}

void CUiText::Init() {
    InitColor(*text);
    lastText = text->Text();
    // A label that starts empty has no value, so a first `SetValue` with an empty string still
    // writes and returns true.
    value = lastText.empty() ? std::nullopt : std::optional(STextValue{lastText, {}});
}

Label& CUiText::TextElement() const {
    return *text;
}

Vec2 CUiText::GetTextSize() const {
    return TextLayout(lastText, text->Style()).Measure();
}

bool CUiText::SetValue(std::string_view string) {
    if (value && value->stringVal == string) {
        return false;
    }
    SetText({std::string(string), {}});
    return true;
}

bool CUiText::SetValue(int number) {
    // `intVal` is empty for text that came as a string, so a label found reading 12 at `Init` is
    // still written once by `SetValue(12)`.
    if (value && value->intVal == number) {
        return false;
    }
    SetText({CNumbers::Get(number), number});
    return true;
}

void CUiText::SetValue(const SKalvexTimeSpan& span) {
    if (!value || value->intVal != span.Seconds) {
        SetText({span.GetTime(), span.Seconds});
    }
}

void CUiText::Clear() {
    if (value) {
        value.reset();
        text->SetText("");
    }
}

void CUiText::SetActive(bool state) {
    text->SetText(state ? lastText : "");
}

void CUiText::SetAlpha(float alpha) {
    ChangeAlpha(alpha <= 5e-5f ? 0 : alpha);
}

void CUiText::SetText(STextValue source) {
    // Copied before the move below, which may leave the string in `source` empty.
    lastText = source.stringVal;
    value = std::move(source);
    text->SetText(lastText);
}

CUiSlider::CUiSlider(const Ref<Slider>& wrapped) : slider(wrapped) {
    Init();
}

void CUiSlider::Init() {
    BaseInit(*slider);
    value = slider->Value();
}

void CUiSlider::SetValue(float newValue) {
    if (!IsFloatEqual(newValue, value)) {
        value = newValue;
        slider->SetValue(newValue);
    }
}

void CUiMultiTint::Init() {
    graphics.clear();
    for (Graphic* graphic : rootObject->FindAllInChildren<Graphic>()) {
        graphics.push_back({graphic, graphic->GetColor()});
    }
}

void CUiMultiTint::TintAlpha(float value) {
    if (CUiGraphicBase::IsFloatEqual(value, currentTintAlpha)) {
        return;
    }
    currentTintAlpha = value;
    for (const SGraphicElement& element : graphics) {
        if (element.graphic) {
            // Scales the recorded alpha, not the present one, so tints do not compound: 0.8 tinted
            // by 0.5 gives 0.4, and a later tint of 1 gives 0.8 again.
            element.graphic->SetColor(element.defaultColor.WithAlpha(element.defaultColor.a * value));
        }
    }
}

} // namespace tramvik
