#pragma once

#include "engine/pools/SimplePool.h"
#include "playerdata/model/DataCollection.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CBoosterOfferCard;
class CDataDynamicOffer;
class CPlayerDataManagerFacade;
class Container;
class GameObject;
class ScrollRect;

/// A mini-game's own shop: a row of offers.
class CBoosterOffersMenu : public CMenuTramvikBase, public IUnderlayMenu, public InjectedBase<CBoosterOffersMenu> {
public:
    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// Takes away what there is no use for any more.
    void OnBought(const CDataDynamicOffer& offer);

protected:
    /// For views.
    kit::WindowParts BuildWindow(const kit::Words& title, const Template<CBoosterOfferCard>& card);
    void ShowOffers(const ItemList<CDataDynamicOffer>& offers);

    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;

private:
    void OnContentMove();

    Template<CBoosterOfferCard> cardTemplate;
    std::unique_ptr<CSimplePool<CBoosterOfferCard>> cards;
    Ref<ScrollRect> contentScrollRect;
    Ref<GameObject> soldOutNote;
    Ref<Container> diContainer;
};

} // namespace tramvik
