/*
 * Keeps the enabled listeners in the order of their enabling, along with one pause flag for all
 * sound. With A enabled before B, B is current; once B is disabled, A takes over again.
 */
#include "platform/audio/AudioListener.h"

#include "platform/base/ProcessState.h"

#include <vector>

namespace tramvik {
namespace {

std::vector<Ref<AudioListener>> enabledListeners;
bool isListeningPaused = false;

const ResetHook resetListeners([] {
    enabledListeners.clear();
    isListeningPaused = false;
});

} // namespace

AudioListener* AudioListener::Current() {
    return enabledListeners.empty() ? nullptr : enabledListeners.back().Get();
}

void AudioListener::SetPaused(bool paused) {
    isListeningPaused = paused;
}

bool AudioListener::IsPaused() {
    return isListeningPaused;
}

void AudioListener::OnEnable() {
    enabledListeners.push_back(this);
}

void AudioListener::OnDisable() {
    // Removes it from any position, since listeners need not be disabled in reverse order.
    std::erase(enabledListeners, this);
}

} // namespace tramvik
