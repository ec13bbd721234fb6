/*
 * Declares the contents of the trade centre's two tabs, which differ in the list they show and in
 * their hint helper. The base follows the menu's opening and closing, and the derived classes
 * supply the offers and an Init that readies the strip before making the helper. Each tab owns its
 * helper, which in turn refers back to the tab.
 */
#pragma once

#include "engine/menus/MenuPart.h"
#include "menus/tradecenter/MenuTradeCenterGoTo.h"
#include "menus/tradecenter/TradeCenterOffers.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CHintArrowController;
class CMenuTradeCenter;
class CPlayerDataManagerFacade;
class CPlayerDataTradeCenterOffer;
class CTradeCenterCategoryPool;
class Container;
class RectTransform;

/// What the two tabs share: a strip that is laid out anew from the manager's offers whenever it is shown.
class CMenuTradeCenterTabContent : public CTabContent,
                                   public IMenuPartOpenStart,
                                   public IMenuPartCloseStart,
                                   public IMenuPartCloseEnd {
public:
    explicit CMenuTradeCenterTabContent(CTradeCenterCategoryPool& strip);

    CMenuTradeCenter& ParentMenu() const;
    // Valid from construction on, unlike ParentMenu and Offers, which need Init to have run.
    CTradeCenterCategoryPool& Pool() const { return *categoriesPool; }
    virtual const TradeCenterOffers& Offers() const = 0;

    void OnMenuOpenStart() override;
    // Stops listening as soon as closing starts, so that new data can't lay the strip out anew
    // while the menu is on its way out.
    void OnMenuCloseStart() override { RegisterDailyRefresh(false); }
    // The strip is put away only at the end, so the cards stay in sight while the menu closes.
    void OnMenuCloseEnd() override { RecycleOffers(); }

protected:
    void InitStrip(CMenuTradeCenter& menu, Container& container, CPlayerDataManagerFacade& managers);

    Ref<CPlayerDataManagerFacade> facade;

private:
    void ShowOffers();
    void RecycleOffers();
    void RegisterDailyRefresh(bool registers);
    void OnDailyRefresh();

    Ref<CTradeCenterCategoryPool> categoriesPool;
};

/// The tab of what trade coins buy.
class CMenuTradeCenterShopTabContent final : public CMenuTradeCenterTabContent {
public:
    using CMenuTradeCenterTabContent::CMenuTradeCenterTabContent;
    using CTabContent::Init;

    // Would hide the base's Init by its name, which is why that one is brought in with a using
    // declaration.
    void Init(CMenuTradeCenter& menu, Container& container, CPlayerDataManagerFacade& managers,
              CHintArrowController& arrows);
    const TradeCenterOffers& Offers() const override;
    bool HasAdOffer() const;

    std::unique_ptr<CMenuTradeCenterShopGoTo> GoToHelper;
};

/// The tab of trades.
class CMenuTradeCenterTradeTabContent final : public CMenuTradeCenterTabContent {
public:
    using CMenuTradeCenterTabContent::CMenuTradeCenterTabContent;
    using CTabContent::Init;

    void Init(CMenuTradeCenter& menu, Container& container, CPlayerDataManagerFacade& managers,
              CHintArrowController& arrows);
    const TradeCenterOffers& Offers() const override;
    void TradeOffer(CPlayerDataTradeCenterOffer& offer, RectTransform& source);

    std::unique_ptr<CMenuTradeCenterTradeGoTo> GoToHelper;
};

} // namespace tramvik
