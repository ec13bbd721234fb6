#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/canvas/UiMesh.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/Graphics.h"
#include "platform/render/PropertyBlock.h"

#include <algorithm>
#include <array>

namespace tramvik {

class Canvas;
class GameObject;
class Graphic;
class RectTransform;

/// Merges the meshes under one root canvas into as few draws as their order allows.
class CanvasBatcher {
public:
    CanvasBatcher();

    // Areas are in the root canvas's local space.

    /// Looks the tree over, and merges it again only if something that shows has changed.
    void Update(Canvas& root);
    /// Where the last update changed the picture.
    std::span<const Rect> ChangedAreas() const { return changedAreas; }
    /// Whether the last update changed or moved more of the picture than it left alone.
    bool IsMoving() const;
    void ForEachCoveredArea(FunctionRef<void(const Rect&)> visit) const;

    int BatchCount() const { return static_cast<int>(batches.size()); }
    /// The batches come in rising sorting order.
    int SortingOrderOf(int batch) const { return batches.at(static_cast<std::size_t>(batch)).state.sortingOrder; }
    /// Whether `area` shows nothing of what is drawn before this batch.
    bool Hides(int batch, const Rect& area) const;
    /// `common` gives the pose and the scissor. What does not show in `area` may be left out.
    void Draw(int batch, DrawCommand common, const Rect& area);

    /// Has the driver compile the usual variants of the shader for the current target, without changing it.
    static void WarmUp();

    /// How many times it has merged.
    int RebuildCount() const { return rebuilds; }

private:
    /// The first slot is kept for glyphs, so that the driver meets few combinations of formats.
    static constexpr int MaxTextures = 4;

    /// Which slots a draw reads. Every pixel of the draw pays for each of them.
    struct TextureUse {
        bool glyphs = false;
        int pictures = 0;

        int Count() const { return glyphs + pictures; }
        TextureUse With(TextureUse other) const { return {glyphs || other.glyphs, std::max(pictures, other.pictures)}; }
    };

    struct Clip {
        Rect bounds;
        Rect rounded;
        float radius = 0;

        bool operator==(const Clip&) const = default;
    };

    /// What everything in a batch has in common.
    struct DrawState {
        int sortingOrder = 0;
        const Material* material = nullptr;
        std::optional<Clip> clip;
        Stencil::Mode stencilMode = Stencil::Mode::Off;
        std::uint8_t stencilLevel = 0;

        bool operator==(const DrawState&) const = default;
    };

    /// What an object hands down to its children.
    struct Inherited {
        Mat4 toRoot{1};
        float alpha = 1;
        DrawState state;
    };

    struct Item {
        const UiMesh* mesh;
        std::uint64_t meshRevision;
        /// Follows the textures and the material, which change without the mesh.
        std::uint64_t paintRevision;
        Mat4 toRoot;
        Rect bounds;
        Color tint;
        DrawState state;
        /// For sorting only; 0 afterwards.
        std::size_t sequence;

        bool operator==(const Item&) const = default;
    };

    struct Batch {
        DrawState state;
        std::array<const Texture*, MaxTextures> textures{};
        /// It takes no other texture.
        bool isExclusive = false;
        std::size_t firstPiece = 0;
        std::size_t pieceCount = 0;
    };

    /// The triangles that one item has in one batch.
    struct Piece {
        Rect bounds;
        /// Where nothing under it shows.
        Rect solid;
        int firstIndex;
        int endIndex;
        TextureUse textures;
    };

    struct GpuVertex {
        Vec3 position;
        Color32 color;
        Vec4 uvs;
        Vec4 params;
        Vec4 radii;
        std::uint8_t shading;
        std::uint8_t textureSlot;
        std::uint8_t unused[2];
    };

    static std::span<const VertexAttribute> VertexLayout();

    void Collect(GameObject& object, Inherited inherited);
    void CollectChildren(GameObject& object, const Inherited& inherited);
    void CollectMasked(GameObject& object, Graphic& stencil, Inherited inherited);
    static void NarrowClip(const RectTransform& rect, Inherited& inherited);
    void AddGraphic(Graphic& graphic, const Inherited& inherited);
    void AddItem(Graphic& graphic, const Mat4& toRoot, Color tint, const DrawState& state);

    void FindChangedAreas();
    void Merge();
    void MergeRun(const Item& item, std::size_t run);
    /// Of a run of rounded boxes.
    Rect SolidPartOf(const Item& item, std::span<const UiVertex> boxes) const;
    /// The texture's place in the last batch, which is a new one if need be.
    int TextureSlot(const DrawState& state, const Texture* texture, bool holdsGlyphs);
    /// Without those that a later one hides.
    std::span<const Piece> PiecesIn(const Batch& batch, const Rect& area) const;
    void SetProperties(const Batch& batch);
    void DrawReading(const DrawCommand& command, TextureUse textures);

    std::vector<Item> items;
    std::vector<Item> mergedItems;
    std::vector<Rect> changedAreas;
    std::vector<Batch> batches;
    std::vector<Piece> pieces;
    std::vector<GpuVertex> vertices;
    std::vector<std::uint32_t> indices;
    GeometryBuffer geometry;
    PropertyBlock properties;
    bool hasPerspective = false;
    bool hasMasks = false;
    float pixelsAUnit = 1;
    std::uint64_t updates = 0;
    int rebuilds = 0;
};

} // namespace tramvik
