#include "art/sounds/Music.h"

#include "art/sounds/Voices.h"

#include <array>
#include <string_view>

namespace tramvik {
namespace {

/// Notes are steps of the major scale, 1 being the key note. A melody has eight quavers; '-' holds the note before.
struct MusicBar {
    int chord;
    std::string_view melody;
};

using Tune = std::array<MusicBar, 16>;

// clang-format off
constexpr Tune MainTune{{
    {1, "3-5-8--5"}, {6, "6-5-3---"}, {4, "4-6-8-64"}, {5, "5---2---"},
    {1, "3-5-8--9"}, {3, "7-5-3---"}, {4, "4-3-2-4-"}, {5, "5-------"},
    {6, "6--78-6-"}, {3, "5--67-5-"}, {4, "4-5-6-8-"}, {1, "5---3---"},
    {2, "2-4-6--4"}, {5, "5-7-9-7-"}, {1, "8---5-3-"}, {5, "2-------"},
}};

constexpr Tune WinterTune{{
    {1, "5-565-3-"}, {1, "8-5-3---"}, {4, "6-686-4-"}, {1, "5---3---"},
    {2, "4-454-2-"}, {5, "7-5-2---"}, {1, "3-5-8-5-"}, {5, "9---7---"},
    {4, "8-8-6-8-"}, {1, "5-5-3---"}, {2, "6-6-4-6-"}, {5, "5-6-7---"},
    {6, "8-786-3-"}, {4, "4-6-8---"}, {5, "9-7-5-7-"}, {1, "8-------"},
}};
// clang-format on

float ScaleNote(float key, int step) {
    constexpr std::array semitones{0, 2, 4, 5, 7, 9, 11};
    return Transpose(key, semitones.at((step - 1) % 7) + (step - 1) / 7 * 12);
}

void PlayAccompaniment(Synth& synth, float key, int chord, float start, float quaver) {
    using enum Synth::Envelope;
    for (const int above : {0, 2, 4}) {
        synth.Tone({start, quaver * 10, ScaleNote(key, chord + above), 1, 0.12f, Swell, Synth::Timbre::Soft});
    }
    synth.Tone({start, quaver * 6, ScaleNote(key / 2, chord), 1, 0.5f, Struck, Synth::Timbre::Soft});
    synth.Tone({start + quaver * 4, quaver * 4, ScaleNote(key / 2, chord + 4), 1, 0.3f, Struck, Synth::Timbre::Soft});

    float at = start + quaver;
    for (const int above : {4, 7, 2, 4}) {
        PlayMallet(synth, at, quaver * 2.5f, ScaleNote(key, chord + above), 0.16f);
        at += 2 * quaver;
    }
}

void PlayMelody(Synth& synth, float key, std::string_view melody, float start, float quaver) {
    for (const char note : melody) {
        if (note != '-') {
            const float pitch = ScaleNote(key * 4, note - '0');
            PlayMallet(synth, start, quaver * 5, pitch, 0.4f);
            // An echo gives the tune some room.
            PlayMallet(synth, start + quaver * 1.5f, quaver * 4, pitch, 0.08f);
        }
        start += quaver;
    }
}

void PlaySleighBells(Synth& synth, float start, float quaver) {
    for (int i = 0; i < 8; ++i) {
        synth.Noise({start + static_cast<float>(i) * quaver, quaver * 0.7f, 3000, 1, i % 2 == 0 ? 0.14f : 0.07f}, 6);
    }
}

} // namespace

void ComposeMusic(Synth& synth, const SoundRecipe& recipe) {
    const bool isWinter = recipe.voice == Voice::WinterMusic;
    const Tune& tune = isWinter ? WinterTune : MainTune;
    const float quaver = recipe.seconds / static_cast<float>(tune.size() * 8);
    float start = 0;
    for (const MusicBar& bar : tune) {
        PlayAccompaniment(synth, recipe.pitch, bar.chord, start, quaver);
        PlayMelody(synth, recipe.pitch, bar.melody, start, quaver);
        if (isWinter) {
            PlaySleighBells(synth, start, quaver);
        }
        start += 8 * quaver;
    }
}

} // namespace tramvik
