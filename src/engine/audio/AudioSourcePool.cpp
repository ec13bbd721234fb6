/*
 * Hands out audio sources in turn, starting behind the one given last, and adds more when it finds
 * none free. A source is free while it has no clip. Nobody reports a source back: its own clean-up
 * clears the clip, and a later search finds it.
 */
#include "engine/audio/AudioSourcePool.h"

#include "engine/audio/AudioSourceWrapper.h"
#include "engine/timers/Timer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CAudioSourcePool::CAudioSourcePool(GameObject& parentHolder, int initPoolSize)
    : parentPoolHolder(parentHolder), timer(parentHolder.CreateChild("AudioSourcePoolSharedTimer").Add<CTimer>()) {
    Grow(initPoolSize);
}

CAudioSourceWrapper& CAudioSourcePool::GetAudioSource() {
    // With 4 sources and the last one at index 2, the search visits 3, 0 and 1.
    const size_t count = audioSources.size();
    // The source given out last is passed over: its taker may not have put a clip on it yet.
    for (size_t offset = 1; offset < count; ++offset) {
        const size_t index = (lastUsedSourceIndex + offset) % count;
        Ref<CAudioSourceWrapper>& entry = audioSources[index];
        // A source under a scene object is destroyed with it, so its slot is refilled here.
        if (!entry || entry->IsDestroyed() || !entry->HasSource()) {
            entry = CreateSource();
        }
        if (!entry->IsUsed()) {
            return Take(index);
        }
    }
    Grow(AdditionalResize);
    // The old size is the index of the first source that Grow appended.
    return Take(count);
}

CAudioSourceWrapper& CAudioSourcePool::Take(size_t index) {
    lastUsedSourceIndex = index;
    audioSources[index]->EnableAudioSource(true);
    return *audioSources[index];
}

CAudioSourceWrapper& CAudioSourcePool::CreateSource() const {
    auto& wrapper = parentPoolHolder->CreateChild("AudioSourcePooledObject").Add<CAudioSourceWrapper>();
    wrapper.Init(*parentPoolHolder, *timer);
    return wrapper;
}

void CAudioSourcePool::Grow(int count) {
    for (int made = 0; made < count; ++made) {
        audioSources.push_back(CreateSource());
    }
}

} // namespace tramvik
