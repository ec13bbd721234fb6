/*
 * Declares the card for one vehicle in a dispatch menu's row, and the small bubble that belongs to
 * it. Build creates the widgets once and wires their taps to the private handlers. A
 * CDispatchMenuVehicleItemData then hands itself to Set, both when the list lends it a card and
 * when its values change. The same card therefore serves several vehicles in turn, and whatever
 * one of them left showing has to be put right for the next.
 */
#pragma once

#include "art/kit/Faces.h"
#include "engine/input/InputController.h"
#include "engine/menus/MenuPart.h"
#include "menus/dispatch/DispatchMenuVehicleItemData.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Routine.h"
#include "platform/tween/Tween.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/ContractType.h"
#include "services/analytics/Funnels.h"
#include "services/analytics/TutorialContractAnalytics.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

#include <deque>

namespace tramvik {

class Button;
class CDispatchMenuVehicleItemProgressCountdown;
class CDispatchVehicleHeader;
class CGoToButton;
class CInputController;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CPriceButton;
class CPulseController;
class CTutorialContractEventsAnalyticsBase;
class CTweener;
class CUiHardCurrencyConfirmOverlay;
class CVehicleBrokenSticker;
class CVehiclesMenuButtonStateController;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectTransform;

/// The bubble on a card which warns that the vehicle will leave part empty.
class CDispatchMenuVehicleNotFull final : public UiComponent {
public:
    static CDispatchMenuVehicleNotFull& Build(GameObject& root);

    void Show(int vehicleCapacity);
    void Hide();

private:
    static constexpr float AnimDuration = 0.3f;

    // The tooltip inside the root, not the root itself. Only this node starts hidden, so the
    // component's own object stays active.
    Ref<RectTransform> holder;
    Ref<Label> capacity;
    // Starts false because Build leaves the holder hidden.
    bool isVisible = false;
};

/// The card of one vehicle in a dispatch menu. It offers whatever the vehicle's state allows: sending it with two
/// taps, speeding it up, collecting its load, or the way to what it lacks.
class CDispatchMenuVehicleItem final : public UiComponent,
                                       public IUiSimplePoolObject,
                                       public IMenuPartOpenEnd,
                                       public IMenuPartCloseStart {
public:
    using CItemData = CDispatchMenuVehicleItemData;

    // Build gives the root this size and the inner card fills it. Whether an entry is in sight is
    // judged by the list's DefaultItemWidth instead, so a new width here does not reach that test.
    static constexpr Vec2 Size{350, 300};

    static CDispatchMenuVehicleItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CInputController& input, CMainMenu& menu,
                   CMenuManagerGlobal& globalMenus, CPulseController& pulses);
    void Init() override;
    void OnCollect() override;
    void OnRecycle() override;
    void OnMenuOpenEnd() override;
    void OnMenuCloseStart() override;

    // The entry calls this from its own Set and from UpdateData, so it also runs on a card that
    // already shows the same entry.
    void Set(std::shared_ptr<CItemData> item);
    // ReturnAfterFade passes a callback that holds the entry and destroys it. The entry is not
    // destroyed through this path until the callback runs.
    void OnDestroyAnimated(Action<> onComplete);

    /// Null in the pool, and once the menu is closing.
    const std::shared_ptr<CItemData>& VehicleItemData() const { return vehicleItemData; }
    EVehicleState VehicleState() const;
    // Reads the entry without a check, so call it only while VehicleItemData() is not null.
    bool IsGoingForMaterial() const { return vehicleItemData->ContractId.empty(); }
    EContractType ContractType() const;

    // For the tutorials.
    bool IsAskingToConfirm() const;
    void OverrideCanvasGroupInteractable(bool state);
    void SetEnableBgOverlay(bool state);
    void StopCollectButtonTween();

private:
    struct SQueuedAnimation {
        bool scaleUp;
        Action<> onComplete;
    };

    void BuildActions(const kit::Node& card);
    void BuildOverlay(const kit::Node& card);

    void Update() override;

    int Capacity() const;
    int MissingForContract() const;
    CPlayerDataDispatcherDecorator& AssignedDispatcher() const;
    bool IsAvailable() const;
    int SpeedUpPrice() const;
    void HidePanels();
    void SetTopPanel();
    Color CapacityColor() const;
    void SetVehicleAsAvailable();
    void ShowWhyUnavailable();
    void ShowLockedFoot(std::string_view reasonKey);
    void SetVehicleAsInProgress();
    void SetVehicleAsReadyForCollect();
    void ShowConfirmation(bool state);
    void AskToConfirm();
    void DoCleanup();

