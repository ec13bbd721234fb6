#pragma once

#include "engine/pools/SimplePool.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CDataDynamicOffer;
class CDeliveryNegotiationBoosterCard;
class CPlayerDataManagerFacade;
class Container;
class ScrollRect;

/// Sells patience, and boosters for it.
class CStandaloneMiniGameBoostersMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CStandaloneMiniGameBoostersMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// Takes away what there is no use for any more.
    void OnBought(const CDataDynamicOffer& offer);

private:
    void MenuOpenStart() override;
    void OnContentMove();

    Ref<ScrollRect> contentScrollRect;
    std::unique_ptr<CSimplePool<CDeliveryNegotiationBoosterCard>> offersPool;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<Container> diContainer;
};

} // namespace tramvik
