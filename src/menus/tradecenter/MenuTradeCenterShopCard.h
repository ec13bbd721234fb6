#pragma once

#include "engine/pools/SimplePoolable.h"
#include "menus/tradecenter/MenuTradeCenterCardBase.h"
#include "menus/tradecenter/TradeCenterOffers.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class Button;
class CAdButton;
class CCrateRewardVisual;
class CCurrencyIcon;
class CGameModeDataCrateOpening;
class CGameModeManager;
class CMenuTradeCenter;
class CMenuTradeOfferOverlay;
class CPriceButton;
class CTweener;
class CUiConfirmOverlay;
class CUiMaterialWrapper;
class CanvasGroup;
class GameObject;
class Label;

/// What one shop card shows.
struct CTradeCenterShopData {
    const TradeCenterOfferPtr& GetActiveOffer() const;

    TradeCenterOfferPtr Offer;
    /// Takes over once `Offer` is used up. May be null.
    TradeCenterOfferPtr Offer2;
    Ref<CMenuTradeCenter> MenuTradeCenter;
};

/// An offer of the trade centre's shop.
class CMenuTradeCenterShopCard final : public CMenuTradeCenterCardBase, public ISimplePoolInitable {
public:
    static CMenuTradeCenterShopCard& Build(GameObject& root);

    void Construct(CGameModeManager& modes);
    void PoolInit() override;
    void Enable() override;
    void Disable(Action<> onComplete) override;

    void Repaint(CTradeCenterShopData shopData, int index);
    /// At its button, from over the picture, so that the name stays free.
    void ShowArrow(CHintArrowController& arrows) const override;
    void TrySendSeenAnalytics(const Rect& viewBounds) const override;

private:
    void RepaintOffer();
    void SetReward();
    void SetPrice();
    void SetButtons();
    SCurrency GetModifiedPrice() const;

    void OnBuyClick();
    bool TryShowNotEnoughRequirements();
    void ExplainMissingPrice(ECurrency currency);
    std::shared_ptr<CGameModeDataCrateOpening> GetCrateOpeningData();
    /// The ad button goes on only when this holds.
    bool BlockNonAdPurchaseClick();
    /// The offer is named, because a video or a crate may outlast the card's showing of it.
    void OnConfirm(const TradeCenterOfferPtr& offer, bool playClickSound, ERegion region = ERegion::None);
    void AnimateOfferSwap();

    Ref<CGameModeManager> gameModeManager;
    Ref<Label> remainingCount;
    Ref<Label> title;
    Ref<Label> amount;
    Ref<CCurrencyIcon> currencyIcon;
    Ref<CUiMaterialWrapper> materialWrapper;
    Ref<CCrateRewardVisual> crateVisual;
    Ref<GameObject> bestDealGraphics;
    /// Lies under the price and the ad button. Only an ad button that has a video to show takes the tap itself.
    Ref<Button> buyButton;
    Ref<CPriceButton> price;
    Ref<CAdButton> adButton;
    Ref<CanvasGroup> adButtonGroup;
    Ref<CTweener> adButtonTweener;
    Ref<CUiConfirmOverlay> confirmOverlay;
    Ref<CMenuTradeOfferOverlay> overlay;
    CTradeCenterShopData data;
    TradeCenterOfferPtr offerOfVideo;
};

} // namespace tramvik
