#pragma once

#include "menus/passes/buy/BuyTransportPassMenuGoToBuyButtons.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <array>
#include <optional>

namespace tramvik {

class CBuyTransportPassMainReward;
class CBuyTransportPassRewards;
class CCurrencyIcon;
class CInAppPricer;
class CPassRewardsAdapterBase;
class CPlayerDataManagerFacade;
class CPunchWave;
class CShopMoneyButton;
class CTweener;
class Label;

/// Sells the premium row of a pass, alone or with a bonus.
///
/// Each other pass has a subclass: its `Build` adds itself to the root and calls `BuildOffers`, and its `Init` sets
/// `rewardsAdapter` before it calls this one's.
class CBuyTransportPassMenu : public CMenuTramvikBase,
                              public InjectedBase<CBuyTransportPassMenu>,
                              public IUnderlayMenu {
public:
    static CBuyTransportPassMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CInAppPricer& pricer, CHintArrowController& hintArrows);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// From where it is being opened. It forgets nothing between openings.
    void SetAnalyticsOpenSources(EPassType pass, EShowBuyEventPassTypeSource typeSource,
                                 EShowBuyEventPassOriginSource originSource);
    /// At once, or when it has opened.
    void PointAtAnyPremiumPass() { goToBuyButtonsHandler->PointAtBuyButtons(); }
    void PointAtExtraPremiumPass() { goToBuyButtonsHandler->PointAtExtraButton(); }

protected:
    /// What the view of a subclass may add to.
    struct SOfferParts {
        /// A row beside the title.
        kit::Node extras;
        /// The backdrop of the main reward.
        kit::Node art;
        kit::Node bonusOffer;
    };

    /// For views: the whole window.
    SOfferParts BuildOffers(GameObject& root, const char* titleKey);
    /// One thing that the bonus adds: a picture and an "Amount" that code writes. They stand in "Bonuses".
    static kit::Node BonusBadge(const kit::Node& row, const char* name, const Picture& picture);

    virtual EPreviewSource PreviewSource() const { return EPreviewSource::BuyTransportPassMenu; }
    /// What it says once the event is over, with the number of rewards.
    virtual const char* OverKey() const { return "BuyPassMenu.LiveEvent.Over"; }
    /// What the offer with extras says.
    virtual const char* ExtrasKey() const { return "BuyPassMenu.PremiumWithBonus.Info"; }
    /// Writes everything that depends on the pass, at each opening and when its event ends.
    virtual void Set();
    virtual void SetBonus();
    virtual void SetPrice();
    /// Whether the buy buttons draw the eye.
    virtual void SetButtons(bool active);
    virtual void OnBuy();
    virtual void OnBuyBonus();
    virtual EInAppPrice GetStandardInAppPrice() const;
    virtual EInAppPrice GetBonusInAppPrice() const;

    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void Update() override;

    Ref<CBuyTransportPassMainReward> mainReward;
    Ref<CBuyTransportPassRewards> rewards;
    Ref<CShopMoneyButton> buyStandardButton;
    Ref<CShopMoneyButton> buyBonusButton;
    Ref<Label> warehouseBonus;
    Ref<GameObject> tokensBadge;
    Ref<Label> tokensBonus;
    Ref<CCurrencyIcon> tokensIcon;
    Ref<CPunchWave> extraBonusesPunchWave;
    /// Standard, bonus.
    std::array<Ref<CTweener>, 2> buyButtonTweens;

    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CPassRewardsAdapterBase> rewardsAdapter;
    Ref<CInAppPricer> inAppPricer;
    Ref<CHintArrowController> hintArrowController;

private:
    kit::Node BuildOffer(const kit::Node& row, const char* name, const Picture& picture, Action<> onBuy);
    void BuildBonuses(const kit::Node& offer);
    void Buy(CShopMoneyButton& button, EInAppPrice price, bool extra);
    void HandleServerResponse(EInAppPrice price, bool extra);
    void SendOpenSourceAnalytics() const;
    /// False past the last extra reward.
    bool DoTokensBringMore() const;
    /// Once the event is over, it says how much of the golden row is still to be had.
    void SetInfo();

    Ref<Label> standardInfo;
    Ref<Label> bonusInfo;
    Ref<GameObject> bonusOffer;
    std::optional<CBuyTransportPassMenuGoToBuyButtons> goToBuyButtonsHandler;
    int tierAtPremiumBought = 0;
    bool saysItIsOver = false;
    EPassType passType{};
    EShowBuyEventPassTypeSource showBuyTypeSource{};
    EShowBuyEventPassOriginSource showBuyOriginSource{};
};

} // namespace tramvik
