#pragma once

#include <memory>

#include "platform/base/Enum.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CPlayerDataDispatcherDecorator;
class CPlayerDataVehiclesManager;
struct CConfigStaticVehicleItem;

/// What a vehicle is doing. `Any` leaves out the cargo terminal.
TRAMVIK_FLAGS(EVehicleState, int, None = 0, InProgress = 1, Free = 2, Collect = 4, Any = 7, CargoTerminal = 8)

/// An owned vehicle with its job, its stars' bonuses, and the rules of wear and evolution.
class CPlayerDataVehicleDecorator final : public Trackable,
                                          public std::enable_shared_from_this<CPlayerDataVehicleDecorator> {
public:
    CPlayerDataVehicleDecorator(Ref<CPlayerDataVehiclesManager> manager, std::shared_ptr<CVehicleItem> data,
                                EVehicleState state);

    const CConfigStaticVehicleItem& StaticVehicleCfg() const;
    ERegion VehicleRegion() const;
    int StarsCount() const { return Data->StarsCount.LocalValue; }
    bool IsBroken() const { return Data->IsBroken(); }
    bool IsAvailable() const;

    /// With the bonus of its stars.
    int GetCurrentCapacity() const { return Data->CurrentCapacity.LocalValue + bonusCapacity; }
    int GetMaxCapacity() const { return GetMaxCapacityFromStaticData(EvolveUnlocked); }
    int GetMaxCapacityFromStaticData(bool includeTotalEvolveBonus) const;
    bool HasMaxCapacityNonEvolved() const { return GetCurrentCapacity() >= GetMaxCapacityFromStaticData(false); }
    bool HasMaxCapacityEvolved() const { return GetCurrentCapacity() == GetMaxCapacityFromStaticData(true); }

    /// Also sets a free vehicle on its way.
    void InitOnDispatcherIsAssigned(std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher);
    void SetAssignedDispatcher(std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher);
    void SetAssignedDispatcherEmpty();
    void SetState(EVehicleState state) { State = state; }
    void SetDispatchState(bool canDispatch) { CanDispatchVehiclesOfThisType = canDispatch; }
    void SetStateOnCargoTerminalVehicleProcessed(bool assigned);

    void TryIncreaseUseCount(int playerLevel);
    void TryUpdateVehicleReliability(int playerLevel, bool isGoingForMaterial, EContractType contractType,
                                     EPlayerDataType dataType);
    /// The wear of one trip, for display.
    double GetDurabilityDecreaseAmount(ERegion region, bool isGoingForMaterial, EContractType contractType) const;
    bool HaveMissingRequirementsToRepair(bool specialItemsOnly) const;
    void RepairVehicle();

    void InitEvolutionState();
    void TrySetReadyToEvolve(int playerLevel);
    bool HaveAllRequirementsToEvolve() const;
    void IncreaseStarCount();

    const std::shared_ptr<CVehicleItem> Data;
    /// Never null: `CPlayerDataDispatcherDecorator::EmptyDispatcher()` stands for none.
    std::shared_ptr<CPlayerDataDispatcherDecorator> AssignedDispatcher;
    EVehicleState State;
    bool CanDispatchVehiclesOfThisType = false;
    bool EvolveUnlocked = false;
    bool CanBeEvolved = false;

private:
    int bonusCapacity = 0;
    /// The share of a trip's wear that the stars cancel.
    double bonusDurabilityDecrease = 0;
    Ref<CPlayerDataVehiclesManager> vehiclesManager;
};

} // namespace tramvik
