#include "menus/shop/offers/DynamicOfferSpriteBackground.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CDynamicOfferSpriteBackground& CDynamicOfferSpriteBackground::Build(GameObject& root,
                                                                    Ref<CanvasGroup> defaultBackground) {
    auto& background = root.Add<CDynamicOfferSpriteBackground>();
    background.standIn = defaultBackground;
    const auto image = kit::Node(root).Fill().Clip(theme::CardCorner).Box("Picture");
    // As high as the card, in its middle.
    RectTransform& rect = image.Fill().GetRectTransform();
    rect.SetAnchors({0.5f, 0}, {0.5f, 1});
    rect.SetSizeDelta({0, 0});
    background.targetImage = image.Add<Image>();
    background.targetImage->SetColor(Color::Clear);
    background.targetImage->raycastTarget = false;
    return background;
}

} // namespace tramvik
