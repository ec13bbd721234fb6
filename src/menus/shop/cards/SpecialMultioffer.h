#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

/// A card that frames several offers side by side, each with its own button. It goes with the last of them.
class CShopMenuSpecialMultioffer : public CShopMenuSpecialOfferItemBase {
public:
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    bool SetVisible(bool animate, bool withDelay) override;
    void Set(bool animate) override;
    std::string GetGuid() const override { return partials.at(0)->GetGuid(); }
    bool ShouldBeVisible() const override;
    bool IsClaiming() const override;
    float GetWidth() const override { return GetRectTransform().Width(); }

    /// No frame knows the products of its offers yet.
    bool HasOffer(EProductId /*productId*/) const { return false; }

protected:
    /// Each of its offers has an end of its own.
    bool HasEnded() const override { return false; }

    std::vector<Ref<CShopMenuSpecialOfferItemBase>> partials;

    // For views.
    float spacing = 10;
    float padding = 10;

private:
    void PlacePartials();
};

} // namespace tramvik
