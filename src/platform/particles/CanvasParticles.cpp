/*
 * Collects the emitters below its object and turns their live particles into quads of the canvas
 * mesh. The emitters still move their own particles; LateUpdate only decides whether the mesh must
 * be rebuilt, and FillMesh then reads the particles as they are. Adopting an emitter also hides it
 * from cameras, so that it is not drawn twice.
 */
#include "platform/particles/CanvasParticles.h"

#include "platform/particles/ParticleSystem.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"

#include <algorithm>

namespace tramvik {

CanvasParticles::CanvasParticles() {
    raycastTarget = false;
}

void CanvasParticles::Play() {
    ForEachEmitter([](ParticleSystem& emitter) { emitter.Play(ParticleScope::Alone); });
}

void CanvasParticles::Stop() {
    ForEachEmitter([](ParticleSystem& emitter) { emitter.Stop(ParticleScope::Alone); });
}

void CanvasParticles::StopAndClear() {
    ForEachEmitter([](ParticleSystem& emitter) { emitter.StopAndClear(ParticleScope::Alone); });
}

bool CanvasParticles::IsAlive() const {
    return std::ranges::any_of(
        emitters, [](const Ref<ParticleSystem>& emitter) { return emitter && emitter->IsAlive(ParticleScope::Alone); });
}

void CanvasParticles::FillMesh(UiMesh& mesh) {
    for (const Ref<ParticleSystem>& emitter : emitters) {
        if (emitter && !emitter->Particles().empty()) {
            AddParticles(mesh, *emitter);
        }
    }
    showsParticles = !mesh.IsEmpty();
}

void CanvasParticles::OnEnable() {
    Graphic::OnEnable();
    AdoptEmitters();
    SetMeshDirty();
}

void CanvasParticles::LateUpdate() {
    const auto moves = [](const Ref<ParticleSystem>& emitter) {
        return emitter && emitter->IsAlive(ParticleScope::Alone) && emitter->FrameSeconds() > 0;
    };
    // The second case rebuilds once more after the last particle has died, or its last picture
    // would stay on the canvas.
    if (std::ranges::any_of(emitters, moves) || (showsParticles && !IsAlive())) {
        SetMeshDirty();
    }
}

void CanvasParticles::AdoptEmitters() {
    emitters.clear();
    for (ParticleSystem* emitter : Object().FindAllInChildren<ParticleSystem>(Inactive::Include)) {
        emitter->hiddenFromCameras = true;
        // An emitter under a nested CanvasParticles belongs to that one, but is hidden from
        // cameras all the same.
        if (emitter->Object().FindInParents<CanvasParticles>(Inactive::Include) == this) {
            emitters.push_back(emitter);
        }
    }
}

void CanvasParticles::ForEachEmitter(FunctionRef<void(ParticleSystem&)> order) {
    // Adopting again first lets the order reach emitters added since the last time. The list
    // already holds the descendants, which is why the orders themselves go out with the scope
    // Alone.
    AdoptEmitters();
    for (const Ref<ParticleSystem>& emitter : emitters) {
        if (emitter->IsActiveAndEnabled()) {
            order(*emitter);
        }
    }
}

void CanvasParticles::AddParticles(UiMesh& mesh, const ParticleSystem& emitter) const {
    const Mat4 toWorld = emitter.worldSpace ? Mat4(1.f) : emitter.GetTransform().LocalToWorld();
    // World-space particles need only the way into the canvas; others first pass through their
    // emitter's transform.
    const Mat4 toLocal = GetTransform().WorldToLocal() * toWorld;
    const Sprite& sprite = emitter.CanvasSprite();
    const Rect uv = sprite.UvRect();
    mesh.SetTexture(sprite.texture);
    for (const Particle& particle : emitter.Particles()) {
        const std::array<Vec3, 4> corners = emitter.CornersOf(particle, axis::Right, axis::Up);
        const Color tint = emitter.ColorOf(particle) * GetColor();
        const auto vertex = [&](std::size_t corner, Vec2 share) {
            // Depth is dropped after the transform, so the quads lie flat in the canvas plane.
            return UiVertex{.position = Vec3(Vec2(toLocal * Vec4(corners[corner], 1)), 0),
                            .color = tint,
                            .uv = uv.Min() + uv.Size() * share,
                            .uv2 = share};
        };
        mesh.AddQuad(vertex(0, {0, 0}), vertex(1, {0, 1}), vertex(2, {1, 1}), vertex(3, {1, 0}));
    }
}

} // namespace tramvik
