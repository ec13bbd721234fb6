#include "core/screens/UiScaleImageToFullscreen.h"

#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CUiScaleImageToFullscreen::Refresh() {
    if (const SpritePtr& sprite = Object().Get<Image>().GetSprite()) {
        const Vec2 picture = sprite->Size();
        const Vec2 fit = RectOf(*Object().Parent()).Size() / picture;
        RectOf(Object()).SetSize(picture * std::max(fit.x, fit.y));
    }
}

} // namespace tramvik
