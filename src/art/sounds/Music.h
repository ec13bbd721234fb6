#pragma once

#include "art/sounds/SoundRecipe.h"
#include "art/sounds/Synth.h"

namespace tramvik {

/// Adds sixteen calm bars in the major key of the recipe's pitch, at the tempo that fills its length.
void ComposeMusic(Synth& synth, const SoundRecipe& recipe);

} // namespace tramvik
