/*
 * Lets a rubbish heap be searched for a set time before it is collected. TryClickOnWasteDump
 * starts dust, sound and a timer; when the timer fires, isSearched is set and RequiredTime falls
 * to 0; DoAnimationOnCollect then plays the ending. RegisterTimer must supply the shared timer
 * before the first click.
 */
#include "city/waste/WasteDumpObject.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "city/waste/WasteObjectBase.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/timers/Timer.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CWasteDumpObject& CWasteDumpObject::Build(GameObject& root) {
    auto& dump = root.Add<CWasteDumpObject>();
    dump.meshTransform = AddModel(root, cityModels::RubbishHeap()).GetTransform();
    ParticleSettings dust{.playOnEnable = false,
                          .rateOverTime = 14,
                          .shape = {.radius = 0.35f, .angle = 35},
                          .life = {0.6f, 1.0f},
                          .size = {0.3f, 0.6f},
                          .color = {palette::Soil, palette::Sand},
                          .colorOverLife = Gradient::Fade(0.1f, 0.4f)};
    dump.searchParticles = root.CreateChild("Search").Add<ParticleSystem>(dust);
    // The same dust settings serve the closing puff, which plays a burst once instead of looping.
    dust.loop = false;
    dust.bursts = {{0, 40}};
    dump.searchEndsParticles = root.CreateChild("SearchEnds").Add<ParticleSystem>(dust);
    return dump;
}

void CWasteDumpObject::RegisterTimer(CTimer& sharedTimer) {
    timer = sharedTimer;
}

void CWasteDumpObject::Set(float scale, GameObject& marker, bool isInCity) {
    CWasteObjectBase::Set(scale, marker, isInCity);
    // A heap placed again starts unsearched.
    isSearched = false;
}

void CWasteDumpObject::Disable(Action<> onComplete) {
    if (timerGuid != TimerId::None) {
        // The id is cleared as it's handed over, so a stopped timer is not taken for a running
        // one.
        timer->StopTimer(std::exchange(timerGuid, TimerId::None));
    }
    CWasteObjectBase::Disable(std::move(onComplete));
}

bool CWasteDumpObject::IsActive() const {
    // A finished search still counts as active, so a click can't start a second one before Set.
    return timerGuid != TimerId::None || isSearched || onCollectSequence.IsActive();
}

float CWasteDumpObject::RequiredTime() const {
    if (timerGuid != TimerId::None) {
        return timer->GetRemainingTime(timerGuid);
    }
    return isSearched ? 0 : CConfigStaticWasteDump::ProcessingDuration;
}

void CWasteDumpObject::TryClickOnWasteDump() {
    if (IsActive()) {
        return;
    }
    const auto finish = [this] {
        timerGuid = TimerId::None;
        isSearched = true;
    };
    searchParticles->Play();
    // RequiredTime is read while timerGuid is still None, so it yields the full
    // ProcessingDuration.
    timerGuid = timer->AddTimer(Bind(this, finish), RequiredTime(), false);
    PlaySound(EAudioSound::WasteDumpStart);
}

void CWasteDumpObject::StopParticles() {
    searchParticles->Stop();
}

void CWasteDumpObject::DoAnimationOnCollect(Action<> onComplete) {
    // During the animation a further call does nothing, and its onComplete is not run.
    if (!onCollectSequence.IsActive()) {
        PlaySound(EAudioSound::WasteDumpExplosion);
        searchEndsParticles->Play();
        CWasteObjectBase::DoAnimationOnCollect(std::move(onComplete));
    }
}

} // namespace tramvik
