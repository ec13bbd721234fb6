#pragma once

#include "platform/base/Enum.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CBuildingManagerWorld;
class ParticleSystem;

TRAMVIK_ENUM(EBuildingMaterialState, int, None = 0, Showcase = 1, Running = 2)
TRAMVIK_ENUM(EBuildingMaterialParticleType, int, None = 0)

/// The particle systems below it, which a material building's animation sets off together.
class CBuildingMaterialParticle final : public Component {
public:
    void Init();
    void Play();

    EBuildingMaterialParticleType type = EBuildingMaterialParticleType::None;

private:
    std::vector<Ref<ParticleSystem>> particleSystems;
};

/// The animated graphics of a building that yields a material. Its animator has a state for each of its own.
class CBuildingMaterial final : public Component {
public:
    CBuildingMaterial(EMaterialId yielded, Transform& showcaseCamera);

    void Init(CBuildingManagerWorld& owner);
    void SetState(EBuildingMaterialState state);
    EMaterialId Material() const { return material; }
    Transform& CameraRoot() const { return *cameraRoot; }

    void anim_ShowMaterialMenu();
    void anim_PlayParticle(EBuildingMaterialParticleType type);

private:
    void OnEnable() override;

    EMaterialId material;
    Ref<Transform> cameraRoot;
    Ref<CBuildingManagerWorld> manager;
    OrderedMap<EBuildingMaterialParticleType, Ref<CBuildingMaterialParticle>> particles;
};

} // namespace tramvik
