/*
 * Holds what the shop's tiles share: refreshing, locking, pulsing, markers, price texts and the
 * ways to pay. Refresh drives the display, calling the tile's own SetAppearance and then the lock.
 * Purchases with in-game currency are granted locally and then sent to the server, while those
 * with real money are granted only after the store flow reports success. Product data is looked up
 * in the static sortiment by id.
 */
#include "menus/shop/ShopMenuItemBase.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/RewardData.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/InAppPricer.h"
#include "config/store/Product.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "game/audio/AudioController.h"
#include "game/modes/GameModeManager.h"
#include "game/requests/ServerHits.h"
#include "game/root/BaseGameShortcut.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/shop/ShopHits.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/store/InAppPurchases.h"
#include "ui/countdowns/UiLockAnim.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/effects/PulseController.h"
#include "ui/hints/HintArrowController.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/prices/ValueFormatter.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

// Must run before the first Refresh, as the other methods use these references without checking
// them.
void CShopMenuItemBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CMenuManagerGlobal& menus,
                                  CInAppPricer& pricer, CGameModeManager& modes, CAdsManagerFacade& ads,
                                  CPulseController& pulses, CHintArrowController& arrows) {
    facade = managers;
    mainMenu = menu;
    menuManager = menus;
    inAppPricer = pricer;
    gameModeManager = modes;
    adsManager = ads;
    pulseController = pulses;
    hintArrowController = arrows;
}

// A hidden tile is neither drawn nor locked, so its unlock animation isn't used up while nobody
// can see it.
void CShopMenuItemBase::Refresh() {
    const bool visible = ShouldBeVisible();
    Object().SetActive(visible);
    if (visible) {
        SetAppearance();
        SetLocked();
    }
}

bool CShopMenuItemBase::ShouldBeLocked() const {
    return !facade->Progress->HasReached(unlockLevel);
}

void CShopMenuItemBase::SetLocked() {
    // Some tiles have no lock. While the unlock fade is running, a refresh must leave the cover
    // alone, or it would vanish halfway through.
    if (!lockedCG || unlockTween.IsActive()) {
        return;
    }
    lockedText->SetText(Tr("Generic.UnlockAt", unlockLevel));
    // Three cases need no animation: the tile is still locked, it has no flag to remember the
    // unlock by, or the unlock was already shown. The cover then simply follows the lock.
    if (ShouldBeLocked() || unlockSeenFlag == ECustomPlayerData::None ||
        facade->CustomFlags->GetValueBool(unlockSeenFlag)) {
        lockedCG->Object().SetActive(ShouldBeLocked());
        return;
    }
    // Set before the animation starts, so later refreshes and visits don't play it again.
    facade->CustomFlags->SetBool(unlockSeenFlag, true);
    lockedCG->Object().SetActive(true);
    // Lets taps through to the tile while the cover is still fading, as the tile is already
    // unlocked.
    lockedCG->SetBlocksRaycasts(false);
    lockAnim->PlayUnlockAnim();
    // The fade waits 0.7 seconds for the lock animation and takes 0.5, so the cover is gone and
    // the pulse begins after 1.2 seconds.
    unlockTween = tweens::Fade(*lockedCG, 0, 0.5f).SetDelay(0.7f).OnComplete(Bind(this, [this] {
        lockedCG->Object().SetActive(false);
        DoPulse();
    }));
}

// Calls made during a running pulse are dropped, so punches can't pile up on the scale. One pulse
// lasts 1.3 seconds: a pause of 0.5 and two punches of 0.4 each.
void CShopMenuItemBase::DoPulse() {
    if (pulseTween.IsActive()) {
        return;
    }
    constexpr Vec3 Punch{0.03f, 0.03f, 0};
    pulseTween = tweens::Sequence(*this)
                     .AppendInterval(0.5f)
                     .Append(tweens::PunchScale(GetTransform(), Punch, 0.4f, 0, 0))
                     .Append(tweens::PunchScale(GetTransform(), Punch, 0.4f, 0, 0));
}

