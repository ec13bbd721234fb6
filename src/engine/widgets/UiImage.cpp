/*
 * Forwards sprite, colour, fill and enabled state to an image, leaving out alpha and fill writes
 * that would change nothing. `Init` needs a bound image and reads the colour and fill that later
 * calls compare with.
 */
#include "engine/widgets/UiImage.h"

#include "platform/base/Ref.h"
#include "platform/canvas/Image.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

namespace {

float SnappedToZero(float value) {
    // Turns leftovers of a fade, such as 0.0000004, into an exact 0.
    return std::abs(value) < 1e-6f ? 0 : value;
}

} // namespace

CUiImage::CUiImage(const Ref<Image>& wrapped) : image(wrapped) {
    Init();
}

void CUiImage::Init(Image* imageComponent) {
    if (imageComponent) {
        // Must precede the reads below, or they would take the old image's state.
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

} // namespace tramvik
