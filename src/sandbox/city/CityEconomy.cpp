#include "sandbox/city/CityEconomy.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/city/CityYield.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/city/ConfigStaticCityPollution.h"
#include "engine/math/Math.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

const CConfigStaticCityBuildingUpgradeItem& LevelOf(const CPlayerDataBuildingDto& building) {
    return RequireRow(KindOf(building).GetUpgradeConfigForLevel(building.Level), building.Level);
}

bool IsWorking(const CPlayerDataBuildingDto& building) {
    return !building.IsInStash && building.IsConnectedToHighway;
}

SFootprint BoostAreaOf(const CPlayerDataBuildingDto& support, const CPlayerDataBuildingDto& standing) {
    return SFootprint::Of(standing).GrownBy(EffectOf(support, EBuildingReward::BoostAreaRange));
}

void ResetStrengths(CPlayerDataBuildingDto& building, std::int64_t time) {
    for (CBuildingBonusDataDto& bonus : building.Bonuses) {
        Accrue(bonus, EffectOf(building, bonus.BoostId), time);
        bonus.EffectStrength = building.IsInStash ? 0 : 1;
    }
}

void Boost(CPlayerDataBuildingDto& building, EBuildingReward boost, int percent) {
    const EBuildingReward effect = CConfigStaticCityBuildings::GetBoostBaseEffect(boost);
    if (auto* bonus = FindBy(building.Bonuses, &CBuildingBonusDataDto::BoostId, effect)) {
        bonus->EffectStrength = CMath::Round(1 + percent / 100.0, 2);
    }
}

double PollutionOf(const CPlayerDataCityDto& city) {
    using Rules = CConfigStaticCityPollution;
    double pollution = -Rules::BuildingsWithoutPollution * Rules::GeneratedPollution;
    for (const CPlayerDataBuildingDto& building : city.Buildings) {
        if (IsWorking(building)) {
            const bool pollutes = CConfigStatic::Pollution().IsGeneratingPollution(building.CityBuildingId);
            pollution +=
                (pollutes ? Rules::GeneratedPollution : 0) - EffectOf(building, EBuildingReward::PollutionDecrease);
        }
    }
    return std::max(0.0, pollution);
}

int DailyCoins(const CTurn& turn) {
    const CTransportUserInfoDto& state = turn.state;
    const auto* hall = FindBy(state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::CityHall);
    const int taxRate = CConfigStatic::CityBuildings().GetRewardTotal(ECityBuildingId::CityHall, hall ? hall->Level : 1,
                                                                      EBuildingReward::TaxRate);
    const auto upgraded = static_cast<int>(std::ranges::count_if(state.Vehicles.Vehicles, IsFullyUpgraded));
    return CConfigStatic::CityHall().ComputeCityHallReward(
        taxRate, Population(state.City), turn.Level(), upgraded,
        state.TransportPass.Data && state.TransportPass.Data->PremiumEnabled, PollutionOf(state.City),
        state.League ? state.League->CurrentLeague : ELeague::None);
}

} // namespace

CPlayerDataBuildingDto& RequireBuilding(CTurn& turn, int uid) {
    return RequireBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::BuildingId, uid, "building");
}

const CConfigStaticCityBuildingItem& KindOf(const CPlayerDataBuildingDto& building) {
    return CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId);
}

int EffectOf(const CPlayerDataBuildingDto& building, EBuildingReward effect) {
    return LevelOf(building).GetReward(effect).TotalValueOnLevel;
}

int Population(const CPlayerDataCityDto& city) {
    int population = 0;
    for (const CPlayerDataBuildingDto& building : city.Buildings) {
        const auto* bonus = FindBy(building.Bonuses, &CBuildingBonusDataDto::BoostId, EBuildingReward::Population);
        if (bonus && IsWorking(building)) {
            population += CMath::FloorToInt(bonus->EffectStrength * EffectOf(building, EBuildingReward::Population));
        }
    }
    return population;
}

bool IsHomeOrBooster(const CConfigStaticCityBuildingItem& kind) {
    return kind.Type == ECityBuildingType::Economy || kind.Type == ECityBuildingType::Support;
}

bool HasHomesToUpgrade(const CTurn& turn) {
    const std::vector<CPlayerDataBuildingDto>& owned = turn.state.City.Buildings;
    const CConfigStaticCityBuildingsLevel& allowed = CConfigStatic::CityBuildingsLevel();
    return std::ranges::any_of(owned,
                               [](const CPlayerDataBuildingDto& building) {
                                   const CConfigStaticCityBuildingItem& kind = KindOf(building);
                                   return IsHomeOrBooster(kind) && building.Level < kind.MaxLevel();
                               }) ||
           std::ranges::any_of(allowed.GetAll(), [&](const auto& row) {
               // Those that are allowed from the start come from events and offers.
               return row.UnlockLevel() != CConfigStaticCityBuildingsLevel::FromTheStart &&
                      IsHomeOrBooster(CConfigStatic::CityBuildings().RequireBuilding(row.Building)) &&
                      std::ranges::count(owned, row.Building, &CPlayerDataBuildingDto::CityBuildingId) <
                          allowed.GetBuildingCountOnLevel(row.Building, turn.Level());
           });
}

