#include "menus/shop/dispatchers/TemporaryDispatcherItems.h"

#include "art/kit/Faces.h"
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/events/Follow.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/dispatchers/DispatcherShopWidgets.h"
#include "menus/shop/tiles/ShopCashButton.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr int MinutesInAnHour = 60;
constexpr int MinutesInADay = 24 * MinutesInAnHour;

/// How long the product hires for, to the nearest unit.
int DurationOf(EProductId product, int minutesInAUnit) {
    return (shop::ContentsOf(product).dispatchers.back().durationInMinutes + minutesInAUnit / 2) / minutesInAUnit;
}

} // namespace

void CDispatcherForAdShopItem::Construct(CAdsManagerFacade& ads) {
    adsManager = ads;
}

void CDispatcherForAdShopItem::Init() {
    countdown->Init(EDispatcher::Jacob);
    buyButtonText->Init({}, {}, Bind(this, [this] { Set(true); }));
}

void CDispatcherForAdShopItem::SetActive(bool state) {
    CDispatcherShopItemBase::SetActive(state);
    Follow(state, Bind(this, &CDispatcherForAdShopItem::SetAdCountdown), adsManager->OnAdReady,
           facade->Ads->OnAdsChange, facade->Currency->OnChange);
    countdown->SetActive(state);
    if (!state) {
        buyButtonText->SetEnabled(false);
        lock->FinishAnimation();
    }
}

RectTransform& CDispatcherForAdShopItem::GetBuyButtonRectTransform() const {
    return RectOf(*buyButton);
}

void CDispatcherForAdShopItem::Set(bool animate) {
    const int change = countdown->Set(animate);
    SetAppearance();
    if (animate) {
        durationBubble->AnimatePopout(change);
    }
}

void CDispatcherForAdShopItem::SetAppearance() {
    ShowDispatcher(EDispatcher::Jacob);
    SetBackground(countdown->IsRunning());
    SetAdCountdown();
    durationBubble->SetText("1 " + Tr("Generic.Hour"));
    durationBubble->ShowDuration(!countdown->IsRunning());
    lock->SetLocked();
}

void CDispatcherForAdShopItem::SetAdCountdown() {
    const auto ads = facade->Ads->Get(EAdType::DispatcherJacob);
    const std::int64_t nextUse = ads ? ads->NextUseTime.LocalValue : 0;
    const bool isWaiting = CBaseGameShortcut::EpochTime() < nextUse;
    const bool asToken = !isWaiting && facade->Currency->GetCurrencyAmount(ECurrency::SkipItToken) > 0;
    const bool isOffered = !countdown->IsRunning() && facade->Ads->AnyAdRemains(EAdType::DispatcherJacob, true);

    auto& face = buyButton->Get<kit::ButtonFace>();
    face.SetRole(isOffered ? kit::Role::Special : kit::Role::Unavailable);
    face.SetIcon(asToken ? SpriteOf(ECurrency::SkipItToken) : IconSprite("🎬"));
    face.SetCaption(Tr(asToken ? "CAdButton.Skip" : "Generic.Ads"));
    buyButtonText->SetEnabled(isWaiting);
    if (isWaiting) {
        buyButtonText->SetTargetTime(nextUse);
    }
}

void CDispatcherForAdShopItem::OnBuyButton() {
    if (!facade->Ads->AnyAdRemains(EAdType::DispatcherJacob, true)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Ads.Depleted");
        return;
    }
    adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, &CDispatcherForAdShopItem::SendBuyHit),
                          Bind(this, [] { CAudioController::Instance().PlayClipOnFailedButtonClick(); }),
                          ERewardedVideoSource::DispatcherJacob, &GetBuyButtonRectTransform());
}

void CDispatcherForAdShopItem::SendBuyHit() {
    const bool wasIdle = !facade->Dispatchers->OwnsDispatcher(EDispatcher::Jacob);
    facade->Store->BuyProduct(EProductId::DispatcherJacob);
    if (wasIdle) {
        FlyIn(EDispatcher::Jacob, *visual);
    }
}

bool CDispatcherTemporaryShopPack::ShouldBeVisible() const {
    return facade->Progress->HasReached(CConfigStaticStoreSortiment::TEMPORARY_DISPATCHERS_UNLOCK_LEVEL) &&
           std::ranges::none_of(facade->Dispatchers->GetTemporaryDispatchers(),
                                [this](EDispatcher held) { return Sells(held); });
}

bool CDispatcherTemporaryShopPack::SetVisible(bool animate, bool delay) {
    if (animate && std::exchange(boughtIt, false)) {
        SetBackground(true);
    }
    return FadeToVisibility(animate, delay);
}

RectTransform& CDispatcherTemporaryShopPack::GetBuyButtonRectTransform() const {
    return buyButton->GetRectTransform();
}

bool CDispatcherTemporaryShopPack::Sells(EDispatcher dispatcher) const {
    return std::ranges::count(shop::ContentsOf(ProductId).dispatchers, dispatcher, &CDispatcherReward::dispatcherId) >
           0;
}

