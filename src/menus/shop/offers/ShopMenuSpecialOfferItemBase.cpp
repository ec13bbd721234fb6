/*
 * Keeps a special-offer card drawn, placed and animated in the shop's row, and reports its
 * purchase. Init comes first, since it stores the shop and finds the canvas group and mask that
 * later calls use. SetActive and MovedInWindow maintain isActive and isInWindow, which SetVisible
 * combines with IsOffered to switch the group, the mask and the cover. Separate tweens fade the
 * card in, move it along the row and hold it while a crate leaves.
 */
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

#include "config/store/InAppPricer.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuPart.h"
#include "engine/rendering/Screen.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

void CShopMenuSpecialOfferItemBase::Construct(CPlayerDataManagerFacade& managers, CInAppPricer& pricer) {
    facade = managers;
    inAppPricer = pricer;
}

void CShopMenuSpecialOfferItemBase::Init(ISpecialOffersShop& shop) {
    parentMenu = shop;
    canvasGroup = Object().GetOrAdd<CanvasGroup>();
    mask = Object().FindInChildren<RectMask>(Inactive::Include);
    if (overlay) {
        // The cover looks its offer up by this guid, so GetGuid must already give the right answer
        // when Init runs.
        overlay->Init(GetGuid());
        overlay->OnFadeOut += Bind(this, &CShopMenuSpecialOfferItemBase::OnOverlayFadeOut);
    }
    for (IMenuPartInit* part : Object().FindAllInChildren<IMenuPartInit>(Inactive::Include)) {
        part->InitMenuPart();
    }
}

void CShopMenuSpecialOfferItemBase::SetActive(bool state) {
    isActive = state;
    if (mask) {
        mask->SetEnabled(state && isInWindow);
    }
    if (!state) {
        // Jumps to the end of the fade-in, so that the card is not left raised or half
        // transparent. isActive is already false here, so a SetVisible from the tween's completion
        // hides the card.
        fadeInTween.CompleteAndKill();
    }
    if (overlay) {
        overlay->SetActive(state);
    }
}

bool CShopMenuSpecialOfferItemBase::HasEnded() const {
    const auto offer = StoreManager().GetDynamicOffer(GetGuid());
    // An offer that the store no longer has does not count as ended, so IsOffered then rests on
    // ShouldBeVisible alone.
    return offer && CBaseGameShortcut::EpochTime() >= offer->ExpirationTime;
}

bool CShopMenuSpecialOfferItemBase::SetVisible(bool /*animate*/, bool /*withDelay*/) {
    const bool isOffered = IsOffered();
    const bool isDrawn = isOffered && isActive && isInWindow;
    // During a fade-in the canvas group is left to the tween, whose completion calls SetVisible
    // again to settle it.
    if (!fadeInTween.IsActive()) {
        canvasGroup->SetShown(isDrawn);
    }
    if (mask) {
        mask->SetEnabled(isDrawn);
    }
    if (overlay) {
        overlay->SetActive(isDrawn);
    }
    // The layout goes by this result, so an offered card keeps its room in the row even while it
    // is outside the window and not drawn.
    return isOffered;
}

void CShopMenuSpecialOfferItemBase::SetPlacement(int index, float placement, bool animate) {
    constexpr float Seconds = 0.3f;
    positionIndex = index;
    // Noted at each placement, for GetSortingOrder to fall back on once the offer is gone.
    lastSortingOrder = GetSortingOrder();
    moveTween.Kill();
    // The position is that of the pivot, not of the left edge: a left edge at 400, a width of 300
    // and a pivot of 0.5 give 550.
    const Vec3 target{placement + GetWidth() * GetRectTransform().Pivot().x, 0, 0};
    if (animate) {
        moveTween = tweens::LocalMove(GetTransform(), target, Seconds).SetDelay(Seconds);
    } else {
        GetTransform().SetLocalPosition(target);
    }
}

void CShopMenuSpecialOfferItemBase::MovedInWindow(const RectTransform& window) {
    // The hooks run only when the card crosses in or out, so this can be called every frame.
    if (const bool isInside = CalculateIsInWindow(window); isInside && !isInWindow) {
        OnEnteredWindow();
    } else if (!isInside && isInWindow) {
        OnLeftWindow();
    }
}

void CShopMenuSpecialOfferItemBase::OnEnteredWindow() {
    isInWindow = true;
    SetVisible(false, false);
}

void CShopMenuSpecialOfferItemBase::OnLeftWindow() {
    isInWindow = false;
    SetVisible(false, false);
}

