#pragma once

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "engine/pools/SimplePool.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CHammersMiniGameBoostOfferCard;
class CPlayerDataManagerFacade;
class Container;
class Image;
class Label;
class ScrollRect;

/// Sells the tools of a live event's mini-game.
class CMiniGameBoostersMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMiniGameBoostersMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void SetMiniGameTemplate(EMiniGame miniGame);
    /// After a purchase.
    void RefreshOffers();

private:
    void InitOffers();
    void OnContentMove();

    Ref<Label> titleText;
    Ref<Image> icon;
    Ref<ScrollRect> contentScrollRect;
    std::unique_ptr<CSimplePool<CHammersMiniGameBoostOfferCard>> poolOffers;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<Container> diContainer;
};

} // namespace tramvik
