#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CDataDynamicOffer;
class COfferBuyButton;
class COnePlusOneSpecialOffer;
class CPlayerDataManagerFacade;
class CShopMenuDynamicPackSingleReward;
class CUiLockAnim;
class CanvasGroup;
struct CValidatePurchaseResponse;

/// One of the two offers of a one-plus-one.
class COnePlusOneOfferCard final : public UiComponent {
public:
    static COnePlusOneOfferCard& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(COnePlusOneSpecialOffer& parent);
    void SetActive(bool state);
    void Setup(const CDataDynamicOffer& offer, bool firstIsBought);
    /// The first offer has been bought, so the free one opens.
    void Unlock();
    void Pulse();

private:
    bool IsLockOffer() const { return isFree && !isFirstBought; }
    void TryBuy();
    void ValidatePurchase(const CValidatePurchaseResponse& response);
    void ShowAnimatePurchasedContent();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<COnePlusOneSpecialOffer> parentOffer;
    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<COfferBuyButton> buyButton;
    Ref<CUiLockAnim> lockAnim;
    Ref<CanvasGroup> purchasedContent;
    Tween fadePurchaseContentTween;
    Tween pulseTween;
    std::string guid;
    bool isFree = false;
    bool isFirstBought = false;
};

} // namespace tramvik