    // Wired to mainButton, which lies on the inner card. Taps that nothing there takes reach the
    // root's button and OnIdleCardTapped.
    void OnCardTapped();
    void button_ShowConfirmDispatchButton();
    // Wired to confirmDispatchButton, the second of the two taps. The first one, on Send, goes to
    // button_ShowConfirmDispatchButton.
    void button_RequestSendVehicle();
    void button_SpeedUp();
    void button_RequestSpeedUp();
    void button_DoCollectAnimation();
    void OnIdleCardTapped();
    void OnCargoTerminalClicked();
    void OutOfMenuItemClicked(EInputKeyState state);
    /// A tap may then be meant for the card that has just left this place, so it sends nothing and costs nothing.
    bool IsSliding() const;
    /// False while another action is playing.
    bool TryBeginAction();
    /// Brings the card back after the manager has said no.
    void OnRefused(EDispatcherErrorState reason);
    void SendTutorialAnalytics(CTutorialContractEventsAnalyticsBase& table, EFirstTimeGameProgress2 forMaterial,
                               EFirstTimeGameProgress2 forRoadContract) const;
    void ShowDurabilityDecrease() const;

    void QueueAnimation(bool scaleUp, Action<> onComplete = {});
    Routine PlayQueuedAnimations();
    void TryStopVehicleAnimation();
    void SetBlend(float share);
    void SetDefaultSizeAndCanvasState();

    // Build sets none of these five services. They match the parameters of Construct one for one.
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CInputController> inputController;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPulseController> pulseController;

    // Sits on the root, so it covers the root's button as well as the card. The widgets from here
    // to vehicleNotFull are set while the card is built.
    Ref<CanvasGroup> canvasGroup;
    Ref<CDispatchVehicleHeader> header;
    Ref<GameObject> vehicleInfo;
    Ref<Image> materialIcon;
    Ref<Label> capacityText;
    Ref<Label> travelTimeText;
    Ref<CVehiclesMenuButtonStateController> vehicleInfoButtonController;
    Ref<GameObject> sendButton;
    Ref<Button> mainButton;
    // The row along the foot. Hiding it also hides the vehicle info button, the countdown on the
    // road, Send, the go-to button, speed-up and the collect panel, but not confirmDispatchButton,
    // lockedFoot or inProgressCountdown, which hang on the card itself.
    Ref<GameObject> actions;
    Ref<CDispatchMenuVehicleItemProgressCountdown> inProgressCountdown;
    Ref<CDispatchMenuVehicleItemProgressCountdown> inProgressCountdownOnTheRoad;
    Ref<CPriceButton> speedUpButton;
    Ref<CUiHardCurrencyConfirmOverlay> confirmSpeedupGraphics;
    Ref<GameObject> collectPanel;
    Ref<Image> materialImage;
    Ref<Label> materialCollectAmountText;
    Ref<kit::ButtonFace> collectButton;
    Ref<CTweener> collectButtonTweener;
    // Parent of confirmPrompt, the three notices, brokenSticker and unavailableText. None of them
    // can be seen while this is inactive.
    Ref<GameObject> bgOverlay;
    Ref<kit::ButtonFace> confirmDispatchButton;
    Ref<GameObject> confirmPrompt;
    Ref<GameObject> notOwnedGraphics;
    /// Stands where there is no button.
    Ref<GameObject> lockedFoot;
    Ref<Label> lockedText;
    Ref<GameObject> onTheRoadText;
    Ref<CVehicleBrokenSticker> brokenSticker;
    Ref<Label> unavailableText;
    Ref<CGoToButton> goToButton;
    Ref<GameObject> cargoTerminalContent;
    Ref<CDispatchMenuVehicleNotFull> vehicleNotFull;

    // Shared with the list's entry, so the card keeps the entry alive for as long as it holds
    // this.
    std::shared_ptr<CItemData> vehicleItemData;
    std::deque<SQueuedAnimation> animationQueue;
    RoutineHandle vehicleBlend;
    Tween fadeOut;
    CTutorialVehicleSendAnalytics tutorialSendAnalytics;
    CTutorialVehicleSendConfirmAnalytics tutorialConfirmAnalytics;
    int amountOfMaterialForTransport = 0;
    bool startedEmittingParticles = false;
    bool isProcessingButtonAction = false;
};

} // namespace tramvik
