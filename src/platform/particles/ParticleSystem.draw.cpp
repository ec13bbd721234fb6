/*
 * Turns the live particles into one mesh when a camera asks for it, either as sprites or as tinted
 * copies of `mesh`. Describe picks the axes, the append methods fill the vertex and index buffers,
 * and the drawable points at a mesh that the next call refills. CornersOf also serves canvases,
 * which pass their own axes and use a soft dot kept in the icon atlas.
 */
#include "platform/particles/ParticleSystem.h"

#include "platform/base/ProcessState.h"
#include "platform/render/Camera.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/render/Texture.h"
#include "platform/scene/Transform.h"
#include "platform/text/Emoji.h"

#include <cmath>

namespace tramvik {
namespace {

MaterialPtr spriteParticleMaterial;
const ResetHook resetSpriteParticleMaterial([] { spriteParticleMaterial.reset(); });

/// Clockwise, from 0 to 1 across the sprite.
constexpr Vec2 WholeSprite[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
/// Without the corners, where nothing shows: a clear pixel costs as much as any other.
constexpr Vec2 SoftDotOutline[] = {{0.3f, 0.03f}, {0.03f, 0.3f}, {0.03f, 0.7f}, {0.3f, 0.97f},
                                   {0.7f, 0.97f}, {0.97f, 0.7f}, {0.97f, 0.3f}, {0.7f, 0.03f}};

Bitmap PaintSoftDot() {
    constexpr int Side = 64;
    Bitmap dot(Side, Side);
    for (int y = 0; y < Side; ++y) {
        for (int x = 0; x < Side; ++x) {
            // Maps pixel centres to the range from -1 to 1. The outermost lie at 0.984, beyond the
            // 0.97 where the dot turns clear, so its border is fully clear.
            const float radius = glm::length((Vec2(x, y) + 0.5f) * (2.f / Side) - 1.f);
            dot.SetPixel(x, y, Color::White.WithAlpha(1 - glm::smoothstep(0.35f, 0.97f, radius)));
        }
    }
    return dot;
}

const Sprite& SoftDot() {
    static const SpritePtr dot = Sprite::Create(Texture::Create(PaintSoftDot()));
    return *dot;
}

/// Among the icons, a canvas draws it with no further texture and so with no new variant of its shader.
const Sprite& SoftDotOfCanvases() {
    static const SpritePtr dot = Emoji::Atlas().Add(PaintSoftDot());
    return *dot;
}

} // namespace

void ParticleSystem::WarmUp() {
    const MaterialPtr material = Material::Create("Particle");
    material->SetTexture(PropertyId::MainTexture(), SoftDot().texture);
    graphics::WarmUp(*material);
}

const Sprite& ParticleSystem::ShownSprite() const {
    return sprite ? *sprite : SoftDot();
}

const Sprite& ParticleSystem::CanvasSprite() const {
    return sprite ? *sprite : SoftDotOfCanvases();
}

std::array<Vec3, 4> ParticleSystem::CornersOf(const Particle& particle, Vec3 right, Vec3 up) const {
    // The angle turns `up` towards the velocity as seen in this plane: moving along `right` gives
    // -90 degrees, which makes `along` point right.
    const float angle = facing == ParticleFacing::Velocity
                            ? std::atan2(-glm::dot(particle.velocity, right), glm::dot(particle.velocity, up))
                            : glm::radians(particle.rotation);
    // Half the size, as the corners lie on both sides of the centre: size 2 with a stretch of 3
    // and no turn gives a quad 2 wide and 6 high.
    const Vec2 turn = Vec2(std::cos(angle), std::sin(angle)) * (SizeOf(particle) / 2);
    const Vec3 across = right * turn.x + up * turn.y;
    const Vec3 along = (up * turn.x - right * turn.y) * stretch;
    const Vec3& center = particle.position;
    return {center - across - along, center - across + along, center + across + along, center + across - along};
}

bool ParticleSystem::Describe(const Camera& camera, Drawable& drawable) {
    if (particles.empty() || hiddenFromCameras) {
        return false;
    }

    const Transform& pose = GetTransform();
    const bool flat = facing == ParticleFacing::Up;
    // The drawable's transform will turn own-space particles with the emitter, so the axes are
    // turned back first. Without this, sprites of a turned emitter would not face the camera.
    const Quat toParticleSpace = worldSpace ? Quat(1, 0, 0, 0) : glm::conjugate(pose.Rotation());
    const Vec3 right = toParticleSpace * (flat ? axis::Right : camera.GetTransform().Right());
    const Vec3 up = toParticleSpace * (flat ? axis::Forward : camera.GetTransform().Up());
    drawnVertices.clear();
    drawnIndices.clear();
    for (const Particle& particle : particles) {
        if (mesh) {
            AppendMesh(particle);
        } else {
            AppendSprite(particle, right, up);
        }
    }
    drawnMesh.Set(drawnVertices, drawnIndices);
    // The texture goes here and not into the material, so that the shared default material can
    // serve emitters with different sprites.
    properties.SetTexture(PropertyId::MainTexture(), mesh ? nullptr : ShownSprite().texture);

    const Bounds& bounds = drawnMesh.LocalBounds();
    // World-space vertices are already in place, so they get no transform and their bounds are
    // used as they are.
    drawable = {.geometry = &drawnMesh.Geometry(),
                .indexCount = drawnMesh.Geometry().IndexCount(),
                .objectToWorld = worldSpace ? nullptr : &pose.LocalToWorld(),
                .worldBounds = worldSpace ? bounds : bounds.Transformed(pose.LocalToWorld())};
    return true;
}

const MaterialPtr& ParticleSystem::DefaultMaterial() const {
    if (!spriteParticleMaterial) {
        spriteParticleMaterial = Material::Create("Particle");
    }
    return mesh ? Material::Default() : spriteParticleMaterial;
}

void ParticleSystem::AppendSprite(const Particle& particle, Vec3 right, Vec3 up) {
    const Rect area = ShownSprite().UvRect();
    const std::array<Vec3, 4> corners = CornersOf(particle, right, up);
    const Vec3 across = corners[3] - corners[0];
    const Vec3 along = corners[1] - corners[0];
    const Color32 tint = ColorOf(particle);
    const std::span<const Vec2> outline = sprite ? std::span<const Vec2>(WholeSprite) : SoftDotOutline;
    const auto first = static_cast<std::uint32_t>(drawnVertices.size());
    for (std::uint32_t i = 0; i < outline.size(); ++i) {
        const Vec2 place = outline[i];
        drawnVertices.push_back({.position = corners[0] + across * place.x + along * place.y,
                                 .color = tint,
                                 .uv = area.Min() + area.Size() * place});
        // From the third point on, each closes a triangle of a fan around the first: 4 points make
        // 2 triangles, 8 make 6.
        if (i >= 2) {
            drawnIndices.insert(drawnIndices.end(), {first, first + i - 1, first + i});
        }
    }
}

void ParticleSystem::AppendMesh(const Particle& particle) {
    // The axis follows from the id alone, so a particle keeps it from frame to frame; ids 1000
    // apart share one.
    const float seed = static_cast<float>(particle.id % 1000);
    const Vec3 tumbleAxis(std::sin(seed * 2.4f), 0.6f, std::cos(seed * 2.4f));
    const std::size_t first = drawnVertices.size();
    mesh->AppendTo(drawnVertices, drawnIndices,
                   PoseMatrix(particle.position, AngleAxis(particle.rotation, tumbleAxis), Vec3(SizeOf(particle))));
    const Color tint = ColorOf(particle);
    // Earlier vertices already carry the tint of their own particles, so only those just appended
    // are multiplied.
    for (Vertex& vertex : std::span(drawnVertices).subspan(first)) {
        vertex.color = vertex.color.ToColor() * tint;
    }
}

} // namespace tramvik
