/*
 * Works out what the city's buildings yield and how support buildings boost those around them.
 * RefreshCityData first recomputes the bonuses touched by a changed building and then sums
 * population and pollution over the whole city, because the sums read the strengths stored in
 * those bonuses. A boost travels from a support's area into a bonus of the target, and
 * BoostedValue multiplies it with the configured reward. The claim methods change the local data
 * first and then report to the server.
 */
#include "playerdata/city/PlayerDataCityManager.h"

#include <algorithm>
#include <utility>

#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/city/ConfigStaticCityPollution.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/city/CityRewardHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

int RewardAtLevel(const CPlayerDataCityBuilding& building, EBuildingReward reward) {
    return CConfigStatic::CityBuildings().GetRewardTotal(building.CityBuildingId, building.Level.LocalValue, reward);
}

// A level without an upgrade config counts as having no reward, so callers need no null check.
bool HasRewardAtLevel(const CPlayerDataCityBuilding& building, EBuildingReward reward) {
    const auto* level = CConfigStatic::CityBuildings()
                            .RequireBuilding(building.CityBuildingId)
                            .GetUpgradeConfigForLevel(building.Level.LocalValue);
    return level && level->HasReward(reward);
}

/// Only a placed building with a road to the highway yields, pollutes or boosts.
bool IsWorking(const CPlayerDataCityBuilding& building) {
    return !building.IsInStash.LocalValue && building.IsConnectedToHighway.LocalValue;
}

/// The building's effect with its boosts.
int BoostedValue(CPlayerDataCityBuilding& building, EBuildingReward effect, std::int64_t time) {
    // Leaves before GetOrAddBonus, so no bonus is requested for an effect that this level lacks.
    if (!HasRewardAtLevel(building, effect)) {
        return 0;
    }
    // The stored strength is a factor on the level's reward, rounded down per building. A reward
    // of 10 at strength 1.25 gives 12, so two such buildings yield 24 and not 25.
    return CMath::FloorToInt(building.GetOrAddBonus(effect, time, false)->EffectStrength.LocalValue *
                             RewardAtLevel(building, effect));
}

/// Whether `support` would reach `target` if it had that footprint.
bool IsInBoostArea(const CPlayerDataCityBuilding& target, const CPlayerDataCityBuilding& support, SInt2 position,
                   SInt2 size) {
    // The range widens the footprint on all four sides. A 3x3 support at (10,10) with range 2
    // covers 7x7 tiles from (8,8), so x runs from 8 to 14: a target starting at x 14 is reached,
    // one at x 15 is not.
    const int range = RewardAtLevel(support, EBuildingReward::BoostAreaRange);
    return CPlayerDataCityManager::IsCollision(position - SInt2{range, range}, size + SInt2{2 * range, 2 * range},
                                               target.Position2D.LocalValue, target.Size());
}

void ApplyBoost(CPlayerDataCityBuilding& target, EBuildingReward boost, int percent, std::int64_t time) {
    // A boost names the effect that it strengthens. A target whose level lacks that effect is left
    // as it is.
    const EBuildingReward effect = CConfigStaticCityBuildings::GetBoostBaseEffect(boost);
    if (HasRewardAtLevel(target, effect)) {
        target.UpdateBonusData(effect, percent, time);
    }
}

} // namespace

// Recomputes the totals, and before that the bonuses around `uid`, which must be a building that
// the city holds. NoBuilding skips that step and sums from the bonuses as they stand.
void CPlayerDataCityManager::RefreshCityData(int uid, bool initial) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (uid != NoBuilding) {
        ProcessBuildingBonuses(*GetBuilding(uid)->Building, now);
    }

    int population = 0;
    // Starts below zero so that a number of polluting buildings is free. If 5 were free at 2 each,
    // the sum would start at -10, and 7 polluters would bring it to 4.
    double pollution =
        -CConfigStaticCityPollution::BuildingsWithoutPollution * CConfigStaticCityPollution::GeneratedPollution;
    for (const auto& building : data->Buildings.Collection) {
        if (!IsWorking(*building)) {
            continue;
        }
        population += BoostedValue(*building, EBuildingReward::Population, now);
        if (CConfigStatic::Pollution().IsGeneratingPollution(building->CityBuildingId)) {
            pollution += CConfigStaticCityPollution::GeneratedPollution;
        }
        // The decrease is taken straight from the config; boosts do not enlarge it.
        pollution -= RewardAtLevel(*building, EBuildingReward::PollutionDecrease);
    }

    // Runs before Population is overwritten, as it needs the old value. Growth from 100 to 130
    // adds 30 to the challenge and a fall to 80 adds 0. On the initial pass the step is skipped,
    // or residents who were already there could count as growth.
    if (!initial) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::IncreasePopulation,
                                                      std::max(0, population - Population));
    }
    // Clamped before the comparison, so a city that stays within its free allowance remains at 0
    // and raises no event.
    pollution = std::max(0.0, pollution);
    // The exchange stores the new value and hands back the old one, so listeners hear of pollution
    // when it differs. The population event below is raised on every refresh.
    if (std::exchange(Pollution, pollution) != pollution) {
        OnPollutionChange.Invoke(Pollution);
    }
    Population = population;
    OnPopulationChange.Invoke(population);
    CAnalytics::SetUserPropertyPopulation(population);
}

