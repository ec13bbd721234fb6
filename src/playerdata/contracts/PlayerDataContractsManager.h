#pragma once

#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/OrderedMap.h"
#include "platform/json/Nullable.h"
#include "playerdata/contracts/ContractObservers.h"
#include "playerdata/contracts/PlayerDataContractMiniEventsHelper.h"
#include "playerdata/contracts/PlayerDataContractsRegionCompleteness.h"
#include "playerdata/model/ObserverList.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"
#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class CContractItem;
class CContractsAnalyticsManager;
class CGameModeManager;
class CModifiedDataHandler;
class CPlayerDataContractDecorator;
class CPlayerDataContracts;
class CPlayerDataContractsLeaguePremiumEnabled;
class CPlayerDataContractsUnlockStoryController;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class RectTransform;
struct CContractDataPrototype;
struct CHitCollectContractResponse;
struct CHitDiscardContractResponse;

TRAMVIK_ENUM(EContractRemovalState, int, None = 0, Finish = 1, Skip = 2, DailyRefresh = 3, LeagueRefresh = 4)
TRAMVIK_ENUM(EPremiumContractChangeState, int, None = 0, UserRefresh = 1, BuyNonExtraPremiumPass = 2)

/// The player's contracts: takes them in, follows their deliveries, and collects or discards them.
class CPlayerDataContractsManager final : public CPlayerDataManagerBase<CPlayerDataContracts>, public Disposable {
public:
    using Contract = CPlayerDataContractDecorator;
    using Contracts = std::vector<std::shared_ptr<Contract>>;

    /// Where on the screen each reward of a collected contract flies from.
    struct CRewardsParticleSource {
        void AddXpParticleSource(RectTransform* source);
        void AddLpParticleSource(RectTransform* source);
        void AddGachaItemParticleSource(RectTransform* source);
        void AddCurrencyParticleSource(ECurrency id, RectTransform* source);
        void AddMaterialParticleSource(EMaterialId id, RectTransform* source);

        Ref<RectTransform> XpParticleSource;
        Ref<RectTransform> LpParticleSource;
        /// For materials that have no source of their own.
        Ref<RectTransform> GachaItemParticleSource;
        OrderedMap<ECurrency, Ref<RectTransform>> CurrencyParticleSources;
        OrderedMap<EMaterialId, Ref<RectTransform>> MaterialParticleSources;
    };

