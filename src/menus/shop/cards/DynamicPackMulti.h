#pragma once

#include "menus/shop/cards/SpecialMultioffer.h"

namespace tramvik {

class COfferCardFace;
class Container;

/// The card of a set of offers that has no kind of its own.
class CShopMenuDynamicPackMulti final : public CShopMenuSpecialMultioffer, public IGenericSpecialOffer {
public:
    static CShopMenuDynamicPackMulti& Build(GameObject& root);

    void Construct(Container& container);
    void SetGuid(std::string offerGuid) override { guid = std::move(offerGuid); }
    void Init(ISpecialOffersShop& shop) override;
    void Set(bool animate) override;
    std::string GetGuid() const override { return guid; }

private:
    Ref<Container> diContainer;
    Ref<COfferCardFace> face;
    Ref<GameObject> partialsParent;
    std::string guid;
};

} // namespace tramvik
