#pragma once

#include "art/kit/Faces.h"
#include "menus/tradecenter/MenuTradeCenterCardBase.h"
#include "menus/tradecenter/TradeCenterOffers.h"

#include <deque>

namespace tramvik {

class CAdsManagerFacade;
class CMenuTradeCenterTradeMediator;
class CMenuTradeCenterTradeTabContent;
class CTweener;
class CUiConfirmOverlay;
class GameObject;
class Label;

/// A trade of one thing for another. The card of a free trade turns to the one for a video afterwards.
class CMenuTradeCenterTradeCard final : public CMenuTradeCenterCardBase {
public:
    static CMenuTradeCenterTradeCard& Build(GameObject& root);

    void Construct(CAdsManagerFacade& ads);
    void Disable(Action<> onComplete) override;

    void Repaint(TradeCenterOfferPtr offer, CMenuTradeCenterTradeTabContent& content, int viewOrder);
    /// To be shown after its own has been traded.
    void AddOffer(TradeCenterOfferPtr offer) { overrideOffers.push_back(std::move(offer)); }
    bool HasFreeOffer() const;
    /// At its button, from within the card, since there is no room between it and the next.
    void ShowArrow(CHintArrowController& arrows) const override;
    void TrySendSeenAnalytics(const Rect& viewBounds) const override;

private:
    void Update() override;
    void RepaintOffer();
    void SetCountAvailable();
    void SetPrice();
    void TryTrade();
    bool TryShowNotEnough() const;
    /// The offer is named, because a video may outlast the card's showing of it.
    void Trade(const TradeCenterOfferPtr& offer);
    bool TryShowNextOffer();

    Ref<CAdsManagerFacade> adsManager;
    Ref<CMenuTradeCenterTradeTabContent> tabContent;
    Ref<CMenuTradeCenterTradeMediator> cardTradeCenterMediator;
    Ref<Label> availableText;
    Ref<kit::ButtonFace> tradeButton;
    Ref<CTweener> buttonPulse;
    Ref<CUiConfirmOverlay> confirmContent;
    std::deque<TradeCenterOfferPtr> overrideOffers;
    bool takesToken = false;
};

} // namespace tramvik
