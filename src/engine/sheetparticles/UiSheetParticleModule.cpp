/*
 * Turns each Emit call into a record and works through the records once per frame in LateUpdate.
 * Each frame spawns the particles that are due, advances the flying ones, and then completes the
 * emissions whose particles have all arrived. Particles are pooled: a finished one goes back to
 * the free list and is dressed again with the current sprite and speed when it is next taken.
 * Callbacks may call back into the module, so the lists are brought up to date before a callback
 * runs.
 */
#include "engine/sheetparticles/UiSheetParticleModule.h"

#include "platform/base/Guid.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/Canvas.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

std::string CUiSheetParticleModule::Emit(int count, float overTime, Vec3 start, Transform* end,
                                         const Action<const SParticleModuleData&>& onEmitCompleted,
                                         const Action<const std::string&>& onComplete) {
    blendOutForced = false;
    // Only records the emission; spawning and callbacks wait for LateUpdate, so the caller has the
    // id before the first arrival.
    emissions.push_back(std::make_shared<CActiveModule>(CActiveModule{
        .Guid = NewGuid(),
        .OnEmitComplete = onEmitCompleted,
        .OnAllEmitsCompleted = onComplete,
        .TargetEmitCount = count,
        .startTime = Now(),
        .overTime = overTime,
        .start = start,
        .end = end,
    }));
    return emissions.back()->Guid;
}

void CUiSheetParticleModule::SetForcedBlendOut(float duration) {
    blendOutForced = true;
    for (const auto& emission : emissions) {
        // Lowering the target to what has been spawned stops the emission and still lets it
        // complete. With 4 of 10 spawned it ends after the fourth arrival; with none spawned it
        // ends at the next LateUpdate.
        emission->TargetEmitCount = emission->CurrentSpawnedCount;
    }
    for (const SRunningParticle& running : runningParticles) {
        running.particle->SetForceBlendOutTime(duration, Now());
    }
}

void CUiSheetParticleModule::SetSprite(const SpritePtr& sprite, bool includeRunning, bool setNativeSize) {
    currentSprite = sprite;
    useNativeSize = setNativeSize;
    // Flying particles that are left out keep their sprite until they are taken from the free list
    // again.
    for (CUiSheetParticle* particle : Particles(includeRunning)) {
        Dress(*particle);
    }
}

void CUiSheetParticleModule::SetMoveSpeedMod(float mod) {
    // Reaches a particle when it is next dressed; durations already drawn for a flight do not
    // change.
    moveSpeedMod = mod;
}

CUiSheetParticle& CUiSheetParticleModule::CreateParticle() {
    CUiSheetParticle& particle = particleTemplate.Place(Object());
    particle.Init();
    return particle;
}

std::vector<CUiSheetParticle*> CUiSheetParticleModule::Particles(bool includeRunning) const {
    std::vector<CUiSheetParticle*> particles;
    for (const Ref<CUiSheetParticle>& particle : freeParticles) {
        particles.push_back(&*particle);
    }
    if (includeRunning) {
        for (const SRunningParticle& running : runningParticles) {
            particles.push_back(&*running.particle);
        }
    }
    return particles;
}

void CUiSheetParticleModule::LateUpdate() {
    // Spawning, updating and completing in this order lets an emission complete in the same frame
    // as its last arrival.
    for (const auto& emission : emissions) {
        Spawn(emission);
    }
    UpdateParticles();
    CompleteEmissions();
}

double CUiSheetParticleModule::Now() const {
    return useTimescale ? Time::NowPrecise() : Time::UnscaledPrecise();
}

void CUiSheetParticleModule::Spawn(const std::shared_ptr<CActiveModule>& emission) {
    const double share = emission->overTime > 0 ? (Now() - emission->startTime) / emission->overTime : 1;
    // Rounded up, so 10 particles over 2 s have 3 due after 0.5 s (2.5 rounded). The cap at 1
    // keeps a late frame from spawning more than the target.
    const int due = ToInt(std::ceil(std::min(share, 1.0) * emission->TargetEmitCount));
    const Canvas* canvas = GetRectTransform().RootCanvas();
    const float scale = canvas ? canvas->GetTransform().LocalScale().x : 1;
    while (emission->CurrentSpawnedCount < due) {
        ++emission->CurrentSpawnedCount;
        CUiSheetParticle& particle = TakeParticle();
        particle.Refresh(Now(), emission->start, emission->end.Get(), scale);
        runningParticles.push_back({particle, emission});
    }
}

CUiSheetParticle& CUiSheetParticleModule::TakeParticle() {
    if (freeParticles.empty()) {
        freeParticles.emplace_back(CreateParticle());
    }
    CUiSheetParticle& particle = *freeParticles.front();
    freeParticles.erase(freeParticles.begin());
    Dress(particle);
    return particle;
}

void CUiSheetParticleModule::Dress(CUiSheetParticle& particle) const {
    particle.SetMoveSpeedMod(moveSpeedMod);
    // An unset optional leaves the template's own sprite in place.
    if (currentSprite) {
        particle.SetSprite(*currentSprite, useNativeSize);
    }
}

void CUiSheetParticleModule::UpdateParticles() {
    const float deltaTime = useTimescale ? Time::Delta() : Time::UnscaledDelta();
    // Runs backwards because finished entries are erased on the way. A callback may destroy the
    // module, which ends the loop.
    for (std::size_t i = runningParticles.size(); i-- > 0 && !IsDestroyed();) {
        if (runningParticles[i].particle->UpdateParticle(Now(), deltaTime)) {
            continue;
        }
        // Moved out before the erase, since the particle and its emission are still needed below.
        const SRunningParticle finished = std::move(runningParticles[i]);
        runningParticles.erase(runningParticles.begin() + static_cast<std::ptrdiff_t>(i));
        freeParticles.push_back(finished.particle);
        // The count is raised before the callbacks, so the first arrival reports step 1.
        const SParticleModuleData arrival{finished.module->Guid, ++finished.module->CurrentFinishedCount};
        finished.module->OnEmitComplete(arrival);
        OnParticleFinished.Invoke(arrival);
    }
}

void CUiSheetParticleModule::CompleteEmissions() {
    for (std::size_t i = emissions.size(); i-- > 0;) {
        // The copied pointer keeps the emission alive after the erase. Erasing first also means
        // that a callback cannot see it as still active, and an Emit made there is appended behind
        // the index and waits for the next frame.
        if (const auto emission = emissions[i]; emission->CurrentFinishedCount >= emission->TargetEmitCount) {
            emissions.erase(emissions.begin() + static_cast<std::ptrdiff_t>(i));
            emission->OnAllEmitsCompleted(emission->Guid);
        }
    }
}

} // namespace tramvik
