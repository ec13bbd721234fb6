/*
 * Slides a sheet between a resting place below the edge and height 0. `UseSheet` lowers the
 * holder, `Init` remembers that height, and the strategy reads it at each opening and returns the
 * holder there on closing. With a distance of 300 the sheet rests at -300, counts as opened above
 * -0.5 and as closed below -299.
 */
#include "ui/menubase/WorldMenuBase.h"

#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CMenuBase& CWorldMenuBase::Init(CMenuManagerBase& menuManager) {
    // Read while the holder still rests where `UseSheet` put it. Once opened it would give 0, and
    // the menu would have no way to slide.
    menuHeight = movableHolder->AnchoredPosition().y;
    return CMenuTramvikBase::Init(menuManager);
}

std::vector<Rect> CWorldMenuBase::Panels() const {
    return {movableHolder->ScreenRect()};
}

void CWorldMenuBase::UseSheet(RectTransform& holder, float slideDistance) {
    movableHolder = holder;
    holder.SetAnchoredPosition({holder.AnchoredPosition().x, -slideDistance});
    Object().GetOrAdd<CanvasGroup>();
    AddStrategy(CConfigWorldMenuStrategy());
}

bool CConfigWorldMenuStrategy::IsOpened() const {
    return rectTransform->AnchoredPosition().y > OpenThreshold;
}

bool CConfigWorldMenuStrategy::IsClosed() const {
    return rectTransform->AnchoredPosition().y - CloseThreshold < verticalTweenDistance;
}

std::string CConfigWorldMenuStrategy::IsValid(const CMenuBase& menu) const {
    return menu.Object().Find<CanvasGroup>() ? "" : "The menu has no CanvasGroup";
}

void CConfigWorldMenuStrategy::OnStartOpening(CMenuBase& menu) {
    const auto& worldMenu = dynamic_cast<CWorldMenuBase&>(menu);
    // The other methods use what is stored here, so an opening has to come before them.
    rectTransform = worldMenu.MovableHolder();
    verticalTweenDistance = worldMenu.MenuHeight();
    menu.Object().Get<CanvasGroup>().SetShown(true);
    // Ends a slide that is still running, which would otherwise pull against the new position.
    tweens::Complete(*rectTransform);
    rectTransform->SetAnchoredPosition({rectTransform->AnchoredPosition().x, verticalTweenDistance});
    tweens::AnchoredMoveY(*rectTransform, 0, tweenOpeningDuration);
}

void CConfigWorldMenuStrategy::OnStartClosing(CMenuBase&) {
    const CBaseGame& game = CBaseGame::Instance();
    const bool isWorldClosing = game.SceneManager->CurrentGameMode() != EGameMode::World;
    const float duration = isWorldClosing ? instantDuration : tweenClosingDuration;
    // A menu closed while still opening jumps to its open place first and slides down from there.
    tweens::Complete(*rectTransform);
    const Tween slide = tweens::AnchoredMoveY(*rectTransform, verticalTweenDistance, duration);
    if (duration <= 0) {
        // The scene is about to be switched off, and would not see another frame.
        slide.Complete();
    }
}

} // namespace tramvik
