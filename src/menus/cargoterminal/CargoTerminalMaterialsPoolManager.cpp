/*
 * Gives each material a fixed place along the x axis and tells from that place whether its card is
 * in view. When a view is attached, the entry paints the card with itself.
 */
#include "menus/cargoterminal/CargoTerminalMaterialsPoolManager.h"

#include <algorithm>

namespace tramvik {

CCargoTerminalMaterialData::CCargoTerminalMaterialData(EMaterialId materialId, int orderIndex)
    : MaterialId(materialId), OrderIndex(orderIndex) {
    Position.x = LeftEdgeOf(orderIndex);
}

void CCargoTerminalMaterialData::Set(IUiSimplePoolObject* view) {
    // The base call comes first because Card() reads ActualObject, which the base holds.
    CUiSimplePooledScrollRectData::Set(view);
    if (CCargoTerminalMaterialCard* card = Card()) {
        card->Repaint(*this);
    }
}

// At order index 1 the card spans 414 to 804, so it counts as visible while min.x is below 844 and
// max.x above 374.
bool CCargoTerminalMaterialData::ShouldBeVisible(Vec3 min, Vec3 max) const {
    constexpr float Lead = 40;
    return min.x < Position.x + Width + Lead && max.x > Position.x - Lead;
}

CCargoTerminalMaterialCard* CCargoTerminalMaterialData::Card() const {
    return dynamic_cast<CCargoTerminalMaterialCard*>(ActualObject.Get());
}

// Linear search. The pointer belongs to Data, so it must not outlive the entry.
const CCargoTerminalMaterialData* CCargoTerminalMaterialsPoolManager::FindItem(EMaterialId materialId) const {
    const auto found = std::ranges::find(Data, materialId, &CCargoTerminalMaterialData::MaterialId);
    return found == Data.end() ? nullptr : found->get();
}

void CCargoTerminalMaterialsPoolManager::Refresh() {
    for (CCargoTerminalMaterialCard* card : GetAllActive()) {
        card->Refresh();
    }
}

} // namespace tramvik
