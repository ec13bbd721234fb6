/*
 * Turns two background pieces, written down as tables, into layers of a Synth. ComposeMusic picks
 * a table of sections, derives the length of a bar from the recipe and walks through the bars in
 * order, with one Band per section to hold its key and quaver length. For each bar the Band adds a
 * backing built on the chord and a tune read from the melody string, both turned into pitches by
 * ScaleNote. The layers pile up in the caller's Synth, which the caller must finish.
 */
#include "art/sounds/Music.h"

#include "art/sounds/Voices.h"

#include <array>
#include <span>
#include <string_view>

namespace tramvik {
namespace {

/// Notes are steps of the major scale, 1 being the key note. A melody has eight quavers; '-' holds the note before.
struct MusicBar {
    // The scale step of the chord's root. The other notes are counted along the scale from here,
    // so 1 gives a major chord and 2 a minor one.
    int chord;
    std::string_view melody;
};

using Phrase = std::array<MusicBar, 8>;

enum class Lead { None, Mallet, Flute, Harp };
enum class Backing { Bare, Picked, Rolling, Swaying };

/// A piece is a row of these, so that what comes back comes back in other colours.
struct Section {
    // A reference, so the phrase must outlive its section; the tables below point at constants
    // that live as long as the program.
    const Phrase& phrase;
    Lead lead;
    Backing backing;
    /// In semitones, from the piece's own key.
    int key = 0;
};

// clang-format off
constexpr Phrase Stroll{{
    {1, "3-5-8--5"}, {6, "6-5-3---"}, {4, "4-6-8-64"}, {5, "5---2---"},
    {1, "3-5-8--9"}, {3, "7-5-3---"}, {4, "4-3-2-4-"}, {5, "5-------"},
}};
constexpr Phrase Errand{{
    {6, "6--78-6-"}, {3, "5--67-5-"}, {4, "4-5-6-8-"}, {1, "5---3---"},
    {2, "2-4-6--4"}, {5, "5-7-9-7-"}, {1, "8---5-3-"}, {5, "2-------"},
}};
constexpr Phrase Evening{{
    {6, "6---3-1-"}, {3, "5---3---"}, {4, "4-6-8-6-"}, {1, "5-----3-"},
    {6, "6---8-6-"}, {4, "4---6-8-"}, {2, "6-4-2-4-"}, {5, "5---2---"},
}};
constexpr Phrase Swing{{
    {1, "1-3-5---"}, {1, "--5-3-1-"}, {4, "4-6-8---"}, {4, "--8-6-4-"},
    {2, "2-4-6---"}, {5, "--7-5-2-"}, {1, "3-5-8-5-"}, {1, "3-------"},
}};
constexpr Phrase Home{{
    {4, "8---6-4-"}, {5, "7---5-2-"}, {3, "5---3-7-"}, {6, "8-6-3---"},
    {2, "4-6-8-6-"}, {5, "9-8-7-5-"}, {1, "8---5-3-"}, {1, "1-------"},
}};
constexpr Phrase Sleigh{{
    {1, "5-565-3-"}, {1, "8-5-3---"}, {4, "6-686-4-"}, {1, "5---3---"},
    {2, "4-454-2-"}, {5, "7-5-2---"}, {1, "3-5-8-5-"}, {5, "9---7---"},
}};
constexpr Phrase Snowfall{{
    {4, "8-8-6-8-"}, {1, "5-5-3---"}, {2, "6-6-4-6-"}, {5, "5-6-7---"},
    {6, "8-786-3-"}, {4, "4-6-8---"}, {5, "9-7-5-7-"}, {1, "8-------"},
}};

// Begins and ends in the home key, so the jump back to the start of the loop brings no change of
// key. The two rows marked 5 lie a fourth higher.
constexpr Section MainPiece[] = {
    {Stroll,  Lead::Mallet, Backing::Picked},
    {Errand,  Lead::Mallet, Backing::Picked},
    {Stroll,  Lead::Flute,  Backing::Rolling},
    {Evening, Lead::Flute,  Backing::Bare},
    {Swing,   Lead::Harp,   Backing::Swaying},
    {Swing,   Lead::Mallet, Backing::Swaying},
    {Home,    Lead::Flute,  Backing::Picked},
    {Evening, Lead::None,   Backing::Rolling},
    {Errand,  Lead::Harp,   Backing::Bare,    5},
    {Stroll,  Lead::Flute,  Backing::Picked,  5},
    {Evening, Lead::Harp,   Backing::Rolling},
    {Home,    Lead::Mallet, Backing::Swaying},
    {Stroll,  Lead::Harp,   Backing::Bare},
    {Home,    Lead::None,   Backing::Picked},
};
constexpr Section WinterPiece[] = {
    {Sleigh,   Lead::Mallet, Backing::Picked},
    {Snowfall, Lead::Mallet, Backing::Picked},
    {Evening,  Lead::Flute,  Backing::Bare},
    {Sleigh,   Lead::Harp,   Backing::Swaying},
    {Snowfall, Lead::Flute,  Backing::Rolling},
    {Swing,    Lead::Mallet, Backing::Swaying},
    {Home,     Lead::Harp,   Backing::Rolling, 5},
    {Sleigh,   Lead::Flute,  Backing::Picked,  5},
    {Evening,  Lead::None,   Backing::Picked},
    {Snowfall, Lead::Harp,   Backing::Bare},
    {Home,     Lead::Mallet, Backing::Swaying},
    {Evening,  Lead::Harp,   Backing::Bare},
};
// clang-format on

class Band {
public:
    Band(Synth& synth, float key, float quaver) : synth(synth), key(key), quaver(quaver) {}

