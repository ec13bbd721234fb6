#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Injection.h"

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
    /// Hands the goods over locally, also when whoever shows them has closed by then.
    void Apply(std::int64_t buildingChangeTime);
    void ShowHintArrows(bool state);

    /// Of the building among them; -1 without one.
    int BuildingSeed() const { return buildingSeed; }
    int TotalRewards() const { return totalRewards; }
    bool HasCrate() const { return hasCrate; }

    /// Whether the amounts are those of the last region that the player has seen, not of the highest open one.
    bool usesLastRegionSeen = false;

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

    Ref<Container> diContainer;
    std::vector<Ref<CDynamicPopUpOfferReward>> rewardsPool;
    EPreviewSource previewSource{};
    int buildingSeed = -1;
    int totalRewards = 0;
    bool hasCrate = false;
};

} // namespace tramvik
