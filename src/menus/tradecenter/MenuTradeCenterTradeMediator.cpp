/*
 * Fills in the price and the reward of a trade from one offer, and keeps the price current while
 * the card is on screen. Construct has to run first, since it supplies the facade through which
 * amounts are read and subscribes to changes of stock. Repaint then stores the offer and draws
 * both sides. A later change of currencies or materials redraws the price alone, because only that
 * side shows what the player holds.
 */
#include "menus/tradecenter/MenuTradeCenterTradeMediator.h"

#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <algorithm>

namespace tramvik {

namespace {

// Look of a currency whose price icon departs from the defaults. SetPriceCurrencyIcon searches the
// rows by currency.
struct SPriceIconLook {
    ECurrency currency;
    float scale;
    float posY;
    EImageSize size;
};

// clang-format off
constexpr SPriceIconLook ModifiedPriceCurrenciesMap[] = {
    {ECurrency::HardKey,      0.53f, 30,    EImageSize::S_or_M},
    {ECurrency::SoftKey,      0.5f,  30,    EImageSize::S_or_M},
    {ECurrency::SoftCurrency, 0.7f,  33.5f, EImageSize::S_or_M},
    {ECurrency::HardCurrency, 1,     39,    EImageSize::L_or_Xl},
};
// clang-format on

} // namespace

void CMenuTradeCenterTradeMediator::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
    // Another card's trade, or a menu over this one, may take or give what this one asks for.
    facade->Currency->OnChange += Bind(this, &CMenuTradeCenterTradeMediator::OnStockChanged);
    facade->Materials->OnMaterialChanged += Bind(this, &CMenuTradeCenterTradeMediator::OnStockChanged);
}

// Needs a non-null offer, which is dereferenced at once. The paid graphics are set both ways, so a
// priced offer brings them back after a free one.
void CMenuTradeCenterTradeMediator::Repaint(std::shared_ptr<CPlayerDataTradeCenterOffer> offer) {
    targetOffer = std::move(offer);
    for (const Ref<GameObject>& graphic : paidGraphics) {
        graphic->SetActive(!targetOffer->Price.IsFreeOrForAd());
    }
    SetReward();
    SetPrice();
}

// Stock can change before the first Repaint, while targetOffer is still null. A card that is not
// active in the hierarchy is left alone too, and reads the held amount afresh at its next Repaint.
void CMenuTradeCenterTradeMediator::OnStockChanged() {
    if (targetOffer && Object().IsActiveInHierarchy()) {
        SetPrice();
    }
}

// Both icons share one spot, so one goes off as the other comes on. A currency amount is asked of
// the manager and gets a prefix, while a material amount comes straight from the offer: 5 reads
// "x5" for a currency and "5" for a material.
void CMenuTradeCenterTradeMediator::SetReward() {
    const CTradeCenterReward& reward = targetOffer->Reward;
    rewardIconImage->Object().SetActive(reward.IsCurrencyReward());
    materialRewardIconWrapper->SetActive(!reward.IsCurrencyReward());
    if (reward.IsCurrencyReward()) {
        rewardIconImage->SetSprite(SpriteOf(reward.Currency.Id, EImageSize::L_or_Xl));
        rewardText->SetText(Format("x{0}", facade->TradeCenter->GetCurrencyReward(*targetOffer).Value));
    } else if (reward.IsMaterialReward()) {
        materialRewardIconWrapper->Set(reward.Material.Id);
        rewardText->SetText(Format("{0}", reward.Material.Value));
    }
}

void CMenuTradeCenterTradeMediator::SetPrice() {
    const CTradeCenterPrice& price = targetOffer->Price;
    if (price.IsFreeOrForAd() || (!price.IsCurrencyPrice() && !price.IsMaterialPrice())) {
        return;
    }
    priceIconImage->Object().SetActive(price.IsCurrencyPrice());
    materialPriceIconWrapper->SetActive(!price.IsCurrencyPrice());
    // Starts as the material price, and is replaced in the currency branch by the manager's
    // figure.
    int needed = price.MaterialPrice.Value;
    int held = 0;
    if (price.IsCurrencyPrice()) {
        SetPriceCurrencyIcon(price.CurrencyPrice.Id);
        needed = facade->TradeCenter->GetCurrencyPrice(*targetOffer).Value;
        held = facade->Currency->GetCurrencyAmount(price.CurrencyPrice.Id);
    } else {
        materialPriceIconWrapper->Set(price.MaterialPrice.Id);
        held = facade->Materials->GetAmount(price.MaterialPrice.Id);
    }
    currencyAmountText.SetValue(Format("x{0}", needed));
    // Holding exactly the price is enough: with 5 needed, 4 held gives the insufficient colour and
    // 5 the default one. The default is set explicitly so that the text recovers once the stock
    // has grown.
    currencyAmountText.SetColor(held < needed ? CValueFormatter::InsufficientColor()
                                              : currencyAmountText.DefaultColor());
    currencyHaveText->SetText(Tr("Generic.YouHave", CValueFormatter::ToStringCount(held)));
}

void CMenuTradeCenterTradeMediator::SetPriceCurrencyIcon(ECurrency currency) {
    const auto* row = std::ranges::find(ModifiedPriceCurrenciesMap, currency, &SPriceIconLook::currency);
    // A currency without a row gets scale 0.8 and height 36. All three properties are set below on
    // each call, because the same image serves one currency after another.
    const SPriceIconLook look =
        row != std::end(ModifiedPriceCurrenciesMap)
            ? *row
            : SPriceIconLook{currency, DefaultCurrencyIconScale, DefaultCurrencyIconPosY, EImageSize::L_or_Xl};
    priceIconImage->SetSprite(SpriteOf(currency, look.size));
    priceIconImage->GetRectTransform().SetLocalScale(look.scale);
    priceIconImage->GetRectTransform().SetAnchoredPosition({0, look.posY});
}

} // namespace tramvik
