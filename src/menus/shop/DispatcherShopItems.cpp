/*
 * Paints the shop's dispatcher tiles, decides which of them show and carries out their sales. Each
 * tile names its dispatcher through Dispatcher(), and the base class derives portrait, time left,
 * level and product from that. SetAppearance() reads the player data afresh on every call and
 * keeps no copy. A click hands the grant as a callback to a buying helper or to the ad player, and
 * the callback enters the dispatcher in the player data and then plays an effect on the tile or
 * towards the sidebar.
 */
#include "menus/shop/DispatcherShopItems.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/rewards/RewardData.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "engine/localisation/Tr.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "game/root/BaseGameShortcut.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/sidebar/CurrenciesSidebar.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr int MinutesInADay = 24 * 60;

} // namespace

bool CDispatcherShopItemBase::IsRunning() const {
    return facade->Dispatchers->OwnsDispatcher(Dispatcher());
}

// Tiles call this first in SetAppearance() and may then replace the description, for example with
// a level or a dispatcher that is still needed.
void CDispatcherShopItemBase::ShowDispatcher(std::string_view idleKey) {
    visual->SetSprite(SpriteOf(Dispatcher()));
    title->SetText(NameOf(Dispatcher()));
    background->SetColor(IsRunning() ? theme::Mint : theme::Sky);
    const auto held = facade->Dispatchers->GetDispatcher(Dispatcher());
    // The order of the test matters: held is only dereferenced once IsRunning() has confirmed that
    // the dispatcher is owned. A permanent dispatcher has no end, so it keeps the idle text.
    if (IsRunning() && held->IsTemporary()) {
        // The later of the two times counts. With an expiration at 1000 and a completion at 1300,
        // the text counts down to 1300.
        description->SetText(
            Tr("ShopMenu.Dispatchers.TimeLeft", TimeUntil(std::max(held->ExpirationTime(), held->CompletionTime()))));
    } else {
        description->SetText(Tr(idleKey));
    }
}

void CDispatcherShopItemBase::Hire(EProductId product, bool forAd) {
    // Has to be read before the time is added, because afterwards the dispatcher counts as owned
    // and the two effects below could not be told apart.
    const bool wasIdle = !IsRunning();
    // The config holds minutes and this call gets seconds, so 60 minutes become 3600. Only the
    // first dispatcher of the product is granted, and at(0) throws if it has none. An ad is booked
    // with a price of 0.
    facade->Dispatchers->AddBoughtDispatcherTemporary(
        Dispatcher(), ContentsOf(product).dispatchers.at(0).durationInMinutes * 60,
        forAd ? EDispatcherPaymentType::Ad : EDispatcherPaymentType::HardCurrency,
        forAd ? 0 : InternalProduct(product).price.Value);
    if (wasIdle) {
        FlyIn(Dispatcher());
    } else {
        // Finishes a punch that is still running, so that quick repeated purchases start from the
        // resting scale and don't leave the text enlarged.
        tweens::Complete(description->GetTransform());
        tweens::PunchScale(description->GetTransform(), Vec3(0.2f), 0.4f, 0, 0.4f);
    }
}

// Asked anew each time, so the answer can change as soon as a purchase is booked. Callbacks
// therefore work with an id captured earlier.
EDispatcher CDispatcherShopItemBase::NextPermanent() const {
    return facade->Dispatchers->NextDispatcherForSale(EDispatcherType::Permanent);
}

// Looks up the config entry without a check, so Dispatcher() must name somebody who is listed
// there.
int CDispatcherShopItemBase::RequiredLevel() const {
    return CConfigStatic::Dispatchers()[Dispatcher()]->unlockLevel;
}

EProductId CDispatcherShopItemBase::ProductOf(bool forRealMoney) const {
    for (const CProductBase* product : CConfigStatic::StoreSortiment().DispatcherToProduct(Dispatcher())) {
        // Both sides are booleans: a CProductStore matches a request for real money, and
        // everything else matches a request for the other kind. Without a match the result is
        // None, which callers have to expect.
        if ((product->As<CProductStore>() != nullptr) == forRealMoney) {
            return product->id;
        }
    }
    return EProductId::None;
}

