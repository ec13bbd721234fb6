#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "ui/goto/GoToData.h"

namespace tramvik {

class CGoToController;
class COfferCardFace;
class CTweener;

/// Advertises the premium pass of one feature, and leads there. It shows while the server offers a set of its type.
class CSpecialOfferLeaguePassPromo final : public CShopMenuSpecialOfferItemBase {
public:
    static CSpecialOfferLeaguePassPromo& Build(GameObject& root, EDynamicOfferType promotion);

    void Construct(CGoToController& controller);
    void SetActive(bool state) override;
    void Set(bool animate) override;
    std::string GetGuid() const override;
    bool ShouldBeVisible() const override;

private:
    GoToDataPtr RequestForPass() const;
    void OnGoTo();

    Ref<CGoToController> goToController;
    Ref<COfferCardFace> face;
    Ref<CTweener> buttonTween;
};

} // namespace tramvik
