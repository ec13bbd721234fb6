#pragma once

#include "art/sounds/SoundRecipe.h"
#include "art/sounds/Synth.h"

namespace tramvik {

/// Adds the layers of an effect or a loop.
void PlayVoice(Synth& synth, const SoundRecipe& recipe);

/// A struck bar, like a glockenspiel's.
void PlayMallet(Synth& synth, float start, float length, float pitch, float gain = 1);

} // namespace tramvik
