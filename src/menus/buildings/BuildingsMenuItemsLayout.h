#pragma once

#include "config/buildings/CityBuildingType.h"
#include "menus/buildings/BuildingsMenuItem.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CBuildingsMenuItem;
class CPlayerDataManagerFacade;
class Container;
class GameObject;
class RectTransform;

/// The cards of one tab of the catalogue.
class CBuildingsMenuPooledRect final : public CUiPooledLayout<CBuildingItemData> {
public:
    void AnimateFadeIn();
    std::vector<CBuildingsMenuItem*> Cards() const;
};

/// Fills, orders and scrolls the lists of the catalogue's four tabs.
class CBuildingsMenuItemsLayout final : public UiComponent {
public:
    static ECityBuildingType TabIndexToType(int tabIndex);

    void Construct(CPlayerDataManagerFacade& managers, Container& container);
    void Init();
    void SetActive(bool state);
    void OnTabsSwitched(int to);
    void SetInventoryItems();
    /// Leaves room for the offers at the start of a list.
    void SetPadding(ECityBuildingType type, int activeOffers);

    RectTransform* GetFirstItem() const;
    void ScrollToStart();
    /// No buildings at all stand for every one that can be built.
    void DOPulseBuilding(const std::vector<ECityBuildingId>& buildings, bool fullScroll);
    /// In the inventory.
    void DoPulseBuildings(const std::vector<ECityBuildingType>& types);

    CBuildingsMenuPooledRect& PoolOf(ECityBuildingType type) const;

    /// In the order of the tabs.
    std::vector<Ref<CBuildingsMenuPooledRect>> pools;
    Ref<GameObject> noBuildings;

private:
    using Items = CBuildingsMenuPooledRect::Items;
    using ItemTest = std::function<bool(const CBuildingItemData&)>;

    CBuildingsMenuPooledRect& CurrentPool() const;
    void ActivateCurrentPool();
    void Sort(Items& items) const;
    bool CanBuild(ECityBuildingId id) const;
    /// Scrolls to the first item that passes, and then gives every card that does to `show`.
    void Reveal(CBuildingsMenuPooledRect& pool, const ItemTest& test, bool fullScroll,
                void (*show)(CBuildingsMenuItem&));

    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    int currentActiveTab = 0;
    bool isActive = false;
};

} // namespace tramvik
