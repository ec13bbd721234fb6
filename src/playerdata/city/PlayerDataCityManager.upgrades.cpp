#include "playerdata/city/PlayerDataCityManager.h"

#include <algorithm>
#include <tuple>

#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingRequirements.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/city/BuildingHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

/// How many buildings deep one upgrade may wait for others.
constexpr int MaxRequirementDepth = 3;

/// Throws for a building at its top level.
const CConfigStaticCityBuildingUpgradeItem& UpgradeRow(const CConfigStaticCityBuildingItem& building, int level) {
    const auto* row = building.GetUpgradeConfigForLevel(level);
    if (!row) {
        throw Exception(Format("{0} has no level {1}", building.Id, level));
    }
    return *row;
}

const CCityBuildingRequirements& NextRequirements(const CPlayerDataBuildingDecorator& building) {
    return UpgradeRow(building.ServerCfg(), building.Level() + 1).Requirements;
}

bool MeetsPlayerLevel(const CCityBuildingRequirements& requirements, int playerLevel) {
    return std::ranges::all_of(requirements.levels,
                               [&](const auto& level) { return playerLevel >= level.RequiredValue; });
}

SCurrency UpgradeSpeedupPrice(std::int64_t seconds) {
    return {ECurrency::HardCurrency, CConfigStaticCityBuildings::SpeedupPrice(static_cast<int>(seconds))};
}

} // namespace

int CPlayerDataCityManager::GetCurrentlyUpgradingBuildingsCount() const {
    return CountBuildings(
        [](const Building& building) { return building.Building->UpgradeCompleteTime.LocalValue > 0; });
}

int CPlayerDataCityManager::GetCurrentlyRunningBuildingUpgrades() const {
    return CountBuildings([](const Building& building) { return building.IsUpgradeRunning(); });
}

int CPlayerDataCityManager::GetMaxActiveBuilders() const {
    const auto office = GetBuilding(ECityBuildingId::BuildingOffice);
    if (!office || office->IsInStash() || !office->IsConnectedToHighway()) {
        return CConfigStaticCityBuildings::MinNumberOfBuilders;
    }
    return office->GetRewardValue(EBuildingReward::MaxBuildingsInConstruction) +
           facade->WeekendMiniEvents->GetEventBonus<int>(EWeekendEventBonus::HigherBuildingsInConstructionLimit)
               .value_or(0);
}

bool CPlayerDataCityManager::IsMaxBuilderLimitReached() const {
    return GetCurrentlyUpgradingBuildingsCount() >= GetMaxActiveBuilders();
}

int CPlayerDataCityManager::GetUpgradeTime(ECityBuildingId id, int level) const {
    const int seconds = UpgradeRow(CConfigStatic::CityBuildings().RequireBuilding(id), level).BuildingTime;
    const std::optional<float> bonus =
        facade->WeekendMiniEvents->GetEventBonus<float>(EWeekendEventBonus::FasterBuildingUpgrade);
    return bonus ? CMath::FloorToInt(*bonus * static_cast<float>(seconds)) : seconds;
}

bool CPlayerDataCityManager::IsBuildingOnMaxLevel(const Building& building, bool includeInProgressToReachMaxLevel) {
    return building.IsMaxedOut() ||
           (includeInProgressToReachMaxLevel && building.Building->UpgradeCompleteTime.LocalValue.has_value());
}

std::vector<SMaterial> CPlayerDataCityManager::GetUpgradeMaterials(const Building& building) {
    if (building.IsMaxedOut()) {
        return {};
    }
    const int playerLevel = building.Building->PlayerLevelWhileBuildingUpgradeBecomesAvailable.LocalValue;
    return NextRequirements(building).DrawMaterials({building.Uid(), playerLevel, building.Level() + 1});
}

