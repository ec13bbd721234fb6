/*
 * Draws a sliced sprite as three quads side by side, each as tall as the rectangle: left cap,
 * stretched middle, right cap. An image that does not qualify, or has an empty area, is drawn by
 * the base class.
 */
#include "engine/widgets/Image.h"

#include "platform/render/Sprite.h"

namespace tramvik {

bool CImage::SlicesHorizontally() const {
    const Sprite* picture = GetSprite().get();
    if (Type() != ImageType::Sliced || slicingType != ESlicingType::HorizontalSlice || !picture || picture->shape) {
        return false;
    }
    const SpriteBorder& border = picture->border;
    return border.left + border.right + border.top + border.bottom > 0;
}

void CImage::FillMesh(UiMesh& mesh) {
    const Rect area = GetRectTransform().LocalRect();
    if (!SlicesHorizontally() || area.IsEmpty()) {
        Image::FillMesh(mesh);
        return;
    }
    const Sprite& picture = *GetSprite();
    Vec2 caps = Vec2(picture.border.left, picture.border.right) / PixelsPerUnit();
    if (caps.x + caps.y > area.width) {
        // Caps too wide for the area shrink in proportion: 30 and 10 in a width of 20 become 15
        // and 5, with no middle left.
        caps *= area.width / (caps.x + caps.y);
    }
    const Rect uv = picture.UvRect();
    const float texel = uv.width / picture.rect.width;
    const float xs[] = {area.x, area.x + caps.x, area.XMax() - caps.y, area.XMax()};
    // Uses the unscaled borders, so a shrunken cap still shows its whole part of the picture.
    const float us[] = {uv.x, uv.x + picture.border.left * texel, uv.XMax() - picture.border.right * texel, uv.XMax()};

    mesh.SetTexture(picture.texture);
    for (int i = 0; i < 3; ++i) {
        mesh.AddQuad({xs[i], area.y, xs[i + 1] - xs[i], area.height}, {us[i], uv.y, us[i + 1] - us[i], uv.height},
                     GetColor());
    }
}

} // namespace tramvik
