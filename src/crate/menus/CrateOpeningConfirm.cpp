#include "crate/menus/CrateOpeningConfirm.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/camera/CameraController.h"
#include "engine/input/InputController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

CCrateOpeningConfirm& CCrateOpeningConfirm::Build(GameObject& root) {
    auto& confirm = root.Add<CCrateOpeningConfirm>();
    const auto bubble = kit::Bubble(kit::Node(root).Hug().At(anchor::Top, {0, 4}), "Bubble");
    confirm.button = kit::PriceButton(bubble, "ConfirmOpen", kit::Role::Confirm, {}, "CrateOpening.Confirm");
    confirm.button->OnClick.AddListener(Bind(&confirm, &CCrateOpeningConfirm::OnConfirm));
    confirm.canvasGroup = root.Add<CanvasGroup>();
    confirm.Release();
    return confirm;
}

void CCrateOpeningConfirm::Construct(CInputController& input, CCameraController& camera, CEscapeController& escape) {
    cameraController = camera;
    escapeController = escape;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CCrateOpeningConfirm::OnPointerKey));
}

void CCrateOpeningConfirm::RequestConfirm(SCurrency price, Action<> onSuccess, Action<> onCancel) {
    button->Object().Get<kit::ButtonFace>().SetPrice(SpriteOf(price.Id), std::to_string(price.Value));
    successAction = std::move(onSuccess);
    cancelAction = std::move(onCancel);
    shownInFrame = Time::FrameCount();
    escapeController->SetActiveEscapeHandler(*this);
    Object().SetActive(true);
    canvasGroup->SetBlocksRaycasts(true);
    stateTween.Kill();
    stateTween = tweens::Fade(*canvasGroup, 1, FadeSeconds);
}

void CCrateOpeningConfirm::Answer(Action<> action) {
    successAction = nullptr;
    cancelAction = nullptr;
    canvasGroup->SetBlocksRaycasts(false);
    stateTween.Kill();
    stateTween =
        tweens::Fade(*canvasGroup, 0, FadeSeconds).OnComplete(Bind(this, [this] { Object().SetActive(false); }));
    action();
}

void CCrateOpeningConfirm::Release() {
    successAction = nullptr;
    cancelAction = nullptr;
    stateTween.Kill();
    canvasGroup->SetAlpha(0);
    Object().SetActive(false);
}

RectTransform& CCrateOpeningConfirm::ConfirmButton() const {
    return button->GetRectTransform();
}

void CCrateOpeningConfirm::OnConfirm() {
    Answer(successAction);
}

bool CCrateOpeningConfirm::ProcessEscape() {
    const bool wasActive = IsActive();
    if (wasActive) {
        Answer(cancelAction);
    }
    return wasActive;
}

void CCrateOpeningConfirm::OnPointerKey(EInputKeyState state) {
    // The release that opened the bubble must not close it again.
    if (state == EInputKeyState::Up && IsActive() && Time::FrameCount() != shownInFrame &&
        !cameraController->IsPointerCollision(RectOf(button->Object()))) {
        Answer(cancelAction);
    }
}

} // namespace tramvik
