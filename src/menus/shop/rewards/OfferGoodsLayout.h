#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Injection.h"
#include "playerdata/store/OfferOrder.h"

#include <vector>

namespace tramvik {

class CDataDynamicOffer;
class CDynamicOfferPlusSignsLayout;
class CDynamicPopUpOfferReward;
class Container;

enum class EPreviewSource : int;

/// The goods of one offer, a tile for each kind. Where the tiles stand is left to the layout that derives from it.
class COfferGoodsLayout : public UiComponent, public InjectedBase<COfferGoodsLayout> {
public:
    void Construct(Container& container);
    /// `onVehicleEye` takes the place of a vehicle's preview.
    void Set(const CDataDynamicOffer& offer, Action<> onVehicleEye = {});
    /// For an order of the offer.
    SOfferGoods Goods() const;
    /// Plays what can be seen of the hand-over.
    void Apply();
    void ShowHintArrows(bool state);

    int TotalRewards() const { return totalRewards; }
    bool HasCrate() const { return hasCrate; }

    /// Whether the amounts are those of the last region that the player has seen, not of the highest open one.
    bool usesLastRegionSeen = false;
    /// Whether a single crate has its "x1" too.
    bool countsSingleCrate = false;
    /// Whether the currencies stand before the materials.
    bool showsCurrenciesFirst = false;

protected:
    /// For views.
    void BuildGoods(EPreviewSource source, float plusSize);
    /// Places the first `TotalRewards` tiles, and the plus signs between them.
    virtual void Place() = 0;
    CDynamicPopUpOfferReward& Tile(int index) const { return *rewardsPool.at(static_cast<size_t>(index)); }

    Ref<CDynamicOfferPlusSignsLayout> plusSigns;

private:
    CDynamicPopUpOfferReward& NextVisual();
    void ShowGoods(const CDataDynamicOffer& offer, const Action<>& onVehicleEye);
    void ShowMaterials(const CDataDynamicOffer& offer);
    void ShowCurrencies(const CDataDynamicOffer& offer);

    Ref<Container> diContainer;
    std::vector<Ref<CDynamicPopUpOfferReward>> rewardsPool;
    EPreviewSource previewSource{};
    int totalRewards = 0;
    bool hasCrate = false;
};

} // namespace tramvik
