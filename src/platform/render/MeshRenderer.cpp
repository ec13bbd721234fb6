/*
 * Describes for drawing what a renderer shows, either its own mesh or its share of a batch, in
 * which meshes of one material lie merged in world space. `NoticeChanges` compares pose and
 * geometry with those last seen; after a change it renews the stored pose, bounds and key and
 * takes the renderer out of its batch. `Describe` runs it first, and `DropBackFaces` then narrows
 * the description, relying on the pose and batch stored there.
 */
#include "platform/render/MeshRenderer.h"

#include "platform/base/OrderedMap.h"
#include "platform/render/Mesh.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {
namespace {

/// Long enough that a vehicle at a red light does not count as scenery.
constexpr int FramesUntilResting = 600;

/// Above this, half of a mesh's triangles cost more than drawing it apart from its batch.
constexpr int IndicesWorthADrawCall = 1500;

/// A copy of a larger mesh would cost much memory to save one draw call.
constexpr int MostIndicesToCombine = 4500;

std::uint64_t lastRestingKey = 0;

} // namespace

void MeshRenderer::CombineStatic(std::span<GameObject* const> objects) {
    OrderedMap<const Material*, std::vector<MeshRenderer*>> byMaterial;
    for (const GameObject* object : objects) {
        MeshRenderer* renderer = object ? object->Find<MeshRenderer>() : nullptr;
        if (renderer && renderer->mesh && renderer->mesh->Geometry().IndexCount() <= MostIndicesToCombine) {
            byMaterial[renderer->SharedMaterial().get()].push_back(renderer);
        }
    }
    for (const auto& [material, renderers] : byMaterial) {
        CombineRun(renderers);
    }
}

void MeshRenderer::CombineRun(std::span<MeshRenderer* const> renderers) {
    const MeshPtr combined = Mesh::Create();
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    std::size_t vertexCount = 0;
    std::size_t indexCount = 0;
    for (const MeshRenderer* renderer : renderers) {
        vertexCount += renderer->mesh->Vertices().size();
        indexCount += renderer->mesh->Indices().size();
    }
    vertices.reserve(vertexCount);
    indices.reserve(indexCount);
    std::vector<int> ends;
    for (MeshRenderer* renderer : renderers) {
        // Must come before the batch is assigned, since a change noticed later would drop it
        // again. It also renews `knownPose`, with which the mesh is merged.
        renderer->NoticeChanges();
        renderer->batch = combined;
        renderer->batchMaterial = renderer->SharedMaterial().get();
        renderer->placeInBatch = ends.size();
        renderer->firstIndexInBatch = static_cast<int>(indices.size());
        // Combined scenery need not wait to count as resting.
        renderer->restingFromFrame = 0;
        renderer->mesh->AppendTo(vertices, indices, renderer->knownPose);
        ends.push_back(static_cast<int>(indices.size()));
    }
    // This is the batch's second filling after `Create`; a third would stop it from being sorted.
    combined->Set(vertices, indices);
    combined->SetGroups(std::move(ends));
}

MeshRenderer::MeshRenderer(MeshPtr shownMesh, MaterialPtr sharedMaterial) : mesh(std::move(shownMesh)) {
    SetSharedMaterial(std::move(sharedMaterial));
}

Bounds MeshRenderer::WorldBounds() const {
    return (mesh ? mesh->LocalBounds() : Bounds()).Transformed(GetTransform().LocalToWorld());
}

bool MeshRenderer::IsStaticallyBatched() {
    // A renderer that has moved since it was combined leaves its batch here, and so is reported as
    // not batched.
    if (mesh) {
        NoticeChanges();
    }
    return mesh && batch;
}

bool MeshRenderer::Describe(const Camera&, Drawable& drawable) {
    if (!mesh || mesh->Indices().empty()) {
        return false;
    }
    NoticeChanges();
    // Another material may bend the vertices about the object's origin, which the batch has lost.
    const bool batched = batch && SharedMaterial().get() == batchMaterial;
    // Batched vertices are already in world space, so they get no pose; `DropBackFaces` tells the
    // two kinds apart by that.
    drawable = {
        .geometry = batched ? &batch->Geometry() : &mesh->Geometry(),
        .firstIndex = batched ? firstIndexInBatch : 0,
        .indexCount = mesh->Geometry().IndexCount(),
        .objectToWorld = batched ? nullptr : &knownPose,
        .worldBounds = knownBounds,
        .restingKey = Time::FrameCount() >= restingFromFrame ? restingKey : 0,
    };
    return true;
}

void MeshRenderer::DropBackFaces(Vec3 eye, Drawable& drawable) {
    const bool batched = !drawable.objectToWorld;
    if (batched && drawable.indexCount < IndicesWorthADrawCall) {
        // Members of a batch share its buffers, so what faces away is decided for all of them together.
        if (const Mesh::Part* part = batch->PartFacing(eye)) {
            const GeometryPiece& own = part->pieces.at(placeInBatch);
            drawable.geometry = &part->geometry;
            drawable.firstIndex = own.firstIndex;
            drawable.indexCount = own.indexCount;
        }
        return;
    }
    // The eye is needed in the mesh's own space. A batched renderer with 1500 indices or more also
    // comes here and is drawn from its own mesh, so the pose has to be given again.
    const Mesh::Part* part = mesh->PartFacing(Vec3(knownInversePose * Vec4(eye, 1)));
    drawable.geometry = part ? &part->geometry : &mesh->Geometry();
    drawable.firstIndex = 0;
    drawable.indexCount = drawable.geometry->IndexCount();
    drawable.objectToWorld = &knownPose;
    if (part) {
        drawable.pieces = part->pieces;
    }
}

void MeshRenderer::NoticeChanges() {
    const Mat4& pose = GetTransform().LocalToWorld();
    const std::uint64_t revision = mesh->Geometry().Revision();
    if (revision == knownRevision && pose == knownPose) {
        return;
    }

    // While the key is still 0 no wait is set. A later change in frame 1000 lets the renderer
    // count as resting from frame 1600.
    if (restingKey != 0) {
        restingFromFrame = Time::FrameCount() + FramesUntilResting;
    }
    restingKey = ++lastRestingKey;
    knownPose = pose;
    knownInversePose = glm::inverse(pose);
    knownRevision = revision;
    knownBounds = WorldBounds();
    // The other members keep the batch and draw their own ranges of it, so the outdated copy in it
    // is not drawn.
    batch.reset();
}

} // namespace tramvik
