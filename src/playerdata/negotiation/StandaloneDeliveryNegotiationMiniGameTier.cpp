#include "playerdata/negotiation/StandaloneDeliveryNegotiationMiniGameTier.h"

#include <algorithm>

#include "platform/base/Lists.h"

namespace tramvik {

CStandaloneDeliveryNegotiationMiniGameTier::CStandaloneDeliveryNegotiationMiniGameTier(
    const CDeliveryNegotiationTierDto& dto)
    : Tier(dto.Tier), Advisor(dto.Advisor), allMaterials(MakeItems<Material>(dto.Materials)),
      availableMaterials(allMaterials), attemptMaterials(allMaterials.size(), EMaterialId::None) {
    std::erase_if(availableMaterials, [](const auto& material) { return material->IsPositionFound; });
    std::ranges::stable_sort(availableMaterials, {}, &Material::MaterialId);
}

auto CStandaloneDeliveryNegotiationMiniGameTier::GetMaterial(EMaterialId materialId) const -> Nullable<Material> {
    return FindItem(allMaterials, [&](const Material& material) { return material.MaterialId == materialId; });
}

std::vector<EMaterialId> CStandaloneDeliveryNegotiationMiniGameTier::GetUsedMaterials() const {
    std::vector<EMaterialId> used = attemptMaterials;
    for (std::size_t slot = 0; slot < used.size(); ++slot) {
        if (used[slot] == EMaterialId::None) {
            used[slot] = allMaterials[slot]->MaterialId;
        }
    }
    return used;
}

void CStandaloneDeliveryNegotiationMiniGameTier::RefreshAttemptMaterials(const std::vector<EMaterialId>& lastRow) {
    attemptMaterials = lastRow;
    attemptMaterials.resize(allMaterials.size());
}

void CStandaloneDeliveryNegotiationMiniGameTier::TrySetMaterial(int slotIndex, EMaterialId material) {
    if (slotIndex < 0 || slotIndex >= CountOf(allMaterials)) {
        return;
    }
    const auto wanted = allMaterials[slotIndex];
    const bool isRight = wanted->MaterialId == material;
    attemptMaterials[slotIndex] = isRight ? EMaterialId::None : material;
    if (isRight) {
        wanted->IsPositionFound = true;
        RemoveFirst(availableMaterials, wanted);
    }
}

void CStandaloneDeliveryNegotiationMiniGameTier::TrySetMaterialForTutorial(int slotIndex, EMaterialId materialId) {
    const auto material = GetMaterial(materialId);
    if (!material) {
        return;
    }
    if (slotIndex == 0) {
        SwapMaterialsSlotsPosition(0, material->Index);
    } else if (material->Index == slotIndex && slotIndex + 1 < CountOf(allMaterials)) {
        SwapMaterialsSlotsPosition(slotIndex, slotIndex + 1);
    }
    TrySetMaterial(slotIndex, materialId);
}

void CStandaloneDeliveryNegotiationMiniGameTier::ReturnMaterial(EMaterialId material) {
    const auto returned = GetMaterial(material);
    // Slots fill from the lowest, so a later entry of a wrong material is left over from an earlier row.
    const int slot = returned->IsPositionFound ? returned->Index : IndexOf(attemptMaterials, material);
    if (slot >= 0) {
        attemptMaterials.at(slot) = EMaterialId::None;
    }
    if (std::exchange(returned->IsPositionFound, false)) {
        availableMaterials.push_back(returned);
    }
}

void CStandaloneDeliveryNegotiationMiniGameTier::SwapMaterialsSlotsPosition(int slot, int otherSlot) {
    std::swap(allMaterials.at(slot), allMaterials.at(otherSlot));
    std::swap(allMaterials[slot]->Index, allMaterials[otherSlot]->Index);
}

} // namespace tramvik
