#include "ui/widgets/tooltips/HintBubble.h"

#include "art/kit/Kit.h"
#include "engine/input/InputController.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

constexpr float BubbleFadeSeconds = 0.2f;

constexpr float BubbleScreenMargin = 40;

float ClampLoosely(float value, float min, float max) {
    return std::max(min, std::min(value, max));
}

} // namespace

void CHintBubbleBase::Construct(CInputController& input, CEscapeController& escape) {
    inputController = input;
    escapeController = escape;
}

void CHintBubbleBase::Init() {
    inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CHintBubbleBase::OnPointer));
}

void CHintBubbleBase::Dispose() {
    inputController->RemoveKeyListener(EInputKey::LeftMouseButton, Bind(this, &CHintBubbleBase::OnPointer));
}

void CHintBubbleBase::OnPointer(EInputKeyState state) {
    if (state == EInputKeyState::Down) {
        Hide();
    }
}

bool CHintBubbleBase::ProcessEscape() {
    const bool wasShown = isShown;
    if (wasShown) {
        Hide();
    }
    return wasShown;
}

void CHintBubbleBase::ShowAt(Vec3 position, float offset, bool showPinOnTop) {
    isShown = true;
    escapeController->SetActiveEscapeHandler(*this);
    FadeOut().OnComplete(Bind(this, [=, this] { Appear(position, offset, showPinOnTop); }));
}

void CHintBubbleBase::Hide() {
    isShown = false;
    FadeOut();
}

Tween CHintBubbleBase::FadeOut() {
    tweens::Kill(*canvasGroup);
    return tweens::Fade(*canvasGroup, 0, canvasGroup->Alpha() * BubbleFadeSeconds).SetUnscaled();
}

void CHintBubbleBase::Appear(Vec3 position, float offset, bool showPinOnTop) {
    const Vec2 tailSide = showPinOnTop ? anchor::Top : anchor::Bottom;
    RectTransform& bubble = Content();
    kit::PointBubble(bubble.Object(), tailSide);
    Layout::RebuildNow(bubble);

    const Rect area = Object().Get<Canvas>().Root().SafeArea().Expanded(-BubbleScreenMargin);
    const Vec2 point = Vec2(GetRectTransform().InverseTransformPoint(position)) - GetRectTransform().LocalRect().Min();
    const Vec2 size = bubble.Size();
    const float x = ClampLoosely(point.x, area.x + size.x / 2, area.XMax() - size.x / 2);
    const float bottom = ClampLoosely(point.y + offset, area.y, area.YMax() - size.y);
    const float tailReach = std::max(size.x / 2 - BubbleScreenMargin, 0.f);

    kit::PointBubble(bubble.Object(), tailSide, std::clamp(point.x - x, -tailReach, tailReach));
    bubble.SetAnchors(anchor::BottomLeft, anchor::BottomLeft);
    bubble.SetAnchoredPosition({x, bottom + size.y * tailSide.y});
    tweens::Fade(*canvasGroup, 1, BubbleFadeSeconds).SetUnscaled();
}

void CPlainTextHintBubble::ShowHintBubble(Vec3 position, std::string_view text, bool showPinOnTop, float offset,
                                          Action<> onHidden) {
    SetContent(text);
    onHide = std::move(onHidden);
    ShowAt(position, offset, showPinOnTop);
}

void CPlainTextHintBubble::SetContent(std::string_view text) {
    constexpr float WidestText = 512;
    content->SetText(text);
    kit::Node(content->Object()).Width(std::min(std::ceil(content->PreferredWidth()), WidestText));
}

void CPlainTextHintBubble::Hide() {
    CHintBubbleBase::Hide();
    std::exchange(onHide, {})();
}

} // namespace tramvik
