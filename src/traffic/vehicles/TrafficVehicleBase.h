#pragma once

#include "core/assets/ids/TrafficEnviroType.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "protocol/ids/VehicleId.h"
#include "traffic/culling/ViewFrustumCullingTraffic.h"
#include "traffic/effects/TrafficAudio.h"
#include "traffic/vehicles/TrafficVehicleData.h"
#include "traffic/vehicles/TrafficVehicleState.h"

namespace tramvik {

class CPlayerDataDispatcherDecorator;
class CTrafficManager;
class CTrafficMaterialHolder;
class CTrafficVehicleComponent;
class CTrafficVehicleManager;
enum class ETutorialState : int;

/// A chain of components that drives along a path. Its motion is a speed and a distance.
class CTrafficVehicleBase : public Component, public ICulledVehicle {
public:
    using Chain = std::vector<Ref<CTrafficVehicleComponent>>;

    /// Kept free before the stop point.
    static constexpr STrafficFloat DistanceSyncOffset{0.5f};

    /// A vehicle of the table, as its traffic template.
    static void Build(GameObject& root, EVehicleId id, ETrafficVehicleType type);
    static void BuildAmbient(GameObject& root, ETrafficEnviroType type);

    virtual ETrafficVehicleType Type() const = 0;
    bool IsAircraft() const {
        return Type() == ETrafficVehicleType::Plane || Type() == ETrafficVehicleType::Helicopter;
    }
    bool IsAmbient() const { return EnviroType != ETrafficEnviroType::None; }

    void Init(int id, CTrafficVehicleManager& manager);
    /// Hitches on the wagons or the trailer that are lent for the next run.
    void ConnectVehicleComponents(const Chain& lent);
    void InitVehicleSimulation(const CTrafficVehicleData& run);
    /// The run that the vehicle was on when its map was left.
    void SetCachedData(const CTrafficVehicleData& run);
    void ChangeState(ETrafficVehicleState newState);
    void UpdateVehicle();
    void Release();

    int TrafficId() const override { return trafficId; }
    bool IsActive() const override { return state != nullptr; }
    void GetColliders(std::vector<Sphere>& spheres) const override;
    void Cull(bool isCulled) override;

    void UpdateMovement();
    void UpdateEngines();
    virtual bool IsAtStation() const;
    /// The free distance ahead, to an obstacle or to the stop point.
    float GetRequiredDistance(bool force);
    void RequestDispatch();

    ETrafficVehicleState ActiveState() const { return activeState; }
    const Chain& Components() const { return components; }
    const Chain& AddedComponents() const { return addedComponents; }
    CTrafficVehicleComponent& RootComponent() const { return *baseComponents.at(0); }
    /// From the front to the back.
    std::span<const Ref<CTrafficMaterialHolder>> GetMaterialHolders(ETrafficMaterialType type) const;
    float VehicleLength() const { return vehicleLength; }
    /// Of its front, along the path.
    float CurrentDistance() const { return currentDistance; }
    float CurrentSpeed() const { return currentSpeed; }
    float SpeedRatio() const { return currentSpeed / MaxSpeed; }
    /// Whether its front is where effects and its name tag are hidden.
    bool IsOnQuietStretch() const;
    ETutorialState TutorialState() const;

    Ref<CTrafficManager> TrafficManager;
    /// The current run, or else the last.
    std::optional<CTrafficVehicleData> VehicleData;
    CTrafficAudio Audio{*this};
    std::shared_ptr<CPlayerDataDispatcherDecorator> Dispatcher;
    EVehicleId VehicleId = EVehicleId::None;
    ETrafficEnviroType EnviroType = ETrafficEnviroType::None;
    /// Its front is in a stretch that something else occupies, reserves or blocks.
    bool IsCollision = false;
    /// Unseen until there is room for all of it, and meanwhile in nobody's way.
    bool IsWaitingToSpawn = false;
    bool IsCulled = false;
    STrafficFloat MaxSpeed;
    STrafficFloat Acceleration;
    STrafficFloat BrakeDistance;

protected:
    CTrafficVehicleBase(float maxSpeed, float acceleration, float brakeDistance)
        : MaxSpeed{maxSpeed}, Acceleration{acceleration}, BrakeDistance{brakeDistance} {}

    virtual void InitSpeed();
    virtual void UpdateSpeed();

    float currentSpeed = 0;

private:
    void UpdateMaxSpeed(ETrafficSpeedModifier modifier);
    void UpdatePathMaxSpeed();
    void UpdatePosition();
    void InitScale();
    void CollectMaterialHolders();
    static bool UseVehicleOffset(const CTrafficStationBase& origin);
    void InitDistance(const CTrafficVehicleData& run);

    Ref<CTrafficVehicleManager> vehicleManager;
    Chain baseComponents;
    Chain addedComponents;
    Chain components;
    /// Of all the components, by `ETrafficMaterialType`.
    std::array<std::vector<Ref<CTrafficMaterialHolder>>, 3> materialHolders;
    /// By `ETrafficVehicleState`.
    std::vector<std::unique_ptr<CTrafficVehicleState>> vehicleStates;
    CTrafficVehicleState* state = nullptr;
    ETrafficVehicleState activeState = ETrafficVehicleState::None;
    int trafficId = 0;
    float vehicleLength = 0;
    float currentDistance = 0;
    float requiredDistance = 0;
    /// It still stands where `VehicleData` ended.
    bool isAtLastStop = false;
};

class CTrafficVehiclePlane final : public CTrafficVehicleBase {
public:
    CTrafficVehiclePlane() : CTrafficVehicleBase(20, 2, 100) {}
    ETrafficVehicleType Type() const override { return ETrafficVehicleType::Plane; }
};

class CTrafficVehicleShip final : public CTrafficVehicleBase {
public:
    CTrafficVehicleShip() : CTrafficVehicleBase(8.4f, 2, 10) {}
    ETrafficVehicleType Type() const override { return ETrafficVehicleType::Ship; }
};

class CTrafficVehicleHelicopter final : public CTrafficVehicleBase {
public:
    CTrafficVehicleHelicopter() : CTrafficVehicleBase(15, 0.5f, 120) {}
    ETrafficVehicleType Type() const override { return ETrafficVehicleType::Helicopter; }
};

/// Drives into a depot without braking, and vanishes in it component by component.
class CTrafficVehicleSurface : public CTrafficVehicleBase {
public:
    bool IsAtStation() const override;

protected:
    using CTrafficVehicleBase::CTrafficVehicleBase;

private:
    bool ShouldForcePosition() const;
    void InitSpeed() override;
    void UpdateSpeed() override;
};

class CTrafficVehicleTruck final : public CTrafficVehicleSurface {
public:
    CTrafficVehicleTruck() : CTrafficVehicleSurface(10.8f, 2, 10) {}
    ETrafficVehicleType Type() const override { return ETrafficVehicleType::Truck; }
};

class CTrafficVehicleTrain final : public CTrafficVehicleSurface {
public:
    CTrafficVehicleTrain() : CTrafficVehicleSurface(14.4f, 2, 15) {}
    ETrafficVehicleType Type() const override { return ETrafficVehicleType::Train; }

    bool useWagons = true;
};

} // namespace tramvik
