#pragma once

#include "engine/audio/AudioSourceHandler.h"
#include "engine/bundles/BundleLink.h"
#include "engine/config/Config.h"
#include "engine/math/Math.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/base/Exception.h"
#include "platform/base/Ref.h"

namespace tramvik {

class AudioSource;

/// How one sound is played, wherever its clips come from.
class CConfigAudioClipFoundationBase {
public:
    virtual ~CConfigAudioClipFoundationBase() = default;

    virtual std::vector<AudioClipPtr> GetClips() const = 0;
    virtual AudioClipPtr GetClip(size_t index) const { return GetClips().at(index); }
    virtual int GetTotalClips() const = 0;
    virtual void SetOverrideAudioClips(std::vector<AudioClipPtr> replacements) = 0;

    /// Null when there is none.
    AudioClipPtr GetRandomClip() const;
    /// A positive `overrideDuration` sets the pitch at which the clip lasts exactly that long.
    void Play(AudioSource& source, AudioGroupPtr mixerGroup, bool loop = false, float overrideDuration = -1) const;

    EAudioType AudioClipType = EAudioType::None;
    RangedFloat Volume{1, 1};
    RangedFloat Pitch{1, 1};
    /// Seconds within which the sound does not start again; 0 is once a frame.
    std::optional<float> ExclusiveTimeWindow;
};

/// A sound that holds its clips itself.
template <class TEnum> class CConfigAudioClipBase : public CConfig<TEnum>, public CConfigAudioClipFoundationBase {
public:
    std::vector<AudioClipPtr> GetClips() const override { return clips; }
    AudioClipPtr GetClip(size_t index) const override { return clips.at(index); }
    int GetTotalClips() const override { return static_cast<int>(clips.size()); }
    /// Only `Clips` gives these; playing keeps to the configured ones.
    void SetOverrideAudioClips(std::vector<AudioClipPtr> replacements) override {
        overrideAudioClips = std::move(replacements);
    }
    std::vector<AudioClipPtr> Clips() const { return overrideAudioClips.empty() ? clips : overrideAudioClips; }

    std::vector<AudioClipPtr> clips;

private:
    std::vector<AudioClipPtr> overrideAudioClips;
};

struct CBundledAudioClip {
    SBundleLink ClipLink;
};

/// Loads clips out of bundles.
class IBundledAudioProvider {
public:
    virtual std::vector<AudioClipPtr> GetClips(const std::vector<CBundledAudioClip>& clips) = 0;

protected:
    virtual ~IBundledAudioProvider() = default;
};

/// A sound whose clips lie in bundles.
template <class TEnum>
class CConfigAudioClipBundledBase : public CConfig<TEnum>,
                                    public CConfigAudioClipFoundationBase,
                                    public IIHaveBundleLinks {
public:
    void Init(IBundledAudioProvider& provider) { bundleAudioProvider = provider; }

    std::vector<AudioClipPtr> GetClips() const override { return bundleAudioProvider->GetClips(clips); }
    int GetTotalClips() const override { return static_cast<int>(clips.size()); }
    void SetOverrideAudioClips(std::vector<AudioClipPtr>) override {
        throw Exception("The clips of a bundled sound cannot be overridden");
    }

    std::vector<SBundleLink> GetBundleLinks() const override {
        std::vector<SBundleLink> links;
        for (const CBundledAudioClip& clip : clips) {
            links.push_back(clip.ClipLink);
        }
        AdjustBundleLinks(links);
        return links;
    }

    std::vector<CBundledAudioClip> clips;

protected:
    virtual void AdjustBundleLinks(std::vector<SBundleLink>& /*links*/) const {}

private:
    Ref<IBundledAudioProvider> bundleAudioProvider;
};

} // namespace tramvik