bool CPlayerDataCityManager::HaveMaterialsForBuildingUpgrade(const Building& building, bool specialItemsOnly) const {
    return std::ranges::all_of(GetUpgradeMaterials(building), [&](SMaterial material) {
        return facade->Materials->HaveMaterial(material) ||
               (specialItemsOnly && !CConfigStatic::Materials().IsMaterialSpecialItemType(material.Id));
    });
}

bool CPlayerDataCityManager::CanUpgradeBuilding(int uid, bool isSpeedup) const {
    const auto building = GetBuilding(uid);
    if (!building || IsBuildingOnMaxLevel(*building, true) || IsMaxBuilderLimitReached()) {
        return false;
    }
    if (isSpeedup &&
        !facade->Currency->HaveCurrency(UpgradeSpeedupPrice(GetUpgradeTime(building->Id(), building->Level() + 1)))) {
        return false;
    }
    const CCityBuildingRequirements& requirements = NextRequirements(*building);
    const auto canPay = [&](const CCityBuildingUpgradeCurrency& price) {
        return facade->Currency->HaveCurrency({price.Id, price.RequiredValue});
    };
    const auto isBuilt = [&](const CCityBuildingUpgradeCurrencyBuilding& needed) {
        const auto other = GetBuilding(needed.RequiredBuilding);
        return other && other->Level() >= needed.RequiredValue;
    };
    return std::ranges::all_of(requirements.currencies, canPay) && HaveMaterialsForBuildingUpgrade(*building, false) &&
           std::ranges::all_of(requirements.buildings, isBuilt) && MeetsPlayerLevel(requirements, CurrentPlayerLevel());
}

bool CPlayerDataCityManager::CanUpgradeBuildingOnLevel(int uid, int depth) const {
    const auto building = GetBuilding(uid);
    if (depth > MaxRequirementDepth || !building || building->IsMaxedOut()) {
        return false;
    }
    const CCityBuildingRequirements& requirements = NextRequirements(*building);
    const auto canBeBuilt = [&](const CCityBuildingUpgradeCurrencyBuilding& needed) {
        const auto other = GetBuilding(needed.RequiredBuilding);
        return other && (other->Level() >= needed.RequiredValue || CanUpgradeBuildingOnLevel(other->Uid(), depth + 1));
    };
    return std::ranges::all_of(requirements.buildings, canBeBuilt) &&
           MeetsPlayerLevel(requirements, CurrentPlayerLevel());
}

bool CPlayerDataCityManager::UpgradeBuilding(int uid, bool isSpeedup, RectTransform* spendMoneyPosition) {
    if (!CanUpgradeBuilding(uid, isSpeedup)) {
        return false;
    }
    Building& building = *GetBuilding(uid);
    for (const auto& [currency, amount] : NextRequirements(building).currencies) {
        facade->Currency->SpendCurrency(currency, amount, spendMoneyPosition);
    }
    const std::vector<SMaterial> materials = GetUpgradeMaterials(building);
    for (const SMaterial& material : materials) {
        facade->Materials->AddMaterial(material.Id, -material.Value);
    }
    const int targetLevel = building.Level() + 1;
    CAnalytics::UpgradeBuilding(building.Type(), materials, targetLevel, building.Id());

    const int seconds = GetUpgradeTime(building.Id(), targetLevel);
    if (isSpeedup) {
        FinishUpgradeNow(building, UpgradeSpeedupPrice(seconds).Value, spendMoneyPosition);
    } else {
        building.StartUpgrade(seconds);
    }
    ProcessBonusesEconomy(*building.Building, CBaseGameShortcut::EpochTime());
    SendAndSync(*modifiedDataHandler, CUpgradeBuildingRequest(uid, isSpeedup));
    return true;
}

