/*
 * Steps a vehicle through a run, with one state object for each phase. Spawn waits for room and
 * brings the vehicle into view, Move drives it to the station, Wait lingers there, and Release
 * takes it out of view and asks for the next run. SpeedUp is a way out that returns the vehicle
 * without asking for another. A vehicle keeps its state objects between runs, so `Start` has to
 * reset the timers. Spawn, Release and SpeedUp share the code that scales the components one after
 * another.
 */
#include "traffic/vehicles/TrafficVehicleState.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "protocol/ids/TutorialState.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/stations/TrafficStations.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

// Compared by order as well as by equality: in `ShouldGrow`, the earlier steps count too.
constexpr ETutorialState FirstTripStep = ETutorialState::DispatcherIsGoingForMaterial;

/// Drives to the station. Passing traffic that is stuck out of sight gives up.
class CTrafficVehicleStateMove final : public CTrafficVehicleState {
public:
    using CTrafficVehicleState::CTrafficVehicleState;

    void Start() override { blockedDuration = 0; }

    void Update() override {
        vehicle.UpdateMovement();
        // Only ambient vehicles collect blocked time, and a single update at a speed of 1 or more
        // sets it back to zero. For player vehicles it stays 0, so they never give up here.
        blockedDuration = vehicle.IsAmbient() && vehicle.CurrentSpeed() < 1 ? blockedDuration + Time::Delta() : 0;
        // Gives up after 12 seconds, or after 6 if its front is in an occupied stretch, but only
        // while culled, so that it does not vanish in view.
        if (vehicle.IsCulled && blockedDuration > (vehicle.IsCollision ? ReleaseDuration / 2 : ReleaseDuration)) {
            vehicle.ChangeState(ETrafficVehicleState::Release);
        } else if (vehicle.IsAtStation()) {
            vehicle.ChangeState(ETrafficVehicleState::Wait);
        }
    }

private:
    static constexpr float ReleaseDuration = 12;

    float blockedDuration = 0;
};

/// Lingers at the station; in a garage, for good when there is no time for another round.
class CTrafficVehicleStateWait final : public CTrafficVehicleState {
public:
    using CTrafficVehicleState::CTrafficVehicleState;

    void Start() override {
        stateTime = 0;
        CTrafficStationBase& station = *vehicle.VehicleData->DestinationStation;
        if (station.Object().IsActiveInHierarchy()) {
            station.OnVehicleArrived(vehicle);
        }
        // A depot holds the vehicle for 0.2 seconds and other stops for 1. A material station adds
        // time for each wagon or trailer hitched on, so three of them add three times
        // `SecondsPerHolder`.
        waitingDuration = vehicle.VehicleData->IsDestinationDepo() ? 0.2f : 1;
        if (station.Type() == ETrafficStationType::Material) {
            waitingDuration +=
                CTrafficStationMaterial::SecondsPerHolder * static_cast<float>(vehicle.AddedComponents().size());
        }
    }

    void Update() override {
        stateTime += Time::Delta();
        // The movement goes on during the wait. After it, a vehicle that stays in a garage updates
        // only its engines, and the question of leaving is asked again on every update.
        if (stateTime < waitingDuration) {
            vehicle.UpdateMovement();
        } else if (vehicle.VehicleData->DestinationStation->Type() == ETrafficStationType::Garage &&
                   !ShouldLeaveGarage()) {
            vehicle.UpdateEngines();
        } else {
            vehicle.ChangeState(ETrafficVehicleState::Release);
        }
    }

private:
    static constexpr std::int64_t TimeSync = 5;

    // Asks whether twice the path can be driven at full speed before the trip completes, less a
    // margin of 5. If completion is 70 away, 65 remain, and a path of 300 needs a speed of 600 /
    // 65, about 9.2. The lower limit on `remaining` also keeps the division away from zero and
    // negative values. Without a dispatcher the vehicle stays.
    bool ShouldLeaveGarage() const {
        if (!vehicle.Dispatcher) {
            return false;
        }
        const std::int64_t remaining = vehicle.Dispatcher->CompletionTime() - CBaseGameShortcut::EpochTime() - TimeSync;
        return remaining >= TimeSync &&
               vehicle.MaxSpeed >= 2 * vehicle.VehicleData->PathDistance / static_cast<float>(remaining);
    }

    float waitingDuration = 0;
};

