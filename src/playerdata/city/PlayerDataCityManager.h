#pragma once

#include "engine/events/Event.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/OrderedMap.h"
#include "platform/json/Nullable.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/BuildingRotation.h"
#include "protocol/values/Int2.h"
#include "protocol/values/MaterialAmount.h"
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataCity;
class CPlayerDataCityPromosManager;
class CPlayerDataManagerFacade;
class RectTransform;
struct CBuildBuildingResponse;
struct CConfigStaticCityBuildingItem;
struct CModifiedDataDto;

/// The city: its buildings and roads, their upgrades, and the population and mail that they yield.
///
/// An `ECityBuildingId` names a kind of building, a `uid` one copy.
class CPlayerDataCityManager final : public CPlayerDataManagerBase<CPlayerDataCity>, public Disposable {
public:
    using Building = CPlayerDataBuildingDecorator;
    using Buildings = std::vector<std::shared_ptr<Building>>;
    /// No list at all admits every type.
    using AllowedTypes = std::optional<std::vector<ECityBuildingType>>;

    static constexpr std::int64_t Now = -1;
    static constexpr int NoBuilding = -1;

    explicit CPlayerDataCityManager(std::shared_ptr<CPlayerDataCity> part);
    ~CPlayerDataCityManager() override;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);
    void Initialize() override;
    void Dispose() override;

    int CurrentPlayerLevel() const;
    /// Whether the city's tutorial is over.
    bool IsCityAvailable() const;
    void FinishCityLoading();

    /// A rewarded building goes to the stash; the server derives the same uid from the seed.
    CPlayerDataCityBuilding& AddBuilding(ECityBuildingId id, int seed, RectTransform* source,
                                         std::int64_t overrideTime = Now);
    /// In hard currency. What an event's buildings cost depends on the player.
    static int GetBuildingPriceHc(const CConfigStaticCityBuildingItem& building);
    /// Places a new building and pays for it. `offerGuid` names the daily offer that it comes from, if any.
    void RequestBuild(std::shared_ptr<CPlayerDataCityBuilding> building, const std::string& offerGuid = {},
                      RectTransform* spendMoneyPosition = nullptr);
    /// Only adds the record: it neither pays nor tells the server.
    void AddBuilding(std::shared_ptr<CPlayerDataCityBuilding> building, std::int64_t overrideTime = Now);
    void AddBuildingToStash(int uid);
    void MoveBuilding(int uid, SInt2 position, EBuildingRotation rotation, bool isConnectedToHighway);
    void MoveBuildingFromStash(int uid, SInt2 position, EBuildingRotation rotation, bool isConnectedToHighway);
    void SetServerBuildingsCount(int count);
    void Sync(const CModifiedDataDto& modified, EPlayerDataType type);

    const OrderedMap<SInt2, bool>& Roads() const;
    /// Both are road strings. Set the buildings' connections first.
    void UpdateLocalRoads(const std::string& created, const std::string& removed);
    void UpdateServerRoads(const std::string& roads);

    bool IsBuildingSeen(ECityBuildingId id) const;
    void SetBuildingSeen(ECityBuildingId id);
    int UnseenStashedBuildings() const;
    void StashSeen();

    Nullable<Building> GetBuilding(int uid) const { return buildingsDict.GetOr(uid); }
    /// The first copy.
    Nullable<Building> GetBuilding(ECityBuildingId id) const;
    bool HaveBuilding(ECityBuildingId id) const { return GetBuilding(id) != nullptr; }
    int GetBuildingCount(ECityBuildingId id) const;
    int GetBuildingCount(ECityBuildingType type) const;
    Buildings GetBuildingsById(ECityBuildingId id) const;
    std::vector<ECityBuildingId> GetAllBuildingIds() const;
    int GetUpgradedBuildingsCount(ECityBuildingType type, int minLevel) const;
    /// Falls back on any copy when none qualifies.
    Nullable<Building> TryGetBuildingNotInStash(ECityBuildingId id, bool shouldBeConnectedToHighway,
                                                bool shouldNotBypassUpgradeProcess) const;
    /// Whether the player owns every copy that any level allows.
    bool IsBuildingFullyMaxedOut(ECityBuildingId id) const;
    /// For the arrows of the building's menu.
    Nullable<Building> GetNextBuilding(int uid) const;
    Nullable<Building> GetPreviousBuilding(int uid) const;

    bool CanUpgradeBuilding(int uid, bool isSpeedup) const;
    /// Whether levels alone, the player's and those of other buildings, would let it rise in the end.
    bool CanUpgradeBuildingOnLevel(int uid) const { return CanUpgradeBuildingOnLevel(uid, 0); }
    static bool IsBuildingOnMaxLevel(const Building& building, bool includeInProgressToReachMaxLevel);
    /// What the next level asks for; nothing at the top level.
    static std::vector<SMaterial> GetUpgradeMaterials(const Building& building);
    bool HaveMaterialsForBuildingUpgrade(const Building& building, bool specialItemsOnly) const;
    /// The busy builders. One stays busy until the upgrade is claimed.
    int GetCurrentlyUpgradingBuildingsCount() const;
    int GetCurrentlyRunningBuildingUpgrades() const;
    int GetMaxActiveBuilders() const;
    bool IsMaxBuilderLimitReached() const;
    /// Seconds of the upgrade to that level.
    int GetUpgradeTime(ECityBuildingId id, int level) const;
    /// False, and nothing happens, when `CanUpgradeBuilding` says no.
    bool UpgradeBuilding(int uid, bool isSpeedup, RectTransform* spendMoneyPosition = nullptr);
    /// Finishes a running upgrade. False when there is none, or not enough money.
    bool SpeedupUpgradeBuilding(int uid, RectTransform* spendMoneyPosition = nullptr);
    void ClaimBuildingUpgrade(int uid, RectTransform* particleSource = nullptr);
    /// Buys all the coins and materials that the upgrade lacks, or nothing.
    bool TryBuyMaterialForUpgrade(int uid);

    static bool IsAllowedBuildingType(ECityBuildingType type, const AllowedTypes& allowed);
    /// One in the stash, or without a road, only when there is no other.
    Nullable<Building> GetAnyBuildingInProgress() const;
    Nullable<Building> GetAnyBuildingReadyToClaimLevelUp(const AllowedTypes& allowed = {}) const;
    Nullable<Building> GetBuildingWithMissingMaterial(bool specialItemsOnly) const;
    Nullable<Building> GetBuildingNotInStash(ECityBuildingType type, bool onlyReadyForUpgrade) const;
    Nullable<Building> GetBuildingForUpgradeLeastUpgraded(const AllowedTypes& allowed = {}) const;

    /// Recomputes population and pollution, after the bonuses of the building that changed.
    void RefreshCityData(int uid = NoBuilding, bool initial = false);
    void ProcessBuildingBonuses(CPlayerDataCityBuilding& building, std::int64_t time);
    void ProcessBonusesEconomy(CPlayerDataCityBuilding& target, std::int64_t time);
    void ProcessBonusesSupport(CPlayerDataCityBuilding& support, std::int64_t time);
    /// Whether two rectangles share a cell.
    static bool IsCollision(SInt2 origin, SInt2 originSize, SInt2 target, SInt2 targetSize);
    int GetTaxRate() const;
    int GetTotalMailGeneratedPerDay();
    void ClaimPackage(int uid, int count, RectTransform* source = nullptr);
    void ClaimPackages(const std::vector<int>& uids, const std::vector<int>& counts, RectTransform* source = nullptr);
    void ClaimPackagesAd(RectTransform* source = nullptr);
    void DebugCityPopulation();

    int Population = 0;
    double Pollution = 0;
    bool IsCityLoaded = false;
    /// The connection's buildings from last to first, then those added since.
    Buildings BuildingsList;

    CEvent<double> OnPollutionChange;
    CEvent<int> OnPopulationChange;
    /// The city scene raises these two: when road edits are committed, and while they are made.
    CEvent<> OnHighwayConnectionChangeData;
    CEvent<> OnHighwayConnectionChangeRealtime;
    CEvent<> OnCityLoaded;
    CEvent<Building&> OnBuildingStashChange;
    CEvent<Building&> OnBuildingUpgradeStateChange;
    CEvent<Building&> OnBuildingLevelUpClaim;
    CEvent<Building&> OnBuildingAdded;
    /// With the place that the reward flies from, which may be null.
    CEvent<ECityBuildingId, RectTransform*> OnBuildingAddedToStash;
    CEvent<> OnUnseenStashChanged;

    std::unique_ptr<CPlayerDataCityPromosManager> PromosManager;
    std::unique_ptr<CPlayerDataDailyBuildingsHandler> DailyBuildings;
    std::unique_ptr<CPlayerDataCityHallHandler> CityHall;

private:
    void PayForNewBuilding(const CConfigStaticCityBuildingItem& config, RectTransform* spendMoneyPosition);
    void OnBuilt(const CBuildBuildingResponse& response);
    Building& Register(std::shared_ptr<CPlayerDataCityBuilding> building);
    Nullable<Building> FindBuilding(FunctionRef<bool(const Building&)> matches) const;
    int CountBuildings(FunctionRef<bool(const Building&)> matches) const;
    Nullable<Building> FindNeighbour(int uid, int step) const;
    bool CanUpgradeBuildingOnLevel(int uid, int depth) const;
    void FinishUpgradeNow(Building& building, int price, RectTransform* spendMoneyPosition);
    void CountClaimedUpgrade(const Building& building, RectTransform* particleSource);
    void GrantMaxLevelReward(int uid, RectTransform* particleSource);

    OrderedMap<int, std::shared_ptr<Building>> buildingsDict;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
};

} // namespace tramvik
