/*
 * Gathers the emitters once in `Init` and then drives them one by one; until `Init` has run, the
 * list is empty and nothing plays.
 */
#include "engine/sceneeffects/ParticleSystem.h"

#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CParticleSystem::Init() {
    const std::vector<ParticleSystem*> found = Object().FindAllInChildren<ParticleSystem>();
    particleSystems.assign(found.begin(), found.end());
}

void CParticleSystem::Play() {
    for (const Ref<ParticleSystem>& system : particleSystems) {
        // Emitters below this one have their own entries in the list.
        system->Play(ParticleScope::Alone);
    }
}

void CParticleSystem::Stop() {
    for (const Ref<ParticleSystem>& system : particleSystems) {
        system->Stop(ParticleScope::Alone);
    }
}

} // namespace tramvik
