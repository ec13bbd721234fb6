/*
 * Looks up recipes and renders them, sending music to ComposeMusic and other voices to PlayVoice.
 */
#include "art/sounds/SoundCatalogue.h"

#include "art/sounds/Music.h"
#include "art/sounds/Voices.h"

#include <algorithm>

namespace tramvik {

const SoundRecipe* SoundCatalogue::Find(EAudioSound id) {
    const auto found = std::ranges::find(All(), id, &SoundRecipe::id);
    return found == All().end() ? nullptr : &*found;
}

std::vector<float> SoundCatalogue::Render(const SoundRecipe& recipe) {
    // The id is the seed, so a sound gets the same random numbers at every call.
    Synth synth(recipe.seconds, recipe.IsSeamless() ? Synth::Ending::Loop : Synth::Ending::Fade,
                ToUnderlying(recipe.id));
    if (recipe.IsMusic()) {
        ComposeMusic(synth, recipe);
    } else {
        PlayVoice(synth, recipe);
    }
    return std::move(synth).Finish();
}

} // namespace tramvik
