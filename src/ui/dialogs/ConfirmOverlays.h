#pragma once

#include "engine/input/InputController.h"
#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

struct SCurrency;
struct SMaterial;

/// A bubble with a price button, which asks for a second tap. A tap anywhere else dismisses it.
///
/// Build it as a part of the button that it confirms: it stands above that, in front of any mask.
class CConfirmOverlayBase : public UiComponent, public InjectedBase<CConfirmOverlayBase>, public IMenuPartCloseStart {
public:
    void Construct(CInputController& input);
    bool IsActive() const { return isActive; }
    /// Where spent currency flies to.
    RectTransform& PriceGraphicsRectTransform() const;
    void OnMenuCloseStart() override { Dismiss(); }

protected:
    void BuildBubble(GameObject& root);
    void Show(Action<> confirmed, Action<> dismissed);
    /// Runs the action for that, and hides it.
    void Dismiss();
    void ShowPrice(const SpritePtr& icon, int amount);
    void HidePrice();
    void SetPriceIcon(const SpritePtr& icon);

    /// Whether the action for a dismissal also follows a confirmation.
    bool dismissesAfterConfirm = false;

private:
    void OnDisable() override { Dismiss(); }
    void OnPointer(EInputKeyState state);
    void Confirm();

    Ref<CInputController> inputController;
    Ref<RectTransform> bubble;
    Ref<GameObject> button;
    Action<> onConfirm;
    Action<> onDismiss;
    bool isActive = false;
};

/// For a price in hard currency that may change, or lapse, while it shows.
class CUiHardCurrencyConfirmOverlay final : public CConfirmOverlayBase {
public:
    static CUiHardCurrencyConfirmOverlay& Build(GameObject& root);

    /// `onDisabled` runs when it goes without having been confirmed.
    void Set(Action<> action, Callback<int()> price, Callback<bool()> isAvailable = {}, Action<> onDisabled = {});
    void DisableImmediately() { Dismiss(); }

private:
    void Update() override;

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
};

using CUiUniversalConfirmOverlay = CUiConfirmOverlay;

} // namespace tramvik