void CDispatcherShopItemBase::FlyIn(EDispatcher dispatcher) {
    mainMenu->CurrenciesSidebar->RunDispatcher(dispatcher, &RectOf(visual->Object()));
}

void CDispatcherPermanentShopItem::SetAppearance() {
    ShowDispatcher("ShopMenu.Dispatchers.Permanent");
    const bool isAllowed = facade->Progress->HasReached(RequiredLevel());
    // Replaces the text that ShowDispatcher() has just set, so it has to come after it.
    if (!isAllowed) {
        description->SetText(Tr("Generic.NeedLevel", RequiredLevel()));
    }
    // The button only looks unavailable. A click still reaches OnBuyButton(), which answers with
    // the tooltip about the level.
    buyButton->Get<kit::ButtonFace>().SetRole(isAllowed ? kit::Role::Spend : kit::Role::Unavailable);
    buyButton->Get<CPriceButton>().PriceDisplay().SetPrice(InternalProduct(ProductOf(false)).price);
    SetMarker(isAllowed, EUiMarkerType::Info);
}

void CDispatcherPermanentShopItem::OnBuyButton() {
    if (!facade->Progress->HasReached(RequiredLevel())) {
        ShowLevelTooltip("Generic.NeedLevel", RequiredLevel());
        return;
    }
    const EProductId product = ProductOf(false);
    // Product and id are captured at the click. Once the dispatcher is booked, Dispatcher() may
    // already name the next one, and FlyIn() would show the wrong portrait.
    BuyForHardCurrency(product, buyButton->Get<CPriceButton>(), Bind(this, [this, product, id = Dispatcher()] {
                           facade->Dispatchers->AddBoughtDispatcherPermanent(id, EDispatcherPaymentType::HardCurrency,
                                                                             InternalProduct(product).price.Value);
                           FlyIn(id);
                       }));
}

bool CDispatcherPermanentShopPack::ShouldBeVisible() const {
    // The check for None comes first, so that neither the level nor the product is looked up for a
    // dispatcher who doesn't exist.
    return Dispatcher() != EDispatcher::None && facade->Progress->HasReached(RequiredLevel()) &&
           ProductOf(true) != EProductId::None;
}

void CDispatcherPermanentShopPack::SetAppearance() {
    ShowDispatcher("ShopMenu.Dispatchers.PermanentPack");
    const SCurrency bonus = CurrencyRewardOf(ProductOf(true));
    currencyRewardIcon->SetSprite(SpriteOf(bonus.Id));
    currencyRewardText->SetText(Format("+{0}", bonus.Value));
    ShowStorePrice(ProductOf(true));
    SetMarker(true, EUiMarkerType::Info);
}

void CDispatcherPermanentShopPack::OnBuyButton() {
    const EProductId product = ProductOf(true);
    // The dispatcher and the bonus are both granted in the callback, from the product and id fixed
    // at the click. The payment is booked without an amount, unlike the sale for cash.
    BuyForRealMoney(product, Bind(this, [this, product, id = Dispatcher()] {
                        facade->Dispatchers->AddBoughtDispatcherPermanent(id, EDispatcherPaymentType::RealMoney);
                        FlyIn(id);
                        facade->Currency->AddCurrencyAmount(CurrencyRewardOf(product),
                                                            &RectOf(currencyRewardText->Object()));
                    }));
}

