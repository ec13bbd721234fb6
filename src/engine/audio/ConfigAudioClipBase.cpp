#include "engine/audio/ConfigAudioClipBase.h"

#include "platform/audio/AudioSource.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

namespace tramvik {

AudioClipPtr CConfigAudioClipFoundationBase::GetRandomClip() const {
    const std::vector<AudioClipPtr> choices = GetClips();
    if (choices.size() < 2) {
        return choices.empty() ? nullptr : choices.front();
    }
    return choices[static_cast<size_t>(SharedRandom::Range(0, CountOf(choices)))];
}

void CConfigAudioClipFoundationBase::Play(AudioSource& source, AudioGroupPtr mixerGroup, bool loop,
                                          float overrideDuration) const {
    source.group = std::move(mixerGroup);
    source.clip = GetRandomClip();
    source.volume = Volume.Value();
    source.loop = loop;
    source.pitch = overrideDuration > 0 && source.clip ? source.clip->Length() / overrideDuration : Pitch.Value();
    source.Play();
}

} // namespace tramvik
