#include "playerdata/city/PlayerDataCityManager.h"

#include <algorithm>
#include <limits>

#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityPromosManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/RoadString.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

namespace {

bool IsPlainRecyclingCenter(const CPlayerDataBuildingDecorator& building) {
    return building.Id() == ECityBuildingId::RecyclingCenter ||
           building.Id() == ECityBuildingId::RecyclingCenterPremium;
}

/// Whether the arrows of a building's menu may lead from `current` to `candidate`.
bool IsValidNeighbour(const CPlayerDataBuildingDecorator& current, const CPlayerDataBuildingDecorator& candidate) {
    const bool isWorkshop = candidate.Id() == ECityBuildingId::Workshop;
    if ((candidate.IsMaxedOut() && !isWorkshop) || candidate.Id() == ECityBuildingId::Warehouse ||
        candidate.IsInStash() || !candidate.IsConnectedToHighway()) {
        return false;
    }
    if (IsPlainRecyclingCenter(current)) {
        return IsPlainRecyclingCenter(candidate);
    }
    return current.Id() == ECityBuildingId::Workshop ? isWorkshop : candidate.Type() == current.Type();
}

} // namespace

CPlayerDataCityManager::CPlayerDataCityManager(std::shared_ptr<CPlayerDataCity> part)
    : CPlayerDataManagerBase(std::move(part)) {}

CPlayerDataCityManager::~CPlayerDataCityManager() = default;

void CPlayerDataCityManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CPlayerDataCityManager::Initialize() {
    PromosManager = std::make_unique<CPlayerDataCityPromosManager>(data->CityPromos, facade->Store, facade->Offerwall);
    DailyBuildings = std::make_unique<CPlayerDataDailyBuildingsHandler>(data, *facade, *modifiedDataHandler);
    CityHall = std::make_unique<CPlayerDataCityHallHandler>(data, *facade, *modifiedDataHandler);
    const auto& records = data->Buildings.Collection;
    std::for_each(records.rbegin(), records.rend(), [&](const auto& record) { Register(record); });
    RefreshCityData(NoBuilding, true);
    CityHall->UpdateCityHallCoinState();
}

void CPlayerDataCityManager::Dispose() {
    for (const auto& building : BuildingsList) {
        building->Dispose();
    }
    BuildingsList.clear();
    buildingsDict = {};
    for (CEventBase* event : std::initializer_list<CEventBase*>{
             &OnPollutionChange, &OnPopulationChange, &OnHighwayConnectionChangeData,
             &OnHighwayConnectionChangeRealtime, &OnCityLoaded, &OnBuildingStashChange, &OnBuildingUpgradeStateChange,
             &OnBuildingLevelUpClaim, &OnBuildingAdded, &OnBuildingAddedToStash, &OnUnseenStashChanged}) {
        event->RemoveAllListeners();
    }
    if (CityHall) {
        CityHall->OnCoinStateChange.RemoveAllListeners();
    }
}

CPlayerDataBuildingDecorator& CPlayerDataCityManager::Register(std::shared_ptr<CPlayerDataCityBuilding> building) {
    const auto decorator = std::make_shared<Building>(std::move(building), facade->PlayerDataTimer->Timer(), *this);
    BuildingsList.push_back(decorator);
    AddUnique(buildingsDict, decorator->Uid(), decorator);
    decorator->OnUpgradeStatusChanged.AddListener(
        Bind(this, [this](Building& changed) { OnBuildingUpgradeStateChange.Invoke(changed); }));
    return *decorator;
}

int CPlayerDataCityManager::CurrentPlayerLevel() const {
    return facade->Progress->Level();
}

bool CPlayerDataCityManager::IsCityAvailable() const {
    return facade->Progress->TutorialStateCityBuilding() == ETutorialStateCityBuilding::Done;
}

void CPlayerDataCityManager::FinishCityLoading() {
    IsCityLoaded = true;
    OnCityLoaded.Invoke();
}