void CDispatcherForAdShopItem::SetAppearance() {
    ShowDispatcher("ShopMenu.Dispatchers.ForAd");
    const auto ads = facade->Ads->Get(EAdType::DispatcherJacob);
    // Without a record for this ad the next use is 0, which is always in the past, so the tile
    // doesn't wait.
    const std::int64_t nextUse = ads ? ads->NextUseTime.LocalValue : 0;
    const bool isWaiting = CBaseGameShortcut::EpochTime() < nextUse;
    // A token is offered only when the wait is over, so the countdown takes precedence over both
    // the token's icon and its caption.
    const bool hasToken = !isWaiting && facade->Currency->GetCurrencyAmount(ECurrency::SkipItToken) > 0;
    auto& face = buyButton->Get<kit::ButtonFace>();
    face.SetRole(!IsRunning() && facade->Ads->AnyAdRemains(EAdType::DispatcherJacob, true) ? kit::Role::Special
                                                                                           : kit::Role::Unavailable);
    face.SetIcon(hasToken ? SpriteOf(ECurrency::SkipItToken) : IconSprite("🎬"));
    face.SetCaption(isWaiting ? TimeUntil(nextUse) : Tr(hasToken ? "CAdButton.Skip" : "CAdButton.Watch"));
}

void CDispatcherForAdShopItem::OnBuyButton() {
    if (!facade->Ads->AnyAdRemains(EAdType::DispatcherJacob, true)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.Depleted");
        return;
    }
    // The reward hangs on the first callback alone; the second one only plays the failure sound.
    // The button's rectangle goes along as the last argument.
    adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, &CDispatcherForAdShopItem::SendBuyHit),
                          Bind(this, [] { CAudioController::Instance().PlayClipOnFailedButtonClick(); }),
                          ERewardedVideoSource::DispatcherJacob, &GetBuyButtonRectTransform());
}

void CDispatcherForAdShopItem::SendBuyHit() {
    // Books the use of the ad, then the hour itself, and reports the purchase last.
    facade->Ads->MarkUsed(EAdType::DispatcherJacob);
    Hire(EProductId::DispatcherJacob, true);
    SendPurchase(EProductId::DispatcherJacob);
}

bool CDispatcherTemporaryShopPack::ShouldBeVisible() const {
    // The pack disappears as soon as the player holds one of its dispatchers as a temporary one.
    // Holding one out of three is enough.
    return facade->Progress->HasReached(CConfigStaticStoreSortiment::TEMPORARY_DISPATCHERS_UNLOCK_LEVEL) &&
           std::ranges::none_of(facade->Dispatchers->GetTemporaryDispatchers(),
                                [this](EDispatcher held) { return Sells(held); });
}

bool CDispatcherTemporaryShopPack::Sells(EDispatcher dispatcher) const {
    return std::ranges::count(ContentsOf(ProductId).dispatchers, dispatcher, &CDispatcherReward::dispatcherId) > 0;
}

void CDispatcherTemporaryShopPack::SetAppearance() {
    const auto& team = ContentsOf(ProductId).dispatchers;
    // The number of portraits sets the loop, and at() throws if the pack has fewer dispatchers
    // than that.
    for (size_t i = 0; i < visuals.size(); ++i) {
        visuals[i]->SetSprite(SpriteOf(team.at(i).dispatcherId));
    }
    title->SetText(Tr("ShopMenu.Dispatchers.TemporaryPack"));
    // One text speaks for the whole pack, so the last dispatcher's duration stands for all. The
    // division drops part days: 10080 minutes / 1440 = 7.
    description->SetText(Tr("ShopMenu.Dispatchers.Duration.7Days", team.back().durationInMinutes / MinutesInADay));
    ShowStorePrice(ProductId);
}

void CDispatcherTemporaryShopPack::Grant() {
    for (const CDispatcherReward& reward : ContentsOf(ProductId).dispatchers) {
        // The answer has been applied, so the server's copy holds the new time.
        const auto held = facade->Dispatchers->GetDispatcher(reward.dispatcherId);
        // This is a point in time and not a span, so the pack's duration isn't added on top of an
        // end that already includes it. Only without an entry is the end worked out here, as now
        // plus the duration in seconds.
        const std::int64_t until = held ? held->Data->ExpirationTime.ServerValue
                                        : CBaseGameShortcut::EpochTime() + reward.durationInMinutes * 60;
        facade->Dispatchers->AddBoughtDispatcherAbsoluteTime(reward.dispatcherId, until,
                                                             EDispatcherPaymentType::RealMoney);
        FlyIn(reward.dispatcherId);
    }
}

