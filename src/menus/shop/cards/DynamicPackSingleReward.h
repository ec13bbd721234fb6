#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

class CDataDynamicOffer;
class CDynamicOfferPlusSignsLayout;
class CDynamicPopUpOfferReward;
class Container;
class GameObject;

/// The goods of one offer with plus signs between them. The more there are, the smaller and the closer they get.
class CShopMenuDynamicPackSingleReward final : public UiComponent {
public:
    enum class EFlow {
        Rows,
        Column,
        /// Two in a row, for a narrow card.
        Pairs,
    };

    static CShopMenuDynamicPackSingleReward& Build(GameObject& root, EFlow flow);

    void Construct(Container& container);
    void Set(const CDataDynamicOffer& offer, Action<> onVehicleEye);
    /// Hands them over locally.
    void Apply(std::int64_t buildingChangeTime);
    void Disable();

    /// Of the building among them; -1 without one.
    int BuildingSeed() const { return buildingSeed; }
    int TotalRewards() const { return totalRewards; }
    bool VerticalLayout() const { return flow != EFlow::Rows; }
    bool HasCrate() const { return hasCrate; }

    /// Whether the amounts are those of the last region that the player has seen, not of the highest open one.
    bool usesLastRegionSeen = false;

private:
    CDynamicPopUpOfferReward& NextVisual();
    void ShowGoods(const CDataDynamicOffer& offer, const Action<>& onVehicleEye);
    void PlaceRows();
    void PlaceColumn();
    void PlacePairs();

    Ref<Container> diContainer;
    Ref<CDynamicOfferPlusSignsLayout> plusSigns;
    std::vector<Ref<CDynamicPopUpOfferReward>> rewardsPool;
    EFlow flow = EFlow::Rows;
    int buildingSeed = -1;
    int totalRewards = 0;
    bool hasCrate = false;
};

} // namespace tramvik