CPlayerDataCityBuilding& CPlayerDataCityManager::AddBuilding(ECityBuildingId id, int seed, RectTransform* source,
                                                             std::int64_t overrideTime) {
    const auto building = std::make_shared<CPlayerDataCityBuilding>(
        SInt2(), EBuildingRotation::_0, id, ECityBuildingVariant::A, CServerData::GetNewGuidInt(seed), /*level*/ 1,
        std::nullopt, CurrentPlayerLevel(), /*isInStash*/ true, /*isConnectedToHighway*/ false, overrideTime);
    AddBuilding(building, overrideTime);
    OnBuildingAddedToStash.Invoke(id, source);
    return *building;
}

int CPlayerDataCityManager::GetBuildingPriceHc(const CConfigStaticCityBuildingItem& building) {
    const auto variant = CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::EventBuildingPriceAB);
    return CConfigStaticCityBuildings::GetHardPrice(building, variant->IntValue);
}

void CPlayerDataCityManager::RequestBuild(std::shared_ptr<CPlayerDataCityBuilding> building,
                                          const std::string& offerGuid, RectTransform* spendMoneyPosition) {
    const auto& config = CConfigStatic::CityBuildings().RequireBuilding(building->CityBuildingId);
    PayForNewBuilding(config, spendMoneyPosition);
    AddBuilding(building);

    const SInt2 position = building->Position2D.LocalValue;
    const EBuildingRotation rotation = building->RotationY.LocalValue;
    if (offerGuid.empty()) {
        CServerHitsExtensions::SendHit(
            CBuildBuildingRequest(position, rotation, config.Id, building->CityBuildingVariantId, building->BuildingId),
            Bind(this, [this](CBuildBuildingResponse& response) { OnBuilt(response); }));
        return;
    }
    DailyBuildings->ClaimDailyBuilding(offerGuid);
    const auto onClaimed = [this, &config](CHitClaimDailyBuildingResponse& response) {
        DailyBuildings->ReplaceDailyBuildingOffer(*response.ModifiedBuilding);
        OnBuilt(response);
        CAnalytics::BuyDailyBuildingPremiumOffer(config.Id, GetBuildingPriceHc(config), config.Type);
    };
    CServerHitsExtensions::SendHit(CHitClaimDailyBuildingRequest(offerGuid, position, rotation, config.Id,
                                                                 building->CityBuildingVariantId, building->BuildingId),
                                   Bind(this, onClaimed));
}

void CPlayerDataCityManager::PayForNewBuilding(const CConfigStaticCityBuildingItem& config,
                                               RectTransform* spendMoneyPosition) {
    if (!IsCityAvailable()) {
        // Only the first building is free, whether or not the lesson led to it.
        facade->Progress->SetTutorialStateCityBuilding(ETutorialStateCityBuilding::Done);
        return;
    }
    for (const SCurrency price : {SCurrency{ECurrency::HardCurrency, GetBuildingPriceHc(config)},
                                  SCurrency{ECurrency::SoftCurrency, config.Price.SoftCurrency}}) {
        if (price.Value > 0) {
            facade->Currency->SpendCurrency(price, spendMoneyPosition);
        }
    }
}

void CPlayerDataCityManager::OnBuilt(const CBuildBuildingResponse& response) {
    SetServerBuildingsCount(response.NewBuildingsCount);
    modifiedDataHandler->SyncData(response.ModifiedData);
}

void CPlayerDataCityManager::AddBuilding(std::shared_ptr<CPlayerDataCityBuilding> building, std::int64_t overrideTime) {
    const std::int64_t time = overrideTime == Now ? CBaseGameShortcut::EpochTime() : overrideTime;
    CityHall->RefreshCityHall(time);
    Building& added = Register(building);
    data->Buildings.Collection.push_back(building);
    if (added.IsInStash()) {
        ProcessBonusesEconomy(*building, time);
    } else {
        RefreshCityData(added.Uid());
    }

    if (added.Type() == ECityBuildingType::Economy) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::BuyBaseEconomyBuilding, 1);
    }
    if (added.Id() == ECityBuildingId::BuildingOffice) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::BuildConstructionOffice, 1);
    }
    CAnalytics::GetBuilding(added.Type(), added.Id());
    OnBuildingAdded.Invoke(added);
    if (added.IsInStash()) {
        facade->CustomFlags->SetInt(ECustomPlayerData::UnseenStashedBuildings, UnseenStashedBuildings() + 1);
        OnUnseenStashChanged.Invoke();
    }
}

