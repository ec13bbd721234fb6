#include "config/buildings/ConfigStaticCityBuildings.h"

#include "config/ConfigLog.h"
#include "config/TableLookup.h"
#include "config/design/GameDesignKpi.h"
#include "config/game/ConfigStaticGame.h"
#include "config/rewards/CurrencyReward.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

struct STransportHub {
    ECityBuildingId Building;
    ETransportType Type;
    SInt2 Position;
};

// clang-format off
constexpr STransportHub TransportHubs[] = {
    {ECityBuildingId::AirPort,         ETransportType::Air,  {-12, -47}},
    {ECityBuildingId::Seaport,         ETransportType::Sea,  { 11, -50}},
    {ECityBuildingId::TrainStation,    ETransportType::Rail, {-20, -33}},
    {ECityBuildingId::TransferStation, ETransportType::Road, {  7, -37}},
};

constexpr SCurrencyReward PossibleMaxLevelAchievedRewards[] = {
    {ECurrency::SoftCurrency,   {69, 128}},
    {ECurrency::HardCurrency,   { 2,   4}},
    {ECurrency::CommonScrew,    {20,  20}},
    {ECurrency::UncommonScrew,  { 7,  13}},
    {ECurrency::RareScrew,      { 3,   6}},
    {ECurrency::EpicScrew,      { 2,   4}},
    {ECurrency::LegendaryScrew, { 1,   1}},
    {ECurrency::SoftKey,        { 8,  12}},
    {ECurrency::TransportToken, {23,  28}},
};
// clang-format on

/// A player's first claims past the top level are not drawn.
constexpr int FirstMaxLevelAchievedClaims = 4;
constexpr SCurrency FirstMaxLevelAchievedReward{ECurrency::HardCurrency, 6};

} // namespace

CConfigStaticCityBuildings::CConfigStaticCityBuildings() {
    AddStarterBuildings();
    AddEventBuildings();
    AddOfferBuildings();
    AddLandmarks();
    AddServiceBuildings();
    AddGiftBuildings();
    for (const CConfigStaticCityBuildingItem& building : cityBuildings) {
        buildingsById.emplace(building.Id, &building);
    }
}

void CConfigStaticCityBuildings::AddBuildings(std::initializer_list<CConfigStaticCityBuildingItem> rows) {
    cityBuildings.insert(cityBuildings.end(), rows);
}

const CConfigStaticCityBuildingItem* CConfigStaticCityBuildings::GetBuilding(ECityBuildingId buildingId) const {
    const auto found = buildingsById.find(buildingId);
    return found == buildingsById.end() ? nullptr : found->second;
}

const CConfigStaticCityBuildingItem& CConfigStaticCityBuildings::RequireBuilding(ECityBuildingId buildingId) const {
    return RequireRow(GetBuilding(buildingId), buildingId);
}

int CConfigStaticCityBuildings::GetRewardTotal(ECityBuildingId buildingId, int level, EBuildingReward reward) const {
    const auto* entry = RequireBuilding(buildingId).GetUpgradeConfigForLevel(level);
    if (!entry) {
        throw Exception(Format("{0} has no level {1}", buildingId, level));
    }
    return entry->GetReward(reward).TotalValueOnLevel;
}

int CConfigStaticCityBuildings::GetHardPrice(const CConfigStaticCityBuildingItem& building,
                                             int eventBuildingPriceVariant) {
    const auto& prices = LiveEventPremiumBuildingOfferPriceVariants;
    const bool hasPrice = eventBuildingPriceVariant >= 0 && eventBuildingPriceVariant < CountOf(prices);
    return hasPrice && building.LiveEvent != ELiveEvent::None ? prices[eventBuildingPriceVariant]
                                                              : building.Price.HardCurrency;
}

SInt2 CConfigStaticCityBuildings::GetVehicleBuildingPosition(ECityBuildingId buildingId) {
    const auto* hub = FindRow(TransportHubs, &STransportHub::Building, buildingId);
    return hub ? hub->Position : SInt2();
}

ETransportType CConfigStaticCityBuildings::GetTransportType(ECityBuildingId buildingId) {
    const auto* hub = FindRow(TransportHubs, &STransportHub::Building, buildingId);
    return hub ? hub->Type : ETransportType::None;
}

ECityBuildingId CConfigStaticCityBuildings::GetBuildingId(ETransportType vehicleType) {
    const auto* hub = FindRow(TransportHubs, &STransportHub::Type, vehicleType);
    return hub ? hub->Building : ECityBuildingId::None;
}

