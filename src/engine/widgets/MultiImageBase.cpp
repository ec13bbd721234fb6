/*
 * Shows one of several prepared sprites, with a matching material and tint where these are
 * switched. One index selects from all three lists, so `Init` checks that their sizes agree. The
 * image wrapper is set up on first use through `UiImage`, so callers need not call `Init`
 * themselves.
 */
#include "engine/widgets/MultiImageBase.h"

#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/canvas/Image.h"
#include "platform/render/Sprite.h"

namespace tramvik {

void CMultiImageBase::Init() {
    uiImage.Init(&Object().Get<Image>());
    if (switchMaterials && materials.size() != sprites.size()) {
        throw Exception("There must be one material for each sprite");
    }
    if (switchTints && tints.size() != sprites.size()) {
        throw Exception("There must be one color for each sprite");
    }
}

void CMultiImageBase::SetImage(int index) {
    if (IsDestroyed()) {
        CDebug::LogError("The image of a destroyed widget is not changed");
        return;
    }
    const auto state = static_cast<std::size_t>(index);
    // Goes through `UiImage` so that `uiImage` is ready for the lines below. An index out of range
    // throws here, before `activeIndex` changes.
    UiImage().SetSprite(sprites.at(state));
    activeIndex = index;
    if (switchMaterials) {
        uiImage.GetImage().SetMaterial(materials.at(state));
    }
    // A hidden image stays transparent; `SetVisible` later picks the tint by `activeIndex`.
    if (switchTints && visible) {
        // Through the wrapper as well, so that its next change of alpha keeps the tint.
        uiImage.SetColor(tints.at(state), true);
        uiImage.GetImage().SetColor(tints.at(state));
    }
    if (setNativeSize) {
        SetNativeSize();
    }
}

void CMultiImageBase::SetNativeSize() {
    const SpritePtr& sprite = UiImage().GetImage().GetSprite();
    if (sprite && HasFlag(setNativeDimensions, EDimensions::Width)) {
        GetRectTransform().SetWidth(sprite->Size().x);
    }
    if (sprite && HasFlag(setNativeDimensions, EDimensions::Height)) {
        GetRectTransform().SetHeight(sprite->Size().y);
    }
}

void CMultiImageBase::SetVisible(bool state) {
    visible = state;
    // Looked up even when hiding, so switched tints must have an entry for `activeIndex`.
    const Color shown = switchTints ? tints.at(static_cast<std::size_t>(activeIndex)) : Color::White;
    UiImage().SetColor(state ? shown : Color::Clear, true);
}

CUiImage& CMultiImageBase::UiImage() {
    if (!uiImage) {
        Init();
    }
    return uiImage;
}

} // namespace tramvik
