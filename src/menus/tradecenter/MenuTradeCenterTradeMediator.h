#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CPlayerDataTradeCenterOffer;
class CUiMaterialWrapper;
class GameObject;
class Image;
class Label;

/// Draws what a trade takes and what it gives. One that costs nothing shows only its reward.
class CMenuTradeCenterTradeMediator final : public UiComponent {
public:
    static CMenuTradeCenterTradeMediator& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Repaint(std::shared_ptr<CPlayerDataTradeCenterOffer> offer);

private:
    static constexpr float DefaultCurrencyIconScale = 0.8f;
    static constexpr float DefaultCurrencyIconPosY = 36;

    void OnStockChanged();
    void SetReward();
    void SetPrice();
    void SetPriceCurrencyIcon(ECurrency currency);

    Ref<CPlayerDataManagerFacade> facade;
    std::shared_ptr<CPlayerDataTradeCenterOffer> targetOffer;
    /// The price, and the arrow from it to the reward.
    std::vector<Ref<GameObject>> paidGraphics;
    Ref<Image> priceIconImage;
    Ref<CUiMaterialWrapper> materialPriceIconWrapper;
    CUiText currencyAmountText;
    Ref<Label> currencyHaveText;
    Ref<Image> rewardIconImage;
    Ref<CUiMaterialWrapper> materialRewardIconWrapper;
    Ref<Label> rewardText;
};

} // namespace tramvik
