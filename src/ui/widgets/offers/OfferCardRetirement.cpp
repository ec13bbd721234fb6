/*
 * Takes a card out of its row by a fade and then a narrowing to nothing, and can put it back. A
 * lock on the main menu's input blocker is held from the start of the animation to its completion.
 */
#include "ui/widgets/offers/OfferCardRetirement.h"

#include "art/kit/Node.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"

namespace tramvik {

void COfferCardRetirement::OnAttached() {
    UiComponent::OnAttached();
    canvasGroup = Object().GetOrAdd<CanvasGroup>();
}

void COfferCardRetirement::Construct(CMainMenu& menu) {
    mainMenu = menu;
}

void COfferCardRetirement::SetWidth(float value) {
    kit::Node(Object()).Width(value);
}

void COfferCardRetirement::Restore() {
    // It may be on its way out still, with the input locked.
    isRetired = false;
    // Comes before the card is shown and widened again, because the animation's end leaves it
    // faded out at width 0.
    retirement.Complete();
    canvasGroup->SetShown(true);
    SetWidth(width);
}

void COfferCardRetirement::Retire() {
    // The flag keeps a second call from adding the lock again and starting another animation.
    if (std::exchange(isRetired, true)) {
        return;
    }
    canvasGroup->SetInteractable(false);
    mainMenu->InputBlocker->AddLock(inputLock);
    retirement = tweens::Sequence(*this)
                     .Append(tweens::Fade(*canvasGroup, 0, 0.3f))
                     .Append(tweens::Value(*this, width, 0, 0.5f, Bind(this, &COfferCardRetirement::SetWidth))
                                 .SetEase(Ease::InOutSine))
                     .OnComplete(Bind(this, [this] { mainMenu->InputBlocker->RemoveLock(inputLock); }));
}

} // namespace tramvik
