/*
 * Leads the player to a kind of offer in one tab of the trade centre. A public Point method picks
 * a requirement, which waits until the menu is open; then the strip scrolls to the first match,
 * and when the scroll ends the matching cards in sight show their arrow. The distance is worked
 * out from the offers' data, because the pool may not have a card for an offer that is out of
 * sight. The subclasses decide what counts as a match and whether their tab has an ad offer.
 */
#include "menus/tradecenter/MenuTradeCenterGoTo.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "engine/menus/MenuBase.h"
#include "menus/tradecenter/MenuTradeCenter.h"
#include "menus/tradecenter/MenuTradeCenterCardBase.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "menus/tradecenter/TradeCenterCategoryContainer.h"
#include "menus/tradecenter/TradeCenterCategoryPool.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/lists/ViewContentBounds.h"

#include <algorithm>

namespace tramvik {

namespace {

// Covers plainly free offers as well as those paid for with an ad, so the ad checks built on it
// accept both. An offer that cannot be purchased any more does not count.
bool CostsNothing(const CPlayerDataTradeCenterOffer& offer) {
    return offer.Price.IsFreeOrForAd() && offer.CanPurchase();
}

} // namespace

CMenuTradeCenterGoTo::CMenuTradeCenterGoTo(ETradeOfferTabId tab, CMenuTradeCenterTabContent& content,
                                           CHintArrowController& arrows)
    : TargetTab(tab), tabContent(content), arrowController(arrows) {}

void CMenuTradeCenterGoTo::PointAtAdOffer() {
    PointWhenMenuOpened(&CostsNothing);
}

void CMenuTradeCenterGoTo::PointWhenMenuOpened(Requirement requirement) {
    // The requirement is captured by value, since the callback may run long after this method has
    // returned.
    tabContent->ParentMenu().WhenOpen(Bind(this, [this, requirement] { TryPointAtOffer(requirement); }));
}

// How far the strip must scroll to bring the first match into sight. Take a trade category at x 0,
// a CategorySpacing of 40, cards 200 wide and a CardSpacing of 10. The card with index 5 is in
// column 2, so its right edge is 20 + 3 * 210 = 650, and a view of 500 has to scroll by 150.
float CMenuTradeCenterGoTo::DistanceToFirst(Requirement requirement) const {
    constexpr int CardsInColumn = 2;
    // The shop's categories are told apart by their headings, so the whole category comes into sight.
    const bool isShop = TargetTab == ETradeOfferTabId::Shop;
    const float cardWidth =
        isShop ? CTradeCenterCategoryPoolData::ShopCardWidth : CTradeCenterCategoryPoolData::TradeCardWidth;
    const ScrollRect& scroll = tabContent->Pool().GetScrollRect();
    const float view = scroll.Viewport().Width();
    for (const auto& category : tabContent->Pool().Data) {
        int card = 0;
        for (const TradeCenterOfferPtr& offer : category->Offers) {
            // Skipped without raising the card index, so the columns of later offers stay right.
            // As the first offer of a category it does take a card of its own.
            if (card > 0 && offer->Tag == ETradeCenterItemTag::FirstRewardForAd) {
                continue; // It shares the free offer's card.
            }
            if (Matches(*offer, requirement)) {
                const auto column = static_cast<float>(card / CardsInColumn);
                // With the gap that follows the card.
                const float right = category->Position.x + CTradeCenterCategoryPoolData::CategorySpacing / 2 +
                                    (column + 1) * (cardWidth + CTradeCenterCategoryPoolData::CardSpacing);
                // The shop scrolls at least to the start of the category, and further if the card
                // would still be cut off at the right: with a category at 600, a right edge of
                // 1250 and a view of 500, it goes to 750.
                return std::max(isShop ? category->Position.x : 0, right - view);
            }
            ++card;
        }
    }
    // Nothing matches. The full width is more than can be scrolled, so the caller's cap sends the
    // strip to its end.
    return scroll.Content()->Width();
}

void CMenuTradeCenterGoTo::TryPointAtOffer(Requirement requirement) {
    ScrollRect& scroll = tabContent->Pool().GetScrollRect();
    // The part of the content that does not fit in the view. At least 1, to keep the division
    // below from hitting zero or a negative number when everything fits.
    const float hidden = std::max(1.0f, scroll.Content()->Width() - scroll.Viewport().Width());
    // Ends any motion left from the player's swipe, which would otherwise work against the tween.
    scroll.StopMovement();
    // The scroll position is a fraction of the hidden width: a distance of 150 with 400 hidden
    // gives 0.375. Arrows wait for the end, because cards are tested against the view as it is
    // then.
    tweens::ScrollX(scroll, std::min(DistanceToFirst(requirement) / hidden, 1.0f), 0.35f)
        .OnComplete(Bind(this, [this, requirement] { TryPointAtAny(requirement); }));
}

void CMenuTradeCenterGoTo::TryPointAtAny(Requirement requirement) {
    CTradeCenterCategoryPool& strip = tabContent->Pool();
    // Brings the pooled blocks in line with the new scroll position before they are read; without
    // it the loop could miss cards that have just come into sight.
    strip.Repaint();
    const Rect view = GetViewContentBounds(strip.GetScrollRect());
    for (const CTradeCenterCategoryContainerBase* block : strip.GetAllActive()) {
        for (const CMenuTradeCenterCardBase* card : block->Cards()) {
            // Does not stop at the first hit, so ShowArrow is called on each matching card in
            // view.
            if (Matches(card->ActiveOffer(), requirement) && card->IsInView(view)) {
                card->ShowArrow(*arrowController);
            }
        }
    }
}

CMenuTradeCenterShopGoTo::CMenuTradeCenterShopGoTo(CMenuTradeCenterShopTabContent& content,
                                                   CHintArrowController& arrows)
    : CMenuTradeCenterGoTo(ETradeOfferTabId::Shop, content, arrows) {}

bool CMenuTradeCenterShopGoTo::HasAdOffer() const {
    // Reached through the parent menu, which hands out the shop's content by its concrete type.
    return tabContent->ParentMenu().ShopTabContent().HasAdOffer();
}

void CMenuTradeCenterShopGoTo::PointAtScrewBoxOffers() {
    PointWhenMenuOpened([](const CPlayerDataTradeCenterOffer& offer) {
        // Goes by the reward's id alone and does not ask whether the offer can still be bought.
        return CConfigStatic::Rewards().ScrewBoxes.Contains(offer.Reward.RewardId);
    });
}

void CMenuTradeCenterShopGoTo::PointAtAvailableOffers() {
    PointWhenMenuOpened([](const CPlayerDataTradeCenterOffer& offer) { return offer.CanPurchase(); });
}

// Two offers can share one shop card, so the card also matches through its partner. That is how an
// ad offer skipped in DistanceToFirst can still be found through the free offer it is paired with.
bool CMenuTradeCenterShopGoTo::Matches(const CPlayerDataTradeCenterOffer& offer, Requirement requirement) const {
    const TradeCenterOfferPtr partner =
        CTradeCenterCategoryContainerShop::GetReplacementOffer(offer, tabContent->Offers());
    return requirement(offer) || (partner && requirement(*partner));
}

CMenuTradeCenterTradeGoTo::CMenuTradeCenterTradeGoTo(CMenuTradeCenterTradeTabContent& content,
                                                     CHintArrowController& arrows)
    : CMenuTradeCenterGoTo(ETradeOfferTabId::Trade, content, arrows) {}

bool CMenuTradeCenterTradeGoTo::HasAdOffer() const {
    return std::ranges::any_of(tabContent->Offers(),
                               [](const TradeCenterOfferPtr& offer) { return CostsNothing(*offer); });
}

} // namespace tramvik
