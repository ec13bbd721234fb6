/*
 * Turns a sprite, a shape or a plain colour into quads within the rectangle. `FillMesh` picks the
 * way: a shape comes first, then nine slices, then a single quad. The single quad and the layers
 * of a shape pass through `AddFilled`, which cuts them for the filled type. A shape is itself
 * carried by a sprite, so `sprite` is the source of both.
 */
#include "platform/canvas/Image.h"

#include "platform/render/Sprite.h"

#include <algorithm>

namespace tramvik {

namespace {

/// The four lines that cut a length into two borders and a middle. Borders that do not fit shrink together.
std::array<float, 4> SliceLines(float start, float length, float lowBorder, float highBorder) {
    const float borders = lowBorder + highBorder;
    // Borders of 20 and 40 in a length of 30 shrink by half, to 10 and 20, and the middle gets
    // nothing. The second test avoids dividing by a sum of zero.
    const float shrink = borders > length && borders > 0 ? length / borders : 1;
    return {start, start + lowBorder * shrink, start + length - highBorder * shrink, start + length};
}

} // namespace

const Shape* Image::GetShape() const {
    return sprite ? sprite->shape.get() : nullptr;
}

void Image::SetShape(const Shape& shape) {
    if (const Shape* current = GetShape(); !current || *current != shape) {
        SetSprite(MakeSprite(shape));
    }
}

void Image::SetNativeSize() {
    if (sprite) {
        RectTransform& rect = GetRectTransform();
        rect.SetAnchorMax(rect.AnchorMin());
        rect.SetSizeDelta(sprite->Size());
    }
}

float Image::PixelsPerUnit() const {
    return sprite ? sprite->pixelsPerUnit : 1;
}

void Image::SetFillMethod(FillMethod value) {
    SetType(ImageType::Filled);
    ChangeLook(fillMethod, value);
}

void Image::SetFillAmount(float value) {
    // Written so that the NaN of a 0 / 0 progress gives 0.
    ChangeLook(fillAmount, value > 0 ? std::min(value, 1.f) : 0.f);
}

void Image::FillMesh(UiMesh& mesh) {
    // Leaves the mesh empty. The divisions by the rectangle's size further on rely on this.
    if (GetRectTransform().LocalRect().IsEmpty() || (type == ImageType::Filled && fillAmount == 0)) {
        return;
    }
    if (const Shape* shape = GetShape()) {
        AddShape(mesh, *shape);
        return;
    }
    mesh.SetTexture(sprite ? sprite->texture : nullptr);
    // A sprite with an empty rectangle gets the plain quad, because `AddSlices` divides by its
    // size.
    if (type == ImageType::Sliced && sprite && !sprite->rect.IsEmpty()) {
        AddSlices(mesh);
        return;
    }
    const UiQuad quad{PictureRect(), sprite ? sprite->UvRect() : Rect{0, 0, 1, 1}, GetColor(), GetColor()};
    AddFilled(mesh, quad, FilledPart(quad.rect, fillAmount));
}

Rect Image::PictureRect() const {
    const RectTransform& node = GetRectTransform();
    const Rect whole = node.LocalRect();
    if (!preserveAspect || !sprite || sprite->rect.IsEmpty()) {
        return whole;
    }
    // The smaller ratio wins: a 50 by 50 sprite in 200 by 100 has ratios 4 and 2, so it becomes
    // 100 by 100 with 50 free on either side.
    const Vec2 ratio = whole.Size() / sprite->rect.Size();
    const Vec2 fitted = sprite->rect.Size() * std::min(ratio.x, ratio.y);
    const Vec2 min = whole.Center() - fitted / 2.f;
    return Rect::FromMinMax(min, min + fitted);
}

bool Image::IsRadial() const {
    return type == ImageType::Filled &&
           (fillMethod == FillMethod::Clockwise || fillMethod == FillMethod::CounterClockwise);
}

Rect Image::FilledPart(const Rect& whole, float amount) const {
    if (type != ImageType::Filled) {
        return whole;
    }
    const Vec2 part = whole.Size() * amount;
    switch (fillMethod) {
    case FillMethod::FromLeft:
        return {whole.x, whole.y, part.x, whole.height};
    case FillMethod::FromRight:
        return {whole.XMax() - part.x, whole.y, part.x, whole.height};
    case FillMethod::FromBottom:
        return {whole.x, whole.y, whole.width, part.y};
    case FillMethod::FromTop:
        return {whole.x, whole.YMax() - part.y, whole.width, part.y};
    // The radial methods are cut by angle in `AddFilled`, so they keep the whole rectangle here.
    default:
        return whole;
    }
}

void Image::AddFilled(UiMesh& mesh, const UiQuad& quad, const Rect& visible) const {
    // A full circle takes the ordinary path. The sign of the amount gives the direction of the
    // turn, and `visible` plays no part in a sector.
    if (IsRadial() && fillAmount < 1) {
        mesh.AddSector(quad, 0, fillMethod == FillMethod::Clockwise ? fillAmount : -fillAmount);
    } else if (const Rect part = quad.rect.Intersection(visible); !part.IsEmpty()) {
        mesh.AddPart(quad, part);
    }
}

void Image::AddSlices(UiMesh& mesh) const {
    const Rect area = GetRectTransform().LocalRect();
    const SpriteBorder& border = sprite->border;
    // The same border is converted twice, to local units and to texture coordinates: 12 pixels at
    // 2 per unit are 6 units, and 0.125 of a texture whose 48-pixel sprite spans half its width.
    const float units = 1 / PixelsPerUnit();
    const auto xs = SliceLines(area.x, area.width, border.left * units, border.right * units);
    const auto ys = SliceLines(area.y, area.height, border.bottom * units, border.top * units);

    const Rect uv = sprite->UvRect();
    const Vec2 texel = uv.Size() / sprite->rect.Size();
    const auto us = SliceLines(uv.x, uv.width, border.left * texel.x, border.right * texel.x);
    const auto vs = SliceLines(uv.y, uv.height, border.bottom * texel.y, border.top * texel.y);

    for (std::size_t x = 0; x < 3; ++x) {
        for (std::size_t y = 0; y < 3; ++y) {
            mesh.AddQuad(Rect::FromMinMax({xs[x], ys[y]}, {xs[x + 1], ys[y + 1]}),
                         Rect::FromMinMax({us[x], vs[y]}, {us[x + 1], vs[y + 1]}), GetColor());
        }
    }
}

void Image::AddShape(UiMesh& mesh, const Shape& shape) const {
    const Rect whole = PictureRect();
    Rect box = whole;
    std::optional<Rect> crop;
    if (type == ImageType::Filled && !IsRadial()) {
        // A bar keeps its rounded end. One too short for both of its ends is drawn longer and cut off.
        const Vec4 radii = shape.corners.FittedTo(whole.Size());
        const bool sideways = fillMethod == FillMethod::FromLeft || fillMethod == FillMethod::FromRight;
        // In a bar 200 long with a radius of 10, both ends need 20, so `shortest` is 0.1. An
        // amount of 0.04 is drawn 20 long and cropped to 8.
        const float shortest = 2 * std::max({radii.x, radii.y, radii.z, radii.w}) / whole.Size()[sideways ? 0 : 1];
        box = FilledPart(whole, std::max(fillAmount, shortest));
        if (fillAmount < shortest) {
            crop = FilledPart(whole, fillAmount);
        }
    }
    // Without a crop a quad is limited by its own rectangle only, so a shadow beyond the box
    // stays.
    const auto add = [&](const UiQuad& quad) {
        if (quad.bottomColor.a > 0 || quad.topColor.a > 0) {
            AddFilled(mesh, quad, crop.value_or(quad.rect));
        }
    };

    const Color tint = GetColor();
    mesh.SetTexture(nullptr, UiShading::Shape);

    // Only the alpha of the tint applies, so a coloured image does not colour its shadow.
    const Color shadow = shape.shadowColor.WithAlpha(shape.shadowColor.a * tint.a);
    add(RoundedBoxQuad(Rect::FromMinMax(box.Min() + shape.shadowOffset, box.Max() + shape.shadowOffset), shape.corners,
                       shadow, shadow, shape.shadowBlur));

    // Face and lip are equally tall, with the face `lipHeight` higher. Shadow, lip, face and
    // border are added in that order, back to front.
    const Rect face = Padding{.bottom = shape.lipHeight}.Inside(box);
    if (shape.lipHeight > 0) {
        const Color lip = shape.lipColor * tint;
        const UiQuad quad = RoundedBoxQuad(Padding{.top = shape.lipHeight}.Inside(box), shape.corners, lip, lip);
        // Only what the face leaves uncovered is drawn.
        Rect strip = quad.rect;
        // Reaches past the face's lower edge by the corner radius plus one, as the lip shows
        // beside the rounded corners: a face 6 up with a radius of 10 gives 17.
        strip.height = face.y - strip.y + std::max(quad.radii.x, quad.radii.w) + 1;
        AddFilled(mesh, quad, strip.Intersection(crop.value_or(strip)));
    }

    // Under a solid border the fill stops short of the edge, or its colour would show in the smoothing there.
    const float inset = shape.borderColor.a * tint.a >= 1 ? shape.borderWidth / 2 : 0;
    // Reduced by the same inset as the box, so that the curves stay parallel: a solid border 4
    // wide gives an inset of 2, and a radius of 10 becomes 8.
    const Vec4 radii = shape.corners.FittedTo(face.Size()) - inset;
    add(RoundedBoxQuad(face.Expanded(-inset), {radii.x, radii.y, radii.z, radii.w}, shape.bottom * tint,
                       shape.top * tint, shape.softness));
    if (shape.borderWidth > 0) {
        const Color border = shape.borderColor * tint;
        add(RoundedBoxQuad(face, shape.corners, border, border, 0, shape.borderWidth));
    }

    // Measured against the whole picture, not the filled part, so the coordinates do not shift as
    // a bar grows. Shadow vertices may fall outside 0 to 1.
    for (UiVertex& vertex : mesh.Vertices()) {
        vertex.uv2 = (Vec2(vertex.position) - whole.Min()) / whole.Size();
    }
}

void RawImage::FillMesh(UiMesh& mesh) {
    mesh.SetTexture(texture);
    mesh.AddQuad(GetRectTransform().LocalRect(), {0, 0, 1, 1}, GetColor());
}

} // namespace tramvik
