/*
 * Shows one category of offers as a titled block of pooled cards. The base class handles the
 * title, colours, entrance and analytics, and reaches the cards through Cards, while the shop and
 * trade subclasses decide which offers get a card. They differ over a free offer and its
 * counterpart for a video: the shop passes the counterpart along as a replacement, and the trade
 * block queues it on the free card. Construct comes before Init, and Init before Set.
 */
#include "menus/tradecenter/TradeCenterCategoryContainer.h"

#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "engine/pools/ObjectInstantiator.h"
#include "menus/tradecenter/MenuTradeCenter.h"
#include "menus/tradecenter/MenuTradeCenterCardBase.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "menus/tradecenter/TradeCenterCategoryPool.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "protocol/ids/TradeCenterItemTag.h"
#include "services/analytics/AnalyticsEnums.h"

#include <algorithm>

namespace tramvik {

void CTradeCenterCategoryContainerBase::Construct(Container& container) {
    diContainer = container;
}

// Completing the fade, where Kill would stop it midway, leaves the title fully opaque. Set does
// not touch the title's alpha, so a block recycled during its entrance would otherwise come back
// with a faint title.
void CTradeCenterCategoryContainerBase::OnRecycle() {
    titleFadeTween.Complete();
    ReturnCards();
}

void CTradeCenterCategoryContainerBase::Set(const CTradeCenterCategoryPoolData& data) {
    GetRectTransform().SetWidth(data.GetWidthContent());
    dividerLine->SetActive(data.CanShowDividerLine);
    // The tab's number is part of the key because shop and trade categories are separate enums,
    // whose numbers may coincide.
    titleText->SetText(Tr(Format("TradeCenterMenu.Category.{0}.{1}", ToUnderlying(data.TabId), data.Category)));
    // Repaint only takes cards from the pool, so without this a second Set would add the new cards
    // to the old ones.
    ReturnCards();
    Repaint(data);
    const STradeCenterCategoryColor colors = GetCategoryColor(data);
    for (CMenuTradeCenterCardBase* card : Cards()) {
        card->Paint(colors.BackgroundColor, colors.LinesColor);
    }
    // The cards are asked where they are within this frame.
    Layout::RebuildNow(*contentTransform);
}

STradeCenterCategoryColor
CTradeCenterCategoryContainerBase::GetCategoryColor(const CTradeCenterCategoryPoolData& data) const {
    const auto row = std::ranges::find(categoryColors, data.Category, &STradeCenterCategoryColor::Category);
    if (row != categoryColors.end()) {
        return *row;
    }
    // Offers.front() relies on the category having at least one offer, which InitCategoriesData
    // ensures by creating a category only when an offer falls into it. After logging, the cards
    // are painted with clear colours.
    CDebug::LogError(data.TabId == ETradeOfferTabId::Shop
                         ? Format("The shop category {0} has no colours", data.Offers.front()->BuyCategory)
                         : Format("The trade category {0} has no colour", data.Offers.front()->TradeCategory));
    return {};
}

// The title shares its step with the first card. From step 4, three cards start at 0.20, 0.25 and
// 0.30 seconds, and 7 is returned.
int CTradeCenterCategoryContainerBase::StartAnimationCard(int step) {
    constexpr float StepSeconds = 0.05f;
    AnimateTitle(StepSeconds * static_cast<float>(step));
    for (CMenuTradeCenterCardBase* card : Cards()) {
        card->ShowAnimation(StepSeconds * static_cast<float>(step++));
    }
    return step;
}

// The old fade is killed so that two tweens never drive the same alpha, and the title is made
// transparent at once so that it stays hidden through the delay. A delay of 0.2 starts the fade at
// 0.35 seconds.
void CTradeCenterCategoryContainerBase::AnimateTitle(float delay) {
    titleFadeTween.Kill();
    titleText->SetColor(titleText->GetColor().WithAlpha(0));
    titleFadeTween = tweens::Fade(*titleText, 1, 0.25f).SetDelay(delay + 0.15f);
}

void CTradeCenterCategoryContainerBase::TrySendSeenOfferAnalytics(const Rect& viewBounds) const {
    for (const CMenuTradeCenterCardBase* card : Cards()) {
        card->TrySendSeenAnalytics(viewBounds);
    }
}

// The pool is optional because its instantiator needs the container that Construct stores. The
// methods below dereference it unchecked, so they may run only after this.
void CTradeCenterCategoryContainerShop::Init() {
    poolCards.emplace(Template<CMenuTradeCenterShopCard>("Offer", &CMenuTradeCenterShopCard::Build), PreloadedCards,
                      contentTransform->Object(), std::make_shared<CInjectingInstantiator>(*diContainer));
}

TradeCenterOfferPtr CTradeCenterCategoryContainerShop::GetReplacementOffer(const CPlayerDataTradeCenterOffer& offer,
                                                                           const TradeCenterOffers& allOffers) {
    if (offer.Tag != ETradeCenterItemTag::FirstRewardFree) {
        return nullptr;
    }
    const auto partner =
        std::ranges::find(allOffers, ETradeCenterItemTag::FirstRewardForAd, &CPlayerDataTradeCenterOffer::Tag);
    return partner == allOffers.end() ? nullptr : *partner;
}

// Once a free offer has its card, later offers of the pair are skipped, since that card already
// carries the video offer as its replacement. Free, video and plain offers thus make two cards,
// with indexes 0 and 1. A video offer with no free one before it gets a card of its own.
void CTradeCenterCategoryContainerShop::Repaint(const CTradeCenterCategoryPoolData& data) {
    bool hasPair = false;
    int index = 0;
    for (const TradeCenterOfferPtr& offer : data.Offers) {
        const bool isFirstOfPair = offer->Tag == ETradeCenterItemTag::FirstRewardFree;
        if (hasPair && (isFirstOfPair || offer->Tag == ETradeCenterItemTag::FirstRewardForAd)) {
            continue;
        }
        hasPair |= isFirstOfPair;
        poolCards->Get().item.Repaint(
            {offer, GetReplacementOffer(*offer, data.TabContent->Offers()), data.TabContent->ParentMenu()}, index++);
    }
}

void CTradeCenterCategoryContainerShop::ReturnCards() {
    poolCards->ReturnAllRunningInstances();
}

// A snapshot as base pointers, which lets the base class treat both kinds of card alike. It is out
// of date after the next ReturnCards or Repaint.
std::vector<CMenuTradeCenterCardBase*> CTradeCenterCategoryContainerShop::Cards() const {
    const auto cards = poolCards->UsedItems();
    return {cards.begin(), cards.end()};
}

void CTradeCenterCategoryContainerTrade::Init() {
    poolCards.emplace(Template<CMenuTradeCenterTradeCard>("Offer", &CMenuTradeCenterTradeCard::Build), PreloadedCards,
                      contentTransform->Object(), std::make_shared<CInjectingInstantiator>(*diContainer));
}

// A free offer that can't be purchased is passed over, and the video offer then gets an ordinary
// card. Otherwise the video offer waits on the free card. Free, video and plain offers make two
// cards either way.
void CTradeCenterCategoryContainerTrade::Repaint(const CTradeCenterCategoryPoolData& data) {
    CMenuTradeCenterTradeCard* freeCard = nullptr;
    int viewOrder = 0;
    for (const TradeCenterOfferPtr& offer : data.Offers) {
        const bool isFirstOfPair = offer->Tag == ETradeCenterItemTag::FirstRewardFree;
        if (isFirstOfPair && !offer->CanPurchase()) {
            continue;
        }
        if (freeCard && (isFirstOfPair || offer->Tag == ETradeCenterItemTag::FirstRewardForAd)) {
            freeCard->AddOffer(offer);
            continue;
        }
        CMenuTradeCenterTradeCard& card = poolCards->Get().item;
        card.Repaint(offer, data.TabContent->ParentMenu().TradeTabContent(), viewOrder++);
        // Asked only after Repaint has given the card its offer. The first such card stays the
        // host for the rest of the loop.
        if (!freeCard && card.HasFreeOffer()) {
            freeCard = &card;
        }
    }
}

void CTradeCenterCategoryContainerTrade::ReturnCards() {
    poolCards->ReturnAllRunningInstances();
}

std::vector<CMenuTradeCenterCardBase*> CTradeCenterCategoryContainerTrade::Cards() const {
    const auto cards = poolCards->UsedItems();
    return {cards.begin(), cards.end()};
}

} // namespace tramvik
