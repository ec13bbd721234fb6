/*
 * Turns a recipe into sound by calling one VoicePlayer method, chosen by the recipe's voice. The
 * methods place their notes with Evenly, Scattered or Strewn and build them from shared parts such
 * as Knock, Ring and Bubble, which end in the Synth's Tone and Noise. Gains only balance the
 * layers of one sound, as the Synth scales the finished mix. The voices from Engine on are written
 * for a looping Synth: their layers may run past the end and carry on at the start. Random draws
 * come from the Synth in call order, so reordering calls changes how a sound comes out.
 */
#include "art/sounds/Voices.h"

#include "platform/base/FunctionRef.h"

#include <array>
#include <cmath>

namespace tramvik {
namespace {

using enum Synth::Envelope;
using enum Synth::Timbre;

/// Plays one recipe: a method for each voice.
class VoicePlayer {
public:
    // `beat` is computed from the members `seconds` and `count`, so it has to stay declared after
    // them. The count must be above zero even for voices that play no separate notes, because the
    // division happens for all of them.
    VoicePlayer(Synth& synth, const SoundRecipe& recipe)
        : synth(synth), pitch(recipe.pitch), seconds(recipe.seconds), count(recipe.count),
          beat(seconds / static_cast<float>(count)) {}

    void Click() {
        // A share below 1 packs the notes closer than a beat and leaves room for the last to ring.
        // With one second and two notes, they start at 0 and 0.35 and each lasts 0.5.
        Evenly(0.7f, [&](float at, int index) {
            synth.Tone({at, beat, Transpose(pitch, 5 * index), 0.7f, 1, Struck, Soft});
            synth.Noise({at, 0.012f, pitch * 2, 1, 0.3f});
        });
    }

    void Glide(float ratio) { synth.Tone({0, seconds, pitch, ratio, 1, Struck, Soft}); }

    void Chime() {
        // Each note rings until the end of the clip, so the chord builds up as it climbs.
        Evenly(0.45f, [&](float at, int index) { PlayMallet(synth, at, seconds - at, MajorChordNote(index)); });
    }

    void Fall() {
        Evenly(0.8f, [&](float at, int index) {
            synth.Tone({at, beat, Transpose(pitch, -3 * index), 0.97f, 1, Held, Soft});
        });
    }

    void Sparkle() {
        Evenly(0.6f, [&](float at, int index) {
            // Climbs four chord notes at a time and moves up one chord note after every eight:
            // indices 0 to 7 play 0 1 2 3 twice, 8 to 15 play 1 2 3 4 twice.
            PlayMallet(synth, at, seconds * 0.4f, MajorChordNote(index % 4 + index / 8), synth.Between(0.5f, 1));
        });
        synth.Noise({0, seconds * 0.7f, pitch, 2, 0.15f, Swell}, 3);
    }

    void Fanfare() {
        // The run of single notes fills the time up to here, then the full chord takes over; the
        // share given to Evenly must match this factor.
        const float chordStart = seconds * 0.42f;
        Evenly(0.42f, [&](float at, int index) {
            // Groups of three, each starting one chord note higher: 0 1 2, then 1 2 3. A note
            // lasts 0.45 of a beat and the next starts after 0.42, so they just overlap.
            synth.Tone({at, beat * 0.45f, MajorChordNote(index % 3 + index / 3), 1, 0.8f, Held, Brass});
        });
        for (const int note : {0, 1, 2, 3}) {
            synth.Tone({chordStart, seconds - chordStart, MajorChordNote(note), 1, 0.35f, Held, Brass});
        }
        PlayMallet(synth, chordStart, seconds - chordStart, pitch * 4, 0.4f);
        Knock(chordStart, 0.3f, pitch / 4, 0.6f);
    }

    void Bell() {
        Evenly(1, [&](float at, int) { PlayMallet(synth, at, beat * 1.5f, pitch); });
    }

    void Coins() {
        Evenly(0.5f, [&](float at, int index) {
            // Every second coin lies five semitones higher, and a random shift of up to two per
            // cent keeps repeats from sounding identical.
            Ring(at, seconds * 0.5f, Transpose(pitch, index % 2 * 5) * synth.Between(0.98f, 1.02f), 0.7f);
        });
    }

    void Till() {
        Knock(0, 0.08f, pitch / 5, 0.8f);
        Evenly(0.2f, [&](float at, int) { Ring(at + 0.03f, 0.12f, pitch * synth.Between(1, 1.4f), 0.3f); });
        // These two start at fixed times, whatever the count, so the recipe has to last longer
        // than 0.16 seconds for both to ring.
        PlayMallet(synth, 0.1f, seconds - 0.1f, pitch);
        PlayMallet(synth, 0.16f, seconds - 0.16f, Transpose(pitch, 7), 0.7f);
    }

