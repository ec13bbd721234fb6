#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

namespace tramvik {

class CShopMenuDynamicPackSingle;
class Container;

/// What the shop still sells of the event's goods while its challenges are closed, or else the event's banner.
class CLiveEventMenuLastOffer final : public UiComponent, public ISpecialOffersShop {
public:
    static CLiveEventMenuLastOffer& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    CPlayerDataStoreManager& StoreManager() const override;
    CPlayerDataProgressManager& ProgressManager() const override;
    void RefreshShop() override;

private:
    void OnOffersChanged();
    void MakeCard(const std::string& guid);
    void RemoveCard();
    void OnDisable() override;

    Ref<GameObject> banner;
    Ref<CShopMenuDynamicPackSingle> offer;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
};

} // namespace tramvik