    void PlayBacking(Backing backing, int chord, float start) {
        using enum Synth::Envelope;
        using enum Synth::Timbre;
        // Steps 0, 2 and 4 above the root make the triad. The swell lasts ten quavers in a bar of
        // eight, so each chord is still fading while the next one rises.
        for (const int above : {0, 2, 4}) {
            synth.Tone({start, quaver * 10, ScaleNote(key, chord + above), 1, 0.12f, Swell, Soft});
        }
        synth.Tone({start, quaver * 6, ScaleNote(key / 2, chord), 1, 0.5f, Struck, Soft});
        if (backing != Backing::Bare) {
            synth.Tone({start + quaver * 4, quaver * 4, ScaleNote(key / 2, chord + 4), 1, 0.3f, Struck, Soft});
        }
        switch (backing) {
        case Backing::Bare:
            return;
        case Backing::Picked:
            return Pick({-1, 4, -1, 7, -1, 2, -1, 4}, chord, start, 0.16f);
        case Backing::Rolling:
            return Pick({0, 2, 4, 7, 9, 7, 4, 2}, chord, start, 0.1f);
        case Backing::Swaying:
            // Pick plays one note per quaver, so two passes are laid over each other: the third
            // and fifth sound together on the third and seventh quavers, and the octave alone on
            // the fourth.
            Pick({-1, -1, 4, -1, -1, -1, 4, -1}, chord, start, 0.14f);
            return Pick({-1, -1, 2, 7, -1, -1, 2, -1}, chord, start, 0.14f);
        }
    }

    // A note lasts until the next digit or the end of the bar. In "3-5-8--5" the 8 stands at 4 and
    // the next digit at 7, so it gets three quavers, and the final 5 gets one. Dashes that open a
    // bar start no note. Digits must run from 1 to 9, since a 0 makes ScaleNote throw.
    void PlayMelody(Lead lead, std::string_view melody, float start) {
        for (size_t at = 0; at < melody.size(); ++at) {
            if (melody[at] != '-') {
                const size_t next = std::min(melody.find_first_not_of('-', at + 1), melody.size());
                PlayNote(lead, ScaleNote(key * 4, melody[at] - '0'), start + static_cast<float>(at) * quaver,
                         static_cast<float>(next - at) * quaver);
            }
        }
    }

    void PlaySleighBells(float start) {
        for (int i = 0; i < 8; ++i) {
            // Every second bell has half the gain, which marks the beat.
            synth.Noise({start + static_cast<float>(i) * quaver, quaver * 0.7f, 3000, 1, i % 2 == 0 ? 0.14f : 0.07f},
                        6);
        }
    }

private:
    // Steps above 7 run on into the next octave. Step 9 has index 8: 8 % 7 picks 2 semitones and 8
    // / 7 adds 12, so it lies 14 above the key. Steps count from 1; step 0 would give index -1,
    // which at() rejects.
    static float ScaleNote(float key, int step) {
        constexpr std::array semitones{0, 2, 4, 5, 7, 9, 11};
        return Transpose(key, semitones.at((step - 1) % 7) + (step - 1) / 7 * 12);
    }

    /// Steps above the chord's root, a quaver each; -1 rests.
    void Pick(const std::array<int, 8>& steps, int chord, float start, float gain) {
        for (const int above : steps) {
            if (above >= 0) {
                PlayMallet(synth, start, quaver * 2.5f, ScaleNote(key, chord + above), gain);
            }
            // Rests move the time on as well, or the later notes would come too early.
            start += quaver;
        }
    }

    // Only the flute follows the written length; mallet and harp notes ring for a fixed number of
    // quavers and die away by themselves.
    void PlayNote(Lead lead, float pitch, float start, float length) {
        switch (lead) {
        case Lead::None:
            return;
        case Lead::Mallet:
            PlayMallet(synth, start, quaver * 5, pitch, 0.4f);
            // An echo gives the tune some room.
            return PlayMallet(synth, start + quaver * 1.5f, quaver * 4, pitch, 0.08f);
        case Lead::Flute:
            // A tenth longer than written, so that one note runs into the next.
            synth.Tone({start, length * 1.1f, pitch / 2, 1, 0.2f, Synth::Envelope::Held, Synth::Timbre::Soft});
            return synth.Noise({start, quaver * 0.5f, pitch, 1, 0.02f}, 3);
        case Lead::Harp:
            synth.Tone({start, quaver * 6, pitch / 2, 1, 0.34f, Synth::Envelope::Struck, Synth::Timbre::Brass});
            return PlayMallet(synth, start + quaver / 2, quaver * 5, pitch, 0.1f);
        }
    }

    Synth& synth;
    float key;
    float quaver;
};

} // namespace

void ComposeMusic(Synth& synth, const SoundRecipe& recipe) {
    const bool isWinter = recipe.voice == Voice::WinterMusic;
    const std::span<const Section> piece = isWinter ? std::span<const Section>(WinterPiece) : MainPiece;
    // The length sets the tempo. The main piece has 14 sections of 8 bars, so 224 seconds would
    // give 2 seconds a bar and a quarter of a second a quaver. A further section makes the whole
    // piece faster unless the recipe gets longer too.
    const float bar = recipe.seconds / static_cast<float>(piece.size() * std::tuple_size_v<Phrase>);
    float start = 0;
    for (const Section& section : piece) {
        // The key is fixed when a Band is made, so each section needs its own, while `start` runs
        // on across them.
        Band band(synth, Transpose(recipe.pitch, section.key), bar / 8);
        for (const auto& [chord, melody] : section.phrase) {
            band.PlayBacking(section.backing, chord, start);
            band.PlayMelody(section.lead, melody, start);
            if (isWinter) {
                band.PlaySleighBells(start);
            }
            start += bar;
        }
    }
}

} // namespace tramvik
