#pragma once

#include "platform/scene/Component.h"

#include <vector>

namespace tramvik {

class ParticleSystem;

/// Plays and stops all the emitters of an effect together.
class CParticleSystem : public Component {
public:
    /// Collects the active emitters on this object and below it.
    virtual void Init();
    void Play();
    void Stop();

protected:
    std::vector<Ref<ParticleSystem>> particleSystems;
};

} // namespace tramvik
