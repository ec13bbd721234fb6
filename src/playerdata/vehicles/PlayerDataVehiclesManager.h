#pragma once

#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/json/Nullable.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/model/ObserverList.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/vehicles/VehicleObservers.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/vehicles/VehiclesDto.h"
#include <string>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataBuildingDecorator;
class CPlayerDataContractDecorator;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CPlayerDataVehicles;
class CVehicleItem;
struct CConfigStaticVehicleItem;
struct CConfigStaticVehicleUpgradeItem;
struct CConfigStaticWorldBuildingItem;
struct CHitVehicleUpgradeResponse;
struct CPlayerVehicleReward;
struct SVehicleRepairPrice;
enum class EVehicleState : int;

/// The player's fleet: who is away, who may leave, and upgrades, repairs and evolution.
///
/// Where an operation takes both an id and a decorator or a row, the latter only saves the look-up.
class CPlayerDataVehiclesManager final : public CPlayerDataManagerBase<CPlayerDataVehicles>, public Disposable {
public:
    using Vehicle = CPlayerDataVehicleDecorator;
    using Vehicles = std::vector<std::shared_ptr<Vehicle>>;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);
    void Initialize() override;
    void InitVehicleStatesAfterDispatchersInitialization();
    void Dispose() override;
    CPlayerDataManagerFacade& Facade() const { return *facade; }

    EDispatcherErrorState SendVehicleForMaterial(EVehicleId id, EMaterialId material);
    EDispatcherErrorState SendVehicleWithMaterial(EVehicleId id, EMaterialId material, const std::string& contractId);
    /// A vehicle that is not free waits for its load to be collected.
    void OnVehicleArrived(EVehicleId id, bool isFree);
    void SetVehicleState(EVehicleState state, Vehicle& vehicle);
    /// Set by the level of the type's transport hub.
    int GetMaxVehiclesInAction(ETransportType vehicleType) const;

    void AddVehicle(const CPlayerVehicleReward& reward, ERegion overrideRegion = ERegion::None);
    /// The fourth shard gives the vehicle.
    void AddVehicleShard(const CPlayerVehicleReward& reward, ERegion overrideRegion = ERegion::None);
    void AddNewVehicleCargoTerminalTutorial(const CConfigStaticCargoTerminal::CTutorialData& vehicleData);

    Nullable<Vehicle> GetVehicle(EVehicleId id) const { return AllVehicles.GetOr(id); }
    bool ContainsVehicle(EVehicleId id) const { return AllVehicles.Contains(id); }
    Vehicles GetAllVehicles() const { return AllVehicles.Values(); }
    std::vector<EVehicleId> GetAllVehicleIds() const;
    int GetVehicleCount() const { return CountOf(AllVehicles); }
    EVehicleState GetVehicleState(EVehicleId id) const;
    /// Exactly that state, not a mask.
    Vehicles GetVehiclesByState(EVehicleState state) const;
    /// State, type and rarity are masks; no rarity admits all.
    bool IsAnyVehicleInState(EVehicleState vehicleState, ERegion region, ETransportType type,
                             ERarity rarity = ERarity::None) const;
    /// The vehicle must have every flag of `rarity`.
    bool HaveVehicleWithFlags(ERegion region, ERarity rarity, ETransportType transportType) const;
    int GetVehicleCountWithMaxCapacity() const;
    int GetVehicleShards(EVehicleId vehicleId) const;
    int GetRemainingVehiclesInRegion(ERegion region) const;
    int GetMissingVehiclesFromRegion(ERegion region, bool ignorePremium) const;
    std::vector<const CConfigStaticVehicleItem*> GetVehiclesFromRegion(ERegion region) const;
    /// A premium vehicle lies where it was granted, or until then in the player's highest region.
    ERegion GetVehicleRegion(EVehicleId vehicle, const Vehicle* playerVehicle = nullptr,
                             const CConfigStaticVehicleItem* staticVehicleItem = nullptr) const;
    int GetUsableVehiclesFor(const std::string& contractId, bool includeBusyVehicles) const;
    int GetUsableVehiclesFor(const CPlayerDataContractDecorator& contract, bool includeBusyVehicles) const;
    int GetUsableVehiclesFor(EWorldBuildingId worldBuildingId, bool includeBusyVehicles) const;
    int GetUsableVehiclesFor(const CConfigStaticWorldBuildingItem& worldBuilding, bool includeBusyVehicles) const;
    bool IsUsableVehicle(const Vehicle* vehicle, const CConfigStaticVehicleItem& staticVehicleData,
                         ERegion targetRegion, ETransportType acceptedTransport, bool ignoreRarity,
                         ERarity targetRarity) const;

    /// Pays the given price unchecked; false at the maximum capacity.
    bool RequestVehicleUpgrade(EVehicleId id, const CConfigStaticVehicleUpgradeItem& upgradeDataCfg);
    /// The price of the vehicle's next level.
    CConfigStaticVehicleUpgradeItem GetNextUpgrade(const Vehicle& vehicle) const;
    /// How many upgrades in a row the player can pay.
    int GetAvailableUpgradesCount(EVehicleId id) const;
    bool IsVehicleFullyMaxed(EVehicleId vehicleId, const Vehicle* playerVehicle = nullptr) const;
    bool HaveScrewsForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle = nullptr) const;
    bool HaveCurrencyForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle = nullptr) const;
    bool HaveRequirementsForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle = nullptr) const;
    bool IsNotMaxedAndHaveRequirementsForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle = nullptr) const;
    bool CanShowMarkerForVehicleThatCanBeUpgraded(const Vehicle& vehicle) const;

    SVehicleRepairPrice GetRepairPrice(const Vehicle& vehicle) const;
    bool CanBeRepaired(EVehicleId id, const Vehicle* playerVehicle = nullptr) const;
    void RequestVehicleRepair(Vehicle& vehicleToRepair);
    Nullable<Vehicle> GetVehicleWithMissingRepairRequirements(bool specialItemsOnly) const;
    int GetBrokenVehiclesCount() const;
    void ReportBrokenVehicles() const;

    /// Whether evolution is open to the vehicle.
    bool IsVehicleMaxLevel(EVehicleId id, const Vehicle* vehicle = nullptr) const;
    bool CanBeEvolved(const Vehicle& playerVehicle) const;
    /// Whether a vehicle can still evolve, now or once it is fully upgraded.
    bool HasStarsToEarn() const;
    bool HaveResourcesToEvolve(const Vehicle& vehicle, int starToEvolve) const;
    void RequestEvolveVehicle(Vehicle& vehicle, EMaterialId evolveMaterial);

    void UpdateVehicle(const CVehicleItemDto& vehicleDto, EPlayerDataType dataType);
    void UpdateVehicles(const std::vector<CVehicleItemDto>& records, EPlayerDataType dataType);
    void UpdateVehiclesCounted(const std::vector<CVehicleItemDto>& records, int serverVehiclesCount,
                               EPlayerDataType dataType);
    void UpdateShardsCounted(const std::vector<CVehicleShardDataDto>& records, EPlayerDataType dataType);

    void SubscribeForVehiclesChange(IVehicleObserver& observer) { onVehiclesChangeObservers.Add(observer); }
    void UnsubscribeFromVehiclesChange(IVehicleObserver& observer) { onVehiclesChangeObservers.Remove(observer); }
    void OnVehicleChange(EVehicleId id);
    void OnVehicleAdd(EVehicleId id);
    void OnVehicleRepaired(Vehicle& vehicle);
    void OnVehicleEvolved(Vehicle& vehicle);

    OrderedMap<EVehicleId, std::shared_ptr<Vehicle>> AllVehicles;
    /// After any change of a vehicle.
    CEvent<Vehicle&> OnVehicleChanged;