    void Rustle() {
        Evenly(0.8f, [&](float at, int) {
            // Bursts of 1.3 beats start 0.8 of a beat apart, so they blend into one another.
            synth.Noise({at, beat * 1.3f, pitch * synth.Between(0.8f, 1.2f), 1.3f, synth.Between(0.5f, 1)}, 2);
        });
    }

    void Babble() {
        Evenly(1, [&](float at, int) {
            // Values in braces are evaluated from left to right, so the pitch is drawn before the
            // glide.
            synth.Tone(
                {at, beat * 0.85f, pitch * synth.Between(0.85f, 1.3f), synth.Between(0.85f, 1.2f), 1, Swell, Brass});
        });
    }

    void Whoosh() { synth.Noise({0, seconds, pitch * 0.6f, 2.5f, 1, Swell}, 2); }

    void Thud() {
        Evenly(0.8f, [&](float at, int) { Knock(at, beat, pitch, 1); });
    }

    void Clank() {
        Evenly(0.7f, [&](float at, int) {
            Ring(at, beat * 1.6f, pitch * synth.Between(0.85f, 1.2f), synth.Between(0.6f, 1));
            synth.Noise({at, 0.03f, pitch * 2, 1, 0.6f});
        });
    }

    void Ratchet() {
        Evenly(0.95f, [&](float at, int) { Knock(at, beat * 0.9f, pitch * synth.Between(0.97f, 1.03f), 1); });
    }

    void Piston() {
        Evenly(1, [&](float at, int) {
            synth.Noise({at, beat * 0.7f, pitch * 1.5f, 0.6f, 0.5f, Held}, 1.5f);
            // Starts while the noise is still sounding and stops exactly at the end of the beat,
            // as 0.55 and 0.45 make 1.
            Knock(at + beat * 0.55f, beat * 0.45f, pitch / 6, 1);
        });
    }

    void Rubble() {
        synth.Noise({0, seconds, pitch / 2, 0.7f, 0.5f, Swell});
        Scattered([&](float at) { Knock(at, 0.12f, pitch * synth.Between(0.3f, 0.9f), synth.Between(0.4f, 1)); });
    }

    void Blast() {
        Evenly(0.75f, [&](float at, int) {
            const float depth = pitch * synth.Between(0.85f, 1.15f);
            synth.Tone({at, beat * 0.7f, depth * 1.5f, 0.3f, 0.8f});
            // The noise starts at seven times the depth and sinks to 0.15 of that, so it ends
            // close to the depth itself.
            synth.Noise({at, beat * 1.1f, depth * 7, 0.15f});
        });
    }

    void Launch() {
        synth.Noise({0, seconds, pitch * 0.7f, 3, 1, Swell}, 1.5f);
        synth.Noise({0, seconds, pitch / 4, 1.5f, 0.8f, Held});
    }

    void Depart() {
        synth.Tone({0, seconds, pitch, 2.1f, 0.7f, Swell, Buzz});
        Evenly(0.9f, [&](float at, int) { synth.Noise({at, beat * 1.5f, pitch * 4, 1, 0.5f}); });
    }

    void Rise() {
        synth.Tone({0, seconds, pitch, 3, 1, Swell, Soft});
        // Two per cent off the first tone, which makes the pair throb. At a pitch of 100 they
        // start 2 Hz apart, and since both triple, end 6 Hz apart, so the throb quickens.
        synth.Tone({0, seconds, pitch * 1.02f, 3, 0.7f, Swell, Soft});
    }

    void Saw() {
        Evenly(1, [&](float at, int index) {
            // Strokes alternate between rising and falling, and tone and noise share the glide so
            // that they move together.
            const float glide = index % 2 == 0 ? 1.3f : 0.8f;
            synth.Tone({at, beat, pitch, glide, 0.5f, Swell, Buzz});
            synth.Noise({at, beat, pitch * 5, glide, 0.7f, Swell}, 3);
        });
    }

    void Hiss() { synth.Noise({0, seconds, pitch, 0.9f, 1, Held}); }

    void Splash() {
        // A gain above 1 is fine here: it only sets the noise above the bubbles before the mix is
        // scaled.
        synth.Noise({0, seconds, pitch * 1.5f, 0.5f, 1.5f});
        Scattered([&](float at) { Bubble(at, pitch / 2, 0.35f); });
    }

