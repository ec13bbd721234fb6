#include "city/waste/WasteObjectBase.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CWasteObjectBase::PoolInit() {
    poolParent = Object().Parent();
}

void CWasteObjectBase::Enable() {
    GetTransform().SetLocalScale(1);
    meshTransform->SetLocalScale(1);
    Object().SetActive(true);
}

void CWasteObjectBase::Disable(Action<> onComplete) {
    Object().SetParent(poolParent.Get(), KeepPose::Local);
    Object().SetActive(false);
    onComplete();
}

void CWasteObjectBase::Set(float scale, GameObject& marker, bool isInCity) {
    IsInCity = isInCity;
    SpawnPositionName = marker.Name();
    Object().SetParent(marker, KeepPose::Local);
    GetTransform().SetLocalScale(scale);
}

Vec3 CWasteObjectBase::WorldPosition() const {
    return GetTransform().Position();
}

void CWasteObjectBase::DoAnimationOnCollect(Action<> onComplete) {
    constexpr float stepSeconds = 0.5f;
    if (!onCollectSequence.IsActive()) {
        onCollectSequence = tweens::Sequence(*this)
                                .Append(tweens::Scale(*meshTransform, 1.5f, stepSeconds))
                                .Append(tweens::Scale(*meshTransform, 0.0f, stepSeconds))
                                .OnComplete(std::move(onComplete));
    }
}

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
    isSearched = false;
}

void CWasteDumpObject::Disable(Action<> onComplete) {
    if (timerGuid != TimerId::None) {
        timer->StopTimer(std::exchange(timerGuid, TimerId::None));
    }
    CWasteObjectBase::Disable(std::move(onComplete));
}

bool CWasteDumpObject::IsActive() const {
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
    timerGuid = timer->AddTimer(Bind(this, finish), RequiredTime(), false);
    PlaySound(EAudioSound::WasteDumpStart);
}

void CWasteDumpObject::StopParticles() {
    searchParticles->Stop();
}

void CWasteDumpObject::DoAnimationOnCollect(Action<> onComplete) {
    if (!onCollectSequence.IsActive()) {
        PlaySound(EAudioSound::WasteDumpExplosion);
        searchEndsParticles->Play();
        CWasteObjectBase::DoAnimationOnCollect(std::move(onComplete));
    }
}

CWasteContainerObject& CWasteContainerObject::Build(GameObject& root) {
    auto& container = root.Add<CWasteContainerObject>();
    container.meshTransform = AddModel(root, cityModels::Skip()).GetTransform();
    return container;
}

void CWasteContainerObject::Enable() {
    CWasteObjectBase::Enable();
    isBeingProcessed = false;
}

} // namespace tramvik
