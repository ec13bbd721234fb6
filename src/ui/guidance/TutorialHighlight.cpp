#include "ui/guidance/TutorialHighlight.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/camera/Movement.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/input/Input.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/guidance/Reach.h"
#include "ui/menubase/ScreenLayer.h"

#include <algorithm>

namespace tramvik {

CTutorialHighlight& CTutorialHighlight::Build(GameObject& root) {
    constexpr float Reach = 3000;
    MakeScreenLayer(root, canvasOrder::TutorialHighlight);
    auto& highlight = root.Add<CTutorialHighlight>();
    highlight.canvasGroup = root.Add<CanvasGroup>();
    root.Add<Graphic>();

    // One thick border is the darkness, and what it surrounds is the hole.
    const auto hole = kit::Node(root).Box("Hole").Size(0, 0).At(anchor::Center);
    hole.Box("Shade")
        .Fill(Padding::All(-Reach))
        .Paint({.corners = Reach + theme::CardCorner,
                .top = Color::Clear,
                .bottom = Color::Clear,
                .borderWidth = Reach,
                .borderColor = theme::Scrim});
    hole.Box("Rim")
        .Fill(Padding::All(-4))
        .Paint({.corners = theme::CardCorner + 4,
                .top = Color::Clear,
                .bottom = Color::Clear,
                .borderWidth = 6,
                .borderColor = theme::Sand});
    highlight.highlightRect = hole;
    highlight.Initialize();
    return highlight;
}

void CTutorialHighlight::Initialize() {
    canvasGroup->SetShown(false);
    SetEnabled(false);
}

void CTutorialHighlight::ShowAt(RectTransform& element, Vec2 sizeOffset, Vec2 offset, float showDelay,
                                float blendTime) {
    additionalValidTargets.clear();
    tapsSoFar = 0;
    hasGivenUp = isPointless = false;
    target = element;
    canvasGroup->SetBlocksRaycasts(true);
    SetEnabled(true);

    const auto moveHole = [=, this] {
        targetRect = target;
        positionOffset = offset;
        holeMargin = sizeOffset;
        fade = tweens::Fade(*canvasGroup, 1, blendTime).SetDelay(showDelay);
    };
    fade.Kill();
    fade = tweens::Fade(*canvasGroup, 0, blendTime * canvasGroup->Alpha()).OnComplete(Bind(this, moveHole));
}

void CTutorialHighlight::HoldCamera(CMovement& movement, const CInputLock& lock) {
    camera = movement;
    cameraLock = lock;
    movement.AddInputLock(lock);
}

void CTutorialHighlight::Disable(float blendTime) {
    if (!IsEnabled()) {
        return;
    }
    fade.Kill();
    fade = tweens::Fade(*canvasGroup, 0, blendTime);
    Hold(false);
    camera.Reset();
    targetRect.Reset();
    SetEnabled(false);
}

void CTutorialHighlight::LateUpdate() {
    if (!target) {
        Disable(0);
    } else if (targetRect) {
        CountTaps();
        isPointless = hasGivenUp || !IsOnScreen(*targetRect);
        const bool holdsBack = !isPointless && !IsBehindMenu(*targetRect);
        highlightRect->Object().SetActive(holdsBack);
        Hold(holdsBack);
        const Rect area = targetRect->RectIn(GetTransform());
        kit::Node(highlightRect->Object()).Size(glm::max(area.Size() + holeMargin, Vec2(0)));
        highlightRect->SetAnchoredPosition(area.Center() + positionOffset);
    }
}

void CTutorialHighlight::Hold(bool holdsBack) {
    canvasGroup->SetBlocksRaycasts(holdsBack);
    if (camera && cameraLock) {
        holdsBack ? camera->AddInputLock(*cameraLock) : camera->RemoveInputLock(*cameraLock);
    }
}

/// A lesson may point at something that can only say why it does nothing.
void CTutorialHighlight::CountTaps() {
    constexpr int MostTaps = 4;
    constexpr double MostSeconds = 3;
    // Some lessons want several taps, and the server hears of each.
    if (CServerHits::Exists() && CServerHits::Client().IsBusy()) {
        tapsSoFar = 0;
    }
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == TouchPhase::Began) {
            pressedAt = touch.position;
        } else if (touch.phase == TouchPhase::Ended && IsTap(touch) &&
                   (tapsSoFar > 0 || !IsRaycastLocationValid(touch.position))) {
            firstTapTime = tapsSoFar++ == 0 ? Time::Unscaled() : firstTapTime;
        }
    }
    hasGivenUp |= tapsSoFar >= MostTaps && Time::Unscaled() - firstTapTime >= MostSeconds;
}

/// Neither a drag nor the advisor's, who takes all taps while she speaks.
bool CTutorialHighlight::IsTap(const Touch& ended) const {
    const auto reach = static_cast<float>(EventSystem::DragThreshold());
    const Graphic* hit = EventSystem::Raycast(ended.position);
    return canvasGroup->BlocksRaycasts() && glm::distance(ended.position, pressedAt) < reach && hit &&
           ScreenLayerOf(hit->Object()) <= canvasOrder::TutorialHighlight;
}

bool CTutorialHighlight::IsRaycastLocationValid(Vec2 screenPoint) {
    const auto isInside = [screenPoint](const Ref<RectTransform>& rect) {
        return rect && rect->ContainsScreenPoint(screenPoint);
    };
    return canvasGroup->Alpha() < 1 || !target ||
           (!isInside(target) && std::ranges::none_of(additionalValidTargets, isInside));
}

} // namespace tramvik
