#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CDataDynamicOffer;
class CInAppPricer;
class COfferBuyButton;
class GameObject;
class Image;
class Label;

/// What a pop-up asks for an offer, with the old price crossed out beside it.
class COfferPopUpPrice final : public UiComponent {
public:
    static COfferPopUpPrice& Build(GameObject& root, float width, Action<> onBuy);

    void Construct(CInAppPricer& pricer);
    void Set(const CDataDynamicOffer& offer);
    COfferBuyButton& Button() const { return *button; }

private:
    void SetFakePrice(const CDataDynamicOffer& offer);

    Ref<CInAppPricer> inAppPricer;
    Ref<COfferBuyButton> button;
    Ref<GameObject> fakePriceChip;
    Ref<Image> fakePriceIcon;
    Ref<Label> fakePrice;
};

} // namespace tramvik
