#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

class IAudioSourceHandler;

/// Keeps the handler of one sound for as long as that plays, so that it never steers the source's next sound.
class CHeldSound final : public Trackable {
public:
    CHeldSound() = default;
    CHeldSound(const CHeldSound&) = delete;
    CHeldSound& operator=(const CHeldSound&) = delete;
    ~CHeldSound() { Stop(); }

    /// A sound that was held before plays on by itself.
    IAudioSourceHandler& Hold(IAudioSourceHandler& sound);
    bool IsPlaying() const { return static_cast<bool>(handler); }
    void Stop();
    /// Lets go of the sound at once.
    void FadeOutAndStop(float duration);

private:
    Ref<IAudioSourceHandler> Release();
    void OnStopped(IAudioSourceHandler& /*sound*/) { handler.Reset(); }

    Ref<IAudioSourceHandler> handler;
};

} // namespace tramvik
