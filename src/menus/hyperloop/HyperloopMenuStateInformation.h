#pragma once

#include "art/kit/Faces.h"
#include "engine/menus/MenuPart.h"
#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"

namespace tramvik {

class CHyperloopMenu;
class CPriceButton;
class CTweener;
class CUiHardCurrencyConfirmOverlay;
class CWeekendEventVisuals;
class GameObject;
class Label;

/// Says how long the train stays, or stays away, and has the buttons that send, discard and hurry it.
class CHyperloopMenuStateInformation final : public UiComponent, public IMenuPartAutoEnable {
public:
    static CHyperloopMenuStateInformation& Build(GameObject& root);

    void Init(CHyperloopMenu& menu);
    void Repaint();
    void HighlightDispatchButton();

private:
    /// What the button area shows in some states.
    struct CButtonState {
        std::vector<EHyperloopState> State;
        std::vector<Ref<GameObject>> stateGraphics;
    };

    void LateUpdate() override;
    EHyperloopState CurrentState() const;
    bool IsHyperloopInCity() const;
    int SpeedupPrice() const;
    bool HaveEnoughCurrencyForSpeedup() const;

    void SetDurationText();
    void SetDurationTextColor(bool isHyperloopReductionTimeActive);
    void SetButtons();
    void ShowButtonState(EHyperloopState state);
    void DeactivateButtons();
    void TryShowFasterDiscard(bool isSkipButtonActive);

    void OnClick();
    void OfferSpeedup();
    void SpeedUp();
    void OnSkipButtonClicked();

    Ref<CHyperloopMenu> parentMenu;
    Ref<Label> titleText;
    CUiText durationText;
    Ref<CPriceButton> button;
    Ref<kit::ButtonFace> buttonFace;
    Ref<CTweener> buttonTweener;
    Ref<CUiHardCurrencyConfirmOverlay> hardCurrencyConfirm;
    Ref<kit::ButtonFace> skipButtonFace;
    Ref<CWeekendEventVisuals> fasterDiscard;
    std::vector<CButtonState> buttonStates;
    /// To the end of the run, or of the cooldown.
    std::int64_t secondsLeft = 0;
    EHyperloopState activeButtonState = EHyperloopState::None;
};

} // namespace tramvik
