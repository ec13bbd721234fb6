/*
 * Fills one warehouse tab with cards. A rebuild always runs through Set: ListItems picks and sorts
 * the materials, SetItemPositionsAndSize writes a position into each item and sets the content
 * height, and only then does the pool receive the list. Activation, a material change and a new
 * content width all start a rebuild, which does nothing while the tab is inactive. Construct has
 * to run before Init, because Init uses both references that it stores.
 */
#include "menus/warehouse/WarehouseMenuContent.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/SpecialItemType.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigGoods.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "menus/warehouse/WarehouseItem.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TransportType.h"
#include "ui/widgets/tabs/TabContent.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float GridPadding = 15;
constexpr float GridSpacing = 16;
constexpr float SpecialDividerGap = 64;
constexpr int PreloadedCards = 8;

// Sorting and line breaking both ask here, so cards that the sort puts side by side are also the
// ones the layout keeps on a line.
EEvolutionGroup EvolutionGroupOf(EMaterialId material) {
    return CResources::Instance().Materials[material].evolutionGroup;
}

} // namespace

void CWarehouseMenuContent::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    facade = managers;
    diContainer = container;
}

void CWarehouseMenuContent::Init(CMenuBase& menu) {
    pool->Init(*diContainer, PreloadedCards);
    // The change data is ignored: a new amount can add or remove a card and also move it in the
    // order, so the whole list is built again.
    facade->Materials->OnMaterialChanged.AddListener(
        Bind(this, [this](const CPlayerDataMaterialsManager::CMaterialChangeData&) { Set(); }));
    // SetItemPositionsAndSize changes the height of this same content. Comparing the width alone
    // keeps a rebuild from setting off another one.
    content->OnResized.AddListener(Bind(this, [this] {
        if (content->Width() != laidOutWidth) {
            Set();
        }
    }));
    CTabContent::Init(menu);
}

void CWarehouseMenuContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    Set();
    pool->SetActive(state);
}

void CWarehouseMenuContent::PulseDestroyButtons() {
    // With no card in use there is nothing to pulse.
    if (CWarehouseItem* first = pool->GetFirstActive()) {
        first->PulseDestroyButton();
    }
}

void CWarehouseMenuContent::Set() {
    if (!IsActive()) {
        return;
    }
    // Stored before the layout touches the content, so a resize reported during the layout already
    // finds the current width.
    laidOutWidth = content->Width();
    CWarehousePool::Items items = ListItems();
    SetItemPositionsAndSize(items);
    pool->SetData(std::move(items));
}

CWarehouseMenuContent::CWarehousePool::Items CWarehouseMenuContent::ListItems() const {
    CWarehousePool::Items items;
    const auto& rows = CConfigStatic::Materials().GetAllMaterialsByRegion();
    for (int index = 0; index < CountOf(rows); ++index) {
        const auto* row = rows[index];
        // Types without a divider belong to another tab. This filter is also what lets the layout
        // dereference its search for a heading without a check.
        if (std::ranges::count(specialDividers, row->SpecialItemType, &CSpecialItemsDivider::Type) == 0) {
            continue;
        }
        const int amount = facade->Materials->GetAmount(row->MaterialId);
        const bool isUnlocked =
            facade->Progress->HighestUnlockedRegion() >= row->Region && facade->Progress->HasReached(row->UnlockLevel);
        // A material that is owned is listed even while locked; one with amount 0 is listed only
        // once both its region and its level are reached.
        if (amount == 0 && !isUnlocked) {
            continue;
        }
        if (row->MaterialId == EMaterialId::None) {
            CDebug::LogWarning(Format("Row {0} of {1} materials is empty and is skipped", index, rows.size()));
            continue;
        }
        auto& item = *items.emplace_back(std::make_shared<CWarehouseItem::CItemData>());
        item.Id = row->MaterialId;
        item.Amount = amount;
        item.SpecialType = row->SpecialItemType;
        item.Margin = CWarehouseItem::CardSize / 2.f;
    }

    // Type comes first, since the layout opens a heading at each change of type. Within an
    // evolution group, Evolution items go by rising stars and the others by falling amount: 3 and
    // 8 become -3 and -8, so 8 leads. Ties keep the table order.
    std::ranges::stable_sort(items, {}, [](const auto& item) {
        const bool goesByStars = item->SpecialType == ESpecialItemType::Evolution;
        return std::tuple(item->SpecialType, EvolutionGroupOf(item->Id),
                          goesByStars ? CConfigStatic::Merging().GetStarsCount(item->Id) : -item->Amount);
    });
    return items;
}

int CWarehouseMenuContent::GetItemsInRow() const {
    // A row of n cards has only n - 1 gaps, so one spacing is added before dividing. With cards
    // 200 wide and content of 862, room is 848, and 848 / 216 gives 3 cards.
    const float room = GridSpacing + content->Width() - 2 * GridPadding;
    // Starts at 1 so that the clamp below has valid bounds even when no row matches. The count
    // covers the whole table, not what the player owns, so the number of columns does not shift as
    // materials come in.
    int largestGroup = 1;
    for (const CSpecialItemsDivider& divider : specialDividers) {
        const auto& rows = CConfigStatic::Materials().GetAllMaterialsByRegion();
        largestGroup = std::max(largestGroup, static_cast<int>(std::ranges::count(
                                                  rows, divider.Type, &CConfigStaticMaterialItem::SpecialItemType)));
    }
    return std::clamp(static_cast<int>(room / (CWarehouseItem::CardSize.x + GridSpacing)), 1, largestGroup);
}

void CWarehouseMenuContent::SetItemPositionsAndSize(const CWarehousePool::Items& items) {
    for (const CSpecialItemsDivider& divider : specialDividers) {
        divider.Heading->Object().SetActive(false);
    }
    const Vec2 stride = CWarehouseItem::CardSize + Vec2(GridSpacing);
    const int itemsInRow = GetItemsInRow();
    const bool breakLinesOnEvolution = itemsInRow >= CConfigStaticMerging::MaxStarsCount;
    // Centre of the first column, with the columns spread evenly around 0. Three columns at a
    // stride of 216 lie at -216, 0 and 216.
    const float left = -stride.x * static_cast<float>(itemsInRow - 1) / 2;
    const CWarehouseItem::CItemData* previous = nullptr;
    float depth = GridPadding;
    int column = 0;
    for (const auto& item : items) {
        const bool startsGroup = !previous || previous->SpecialType != item->SpecialType;
        if (startsGroup) {
            RectTransform& heading =
                *std::ranges::find(specialDividers, item->SpecialType, &CSpecialItemsDivider::Type)->Heading;
            heading.Object().SetActive(true);
            heading.SetAnchoredPosition({0, -depth});
            depth += SpecialDividerGap;
        }
        // The order of the tests matters: previous is null for the first item, and startsGroup is
        // then true, so it is not dereferenced.
        if (startsGroup || column == itemsInRow ||
            (breakLinesOnEvolution && EvolutionGroupOf(previous->Id) != EvolutionGroupOf(item->Id))) {
            column = 0;
            depth += stride.y;
        }
        // By now depth is the bottom edge of the line, and the centre lies half a stride above it.
        // With a stride of 216, the first heading is at 15, the line runs from 79 to 295, and y is
        // 108 - 295 = -187.
        item->SetPosition({left + stride.x * static_cast<float>(column++), stride.y / 2 - depth, 0});
        previous = item.get();
    }
    content->SetHeight(depth + GridPadding);
}

} // namespace tramvik
