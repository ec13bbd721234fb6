/*
 * Lets a help button pulse only while its stored flag is unset; the first click sets that flag,
 * and each click stops the pulse before it runs the listener.
 */
#include "ui/widgets/tooltips/HintButton.h"

#include "engine/tweens/Tweener.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CHintButton::Construct(CPlayerDataCustomFlagsManager& flags) {
    customFlags = flags;
}

void CHintButton::SetActive(bool state) {
    CTweenerExtensions::TweenOrStopCarefully(*pulseTween, state && !customFlags->GetValueBool(id));
}

void CHintButton::OnClick() {
    if (!customFlags->GetValueBool(id)) {
        customFlags->SetBool(id, true);
    }
    pulseTween->Stop();
    callback();
}

} // namespace tramvik