// Does nothing for a hidden or locked tile, so the player is never pointed at a button that can't
// be used.
void CShopMenuItemBase::PointAt(bool showArrow) {
    if (!ShouldBeVisible() || ShouldBeLocked()) {
        return;
    }
    DoPulse();
    if (showArrow) {
        hintArrowController->ShowAt(GetBuyButtonRectTransform(), EArrowDirection::Down);
    }
}

void CShopMenuItemBase::SetMarker(bool shown, EUiMarkerType type) {
    // The marker works with a count, so shown becomes 1 or 0. The value is captured at this call,
    // and a change needs another SetMarker.
    marker.Set(*mainMenu->MarkerManager, Unowned([shown] { return shown ? 1 : 0; }), type,
               EUiMarkerTextType::ExclamationMark, buyButton.Get());
}

// Works in whole cents to avoid float remainders, and drops trailing zeros. 4.99 becomes 499 and
// then "4", ".9" and "9"; 4.5 stops at "4.5", and 5 has no decimals. Dollars put the code first
// and use a point, while other currencies put it last and use a comma, as in "4,99 EUR".
std::string CShopMenuItemBase::FormatStorePrice(float amount, std::string_view currencyCode) {
    const bool isDollars = currencyCode == "USD";
    const std::int64_t cents = std::llround(static_cast<double>(amount) * 100);
    std::string number = CValueFormatter::ToStringIntFormat(cents / 100);
    if (cents % 100 != 0) {
        number += (isDollars ? "." : ",") + std::to_string(cents % 100 / 10);
    }
    if (cents % 10 != 0) {
        number += std::to_string(cents % 10);
    }
    return isDollars ? Format("{0} <nobr>{1}</nobr>", currencyCode, number)
                     : Format("<nobr>{0}</nobr> {1}", number, currencyCode);
}

// Fills text in every case, with a price or with a message for the button. The result tells
// whether it is a real price that can be paid.
bool CShopMenuItemBase::TryGetStoreProductPriceString(EProductId product, const CInAppPricer& pricer,
                                                      std::string& text) {
    if (!CInAppPurchases::IsInitialized()) {
        text = Tr("Shop.InitializationFailed.Button");
        return false;
    }
    const auto* row = CConfigStatic::StoreSortiment().GetProduct(product)->As<CProductStore>();
    const auto offered = CInAppPurchases::FindProduct(pricer, row->priceId);
    // A price of zero counts as missing, so a product the store hasn't priced can't be bought.
    const bool isPriced = offered && offered->Price > 0;
    text = isPriced ? FormatStorePrice(offered->Price, offered->IsoCurrencyCode) : "ERROR";
    return isPriced;
}

void CShopMenuItemBase::ShowFailedTooltip() {
    CUiSimpleTooltip::Shared().ShowLocalized("Shop.InitializationFailed.Tooltip");
}

void CShopMenuItemBase::ShowStorePrice(EProductId product) {
    std::string text;
    // The result can be ignored here, because the text is meant for the button even when it is a
    // failure message.
    TryGetStoreProductPriceString(product, *inAppPricer, text);
    buyButton->Get<kit::ButtonFace>().SetCaption(text);
}

void CShopMenuItemBase::ShowLevelTooltip(std::string_view key, int level) {
    CUiSimpleTooltip::Shared().ShowLocalized(key, level);
    pulseController->Pulse(EPulseTarget::Level);
    CAudioController::Instance().PlayClipOnFailedButtonClick();
}

// The cast is to a reference, so a product of another kind throws std::bad_cast instead of giving
// null. Use it only for products paid with in-game currency.
const CProductInternalStore& CShopMenuItemBase::InternalProduct(EProductId product) {
    return dynamic_cast<const CProductInternalStore&>(*CConfigStatic::StoreSortiment().GetProduct(product));
}

