#pragma once

#include "platform/render/GeometryPiece.h"
#include "platform/render/PropertyBlock.h"
#include "platform/scene/Component.h"

#include <span>

namespace tramvik {

enum class ShadowCasting : std::uint8_t { Off, On, ShadowsOnly };

/// The triangles that a renderer shows to one camera.
struct Drawable {
    const GeometryBuffer* geometry = nullptr;
    int firstIndex = 0;
    int indexCount = 0;
    /// Null when the vertices are in world space already.
    const Mat4* objectToWorld = nullptr;
    /// Of all the triangles, in order; empty when they are only worth drawing together.
    std::span<const GeometryPiece> pieces{};
    Bounds worldBounds;
    /// Not zero while the triangles stay as and where they are, which lets their shadow be kept between frames.
    std::uint64_t restingKey = 0;
};

/// Something that cameras draw while it is enabled.
class Renderer : public Component {
public:
    static std::span<Renderer* const> AllEnabled();

    /// Never empty: without one of its own, a renderer has its class's default.
    const MaterialPtr& SharedMaterial() const { return material ? material : DefaultMaterial(); }
    void SetSharedMaterial(MaterialPtr shared);
    /// A copy of the material that only this renderer uses, made on the first call.
    Material& OwnMaterial();

    /// False when there is nothing to draw.
    virtual bool Describe(const Camera& camera, Drawable& drawable) = 0;
    /// May take triangles that face away from `eye` out of what `Describe` gave.
    virtual void DropBackFaces(Vec3 /*eye*/, Drawable& /*drawable*/) {}

    /// Values that override the material's. A renderer that has any is drawn on its own.
    PropertyBlock properties;
    /// Only opaque materials cast. Switch it off for the ground, which has nothing to shade.
    ShadowCasting shadowCasting = ShadowCasting::On;
    /// Among transparent renderers of one queue, higher ones are drawn on top whatever their distance.
    int sortingOrder = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual const MaterialPtr& DefaultMaterial() const;

private:
    MaterialPtr material;
    bool ownsMaterial = false;
    std::size_t enabledSlot = 0;
};

} // namespace tramvik
