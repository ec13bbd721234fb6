#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/canvas/UiMesh.h"

namespace tramvik {

/// Something that a canvas draws and the pointer can hit; an object has at most one. On its own it is an invisible
/// area that catches taps.
class Graphic : public UiComponent {
public:
    Color GetColor() const { return color; }
    void SetColor(Color value);
    float Alpha() const { return color.a; }
    void SetAlpha(float value) { SetColor(color.WithAlpha(value)); }

    /// Multiplied in while drawing, apart from the colour: what a pressed button changes.
    Color Tint() const;
    /// Fades there in unscaled time.
    void CrossFadeTint(Color target, float seconds);

    /// Empty for the usual look; see UiMaterials.h.
    const MaterialPtr& GetMaterial() const { return material; }
    void SetMaterial(MaterialPtr value) { material = std::move(value); }

    /// The mesh is filled again before it is next drawn.
    void SetMeshDirty() { meshDirty = true; }
    /// The layout around this graphic measures it again.
    void SetLayoutDirty();

    /// The size that the content asks for; nothing leaves it to the rectangle's own size. The height is asked for
    /// once the width is final.
    virtual std::optional<LayoutSize> Measure(Axis axis);

    /// Up to date, with the modifiers applied.
    const UiMesh& GetMesh();
    const Rect& MeshBounds() const { return meshBounds; }
    /// Differs from that of every other filling of any mesh.
    std::uint64_t MeshRevision() const { return meshRevision; }

    bool raycastTarget = true;
    /// Negative makes it easier to hit.
    Padding raycastPadding;
    /// When false, the masks above cut neither its picture nor its hits.
    bool maskable = true;

protected:
    /// Fills an empty mesh, in the rectangle's local space and with `GetColor` applied.
    virtual void FillMesh(UiMesh& mesh);
    virtual void OnRectResized() { SetMeshDirty(); }

    void OnAttached() override { TakeSlot(&UiSlots::graphic); }
    void OnEnable() override { SetLayoutDirty(); }
    void OnDisable() override { SetLayoutDirty(); }

    /// Stores a property that the mesh depends on.
    template <class T> void ChangeLook(T& property, const T& value) {
        if (property != value) {
            property = value;
            SetMeshDirty();
        }
    }

private:
    friend class RectTransform;

    Color color;
    Color tintFrom;
    Color tintTo;
    double tintStartTime = 0;
    float tintSeconds = 0;
    MaterialPtr material;
    UiMesh cachedMesh;
    Rect meshBounds;
    std::uint64_t meshRevision = 0;
    bool meshDirty = true;
};

/// Changes the mesh of the graphic on its object each time that is filled.
class MeshModifier : public UiComponent {
public:
    virtual void ModifyMesh(UiMesh& mesh) = 0;

protected:
    void OnEnable() override { SetMeshDirty(); }
    void OnDisable() override { SetMeshDirty(); }

    void SetMeshDirty();
};

} // namespace tramvik
