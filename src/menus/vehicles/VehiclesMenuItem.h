/*
 * Declares the data of one list cell and the card that shows a vehicle from it. The pool handler
 * makes the sorted items, a pooled card receives one through Set, and from then on it redraws
 * itself on the menu's update event until it is recycled. The crate offer shares the data type, so
 * some fields have a meaning for only one of the two.
 */
#pragma once

#include "platform/tween/Tween.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/lists/UiPooledLayout.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CVehicleBrokenSticker;
class CVehicleDetailEvolutionStars;
class CVehiclesMenu;
class CVehiclesMenuButtonStateController;
class CanvasGroup;
class Image;
class Label;

/// One cell of the vehicles menu.
struct CVehiclesMenuItemData final : CUiPoolData {
    using List = std::vector<std::shared_ptr<CVehiclesMenuItemData>>;

    static std::shared_ptr<CVehiclesMenuItemData> Of(const CPlayerDataVehicleDecorator& vehicle);
    /// Owned before missing, then the rarest, then the largest. Ties keep their order.
    static void SortForDisplay(List& items);

    // An offer keeps `None`, by which the pool handler passes over it when it looks for any
    // vehicle to point at.
    EVehicleId Id = EVehicleId::None;
    bool IsUnlocked = false;
    ERarity Rarity{};
    // The current capacity of an owned vehicle. A missing one stays at 0, so missing vehicles of
    // one rarity tie in the sort.
    int Capacity = 0;
    /// Of the crate offer, which has no vehicle.
    ERegion Region{};
    // In seconds: the index in the sorted list times DropStep, so the fifth card waits 4 * 0.05 =
    // 0.2.
    float AnimationDelay = 0;
};

/// The card of one vehicle, owned or not. A tap opens its detail.
class CVehiclesMenuItem final : public UiComponent,
                                public IUiPooledLayoutObject<CVehiclesMenuItemData>,
                                public IUiSimplePoolObject {
public:
    using CItemData = CVehiclesMenuItemData;

    // The grid uses it as its cell size, so the crate offer takes up the same room.
    static constexpr Vec2 CardSize{395, 290};
    /// Seconds between two cards that drop in.
    static constexpr float DropStep = 0.05f;

    static CVehiclesMenuItem& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade);
    void Init() override;
    void OnCollect() override;
    void OnRecycle() override;
    void Set(const std::shared_ptr<CItemData>& data) override;
    void StartTweenDropAnimation(float delay);

    EVehicleId VehicleId() const { return vehicleId; }
    // The target of the hint arrows, which appear only if all of it is in view.
    RectTransform& UpgradeButtonRectTransform() const;
    RectTransform& VehicleCapacityTransform() const;
    // The whole card, which is off its final position while a drop is running.
    RectTransform& ButtonRectTransform() const { return *holder; }

private:
    void UpdateItem();
    void ShowVehicleDetail();

    // The card inside the cell. The drop moves this and not the root, whose position belongs to
    // the grid.
    Ref<RectTransform> holder;
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> vehicleImage;
    Ref<Image> vehicleIcon;
    Ref<Image> vehicleBackground;
    Ref<CVehicleBrokenSticker> brokenImage;
    Ref<GameObject> lockOverlay;
    Ref<Label> vehicleName;
    Ref<Label> capacity;
    Ref<CVehiclesMenuButtonStateController> vehicleButtonStateController;
    Ref<CVehicleDetailEvolutionStars> evolutionStars;
    Ref<GameObject> cargoTerminalAssignedIcon;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    // Set in OnCollect; Set and ShowVehicleDetail use it without a check.
    Ref<CVehiclesMenu> vehiclesMenu;
    Tween dropAnimationSequence;
    // `None` while the card is in the pool, which turns UpdateItem into a no-op.
    EVehicleId vehicleId = EVehicleId::None;
};

} // namespace tramvik
