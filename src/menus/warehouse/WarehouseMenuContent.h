#pragma once

#include "config/materials/SpecialItemType.h"
#include "menus/warehouse/WarehouseItem.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"
#include "ui/widgets/tabs/TabContent.h"

#include <vector>

namespace tramvik {

class CMenuBase;
class CPlayerDataManagerFacade;
class Container;
class RectTransform;

/// One tab of the warehouse: a grid of cards under a heading for each kind of item.
class CWarehouseMenuContent final : public CTabContent {
public:
    static CWarehouseMenuContent& Build(GameObject& root, const std::vector<ESpecialItemType>& typesToDisplay);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    void PulseDestroyButtons();

private:
    using CWarehousePool = CUiSimplePooledScrollRect<CWarehouseItem, CWarehouseItem::CItemData>;

    struct CSpecialItemsDivider {
        ESpecialItemType Type;
        Ref<RectTransform> Heading;
    };

    void Set();
    CWarehousePool::Items ListItems() const;
    int GetItemsInRow() const;
    void SetItemPositionsAndSize(const CWarehousePool::Items& items);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CWarehousePool> pool;
    Ref<RectTransform> content;
    /// One for each type that the tab lists.
    std::vector<CSpecialItemsDivider> specialDividers;
    float laidOutWidth = 0;
};

} // namespace tramvik
