/*
 * Declares a sideways list in which every card has the same width, so a card's place follows from
 * its order index alone. An entry outlives the card that shows it, and cards come and go with
 * scrolling.
 */
#pragma once

#include "menus/cargoterminal/CargoTerminalMaterialCard.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class IUiSimplePoolObject;

/// One material's place in the terminal's list.
class CCargoTerminalMaterialData final : public CUiSimplePooledScrollRectData {
public:
    static constexpr float Width = 390;
    static constexpr float Spacing = 12;
    static constexpr float SideMargin = 12;

    // Index 0 gives 12, index 1 gives 414 and index 2 gives 816.
    static float LeftEdgeOf(int orderIndex) { return SideMargin + (Width + Spacing) * static_cast<float>(orderIndex); }

    CCargoTerminalMaterialData(EMaterialId materialId, int orderIndex);

    void Set(IUiSimplePoolObject* view) override;
    bool ShouldBeVisible(Vec3 min, Vec3 max) const override;
    /// Null while it is out of sight.
    CCargoTerminalMaterialCard* Card() const;

    const EMaterialId MaterialId;
    // Constant, like the material id: a new order needs new entries, as the position is worked out
    // in the constructor.
    const int OrderIndex;
};

/// The list of material cards.
class CCargoTerminalMaterialsPoolManager final
    : public CUiSimplePooledScrollRect<CCargoTerminalMaterialCard, CCargoTerminalMaterialData> {
public:
    const CCargoTerminalMaterialData* FindItem(EMaterialId materialId) const;
    void Refresh();
};

} // namespace tramvik
