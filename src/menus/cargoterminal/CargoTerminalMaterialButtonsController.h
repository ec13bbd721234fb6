/*
 * Declares the buttons in a material card's footer: a claim part, a speed-up part, and the
 * controller that owns the choice between them. Build makes the objects, Construct hands in the
 * managers, and Refresh binds them to a material, in that order. The card talks to the controller
 * alone, by material id, while the two parts take the material's decorator and the controller
 * itself, so that a part can reach back to it. Both parts sit under one canvas group.
 */
#pragma once

#include "art/kit/Faces.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class Button;
class CCargoTerminalMaterialDecorator;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class CPulseController;
class CTweener;
class CUiCountdown;
class CUiHardCurrencyConfirmOverlay;
class CanvasGroup;
class GameObject;
class RectTransform;
class Slider;

// Declared ahead because both button classes keep a reference to the controller, while the
// controller keeps one to each of them.
class CCargoTerminalMaterialButtonsController;

/// Takes a material's load into the warehouse, once it is ready.
class CCargoTerminalMaterialCardClaimButton final : public UiComponent {
public:
    static CCargoTerminalMaterialCardClaimButton& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses);
    void Refresh(CCargoTerminalMaterialDecorator& material, CCargoTerminalMaterialButtonsController& controller,
                 bool canAutoPulse);
    void SetActive(bool isActive);
    bool IsActive() const { return Object().IsActiveSelf(); }
    void TryPulseClaim();

private:
    bool HasEnoughCapacityInWarehouseForClaim() const;
    void OnClick();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CPulseController> pulseController;
    // Comes in through Refresh, as does the decorator below; neither Build nor Construct is given
    // them, so a tap or a pulse has nothing to work on before the first Refresh.
    Ref<CCargoTerminalMaterialButtonsController> rootController;
    Ref<CCargoTerminalMaterialDecorator> materialDecorator;
    Ref<Button> button;
    Ref<kit::ButtonFace> buttonFace;
    Ref<RectTransform> materialRectTransform;
    Ref<CTweener> pulseTweener;
};

/// Counts down to a material's next load, and brings it at once for hard currency.
class CCargoTerminalMaterialCardSpeedUpButton final : public UiComponent {
public:
    static CCargoTerminalMaterialCardSpeedUpButton& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus);
    void Init();
    void Refresh(CCargoTerminalMaterialDecorator& material, CCargoTerminalMaterialButtonsController& controller);
    void SetActive(bool isActive);
    bool IsActive() const { return Object().IsActiveSelf(); }

private:
    bool CanAfford() const;
    void OnCountdownTick();
    void OnClick();
    void OnSpeedUp();
    void OnProgressCompleted();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CCargoTerminalMaterialButtonsController> rootController;
    Ref<CCargoTerminalMaterialDecorator> materialDecorator;
    Ref<CUiCountdown> countDownProgress;
    Ref<Slider> sliderProgress;
    Ref<Button> button;
    Ref<CPriceButton> speedUpPriceButton;
    Ref<CUiHardCurrencyConfirmOverlay> hardCurrencyConfirm;
};

/// Shows a material's claim button or its speed-up button, and swaps one for the other. It needs `Height`.
class CCargoTerminalMaterialButtonsController final : public UiComponent {
public:
    // Build sets this as the root's minimum height, so the space stays taken while both parts are
    // hidden.
    static constexpr float Height = 140;

    static CCargoTerminalMaterialButtonsController& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    /// `onClaimed` runs when the claim button has gone after a claim.
    void Init(Action<> onClaimed = {});
    /// Hides both.
    void ResetButtons();
    // The card calls this after ResetButtons, and just for an unlocked material whose building is
    // open and which has at least one vehicle assigned.
    void Refresh(EMaterialId materialId);
    // The card reads this right after a refresh: false means that neither part is on, and the
    // prompt to choose vehicles takes their place.
    bool IsActive() const { return claimButton->IsActive() || speedUpButton->IsActive(); }

    void SwitchSpeedUpToClaimButton();
    void SwitchClaimToSpeedUpButton();

private:
    /// Takes no taps until `incoming` has grown.
    void Swap(Transform& outgoing, Transform& incoming, Action<> onShrunk, Action<> onGrown);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCargoTerminalMaterialDecorator> materialDecorator;
    // Sits on the root above both parts, so one switch covers the taps of the two during a swap.
    Ref<CanvasGroup> canvasGroup;
    Ref<CCargoTerminalMaterialCardSpeedUpButton> speedUpButton;
    Ref<CCargoTerminalMaterialCardClaimButton> claimButton;
    Tween switchClaimButtonsSequence;
    // The card passes its TryShowCountWarehouseItems to Init for this, so the stock label catches
    // up after a claim.
    Action<> onClaimedAction;
};

} // namespace tramvik