void CDispatcherTemporaryShopPack::SetAppearance() {
    SetBackground(false);
    for (size_t i = 0; i < visuals.size(); ++i) {
        visuals[i]->SetSprite(SpriteOf(shop::ContentsOf(ProductId).dispatchers.at(i).dispatcherId));
    }
    duration->SetText(Tr("ShopMenu.Dispatchers.Duration.7Days", DurationOf(ProductId, MinutesInADay)));
    buyButton->SetProduct(ProductId);
}

void CDispatcherTemporaryShopPack::OnBuyButton() {
    buyButton->Buy(Bind(this, &CDispatcherTemporaryShopPack::Celebrate));
}

void CDispatcherTemporaryShopPack::Celebrate() {
    boughtIt = true;
    for (size_t i = 0; i < visuals.size(); ++i) {
        FlyIn(shop::ContentsOf(ProductId).dispatchers.at(i).dispatcherId, *visuals[i]);
    }
}

void CDispatcherTemporaryShopItem::Init() {
    countdown->Init(id);
    auto products = CConfigStatic::StoreSortiment().DispatcherToProduct(id);
    std::erase_if(products, [](const CProductBase* product) { return !product->As<CProductInternalStore>(); });
    std::ranges::stable_sort(
        products, {}, [](const CProductBase* product) { return product->As<CProductInternalStore>()->price.Value; });
    shortTerm.product = products.front()->id;
    longTerm.product = products.back()->id;
}

void CDispatcherTemporaryShopItem::SetActive(bool state) {
    CDispatcherShopItemBase::SetActive(state);
    countdown->SetActive(state);
    shortTerm.button->SetActive(state);
    longTerm.button->SetActive(state);
}

bool CDispatcherTemporaryShopItem::ShouldBeVisible() const {
    return facade->Progress->HasReached(CConfigStaticStoreSortiment::TEMPORARY_DISPATCHERS_UNLOCK_LEVEL);
}

std::vector<RectTransform*> CDispatcherTemporaryShopItem::GetHintArrowTarget() const {
    return {&longTerm.button->GetRectTransform(), &shortTerm.button->GetRectTransform()};
}

void CDispatcherTemporaryShopItem::Set(bool animate) {
    const auto held = facade->Dispatchers->GetDispatcher(id);
    const std::int64_t expiration = held ? held->ExpirationTime() : 0;
    const bool isExtended = std::exchange(currentExpirationTime, expiration) != expiration && countdown->IsRunning();

    const int change = countdown->Set(animate);
    SetAppearance();
    if (animate) {
        AnimateDurationPopout(change);
    }
    if (animate && isExtended) {
        countdown->AnimateBounce();
    }
}

void CDispatcherTemporaryShopItem::SetAppearance() {
    ShowDispatcher(id);
    SetBackground(countdown->IsRunning());
    shortTerm.button->SetProduct(shortTerm.product);
    longTerm.button->SetProduct(longTerm.product);
    SetDurations(countdown->IsRunning());
    ShowLocked();
}

void CDispatcherTemporaryShopItem::SetDurations(bool prolong) {
    shortTerm.bubble->SetText(
        Tr(prolong ? "ShopMenu.Dispatchers.Duration.1DayMore" : "ShopMenu.Dispatchers.Duration.1Day",
           DurationOf(shortTerm.product, MinutesInAnHour)));
    longTerm.bubble->SetText(
        Tr(prolong ? "ShopMenu.Dispatchers.Duration.7DaysMore" : "ShopMenu.Dispatchers.Duration.7Days",
           DurationOf(longTerm.product, MinutesInADay)));
}

void CDispatcherTemporaryShopItem::AnimateDurationPopout(int direction) {
    if (direction == 0) {
        return;
    }
    SetDurations(!countdown->IsRunning());
    shortTerm.bubble->AnimateChange(Bind(this, [this] { SetDurations(countdown->IsRunning()); }));
    longTerm.bubble->AnimateChange({});
}

void CDispatcherTemporaryShopItem::ShowLocked() {
    const EDispatcher required = Required();
    const bool isLocked = required != EDispatcher::None;
    locked->SetActive(isLocked && !countdown->IsRunning());
    if (isLocked) {
        lockedText->SetText(RichText::Capitals(Tr("DispatchersMenu.BuyRequiredFirst", NameOf(required))));
    }
    shortTerm.button->SetLocked(isLocked);
    longTerm.button->SetLocked(isLocked);
}

EDispatcher CDispatcherTemporaryShopItem::Required() const {
    return facade->Dispatchers->GetMissingRequirement(id);
}

void CDispatcherTemporaryShopItem::OnBuyButton(const STerm& term) {
    if (Required() != EDispatcher::None) {
        CUiSimpleTooltip::Shared().ShowLocalized("DispatchersMenu.BuyRequiredFirst", NameOf(Required()));
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else {
        const auto flyInIfNew = [this, wasIdle = !facade->Dispatchers->OwnsDispatcher(id)] {
            if (wasIdle) {
                FlyIn(id, *visual);
            }
        };
        term.button->Buy(Bind(this, flyInIfNew));
    }
}

} // namespace tramvik
