#pragma once

#include "platform/animation/Curve.h"
#include "platform/base/Vector.h"
#include "platform/particles/Gradient.h"
#include "platform/render/RenderFwd.h"

#include <vector>

namespace tramvik {

/// One value, or two between which each particle draws its own.
template <class T> struct ParticleRange {
    ParticleRange(T only) : min(only), max(only) {}
    ParticleRange(T from, T to) : min(from), max(to) {}

    T min;
    T max;
};

struct ParticleBurst {
    /// Seconds into each cycle.
    float time = 0;
    int count = 0;
};

/// Where particles start and which way they go, in the emitter's own space.
struct EmitterShape {
    enum class Kind {
        /// From a disc in the xz plane, upwards, leaning out by up to `angle`.
        Cone,
        /// From within a ball, outwards.
        Sphere,
        /// From within a box of size `scale`, upwards.
        Box,
        /// From a disc in the xy plane, outwards: the burst of a canvas.
        Circle,
    };

    Kind kind = Kind::Cone;
    float radius = 0;
    /// In degrees.
    float angle = 15;
    Vec3 scale{1.f};
};

enum class ParticleFacing {
    Camera,
    /// Lying flat, like foam on water.
    Up,
    /// Towards the camera, with the top pointing the way that it moves.
    Velocity,
};

/// What an emitter does. Times are seconds and angles degrees; any of it may change while the emitter runs.
struct ParticleSettings {
    float duration = 1;
    bool loop = true;
    bool playOnEnable = true;
    /// A looping emitter starts as if it had run for a while.
    bool prewarm = false;
    float startDelay = 0;
    bool unscaledTime = false;
    /// Particles stay behind when the emitter moves. Otherwise they move with it.
    bool worldSpace = false;
    int maxParticles = 1000;

    bool emissionEnabled = true;
    float rateOverTime = 10;
    /// Particles for each unit that the emitter travels.
    float rateOverDistance = 0;
    std::vector<ParticleBurst> bursts;
    EmitterShape shape;

    ParticleRange<float> life = 1.f;
    ParticleRange<float> speed = 1.f;
    ParticleRange<float> size = 1.f;
    ParticleRange<float> rotation = 0.f;
    /// Degrees a second.
    ParticleRange<float> spin = 0.f;
    /// Each particle starts with the colour of a random point of it.
    Gradient color = Color::White;

    /// Gravity or wind, in the space that the particles live in.
    Vec3 acceleration{0.f};
    /// The rate at which speed dies away.
    float drag = 0;
    /// Both multiply the start value, over 0 to 1 of the life. An empty curve leaves the size alone.
    Curve sizeOverLife;
    Gradient colorOverLife;

    /// A soft dot when empty.
    SpritePtr sprite;
    ParticleFacing facing = ParticleFacing::Camera;
    /// Height over width.
    float stretch = 1;
    /// When set, each particle is a tumbling copy of this, lit like any model, instead of a sprite.
    MeshPtr mesh;
};

} // namespace tramvik
