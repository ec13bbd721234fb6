#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"

#include "core/audio/AudioController.h"

#include <ranges>

namespace tramvik {

namespace {

constexpr float SceneSoundFade = 0.5f;

} // namespace

void CUiMenuFactoryMaterialMakeSoundsBase::AddSoundOneShot(EAudioSound sound) {
    oneShotSounds.remove_if([](const CHeldSound& held) { return !held.IsPlaying(); });
    oneShotSounds.emplace_back().Hold(PlaySound(sound));
}

void CUiMenuFactoryMaterialMakeSoundsBase::AddToSoundsLooped(EAudioSound sound) {
    if (!IsPlaying(sound)) {
        loopSounds[sound].Hold(PlaySound(sound, true)).FadeIn(SceneSoundFade);
    }
}

bool CUiMenuFactoryMaterialMakeSoundsBase::IsPlaying(EAudioSound sound) const {
    const auto loop = loopSounds.find(sound);
    return loop != loopSounds.end() && loop->second.IsPlaying();
}

void CUiMenuFactoryMaterialMakeSoundsBase::StopLoopedSound(EAudioSound sound) {
    loopSounds[sound].FadeOutAndStop(SceneSoundFade);
}

void CUiMenuFactoryMaterialMakeSoundsBase::StopAll() {
    for (CHeldSound& sound : oneShotSounds) {
        sound.FadeOutAndStop(SceneSoundFade);
    }
    for (CHeldSound& loop : std::views::values(loopSounds)) {
        loop.FadeOutAndStop(SceneSoundFade);
    }
}

void CUiMenuFactoryMaterialMakeSoundsTextile::PlayOnMachineStart(bool isInitialSet) {
    if (!isInitialSet) {
        AddSoundOneShot(EAudioSound::Textile_POP);
    }
    AddToSoundsLooped(EAudioSound::Textile_LOOP);
}

} // namespace tramvik