EBuildingReward CConfigStaticCityBuildings::GetBoostBaseEffect(EBuildingReward boost) {
    switch (boost) {
    case EBuildingReward::Population:
        return EBuildingReward::BoostPopulation;
    case EBuildingReward::BoostPopulation:
        return EBuildingReward::Population;
    case EBuildingReward::PostalPackage:
        return EBuildingReward::BoostPostalPackages;
    case EBuildingReward::BoostPostalPackages:
        return EBuildingReward::PostalPackage;
    default:
        return EBuildingReward::None;
    }
}

int CConfigStaticCityBuildings::SpeedupPrice(int seconds) {
    return CConfigStaticGame::SpeedupPriceSegmentGlobal(seconds);
}

SCurrency CConfigStaticCityBuildings::GetMaxLevelAchievedReward(int buildingGuid,
                                                                int claimedMaxLevelAchievedRewardsCount,
                                                                ERegion region) const {
    if (claimedMaxLevelAchievedRewardsCount < FirstMaxLevelAchievedClaims) {
        return FirstMaxLevelAchievedReward;
    }
    Random random(buildingGuid);
    const SCurrencyReward& reward =
        PossibleMaxLevelAchievedRewards[random.Next(0, CountOf(PossibleMaxLevelAchievedRewards))];
    const SMinMax amount = reward.GetCurrency(region, false);
    return {reward.currency, random.Next(amount.min, amount.max)};
}

int CConfigStaticCityBuildings::GetSupportBuildingBonusPackages(SBuildingOnLevel support,
                                                                std::span<const SBuildingOnLevel> affected) const {
    int packages = 0;
    for (const auto [id, level] : affected) {
        if (RequireBuilding(id).Type == ECityBuildingType::Economy) {
            packages += GetRewardTotal(id, level, EBuildingReward::PostalPackage);
        }
    }
    return packages * GetRewardTotal(support.Id, support.Level, EBuildingReward::BoostPostalPackages) / 100;
}

int CConfigStaticCityBuildings::GetSupportBuildingBonusPopulation(SBuildingOnLevel support,
                                                                  std::span<const SBuildingOnLevel> affected) const {
    // The detour over 1 leaves some shares just short: 20 % of 100 is 19.
    const int percent = GetRewardTotal(support.Id, support.Level, EBuildingReward::BoostPopulation);
    const double share = CMath::Round(percent / 100.0 + 1.0, 2) - 1.0;
    int bonus = 0;
    for (const auto [id, level] : affected) {
        bonus += CMath::FloorToInt(share * GetRewardTotal(id, level, EBuildingReward::Population));
    }
    return bonus;
}

CConfigStaticCityBuildings::SSupportBuildingData
CConfigStaticCityBuildings::GetKpiForSupportBuilding(const CConfigStaticCityBuildingItem& supportBuilding) const {
    const CConfigStaticCityBuildingUpgradeItem& top = supportBuilding.BuildingUpgradeItems.back();
    const int range = top.GetReward(EBuildingReward::BoostAreaRange).TotalValueOnLevel;
    const float bonus = static_cast<float>(top.GetReward(EBuildingReward::BoostPopulation).TotalValueOnLevel) / 100.0f;
    const SInt2 size = supportBuilding.Size;
    const int boostedFields = (size.x + 2 * range) * (size.y + 2 * range) - size.x * size.y;
    return {supportBuilding.Id, CGameDesignKpi::GetKpiSupportBuilding(boostedFields, bonus), size, bonus, range,
            boostedFields};
}

void CConfigStaticCityBuildings::CheckSupportBuildingsKpi() const {
    std::vector<SSupportBuildingData> lines;
    for (const CConfigStaticCityBuildingItem& building : cityBuildings) {
        if (building.Type == ECityBuildingType::Support) {
            lines.push_back(GetKpiForSupportBuilding(building));
        }
    }
    std::ranges::stable_sort(lines, {}, &SSupportBuildingData::Kpi);

    LogConfigReport("==========Support Buildings By KPI==========");
    for (const SSupportBuildingData& line : lines) {
        LogConfigReport("KPI: {0}: {1} -- Size({2}x{3}), Bonus({4}%), BoostArea({5}x{5}), BoostedFields({6})", line.Id,
                        CMath::Round(line.Kpi, 2), line.BuildingSize.x, line.BuildingSize.y,
                        CMath::RoundToInt(line.BoostBonus * 100.0f), line.BoostArea, line.BoostedFields);
    }
    LogConfigReport("============================================");
}

} // namespace tramvik
