/*
 * Renders every sound of the catalogue and measures it, so that a recipe that is too quiet, too
 * shrill or that clicks is found without listening. MeasureSound goes over the samples once, and
 * the test compares its results with fixed limits.
 */
#include "art/sounds/SoundCatalogue.h"
#include "art/sounds/Synth.h"
#include "platform/base/Numeric.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

struct SoundMeasures {
    double loudness = 0;
    /// The pitch of a pure tone that changes as fast as this sound does.
    double brightness = 0;
    double largestStep = 0;
};

// Needs samples that are not silent, since the pitch divides by their energy. For a sine, the
// ratio of step to loudness is 2 sin(pi f / rate), which is solved here for f: a ratio of 1 gives
// a sixth of the sample rate.
SoundMeasures MeasureSound(const std::vector<float>& samples) {
    double energy = 0;
    double stepEnergy = 0;
    double largestStep = 0;
    const float* end = samples.data() + samples.size();
    // Starts at the second sample because each step looks back at the one before.
    for (const float* sample = samples.data() + 1; sample != end; ++sample) {
        const double step = sample[0] - sample[-1];
        energy += *sample * *sample;
        stepEnergy += step * step;
        largestStep = std::fmax(largestStep, std::fabs(step));
    }
    return {std::sqrt(energy / static_cast<double>(samples.size())),
            std::asin(std::sqrt(stepEnergy / energy) / 2) * Synth::SampleRate / Pi, largestStep};
}

TEST(SoundCatalogue, EverySoundIsAudibleMellowAndFreeOfClicks) {
    for (const EAudioSound id : EnumValues<EAudioSound>()) {
        if (id == EAudioSound::None) {
            continue;
        }
        SCOPED_TRACE(EnumName(id));
        const SoundRecipe* recipe = SoundCatalogue::Find(id);
        ASSERT_NE(recipe, nullptr);
        const std::vector<float> samples = SoundCatalogue::Render(*recipe);
        const SoundMeasures measures = MeasureSound(samples);

        EXPECT_GT(measures.loudness, 0.06);
        EXPECT_LT(measures.brightness, 3200);
        if (recipe->IsSeamless()) {
            // A loop runs from its last sample into its first, so that jump may be no larger than
            // those inside the sound.
            EXPECT_LE(std::abs(samples.front() - samples.back()), measures.largestStep);
        } else {
            // A sound that plays once has to start and end near zero, or its edges would click.
            EXPECT_LT(std::abs(samples.front()) + std::abs(samples.back()), 0.01);
        }
    }
}

} // namespace
} // namespace tramvik
