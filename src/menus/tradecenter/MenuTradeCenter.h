#pragma once

#include "services/analytics/AnalyticsEnums.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CCurrencyDisplay;
class CHintArrowController;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CMenuTradeCenterGoTo;
class CMenuTradeCenterShopTabContent;
class CMenuTradeCenterTradeTabContent;
class CPlayerDataManagerFacade;
class CUiCountdown;
class Container;
class GameObject;

/// The trade centre: a tab of things that trade coins buy, and a tab of trades that earn them.
class CMenuTradeCenter final : public CTabMenuBase, public IUnderlayMenu {
public:
    static CMenuTradeCenter& Build(GameObject& root);

    void Construct(Container& container, CMainMenu& menu, CPlayerDataManagerFacade& managers,
                   CHintArrowController& arrows);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// `None` leaves the tab as it is.
    void SetActiveTab(ETradeOfferTabId tabId);
    /// Null when neither tab has one.
    CMenuTradeCenterGoTo* GetTabGoToWithAdsOffer() const;
    CMenuTradeCenterShopTabContent& ShopTabContent() const { return *shopTabContent; }
    CMenuTradeCenterTradeTabContent& TradeTabContent() const { return *tradeTabContent; }

    // For the tabs and their cards.
    void SetShopMarker();
    void SetTradeMarker();
    void StartCountdown();
    void RefreshNoOffersHint(bool visible);

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    std::string CountdownText(std::int64_t secondsLeft) const;

    Ref<Container> diContainer;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CHintArrowController> arrowController;
    Ref<CCurrencyDisplay> coinsDisplay;
    Ref<CUiCountdown> countdown;
    Ref<CMenuTradeCenterShopTabContent> shopTabContent;
    Ref<CMenuTradeCenterTradeTabContent> tradeTabContent;
    Ref<GameObject> noOffersText;
    CUiMarkerWrapper shopTabMarker;
    CUiMarkerWrapper tradeTabMarker;
};

} // namespace tramvik
