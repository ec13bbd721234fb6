#pragma once

#include "platform/render/Renderer.h"

namespace tramvik {

/// Draws a mesh at its object's pose: `object.Add<MeshRenderer>(mesh, material)`.
class MeshRenderer final : public Renderer {
public:
    /// Merges the meshes of the objects' own renderers, material by material, so that they take few draw calls.
    /// Large meshes are left as they are.
    /// Each can still be hidden or restyled alone; one that moves or gets another mesh leaves its batch by itself.
    static void CombineStatic(std::span<GameObject* const> objects);

    MeshRenderer() = default;
    explicit MeshRenderer(MeshPtr shownMesh, MaterialPtr sharedMaterial = nullptr);

    const MeshPtr& GetMesh() const { return mesh; }
    void SetMesh(MeshPtr shownMesh) { mesh = std::move(shownMesh); }
    Bounds WorldBounds() const;
    bool IsStaticallyBatched();

    bool Describe(const Camera& camera, Drawable& drawable) override;
    void DropBackFaces(Vec3 eye, Drawable& drawable) override;

private:
    static void CombineRun(std::span<MeshRenderer* const> renderers);
    void NoticeChanges();

    MeshPtr mesh;

    Mat4 knownPose{0.f};
    Mat4 knownInversePose{0.f};
    std::uint64_t knownRevision = 0;
    Bounds knownBounds;
    std::uint64_t restingKey = 0;
    int restingFromFrame = 0;

    MeshPtr batch;
    const Material* batchMaterial = nullptr;
    std::size_t placeInBatch = 0;
    int firstIndexInBatch = 0;
};

} // namespace tramvik
