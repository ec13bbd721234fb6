#include "ui/dialogs/ConfirmOverlays.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "core/scenes/CanvasOrder.h"
#include "platform/base/Log.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/input/Input.h"
#include "platform/scene/Application.h"
#include "platform/tween/Tweens.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>

namespace tramvik {

void CConfirmOverlayBase::BuildBubble(GameObject& root) {
    const auto shown = kit::Bubble(kit::Node(root).Fill(), "ConfirmOverlay").Hidden();
    shown.GetRectTransform().SetAnchors(anchor::Top, anchor::Top);
    shown.Add<Canvas>().SetSortingOrder(canvasOrder::HintBubble);
    shown.Add<CanvasGroup>().SetAlpha(0);
    shown["Face"].Solid();
    bubble = shown;
    button = OnTap(kit::PriceButton(shown, "ConfirmPrice", kit::Role::Confirm, {}, "ConfirmOverlay.Confirm"),
                   Bind(this, &CConfirmOverlayBase::Confirm));
}

void CConfirmOverlayBase::ConfirmOnBubbleTap() {
    const kit::Node face = kit::Node(bubble->Object())["Face"];
    face.Add<Button>();
    OnTap(face, Bind(this, &CConfirmOverlayBase::Confirm));
}

void CConfirmOverlayBase::Construct(CInputController& input, CEscapeController& escape) {
    inputController = input;
    escapeController = escape;
}

RectTransform& CConfirmOverlayBase::PriceGraphicsRectTransform() const {
    return RectOf(*button);
}

void CConfirmOverlayBase::Show(Action<> confirmed, Action<> dismissed) {
    onConfirm = std::move(confirmed);
    onDismiss = std::move(dismissed);
    if (!std::exchange(isActive, true)) {
        inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CConfirmOverlayBase::OnPointer));
        escapeController->SetActiveEscapeHandler(*this);
        Fade(true);
        KeepOnScreen();
        tweens::Kill(*bubble);
        bubble->SetLocalScale(0.6f);
        tweens::Scale(*bubble, 1, 0.2f).SetEase(Ease::OutBack);
    }
}

void CConfirmOverlayBase::KeepOnScreen() {
    const RectTransform& canvas = bubble->Object().Get<Canvas>().Root().GetRectTransform();
    const Rect screen = canvas.RectIn(GetTransform()).Expanded(-theme::GapSmall);
    const Rect owner = GetRectTransform().LocalRect();
    Layout::RebuildNow(*bubble);

    if (standsBeside && owner.XMax() + bubble->Width() <= screen.XMax()) {
        kit::PointBubble(bubble->Object(), anchor::Left);
        bubble->SetAnchors(anchor::Right, anchor::Right);
        bubble->SetAnchoredPosition({0, 0});
        return;
    }
    const float halfWidth = bubble->Width() / 2;
    const float middle = owner.Center().x;
    const float shift = std::max(screen.x + halfWidth, std::min(middle, screen.XMax() - halfWidth)) - middle;
    const bool fitsAbove = owner.YMax() + bubble->Height() <= screen.YMax();
    const Vec2 side = fitsAbove ? anchor::Top : anchor::Bottom;
    const float tailReach = std::max(halfWidth - theme::GapHuge, 0.f);
    kit::PointBubble(bubble->Object(), Vec2(1) - side, std::clamp(-shift, -tailReach, tailReach));
    bubble->SetAnchors(side, side);
    bubble->SetAnchoredPosition({shift, 0});
}

void CConfirmOverlayBase::Fade(bool isShown) {
    auto& group = bubble->Object().Get<CanvasGroup>();
    group.SetBlocksRaycasts(isShown);
    tweens::Kill(group);
    bubble->Object().SetActive(true);
    const auto settle = [this, isShown] { bubble->Object().SetActive(isShown); };
    const Tween fade = tweens::Fade(group, isShown ? 1 : 0, fadeSeconds).OnComplete(Bind(this, settle));
    if (fadeSeconds <= 0) {
        fade.Complete();
    }
}

void CConfirmOverlayBase::OnDisable() {
    // When the game ends, there is nothing left for the action to repaint.
    if (!Application::IsQuitting()) {
        DismissAtOnce();
    }
}

void CConfirmOverlayBase::LateUpdate() {
    // No mask cuts it off, so it would follow its button out of a list.
    if (isActive && (Input::WheelDelta() != 0 || Input::SidewaysWheelDelta() != 0)) {
        DismissAtOnce();
    }
}

void CConfirmOverlayBase::DismissAtOnce() {
    Dismiss();
    if (bubble && !isActive) {
        tweens::Complete(bubble->Object().Get<CanvasGroup>());
    }
}

void CConfirmOverlayBase::Dismiss() {
    if (std::exchange(isActive, false)) {
        inputController->RemoveKeyListener(EInputKey::LeftMouseButton, Bind(this, &CConfirmOverlayBase::OnPointer));
        Fade(false);
        onConfirm = {};
        std::exchange(onDismiss, {})();
    }
}

bool CConfirmOverlayBase::ProcessEscape() {
    const bool wasActive = isActive;
    Dismiss();
    return wasActive;
}

void CConfirmOverlayBase::Confirm() {
    if (!dismissesAfterConfirm) {
        onDismiss = {};
    }
    RunGuarded(std::exchange(onConfirm, {}));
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
    overlay.fadeSeconds = 0.3f;
    overlay.BuildBubble(root);
    return overlay;
}

void CUiHardCurrencyConfirmOverlay::Set(Action<> action, Callback<int()> price, Callback<bool()> isAvailable,
                                        Action<> onDisabled) {
    if (isAvailable && !isAvailable()) {
        onDisabled();
        CUiSimpleTooltip::Shared().ShowLocalized("ConfirmHardCurrency.SpeedupTooLate");
        Dismiss();
        return;
    }
    getPrice = std::move(price);
    isSpeedupAvailable = std::move(isAvailable);
    UpdatePrice();
    Show(std::move(action), std::move(onDisabled));
}

void CUiHardCurrencyConfirmOverlay::Update() {
    if (!IsActive()) {
        return;
    }
    if (isSpeedupAvailable && !isSpeedupAvailable()) {
        Dismiss();
    } else {
        UpdatePrice();
    }
}

void CUiHardCurrencyConfirmOverlay::UpdatePrice() {
    if (getPrice) {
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