void CPlayerDataCityManager::AddBuildingToStash(int uid) {
    Building& building = *GetBuilding(uid);
    CityHall->RefreshCityHall(CBaseGameShortcut::EpochTime());
    building.Building->UpdateData(SInt2(), EBuildingRotation::_0, /*isConnectedToHighway*/ false, /*isInStash*/ true,
                                  EPlayerDataType::Local);
    SendAndSync(*modifiedDataHandler, CMoveBuildingToStashRequest(uid));
    OnBuildingStashChange.Invoke(building);
    RefreshCityData(uid);
}

void CPlayerDataCityManager::MoveBuilding(int uid, SInt2 position, EBuildingRotation rotation,
                                          bool isConnectedToHighway) {
    Building& building = *GetBuilding(uid);
    CityHall->RefreshCityHall(CBaseGameShortcut::EpochTime());
    building.Building->UpdateData(position, rotation, isConnectedToHighway, /*isInStash*/ false,
                                  EPlayerDataType::Local);
    SendAndSync(*modifiedDataHandler, CMoveBuildingRequest(uid, position, rotation));
    RefreshCityData(uid);
}

void CPlayerDataCityManager::MoveBuildingFromStash(int uid, SInt2 position, EBuildingRotation rotation,
                                                   bool isConnectedToHighway) {
    Building& building = *GetBuilding(uid);
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    CityHall->RefreshCityHall(now);
    building.Building->UpdateData(position, rotation, isConnectedToHighway, /*isInStash*/ false,
                                  EPlayerDataType::Local);
    building.Building->RefreshBonuses(now, true);
    SendAndSync(*modifiedDataHandler, CMoveBuildingFromStashRequest(position, rotation, uid));
    OnBuildingStashChange.Invoke(building);
    RefreshCityData(uid);
}

void CPlayerDataCityManager::SetServerBuildingsCount(int count) {
    data->Buildings.ServerItemsCount = count;
}

void CPlayerDataCityManager::Sync(const CModifiedDataDto& modified, EPlayerDataType type) {
    for (const CModifiedBuildingItem& change : modified.Buildings) {
        if (const auto building = GetBuilding(change.Item.BuildingId)) {
            building->Building->UpdateData(change.Item, type);
        } else {
            AddBuilding(std::make_shared<CPlayerDataCityBuilding>(change.Item));
        }
    }
    if (!modified.Buildings.empty()) {
        SetServerBuildingsCount(modified.Buildings.front().TotalCollectionLength);
    }
}

const OrderedMap<SInt2, bool>& CPlayerDataCityManager::Roads() const {
    return data->Roads.Collection;
}

void CPlayerDataCityManager::UpdateLocalRoads(const std::string& created, const std::string& removed) {
    for (const SInt2 cell : ParseRoadString(created)) {
        data->Roads.Collection.TryAdd(cell, true);
    }
    for (const SInt2 cell : ParseRoadString(removed)) {
        data->Roads.Collection.Remove(cell);
    }
    const auto onChanged = [this](CHitCityRoadsChangeResponse& response) {
        UpdateServerRoads(response.Roads);
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitCityRoadsChangeRequest(removed, created), Bind(this, onChanged));
    RefreshCityData();
}

void CPlayerDataCityManager::UpdateServerRoads(const std::string& roads) {
    data->Roads.ServerItemsCount = CountOf(CPlayerDataCity::ConvertStringToRoads(roads));
}

bool CPlayerDataCityManager::IsBuildingSeen(ECityBuildingId id) const {
    return Contains(data->SeenBuildings.Collection, id);
}

void CPlayerDataCityManager::SetBuildingSeen(ECityBuildingId id) {
    if (IsBuildingSeen(id)) {
        return;
    }
    data->SeenBuildings.Collection.push_back(id);
    const auto onSeen = [this](CSetBuildingTypeSeenResponse& response) {
        data->SeenBuildings.ServerItemsCount = CountOf(response.SeenBuildings);
    };
    CServerHitsExtensions::SendHit(CSetBuildingTypeSeenRequest(id), Bind(this, onSeen));
}

