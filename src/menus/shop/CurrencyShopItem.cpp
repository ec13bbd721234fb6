/*
 * Fills in the shop tiles that sell currency, and the one for the offerwall. For currency packs,
 * the remote configuration can hide or replace the micro pack and double the skip tokens. A tile
 * with a price button is paid for in game currency, and one without it in real money, but both
 * purchases end in Grant.
 */
#include "menus/shop/CurrencyShopItem.h"

#include "art/kit/Kit.h"
#include "config/rewards/RewardData.h"
#include "config/store/Product.h"
#include "engine/localisation/Tr.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "game/root/BaseGameShortcut.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/prices/ValueFormatter.h"

namespace tramvik {

namespace {

// The remote number is cast straight to this type, so the order matters: 0 is Usual, 1 is Absent
// and 2 is Second.
enum class EMicroPackVariant { Usual, Absent, Second };

EMicroPackVariant MicroPackVariant() {
    return static_cast<EMicroPackVariant>(
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::NoMicroPackAB)->IntValue);
}

} // namespace

bool CCurrencyShopItem::ShouldBeVisible() const {
    return productId != EProductId::MicroGoldPack || MicroPackVariant() != EMicroPackVariant::Absent;
}

// Gives the product that is really shown and sold. Only the micro pack can differ from productId,
// and only in the Second variant.
EProductId CCurrencyShopItem::Product() const {
    const bool isReplaced = productId == EProductId::MicroGoldPack && MicroPackVariant() == EMicroPackVariant::Second;
    return isReplaced ? EProductId::MicroGoldPack2 : productId;
}

ECurrency CCurrencyShopItem::RewardType() const {
    // Looks at the tile's own product, even when a replacement is sold, and needs it to have at
    // least one reward.
    return ContentsOf(productId).reward.at(0).currency;
}

bool CCurrencyShopItem::IsBoosted() const {
    return RewardType() == ECurrency::SkipItToken &&
           CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::ShopSkipitsBoostAB)->BoolValue;
}

void CCurrencyShopItem::SetAppearance() {
    const SCurrency reward = CurrencyRewardOf(Product());
    const std::string amount = CValueFormatter::ToStringIntFormat(reward.Value);
    visual->SetSprite(SpriteOf(reward.Id, EImageSize::L_or_Xl));
    // A boosted pack of 50 reads "50 +50", which matches the doubled amount that Grant adds.
    title->SetText(Format("<size=56>{0}</size>", IsBoosted() ? amount + " +" + amount : amount));
    description->SetText(NameOf(reward.Id));
    if (priceButton) {
        priceButton->PriceDisplay().SetPrice(InternalProduct(productId).price);
    } else {
        ShowStorePrice(Product());
    }
}

void CCurrencyShopItem::OnBuyBtn() {
    if (priceButton) {
        // Grant is handed over as a callback, so the tap itself adds no currency.
        BuyForHardCurrency(productId, *priceButton, Bind(this, &CCurrencyShopItem::Grant));
    } else {
        BuyForRealMoney(Product(), Bind(this, &CCurrencyShopItem::Grant));
    }
}

void CCurrencyShopItem::Grant() {
    const SCurrency reward = CurrencyRewardOf(Product());
    // The amount is worked out anew here, so the product and boost that count are those in force
    // when the purchase completes.
    facade->Currency->AddCurrencyAmount(reward.Id, reward.Value * (IsBoosted() ? 2 : 1), &RectOf(visual->Object()));
    // The sound depends on how the tile is paid for, not on the currency received.
    CAudioController::Instance().PlayCurrencyGain(priceButton ? ECurrency::SoftCurrency : ECurrency::HardCurrency);
}

bool COfferwallShopItem::ShouldBeVisible() const {
    return facade->Offerwall->IsAvailable();
}

void COfferwallShopItem::SetAppearance() {
    // Empty when no bonus is running, and the plain description is shown then.
    const auto bonusEnd = facade->Offerwall->GetBonusTimeLeft();
    title->SetText(Tr("Shop.Offerwall.Title"));
    description->SetText(
        bonusEnd ? Tr("Shop.Offerwall.Bonus", facade->Offerwall->GetBonusMultiplierFormatted(), TimeUntil(*bonusEnd))
                 : Tr("Shop.Offerwall.Description"));
    buyButton->Get<kit::ButtonFace>().SetCaption(Tr("Shop.Offerwall.Button"));
}

} // namespace tramvik
