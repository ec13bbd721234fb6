/*
 * Turns a sideways swipe into a change of factory and supplies the cover that hides such a change.
 * SwapFactory listens for swipes from Init onwards, drops those that do not apply, picks a
 * neighbour among the unlocked factories and passes it to the menu. The cover knows nothing of
 * swipes: it fades in, runs the caller's callback and fades out again.
 */
#include "menus/factory/UiMenuFactorySwipeController.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/input/SwipeController.h"
#include "menus/factory/UiMenuFactory.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialState.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CUiMenuFactorySwipeController::Construct(CPlayerDataProgressManager& progress, CMenuManagerGlobal& globalMenus,
                                              CSwipeController& swipes) {
    progressManager = progress;
    menuManagerGlobal = globalMenus;
    swipeController = swipes;
}

void CUiMenuFactorySwipeController::Init(CUiMenuFactory& menu) {
    menuFactory = menu;
    swipeController->OnSwipe.AddListener(Bind(this, &CUiMenuFactorySwipeController::SwapFactory));
}

void CUiMenuFactorySwipeController::SwapFactory(Vec2 startPos, Vec2 endPos) {
    const Vec2 travel = glm::abs(endPos - startPos);
    // A swipe has to go at least as far sideways as up or down: 80 by 60 passes, 60 by 80 does
    // not.
    if (travel.x < travel.y || menuFactory->MenuState() != EMenuState::Opened || menuManagerGlobal->IsActive() ||
        progressManager->TutorialState() != ETutorialState::Done || !GetRectTransform().ContainsScreenPoint(startPos)) {
        return;
    }
    const auto& table = CConfigStatic::Factories();
    const EFactoryBuildingId shown = menuFactory->CurrentFactory->BuildingId();
    const int level = progressManager->LastSeenLevel();
    const bool goesBack = endPos.x < startPos.x;
    const auto& neighbour = goesBack ? table.GetPrevious(shown) : table.GetNext(shown);
    const auto& otherEnd = goesBack ? table.GetLast(level) : table.GetFirst();
    // A locked neighbour marks the end of the unlocked range, so the choice wraps round. At level
    // 10, a next factory that unlocks at 12 gives way to the first one. If only one factory is
    // unlocked, the choice is the one already shown and nothing happens.
    if (const EFactoryBuildingId chosen = neighbour.UnlockLevel > level ? otherEnd.Id : neighbour.Id; chosen != shown) {
        menuFactory->SetFactoryAnimated(chosen, EFactoryOpenSource::Swipe);
    }
}

CUiMenuFactoryAnimationController& CUiMenuFactoryAnimationController::Build(GameObject& root) {
    auto& cover = root.Add<CUiMenuFactoryAnimationController>();
    // The negative padding lets the cover reach past the edges of the area it hides.
    const auto sheet = kit::Node(root).Fill(Padding::All(-theme::GapSmall)).Paint(theme::Panel);
    cover.factoryAreaCanvasGroup = sheet.Add<CanvasGroup>();
    cover.factoryAreaCanvasGroup->SetShown(false);
    return cover;
}

void CUiMenuFactoryAnimationController::Animate(Action<> onFadeOut, float fadeDuration) {
    tweens::Sequence(*this)
        .Append(tweens::Fade(*factoryAreaCanvasGroup, 1, fadeDuration))
        .AppendCallback(std::move(onFadeOut))
        .Append(tweens::Fade(*factoryAreaCanvasGroup, 0, fadeDuration));
}

} // namespace tramvik