int CPlayerDataCityManager::UnseenStashedBuildings() const {
    return std::max(0, facade->CustomFlags->GetValueInt(ECustomPlayerData::UnseenStashedBuildings));
}

void CPlayerDataCityManager::StashSeen() {
    if (UnseenStashedBuildings() != 0) {
        facade->CustomFlags->SetInt(ECustomPlayerData::UnseenStashedBuildings, 0);
    }
    OnUnseenStashChanged.Invoke();
}

Nullable<CPlayerDataBuildingDecorator>
CPlayerDataCityManager::FindBuilding(FunctionRef<bool(const Building&)> matches) const {
    return FindItem(BuildingsList, matches);
}

int CPlayerDataCityManager::CountBuildings(FunctionRef<bool(const Building&)> matches) const {
    return static_cast<int>(
        std::ranges::count_if(BuildingsList, [&](const auto& building) { return matches(*building); }));
}

Nullable<CPlayerDataBuildingDecorator> CPlayerDataCityManager::GetBuilding(ECityBuildingId id) const {
    return FindBuilding([&](const Building& building) { return building.Id() == id; });
}

int CPlayerDataCityManager::GetBuildingCount(ECityBuildingId id) const {
    return CountBuildings([&](const Building& building) { return building.Id() == id; });
}

int CPlayerDataCityManager::GetBuildingCount(ECityBuildingType type) const {
    return CountBuildings([&](const Building& building) { return building.Type() == type; });
}

CPlayerDataCityManager::Buildings CPlayerDataCityManager::GetBuildingsById(ECityBuildingId id) const {
    Buildings copies = BuildingsList;
    std::erase_if(copies, [&](const auto& building) { return building->Id() != id; });
    return copies;
}

std::vector<ECityBuildingId> CPlayerDataCityManager::GetAllBuildingIds() const {
    return data->GetAllBuildingIds();
}

int CPlayerDataCityManager::GetUpgradedBuildingsCount(ECityBuildingType type, int minLevel) const {
    return CountBuildings(
        [&](const Building& building) { return building.Type() == type && building.Level() >= minLevel; });
}

Nullable<CPlayerDataBuildingDecorator>
CPlayerDataCityManager::TryGetBuildingNotInStash(ECityBuildingId id, bool shouldBeConnectedToHighway,
                                                 bool shouldNotBypassUpgradeProcess) const {
    const auto qualified = FindBuilding([&](const Building& building) {
        return building.Id() == id && !building.IsInStash() &&
               (!shouldBeConnectedToHighway || building.IsConnectedToHighway()) &&
               !(shouldNotBypassUpgradeProcess && building.IsUpgradeRunning());
    });
    return qualified ? qualified : GetBuilding(id);
}

bool CPlayerDataCityManager::IsBuildingFullyMaxedOut(ECityBuildingId id) const {
    const CConfigStaticCityBuildingsLevel& limits = CConfigStatic::CityBuildingsLevel();
    return limits.GetNextLevelForBuilding(id, CurrentPlayerLevel()) == std::numeric_limits<int>::max() &&
           GetBuildingCount(id) >= limits.GetBuildingCountOnLevel(id, CurrentPlayerLevel());
}

Nullable<CPlayerDataBuildingDecorator> CPlayerDataCityManager::GetNextBuilding(int uid) const {
    return FindNeighbour(uid, 1);
}

Nullable<CPlayerDataBuildingDecorator> CPlayerDataCityManager::GetPreviousBuilding(int uid) const {
    return FindNeighbour(uid, -1);
}

Nullable<CPlayerDataBuildingDecorator> CPlayerDataCityManager::FindNeighbour(int uid, int step) const {
    const auto current = GetBuilding(uid);
    if (!current) {
        return nullptr;
    }
    const int count = CountOf(BuildingsList);
    const int start = IndexOf(BuildingsList, current);
    for (int distance = 1; distance < count; ++distance) {
        const auto& candidate = BuildingsList[(start + step * distance + count) % count];
        if (IsValidNeighbour(*current, *candidate)) {
            return candidate;
        }
    }
    return nullptr;
}

} // namespace tramvik
