/*
 * Gives an image its sprite and colour, and derives its width from the height it already has.
 */
#include "ui/widgets/effects/ConstantHeightImage.h"

#include "art/kit/Kit.h"
#include "platform/base/Color.h"
#include "platform/canvas/Image.h"
#include "platform/render/RenderFwd.h"
#include "platform/render/Sprite.h"

namespace tramvik {

void CConstantHeightImage::SetSprite(const SpritePtr& sprite) {
    Object().Get<Image>().SetSprite(sprite);
    // A 200 x 100 sprite at height 50 gets width 100; a null sprite leaves the old width.
    if (sprite) {
        kit::Node(Object()).Width(GetRectTransform().Height() * sprite->rect.width / sprite->rect.height);
    }
}

void CConstantHeightImage::SetColor(Color color) {
    Object().Get<Image>().SetColor(color);
}

} // namespace tramvik
