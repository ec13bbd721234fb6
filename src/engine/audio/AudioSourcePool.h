#pragma once

#include "platform/base/Ref.h"

#include <vector>

namespace tramvik {

class CAudioSourceWrapper;
class CTimer;
class GameObject;

/// The audio sources of one controller. It grows when all are busy, and never shrinks.
class CAudioSourcePool {
public:
    CAudioSourcePool(GameObject& parentHolder, int initPoolSize);

    /// A free source, enabled. It counts as used once it has a clip.
    CAudioSourceWrapper& GetAudioSource();

private:
    static constexpr int AdditionalResize = 5;

    CAudioSourceWrapper& Take(size_t index);
    CAudioSourceWrapper& CreateSource() const;
    void Grow(int count);

    Ref<GameObject> parentPoolHolder;
    Ref<CTimer> timer;
    std::vector<Ref<CAudioSourceWrapper>> audioSources;
    size_t lastUsedSourceIndex = 0;
};

} // namespace tramvik
