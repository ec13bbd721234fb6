#pragma once

#include "config/logistics/ConfigStaticDispatchers.h"
#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/OrderedMap.h"
#include "platform/json/Nullable.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatcherMiniEventsHelper.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/contracts/DispatcherItemDto.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/WorldBuildingId.h"
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

class CDispatcherItem;
class CModifiedDataHandler;
class CPlayerDataDispatcherDecorator;
class CPlayerDataDispatchers;
class CPlayerDataManagerFacade;
class CPlayerDataTimer;
class RectTransform;
struct CDispatcherItemPrototype;
struct CHitDispatcherCollectMaterialResponse;
struct CHitGoForContractResponse;
enum class EDispatcherPaymentType : int;

TRAMVIK_ENUM(EDispatcherSpeedupSource, int, None = 0, DispatchMenu = 1, DispatchersMenu = 2, ContractSpeedupAll = 3)

/// The dispatchers and their trips. Vehicles are sent through the vehicles manager, which calls in here.
class CPlayerDataDispatchersManager final : public CPlayerDataManagerBase<CPlayerDataDispatchers>, public Disposable {
public:
    using Dispatcher = CPlayerDataDispatcherDecorator;
    using Dispatchers = std::vector<std::shared_ptr<Dispatcher>>;

    /// The duration, or the expiration time, of a dispatcher who stays for good.
    static constexpr std::int64_t Forever = -1;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CPlayerDataTimer& timer);
    void Initialize() override;
    void Dispose() override;
    CPlayerDataManagerFacade& Facade() const { return *facade; }

    EDispatcherErrorState DispatchVehicleForMaterial(EVehicleId vehicle, EMaterialId material,
                                                     Nullable<Dispatcher>& assignedDispatcher);
    EDispatcherErrorState DispatchVehicleWithMaterial(EVehicleId vehicle, EMaterialId material,
                                                      const std::string& contractId,
                                                      Nullable<Dispatcher>& assignedDispatcher);
    EDispatcherErrorState CanCollectMaterial(const Dispatcher& dispatcher) const;
    EDispatcherErrorState CollectMaterial(Dispatcher& dispatcher, RectTransform* particleStart = nullptr,
                                          bool onSpeedup = false);
    EDispatcherErrorState SpeedUp(Dispatcher& dispatcher, RectTransform* materialParticlesSource,
                                  RectTransform* particleCurrencyExplosion, EDispatcherSpeedupSource source);
    EDispatcherErrorState SpeedUpContract(std::string contractId, RectTransform* particleCurrencyExplosion);
    int GetDispatcherSpeedUpPrice(std::int64_t secondsLeft) const;
    /// Without a list, for all who serve the contract.
    int GetSpeedupPrice(const std::string& contractId, const Dispatchers* assignedDispatchers = nullptr) const;
    void OnCollectContract() { SetUpdateTimer(); }

    void SyncDispatchers(const std::vector<CDispatcherItemDto>& records, int serverItemsCount,
                         EPlayerDataType dataType);
    void SyncDispatcher(const CDispatcherItemDto& record, EPlayerDataType dataType);

    Nullable<Dispatcher> GetDispatcher(EDispatcher id) const { return dispatchers.GetOr(id); }
    /// Those whose trip has not ended yet.
    Dispatchers GetBusyDispatchers() const { return busyDispatchers; }
    Dispatchers GetDispatchersWaitingToCollectMaterial() const { return dispatchersPendingMaterialCollection; }
    int BusyDispatchersCount() const;
    int DispatchersToCollectCount() const;
    bool IsDispatcherWaitingToCollectMaterial(EDispatcher id) const;
    Dispatchers GetDispatchersAssignedTo(const std::string& contractId) const;
    Nullable<Dispatcher> GetDispatcherAssignedTo(EVehicleId vehicle, bool searchAlsoWaitingToCollect) const;
    Nullable<Dispatcher> GetDispatcherAssignedTo(EWorldBuildingId worldBuilding) const;
    Nullable<Dispatcher> GetDispatcherAssignedTo(const std::string& contractId) const;
    Nullable<Dispatcher> GetDispatcherAssignedTo(EStoryContract story) const;
    /// By what they drive: `None` stands for any region and any rarity.
    Nullable<Dispatcher> GetDispatcherWithLowestTravelTime(ETransportType assignedVehicleTypes = ETransportType::All,
                                                           ERegion region = ERegion::None,
                                                           ERarity rarity = ERarity::None) const;
    /// Loads that wait for collection count too.
    int GetMaterialOnTheWay(EMaterialId materialId) const;
    /// `None` stands for any material.
    bool IsAnyVehicleGoingForMaterial(EMaterialId materialId, bool mustBeReadyToClaim) const;
    bool IsAnyVehicleGoingForContract() const;
    /// `None` stands for any region.
    bool IsAnyVehicleReadyForCollect(ERegion region = ERegion::None) const;

    int TotalDispatchersCount() const;
    bool IsEveryoneBusy() const;
    bool IsAnyoneBusy() const;
    /// A temporary dispatcher is owned until both their time and their last trip are over.
    bool OwnsDispatcher(EDispatcher id) const;
    std::vector<EDispatcher> GetTemporaryDispatchers() const;
    EDispatcher NextDispatcherForSale(EDispatcherType type) const;
    /// Whether an advert would bring Jacob now.
    bool IsFreeDispatcherAvailable() const;
    /// Whom the dispatchers menu offers.
    std::vector<EDispatcher> GetNextDispatchers() const;
    /// Whom the player must hire before this one; `None` for nobody.
    EDispatcher GetMissingRequirement(EDispatcher id) const;

    // These send nothing: the purchase or the reward carries the change to the server.
    void AddBoughtDispatcherPermanent(EDispatcher id, EDispatcherPaymentType paymentType = {}, int hcPrice = 0);
    void AddBoughtDispatcherTemporary(EDispatcher id, std::int64_t expirationDuration,
                                      EDispatcherPaymentType paymentType = {}, int hcPrice = 0);
    void AddBoughtDispatcherAbsoluteTime(EDispatcher id, std::int64_t expirationTime,
                                         EDispatcherPaymentType paymentType = {}, int hcPrice = 0);
    void RemoveDispatcherPermanent(EDispatcher id, std::int64_t expirationTime);

    /// With a snapshot, as a rule from before the change.
    CEvent<Dispatcher&, const CDispatcherItemPrototype&> OnChange;
    CEvent<Dispatcher&> OnVehicleDispatched;
    CPlayerDataDispatcherMiniEventsHelper MiniEventsHelper;

