#pragma once

#include "platform/json/Nullable.h"
#include "platform/tween/Tween.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CDataDynamicOfferSet;
class CGameModeManager;
class CInAppPricer;
class CMainMenu;
class COfferGoodsLayout;
class CPlayerDataManagerFacade;
class CUiCountdown;

enum class EGameMode : int;

/// A menu that interrupts the player with an offer. It closes into the offer's icon in the tray, and when time is up.
class CPopUpOfferMenuBase : public CMenuTramvikBase, public IUnderlayMenu, public InjectedBase<CPopUpOfferMenuBase> {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CInAppPricer& pricer,
                   CGameModeManager& gameModes);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// For an offer that exists, just before the menu opens.
    void Set(const std::string& offerGuid);

protected:
    /// For views: a panel in the middle of the screen, in front of turning rays.
    kit::Node BuildPanel(Vec2 size);
    void AddCloseButton(kit::Node panel);

    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    /// Fills the panel, also after a purchase that leaves something to buy.
    virtual void Show(const CDataDynamicOfferSet& offerSet) = 0;
    virtual void ReportView(const CDataDynamicOfferSet& offerSet) const;
    /// Arrows that point at what has not been tried yet.
    virtual void ShowHintArrows(bool /*state*/) {}
    Nullable<CDataDynamicOfferSet> OfferSet() const;

    /// Hands over what was bought. The menu closes unless it has sold one of several, or once a crate has left it.
    void OnBought(const std::string& offerGuid, COfferGoodsLayout& goods);
    /// While it closes, or a crate leaves it.
    bool IsLeaving() const;
    void MarkArrowsSeen();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CInAppPricer> inAppPricer;
    Ref<CGameModeManager> gameModeManager;
    Ref<CUiCountdown> countdown;
    std::string guid;
    /// How long a crate that was bought is seen to open before its scene.
    float crateSeconds = 1.5f;
    /// Whether it sells the offers of a set one by one. Then the player closes it, also when all are bought.
    bool sellsSeveral = false;

private:
    void OnOffersChanged();
    void OnGameModeChange(EGameMode mode);
    void RefreshArrows();

    /// One that is bought out has left the shop.
    Nullable<CDataDynamicOfferSet> shownSet;
    Ref<RectTransform> menuHolder;
    Vec2 restingPlace{0};
    Tween claimDelay;
};

} // namespace tramvik
