#pragma once

#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class GameObject;
class MeshRenderer;
class ParticleSystem;
class Transform;

TRAMVIK_ENUM(EParticleType, int, None = 0, Smoke = 1, FoamTrail = 2, SmokeAndFoamTrail = 3)

struct SVehicleAttributes {
    bool canRotateWheels = false;
    EParticleType particleType = EParticleType::None;
    bool useMotionBlurWheels = false;
};

/// Turns wheels and rotors, each about its own axis.
class CVehicleWheelRotator final : public Component {
public:
    /// Seconds for one turn.
    static constexpr float Duration = 0.4f;

    void Add(Transform& wheel, Vec3 turnAxis);
    void RotateWheels();
    void StopWheels();

private:
    std::vector<std::pair<Ref<Transform>, Vec3>> wheels;
};

/// Plays the emitters of the kinds that are asked for, and stops the others.
class CVehicleParticlesController final : public Component {
public:
    void Add(EParticleType type, ParticleSystem& emitter);
    void Init(EParticleType wanted);

private:
    std::vector<std::pair<EParticleType, Ref<ParticleSystem>>> particles;
};

/// A vehicle's showpiece model. It stands still until `Init`.
class CVehicleModelController final : public Component {
public:
    /// Scaled so that its longest side measures `length`.
    static CVehicleModelController& Build(GameObject& root, EVehicleId id, float length);

    void Init(const SVehicleAttributes& attributes);
    void StopWheels();
    const std::vector<Ref<MeshRenderer>>& Renderers() const { return renderers; }

private:
    struct SWheel {
        Ref<MeshRenderer> renderer;
        MeshPtr sharp;
        MeshPtr blurred;
    };

    void EquipWheels(bool equipMotionBlurWheels);

    std::vector<SWheel> wheels;
    Ref<CVehicleWheelRotator> wheelRotator;
    Ref<CVehicleParticlesController> particlesController;
    std::vector<Ref<MeshRenderer>> renderers;
};

} // namespace tramvik
