#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "platform/json/Nullable.h"

namespace tramvik {

class CDataDynamicOffer;
class CDataDynamicOfferSet;
class COfferCardFace;

/// The card of a whole set of offers, which can also stand alone as a pop-up. There it has no cover.
class CStandaloneOfferCard : public CShopMenuSpecialOfferItemBase, public IGenericSpecialOffer {
public:
    enum class EPlace { Shop, Popup };

    void SetGuid(std::string offerGuid) override { guid = std::move(offerGuid); }
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    std::string GetGuid() const override { return guid; }
    bool ShouldBeVisible() const override;

    bool Inited() const { return inited; }
    float Width() const { return GetWidth() * GetTransform().LocalScale().x; }
    /// Reports the offers that a pop-up shows as it opens.
    virtual void SendPopUpAnalytics() const;

protected:
    /// A pop-up closes with its offer.
    bool HasEnded() const override { return !isPopup && CShopMenuSpecialOfferItemBase::HasEnded(); }
    void OnEnteredWindow() override;
    /// All of it counts as seen while its segment is.
    void OnLeftWindow() override {}

    /// Null once the last of its offers has been taken.
    Nullable<CDataDynamicOfferSet> OfferSet() const;
    void ReportView(const CDataDynamicOffer& offer) const;

    /// For views.
    void BuildFace(Vec2 size, EPlace place, std::string_view titleKey);

    Ref<COfferCardFace> face;
    std::string guid;
    std::string defaultTitleLangKey;
    bool isPopup = false;

private:
    bool inited = false;
};

} // namespace tramvik
