#pragma once

#include "menus/popupoffers/PopUpOfferMenuBase.h"

namespace tramvik {

class CDataDynamicOffer;
class CDynamicPopUpOfferPartial;
class CDynamicPopUpOfferPromo;
class CDynamicPopUpOfferRewards;
class COfferCardFace;
class COfferPopUpPrice;
class CPopUpOfferVehicleHintArrow;
class Label;

enum class EDynamicOfferType : int;

/// The pop-up of every offer without a menu of its own: one offer, several side by side, or a promotion.
class CDynamicPopUpOfferMenu final : public CPopUpOfferMenuBase {
public:
    static CDynamicPopUpOfferMenu& Build(GameObject& root);

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void Show(const CDataDynamicOfferSet& offerSet) override;
    void ShowHintArrows(bool state) override;

    void ShowSingle(const CDataDynamicOffer& offer, EDynamicOfferType type);
    void ShowMultiple(const CDataDynamicOfferSet& offerSet);
    void SetButtonsActive(bool state);
    void OnBuy(int index);

    Ref<COfferCardFace> face;
    Ref<GameObject> singleFoot;
    Ref<CDynamicPopUpOfferRewards> rewardsLayoutSingle;
    Ref<GameObject> rewardsLayoutMultiple;
    std::vector<Ref<CDynamicPopUpOfferPartial>> partials;
    Ref<CDynamicPopUpOfferPromo> promoLayout;
    Ref<COfferPopUpPrice> price;
    Ref<CPopUpOfferVehicleHintArrow> vehicleHintArrow;
    Ref<RectTransform> vehicleHintPlace;
    Ref<Label> onceOnlyText;
    Ref<Label> countAvailableText;
};

} // namespace tramvik