const CRewardConstant& CShopMenuItemBase::ContentsOf(EProductId product) {
    const ERewardId reward = CConfigStatic::StoreSortiment().GetProduct(product)->rewards.at(0);
    return dynamic_cast<const CRewardConstant&>(CConfigStatic::Rewards()[reward]);
}

// Looks at the first entry of the reward alone. The amount depends on the highest unlocked region,
// so it can change as the player progresses.
SCurrency CShopMenuItemBase::CurrencyRewardOf(EProductId product) const {
    return ContentsOf(product).reward.at(0).GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false);
}

std::string CShopMenuItemBase::TimeUntil(std::int64_t time) {
    // A time already past gives 0 rather than a negative span: for 100 at epoch time 130, the
    // result is 0, not -30.
    const std::int64_t left = std::max<std::int64_t>(time - CBaseGameShortcut::EpochTime(), 0);
    return SKalvexTimeSpan(left, SKalvexTimeSpan::DefaultFormatTwoParts()).GetTime();
}

void CShopMenuItemBase::BuyForHardCurrency(EProductId product, CPriceButton& button, const Action<>& grant) {
    const SCurrency price = InternalProduct(product).price;
    CAudioController::Instance().PlayClipOnButtonClick();
    // If the player can't pay, the exchange menu opens for this price and the purchase ends here.
    // It isn't resumed afterwards.
    if (!facade->Currency->HaveCurrency(price)) {
        menuManager->OpenCurrencyExchangeMenu(price.Id, price.Value);
        return;
    }
    // Runs only once the overlay is confirmed. The price and the grant are captured by value,
    // since this method has returned by then.
    const auto buy = [this, product, price, grant, source = &button.GetRectTransform()] {
        CAudioController::Instance().PlayClipOnCurrencySpend(price.Id);
        facade->Currency->SpendCurrency(price, source);
        grant();
        SendPurchase(product);
    };
    kit::Node(button.Object())["Confirmation"].Get<CUiConfirmOverlay>().Set(Bind(this, buy), price);
}

void CShopMenuItemBase::BuyForRealMoney(EProductId product, const Action<>& grant) {
    // Checked before isPaying is set, so a failed lookup can't leave the tile blocked.
    if (std::string price; !TryGetStoreProductPriceString(product, *inAppPricer, price)) {
        ShowFailedTooltip();
        return;
    }
    // Sets the flag and tests its old value in one step, so a second tap during a payment does
    // nothing. Both callbacks below clear it again, which makes another purchase possible after
    // success or failure.
    if (std::exchange(isPaying, true)) {
        return;
    }
    const auto onBought = [this, grant](CValidatePurchaseResponse&) {
        isPaying = false;
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::HardCurrency);
        // The goods are granted here and not at the tap, because the payment can still fail or be
        // cancelled until this answer arrives.
        grant();
    };
    CAudioController::Instance().PlayClipOnButtonClick();
    const auto* row = CConfigStatic::StoreSortiment().GetProduct(product)->As<CProductStore>();
    CInAppPurchases::Buy(SRealMoneyOrder::OfProduct(product, row->priceId), *inAppPricer, Bind(this, onBought),
                         Bind(this, [this] { isPaying = false; }));
}

// A region marks the purchase as a crate. Only then does the answer's count of crates opened by
// key replace the remote value, while the rewards are handled for every purchase.
void CShopMenuItemBase::SendPurchase(EProductId product, ERegion region, bool checkConsistency) {
    const auto onResponse = [this, isCrate = region != ERegion::None](CValidatePurchaseResponse& response) {
        if (isCrate) {
            facade->Progress->SetAllCratesOpenedByKeyCount(response.AllCratesOpenedByKeyCount, EPlayerDataType::Remote);
        }
        facade->QueuedRewards->HandlePurchase(response, true);
    };
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({product, std::nullopt, product}, region, checkConsistency, -1),
        Bind(this, onResponse));
}

} // namespace tramvik
