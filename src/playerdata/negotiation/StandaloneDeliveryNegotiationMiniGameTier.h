#pragma once

#include "playerdata/model/DataCollection.h"
#include "protocol/minigames/DeliveryNegotiationDto.h"

namespace tramvik {

/// A material of a delivery, with its right slot in `Index`.
using CStandaloneDeliveryNegotiationMiniGameMaterial = CDeliveryNegotiationMaterialDto;

/// One delivery: the right slot of each material, which are found, and what each slot was last tried with.
class CStandaloneDeliveryNegotiationMiniGameTier {
public:
    using Material = CStandaloneDeliveryNegotiationMiniGameMaterial;

    explicit CStandaloneDeliveryNegotiationMiniGameTier(const CDeliveryNegotiationTierDto& dto);

    /// In slot order.
    const ItemList<Material>& AllMaterials() const { return allMaterials; }
    /// Those not found yet, by id; one that was taken back comes last.
    const ItemList<Material>& AvailableMaterials() const { return availableMaterials; }
    /// For each slot the last wrong material, or `None`.
    const std::vector<EMaterialId>& AttemptMaterials() const { return attemptMaterials; }
    Nullable<Material> GetMaterial(EMaterialId materialId) const;
    /// What a full row holds: the wrong material of each slot that has one, else the right one.
    std::vector<EMaterialId> GetUsedMaterials() const;

    /// Takes up the last row that the server recorded.
    void RefreshAttemptMaterials(const std::vector<EMaterialId>& lastRow);
    void TrySetMaterial(int slotIndex, EMaterialId material);
    /// Moves the right slots about, so that the first slot is always right and the others are wrong.
    void TrySetMaterialForTutorial(int slotIndex, EMaterialId materialId);
    /// Takes a material of the row in progress out of its slot.
    void ReturnMaterial(EMaterialId material);

    const int Tier;
    const ECustomer Advisor;

private:
    void SwapMaterialsSlotsPosition(int slot, int otherSlot);

    ItemList<Material> allMaterials;
    ItemList<Material> availableMaterials;
    std::vector<EMaterialId> attemptMaterials;
};

} // namespace tramvik