/// Grows or shrinks the components, one after another from the front.
class CTrafficVehicleStateScale : public CTrafficVehicleState {
public:
    using CTrafficVehicleState::CTrafficVehicleState;

    // Vehicles are reused, so the full size is restored here; otherwise one that had shrunk away
    // would begin its next run at scale 0.
    void Release() override { SetScales(1); }

protected:
    enum class EDirection { Grow, Shrink };

    void SetScales(float scale) const {
        for (const auto& component : vehicle.Components()) {
            component->SetGrowth(scale);
        }
    }

    /// A frame's worth; true once the last component is done.
    bool ScaleComponents(EDirection direction) {
        // On the first trip the whole train scales as one, without the delay from component to
        // component.
        const bool allAtOnce = vehicle.Type() == ETrafficVehicleType::Train && vehicle.TutorialState() == FirstTripStep;
        float time = stateTime;
        float progress = 0;
        for (const auto& component : vehicle.Components()) {
            progress = std::clamp(time / ScaleDuration, 0.f, 1.f);
            component->SetGrowth(direction == EDirection::Grow ? Grown(progress) : Shrunk(progress));
            // Each component runs 0.05 seconds behind the one before it, and the clamp holds those
            // not yet due at 0. With three components, the last is done after 0.5 + 0.1 = 0.6
            // seconds.
            time -= allAtOnce ? 0 : WaitDuration;
        }
        stateTime += Time::Delta();
        // After the loop, `progress` is that of the last component, which lags the most, so a
        // value of 1 means that all are done. Without components it would stay 0 and never finish.
        return progress >= 1;
    }

private:
    static constexpr float ScaleDuration = 0.5f;
    static constexpr float WaitDuration = 0.05f;
    /// Of the time, what the overshoot takes.
    static constexpr float ArchShare = 0.4f;

    // A bump that is 1 at both ends and peaks at 1.1 for p = 0.5, so it joins the other part of
    // each curve without a jump.
    static float Arch(float p) { return 1 + 0.4f * p * (1 - p); }

    // The first 60% of the time rises from 0 to 1 as a square, and the rest overshoots and
    // settles: 0.3 gives 0.25, 0.8 gives 1.1 and 1 gives 1.
    static float Grown(float p) {
        const float rise = p / (1 - ArchShare);
        return rise < 1 ? rise * rise : Arch((1 - p) / ArchShare);
    }

    // Swells first, then falls away: 0.2 gives 1.1, 0.4 gives 1, 0.7 gives 0.75 and 1 gives 0. The
    // lower bound keeps rounding from producing a negative scale.
    static float Shrunk(float p) {
        const float fall = (p - ArchShare) / (1 - ArchShare);
        return fall < 0 ? Arch(p / ArchShare) : std::max(0.f, 1 - fall * fall);
    }
};

/// Waits, unseen, for its place to be free, and then comes into view. Passing traffic soon tries elsewhere, and at once
/// if it would come into view on the open road.
class CTrafficVehicleStateSpawn final : public CTrafficVehicleStateScale {
public:
    using CTrafficVehicleStateScale::CTrafficVehicleStateScale;

    void Start() override {
        stateTime = 0;
        blockedDuration = 0;
        // The flag is raised before the distance is asked for, so that the query already treats
        // the vehicle as waiting. The resulting `IsCollision` then decides whether it really has
        // to wait, and `ShouldGrow` reads it too, so it must come after.
        vehicle.IsWaitingToSpawn = true;
        vehicle.GetRequiredDistance(true);
        vehicle.IsWaitingToSpawn = vehicle.IsCollision;
        isGrowing = ShouldGrow();
        // Scale 0 is what hides a waiting vehicle, even a first-trip train that will not grow;
        // `Release` brings that one back to full size.
        if (isGrowing || vehicle.IsCollision) {
            SetScales(0);
        }
    }

    void Update() override {
        if (vehicle.IsWaitingToSpawn) {
            vehicle.GetRequiredDistance(false);
            vehicle.IsWaitingToSpawn = vehicle.IsCollision;
            blockedDuration += Time::Delta();
            const bool isOnItsWay = vehicle.VehicleData->VehicleDistanceType == ETrafficDistanceType::Interpolation;
            if (vehicle.IsAmbient() && (isOnItsWay || blockedDuration > AmbientPatience)) {
                vehicle.RequestDispatch();
            }
            // Nothing may follow here, since the vehicle may just have been returned and sent on
            // another run. Even when the place has become free, movement starts only with the next
            // update.
            return;
        }
        vehicle.UpdateMovement();
        if (!isGrowing || ScaleComponents(EDirection::Grow)) {
            vehicle.ChangeState(ETrafficVehicleState::Move);
        }
    }