    void Bubbles() {
        Scattered([&](float at) { Bubble(at, pitch, synth.Between(0.5f, 1)); });
    }

    void Zap() {
        Evenly(0.9f, [&](float at, int) {
            synth.Tone({at, beat, pitch * synth.Between(0.8f, 1.2f), 0.2f, 1, Struck, Brass});
        });
    }

    void Scan() {
        Evenly(1, [&](float at, int) {
            synth.Tone({at, beat * 0.6f, pitch, 1.5f, 1, Swell, Soft});
            // Undoes the first sweep: it starts at 1.5 times the pitch and returns to it,
            // overlapping the first between 0.4 and 0.6 of the beat.
            synth.Tone({at + beat * 0.4f, beat * 0.6f, pitch * 1.5f, 1 / 1.5f, 1, Swell, Soft});
        });
    }

    void Horn() {
        Evenly(1, [&](float at, int) {
            synth.Tone({at, beat * 0.9f, pitch, 0.99f, 1, Held, Brass});
            // A major third above the first tone, with the same slight drop, so the interval holds
            // to the end.
            synth.Tone({at, beat * 0.9f, Transpose(pitch, 4), 0.99f, 0.7f, Held, Brass});
        });
    }

    void Call() {
        Evenly(0.8f, [&](float at, int index) {
            synth.Tone(
                {at, beat * 1.2f, pitch * synth.Between(0.9f, 1.2f), index % 2 == 0 ? 1.8f : 0.6f, 1, Swell, Soft});
        });
    }

    void Birds() {
        synth.Noise({0, seconds, pitch / 7, 1.2f, 0.6f, Swell});
        Scattered([&](float at) { Chirp(at, pitch, 0.5f); });
    }

    void Engine() {
        Drone(pitch, 0.7f, Buzz);
        // With a share of 1 the gap between the last puff and the first one of the next round is
        // also one beat. Each puff outlasts its beat, and the last one runs on over the start.
        Evenly(1, [&](float at, int) { synth.Noise({at, beat * 1.6f, pitch * 3, 0.8f, 0.7f}); });
    }

    void Steam() {
        Bed(pitch / 6, 0.3f);
        Evenly(1, [&](float at, int index) {
            // Strong and weak puffs alternate, so the count should be even; an odd one puts two
            // strong puffs side by side at the seam.
            synth.Noise({at, beat * 1.2f, pitch * 1.4f, 0.6f, index % 2 == 0 ? 1 : 0.55f});
        });
    }

    void Rotor() {
        Drone(pitch * 2, 0.06f, Soft);
        Evenly(1, [&](float at, int) { synth.Noise({at, beat * 1.3f, pitch * 2, 0.5f}, 1.5f); });
    }

    void Jet() {
        Bed(pitch, 0.8f);
        Bed(pitch / 4, 0.8f);
        Drone(pitch * 2, 0.04f, Pure);
    }

    void Machine() {
        Drone(pitch / 2, 0.25f, Soft);
        Evenly(1, [&](float at, int index) {
            // The pitch alternates as well, so here too an even count keeps the pattern whole
            // across the seam.
            Knock(at, 0.12f, index % 2 == 0 ? pitch : pitch * 1.3f, 0.9f);
            synth.Noise({at + beat / 2, beat / 2, pitch * 6, 0.8f, 0.2f}, 2);
        });
    }

    void Hum() {
        Drone(pitch, 1, Soft);
        // Two tones 1 / beat hertz apart throb once per beat. Four seconds with a count of 8 give
        // a beat of 0.5, a difference of 2 Hz and 8 throbs a loop. That difference is a whole
        // number of periods per loop, so the rounding in Drone keeps it.
        Drone(pitch + 1 / beat, 0.5f, Pure);
        Drone(pitch * 1.5f, 0.4f, Pure);
    }

    /// Streets that murmur, with passing traffic, birds in the parks and a clock that strikes far away.
    void Town() {
        Bed(pitch, 0.5f);
        // Roughly one gust for every nine seconds, so a longer loop gets more of them rather than
        // thinner ones.
        Strewn(seconds / 9, [&](float at) { Gust(at, 0.4f); });
        // Here `count` is the number of bird phrases in the loop, not a beat.
        Strewn(static_cast<float>(count), [&](float at) { Birdsong(at, synth.Between(0.1f, 0.3f)); });
        for (const int strike : {0, -4, -2, -9}) {
            constexpr float between = 1.4f;
            PlayMallet(synth, seconds * 0.6f - between * static_cast<float>(strike) / 3, 4, Transpose(392, strike),
                       0.07f);
        }
    }

