/*
 * Decides frame by frame whether an arrow is in sight, leaving its placing to a derived class.
 * LateTick gathers the occupied areas of the screen, projects the target into the same lower-left
 * coordinates and calls Follow, whose answer goes to SetShown. ShowAt and SetActive(true) only
 * record what is wanted, so the arrow appears at a later LateTick, once the delay, locks and other
 * conditions in ShouldBeVisible allow.
 */
#include "navigation/arrows/SmartArrowBase.h"

#include "core/camera/CameraController.h"
#include "core/camera/CameraEffectController.h"
#include "core/root/BaseGame.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/UiNameTagManagerBase.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

void CSmartArrowBase::Construct(CCameraController& camera, CCameraEffectController& cameraEffects, CMainMenu& menu,
                                CMenuManagerGlobal& globalMenus, CHintArrowController& hintArrows) {
    cameraController = camera;
    cameraEffectController = cameraEffects;
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
    hintArrowController = hintArrows;
}

void CSmartArrowBase::ShowAt(Vec3 point, Vec2 screenSpaceOffset, float delay) {
    targetWorldPos = point;
    screenOffset = screenSpaceOffset;
    // With a delay of 2 at time 10, ShouldBeVisible refuses until 12.
    visibleFrom = Time::Now() + delay;
    SetActive(true);
}

void CSmartArrowBase::SetActive(bool state) {
    isActive = state;
    // Hidden at once, because LateTick returns early for an inactive arrow and would leave it on
    // screen.
    if (!state) {
        SetShown(false);
    }
}

bool CSmartArrowBase::ShouldBeVisible() const {
    // An arrow that answers a tap has the word, and may point at the same place.
    return Time::Now() >= visibleFrom && lockers.IsUnlocked() && !hintArrowController->IsPointing() &&
           !cameraEffectController->IsActive() &&
           !CBaseGame::Instance().BasicMenuManager->IsMenuActive(EBasicMenuId::BasicDialog);
}

void CSmartArrowBase::LateTick() {
    if (!isActive) {
        return;
    }
    const SSmartArrowScreen screen = Screen();
    const Vec3 seen = cameraController->gameCamera->WorldToViewportPoint(targetWorldPos);
    // On a 1000 by 600 canvas, (0.5, 0.25) becomes (500, 150) before the offset. The depth is kept
    // for Follow, which is skipped while the arrow may not be seen.
    SetShown(ShouldBeVisible() && Follow(screen, Vec3(Vec2(seen) * screen.size + screenOffset, seen.z)));
}

SSmartArrowScreen CSmartArrowBase::Screen() const {
    const RectTransform& root = GetRectTransform();
    const Vec2 corner = root.LocalRect().Min();
    SSmartArrowScreen screen{.size = root.Size()};
    const auto areasOf = [&](const std::vector<RectTransform*>& parts) {
        std::vector<Rect> areas;
        for (const RectTransform* part : parts) {
            const Rect area = part->RectIn(root);
            // Areas come in the root's local space; less the corner, they count from the lower
            // left. With the corner at (-500, -300), an x of -400 becomes 100.
            areas.push_back({area.x - corner.x, area.y - corner.y, area.width, area.height});
        }
        return areas;
    };
    std::vector<RectTransform*> panels = mainMenu->ButtonsLayout->ShownAreas();
    AddPanels(panels);
    screen.blockedRects = areasOf(panels);
    screen.bubbles = areasOf(mainMenu->ButtonsLayout->OpenBubbles());
    std::vector<RectTransform*> names;
    AddNames(names);
    screen.names = areasOf(names);
    std::vector<RectTransform*> marks;
    AddMarks(marks);
    screen.marks = areasOf(marks);
    return screen;
}

void CSmartArrowBase::AddTags(const CUiNameTagManagerBase& tags, std::initializer_list<ENameTagType> types,
                              std::vector<RectTransform*>& names) {
    for (const CUiNameTagBase* tag : tags.TagsInView()) {
        if (Contains(types, tag->Type())) {
            names.push_back(&tag->TutorialRectTransform());
        }
    }
}

void CSmartArrowBase::SetShown(bool shown) {
    constexpr float FadeSeconds = 0.1f;
    // Called on each active frame, so only a change goes further; otherwise the fade would restart
    // and shownSince would keep moving.
    if (std::exchange(isShown, shown) == shown) {
        return;
    }
    if (shown) {
        shownSince = Time::Now();
    }
    canvasGroup->SetInteractable(shown);
    canvasGroup->SetBlocksRaycasts(shown);
    // An unfinished fade is killed so that it does not pull against the new one.
    tweens::Kill(*canvasGroup);
    tweens::Fade(*canvasGroup, shown ? 1 : 0, FadeSeconds);
}

float CSmartArrowBase::SecondsShown() const {
    return Time::Now() - shownSince;
}

void CSmartArrowBase::Ease(Vec2 place, float placeShare, float degrees, float turnShare) {
    // Clamped because a long frame can give more than 1, such as 15 * 0.1 = 1.5, which would
    // overshoot the place.
    arrow->SetAnchoredPosition(glm::mix(arrow->AnchoredPosition(), place, CMath::Clamp01(placeShare)));
    const Quat turned = Euler(0, 0, degrees);
    arrowRotator->SetLocalRotation(Slerp(arrowRotator->LocalRotation(), turned, CMath::Clamp01(turnShare)));
}

} // namespace tramvik
