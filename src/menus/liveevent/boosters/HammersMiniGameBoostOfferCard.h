#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/base/Rect.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/values/CurrencyAmount.h"

#include <array>

namespace tramvik {

class CDataDynamicOffer;
class CDynamicOfferSpriteBackground;
class CInAppPricer;
class CMiniGameBoostersMenu;
class COfferCardRetirement;
class COfferRealMoneyPriceButton;
class CPlayerDataManagerFacade;
class CRibbonOfferVisual;
class GameObject;
class Image;
class Label;

/// A bundle of tools for real money. Once it is sold out, it fades and its place closes up.
class CHammersMiniGameBoostOfferCard final : public UiComponent, public ISimplePoolable {
public:
    static CHammersMiniGameBoostOfferCard& Build(GameObject& root);

    void Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& managers);
    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;

    void Setup(std::shared_ptr<CDataDynamicOffer> offer, CMiniGameBoostersMenu& menu, int place);
    void Refresh();
    void TrySendShowOfferAnalytics(const Rect& view) const;

private:
    struct SRewardCard {
        Ref<GameObject> Root;
        Ref<Image> IconImage;
        Ref<Label> CountText;
    };

    void ShowRewards();
    static void ShowReward(const SRewardCard& card, SCurrency reward);
    void ShowBuysLeft();
    void OnBought();

    Ref<COfferCardRetirement> retirement;
    Ref<CDynamicOfferSpriteBackground> spriteBackground;
    Ref<Label> titleText;
    Ref<Label> buysLeftText;
    Ref<COfferRealMoneyPriceButton> buyButton;
    Ref<CRibbonOfferVisual> ribbonOfferVisual;
    std::array<SRewardCard, 4> rewardCards;

    Ref<CInAppPricer> inAppPricer;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMiniGameBoostersMenu> parentMenu;
    std::shared_ptr<CDataDynamicOffer> offerSet;
};

} // namespace tramvik
