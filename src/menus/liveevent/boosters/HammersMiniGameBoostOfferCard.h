#pragma once

#include "menus/shop/boosters/BoosterOfferCard.h"
#include "protocol/values/CurrencyAmount.h"

#include <array>

namespace tramvik {

class CDynamicOfferSpriteBackground;
class COfferRealMoneyPriceButton;
class GameObject;
class Image;
struct SOfferGoods;

/// A bundle of tools for real money.
class CHammersMiniGameBoostOfferCard final : public CBoosterOfferCard {
public:
    static CHammersMiniGameBoostOfferCard& Build(GameObject& root);

    void Disable(Action<> onComplete) override;
    void Repaint(Nullable<CDataDynamicOffer> shown, CBoosterOffersMenu& menu, int place) override;
    void TrySendSeenOfferAnalytics(const Rect& view) const override;

private:
    struct SRewardCard {
        Ref<GameObject> Root;
        Ref<Image> IconImage;
        Ref<Label> CountText;
    };

    SOfferGoods Goods() const;
    void ShowRewards();
    static void ShowReward(const SRewardCard& card, SCurrency reward);
    void OnBought(const CDataDynamicOffer& bought);

    Ref<CDynamicOfferSpriteBackground> spriteBackground;
    Ref<COfferRealMoneyPriceButton> buyButton;
    std::array<SRewardCard, 4> rewardCards;
};

} // namespace tramvik