private:
    const Vehicle& Owned(EVehicleId id, const Vehicle* known) const { return known ? *known : *GetVehicle(id); }
    /// False for a vehicle that is unknown or already has one.
    bool AddDecorator(const std::shared_ptr<CVehicleItem>& item);
    void AddAndAnnounce(const std::shared_ptr<CVehicleItem>& item);
    int CountVehicles(FunctionRef<bool(const Vehicle&)> matches) const;
    void OnVehicleSent(const std::shared_ptr<CPlayerDataDispatcherDecorator>& dispatcher);
    void ChangeState(Vehicle& vehicle, EVehicleState state);
    void UpdateSentVehicle(const Vehicle& vehicle);
    void UpdateVehiclesAvailability(ETransportType type);
    void OnBuildingLevelUpClaim(CPlayerDataBuildingDecorator& building);
    int CountUsableVehicles(ERegion region, ETransportType acceptedTransport, ERarity rarity,
                            bool includeBusyVehicles) const;
    void OnUpgradeResponse(const CHitVehicleUpgradeResponse& response);
    void SubscribeToLevelUp();
    void UnsubscribeFromLevelUp();
    void OnSeenLevelChanged(int level);

    /// The vehicles in action.
    OrderedMap<ETransportType, OrderedSet<EVehicleId>> vehiclesSentByType{
        {ETransportType::Air, {}}, {ETransportType::Rail, {}}, {ETransportType::Road, {}}, {ETransportType::Sea, {}}};
    CObserverList<IVehicleObserver> onVehiclesChangeObservers;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
};

} // namespace tramvik
