#pragma once

#include "art/sounds/AudioSound.h"
#include "engine/audio/HeldSound.h"
#include "platform/scene/Component.h"

#include <list>
#include <map>

namespace tramvik {

/// Plays the sounds of a factory's scene, and fades them all out when that stops. A loop never plays twice.
class CUiMenuFactoryMaterialMakeSoundsBase : public Component {
public:
    void AddSoundOneShot(EAudioSound sound);
    void AddToSoundsLooped(EAudioSound sound);
    bool IsPlaying(EAudioSound sound) const;
    void StopLoopedSound(EAudioSound sound);
    void StopAll();

private:
    std::list<CHeldSound> oneShotSounds;
    std::map<EAudioSound, CHeldSound> loopSounds;
};

/// The food factory's cart, vat and oven doors.
class CUiMenuFactoryMaterialMakeSoundsFood final : public CUiMenuFactoryMaterialMakeSoundsBase {
public:
    void anim_DragLoopPlay() { AddToSoundsLooped(EAudioSound::Food_DragLoop); }
    void anim_DragLoopStop() { StopLoopedSound(EAudioSound::Food_DragLoop); }
    void anim_LiquidPlay() { AddSoundOneShot(EAudioSound::Food_Liquid); }
    void anim_DoorsMoving() { AddSoundOneShot(EAudioSound::Food_OpenAndClose); }
    void anim_DoorsMovingInProgress() { AddSoundOneShot(EAudioSound::Food_MidOpenAndClose); }
};

/// The electronics factory's hum and its two arms.
class CUiMenuFactoryMaterialMakeSoundsHighTech final : public CUiMenuFactoryMaterialMakeSoundsBase {
public:
    void anim_FactorySoundLoop() { AddToSoundsLooped(EAudioSound::HighTech_Loop); }
    void anim_FactorySoundLoopStop() { StopLoopedSound(EAudioSound::HighTech_Loop); }
    void anim_Scan1() { AddSoundOneShot(EAudioSound::HighTech_Scan1); }
    void anim_Scan2() { AddSoundOneShot(EAudioSound::HighTech_Scan2); }
};

/// The textile factory's loom.
class CUiMenuFactoryMaterialMakeSoundsTextile final : public CUiMenuFactoryMaterialMakeSoundsBase {
public:
    void PlayOnMachineStart(bool isInitialSet);
    void anim_PlayOnMaterialMade() { AddSoundOneShot(EAudioSound::Textile_ON); }
};

/// The sawmill's pistons and saw.
class CUiMenuFactoryMaterialMakeSoundsWood final : public CUiMenuFactoryMaterialMakeSoundsBase {
public:
    void anim_PlayPiston1Sound() { AddSoundOneShot(EAudioSound::Wood_Piston1); }
    void anim_PlayPiston2Sound(bool up) {
        AddSoundOneShot(up ? EAudioSound::Wood_Piston2UP : EAudioSound::Wood_Piston2Down);
    }
    void anim_PlaySawLoop() { AddToSoundsLooped(EAudioSound::Wood_Saw); }
};

} // namespace tramvik
