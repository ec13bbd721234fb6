#pragma once

#include "platform/base/Rect.h"
#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <string>

namespace tramvik {

struct Shape;

/// The widths, in pixels, of the edges that a nine-slice image does not stretch.
struct SpriteBorder {
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;
};

/// A named part of a texture, or a shape that the canvas draws without one.
struct Sprite {
    static SpritePtr Create(TexturePtr texture);
    static SpritePtr Create(TexturePtr texture, const Rect& rect, const SpriteBorder& border = {});

    /// The native size, in canvas units.
    Vec2 Size() const;
    /// `rect` in texture coordinates; the unit square when there is no texture.
    Rect UvRect() const;

    std::string name;
    TexturePtr texture;
    /// In pixels of the texture, from its bottom left.
    Rect rect;
    Vec2 pivot{0.5f, 0.5f};
    SpriteBorder border;
    /// Pixels for each canvas unit: 2 for art painted at twice its native size.
    float pixelsPerUnit = 1;
    std::shared_ptr<const Shape> shape;
};

} // namespace tramvik