    void Release() override {
        // Also covers a vehicle that is taken away while still waiting, which would otherwise keep
        // the flag.
        vehicle.IsWaitingToSpawn = false;
        CTrafficVehicleStateScale::Release();
    }

private:
    static constexpr float AmbientPatience = 6;

    // The order of the checks matters: an early tutorial train never grows, while a ship does so
    // only if it was blocked. Trucks and other trains appear at full size when they drive out of a
    // depot, and grow anywhere else.
    bool ShouldGrow() const {
        if (vehicle.Type() == ETrafficVehicleType::Train && vehicle.TutorialState() <= FirstTripStep) {
            return false;
        }
        if (vehicle.IsCollision || vehicle.IsAircraft()) {
            return true;
        }
        return vehicle.Type() != ETrafficVehicleType::Ship && !vehicle.VehicleData->IsOriginDepo();
    }

    bool isGrowing = false;
    float blockedDuration = 0;
};

/// Goes out of view and asks for the next run.
class CTrafficVehicleStateRelease final : public CTrafficVehicleStateScale {
public:
    using CTrafficVehicleStateScale::CTrafficVehicleStateScale;

    void Start() override {
        stateTime = 0;
        // With nothing to shrink, the next run is requested from within `Start`, so the vehicle
        // may already be on it when this returns.
        if (!ShouldShrink()) {
            vehicle.RequestDispatch();
        }
    }

    void Update() override {
        vehicle.UpdateMovement();
        if (ScaleComponents(EDirection::Shrink)) {
            vehicle.RequestDispatch();
        }
    }

private:
    // Shrinking is skipped where nobody would see the vehicle go: an ambient one that is culled,
    // or a truck or train that has driven into a depot. Ships shrink only in a garage, and
    // aircraft and the first-trip train do so everywhere.
    bool ShouldShrink() const {
        if (vehicle.IsAmbient()) {
            return !vehicle.IsCulled;
        }
        if (vehicle.Type() == ETrafficVehicleType::Ship) {
            return vehicle.VehicleData->DestinationStation->Type() == ETrafficStationType::Garage;
        }
        const bool isFirstTrain =
            vehicle.Type() == ETrafficVehicleType::Train && vehicle.TutorialState() == FirstTripStep;
        return vehicle.IsAircraft() || isFirstTrain || !vehicle.VehicleData->IsDestinationDepo();
    }
};

/// Shrinks away wherever it is, since the trip is over.
class CTrafficVehicleStateSpeedUp final : public CTrafficVehicleStateScale {
public:
    using CTrafficVehicleStateScale::CTrafficVehicleStateScale;

    void Start() override { stateTime = 0; }

    void Update() override {
        vehicle.UpdateMovement();
        if (ScaleComponents(EDirection::Shrink)) {
            // Returns the vehicle directly instead of through `RequestDispatch`, so no further run
            // is chained on.
            vehicle.TrafficManager->ReturnVehicle(vehicle);
        }
    }
};

} // namespace

std::unique_ptr<CTrafficVehicleState> CTrafficVehicleState::Create(ETrafficVehicleState kind,
                                                                   CTrafficVehicleBase& vehicle) {
    switch (kind) {
    case ETrafficVehicleState::Wait:
        return std::make_unique<CTrafficVehicleStateWait>(vehicle);
    case ETrafficVehicleState::Move:
        return std::make_unique<CTrafficVehicleStateMove>(vehicle);
    case ETrafficVehicleState::Release:
        return std::make_unique<CTrafficVehicleStateRelease>(vehicle);
    case ETrafficVehicleState::Spawn:
        return std::make_unique<CTrafficVehicleStateSpawn>(vehicle);
    case ETrafficVehicleState::SpeedUp:
        return std::make_unique<CTrafficVehicleStateSpeedUp>(vehicle);
    // Kinds without a state of their own give null, which `IsActive` of the vehicle reads as not
    // driving.
    default:
        return nullptr;
    }
}

} // namespace tramvik
