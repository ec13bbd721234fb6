#pragma once

#include "art/sounds/SoundRecipe.h"

#include <span>
#include <vector>

namespace tramvik {

/// The recipe and the samples of every sound.
class SoundCatalogue {
public:
    static std::span<const SoundRecipe> All();
    /// Null for `EAudioSound::None`.
    static const SoundRecipe* Find(EAudioSound id);

    /// Mono samples at `Synth::SampleRate`, the same at every call. Safe on any thread.
    static std::vector<float> Render(const SoundRecipe& recipe);
};

} // namespace tramvik
