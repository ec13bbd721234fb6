#pragma once

#include "menus/league/LeagueMenu.h"
#include "menus/league/shop/LeagueShopItem.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CCurrencyDisplay;
class CUiCountdown;

/// The league's offers, which change every day.
class CLeagueShopContent final : public CTabContent, public ILeagueMenuContent {
public:
    using CLeagueShopPool = CUiSimplePooledScrollRect<CLeagueShopItem, CLeagueShopData>;

    /// The coins and the time of the next offers stand in the menu's header.
    static CLeagueShopContent& Build(GameObject& root, GameObject& menuHeader);

    void Construct(Container& container, CMainMenu& menu, CPlayerDataManagerFacade& facade);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    void MenuOpenStart() override { PrimeOpenAnimation(); }
    void MenuOpenEnd() override { RunOpenAnimation(); }

    /// Scrolls to the first open offer of the item, or of anything for `None`, and shows where to buy.
    void PointAtItems(EMaterialId specialItem);

private:
    void OnNewDataLoaded();
    void SetData();
    void PrimeOpenAnimation();
    void RunOpenAnimation();
    void PulseOffers();

    Ref<CLeagueShopPool> pool;
    Ref<GameObject> header;
    Ref<CUiCountdown> countdown;
    Ref<CCurrencyDisplay> coinsDisplay;
    Tween pointing;
    Ref<Container> diContainer;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
};

} // namespace tramvik
