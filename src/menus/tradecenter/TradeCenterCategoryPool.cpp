/*
 * Turns a tab's flat list of offers into a horizontal strip of category blocks. Set groups the
 * offers, places the groups one after another by their computed widths, sizes the scroll content
 * to match and hands the data to the pooled list. Each item later passes itself to the block that
 * displays it. Init must run before Set, because the items carry the tab content stored there.
 */
#include "menus/tradecenter/TradeCenterCategoryPool.h"

#include "engine/rendering/Screen.h"
#include "engine/timers/Routines.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "protocol/ids/TradeCenterItemTag.h"
#include "ui/widgets/lists/ViewContentBounds.h"

#include <algorithm>
#include <map>

namespace tramvik {

int CTradeCenterCategoryPoolData::GetCountColumns() const {
    // A free offer shares its card with the one for a video that follows it.
    const auto free =
        std::ranges::find(Offers, ETradeCenterItemTag::FirstRewardFree, &CPlayerDataTradeCenterOffer::Tag);
    // The search starts at the free offer, so without one it finds nothing and a lone video offer
    // keeps its card. Five offers with a pair make 4 cards and 2 columns; without a pair they make
    // 5 cards and 3 columns.
    const auto partner =
        std::ranges::find(free, Offers.end(), ETradeCenterItemTag::FirstRewardForAd, &CPlayerDataTradeCenterOffer::Tag);
    const int cards = CountOf(Offers) - (partner == Offers.end() ? 0 : 1);
    return (cards + 1) / 2;
}

// One column of trades is 456 + 40 = 496 wide, and two are 912 + 20 + 40 = 972.
float CTradeCenterCategoryPoolData::GetWidthContent() const {
    const auto columns = static_cast<float>(GetCountColumns());
    const float cardWidth = TabId == ETradeOfferTabId::Shop ? ShopCardWidth : TradeCardWidth;
    return columns * cardWidth + (columns - 1) * CardSpacing + CategorySpacing;
}

// True when the block's span overlaps the window, which is moved outwards by the safe area's
// margins. A block that merely touches an edge does not count.
bool CTradeCenterCategoryPoolData::ShouldBeVisible(Vec3 min, Vec3 max) const {
    return Position.x + GetWidthContent() > min.x - CScreen::SafeArea().Min().x &&
           Position.x < max.x + CScreen::SafeAreaRight();
}

void CTradeCenterCategoryPoolData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (auto* block = dynamic_cast<CTradeCenterCategoryContainerBase*>(view)) {
        block->Set(*this);
    }
}

void CTradeCenterCategoryPool::Init(Container& container, CMenuTradeCenterTabContent& content) {
    tabContent = content;
    InitList(container, 0);
    GetScrollRect().OnValueChanged.AddListener(Bind(this, &CTradeCenterCategoryPool::OnScrollContentMove));
}

// The map sorts the blocks by category number, whatever order the offers arrive in. Within a
// category the offers keep their order, on which the pairing of free and video offers depends.
CTradeCenterCategoryPool::Items CTradeCenterCategoryPool::InitCategoriesData(const TradeCenterOffers& offers) const {
    std::map<int, TradeCenterOffers> categories;
    for (const TradeCenterOfferPtr& offer : offers) {
        const int category =
            tabId == ETradeOfferTabId::Shop ? ToUnderlying(offer->BuyCategory) : ToUnderlying(offer->TradeCategory);
        categories[category].push_back(offer);
    }
    Items items;
    for (auto& [category, members] : categories) {
        const auto item = std::make_shared<CTradeCenterCategoryPoolData>();
        item->TabContent = tabContent;
        item->TabId = tabId;
        item->Category = category;
        item->Offers = std::move(members);
        // Still empty for the first block, so a divider appears only between blocks.
        item->CanShowDividerLine = !items.empty();
        items.push_back(item);
    }
    return items;
}

void CTradeCenterCategoryPool::Set(const TradeCenterOffers& offers) {
    constexpr float EndMargin = 10;
    Items items = InitCategoriesData(offers);
    float width = 0;
    for (const auto& item : items) {
        // A running total: trade blocks of one and two columns start at 0 and 496 and end at 1468,
        // which makes the content 1478 wide with the margin.
        item->Position.x = width;
        width += item->GetWidthContent();
    }
    ScrollRect& scroll = GetScrollRect();
    // A running tween or leftover scroll speed would carry the content away from the start again
    // after the reset below.
    tweens::Kill(scroll);
    scroll.StopMovement();
    scroll.Content()->SetWidth(width + EndMargin);
    scroll.Content()->SetAnchoredPosition({0, 0});
    SetData(std::move(items));
    // Reports the opening view too, for a player who may never scroll. The delay lets the new
    // blocks settle before they are asked where they are.
    StartRoutine(CRoutineDelayed::Run(Bind(this, &CTradeCenterCategoryPool::OnScrollContentMove), 2));
}

// The extra 1 leaves an empty step between blocks: one with three cards starts at 0 and returns 3,
// so the next starts at 4, or 0.2 seconds.
void CTradeCenterCategoryPool::StartCardsAnimation() {
    int step = 0;
    for (CTradeCenterCategoryContainerBase* block : GetAllActive()) {
        step = block->StartAnimationCard(step) + 1;
    }
}

void CTradeCenterCategoryPool::OnScrollContentMove() {
    const Rect view = GetViewContentBounds(GetScrollRect());
    for (const CTradeCenterCategoryContainerBase* block : GetAllActive()) {
        block->TrySendSeenOfferAnalytics(view);
    }
}

} // namespace tramvik
