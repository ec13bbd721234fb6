#pragma once

#include "menus/shop/rewards/OfferGoodsLayout.h"

namespace tramvik {

/// The goods on a card. The more there are, the smaller and the closer they get.
class CShopMenuDynamicPackSingleReward final : public COfferGoodsLayout {
public:
    enum class EFlow {
        Rows,
        Column,
        /// Two in a row, for a narrow card.
        Pairs,
        /// The same around a plus sign.
        JoinedPairs,
        /// All in one row, for a wide panel.
        Line,
    };

    /// Of a card in the shop.
    static CShopMenuDynamicPackSingleReward& Build(GameObject& root, EFlow flow);
    static CShopMenuDynamicPackSingleReward& Build(GameObject& root, EFlow flow, EPreviewSource source);

    bool VerticalLayout() const { return flow != EFlow::Rows && flow != EFlow::Line; }

private:
    void Place() override;
    void PlaceRows();
    void PlaceColumn();
    void PlacePairs();
    void PlaceLine();

    EFlow flow = EFlow::Rows;
};

} // namespace tramvik
