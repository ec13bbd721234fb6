#include "ui/guidance/TutorialHighlight.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/MenuBase.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/render/Screen.h"
#include "platform/tween/Tweens.h"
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

void CTutorialHighlight::Disable(float blendTime) {
    if (!IsActive()) {
        return;
    }
    fade.Kill();
    fade = tweens::Fade(*canvasGroup, 0, blendTime);
    canvasGroup->SetBlocksRaycasts(false);
    targetRect.Reset();
    SetEnabled(false);
}

void CTutorialHighlight::LateUpdate() {
    if (!target) {
        Disable(0);
    } else if (targetRect) {
        const bool isThere = IsTargetInReach();
        highlightRect->Object().SetActive(isThere);
        canvasGroup->SetBlocksRaycasts(isThere);
        const Rect area = targetRect->RectIn(GetTransform());
        kit::Node(highlightRect->Object()).Size(glm::max(area.Size() + holeMargin, Vec2(0)));
        highlightRect->SetAnchoredPosition(area.Center() + positionOffset);
    }
}

bool CTutorialHighlight::IsTargetInReach() const {
    const auto layerOf = [](const GameObject& element) {
        const auto canvases = element.FindAllInParents<Canvas>();
        const auto layer = std::ranges::find_if(canvases, &Canvas::OverridesSorting);
        return layer == canvases.end() ? 0 : (*layer)->SortingOrder();
    };
    const Vec2 middle = targetRect->ScreenRect().Center();
    const Vec2 screen(Screen::Size());
    const bool isOnScreen = middle.x >= 0 && middle.y >= 0 && middle.x <= screen.x && middle.y <= screen.y;
    if (!targetRect->Object().IsActiveInHierarchy() || !isOnScreen) {
        return false;
    }
    const int ownLayer = layerOf(targetRect->Object());
    const auto* ownMenu = targetRect->Object().FindInParents<CMenuBase>();
    for (const Graphic* hit : EventSystem::RaycastAll(middle)) {
        const int layer = layerOf(hit->Object());
        const auto* menu = hit->Object().FindInParents<CMenuBase>();
        const bool isInMenus = layer >= canvasOrder::ModeMenus && layer <= canvasOrder::FullScreenMenus;
        if (isInMenus && (layer > ownLayer || (layer == ownLayer && menu && menu != ownMenu))) {
            return false;
        }
        if (layer == ownLayer && menu == ownMenu) {
            return true;
        }
    }
    return true;
}

bool CTutorialHighlight::IsRaycastLocationValid(Vec2 screenPoint) {
    const auto isInside = [screenPoint](const Ref<RectTransform>& rect) {
        return rect && rect->ContainsScreenPoint(screenPoint);
    };
    return canvasGroup->Alpha() < 1 || !target ||
           (!isInside(target) && std::ranges::none_of(additionalValidTargets, isInside));
}

} // namespace tramvik
