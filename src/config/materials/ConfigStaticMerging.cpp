/*
 * Builds the table of evolution items and answers questions about star counts, neighbouring tiers
 * and merge costs from it. The constructor derives the rows from four one-star ids, and the
 * lookups by material go through `GetConfig`, so a material without a row has 0 stars. Moving up
 * or down a tier is plain arithmetic on the id, guarded by the star count. Money and time come
 * from a separate table keyed by stars, while the workshop bonus and the speedup price are fetched
 * from other configs.
 */
#include "config/materials/ConfigStaticMerging.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMaterials.h"

namespace tramvik {

namespace {

// Keyed by the stars of the items put in. Five stars has no row because nothing lies above it, and
// the getters turn the missing row into 0.
struct SMergeCost {
    int Stars;
    int SoftCurrency;
    std::int64_t DurationInSecs;
};

// clang-format off
constexpr SMergeCost MergeCosts[] = {
    // stars, soft currency, seconds
    {1,   500,    120},
    {2,  1000,  10800},
    {3,  5000,  43200},
    {4, 40000, 172800},
};
// clang-format on

/// The five items of a transport type have consecutive ids.
EMaterialId ShiftTier(EMaterialId item, int tiers) {
    // The cast checks nothing, so callers must keep the result within the five ids of one type.
    // Shifting a one-star item by 2 gives its three-star item.
    return static_cast<EMaterialId>(static_cast<int>(item) + tiers);
}

} // namespace

CConfigStaticMerging::CConfigStaticMerging() {
    // Rows are appended in call order, and `Materials()` exposes them in that order, so a new type
    // has to go where its ids fall.
    AddMaterials(EMaterialId::PlaneEngine1, ETransportType::Air);
    AddMaterials(EMaterialId::ShipPropeller1, ETransportType::Sea);
    AddMaterials(EMaterialId::TruckWheel1, ETransportType::Road);
    AddMaterials(EMaterialId::TrainAxle1, ETransportType::Rail);
}

void CConfigStaticMerging::AddMaterials(EMaterialId oneStarItem, ETransportType transportType) {
    for (int stars = 1; stars <= MaxStarsCount; ++stars) {
        const EMaterialId id = ShiftTier(oneStarItem, stars - 1);
        // The row only points at the material and does not own it. The materials config must
        // therefore be available before this object is constructed.
        materials.push_back({id, CConfigStatic::Materials().GetMaterial(id), stars, transportType});
    }
}

std::vector<EMaterialId> CConfigStaticMerging::AllEvolutionItems() const {
    return SelectColumn(materials, &CConfigStaticEvolutionMaterial::MaterialId, [](const auto&) { return true; });
}

const CConfigStaticEvolutionMaterial* CConfigStaticMerging::GetConfig(EMaterialId material) const {
    return FindRow(materials, &CConfigStaticEvolutionMaterial::MaterialId, material);
}

int CConfigStaticMerging::GetStarsCount(EMaterialId materialId) const {
    const auto* item = GetConfig(materialId);
    return item ? item->StarsCount : 0;
}

bool CConfigStaticMerging::IsEvolutionItem(EMaterialId materialId) const {
    return GetConfig(materialId) != nullptr;
}

bool CConfigStaticMerging::IsTwoStarsEvolutionMaterial(EMaterialId materialId) const {
    return GetStarsCount(materialId) == 2;
}

std::vector<EMaterialId> CConfigStaticMerging::GetEvolutionMaterialsThatCanBeMerged() const {
    // Leaves out the five-star item of each type, which gives 16 of the 20 ids.
    return SelectColumn(materials, &CConfigStaticEvolutionMaterial::MaterialId,
                        [](const auto& item) { return item.StarsCount < MaxStarsCount; });
}

std::vector<EMaterialId> CConfigStaticMerging::GetItems(int starsCount) const {
    return SelectColumn(materials, &CConfigStaticEvolutionMaterial::MaterialId,
                        [&](const auto& item) { return item.StarsCount == starsCount; });
}

EMaterialId CConfigStaticMerging::GetEvolutionItemOneTierLower(EMaterialId evolutionItem) const {
    // Expects an evolution item. The id before a one-star item is outside its type, so this case
    // ends in a logged error and `None`, not in a shift.
    if (GetStarsCount(evolutionItem) == 1) {
        LogConfigError("No evolution item is below {0}", evolutionItem);
        return EMaterialId::None;
    }
    return ShiftTier(evolutionItem, -1);
}

EMaterialId CConfigStaticMerging::GetEvolutionItemOneTierHigher(EMaterialId evolutionItem) const {
    // The same guard at the other end: one past the five-star id would leave the type.
    if (GetStarsCount(evolutionItem) == MaxStarsCount) {
        LogConfigError("No evolution item is above {0}", evolutionItem);
        return EMaterialId::None;
    }
    return ShiftTier(evolutionItem, 1);
}

int CConfigStaticMerging::GetRequiredSoftCurrency(int stars) const {
    // Three-star items, for example, cost 5000 to merge and take 43200 seconds, which is 12 hours.
    const auto* cost = FindRow(MergeCosts, &SMergeCost::Stars, stars);
    return cost ? cost->SoftCurrency : 0;
}

std::int64_t CConfigStaticMerging::GetMergingDuration(int stars) const {
    const auto* cost = FindRow(MergeCosts, &SMergeCost::Stars, stars);
    return cost ? cost->DurationInSecs : 0;
}

float CConfigStaticMerging::GetMergingSpeedMultiplier(int workshopBuildingLevel) const {
    // The building rewards add up to a percentage. A total of 150 becomes 1.5, which cuts a merge
    // of 10800 seconds to 7200.
    const int percent = CConfigStatic::CityBuildings().GetRewardTotal(ECityBuildingId::Workshop, workshopBuildingLevel,
                                                                      EBuildingReward::EvolutionProductionSpeed);
    return static_cast<float>(percent) / 100.0f;
}

int CConfigStaticMerging::GetSpeedupPrice(std::int64_t secondsLeft) const {
    return CConfigStaticGame::SpeedupPriceSegmentGlobal(secondsLeft);
}

} // namespace tramvik
