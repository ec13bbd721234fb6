/*
 * Goes through the members in list order; once one plays, later ones are switched off without
 * being asked.
 */
#include "menus/dispatch/TweenFirstNeededController.h"

namespace tramvik {

void CTweenFirstNeededController::OnMenuSetLate() const {
    bool isTaken = false;
    for (const Ref<ITweenFirstNeeded>& member : behaviorTweens) {
        const bool plays = !isTaken && member->RequestTween();
        member->SetTween(plays);
        isTaken = isTaken || plays;
    }
}

} // namespace tramvik