void CPlayerDataCityManager::ProcessBuildingBonuses(CPlayerDataCityBuilding& building, std::int64_t time) {
    if (building.Type() == ECityBuildingType::Support) {
        ProcessBonusesSupport(building, time);
    }
    ProcessBonusesEconomy(building, time);
}

// Rebuilds the boosts of one building from scratch by asking each working support whether it
// reaches the target. No boost is carried over from an earlier call, so a support that has moved
// away simply drops out of the sum. Vehicles are passed over before anything is touched.
void CPlayerDataCityManager::ProcessBonusesEconomy(CPlayerDataCityBuilding& target, std::int64_t time) {
    if (target.Type() == ECityBuildingType::Vehicle) {
        return;
    }
    // Percentages of the same boost add up before they are applied: supports with 10 and 15 make
    // one boost of 25.
    OrderedMap<EBuildingReward, int> boosts;
    for (const auto& support : data->Buildings.Collection) {
        if (support->Type() != ECityBuildingType::Support || !IsWorking(*support) ||
            !IsInBoostArea(target, *support, support->Position2D.LocalValue, support->Size())) {
            continue;
        }
        for (const EBuildingReward boost : CConfigStaticCityBuildings::AllBoosts) {
            if (HasRewardAtLevel(*support, boost)) {
                boosts[boost] += RewardAtLevel(*support, boost);
            }
        }
    }

    target.RefreshBonuses(time, false);
    // ProcessBonusesSupport reads this position on a later call to find the buildings that a moved
    // support has left behind, so it is updated only once the boosts have been gathered.
    target.LastPosition2D = target.Position2D.LocalValue;
    target.LastRotationY = target.RotationY.LocalValue;
    // A target without a road still has its bonuses refreshed and its position noted, but receives
    // no boost.
    if (target.IsConnectedToHighway.LocalValue) {
        for (const auto& [boost, percent] : boosts) {
            ApplyBoost(target, boost, percent, time);
        }
    }
}

// Recomputes the buildings in the support's present area and in the one it had before, since those
// left behind must lose the boost. With range 1, a 1x1 support moving from (0,0) to (10,0) no
// longer reaches a building at (1,0), which is found through the old area alone.
void CPlayerDataCityManager::ProcessBonusesSupport(CPlayerDataCityBuilding& support, std::int64_t time) {
    // Copied first: the support lies in its own area, and processing it forgets where it stood.
    const SInt2 lastPosition = support.LastPosition2D;
    const SInt2 lastSize = support.LastSize();
    for (const auto& building : data->Buildings.Collection) {
        if (building->IsInStash.LocalValue) {
            continue;
        }
        // A support in the stash has no present area, so just the buildings around its last
        // position are recomputed.
        const bool isInArea = !support.IsInStash.LocalValue &&
                              IsInBoostArea(*building, support, support.Position2D.LocalValue, support.Size());
        if (isInArea || IsInBoostArea(*building, support, lastPosition, lastSize)) {
            ProcessBonusesEconomy(*building, time);
        }
    }

    support.RefreshBonuses(time, false);
    if (!support.IsConnectedToHighway.LocalValue) {
        return;
    }
    for (const EBuildingReward boost : CConfigStaticCityBuildings::AllBoosts) {
        if (HasRewardAtLevel(support, boost)) {
            ApplyBoost(support, boost, RewardAtLevel(support, boost), time);
        }
    }
}

// Tests two rectangles for overlap on both axes. The end is exclusive and the comparisons are
// strict, so neighbours that share an edge do not collide: one from 0 with size 2 and another from
// 2 fail at 2 < 2.
bool CPlayerDataCityManager::IsCollision(SInt2 origin, SInt2 originSize, SInt2 target, SInt2 targetSize) {
    const SInt2 originEnd = origin + originSize;
    const SInt2 targetEnd = target + targetSize;
    return origin.x < targetEnd.x && target.x < originEnd.x && origin.y < targetEnd.y && target.y < originEnd.y;
}