bool CPlayerDataCityManager::SpeedupUpgradeBuilding(int uid, RectTransform* spendMoneyPosition) {
    Building& building = *GetBuilding(uid);
    if (!building.IsUpgradeRunning()) {
        return false;
    }
    const SCurrency price = UpgradeSpeedupPrice(building.BuildingUpgradeSecondsLeft());
    if (!facade->Currency->HaveCurrency(price)) {
        return false;
    }
    FinishUpgradeNow(building, price.Value, spendMoneyPosition);
    ProcessBonusesEconomy(*building.Building, CBaseGameShortcut::EpochTime());
    SendAndSync(*modifiedDataHandler, CSpeedupUpgradeBuildingRequest(uid, CBaseGameShortcut::EpochTime()));
    return true;
}

void CPlayerDataCityManager::FinishUpgradeNow(Building& building, int price, RectTransform* spendMoneyPosition) {
    facade->Currency->SpendCurrency(ECurrency::HardCurrency, price, spendMoneyPosition);
    building.StartUpgrade(0);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::UseAnySpeedup, 1);
}

void CPlayerDataCityManager::ClaimBuildingUpgrade(int uid, RectTransform* particleSource) {
    Building& building = *GetBuilding(uid);
    if (!building.IsReadyForLevelUp()) {
        return;
    }
    CityHall->RefreshCityHall(CBaseGameShortcut::EpochTime());
    building.DoLevelUp();
    OnBuildingLevelUpClaim.Invoke(building);
    CountClaimedUpgrade(building, particleSource);
    if (building.IsMaxedOut()) {
        GrantMaxLevelReward(uid, particleSource);
    }

    const auto onClaimed = [this](CHitClaimBuildingUpgradeResponse& response) {
        facade->Progress->SetAllBuildingUpgradesCount(response.AllBuildingUpgradesCount, EPlayerDataType::Remote);
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
    };
    CServerHitsExtensions::SendHit(CHitClaimBuildingUpgradeRequest(uid), Bind(this, onClaimed));
    RefreshCityData(uid);
}

void CPlayerDataCityManager::CountClaimedUpgrade(const Building& building, RectTransform* particleSource) {
    facade->Progress->SetAllBuildingUpgradesCount(facade->Progress->AllBuildingUpgradesCount() + 1,
                                                  EPlayerDataType::Local);
    if (building.Type() == ECityBuildingType::Economy || building.Type() == ECityBuildingType::Support) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::UpgradeAnyEconomyOrSupportBuilding, 1);
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::UpgradeAnyEconomyOrSupportBuilding, 1);
    } else if (building.Type() == ECityBuildingType::Vehicle) {
        facade->StoryProgression->UpdateSpecialTasks();
    }
    facade->WeekendMiniEvents->TryAddLeaderboardPoints(EWeekendEventId::CityEvent, particleSource, 0);
}

void CPlayerDataCityManager::GrantMaxLevelReward(int uid, RectTransform* particleSource) {
    const int claimed = data->BuildingsMaxLevelUpgradeClaimed.LocalValue;
    const SCurrency reward =
        CConfigStatic::CityBuildings().GetMaxLevelAchievedReward(uid, claimed, facade->Progress->LastRegionSeen());
    facade->Currency->AddCurrencyAmount(reward, particleSource);
    data->BuildingsMaxLevelUpgradeClaimed.UpdateValue(claimed + 1, EPlayerDataType::All);
}