    explicit CPlayerDataContractsManager(std::shared_ptr<CPlayerDataContracts> part);
    ~CPlayerDataContractsManager() override;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CGameModeManager& gameModes);
    void Initialize() override;
    void Dispose() override;

    Nullable<Contract> GetContract(const std::string& contractId, bool ignoreMissing = false) const;
    bool HasContract(const std::string& contractId) const { return contracts.Contains(contractId); }
    Contracts GetAllContracts() const { return contracts.Values(); }
    Contracts GetContractsByType(EContractType type) const;
    int GetContractsByTypeCount(EContractType type) const;
    /// Its place among the contracts of its type; logs and gives 0 when it is not held.
    int GetIndexOfContract(EContractType type, const std::string& contractId) const;
    /// Held, and waiting for neither its unlock time, a premium pass nor the tutorial.
    bool IsContractAvailable(const std::string& contractId) const;
    /// Whether a task of the story is held.
    bool IsContractAvailable(EStoryContract story) const;
    /// Whether the league has one for the holders of its better pass today.
    bool LeaguePremiumContractActive() const;
    bool IsContractOfTypeByRegionAvailable(EContractType type, ERegion region) const;
    bool IsAnyContract(FunctionRef<bool(const Contract&)> predicate) const;
    bool IsAnyContract(EContractType type, FunctionRef<bool(const Contract&)> predicate) const;
    bool IsAnyContractOfTypeReadyToBeDiscarded(EContractType type) const;
    bool IsNextDiscardFree() const;
    std::int64_t GetRemainingTimeUntilFreeDiscard() const;
    /// Nothing is missing and no vehicle is still on its way.
    bool IsContractFullyTransported(const std::string& contractId) const;
    bool IsContractFullyTransported(const Contract& contract) const;
    bool IsContractFullyTransported(EStoryContract story) const;
    int GetMaterialMissingForContract(const std::string& contractId, const Contract* contract = nullptr) const;
    Nullable<CPlayerDataDispatcherDecorator> GetLongestActiveDispatcherForContract(const std::string& contractId) const;
    int TotalNumberOfContractsFinished() const;

    bool ShouldBeUnlocked(EStoryContract story) const;
    bool IsLockedBehindLevel(EStoryContract story) const;
    bool IsStoryContractFinished(EStoryContract story) const;
    /// Also those that have yet to come.
    int CountUnfinishedStories() const;
    Nullable<Contract> GetStoryContract(EStoryContract story) const;
    /// The last task of a finished story; -1 for one that is not held.
    int GetCurrentActiveTask(EStoryContract story) const;
    int GetLastFinishedTask(EStoryContract story) const;
    bool IsLastStoryTask(const Contract& contract) const;
    bool IsStoryContractAboutToComplete(EStoryContract story) const;
    bool HasStoryFinalVehicleReward(const Contract& contract, EVehicleId& vehicleReward) const;
    /// The held contract that the player must finish before this story opens.
    Nullable<Contract> GetDependentContract(EStoryContract story) const;
    std::vector<EStoryContract> GetNextStoryContracts(EStoryContract previousStoryContract) const;
    bool IsAnyStoryContractUnlocked() const;
    EStoryContract GetStoryContractToUnlockCasualOrLeagueContractPosition(ERegion regionCap);
    EStoryContract GetStoryContractToUnlockVipContractPosition(ERegion regionCap);

    /// False when the contract is not held or still misses material.
    bool RequestCollectContractRewards(std::string contractId, const CRewardsParticleSource& rewardsParticleSource);
    /// Discards for an advert, for hard currency, or with neither for free.
    void RequestContractSkip(std::string contractId, bool adUsed, bool hcUsed,
                             RectTransform* hcParticleExplosionSource = nullptr);
    /// Drops from the list the contracts that are not held or already seen.
    void RequestSetContractAsSeen(std::vector<std::string>& contractIds);
    void SetContractIntroAsSeen(const std::string& contractId, EPlayerDataType dataType);
    void AddNewContracts(const CContractItemsDto& newContracts, const std::string& previouslyCompletedContract = {});
    void RemoveContract(const std::string& contractId, EContractRemovalState removeState);

    void AddMaterialBeingTransportedForContract(const std::string& contractId, int amount);
    void UpdateContractRemainingMaterialAmount(const std::string& contractId, int remaining, EPlayerDataType dataType);
    /// Does nothing unless the contract is fully transported.
    void NotifyContractIsFullyTransported(const std::string& contractId);
    void NotifyContractIsAvailable(Contract& contract);
    void UnlockStoryContract(Contract& contract);

    void OnLeagueClaim(const CContractsDto& dto);
    void OnDailyRefresh(const std::vector<CContractItemDto>& records);

    void SubscribeForContractsChange(IContractsBase& observer) { onContractsChangeObservers.Add(observer); }
    void UnsubscribeFromContractsChange(IContractsBase& observer) { onContractsChangeObservers.Remove(observer); }

    /// With a snapshot, as a rule from before the change.
    CEvent<Contract&, const CContractDataPrototype&> OnContractChanged;
    CEvent<const Contracts&> OnLeagueContractsRemoved;
    CEvent<Contract&, EPremiumContractChangeState> OnPremiumLeagueContractChange;

    CPlayerDataContractMiniEventsHelper MiniEvents;
    CPlayerDataContractsRegionCompleteness RegionCompleteness;

private:
    std::shared_ptr<Contract> MakeDecorator(const std::shared_ptr<CContractItem>& item, std::int64_t takenInAt) const;
    std::shared_ptr<Contract> HandleNewDecorator(const std::shared_ptr<CContractItem>& item, std::int64_t takenInAt);
    void ScheduleActivation(const Contract& contract);
    void CancelActivation(const std::string& contractId);
    bool AddNewContract(const CContractItemDto& newContract, const std::string& removedContractId);
    void AddNewContractsAfterDiscard(const CModifiedContracts& newContracts, const std::string& discardedContractId);
    bool IsNewContract(const CContractItemDto& record) const;
    void RemoveContract(std::shared_ptr<Contract> contract, EContractRemovalState removeState);

    void GrantRewards(const Contract& contract, const CRewardsParticleSource& sources);
    std::optional<std::string> AddNextStoryTask(const Contract& collected);
    void ApplyCollectResponse(const CHitCollectContractResponse& response, const Contract& collected);
    void PresentFinalVehicle(EVehicleId vehicle, const CHitCollectContractResponse& response);
    void ApplyDiscardResponse(const CHitDiscardContractResponse& response);
    void OnTutorialStateChanged(ETutorialState state);

    OrderedMap<std::string, std::shared_ptr<Contract>> contracts;
    OrderedMap<EContractType, Contracts> contractsByType;
    OrderedMap<std::string, TimerId> contractsScheduledForActivation;
    CObserverList<IContractsBase> onContractsChangeObservers;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CGameModeManager> gameModeManager;
    std::unique_ptr<CContractsAnalyticsManager> analyticsManager;
    std::unique_ptr<CPlayerDataContractsLeaguePremiumEnabled> leaguePremiumEnabled;
    std::unique_ptr<CPlayerDataContractsUnlockStoryController> unlockStoryContractController;
    /// The regions below these have no contract position left to open.
    ERegion casualContractsPositionsStartRegion = ERegion::None;
    ERegion vipContractsPositionsStartRegion = ERegion::None;
};

} // namespace tramvik