    /// Wind and surf that come and go, with birds near and far.
    void Countryside() {
        Bed(pitch, 0.45f);
        Strewn(seconds / 8, [&](float at) { Gust(at, 0.5f); });
        // Sets its own rhythm, one wave in about eleven seconds against a gust in eight, so the
        // two drift against each other.
        Strewn(seconds / 11, [&](float at) { synth.Noise({at, 5, pitch * 2, 0.6f, 0.25f, Swell}); });
        Strewn(static_cast<float>(count), [&](float at) { Birdsong(at, synth.Between(0.08f, 0.28f)); });
    }

private:
    /// `count` times, spread over the first `share` of the sound.
    void Evenly(float share, FunctionRef<void(float at, int index)> play) const {
        // The last start is one step short of the share. With one second, a count of 4 and a share
        // of 0.8, the times are 0, 0.2, 0.4 and 0.6.
        for (int index = 0; index < count; ++index) {
            play(static_cast<float>(index) * beat * share, index);
        }
    }

    void Scattered(FunctionRef<void(float at)> play) {
        // The first stays put, as a shift could move it before the start of the clip. The others
        // move by up to 0.4 of a beat from places 0.8 apart, so neighbours may meet but do not
        // change order.
        Evenly(0.8f, [&](float at, int index) { play(index == 0 ? at : at + synth.Between(-0.4f, 0.4f) * beat); });
    }

    /// All over a loop, at no regular beat.
    void Strewn(float times, FunctionRef<void(float at)> play) {
        // Cuts the loop into `times` slots and picks a moment in the first nine tenths of each.
        // `times` may be a fraction: 10.5 gives 11 rounds, and the last can fall past the end,
        // where a looping Synth carries it to the start.
        for (float index = 0; index < times; ++index) {
            play((index + synth.Between(0, 0.9f)) * seconds / times);
        }
    }

    float MajorChordNote(int index) const {
        constexpr std::array semitones{0, 4, 7};
        // Every three indices climb an octave: index 4 takes the third, 4 semitones, and adds 12.
        // Indices must not be negative.
        return Transpose(pitch, semitones[index % 3] + index / 3 * 12);
    }

    void Knock(float at, float length, float depth, float gain) {
        // The pitch drops from 1.3 to about 0.7 of the depth, which gives the thump, while the
        // shorter noise supplies the impact.
        synth.Tone({at, length, depth * 1.3f, 0.55f, gain, Struck, Soft});
        synth.Noise({at, length * 0.5f, depth * 4, 0.5f, gain * 0.6f});
    }

    /// Overtones that are no multiples of the pitch make it metal.
    void Ring(float at, float length, float tone, float gain) {
        // Higher overtones are weaker and shorter, so the ring starts bright and ends as a single
        // tone.
        synth.Tone({at, length, tone, 1, gain});
        synth.Tone({at, length * 0.7f, tone * 1.47f, 1, gain * 0.35f});
        synth.Tone({at, length * 0.4f, tone * 2.09f, 1, gain * 0.2f});
    }

    void Bubble(float at, float tone, float gain) { synth.Tone({at, 0.1f, tone * synth.Between(0.7f, 1.4f), 2, gain}); }

    void Chirp(float at, float tone, float gain) {
        const float song = tone * synth.Between(0.8f, 1.2f);
        synth.Tone({at, 0.07f, song, 1.25f, gain, Swell});
        // The second note starts 0.04 seconds after the first has ended and bends down where the
        // first bent up. Both come from one random pitch, so they belong together.
        synth.Tone({at + 0.11f, 0.09f, song * 1.2f, 0.85f, gain, Swell});
    }

    void Gust(float at, float gain) {
        synth.Noise(
            {at, synth.Between(5, 10), pitch * synth.Between(0.8f, 1.7f), synth.Between(0.7f, 1.4f), gain, Swell});
    }

