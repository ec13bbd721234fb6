/*
 * Declares the pooled card that stands for one vehicle in the assign menu. Build fills the
 * references to its parts once, while Repaint supplies the vehicle and the menu for each use. The
 * remaining refreshes assume that Repaint has run.
 */
#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CCargoTerminalAssignVehicleMenu;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CVehicleDetailEvolutionStars;
class CVehiclesMenuButtonStateController;
class GameObject;
class Image;
class Label;
class RectTransform;

/// A vehicle that may be picked for a slot of the terminal.
class CCargoTerminalAssignVehicleCard final : public UiComponent, public ISimplePoolable {
public:
    static CCargoTerminalAssignVehicleCard& Build(GameObject& root);

    void Enable() override;
    void Disable(Action<> onComplete) override;

    void Repaint(std::shared_ptr<CPlayerDataVehicleDecorator> vehicle, CCargoTerminalAssignVehicleMenu& menu,
                 int orderIndex);
    void RefreshCapacity();
    void RefreshEvolutionStars();
    void Select();
    void Unselect();
    void DoPulseAnim(float startDelay);

    EVehicleId VehicleId() const;
    RectTransform& HintArrowRoot() const { return *hintArrowRoot; }
    /// Of its middle.
    float PositionX() const;

private:
    CPlayerDataManagerFacade& Facade() const;
    void RefreshVehicleStatus();
    void OnSelectButtonClick();

    // Empty until the first Repaint and kept after Disable. Facade() reaches the player data
    // through it.
    Ref<CCargoTerminalAssignVehicleMenu> rootMenu;
    // Shared ownership keeps the decorator alive for as long as the card holds it.
    std::shared_ptr<CPlayerDataVehicleDecorator> vehicleData;
    Ref<RectTransform> hintArrowRoot;
    Ref<Image> vehicleBackground;
    Ref<Image> vehicleImage;
    Ref<Image> vehicleIcon;
    Ref<Label> vehicleNameText;
    Ref<Label> vehicleCapacityText;
    Ref<CVehicleDetailEvolutionStars> vehicleDetailEvolutionStars;
    Ref<CVehiclesMenuButtonStateController> vehiclesMenuButtonState;
    // Holds the gain chip as well as the frame, so both appear and vanish together.
    Ref<GameObject> selectedContent;
    /// What the vehicle would add to each load.
    Ref<Label> capacityText;
    Ref<Image> materialCapacityImage;
    Ref<GameObject> busyContent;
    Tween pulseSequence;
    // The last state seen by RefreshVehicleStatus. It decides whether a tap selects the card or
    // shows a tooltip.
    bool isBusy = false;
};

} // namespace tramvik