CPlayerDataBuildingDto MakeBuilding(const CTurn& turn, ECityBuildingId id, int uid) {
    CPlayerDataBuildingDto building{.CityBuildingId = id,
                                    .CityBuildingVariantId = ECityBuildingVariant::A,
                                    .BuildingId = uid,
                                    .Level = 1,
                                    .PlayerLevelWhileBuildingUpgradeBecomesAvailable = turn.Level(),
                                    .UpgradeCompleteTime = NoUpgrade,
                                    .IsInStash = true};
    for (const EBuildingReward effect : {EBuildingReward::Population, EBuildingReward::PostalPackage}) {
        if (LevelOf(building).HasReward(effect)) {
            building.Bonuses.push_back({.BoostId = effect, .LastChangeTime = turn.Time()});
        }
    }
    return building;
}

void AddBuilding(CTurn& turn, const CPlayerDataBuildingDto& building) {
    std::vector<CPlayerDataBuildingDto>& buildings = turn.state.City.Buildings;
    Require(!FindBy(buildings, &CPlayerDataBuildingDto::BuildingId, building.BuildingId), "building id {0} is taken",
            building.BuildingId);
    RefreshCityHall(turn);
    const int population = Population(turn.state.City);
    buildings.push_back(building);
    if (!building.IsInStash) {
        RefreshBoostsAround(turn, buildings.back(), building);
    }
    if (KindOf(building).Type == ECityBuildingType::Economy) {
        AdvanceStory(turn, EStoryProgressionRequirement::BuyBaseEconomyBuilding);
    }
    ReportPopulation(turn, population);
}

void GiveBuilding(CTurn& turn, ECityBuildingId id, int seed) {
    AddBuilding(turn,
                MakeBuilding(turn, id, CServerData::GetNewGuidInt(seed < 0 ? std::nullopt : std::optional(seed))));
}

void Accrue(CBuildingBonusDataDto& bonus, int basePerDay, std::int64_t time) {
    const auto [amount, seconds] = CCityYield::GoodsOf(time - bonus.LastChangeTime, bonus.EffectStrength * basePerDay);
    bonus.CurrentRewardValue = WrapAdd(bonus.CurrentRewardValue, amount);
    bonus.LastChangeTime += seconds;
}

void RefreshBoosts(CTurn& turn, CPlayerDataBuildingDto& building) {
    if (KindOf(building).Type == ECityBuildingType::Vehicle) {
        return;
    }
    ResetStrengths(building, turn.Time());
    if (!building.IsConnectedToHighway) {
        return;
    }
    const SFootprint footprint = SFootprint::Of(building);
    std::map<EBuildingReward, int> percents;
    for (const CPlayerDataBuildingDto& other : turn.state.City.Buildings) {
        if (IsWorking(other) && KindOf(other).Type == ECityBuildingType::Support &&
            BoostAreaOf(other, other).Overlaps(footprint)) {
            for (const EBuildingReward boost : CConfigStaticCityBuildings::AllBoosts) {
                percents[boost] += EffectOf(other, boost);
            }
        }
    }
    for (const auto& [boost, percent] : percents) {
        Boost(building, boost, percent);
    }
}

void RefreshBoostsAround(CTurn& turn, CPlayerDataBuildingDto& building, const CPlayerDataBuildingDto& earlier) {
    if (KindOf(building).Type == ECityBuildingType::Support) {
        const SFootprint area = BoostAreaOf(building, building);
        const SFootprint earlierArea = BoostAreaOf(building, earlier.IsInStash ? building : earlier);
        for (CPlayerDataBuildingDto& other : turn.state.City.Buildings) {
            const SFootprint footprint = SFootprint::Of(other);
            if (!other.IsInStash &&
                ((!building.IsInStash && area.Overlaps(footprint)) || earlierArea.Overlaps(footprint))) {
                RefreshBoosts(turn, other);
            }
        }
    }
    RefreshBoosts(turn, building);
}

void ReportPopulation(CTurn& turn, int earlier) {
    turn.Count(EChallengeId::IncreasePopulation, Population(turn.state.City) - earlier);
    ReviewStoryTasks(turn);
}

void RefreshCityHall(CTurn& turn) {
    CCityHallDto& hall = turn.state.City.CityHall;
    hall.CurrentReward =
        CCityYield::CoinsAfter(turn.Time() - hall.LastChangeTime, hall.CurrentReward, DailyCoins(turn));
    hall.LastChangeTime = turn.Time();
}

} // namespace tramvik::sandbox
