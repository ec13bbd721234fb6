/*
 * Keeps a pooled list for each tab and shows the one whose tab is active. Init fills the three
 * building lists from the static config, while the inventory list is rebuilt from the player's
 * stash whenever the layout is switched on. `currentActiveTab` decides which pool the showing,
 * hiding and scrolling act on. Construct has to come before Init, and `pools` must already hold a
 * list for each type by then. Both pulse methods only build a test and leave the scrolling and the
 * choice of cards to Reveal.
 */
#include "menus/buildings/BuildingsMenuItemsLayout.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "ui/managers/MenuTabIds.h"

#include <algorithm>
#include <utility>

namespace tramvik {

namespace {

constexpr float CatalogueScrollTime = 0.2f;

// Completing a running tween first brings the card to its resting scale, so punches in quick
// succession don't start from a half-scaled card.
void PunchCard(CBuildingsMenuItem& card) {
    tweens::Complete(card.GetTransform());
    tweens::PunchScale(card.GetTransform(), {0.1f, 0.1f, 0}, 0.4f, 0, 0);
    card.HighlightBuyButton();
}

} // namespace

// Items without a view are skipped, so the result can be shorter than TotalItems, and a position
// in it isn't an item index.
std::vector<CBuildingsMenuItem*> CBuildingsMenuPooledRect::Cards() const {
    std::vector<CBuildingsMenuItem*> cards;
    for (int index = 0; index < TotalItems(); ++index) {
        if (const GameObject* view = ViewAt(index)) {
            cards.push_back(&view->Get<CBuildingsMenuItem>());
        }
    }
    return cards;
}

// The index counts cards that exist, not items: if items 4 to 7 have views, they get 0 to 3, and
// the first one doesn't wait for those scrolled away.
void CBuildingsMenuPooledRect::AnimateFadeIn() {
    int index = 0;
    for (CBuildingsMenuItem* card : Cards()) {
        card->AnimateFadeIn(index++);
    }
}

// Types are numbered one above the tabs, so tab 0 gives the type with value 1. An index outside
// the tabs, such as -1, gives None.
ECityBuildingType CBuildingsMenuItemsLayout::TabIndexToType(int tabIndex) {
    const bool isTab = tabIndex >= 0 && tabIndex <= ToUnderlying(EBuildingsMenuTab::Inventory);
    return isTab ? static_cast<ECityBuildingType>(tabIndex + 1) : ECityBuildingType::None;
}

void CBuildingsMenuItemsLayout::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    facade = managers;
    diContainer = container;
}

// Undoes the offset of TabIndexToType: type value 1 is pool 0. A value of 0 would wrap round to a
// huge index, which `at` rejects by throwing.
CBuildingsMenuPooledRect& CBuildingsMenuItemsLayout::PoolOf(ECityBuildingType type) const {
    return *pools.at(static_cast<size_t>(type) - 1);
}

CBuildingsMenuPooledRect& CBuildingsMenuItemsLayout::CurrentPool() const {
    return PoolOf(TabIndexToType(currentActiveTab));
}

void CBuildingsMenuItemsLayout::Init() {
    for (const auto type : {ECityBuildingType::Basic, ECityBuildingType::Economy, ECityBuildingType::Support}) {
        Items items;
        for (const auto& building : CConfigStatic::CityBuildings().GetAllBuildings()) {
            if (building.Type == type && !building.IsPremium) {
                items.push_back(std::make_shared<CBuildingItemData>(building.Id));
            }
        }
        Sort(items);
        PoolOf(type).Init(*diContainer, std::move(items));
    }
    // Starts without items, because its content depends on the stash and comes from
    // SetInventoryItems.
    PoolOf(ECityBuildingType::Inventory).Init(*diContainer);
}

// Keys compare in order, and false sorts before true, so fully maxed buildings go last. Then come
// the lower unlock levels. The stash level is negated to put higher levels first: levels 1 and 3
// become -1 and -3, so 3 leads. Ties keep their earlier order.
void CBuildingsMenuItemsLayout::Sort(Items& items) const {
    std::ranges::stable_sort(items, {}, [this](const std::shared_ptr<CBuildingItemData>& item) {
        return std::tuple(facade->City->IsBuildingFullyMaxedOut(item->Id),
                          CConfigStatic::CityBuildingsLevel().GetBuildingUnlockLevel(item->Id),
                          item->InventoryData ? -item->InventoryData->CurrentLevel : 0);
    });
}

// Merges stashed buildings of equal id and level into one card. Copies at levels 2, 2 and 5 make
// two cards, with quantities 2 and 1. The first copy found gives the card its uid.
void CBuildingsMenuItemsLayout::SetInventoryItems() {
    Items items;
    for (const std::shared_ptr<CPlayerDataBuildingDecorator>& building : facade->City->BuildingsList) {
        if (!building->IsInStash()) {
            continue;
        }
        const auto group = std::ranges::find_if(items, [&](const auto& item) {
            // InventoryData can be read unchecked, since each item in this local list is created
            // with it.
            return item->Id == building->Id() && item->InventoryData->CurrentLevel == building->Level();
        });
        if (group != items.end()) {
            ++(*group)->InventoryData->OwnedQuantity;
        } else {
            items.push_back(std::make_shared<CBuildingItemData>(
                building->Id(), CInventoryItemData{building->Uid(), building->Level()}));
        }
    }
    Sort(items);
    PoolOf(ECityBuildingType::Inventory).SetData(std::move(items));
    // Asks the current pool, not the inventory, so a refill while another tab is open doesn't show
    // the empty notice there.
    noBuildings->SetActive(CurrentPool().TotalItems() == 0);
}

