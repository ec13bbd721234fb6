/*
 * Judges after a move what the lesson on the screen wants from the player. Look compares the
 * target it remembered from its last call with the lesson's present one, and counts for how long
 * the same target has kept other taps away; Wanted turns that target into the object to tap.
 */
#include "support/app/LessonWatch.h"

#include "core/root/BaseGame.h"
#include "core/screens/WaitingScreen.h"
#include "platform/canvas/CanvasGroup.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/platform/ScreenReader.h"
#include "ui/guidance/Reach.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/managers/MenuManagerBasic.h"

namespace tramvik {

namespace {

/// One of the system's dialogs lies in front of everything else, and has a button that can be tapped.
bool IsDialogAnswerable() {
    return std::ranges::any_of(screen_reader::Controls(), [](const GameObject* control) {
        return control->FindInParents<CMenuManagerBasic>() && screen_reader::WhyUntappable(*control).empty();
    });
}

} // namespace

ELessonState LessonWatch::Look() {
    if (!GameStage::IsInGame() || IsDialogAnswerable()) {
        target = nullptr;
        return ELessonState::None;
    }
    const auto& lesson = game.Get<CTutorialHighlight>();
    // Both results leave `target` as it was, so that another Look after another tap can still tell
    // that this lesson has given up.
    if (target && lesson.HasGivenUp()) {
        const bool isCovered = IsBehindMenu(*target) || CBaseGame::Instance().WaitingScreen->Active();
        return IsOnScreen(*target) && !isCovered ? ELessonState::GivenUp : ELessonState::OutOfReach;
    }
    // The first look at a new target counts as 0 moves and the second as 1.
    const bool holdsBack = target && target == lesson.Target() && lesson.Object().Get<CanvasGroup>().BlocksRaycasts();
    movesHeldBack = holdsBack ? movesHeldBack + 1 : 0;
    const Amounts before = std::exchange(possessions, Possessions(game));
    movesInVain = holdsBack && possessions == before ? movesInVain + 1 : 0;
    target = lesson.Target();
    return target ? ELessonState::Pointing : ELessonState::None;
}

const GameObject& LessonWatch::Wanted() const {
    // In a wide target, an arrow says what to tap.
    const RectTransform* pointedAt = game.Get<CTutorialTextTooltipsPool>().PointedAt();
    return (pointedAt ? pointedAt : target.Get())->Object();
}

} // namespace tramvik
