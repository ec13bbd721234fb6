/*
 * Plays a material building's animation states and lets that animation open the new-material menu
 * and set off particles. The manager hands itself over in Init, and from then on each enabling
 * asks it to choose between Showcase and Running.
 */
#include "world/regions/BuildingMaterial.h"

#include "platform/animation/Animator.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/regions/BuildingManagerWorld.h"

namespace tramvik {

void CBuildingMaterialParticle::Init() {
    for (ParticleSystem* system : Object().FindAllInChildren<ParticleSystem>(Inactive::Include)) {
        particleSystems.emplace_back(system);
    }
}

void CBuildingMaterialParticle::Play() {
    for (const auto& system : particleSystems) {
        system->Play();
    }
}

CBuildingMaterial::CBuildingMaterial(EMaterialId yielded, Transform& showcaseCamera)
    : material(yielded), cameraRoot(showcaseCamera) {}

void CBuildingMaterial::Init(CBuildingManagerWorld& owner) {
    manager = owner;
    for (auto* particle : Object().FindAllInChildren<CBuildingMaterialParticle>(Inactive::Include)) {
        particle->Init();
        particles.Add(particle->type, particle);
    }
}

void CBuildingMaterial::OnEnable() {
    // A building enabled before its Init, or turned down as the second one of its material, has no
    // manager and skips this.
    if (manager) {
        manager->ProcessNewMaterial(*this);
    }
}

void CBuildingMaterial::SetState(EBuildingMaterialState state) {
    // Without an animator, or without a state of exactly this name, nothing plays.
    if (Animator* animator = Object().Find<Animator>(); animator && animator->HasState(EnumName(state))) {
        animator->Play(EnumName(state));
    }
}

void CBuildingMaterial::anim_ShowMaterialMenu() {
    if (manager) {
        manager->MenuManagerWorld->OpenNewMaterialMenu(material);
    }
}

void CBuildingMaterial::anim_PlayParticle(EBuildingMaterialParticleType type) {
    if (const auto particle = particles.GetOr(type)) {
        particle->Play();
    }
}

} // namespace tramvik
