#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class COfferBuyButton;
class CShopMenuDynamicPackSingleReward;

namespace kit {
class Node;
}

/// One of several packs on an offer's card: its goods over the button that buys them.
class COfferPack : public UiComponent {
protected:
    /// For views.
    kit::Node BuildPack(Vec2 size);
    virtual void TryBuy() = 0;

    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<COfferBuyButton> buyButton;
    std::string guid;
};

} // namespace tramvik
