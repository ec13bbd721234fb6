#pragma once

#include "art/kit/Faces.h"
#include "engine/input/InputController.h"
#include "engine/widgets/UiText.h"
#include "protocol/ids/VehicleId.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CDataDynamicOffer;
class CCameraController;
class CDispatchVehicleHeader;
class CGameModeManager;
class CInputController;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CTrafficManager;
class CPlayerDataVehicleDecorator;
class CTweener;
class GameObject;
class Image;
class Label;
class Slider;

/// The overlay while the camera rides along with a vehicle: its card, its load and how far it has come.
class CMenuFollowVehicle final : public CMenuTramvikBase {
public:
    static CMenuFollowVehicle& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CInputController& input,
                   CCameraController& camera, CGameModeManager& modes, CMenuManagerGlobal& globalMenus,
                   CTrafficManager& traffic);
    bool CanBeClosedByEscape() const override { return true; }

    void UpdateData(EVehicleId id);
    /// `None` while the menu is closed.
    EVehicleId VehicleId() const { return vehicleId; }

private:
    void BuildVehicleCard(const kit::Node& screen);
    void BuildTrip(const kit::Node& screen);

    void Update() override;
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    void ShowVehicle();
    void ShowTrip();
    void UpdatePath();
    const CDataDynamicOffer* FindOffer() const;
    void OnButtonInspectClick();
    void OnPointer(EInputKeyState state);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CInputController> inputController;
    Ref<CCameraController> cameraController;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CTrafficManager> trafficManager;

    Ref<CDispatchVehicleHeader> header;
    Ref<Label> textCapacity;
    Ref<CTweener> buttonTween;
    Ref<GameObject> premiumOffer;
    CUiText timeLabel;
    Ref<GameObject> trip;
    Ref<Image> iconCustomer;
    Ref<Image> iconMaterial;
    Ref<Label> textMaterial;
    Ref<Slider> slider;
    Ref<Image> pathMarker;
    CUiText textRemainingTime;

    EVehicleId vehicleId = EVehicleId::None;
    /// Null for a vehicle that the player does not own.
    std::shared_ptr<CPlayerDataVehicleDecorator> assignedVehicle;
    /// Null without a trip.
    std::shared_ptr<CPlayerDataDispatcherDecorator> assignedDispatcher;
};

} // namespace tramvik
