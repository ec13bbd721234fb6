#pragma once

#include "platform/canvas/Graphic.h"
#include "platform/canvas/Shape.h"

namespace tramvik {

enum class ImageType : std::uint8_t {
    Simple,
    /// Nine quads, column by column from the bottom left; the sprite's border keeps its size.
    Sliced,
    /// Only the share `FillAmount`.
    Filled,
};

enum class FillMethod : std::uint8_t {
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    /// Both start at the top.
    Clockwise,
    CounterClockwise,
};

/// Draws a sprite or a shape; with neither, a plain rectangle. A layout gives it its rectangle's own size.
class Image : public Graphic {
public:
    Image() = default;
    explicit Image(SpritePtr picture) : sprite(std::move(picture)) {}
    explicit Image(const Shape& shape) : sprite(MakeSprite(shape)) {}

    const SpritePtr& GetSprite() const { return sprite; }
    void SetSprite(const SpritePtr& value) { ChangeLook(sprite, value); }
    /// Null unless the sprite is a shape.
    const Shape* GetShape() const;
    void SetShape(const Shape& shape);
    /// Takes the size of the sprite, anchored at its lower anchor.
    void SetNativeSize();

    ImageType Type() const { return type; }
    void SetType(ImageType value) { ChangeLook(type, value); }
    /// Fits a simple or filled sprite inside the rectangle instead of stretching it.
    void SetPreserveAspect(bool value) { ChangeLook(preserveAspect, value); }
    /// The sprite's pixels for each canvas unit of a sliced border.
    float PixelsPerUnit() const;

    /// Makes the image a filled one.
    void SetFillMethod(FillMethod value);
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value);

protected:
    void FillMesh(UiMesh& mesh) override;

private:
    Rect PictureRect() const;
    Rect FilledPart(const Rect& whole, float amount) const;
    bool IsRadial() const;
    void AddSlices(UiMesh& mesh) const;
    void AddShape(UiMesh& mesh, const Shape& shape) const;
    void AddFilled(UiMesh& mesh, const UiQuad& quad, const Rect& visible) const;

    SpritePtr sprite;
    ImageType type = ImageType::Simple;
    FillMethod fillMethod = FillMethod::FromLeft;
    float fillAmount = 1;
    bool preserveAspect = false;
};

/// Draws a texture, such as what a camera rendered.
class RawImage final : public Graphic {
public:
    void SetTexture(const TexturePtr& value) { ChangeLook(texture, value); }

private:
    void FillMesh(UiMesh& mesh) override;

    TexturePtr texture;
};

} // namespace tramvik