    /// A phrase of one of a few kinds of bird.
    void Birdsong(float at, float gain) {
        struct Bird {
            float pitch;
            int notes;
            float noteLength;
            float glide;
            int semitonesBetween;
        };
        // Pitches are fixed in hertz, so the birds sound the same whatever the recipe's pitch.
        constexpr std::array birds{
            Bird{2000, 2, 0.1f, 1.25f, 3},  Bird{2500, 5, 0.06f, 1.4f, 0},  Bird{1500, 3, 0.18f, 0.85f, -3},
            Bird{1750, 4, 0.11f, 1.15f, 2}, Bird{2300, 7, 0.05f, 0.8f, -1}, Bird{470, 3, 0.35f, 0.95f, 0},
            Bird{1300, 2, 0.25f, 1.1f, -5},
        };
        // The upper bound is 6.99 for seven birds, and the cast rounds down, so the index runs
        // from 0 to 6 and stays in the array.
        const Bird& bird = birds.at(static_cast<size_t>(synth.Between(0, birds.size() - 0.01f)));
        float song = bird.pitch * synth.Between(0.9f, 1.15f);
        for (int note = 0; note < bird.notes; ++note) {
            synth.Tone({at, bird.noteLength, song, bird.glide, gain, Swell});
            // More than one note length, so a short random pause separates the notes.
            at += bird.noteLength * synth.Between(1.2f, 1.5f);
            song = Transpose(song, bird.semitonesBetween);
        }
    }

    /// Tuned to a whole number of periods, so that the loop closes.
    void Drone(float tone, float gain, Synth::Timbre timbre) {
        // 100.3 Hz over 2 seconds is 200.6 periods; rounded to 201, it plays at 100.5 Hz. Steady
        // has no fades to hide a break, so the wave must end where it began.
        synth.Tone({0, seconds, std::round(tone * seconds) / seconds, 1, gain, Steady, timbre});
    }

    /// Unbroken noise: two swells, each covering the other's ends.
    void Bed(float centre, float gain) {
        synth.Noise({0, seconds, centre, 1, gain, Swell});
        // Starts halfway, runs past the end and wraps, so it peaks at the seam, where the first is
        // silent. The two envelopes add up to between 1 and 1.5 at every moment. This needs a
        // looping Synth.
        synth.Noise({seconds / 2, seconds, centre, 1, gain, Swell});
    }

    Synth& synth;
    float pitch;
    float seconds;
    int count;
    float beat;
};

} // namespace

// A pure tone with an octave above it at a quarter of the gain, gone after 0.3 of the length, so
// only the strike is bright.
void PlayMallet(Synth& synth, float start, float length, float pitch, float gain) {
    synth.Tone({start, length, pitch, 1, gain});
    synth.Tone({start, length * 0.3f, pitch * 2, 1, gain * 0.25f});
}

// A new Voice needs its own case here, since one without a case plays nothing. The two music
// voices add nothing because ComposeMusic plays them.
void PlayVoice(Synth& synth, const SoundRecipe& recipe) {
    VoicePlayer player(synth, recipe);
    // clang-format off
    switch (recipe.voice) {
    case Voice::Click:     return player.Click();
    case Voice::Pop:       return player.Glide(3);
    case Voice::Drop:      return player.Glide(0.35f);
    case Voice::Chime:     return player.Chime();
    case Voice::Fall:      return player.Fall();
    case Voice::Sparkle:   return player.Sparkle();
    case Voice::Fanfare:   return player.Fanfare();
    case Voice::Bell:      return player.Bell();
    case Voice::Coins:     return player.Coins();
    case Voice::Till:      return player.Till();
    case Voice::Rustle:    return player.Rustle();
    case Voice::Babble:    return player.Babble();
    case Voice::Whoosh:    return player.Whoosh();
    case Voice::Thud:      return player.Thud();
    case Voice::Clank:     return player.Clank();
    case Voice::Ratchet:   return player.Ratchet();
    case Voice::Piston:    return player.Piston();
    case Voice::Rubble:    return player.Rubble();
    case Voice::Blast:     return player.Blast();
    case Voice::Launch:    return player.Launch();
    case Voice::Depart:    return player.Depart();
    case Voice::Rise:      return player.Rise();
    case Voice::Saw:       return player.Saw();
    case Voice::Hiss:      return player.Hiss();
    case Voice::Splash:    return player.Splash();
    case Voice::Bubbles:   return player.Bubbles();
    case Voice::Zap:       return player.Zap();
    case Voice::Scan:      return player.Scan();
    case Voice::Horn:      return player.Horn();
    case Voice::Call:      return player.Call();
    case Voice::Birds:     return player.Birds();
    case Voice::Engine:    return player.Engine();
    case Voice::Steam:     return player.Steam();
    case Voice::Rotor:     return player.Rotor();
    case Voice::Jet:       return player.Jet();
    case Voice::Machine:   return player.Machine();
    case Voice::Hum:       return player.Hum();
    case Voice::Town:      return player.Town();
    case Voice::Countryside: return player.Countryside();
    case Voice::Music:
    case Voice::WinterMusic: return;
    }
    // clang-format on
}

} // namespace tramvik
