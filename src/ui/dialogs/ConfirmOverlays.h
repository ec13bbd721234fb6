#pragma once

#include "engine/input/InputController.h"
#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Currency.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

struct SCurrency;
struct SMaterial;

/// A bubble with a price button, which asks for a second tap. A tap anywhere else, the back key or the wheel
/// dismisses it.
///
/// Build it as a part of the button that it confirms: it stands above that (under it where the screen ends), in
/// front of any mask.
class CConfirmOverlayBase : public UiComponent,
                            public InjectedBase<CConfirmOverlayBase>,
                            public IMenuPartCloseStart,
                            public CEscapeController::IEscapeHandler {
public:
    void Construct(CInputController& input, CEscapeController& escape);
    bool IsActive() const { return isActive; }
    /// Where spent currency flies to.
    RectTransform& PriceGraphicsRectTransform() const;
    void OnMenuCloseStart() override { DismissAtOnce(); }
    bool ProcessEscape() override;
    /// For the view: it stands to the button's right, where the screen has room, and so off the row above.
    void StandBeside() { standsBeside = true; }

protected:
    void BuildBubble(GameObject& root);
    void ConfirmOnBubbleTap();
    void Show(Action<> confirmed, Action<> dismissed);
    /// Runs the action for that, and hides it.
    void Dismiss();
    void DismissAtOnce();
    void ShowPrice(const SpritePtr& icon, int amount);
    void HidePrice();
    void SetPriceIcon(const SpritePtr& icon);

    /// Whether the action for a dismissal also follows a confirmation.
    bool dismissesAfterConfirm = false;
    /// Without it, the bubble comes and goes at once.
    float fadeSeconds = 0;

private:
    void OnDisable() override;
    void LateUpdate() override;
    void KeepOnScreen();
    void Fade(bool isShown);
    void OnPointer(EInputKeyState state);
    void Confirm();

    Ref<CInputController> inputController;
    Ref<CEscapeController> escapeController;
    Ref<RectTransform> bubble;
    Ref<GameObject> button;
    Action<> onConfirm;
    Action<> onDismiss;
    bool isActive = false;
    bool standsBeside = false;
};

/// For a price in hard currency that may change, or lapse, while it shows.
class CUiHardCurrencyConfirmOverlay final : public CConfirmOverlayBase {
public:
    static CUiHardCurrencyConfirmOverlay& Build(GameObject& root);

    /// `onDisabled` runs when it goes without having been confirmed.
    void Set(Action<> action, Callback<int()> price, Callback<bool()> isAvailable = {}, Action<> onDisabled = {});
    void DisableImmediately() { DismissAtOnce(); }

private:
    void Update() override;
    void UpdatePrice();

    Callback<int()> getPrice;
    Callback<bool()> isSpeedupAvailable;
};

/// For a fixed price in any currency, or in a material.
class CUiConfirmOverlay final : public CConfirmOverlayBase {
public:
    static CUiConfirmOverlay& Build(GameObject& root);

    /// `onCancel` runs whenever it goes, also after a confirmation.
    void Set(Action<> confirmed, ECurrency currency, int price, Action<> onCancel = {});
    void Set(Action<> confirmed, const SCurrency& price);
    void Set(Action<> confirmed, const SMaterial& price);
    void SetIcon(const SpritePtr& icon) { SetPriceIcon(icon); }
    void Unset() { Dismiss(); }
    /// For the view: a tap anywhere on the bubble confirms too.
    void UseClickAnywhere() { ConfirmOnBubbleTap(); }
};

using CUiUniversalConfirmOverlay = CUiConfirmOverlay;

} // namespace tramvik
