#pragma once

#include "art/sounds/AudioSound.h"

namespace tramvik {

/// A family of sounds that one piece of code synthesises.
enum class Voice {
    // Interface and rewards.
    Click,
    Pop,
    Drop,
    Chime,
    Fall,
    Sparkle,
    Fanfare,
    Bell,
    Coins,
    Till,
    Rustle,
    Babble,
    // Things that happen in the world.
    Whoosh,
    Thud,
    Clank,
    Ratchet,
    Piston,
    Rubble,
    Blast,
    Launch,
    Depart,
    Rise,
    Saw,
    Hiss,
    Splash,
    Bubbles,
    Zap,
    Scan,
    Horn,
    Call,
    Birds,
    // From here on, sounds that repeat without a seam.
    Engine,
    Steam,
    Rotor,
    Jet,
    Machine,
    Hum,
    Town,
    Countryside,
    Music,
    WinterMusic,
};

/// How one sound is made and played.
struct SoundRecipe {
    EAudioSound id;
    Voice voice;
    /// In hertz: the first note, or the centre of the noise.
    float pitch;
    float seconds;
    /// How many notes, strokes or drops it has.
    int count;
    /// Every clip has the same peak; this is what it is played at.
    float volume;

    bool IsSeamless() const { return voice >= Voice::Engine; }
    bool IsMusic() const { return voice >= Voice::Music; }
};

} // namespace tramvik