private:
    struct SEndedTrip;

    Dispatcher& AddDecorator(const std::shared_ptr<CDispatcherItem>& item);
    EDispatcherErrorState CheckVehicle(EVehicleId vehicle) const;
    Nullable<Dispatcher> AssignFreeDispatcher(EDispatcherStatus status, EVehicleId vehicle, EMaterialId material,
                                              std::int64_t startTime, CDispatcherItemPrototype& snapshot,
                                              const std::optional<std::string>& contractId);
    void UpdateVehicleUseCountAndReliability(Dispatcher& dispatcher, bool isGoingForMaterial,
                                             EContractType contractType);
    void AnnounceDeparture(Dispatcher& dispatcher, const CDispatcherItemPrototype& snapshot);
    /// Ends the trips whose time is up and tells of each, whoever brought it about.
    void SetUpdateTimer();
    std::vector<SEndedTrip> SetBusyDispatchers();
    void StartUpdateTimer();
    void OnDispatcherFinished(Dispatcher& dispatcher);
    void ProcessDispatcherDataOnCollect(Dispatcher& dispatcher, bool afterSpeedup);
    void CountSpeedup(const std::optional<std::string>& contractId, std::int64_t clickTime);
    void SendSpeedup(EDispatcher dispatcher, std::int64_t clickTime);
    void OnGoForContractResponse(const CHitGoForContractResponse& response);
    void OnDispatcherCollectResponse(const CHitDispatcherCollectMaterialResponse& response);
    void UpdateNotifications(Dispatcher& changed);
    void SetAllDoneNotification() const;

    /// Expired dispatchers stay in it.
    OrderedMap<EDispatcher, std::shared_ptr<Dispatcher>> dispatchers;
    Dispatchers busyDispatchers;
    Dispatchers dispatchersPendingMaterialCollection;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataTimer> globalTimer;
    TimerId updateTimer = TimerId::None;
    /// The contract and the second of the last click.
    std::pair<std::optional<std::string>, std::int64_t> lastSpeedup;
};

} // namespace tramvik
