/*
 * Carries a vehicle through its runs. Init collects the components and states once; the chain then
 * has to be connected before a run is initialised, because scale, length and start distance are
 * taken from it. During a run, each movement update derives a speed from the free distance ahead
 * and advances the distance covered and the root component by the same step. Release strips the
 * vehicle back to its own components for the next run. The surface variant replaces the braking at
 * stops where the track ends.
 */
#include "traffic/vehicles/TrafficVehicleBase.h"

#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/effects/TrafficParticle.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/stations/TrafficStations.h"
#include "traffic/vehicles/TrafficVehicleManager.h"

namespace tramvik {

namespace {

/// A stop point this near to the end of its segment counts as at the end.
constexpr float SegmentEndTolerance = 0.1f;
// Measured back from the end of the path: closer than this, a surface vehicle may stop braking for
// its stop.
constexpr float DepotApproach = 20;
constexpr float TutorialSpeedFactor = 1.2f;

// The random kinds are drawn anew on each call. On a road a sedan gets 0.88 to 1.32 and a vehicle
// of no enviro kind exactly 1; on a highway every kind is drawn, a sedan between 2.08 and 3.12.
float SpeedFactor(ETrafficSpeedModifier modifier, ETrafficEnviroType kind) {
    using enum ETrafficEnviroType;
    switch (modifier) {
    case ETrafficSpeedModifier::Road:
        return kind == None ? 1 : SharedRandom::Range(0.8f, 1.2f) * (kind == Van ? 1.05f : kind == Sedan ? 1.1f : 1);
    case ETrafficSpeedModifier::Highway:
        return SharedRandom::Range(1.6f, 2.4f) * (kind == Van ? 1.1f : kind == Sedan ? 1.3f : 1);
    case ETrafficSpeedModifier::Airport:
        return 0.5f;
    default:
        return 1;
    }
}

// What is left of the segment beyond the stop point: 10 for a length of 40 and a stop share of
// 0.75, and 0 for the default share of 1.
float RoomAfterStop(const CTrafficStationBase& station) {
    return station.CurveSegment().CurveLength() - station.StationStopDistance();
}

} // namespace

void CTrafficVehicleBase::Init(int id, CTrafficVehicleManager& manager) {
    vehicleManager = manager;
    TrafficManager = manager.TrafficManager;
    trafficId = id;

    auto found = Object().FindAllInChildren<CTrafficVehicleComponent>(Inactive::Include);
    if (found.empty()) {
        CDebug::LogError(Format("Vehicle {0} has no components, so it cannot move", VehicleId));
        return;
    }
    // The sort is stable, so components of equal order keep the order in which they were found.
    std::ranges::stable_sort(found, {}, &CTrafficVehicleComponent::vehicleOrder);
    for (CTrafficVehicleComponent* component : found) {
        component->Init();
        baseComponents.emplace_back(component);
    }
    // ChangeState uses the enum value as an index into this list, so the values have to run from 0
    // without gaps, in the order they are listed.
    for (const ETrafficVehicleState kind : EnumValues<ETrafficVehicleState>()) {
        vehicleStates.push_back(CTrafficVehicleState::Create(kind, *this));
    }
}

ETutorialState CTrafficVehicleBase::TutorialState() const {
    return TrafficManager->PlayerDataFacade->Progress->TutorialState();
}

// Lent components follow the vehicle's own. The chain is rebuilt from the base each time, so an
// earlier loan does not linger, and the first and last component get null for the neighbour they
// lack.
void CTrafficVehicleBase::ConnectVehicleComponents(const Chain& lent) {
    addedComponents = lent;
    components = baseComponents;
    components.insert(components.end(), addedComponents.begin(), addedComponents.end());
    for (size_t index = 0; index < components.size(); ++index) {
        components[index]->ConnectComponent(*this, index > 0 ? components[index - 1].Get() : nullptr,
                                            index + 1 < components.size() ? components[index + 1].Get() : nullptr);
    }
    CollectMaterialHolders();
}

// Swaps the run's data alone; distance, speed and state carry on as they were.
void CTrafficVehicleBase::SetCachedData(const CTrafficVehicleData& run) {
    VehicleData = run;
    isAtLastStop = false;
}

void CTrafficVehicleBase::InitVehicleSimulation(const CTrafficVehicleData& run) {
    Dispatcher = nullptr;
    if (!IsAmbient()) {
        Dispatcher = TrafficManager->PlayerDataFacade->Dispatchers->GetDispatcherAssignedTo(VehicleId, true);
    }
    UpdateMaxSpeed(ETrafficSpeedModifier::Road);
    // The length has to be known before the start distance, which may be derived from it.
    InitScale();
    // Must come before VehicleData is overwritten: it still reads the previous run and
    // isAtLastStop to find out where the vehicle stands.
    InitDistance(run);
    RootComponent().InitHolders(currentDistance);
    VehicleData = run;
    isAtLastStop = false;
    // Reads the new run's data and the maximum speed, so both have to be set by now.
    InitSpeed();
    for (const auto& component : components) {
        component->InitVehicleSimulation();
    }
    RootComponent().UpdatePosition(0);
    ChangeState(ETrafficVehicleState::Spawn);
    vehicleManager->OnVehicleStart(*this);
}

// Sums the length afresh for every run, as both the world's scale and the lent components can
// differ from the last one.
void CTrafficVehicleBase::InitScale() {
    const bool isCity = TrafficManager->ActiveWorld == ETrafficWorld::City;
    const float modifier = isCity ? CTrafficManagerData::GetCityScaleModifier(Type()) : 1;
    GetTransform().SetLocalScale(STrafficFloat::TrafficScale * modifier);
    vehicleLength = 0;
    for (const auto& component : components) {
        component->InitScale(modifier);
        vehicleLength += component->Length();
    }
}

// Tells whether there is track for the whole vehicle behind its front: either a segment leads up
// to the departure, or the origin's stop lies clear of its segment's end. Garages are excluded
// regardless.
bool CTrafficVehicleBase::UseVehicleOffset(const CTrafficStationBase& origin) {
    return origin.Type() != ETrafficStationType::Garage &&
           (!origin.DepartureSegment().PreviousSegmentData.empty() || RoomAfterStop(origin) > SegmentEndTolerance);
}

// The default puts just the root component on the path. With a root of 6 and a vehicle of 30, the
// front starts at 6, or at 31 if the whole vehicle fits.
void CTrafficVehicleBase::InitDistance(const CTrafficVehicleData& run) {
    const CTrafficStationBase& origin = *run.OriginStation;
    const CTrafficVehicleComponent& root = RootComponent();
    const CTrafficStationBase* lastStop = isAtLastStop ? VehicleData->DestinationStation.Get() : nullptr;

    float distance = root.Length();
    if (lastStop && &lastStop->CurveSegment() == &origin.DepartureSegment()) {
        // The new run leaves by the segment where the last one stopped, so the front keeps its
        // place on it and the vehicle does not jump. If the front had not reached that segment
        // yet, it starts at 0.
        distance = VehicleData->GetPathCurveIndex(currentDistance).index == VehicleData->SegmentCount() - 1
                       ? root.Front().Distance
                       : 0;
    } else if (UseVehicleOffset(origin)) {
        distance = vehicleLength + 1;
    }
    distance += run.VehicleDistance.value_or(0);
    if (TutorialState() == ETutorialState::DispatcherIsGoingForMaterial &&
        run.DispatchType == ETrafficDispatchType::Material) {
        // Replaces all of the above, so that this run starts halfway.
        distance = run.TargetDistance / 2;
    }
    // Keeps the start short of the target: with a target of 100 and a root of 10, the front begins
    // at 99 at most.
    currentDistance = std::min(distance, run.TargetDistance - 0.1f * root.Length());
}

void CTrafficVehicleBase::InitSpeed() {
    currentSpeed = VehicleData->VehicleDistanceType == ETrafficDistanceType::Interpolation ? MaxSpeed * 0.5f : 0;
}

// The tutorial factor takes the place of the modifier instead of multiplying it, and so rules out
// a random draw.
void CTrafficVehicleBase::UpdateMaxSpeed(ETrafficSpeedModifier modifier) {
    const bool isFirstTrip = TutorialState() == ETutorialState::DispatcherIsGoingForMaterial;
    MaxSpeed.multiplier = isFirstTrip ? TutorialSpeedFactor : SpeedFactor(modifier, EnviroType);
}

void CTrafficVehicleBase::UpdateVehicle() {
    if (state) {
        state->Update();
    }
}

void CTrafficVehicleBase::UpdatePathMaxSpeed() {
    if (!CTrafficManager::ShouldUpdateVehicle(*this)) {
        return;
    }
    const CCurveSegmentBase& segment = VehicleData->Segment(RootComponent().Front().CurveIndex);
    // A segment without a modifier leaves the factor alone, so the last one set holds until
    // another segment brings its own.
    if (const auto modifier = TrafficManager->TrafficData.GetSpeedModifier(segment);
        modifier != ETrafficSpeedModifier::None) {
        UpdateMaxSpeed(modifier);
    }
}

// The order matters: the speed is limited by the current segment's maximum, and the position then
// moves by that new speed.
void CTrafficVehicleBase::UpdateMovement() {
    UpdatePathMaxSpeed();
    UpdateSpeed();
    UpdatePosition();
    UpdateEngines();
    Audio.UpdateSounds();
}

void CTrafficVehicleBase::UpdateEngines() {
    if (!IsCulled) {
        for (const auto& component : components) {
            component->UpdateEngines(SpeedRatio());
        }
    }
}

// The free distance is measured afresh only when forced or when the vehicle is due; in between,
// UpdatePosition counts the stored value down. With 30 left to the stop, an obstacle at 12 gives
// 12 and one at 50 gives 30.
float CTrafficVehicleBase::GetRequiredDistance(bool force) {
    if (force || CTrafficManager::ShouldUpdateVehicle(*this)) {
        // An obstacle beyond the stop point must not draw the vehicle past it.
        const float toStop = VehicleData->TargetDistance - currentDistance - DistanceSyncOffset;
        const std::optional<float> toObstacle = vehicleManager->RequestDistance(*this);
        requiredDistance = toObstacle && (*toObstacle < toStop || toStop < 0) ? *toObstacle : toStop;
    }
    return requiredDistance;
}

void CTrafficVehicleBase::UpdateSpeed() {
    const float free = GetRequiredDistance(false);
    const float maxSpeed = MaxSpeed;
    const float seconds = Time::SmoothDelta();
    const float gain = Acceleration * seconds;
    // A gain that would reach the maximum is dropped, not cut to fit, so acceleration alone stays
    // just below it.
    const auto speedUp = [&](float amount) {
        if (currentSpeed + amount < maxSpeed) {
            currentSpeed += amount;
        }
    };
    if (free >= BrakeDistance) {
        // Pulls away at twice the normal gain from a standstill, easing to the plain gain near the
        // maximum.
        speedUp(gain * (2 - currentSpeed / maxSpeed));
    } else if (free < 0 || CMath::Approx0(2 * free)) {
        // With no room left the vehicle brakes at ten times its gain. This case also keeps a
        // distance near zero out of the division below.
        currentSpeed = std::max(0.f, currentSpeed - 10 * gain);
        return;
    } else {
        speedUp(3 * gain * free / BrakeDistance);
        // The constant braking that ends in a halt after the free distance: at speed 10 with 25
        // left, 100 / 50 takes off 2 per second. The gain above shrinks along with the distance,
        // so braking wins in the end.
        currentSpeed = std::max(0.f, currentSpeed - seconds * currentSpeed * currentSpeed / (2 * free));
    }
    // The maximum may have dropped below the current speed, for example on entering a slower
    // segment. The excess is worked off gradually.
    if (currentSpeed > maxSpeed) {
        currentSpeed = std::max(currentSpeed - 3 * gain, maxSpeed);
    }
}

void CTrafficVehicleBase::UpdatePosition() {
    const float step = currentSpeed * Time::SmoothDelta();
    currentDistance += step;
    requiredDistance -= step;
    RootComponent().UpdatePosition(step);
}

// Braking aims at one sync offset before the target, which it approaches ever more slowly.
// Counting from two offsets before it lets the vehicle arrive without reaching that point exactly.
bool CTrafficVehicleBase::IsAtStation() const {
    return currentDistance > VehicleData->TargetDistance - 2 * DistanceSyncOffset;
}

bool CTrafficVehicleBase::IsOnQuietStretch() const {
    const auto& front = RootComponent().Front();
    const auto* modifier = TrafficManager->TrafficData.GetParticleModifier(VehicleData->Segment(front.CurveIndex));
    return modifier && modifier->IsParticleDisabled(front.Distance);
}

// Appends to the list without clearing it, so one list can gather the spheres of several vehicles.
void CTrafficVehicleBase::GetColliders(std::vector<Sphere>& spheres) const {
    for (const auto& component : components) {
        spheres.push_back({component->CenterPosition, component->CullingRadius()});
    }
}

void CTrafficVehicleBase::Cull(bool isCulled) {
    // The flag is stored even when no run is active; only the work on the components is skipped
    // then, or when nothing has changed.
    if (std::exchange(IsCulled, isCulled) == isCulled || !state) {
        return;
    }
    if (isCulled) {
        for (const auto& component : components) {
            component->SetState(false);
        }
    } else {
        // A step of zero refreshes the components where the vehicle is now, without moving it.
        RootComponent().UpdatePosition(0);
    }
}

// Components without a holder add nothing, so an index into a list counts holders, not components.
// It has to run again whenever the chain changes.
void CTrafficVehicleBase::CollectMaterialHolders() {
    for (const auto type : {ETrafficMaterialType::Bulk, ETrafficMaterialType::Solid}) {
        auto& holders = materialHolders.at(ToUnderlying(type));
        holders.clear();
        for (const auto& component : components) {
            if (CTrafficMaterialHolder* holder = component->GetMaterialHolder(type)) {
                holders.emplace_back(holder);
            }
        }
    }
}

std::span<const Ref<CTrafficMaterialHolder>> CTrafficVehicleBase::GetMaterialHolders(ETrafficMaterialType type) const {
    return materialHolders.at(ToUnderlying(type));
}

// The flag is raised only for the length of the call, so that a run started within it can take
// over the place where the vehicle stands.
void CTrafficVehicleBase::RequestDispatch() {
    isAtLastStop = IsAtStation();
    vehicleManager->RequestDispatch(*this);
    isAtLastStop = false;
}

void CTrafficVehicleBase::Release() {
    Audio.Release();
    // Before the state ends and restores their size, or a ship's cargo would flash up once it has shrunk away.
    for (const auto& component : baseComponents) {
        component->Release();
    }
    ChangeState(ETrafficVehicleState::None);
    // The next errand is timed by it, and this run may have ended on a taxiway or a highway.
    MaxSpeed.multiplier = 1;
    addedComponents.clear();
    components = baseComponents;
    // The old lists may still name holders of the lent components, which have just left the chain.
    CollectMaterialHolders();
    vehicleManager->OnVehicleRelease(*this);
}

// The old state is released before the new one starts. The active state is already updated by
// then, so a request for the same state from within Start does nothing.
void CTrafficVehicleBase::ChangeState(ETrafficVehicleState newState) {
    if (newState == activeState) {
        return;
    }
    if (state) {
        state->Release();
    }
    activeState = newState;
    state = vehicleStates.at(ToUnderlying(newState)).get();
    if (state) {
        state->Start();
    }
}

// True near the end of a path that stops at the very end of a segment with nothing after it. On a
// path of 300 this begins once the front is past 280.
bool CTrafficVehicleSurface::ShouldForcePosition() const {
    const CTrafficStationBase& destination = *VehicleData->DestinationStation;
    return VehicleData->PathDistance < CurrentDistance() + DepotApproach &&
           destination.CurveSegment().NextSegmentData.empty() && RoomAfterStop(destination) < SegmentEndTolerance;
}

// On such a dead end the vehicle has arrived only when its full length is beyond the target: for a
// target of 300 and a length of 30, past 330.
bool CTrafficVehicleSurface::IsAtStation() const {
    return ShouldForcePosition() ? CurrentDistance() > VehicleData->TargetDistance + VehicleLength()
                                 : CTrafficVehicleBase::IsAtStation();
}

// With no track behind the departure and part of the vehicle not yet on the path, it comes in
// already rolling instead of starting from a halt.
void CTrafficVehicleSurface::InitSpeed() {
    CTrafficVehicleBase::InitSpeed();
    if (VehicleData->OriginStation->DepartureSegment().PreviousSegmentData.empty() &&
        CurrentDistance() < VehicleLength()) {
        currentSpeed = MaxSpeed * 0.5f;
    }
}

void CTrafficVehicleSurface::UpdateSpeed() {
    if (!ShouldForcePosition()) {
        CTrafficVehicleBase::UpdateSpeed();
        return;
    }
    // The result is not needed here, but the call keeps the stored distance measured, which
    // UpdatePosition would otherwise only count down.
    GetRequiredDistance(false);
    // Neither the stop nor an obstacle slows the vehicle here, and a speed above the maximum is
    // cut at once, not eased down as in the base class.
    currentSpeed = std::min(currentSpeed + Acceleration * Time::SmoothDelta(), MaxSpeed.Value());
}

} // namespace tramvik