bool CPlayerDataCityManager::TryBuyMaterialForUpgrade(int uid) {
    const Building& building = *GetBuilding(uid);
    if (IsBuildingOnMaxLevel(building, true)) {
        return false;
    }
    // A requirement that is short is bought whole, not topped up.
    std::vector<SMaterial> materials = GetUpgradeMaterials(building);
    std::erase_if(materials, [&](SMaterial material) { return facade->Materials->HaveMaterial(material); });
    std::vector<CCityBuildingUpgradeCurrency> coins = NextRequirements(building).currencies;
    std::erase_if(coins, [&](const auto& price) {
        return price.Id != ECurrency::SoftCurrency || facade->Currency->HaveCurrency({price.Id, price.RequiredValue});
    });

    int total = 0;
    for (const SMaterial& material : materials) {
        total += facade->Materials->GetMissingMaterialPrice(material.Id, material.Value, true);
    }
    for (const CCityBuildingUpgradeCurrency& price : coins) {
        total += CConfigStatic::Rewards().GetExchangeHardCurrencyPrice(price.RequiredValue,
                                                                       facade->Progress->HighestUnlockedRegion());
    }
    if (!facade->Currency->HaveCurrency({ECurrency::HardCurrency, total})) {
        CDebug::LogError("Not enough hard currency for what an upgrade lacks; nothing is bought");
        return false;
    }

    for (const CCityBuildingUpgradeCurrency& price : coins) {
        facade->Currency->DoHcToScCurrencyExchange(price.RequiredValue);
    }
    for (const SMaterial& material : materials) {
        facade->Materials->RequestBuyMaterialForHc(material.Id, material.Value, nullptr, /*forAd*/ false,
                                                   /*isDirectPurchase*/ true, nullptr);
    }
    return true;
}

bool CPlayerDataCityManager::IsAllowedBuildingType(ECityBuildingType type, const AllowedTypes& allowed) {
    return !allowed || Contains(*allowed, type);
}

Nullable<CPlayerDataBuildingDecorator> CPlayerDataCityManager::GetAnyBuildingInProgress() const {
    const auto isRunning = [](const Building& building) { return building.IsUpgradeRunning(); };
    const auto inReach = FindBuilding([&](const Building& building) {
        return isRunning(building) && !building.IsInStash() && building.IsConnectedToHighway();
    });
    return inReach ? inReach : FindBuilding(isRunning);
}

Nullable<CPlayerDataBuildingDecorator>
CPlayerDataCityManager::GetAnyBuildingReadyToClaimLevelUp(const AllowedTypes& allowed) const {
    return FindBuilding([&](const Building& building) {
        return building.IsReadyForLevelUp() && IsAllowedBuildingType(building.Type(), allowed) && !building.IsInStash();
    });
}

Nullable<CPlayerDataBuildingDecorator>
CPlayerDataCityManager::GetBuildingWithMissingMaterial(bool specialItemsOnly) const {
    return FindBuilding([&](const Building& building) {
        return !building.IsInStash() && building.IsConnectedToHighway() && !IsBuildingOnMaxLevel(building, true) &&
               !HaveMaterialsForBuildingUpgrade(building, specialItemsOnly);
    });
}

Nullable<CPlayerDataBuildingDecorator> CPlayerDataCityManager::GetBuildingNotInStash(ECityBuildingType type,
                                                                                     bool onlyReadyForUpgrade) const {
    const auto isIdle = [&](const Building& building) {
        return building.Type() == type && !building.IsInStash() && !building.IsUpgradeRunning() &&
               !building.IsReadyForLevelUp();
    };
    const auto ready = FindBuilding(
        [&](const Building& building) { return isIdle(building) && CanUpgradeBuilding(building.Uid(), false); });
    return ready || onlyReadyForUpgrade ? ready : FindBuilding(isIdle);
}

Nullable<CPlayerDataBuildingDecorator>
CPlayerDataCityManager::GetBuildingForUpgradeLeastUpgraded(const AllowedTypes& allowed) const {
    Nullable<Building> best;
    std::tuple<bool, bool, int> bestRank;
    for (const auto& building : BuildingsList) {
        if (building->IsUpgradeRunning() || building->IsMaxedOut() ||
            !IsAllowedBuildingType(building->Type(), allowed)) {
            continue;
        }
        const bool isOutOfUse = building->IsInStash() || !building->IsConnectedToHighway();
        const std::tuple rank(isOutOfUse, !CanUpgradeBuilding(building->Uid(), false), building->Level());
        if (!best || rank < bestRank) {
            best = building;
            bestRank = rank;
        }
    }
    return best;
}

} // namespace tramvik
