#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CDataDynamicOffer;
class COfferCardFace;
class COfferPopUpPrice;
class CShopMenuDynamicPackSingleReward;
class CValueMultiplierSticker;
class CanvasGroup;

/// One of the offers of a pop-up that has several.
class CDynamicPopUpOfferPartial final : public UiComponent {
public:
    static constexpr Vec2 PanelSize{360, 500};

    static CDynamicPopUpOfferPartial& Build(GameObject& root);

    /// `onBuy` also opens a vehicle's showcase.
    void Init(Action<> onBuy);
    void Set(const CDataDynamicOffer& offer);
    void SetActive(bool state);

    CShopMenuDynamicPackSingleReward& Goods() const { return *rewards; }
    COfferPopUpPrice& Price() const { return *price; }

private:
    Ref<COfferCardFace> face;
    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<CValueMultiplierSticker> valueSticker;
    Ref<COfferPopUpPrice> price;
    Ref<CanvasGroup> purchasedOverlay;
    Action<> buy;
};

} // namespace tramvik
