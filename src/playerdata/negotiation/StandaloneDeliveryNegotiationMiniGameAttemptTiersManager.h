#pragma once

#include <vector>

#include "protocol/minigames/DeliveryNegotiationDto.h"

namespace tramvik {

class CStandaloneDeliveryNegotiationMiniGameTier;

/// One row of attempts.
struct CStandaloneDeliveryNegotiationMiniGameAttemptTier {
    /// Only a row that the server recorded can have empty slots.
    bool IsInProgress() const;
    void RemoveAttemptMaterial(EMaterialId materialId);

    /// The row's number, from 1.
    int Tier = 0;
    std::vector<EMaterialId> Materials;
};

/// The rows that have been tried on the active tier, and the hint that refuses a guess known to be wrong.
class CStandaloneDeliveryNegotiationMiniGameAttemptTiersManager {
public:
    using Row = CStandaloneDeliveryNegotiationMiniGameAttemptTier;

    explicit CStandaloneDeliveryNegotiationMiniGameAttemptTiersManager(const CDeliveryNegotiationDto& dto);

    int Count() const { return static_cast<int>(rows.size()); }
    /// From 1.
    const Row& Get(int number) const { return rows.at(number - 1); }
    const Row* GetLast() const { return rows.empty() ? nullptr : &rows.back(); }
    /// The rows without empty slots.
    int CountCompleted() const;

    /// True refuses the placement: it is the first of its row, on the hint's slot, and has been tried there.
    bool CheckDuplicateMaterialOnSlotWithPreviousAttempts(int targetSlotIndex, EMaterialId materialId) const;
    void SetAttemptedMaterialStatus() { hasAttemptedAnyMaterial = true; }
    /// Leaves completed rows alone.
    void RemoveFromRowInProgress(EMaterialId materialId);
    /// Records the tier's full row, in place of the row in progress if the server had recorded that.
    void AddNewAttemptTier(const CStandaloneDeliveryNegotiationMiniGameTier& tier);
    /// For a tier on which nothing has been tried.
    void Reset();

    /// The hint's slot: the lowest that is not found.
    int TargetCheckSlotIndex;

private:
    std::vector<Row> rows;
    bool hasAttemptedAnyMaterial;
};

} // namespace tramvik
