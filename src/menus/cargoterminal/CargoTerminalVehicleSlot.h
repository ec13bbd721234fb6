/*
 * Shows one slot of a cargo material, with a smaller card inside it for the vehicle that works
 * there. Build makes the widgets on a given object, Construct takes the managers and Render says
 * which slot to show. Refresh and RefreshVehicleProgress take no data, so they depend on an
 * earlier Render. Enable and Disable let a pool reuse the slot for another one.
 */
#pragma once

#include "art/kit/Faces.h"
#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCargoTerminalSelectVehiclesMenu;
class CCargoTerminalSlotDecorator;
class CMenuManagerCity;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CPriceButton;
class CUiConfirmOverlay;
class CUiRarityIconWithBg;
class CUiRegionIcon;
class CVehicleDetailEvolutionStars;
class CVehicleTransportIconsContent;
class CVehiclesMenuButtonStateController;
class GameObject;
class Image;
class Label;
class RectTransform;

/// The small card of the vehicle that works in a slot.
class CCargoTerminalSelectVehicleItemCard final : public UiComponent {
public:
    // Leaves vehiclesMenuButtonState empty. Whoever builds the card has to set it, as
    // CCargoTerminalVehicleSlot::Build does.
    static CCargoTerminalSelectVehicleItemCard& Build(GameObject& root);

    void Show(std::shared_ptr<CPlayerDataVehicleDecorator> vehicle, CPlayerDataManagerFacade& facade,
              CMenuManagerGlobal& globalMenus);
    void Hide();
    void RefreshCapacity();
    void RefreshEvolutionStars();

    /// Built by the slot, which has it in its own row of buttons.
    Ref<CVehiclesMenuButtonStateController> vehiclesMenuButtonState;

private:
    // Kept because RefreshCapacity and RefreshEvolutionStars are given no vehicle.
    std::shared_ptr<CPlayerDataVehicleDecorator> vehicleData;
    Ref<CVehicleDetailEvolutionStars> vehicleDetailEvolutionStars;
    Ref<Label> capacityText;
    Ref<Image> vehicleBackground;
    Ref<Image> vehicleImage;
};

/// One slot of a material: for sale, empty, or with its vehicle.
class CCargoTerminalVehicleSlot final : public UiComponent, public ISimplePoolable {
public:
    static CCargoTerminalVehicleSlot& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerCity& cityMenus, CMenuManagerGlobal& globalMenus);
    void Enable() override;
    void Disable(Action<> onComplete) override;

    void Render(std::shared_ptr<CCargoTerminalSlotDecorator> slot, CCargoTerminalSelectVehiclesMenu& menu,
                int orderIndex);
    void Refresh();
    void RefreshVehicleProgress();

    // Read from slotData, which is a value held here, and not from slotDecorator.
    EVehicleId AssignedVehicleId() const { return slotData.VehicleId; }
    /// Of its left edge.
    float PositionX() const;
    float Width() const;
    // Despite the name this is the bay, the box around the vacancy and the vehicle card. It must
    // not be called before Build has set it.
    RectTransform& TargetHintArrow() const { return *targetHintArrow; }

private:
    void SetRarityColor();
    void ShowSlotContent();
    void ShowCountSuitableVehicles();
    void ShowBuyButton();
    void RepaintSlotContent();
    void TryAssignVehicle();
    void UnassignVehicle();
    // Runs on a tap of buySlotButton.
    void TryBuySlot();
    // Bound to no button in Build, where the tap goes to TryBuySlot.
    void BuySlot();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CCargoTerminalSelectVehiclesMenu> rootMenu;
    Ref<CUiRegionIcon> tierNumber;
    Ref<CUiRarityIconWithBg> slotRarityImage;
    Ref<CVehicleTransportIconsContent> suitableVehicleIcons;
    // Parent of vacancyImage, rarityText and countSuitableVehiclesText, so switching it off hides
    // all three.
    Ref<GameObject> vacancy;
    Ref<Image> vacancyImage;
    Ref<Label> rarityText;
    Ref<Label> countSuitableVehiclesText;
    Ref<CCargoTerminalSelectVehicleItemCard> vehicleItemCard;
    Ref<kit::ButtonFace> assignVehicleButton;
    Ref<GameObject> unassignButton;
    Ref<CPriceButton> buySlotButton;
    Ref<CUiConfirmOverlay> confirmPurchaseOverlay;
    Ref<RectTransform> targetHintArrow;
    // Shared, so the slot's data stays alive for as long as it is shown here.
    std::shared_ptr<CCargoTerminalSlotDecorator> slotDecorator;
    SCargoMaterialSlot slotData;
    SCurrency costSlot;
};

} // namespace tramvik
