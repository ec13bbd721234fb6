/*
 * Holds the state and handlers of one pooled card that lets the player hurry a trip or collect it.
 * Build creates the widgets and binds the two buttons to button_SpeedUp and button_Collect,
 * Construct brings in the managers, and Set names the trip to show. The card's own state lies in
 * isWaiting, claimTween and processingButtonAction, which the inline accessors read or set for
 * callers.
 */
#pragma once

#include "art/kit/Faces.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CPriceButton;
class CPulseController;
class CTweener;
class CUiCountdown;
class CUiHardCurrencyConfirmOverlay;
class GameObject;
class Image;
class Label;
class RectTransform;
class Slider;

/// One trip in the dispatchers menu: a countdown with a speed-up while it lasts, then a button that collects it.
class CDispatchersMenuItem final : public UiComponent, public IUiSimplePoolObject {
public:
    // Build gives the root this size and lays out the children with fixed offsets against it, so a
    // change here means going through those offsets too.
    static constexpr Vec2 Size{650, 130};

    static CDispatchersMenuItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus, CPulseController& pulses);
    void Init() override;
    /// A claim that is playing still takes place.
    void OnRecycle() override;
    void Set(std::shared_ptr<CPlayerDataDispatcherDecorator> shown);

    void Collect(bool playSound);
    bool CanSpeedup(bool showTooltip);
    bool HasMoneyForSpeedup(bool showTooltip);
    bool HasWarehouseSpace(bool showTooltip);
    int SpeedupPrice() const;
    bool IsSpeedupAvailable() const;
    /// While set, the collect button does nothing.
    void SetButtonProcessing(bool state) { processingButtonAction = state; }

    // Hands out the item's own pointer by reference. A caller that needs the trip for longer than
    // the item shows it must copy the pointer.
    const std::shared_ptr<CPlayerDataDispatcherDecorator>& Dispatcher() const { return dispatcher; }
    bool IsWaiting() const { return isWaiting; }
    // Read from the tween itself instead of a flag, so the answer cannot drift from the animation.
    bool ClaimingInProgress() const { return claimTween.IsActive(); }
    RectTransform& CollectButtonRectTransform() const;
    RectTransform& SpeedupButtonRectTransform() const;

private:
    std::int64_t RemainingTime() const;
    void SetAppearance();
    void SetState(bool animate);
    void SetDone(bool animate);
    void OnCountdownTick();
    void button_Collect();
    void button_SpeedUp();
    void SpeedUp();
    void PlayClaim(bool speedUp);
    void Claim(bool speedUp);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPulseController> pulseController;
    Ref<Image> vehicleIcon;
    Ref<Label> vehicleTitle;
    Ref<Image> materialIcon;
    Ref<Label> materialAmount;
    Ref<Image> customerAvatar;
    Ref<GameObject> activeGroup;
    Ref<Slider> slider;
    Ref<CUiCountdown> countdown;
    Ref<CPriceButton> speedupButton;
    Ref<CUiHardCurrencyConfirmOverlay> confirmSpeedupOverlay;
    Ref<RectTransform> collectBackground;
    Ref<kit::ButtonFace> collectButton;
    Ref<CTweener> collectTweener;
    // Shared ownership keeps the trip alive for as long as the item holds it, even if its other
    // owners let go.
    std::shared_ptr<CPlayerDataDispatcherDecorator> dispatcher;
    Tween claimTween;
    Tween doneTween;
    bool isWaiting = true;
    bool processingButtonAction = false;
};

} // namespace tramvik
