/*
 * Records the rows tried on the active tier and judges a new placement against them. An empty
 * slot, None, marks a row as in progress, and only the last row is checked for that. A placement
 * sets the attempted flag, which silences the hint until AddNewAttemptTier or Reset starts another
 * row.
 */
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGameAttemptTiersManager.h"

#include <algorithm>

#include "platform/base/Lists.h"
#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGameTier.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

using AttemptTiersManager = CStandaloneDeliveryNegotiationMiniGameAttemptTiersManager;

bool CStandaloneDeliveryNegotiationMiniGameAttemptTier::IsInProgress() const {
    return Contains(Materials, EMaterialId::None);
}

void CStandaloneDeliveryNegotiationMiniGameAttemptTier::RemoveAttemptMaterial(EMaterialId materialId) {
    if (const int slot = IndexOf(Materials, materialId); slot >= 0) {
        Materials[slot] = EMaterialId::None;
    }
}

AttemptTiersManager::CStandaloneDeliveryNegotiationMiniGameAttemptTiersManager(const CDeliveryNegotiationDto& dto)
    : TargetCheckSlotIndex(dto.TargetCheckSlotIndex), hasAttemptedAnyMaterial(dto.HasAttemptedAnyMaterial) {
    for (const CDeliveryNegotiationTierDto& attempt : dto.AttemptsDuringTier) {
        // Count is read before the row is added, so the first row gets number 1.
        rows.push_back({.Tier = Count() + 1});
        for (const CDeliveryNegotiationMaterialDto& material : attempt.Materials) {
            rows.back().Materials.push_back(material.MaterialId);
        }
    }
}

// With 3 rows of which the last has an empty slot, this gives 2; with no rows, 0.
int AttemptTiersManager::CountCompleted() const {
    return Count() - (GetLast() && GetLast()->IsInProgress() ? 1 : 0);
}

// Looks through the rows for the same material in the same slot; the slot must exist in each row,
// as at throws otherwise. Off the hint's slot a repeat is reported to analytics but still allowed.
bool AttemptTiersManager::CheckDuplicateMaterialOnSlotWithPreviousAttempts(int targetSlotIndex,
                                                                           EMaterialId materialId) const {
    const bool wasTried =
        std::ranges::any_of(rows, [&](const Row& row) { return row.Materials.at(targetSlotIndex) == materialId; });
    if (targetSlotIndex == TargetCheckSlotIndex) {
        return wasTried && !hasAttemptedAnyMaterial;
    }
    if (wasTried) {
        CAnalytics::DeliveryNegotiationMiniGameAttemptMaterialOnWrongPlatform(Count() + 1);
    }
    return false;
}

void AttemptTiersManager::RemoveFromRowInProgress(EMaterialId materialId) {
    // The counts differ only when the last row has an empty slot.
    if (CountCompleted() < Count()) {
        rows.back().RemoveAttemptMaterial(materialId);
    }
}

// The tier must still have a material without a found position, since the search result is used
// directly. RequestAssignMaterialToSlot ensures this by finishing the tier instead when nothing is
// left.
void AttemptTiersManager::AddNewAttemptTier(const CStandaloneDeliveryNegotiationMiniGameTier& tier) {
    hasAttemptedAnyMaterial = false;
    TargetCheckSlotIndex =
        FindItem(tier.AllMaterials(), [](const auto& material) { return !material.IsPositionFound; })->Index;
    // Drops an unfinished last row, which the full one replaces. With rows 1 and 2 full and 3
    // unfinished, two remain and the new row is number 3 again.
    rows.resize(CountCompleted());
    rows.push_back({Count() + 1, tier.GetUsedMaterials()});
}

void AttemptTiersManager::Reset() {
    hasAttemptedAnyMaterial = false;
    TargetCheckSlotIndex = 0;
    rows.clear();
}

} // namespace tramvik
