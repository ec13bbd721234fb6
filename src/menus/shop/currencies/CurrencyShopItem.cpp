#include "menus/shop/currencies/CurrencyShopItem.h"

#include "art/pictures/Pictures.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/tiles/ShopCashButton.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/prices/CurrencyIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CCurrencyShopItem::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CCurrencyShopItem::Init(EProductId product, EVisualFlags flags) {
    productId = product;
    reward = shop::CurrencyRewardOf(product, *facade);
    isForCash =
        RequireRow(CConfigStatic::StoreSortiment().GetProduct(product), product).As<CProductInternalStore>() != nullptr;
    Object().SetName(EnumName(product));
    background->Init(flags);
    cashButton->Object().SetActive(isForCash);
    moneyButton->Object().SetActive(!isForCash);
}

void CCurrencyShopItem::SetActive(bool state) {
    cashButton->SetActive(state && isForCash);
    background->SetActive(state);
    if (state) {
        Set();
    }
}

void CCurrencyShopItem::Set() {
    reward = shop::CurrencyRewardOf(productId, *facade);
    SetRewardAmount(CValueFormatter::ToStringIntFormat(reward.Value));
    SetRewardIcons(RequireRow(CConfigStatic::StoreSortiment().GetProduct(productId), productId).rewards.at(0));
    if (title) {
        title->SetText(Tr(Format("Shop.Pack.{0}", productId)));
    }
    if (isForCash) {
        cashButton->SetProduct(productId);
    } else {
        moneyButton->SetProduct(productId);
    }
}

void CCurrencyShopItem::SetRewardAmount(const std::string& amount) {
    rewardValue->SetText(amount);
}

void CCurrencyShopItem::SetRewardIcons(ERewardId rewardId) {
    rewardUnit->SetCurrency(reward.Id);
    productIcon->SetSprite(Pictures::OfPack(rewardId));
}

void CCurrencyShopItem::OnBuyBtn() {
    if (isForCash) {
        BuyForHardCurrency();
    } else {
        BuyForRealMoney();
    }
}

void CCurrencyShopItem::BuyForHardCurrency() {
    cashButton->Buy(Unowned([] { CAudioController::Instance().PlayCurrencyGain(ECurrency::SoftCurrency); }),
                    &productIcon->GetRectTransform());
}

void CCurrencyShopItem::BuyForRealMoney() {
    moneyButton->Buy(Unowned([] { CAudioController::Instance().PlayCurrencyGain(ECurrency::HardCurrency); }),
                     &productIcon->GetRectTransform());
}

void CShopSkipItsItem::SetRewardAmount(const std::string& amount) {
    CCurrencyShopItem::SetRewardAmount(amount);
    bonusVisual->SetActive(CPlayerDataStoreManager::IsDoubled(productId));
    bonusAmount->SetText("+" + amount);
}

} // namespace tramvik