// A city without a city hall is taxed at the rate of level 1.
int CPlayerDataCityManager::GetTaxRate() const {
    const auto cityHall = GetBuilding(ECityBuildingId::CityHall);
    return CConfigStatic::CityBuildings().GetRewardTotal(ECityBuildingId::CityHall, cityHall ? cityHall->Level() : 1,
                                                         EBuildingReward::TaxRate);
}

int CPlayerDataCityManager::GetTotalMailGeneratedPerDay() {
    int mail = 0;
    for (const auto& building : data->Buildings.Collection) {
        if (IsWorking(*building)) {
            mail += BoostedValue(*building, EBuildingReward::PostalPackage, CBaseGameShortcut::EpochTime());
        }
    }
    return mail;
}

void CPlayerDataCityManager::ClaimPackage(int uid, int count, RectTransform* source) {
    ClaimPackages({uid}, {count}, source);
}

// Collects the mail of several buildings and reports them in one request. The lists run in
// parallel: counts[i] belongs to uids[i], and at() throws when a uid has no count.
void CPlayerDataCityManager::ClaimPackages(const std::vector<int>& uids, const std::vector<int>& counts,
                                           RectTransform* source) {
    if (uids.empty() || counts.empty()) {
        CDebug::LogError("No building was named whose mail could be collected");
        return;
    }
    // One time is used for the claims, the bonuses and the records, so that the server gets the
    // same moment that was applied here.
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    std::vector<CHitClaimPostalPackagesRecord> records;
    int mail = 0;
    for (size_t index = 0; index < uids.size(); ++index) {
        CPlayerDataCityBuilding& building = *GetBuilding(uids[index])->Building;
        // The claim comes before the recomputation, so the boosts are applied to the bonus as the
        // claim leaves it.
        building.GetOrAddBonus(EBuildingReward::PostalPackage, now, true)->Claim(now);
        ProcessBonusesEconomy(building, now);
        records.push_back({.PackageCount = counts.at(index), .BuildingUid = uids[index], .ClientTime = now});
        mail += counts[index];
    }
    facade->Materials->AddMaterial(EMaterialId::Mail, mail, source);
    // The challenge counts buildings and not mail: 3 buildings with 5 each add 3 here and 15 to
    // the materials. The records are counted before they are moved into the request.
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClaimMaterialMail, CountOf(records));
    SendAndSync(*modifiedDataHandler, CHitClaimPostalPackagesRequest(std::move(records)));
}

// Grants the bonus mail for a watched ad while uses remain. The amount follows from the highest
// unlocked region and is not part of the request.
void CPlayerDataCityManager::ClaimPackagesAd(RectTransform* source) {
    if (facade->Ads->Get(EAdType::CityHallClaimMail)->RemainingUses.LocalValue < 1) {
        CDebug::LogError("No bonus mail is given: its ads are used up for today");
        return;
    }
    facade->Materials->AddMaterial(EMaterialId::Mail,
                                   CConfigStaticCityHall::GetBonusMailAmount(facade->Progress->HighestUnlockedRegion()),
                                   source);
    facade->Ads->MarkUsed(EAdType::CityHallClaimMail);
    SendAndSync(*modifiedDataHandler, CHitClaimBonusMailRequest());
}

void CPlayerDataCityManager::DebugCityPopulation() {
    CDebug::LogWarning("Debug City Population");
    // Works on a copy, because erasing and sorting would otherwise change the manager's own list.
    // Buildings without a road stay in it although RefreshCityData skips them, so the printed
    // values can add up to more than Population.
    Buildings placed = BuildingsList;
    std::erase_if(placed, [](const auto& building) { return building->IsInStash(); });
    std::ranges::sort(placed, {}, &Building::Uid);
    for (const auto& building : placed) {
        const int population =
            BoostedValue(*building->Building, EBuildingReward::Population, CBaseGameShortcut::EpochTime());
        std::string bonuses;
        for (const auto& bonus : building->Building->Bonuses.Collection) {
            bonuses += (bonuses.empty() ? "" : " + ") + bonus->ToString();
        }
        CDebug::LogWarning(Format("{0} | {1} | Level:{2} | BasePopulation:{3} | {4} | FinalPopulation:{5}",
                                  building->Uid(), building->Id(), building->Level(),
                                  building->GetRewardValue(EBuildingReward::Population), bonuses, population));
    }
}

} // namespace tramvik
