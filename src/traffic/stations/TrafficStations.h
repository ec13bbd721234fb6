#pragma once

#include "platform/scene/Routine.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/stations/TrafficPositions.h"

namespace tramvik {

class CPlayerDataContractsManager;
class CTrafficManager;
class CTrafficVehicleBase;
class ParticleSystem;

TRAMVIK_ENUM(ETrafficStationType, int, None = 0, Material = 1, Contract = 2, Vehicle = 3, Garage = 4, Enviro = 5, City = 6, Premium = 7)

/// Where runs start and end. It stands on the object of the segment that vehicles arrive by.
class CTrafficStationBase : public Component {
public:
    virtual ETrafficStationType Type() const = 0;
    /// Called when its world is registered.
    virtual void Init(CTrafficManager& /*traffic*/) {}
    virtual void OnVehicleArrived(CTrafficVehicleBase& /*vehicle*/) {}
    virtual void Release() {}

    CCurveSegmentBase& CurveSegment() const { return *curveSegment; }
    virtual CCurveSegmentBase& DepartureSegment() const { return departureSegment ? *departureSegment : *curveSegment; }
    float StationStopDistance() const { return curveSegment->CurveLength() * stationStop; }
    float DepartureStartDistance() const {
        return departureSegment ? departureSegment->CurveLength() * departureOffset : 0;
    }

    /// Without one, vehicles drive on from where they stopped.
    Ref<CCurveSegmentBase> departureSegment;
    /// Both are shares of their segment's length.
    float departureOffset = 0;
    float stationStop = 1;

private:
    void OnAttached() override;

    Ref<CCurveSegmentBase> curveSegment;
};

/// The company's home on the world map; in the city, the way in and out.
class CTrafficStationVehicle final : public CTrafficStationBase {
public:
    ETrafficStationType Type() const override { return ETrafficStationType::Vehicle; }
};

class CTrafficStationContract : public CTrafficStationBase {
public:
    explicit CTrafficStationContract(EContractPosition position) : contractPosition(position) {}
    ETrafficStationType Type() const override { return ETrafficStationType::Contract; }

    EContractPosition contractPosition;
    /// The story tasks that it serves, both included. The station of task 0 also serves whatever has no other.
    int firstTask = 0;
    int lastTask = 0;
};

/// Its trains turn back, until the line beyond it is complete; then they drive on.
class CTrafficStationContractChalet final : public CTrafficStationContract {
public:
    using CTrafficStationContract::CTrafficStationContract;
    void Init(CTrafficManager& traffic) override;
    CCurveSegmentBase& DepartureSegment() const override;

    Ref<CCurveSegmentBase> secondaryDepartureSegment;
    std::vector<EStoryContract> requiredContracts{EStoryContract::Region3_RailwayBridge,
                                                  EStoryContract::Region3_RailwayBridgeWaterfall,
                                                  EStoryContract::Region3_Rockslide};

private:
    Ref<CPlayerDataContractsManager> contractManager;
};

/// Pours a raw material into a vehicle, holder by holder.
class CTrafficStationMaterial final : public CTrafficStationBase {
public:
    static constexpr float SecondsPerHolder = 0.5f;

    explicit CTrafficStationMaterial(EMaterialId loaded) : material(loaded) {}
    ETrafficStationType Type() const override { return ETrafficStationType::Material; }
    void OnVehicleArrived(CTrafficVehicleBase& vehicle) override;
    void Release() override;

    EMaterialId material;
    /// From a holder to where its load is poured from.
    Vec3 positionOffset{0, 3, 0};

private:
    static constexpr size_t ParticleSlots = 4;

    struct SLoading {
        Ref<CTrafficVehicleBase> vehicle;
        size_t slot = 0;
        float secondsLeft = SecondsPerHolder;
    };

    void Update() override;
    /// A frame's worth; false once the vehicle is full or has left.
    bool ProcessVehicleMaterials(SLoading& loading);
    /// False when the vehicle has no such holder.
    bool Pour(const CTrafficVehicleBase& vehicle, size_t slot);

    /// The station is enabled only while there are any.
    std::vector<SLoading> loadings;
    std::vector<Ref<ParticleSystem>> materialParticles;
};

/// A parking bay in the city.
class CTrafficStationGarage final : public CTrafficStationBase {
public:
    static constexpr float StopShare = 0.95f;

    explicit CTrafficStationGarage(ETrafficGaragePosition place) : Position(place) {}
    ETrafficStationType Type() const override { return ETrafficStationType::Garage; }
    void Release() override { IsUsed = false; }
    bool IsAvailable() const { return !IsUsed && !(sharedGarage && sharedGarage->IsUsed); }

    ETrafficGaragePosition Position;
    /// One that takes up the same ground.
    Ref<CTrafficStationGarage> sharedGarage;
    bool IsUsed = false;
};

/// An end point of runs for show, which comes and goes with the player's progress.
class CTrafficStationRegion : public CTrafficStationBase {
public:
    bool IsListedIn(ERegion region) const {
        return region >= ActiveRegion && (DisableRegion == ERegion::None || region < DisableRegion);
    }

    ERegion ActiveRegion = ERegion::None;
    ERegion DisableRegion = ERegion::None;
    EStoryContract RequiredContract = EStoryContract::None;
};

class CTrafficStationEnviro final : public CTrafficStationRegion {
public:
    explicit CTrafficStationEnviro(ETrafficEnviroPosition place) : Position(place) {}
    ETrafficStationType Type() const override { return ETrafficStationType::Enviro; }

    ETrafficEnviroPosition Position;
};

class CTrafficStationPremium final : public CTrafficStationRegion {
public:
    explicit CTrafficStationPremium(ETrafficPremiumPosition place) : Position(place) {}
    ETrafficStationType Type() const override { return ETrafficStationType::Premium; }

    ETrafficPremiumPosition Position;
};

class CTrafficStationCity final : public CTrafficStationBase {
public:
    explicit CTrafficStationCity(ETrafficCityPosition place) : Position(place) {}
    ETrafficStationType Type() const override { return ETrafficStationType::City; }

    ETrafficCityPosition Position;
};

} // namespace tramvik