bool CDispatcherTemporaryShopItem::ShouldBeVisible() const {
    return facade->Progress->HasReached(CConfigStaticStoreSortiment::TEMPORARY_DISPATCHERS_UNLOCK_LEVEL);
}

// Returns the first missing dispatcher in the config's order, so the player is told about one at a
// time. With no requirements, or all of them met, the result is None.
EDispatcher CDispatcherTemporaryShopItem::Required() const {
    for (const EDispatcher required : CConfigStatic::Dispatchers().GetRequiredDispatchers(id)) {
        if (!facade->Dispatchers->OwnsDispatcher(required)) {
            return required;
        }
    }
    return EDispatcher::None;
}

EProductId CDispatcherTemporaryShopItem::Product(bool isLong) const {
    // This is a copy of the list, so filtering and sorting leave the config alone.
    auto products = CConfigStatic::StoreSortiment().DispatcherToProduct(id);
    std::erase_if(products, [](const CProductBase* product) { return !product->As<CProductInternalStore>(); });
    // Price stands in for length: the cheapest product is the short one and the dearest the long
    // one. Prices of 40 and 10 sort to 10, 40, so Product(false) costs 10 and Product(true) 40. At
    // least one internal product must be left, since front() and back() need an element; with just
    // one, both buttons sell it.
    std::ranges::stable_sort(products, {},
                             [](const CProductBase* product) { return InternalProduct(product->id).price.Value; });
    return (isLong ? products.back() : products.front())->id;
}

void CDispatcherTemporaryShopItem::SetAppearance() {
    ShowDispatcher("ShopMenu.Dispatchers.Temporary");
    const bool isLocked = Required() != EDispatcher::None;
    // While the dispatcher is running, the time left is kept in view even if a requirement is
    // missing.
    if (isLocked && !IsRunning()) {
        description->SetText(Tr("DispatchersMenu.BuyRequiredFirst", NameOf(Required())));
    }
    // Whole units only: the short button divides by 60 and shows hours, 1440 / 60 = 24, while the
    // long one divides by 1440 and shows days, 10080 / 1440 = 7.
    const auto show = [&](CPriceButton& button, EProductId product, std::string_view key, int minutesInAUnit) {
        auto& face = button.Object().Get<kit::ButtonFace>();
        face.SetRole(isLocked ? kit::Role::Unavailable : kit::Role::Spend);
        face.SetCaption(Tr(key, ContentsOf(product).dispatchers.at(0).durationInMinutes / minutesInAUnit));
        button.PriceDisplay().SetPrice(InternalProduct(product).price);
    };
    show(*shortPrice, Product(false),
         IsRunning() ? "ShopMenu.Dispatchers.Duration.1DayMore" : "ShopMenu.Dispatchers.Duration.1Day", 60);
    show(*longPrice, Product(true),
         IsRunning() ? "ShopMenu.Dispatchers.Duration.7DaysMore" : "ShopMenu.Dispatchers.Duration.7Days",
         MinutesInADay);
}

void CDispatcherTemporaryShopItem::OnBuyButton(bool isLong) {
    // Repeats the check from SetAppearance(), because a greyed button still takes clicks.
    if (Required() != EDispatcher::None) {
        CUiSimpleTooltip::Shared().ShowLocalized("DispatchersMenu.BuyRequiredFirst", NameOf(Required()));
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        return;
    }
    const EProductId product = Product(isLong);
    BuyForHardCurrency(product, isLong ? *longPrice : *shortPrice,
                       Bind(this, [this, product] { Hire(product, false); }));
}

} // namespace tramvik
