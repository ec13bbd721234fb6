#pragma once

#include "core/assets/ids/BuildingDetailTabId.h"
#include "engine/menus/MenuPart.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"
#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/CurrencyAmount.h"

#include <map>

namespace tramvik {

class CMenuBuildingDetail;
class CPlayerDataEvolutionMergeDecorator;
class CUiMaterialWrapper;
class CWorkshopMenuMerging;
class GameObject;
class Label;

/// One item of the workshop's grid, with the player's stock of it.
class CWorkshopMenuPanelPoolItem final : public UiComponent {
public:
    static CWorkshopMenuPanelPoolItem& Build(GameObject& root);

    void Set(EMaterialId item, int stock, bool isSelected);
    void DoPulse(bool doInterval);

private:
    static constexpr float SelectedScale = 1.3f;

    Ref<CUiMaterialWrapper> icon;
    Ref<Label> amount;
    Ref<GameObject> outline;
    Ref<GameObject> hooks;
    Tween pulse;
};

/// The workshop's tab, where three evolution items are merged into one of the next star.
class CWorkshopMenu final : public CMenuBuildingDetailTab, public IMenuPartCloseStart {
public:
    CWorkshopMenu() : CMenuBuildingDetailTab(EBuildingDetailTabId::Workshop) {}
    static CWorkshopMenu& Build(GameObject& root);

    void Init(CMenuBuildingDetail& menu) override;
    void Repaint() override;
    void OnMenuCloseStart() override { buildingSelectionItems.clear(); }

    /// For the next repaint.
    void SelectItem(EMaterialId item) { forceSelectEvolutionItem = item; }
    void HighlightItem(EMaterialId item, bool selectItem, bool doInterval);
    void HighlightItems(const std::vector<EMaterialId>& items);

    // For the merging panel.
    EMaterialId SelectedItem() const { return selectedItem; }
    Nullable<CPlayerDataEvolutionMergeDecorator> RunningMerge() const;
    std::int64_t MergingDuration() const;
    /// Of the merge, or of speeding it up while it runs.
    SCurrency Price() const;
    /// The items, and a workshop that is not being upgraded.
    bool HasAllToMerge() const;
    bool IsMergeStarting() const { return mergeAnimationStarting; }
    void OnMergeButton();

private:
    int WorkshopGuid() const;
    void RepaintInternal(EMaterialId item, bool onMergeStart = false);
    void OnDataChanged();
    void OnMergeComplete(CPlayerDataEvolutionMergeDecorator& merge);
    void OnButtonClickSelectAnotherItem(EMaterialId item);
    void OnButtonClickMergeEvolutionItems();
    void OnButtonClickSpeedUpEvolution();
    void OnButtonClickCollectEvolutionItem();
    void SendParticlesOnMergeStart();
    void OnParticlesLanded(int workshopGuid, EMaterialId item);
    void Claim(bool isSpeedUp);

    std::map<EMaterialId, Ref<CWorkshopMenuPanelPoolItem>> cells;
    Ref<GameObject> itemsPanelLockGraphics;
    Ref<Label> lockText;
    Ref<CWorkshopMenuMerging> merging;
    std::map<int, EMaterialId> buildingSelectionItems;
    EMaterialId selectedItem = EMaterialId::PlaneEngine1;
    EMaterialId forceSelectEvolutionItem = EMaterialId::None;
    /// From the tap on Merge until the three items have landed.
    bool mergeAnimationStarting = false;
    /// Nothing has repainted the panel since the items set off, so its slots are still there to be drawn in.
    bool slotsAwaitFlight = false;
};

} // namespace tramvik
