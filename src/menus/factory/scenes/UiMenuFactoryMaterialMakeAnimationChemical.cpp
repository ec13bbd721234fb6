/*
 * Runs the burner, the boiler's glow and the liquid in its tube. StartMachines and StopMachines
 * switch the fire, glow and sound, while the liquid waits for anim_FillLiquid and then repeats
 * until production ends.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationChemical.h"

#include "core/audio/AudioController.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

constexpr float BoilerGlowFade = 0.5f;

} // namespace

void CUiMenuFactoryMaterialMakeAnimationChemical::StartMachines(bool isResuming) {
    Trigger(isResuming ? "TriggerLoopFire" : "TriggerIgniteFire");
    Trigger("TriggerHoleGlow");
    AnimateBoilerGlow(true, isResuming ? 0 : BoilerGlowFade);
    burnerAudioLoop.Hold(PlaySound(EAudioSound::Chemical_Burner, true));
}

void CUiMenuFactoryMaterialMakeAnimationChemical::StopMachines(bool isHidden) {
    Trigger("TriggerStopFire");
    Trigger("TriggerHoleGlowStop");
    AnimateBoilerGlow(false, isHidden ? 0 : BoilerGlowFade);
    // Stopped before the tube is emptied, or the routine would fill it again.
    StopRoutine(fillLiquidRoutine);
    boilerTube->SetFillAmount(0);
    burnerAudioLoop.Stop();
}

void CUiMenuFactoryMaterialMakeAnimationChemical::AnimateBoilerGlow(bool on, float duration) {
    // Ends a fade still under way, so that it can't work against the new one.
    tweens::Kill(*boilerGlow);
    boilerGlowParticles->Stop();
    const Tween fade = tweens::Fade(*boilerGlow, on ? 1.f : 0.f, duration).OnComplete(Bind(this, [this, on] {
        RunParticle(*boilerGlowParticles, on);
    }));
    // Finishes at once, so the particles match the glow without waiting for the tween.
    if (duration == 0) {
        fade.Complete();
    }
}

void CUiMenuFactoryMaterialMakeAnimationChemical::anim_FillLiquid() {
    constexpr int MinimalMaterialsSetToEnableLiquid = 4;
    // The fifth load is the first to pass. A resumed scene fills its four incoming slots at once,
    // so it waits for one more.
    if (IsProductionActive && !fillLiquidRoutine.IsRunning() &&
        MaterialsSetCounter > MinimalMaterialsSetToEnableLiquid) {
        fillLiquidRoutine = StartRoutine(FillLiquid());
    }
}

Routine CUiMenuFactoryMaterialMakeAnimationChemical::FillLiquid() {
    while (IsProductionActive) {
        co_await RunLiquid(true);
        Trigger("TriggerLiquid");
        PlaySound(EAudioSound::Chemical_LiquidPump);
        co_await WaitSeconds(2);
        co_await RunLiquid(false);
        co_await WaitSeconds(5);
    }
}

Routine CUiMenuFactoryMaterialMakeAnimationChemical::RunLiquid(bool fills) {
    // Half the tube per second makes 2 seconds each way, and a whole cycle about 2 + 2 + 2 + 5 =
    // 11 seconds.
    constexpr float SharePerSecond = 0.5f;
    for (float share = 0; share < 1; share += SharePerSecond * Time::Delta()) {
        boilerTube->SetFillAmount(fills ? share : 1 - share);
        co_await WaitFrame();
    }
    boilerTube->SetFillAmount(fills ? 1.f : 0.f);
}

void CUiMenuFactoryMaterialMakeAnimationChemical::anim_TriggerPackingRoom() {
    if (AnimatePackingRoom) {
        Trigger("TriggerPackingRoom");
    }
}

} // namespace tramvik
