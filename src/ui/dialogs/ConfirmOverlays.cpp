#include "ui/dialogs/ConfirmOverlays.h"

#include "art/kit/Kit.h"
#include "game/assets/Looks.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/tween/Tweens.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "ui/menubase/CanvasOrder.h"
#include "ui/prices/ValueFormatter.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CConfirmOverlayBase::BuildBubble(GameObject& root) {
    const auto shown = kit::Bubble(kit::Node(root).Fill(), "ConfirmOverlay").Hidden();
    shown.GetRectTransform().SetAnchors(anchor::Top, anchor::Top);
    shown.Add<Canvas>().SetSortingOrder(canvasOrder::HintBubble);
    shown["Face"].Solid();
    bubble = shown;
    button = kit::PriceButton(shown, "ConfirmPrice", kit::Role::Confirm, {}, "ConfirmOverlay.Confirm");
    button->Get<Button>().OnClick.AddListener(Bind(this, &CConfirmOverlayBase::Confirm));
}

void CConfirmOverlayBase::Construct(CInputController& input) {
    inputController = input;
}

RectTransform& CConfirmOverlayBase::PriceGraphicsRectTransform() const {
    return RectOf(*button);
}

void CConfirmOverlayBase::Show(Action<> confirmed, Action<> dismissed) {
    onConfirm = std::move(confirmed);
    onDismiss = std::move(dismissed);
    if (!std::exchange(isActive, true)) {
        inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CConfirmOverlayBase::OnPointer));
        bubble->Object().SetActive(true);
        tweens::Kill(*bubble);
        bubble->SetLocalScale(0.6f);
        tweens::Scale(*bubble, 1, 0.2f).SetEase(Ease::OutBack);
    }
}

void CConfirmOverlayBase::Dismiss() {
    if (std::exchange(isActive, false)) {
        inputController->RemoveKeyListener(EInputKey::LeftMouseButton, Bind(this, &CConfirmOverlayBase::OnPointer));
        bubble->Object().SetActive(false);
        onConfirm = {};
        std::exchange(onDismiss, {})();
    }
}

void CConfirmOverlayBase::Confirm() {
    if (!dismissesAfterConfirm) {
        onDismiss = {};
    }
    std::exchange(onConfirm, {})();
    Dismiss();
}

void CConfirmOverlayBase::OnPointer(EInputKeyState state) {
    if (state == EInputKeyState::Down && !bubble->ContainsScreenPoint(inputController->PointerPosition())) {
        Dismiss();
    }
}

void CConfirmOverlayBase::ShowPrice(const SpritePtr& icon, int amount) {
    button->Get<kit::ButtonFace>().SetPrice(icon, CValueFormatter::ToStringIntFormat(amount));
}

void CConfirmOverlayBase::HidePrice() {
    button->Get<kit::ButtonFace>().HidePrice();
}

void CConfirmOverlayBase::SetPriceIcon(const SpritePtr& icon) {
    kit::Node(*button)["PriceIcon"].Get<Image>().SetSprite(icon);
}

CUiHardCurrencyConfirmOverlay& CUiHardCurrencyConfirmOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CUiHardCurrencyConfirmOverlay>();
    overlay.BuildBubble(root);
    return overlay;
}

void CUiHardCurrencyConfirmOverlay::Set(Action<> action, Callback<int()> price, Callback<bool()> isAvailable,
                                        Action<> onDisabled) {
    getPrice = std::move(price);
    isSpeedupAvailable = std::move(isAvailable);
    Show(std::move(action), std::move(onDisabled));
    Update();
    if (!IsActive()) {
        CUiSimpleTooltip::Shared().ShowLocalized("ConfirmHardCurrency.SpeedupTooLate");
    }
}

void CUiHardCurrencyConfirmOverlay::Update() {
    if (!IsActive()) {
        return;
    }
    if (isSpeedupAvailable && !isSpeedupAvailable()) {
        Dismiss();
    } else if (getPrice) {
        ShowPrice(SpriteOf(ECurrency::HardCurrency), getPrice());
    } else {
        HidePrice();
    }
}

CUiConfirmOverlay& CUiConfirmOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CUiConfirmOverlay>();
    overlay.dismissesAfterConfirm = true;
    overlay.BuildBubble(root);
    return overlay;
}

void CUiConfirmOverlay::Set(Action<> confirmed, ECurrency currency, int price, Action<> onCancel) {
    ShowPrice(SpriteOf(currency), price);
    Show(std::move(confirmed), std::move(onCancel));
}

void CUiConfirmOverlay::Set(Action<> confirmed, const SCurrency& price) {
    Set(std::move(confirmed), price.Id, price.Value);
}

void CUiConfirmOverlay::Set(Action<> confirmed, const SMaterial& price) {
    ShowPrice(SpriteOf(price.Id), price.Value);
    Show(std::move(confirmed), {});
}

} // namespace tramvik
