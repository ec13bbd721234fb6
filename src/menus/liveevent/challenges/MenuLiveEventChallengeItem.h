#pragma once

#include "engine/pools/SimplePoolable.h"
#include "engine/widgets/UiGraphicBase.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CChallengeDataDecorator;
class CGoToButton;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CTweener;
class CUiDifficultyLabel;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class Slider;

/// An event's challenge: what to do, how far it is, and the tokens and tools that it pays.
class CMenuLiveEventChallengeItem final : public UiComponent, public ISimplePoolable {
public:
    /// With the gap to the next card.
    static constexpr float Width = 344;

    static CMenuLiveEventChallengeItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& menus);
    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;

    void SetData(std::shared_ptr<CChallengeDataDecorator> challenge);
    void Repaint();
    /// Drops in from above.
    void PlayInitialAnim(float delay);
    void DoPulseAnim(float startDelay);
    void SetPosition(float x);
    /// A share of its full width, which squeezes its height as well.
    void UpdateWidth(float fraction);
    RectTransform& GotoArrowPoint() const { return *gotoArrowPoint; }

private:
    void RepaintTools();
    void RepaintButtons(bool isLocked);
    void SetPremiumRibbon();
    void OnClaim();
    void OnDiscard();
    void OnLocked();

    Ref<RectTransform> contentWrapper;
    Ref<RectTransform> gotoArrowPoint;
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> bgIcon;
    Ref<Image> bgImage;
    Ref<Label> label;
    Ref<Slider> progressBarFill;
    Ref<Label> progressBarLabel;
    Ref<RectTransform> currencyIcon;
    Ref<Label> currencyValue;
    /// Of the event's mini-game; hidden without one.
    Ref<Image> toolIcon;
    Ref<Label> toolValue;
    Ref<GameObject> claimButton;
    Ref<CTweener> claimButtonTweener;
    Ref<CGoToButton> goToButton;
    Ref<GameObject> discardButton;
    Ref<CUiDifficultyLabel> difficultyLabel;
    /// Only a label; the other one locks the go-to button.
    Ref<GameObject> onlyWithPremiumWrapper;
    Ref<GameObject> onlyWithPremiumWrapperGoToButton;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    std::shared_ptr<CChallengeDataDecorator> currentChallenge;
    Tween pulse;
    float pulseScale = 1;
};

} // namespace tramvik