bool CShopMenuSpecialOfferItemBase::CalculateIsInWindow(const RectTransform& window) const {
    const Rect view = window.LocalRect();
    const Rect card = GetRectTransform().RectIn(window);
    // The view is widened by the safe areas. With a view from -500, a left safe area of 40 and a
    // card 300 wide, the card counts as inside until its x falls below -840.
    return card.x + card.width >= view.x - CScreen::SafeArea().x &&
           card.x <= view.x + view.width + CScreen::SafeAreaRight();
}

void CShopMenuSpecialOfferItemBase::AnimateFadeIn(int index) {
    if (!IsOffered() || !isInWindow) {
        return;
    }
    // An earlier fade-in is finished before the resting position is read; otherwise its raised
    // position would become the new rest.
    fadeInTween.CompleteAndKill();
    RectTransform& rect = GetRectTransform();
    const Vec2 rest = rect.AnchoredPosition();
    rect.SetAnchoredPosition({rest.x, rest.y + 100});
    canvasGroup->SetAlpha(0);
    fadeInTween = tweens::Sequence(*this)
                      .AppendInterval(0.05f * static_cast<float>(index))
                      .Append(tweens::AnchoredMoveY(rect, rest.y, 0.2f))
                      .Join(tweens::Fade(*canvasGroup, 1, 0.2f))
                      .OnComplete(Bind(this, [this] {
                          // Cleared first, because SetVisible leaves the canvas group alone while
                          // this tween is active.
                          fadeInTween = {};
                          SetVisible(false, false);
                      }));
}

float CShopMenuSpecialOfferItemBase::GetWidth() const {
    return GetRectTransform().Width();
}

int CShopMenuSpecialOfferItemBase::GetSortingOrder() const {
    const auto offer = parentMenu->StoreManager().GetDynamicOffer(GetGuid());
    // A card that was never placed falls back to the largest int, and so sorts last.
    return offer ? offer->SortingOrder : lastSortingOrder;
}

RectTransform& CShopMenuSpecialOfferItemBase::GetHintTarget() const {
    // A card without a cover counts as revealed, so the overlay is dereferenced only when there is
    // one.
    return IsRevealed() ? GetRectTransform() : overlay->HintTarget();
}

bool CShopMenuSpecialOfferItemBase::IsRevealed() const {
    return !overlay || !overlay->IsAvailable();
}

void CShopMenuSpecialOfferItemBase::StayForCrate(float seconds) {
    facade->QueuedRewards->InsertDelay(seconds);
    GetTransform().Object().SetAsLastSibling();
    // A second crate restarts the wait. The old one is killed, not completed, so that it does not
    // refresh the shop early.
    claimDelay.Kill();
    claimDelay = tweens::DelayedCall(*this, seconds, Bind(this, [this] {
        // IsClaiming reads this tween, so it is cleared before the refresh; otherwise the shop
        // would still pass the card over.
        claimDelay = {};
        parentMenu->RefreshShop();
    }));
}

void CShopMenuSpecialOfferItemBase::OnDisable() {
    CShopMenuItemBase::OnDisable();
    // Completing the wait lets its refresh happen even if the card is disabled halfway through.
    claimDelay.Complete();
}

CPlayerDataStoreManager& CShopMenuSpecialOfferItemBase::StoreManager() const {
    return *facade->Store;
}

void CShopMenuSpecialOfferItemBase::OnBuyAnalytics(const std::string& offerGuid) const {
    const auto offer = StoreManager().GetDynamicOffer(offerGuid);
    if (!offer) {
        CDebug::LogError(Format("There is no offer {0}; analytics are not told that it was bought", offerGuid));
        return;
    }
    const SClientDynamicOfferPrice& cost = offer->Price;
    // Without a price id, or without a price text from the pricer, the purchase is reported as
    // paid in internal currency, and its id gets no event suffix.
    if (cost.PriceId == EInAppPrice::None || inAppPricer->GetPrice(cost.PriceId).value_or("").empty()) {
        CAnalytics::BuyShopSpecialOfferForInternalCurrency(offer->AnalyticsId, cost.InGameCurrencyPrice.Id,
                                                           cost.InGameCurrencyPrice.Value);
        return;
    }
    const std::string id = offer->AnalyticsId + (isInEventMenu ? "_event" : "");
    const SProductPrice paid = shop::StorePriceOf(*offer, *inAppPricer);
    if (StoreManager().GetDynamicOfferSet(offerGuid)->IsPlacedIn(EDynamicOfferPlacement::PopupOffer)) {
        CAnalytics::BuyNewPopupOffer(id, paid);
    } else {
        CAnalytics::BuyShopSpecialOffer(id, paid);
    }
}

} // namespace tramvik
