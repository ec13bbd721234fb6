#pragma once

#include "menus/shop/cards/OfferPack.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CDataDynamicOffer;
class COnePlusOneSpecialOffer;
class CPlayerDataManagerFacade;
class CUiLockAnim;
class CanvasGroup;
struct CValidatePurchaseResponse;

/// One of the two offers of a one-plus-one.
class COnePlusOneOfferCard final : public COfferPack {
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
    void TryBuy() override;
    void ValidatePurchase(const CValidatePurchaseResponse& response);
    void ShowAnimatePurchasedContent();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<COnePlusOneSpecialOffer> parentOffer;
    Ref<CUiLockAnim> lockAnim;
    Ref<CanvasGroup> purchasedContent;
    Tween fadePurchaseContentTween;
    Tween pulseTween;
    bool isFree = false;
    bool isFirstBought = false;
};

} // namespace tramvik
