/*
 * Regulates a crossing by counting down from the last request on a priority curve. Init works out
 * the blocks and widens the priority curves by their approaches; requests then restart the count,
 * and LateUpdate runs it down and opens the crossing at zero. The blocks stay active during the
 * count and for a further release time, so traffic waits until the barriers are up. SetState is
 * the one path that changes scenery and warning sound together.
 */
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"

#include "art/sounds/AudioSound.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "traffic/effects/TrafficAudio.h"
#include "traffic/effects/TrafficSound.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/semaphores/TrafficSemaphoreBase.h"
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"

namespace tramvik {

namespace {

constexpr STrafficFloat WarningRange{200};

} // namespace

void CTrafficSemaphoreIntersection::Init(CTrafficManager& traffic) {
    CTrafficSemaphoreBase::Init(traffic);
    crossingCollisions = BlocksOf(blockedCurves, STrafficCollision::Passable, 1);
    prioritySet = WithApproaches(priorityCurves, MaxIteration, MaxPathLength);
}

void CTrafficSemaphoreIntersection::LoadGraphics(CTrafficSemaphoreGraphics& scenery) {
    graphics = scenery;
    graphics->GetTransform().SetPositionAndRotation(GetTransform().Position(), GetTransform().Rotation());
    graphics->Init();
    // Trying both movements in Init leaves the scenery in the open pose, so the real state has to
    // be shown afterwards.
    graphics->Show(state, 1);
}

void CTrafficSemaphoreIntersection::InitData() {
    if (state == ETrafficCrossingState::Close) {
        return;
    }
    SetState(ETrafficCrossingState::Open, 1);
    // A crossing whose priority curves are already occupied starts closed, at its end pose, and
    // holds for the full count instead of waiting for a first request.
    if (std::ranges::any_of(prioritySet, [&](const auto* curve) { return manager->IsCollision(curve->CurveId); })) {
        SetState(ETrafficCrossingState::Close, 1);
        requestCounter = HoldFrames;
    }
}

void CTrafficSemaphoreIntersection::Release() {
    state = ETrafficCrossingState::None;
    requestCounter = 0;
    warning.Stop(0);
}

void CTrafficSemaphoreIntersection::CreateRequest(int trafficId, const CCurveSegmentBase& origin, int) {
    // The exchange restarts the count on every matching request, but only the one that finds it at
    // 0 closes the crossing and sounds the horn.
    if (Holds(prioritySet, origin) && std::exchange(requestCounter, HoldFrames) == 0) {
        SetState(ETrafficCrossingState::Close, 0);
        manager->PlayHornSound(trafficId);
    }
}

std::span<const STrafficCollision> CTrafficSemaphoreIntersection::GetActiveCollisions() {
    return std::span(crossingCollisions)
        .first(requestCounter > 0 || releaseCounter > 0 ? crossingCollisions.size() : 0);
}

void CTrafficSemaphoreIntersection::LateUpdate() {
    if (requestCounter > 0) {
        if (--requestCounter == 0) {
            SetState(ETrafficCrossingState::Open, 0);
        }
    } else if (releaseCounter > 0) {
        releaseCounter -= Time::Delta();
    }
    if (warning.IsPlaying()) {
        warning.SetVolume(CTrafficSound::Facing(*manager->CameraController, GetTransform().Position()));
    }
}

void CTrafficSemaphoreIntersection::SetState(ETrafficCrossingState newState, float time) {
    state = newState;
    const bool isShown = IsSceneryShown(requiredRegion);
    if (state == ETrafficCrossingState::Open) {
        // The movement still to be played sets the wait: a time of 0 keeps the whole duration, and
        // 1 leaves none. Hidden scenery has no barriers to wait for.
        releaseCounter = isShown ? ReleaseDuration * (1 - time) : 0;
        warning.Stop(0.5f);
    } else if (state == ETrafficCrossingState::Close && isShown && manager->IsActive &&
               Object().IsActiveInHierarchy()) {
        warning.Play(EAudioSound::TrainCrossing, *manager, GetTransform().Position(), true, WarningRange);
    }
    if (graphics) {
        graphics->Object().SetActive(isShown);
        graphics->Show(state, time);
    }
}

CTrafficSemaphoreBasculeBridge::CTrafficSemaphoreBasculeBridge() {
    TrafficTypes = {ETrafficVehicleType::Ship, ETrafficVehicleType::Truck};
    ReleaseDuration = 3;
    MaxPathLength = 100;
}

CTrafficSemaphoreLiftingBridge::CTrafficSemaphoreLiftingBridge() {
    TrafficTypes = {ETrafficVehicleType::Ship, ETrafficVehicleType::Train};
    // The bascule constructor has run before this, so its release time of 3 seconds stays and only
    // the length is replaced.
    MaxPathLength = 80;
}

CTrafficSemaphoreBridgeCustom::CTrafficSemaphoreBridgeCustom(std::vector<ETrafficVehicleType> vehicleTypes,
                                                             float activationLength) {
    TrafficTypes = std::move(vehicleTypes);
    MaxPathLength = activationLength;
}

} // namespace tramvik
