/*
 * Picks a clip at random and sets up a source from the configured ranges before starting it.
 * Derived classes supply the clips.
 */
#include "engine/audio/ConfigAudioClipBase.h"

#include "platform/audio/AudioSource.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

namespace tramvik {

AudioClipPtr CConfigAudioClipFoundationBase::GetRandomClip() const {
    const int count = GetTotalClips();
    if (count == 0) {
        return nullptr;
    }
    return GetClip(count == 1 ? 0 : static_cast<size_t>(SharedRandom::Range(0, count)));
}

void CConfigAudioClipFoundationBase::Play(AudioSource& source, AudioGroupPtr mixerGroup, bool loop,
                                          float overrideDuration) const {
    source.group = std::move(mixerGroup);
    source.clip = GetRandomClip();
    source.volume = Volume.Value();
    source.loop = loop;
    // A clip of 3 seconds with an override of 2 gets a pitch of 1.5. Without a clip the configured
    // pitch is used.
    source.pitch = overrideDuration > 0 && source.clip ? source.clip->Length() / overrideDuration : Pitch.Value();
    source.Play();
}

} // namespace tramvik