void CBuildingsMenuItemsLayout::SetActive(bool state) {
    isActive = state;
    if (state) {
        // The stash is read before the pool is shown, so an open inventory tab fades in its new
        // cards, not the old ones.
        SetInventoryItems();
        ActivateCurrentPool();
    } else {
        CurrentPool().SetActive(false);
    }
}

void CBuildingsMenuItemsLayout::ActivateCurrentPool() {
    CBuildingsMenuPooledRect& pool = CurrentPool();
    pool.SetActive(true);
    pool.HoldStill(facade->Progress->TutorialStateCityBuilding() != ETutorialStateCityBuilding::Done);
    pool.AnimateFadeIn();
    noBuildings->SetActive(pool.TotalItems() == 0);
}

void CBuildingsMenuItemsLayout::OnTabsSwitched(int to) {
    // The old pool must be hidden before the index changes, because CurrentPool is derived from
    // it. While the layout is off, only the index is stored, and SetActive shows that tab later.
    CurrentPool().SetActive(false);
    currentActiveTab = to;
    if (isActive) {
        ActivateCurrentPool();
    }
}

// Two offers take 2 * 405 + 30 = 840 units, and none take 0. The list reloads only if the padding
// has really changed.
void CBuildingsMenuItemsLayout::SetPadding(ECityBuildingType type, int activeOffers) {
    constexpr float DividerRoom = 30;
    CBuildingsMenuPooledRect& pool = PoolOf(type);
    Padding padding = pool.GridGroup().GetPadding();
    const float left =
        activeOffers > 0 ? static_cast<float>(activeOffers) * CBuildingsMenuItem::Stride + DividerRoom : 0;
    if (std::exchange(padding.left, left) != left) {
        pool.GridGroup().SetPadding(padding);
        pool.Reload();
    }
}

RectTransform* CBuildingsMenuItemsLayout::GetFirstItem() const {
    return PoolOf(ECityBuildingType::Economy).GetFirstElement();
}

void CBuildingsMenuItemsLayout::ScrollToStart() {
    tweens::ScrollX(CurrentPool().GetScrollRect(), 0, CatalogueScrollTime);
}

// Compares with the limit at the player's present level: with 2 owned and a limit of 3, one more
// fits.
bool CBuildingsMenuItemsLayout::CanBuild(ECityBuildingId id) const {
    return facade->City->GetBuildingCount(id) <
           CConfigStatic::CityBuildingsLevel().GetBuildingCountOnLevel(id, facade->Progress->Level());
}

void CBuildingsMenuItemsLayout::DOPulseBuilding(const std::vector<ECityBuildingId>& buildings, bool fullScroll) {
    // The list is captured by value because the test may run when the scroll ends, after the
    // caller's vector is gone.
    const auto isWanted = [this, buildings](const CBuildingItemData& item) {
        return buildings.empty() ? CanBuild(item.Id) : std::ranges::count(buildings, item.Id) > 0;
    };
    Reveal(CurrentPool(), isWanted, fullScroll, &PunchCard);
}

void CBuildingsMenuItemsLayout::DoPulseBuildings(const std::vector<ECityBuildingType>& types) {
    const auto isWanted = [types](const CBuildingItemData& item) {
        // Stashed items are matched by the type that the config gives the building, not by the
        // Inventory type of the tab.
        return std::ranges::count(types, CConfigStatic::CityBuildings().RequireBuilding(item.Id).Type) > 0;
    };
    Reveal(PoolOf(ECityBuildingType::Inventory), isWanted, true, [](CBuildingsMenuItem& card) { card.DoHighlight(); });
}

// If nothing passes the test, the list doesn't move. A first match that already has a view is
// shown at once unless a full scroll is asked for; otherwise the cards are shown when the scroll
// completes.
void CBuildingsMenuItemsLayout::Reveal(CBuildingsMenuPooledRect& pool, const ItemTest& test, bool fullScroll,
                                       void (*show)(CBuildingsMenuItem&)) {
    const auto first = std::ranges::find_if(pool.Data, [&](const auto& item) { return test(*item); });
    if (first == pool.Data.end()) {
        return;
    }
    // Holds its own copy of the test, as it can outlive this call. Matches are looked up afresh
    // when it runs, and those without a view are passed over.
    const auto showCards = [&pool, test, show] {
        pool.ForceRefresh();
        for (int index = 0; index < pool.TotalItems(); ++index) {
            if (const GameObject* view = pool.ViewAt(index); view && test(*pool.Data[static_cast<size_t>(index)])) {
                show(view->Get<CBuildingsMenuItem>());
            }
        }
    };
    const int index = static_cast<int>(first - pool.Data.begin());
    if (!fullScroll && pool.ViewAt(index)) {
        return showCards();
    }
    tweens::ScrollX(pool.GetScrollRect(), pool.ScrollPositionOf(index), CatalogueScrollTime)
        .OnComplete(Bind(&pool, showCards));
}

} // namespace tramvik
