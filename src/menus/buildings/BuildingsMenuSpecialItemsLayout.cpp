/*
 * Places the daily offers as a row of cards ahead of the ordinary ones. For each row, Set picks
 * the offers of its type that are on sale, fills cards from the left and hides the spare ones. It
 * then has the CBuildingsMenuItemsLayout on the same object make room for them. Cards are created
 * on demand and reused, so the methods that act on a tab look only at those that are active.
 */
#include "menus/buildings/BuildingsMenuSpecialItemsLayout.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/buildings/BuildingOfferItem.h"
#include "menus/buildings/BuildingsMenuItem.h"
#include "menus/buildings/BuildingsMenuItemsLayout.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "protocol/ids/LiveEvent.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

void CBuildingsMenuSpecialItemsLayout::Construct(CPlayerDataManagerFacade& managers, Container& container,
                                                 CHintArrowController& arrows) {
    facade = managers;
    diContainer = container;
    hintArrowController = arrows;
}

void CBuildingsMenuSpecialItemsLayout::Set() {
    for (SOfferRow& row : rows) {
        size_t count = 0;
        for (const auto& offer : facade->City->DailyBuildings->GetDailyBuildingOffers()) {
            const auto& building = CConfigStatic::CityBuildings().RequireBuilding(offer->Id);
            if (building.Type == row.type && IsOnSale(building)) {
                // The index is the count before the increment, so cards fill from 0 without gaps
                // and `count` ends as the number shown.
                CBuildingOfferItem& card = CardAt(row, count++);
                card.SetActive(true);
                card.SetOffer(offer->Id, offer->Guid);
            }
        }
        // Hides what an earlier, longer set of offers left: with three cards and one offer, cards
        // 1 and 2 go.
        for (size_t spare = count; spare < row.cards.size(); ++spare) {
            row.cards[spare]->SetActive(false);
        }
        Object().Get<CBuildingsMenuItemsLayout>().SetPadding(row.type, static_cast<int>(count));
        row.divider->Object().SetActive(count > 0);
        // Two offers stand at 0 and 405, the divider at 810, and the padding of 840 starts the
        // list just after it.
        row.divider->SetAnchoredPosition({static_cast<float>(count) * CBuildingsMenuItem::Stride, 0});
    }
}

// A building without an event is on sale at any time. One with an event needs that event to be
// active and its end to lie ahead; at the end time itself it is already off.
bool CBuildingsMenuSpecialItemsLayout::IsOnSale(const CConfigStaticCityBuildingItem& building) const {
    return building.LiveEvent == ELiveEvent::None ||
           (building.LiveEvent == facade->LiveEvents->ActiveLiveEvent() &&
            CBaseGameShortcut::EpochTime() < facade->LiveEvents->EventEndTime());
}

// Creates a card only when the index equals the number of cards, so callers must go up one at a
// time; a larger index would read past the end.
CBuildingOfferItem& CBuildingsMenuSpecialItemsLayout::CardAt(SOfferRow& row, size_t index) {
    if (index == row.cards.size()) {
        auto& card = Template<CBuildingOfferItem>("Offer", &CBuildingOfferItem::Build).Instantiate(*row.holder);
        // Injection comes before Init, so that Init can use the dependencies.
        diContainer->InjectTree(card.Object());
        card.Init();
        // The place follows from the index and is set once; a reused card keeps it whatever offer
        // it shows.
        card.GetRectTransform().SetAnchoredPosition({static_cast<float>(index) * CBuildingsMenuItem::Stride, 0});
        row.cards.push_back(card);
    }
    return *row.cards[index];
}

// The cards stay in their rows for the next Set, and the dividers and the padding are left as they
// are.
void CBuildingsMenuSpecialItemsLayout::SetInactive() {
    for (const SOfferRow& row : rows) {
        for (const auto& card : row.cards) {
            card->SetActive(false);
        }
    }
}

// Spare cards are inactive and so left out, and after SetInactive the result is empty. The
// pointers refer to cards that the rows keep.
std::vector<CBuildingOfferItem*> CBuildingsMenuSpecialItemsLayout::ActiveCards(int tabIndex) const {
    std::vector<CBuildingOfferItem*> active;
    for (const SOfferRow& row : rows) {
        for (const auto& card : row.cards) {
            if (row.type == CBuildingsMenuItemsLayout::TabIndexToType(tabIndex) && card->IsActive()) {
                active.push_back(card.Get());
            }
        }
    }
    return active;
}

void CBuildingsMenuSpecialItemsLayout::HighlightHiddenOffer(int tabIndex) {
    for (CBuildingOfferItem* card : ActiveCards(tabIndex)) {
        if (!card->IsRevealed()) {
            hintArrowController->ShowAt(card->GetHintTarget(), EArrowDirection::Down, 0);
        }
    }
}

// Goes to each active card of the tab, whether its offer is revealed or not.
void CBuildingsMenuSpecialItemsLayout::TrySendEventAnalytics(int tabIndex) {
    for (CBuildingOfferItem* card : ActiveCards(tabIndex)) {
        card->TrySendLiveEventBuildAnalytics();
    }
}

} // namespace tramvik
