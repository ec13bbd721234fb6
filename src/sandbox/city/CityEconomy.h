#pragma once

#include "protocol/city/PlayerDataCityDto.h"

namespace tramvik {
struct CConfigStaticCityBuildingItem;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

/// The `UpgradeCompleteTime` of a building at rest.
constexpr std::int64_t NoUpgrade = -1;

CPlayerDataBuildingDto& RequireBuilding(CTurn& turn, int uid);
const CConfigStaticCityBuildingItem& KindOf(const CPlayerDataBuildingDto& building);
/// An effect of the building at its level; 0 when it has none of the kind.
int EffectOf(const CPlayerDataBuildingDto& building, EBuildingReward effect);
int Population(const CPlayerDataCityDto& city);
/// Homes and boosters, whose upgrades challenges and story tasks ask for.
bool IsHomeOrBooster(const CConfigStaticCityBuildingItem& kind);
/// Whether a home or a booster can still be upgraded, now or once it is built.
bool HasHomesToUpgrade(const CTurn& turn);

/// A level-1 building in the stash, not yet added to the city.
CPlayerDataBuildingDto MakeBuilding(const CTurn& turn, ECityBuildingId id, int uid);
/// Adds a building, placed or stashed, with all that follows from it.
void AddBuilding(CTurn& turn, const CPlayerDataBuildingDto& building);
/// Puts a gift into the stash. With a seed of 0 or more it gets the id that the client draws from that seed.
void GiveBuilding(CTurn& turn, ECityBuildingId id, int seed);

/// Books what a bonus has accrued up to `time`.
void Accrue(CBuildingBonusDataDto& bonus, int basePerDay, std::int64_t time);
/// Books a building's accrual, and works out its boosts anew.
void RefreshBoosts(CTurn& turn, CPlayerDataBuildingDto& building);
/// The same, also for the buildings that it boosts or, standing as `earlier`, used to boost.
void RefreshBoostsAround(CTurn& turn, CPlayerDataBuildingDto& building, const CPlayerDataBuildingDto& earlier);
/// Reports to the challenges and the story how far the population has grown beyond `earlier`.
void ReportPopulation(CTurn& turn, int earlier);

/// Books the city hall's coins at the city's present rate. The client does so before it claims them and before the
/// buildings change, so the server may do it only then; a pass or a league changes the rate of the whole time since.
void RefreshCityHall(CTurn& turn);

} // namespace tramvik::sandbox
