/*
 * Holds what trade centre cards do whatever they sell: taking colours, entering with a fade and a
 * slide, showing a marker and telling whether they are in sight. The cards are pooled, so Disable
 * has to leave the body as a fresh card would have it. ShowAnimation moves the holder and not the
 * card itself, whose place belongs to the grid.
 */
#include "menus/tradecenter/MenuTradeCenterCardBase.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"

namespace tramvik {

void CTradeCenterOfferBackgroundParts::Paint(Color backgroundColor, Color lineColor) const {
    backgroundImage->SetColor(backgroundColor);
    for (const Ref<Image>& line : lineImages) {
        line->SetColor(lineColor);
    }
}

void CMenuTradeCenterCardBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

void CMenuTradeCenterCardBase::Enable() {
    Object().SetActive(true);
}

void CMenuTradeCenterCardBase::Disable(Action<> onComplete) {
    marker.Recycle();
    // Completed, not killed, so the body ends at y 0 and fully opaque even if the card is recycled
    // halfway through its entrance. The swap is killed where it stands, which is why the scale is
    // set back by hand.
    fadeInTween.Complete();
    swapTween.Kill();
    holderTransform->SetLocalScale(1);
    Object().SetActive(false);
    // Comes last, so whoever is told finds the card already reset and inactive.
    onComplete();
}

void CMenuTradeCenterCardBase::SetMarker(bool isShown) {
    marker.Set(*mainMenu->MarkerManager, isShown, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CMenuTradeCenterCardBase::ShowAnimation(float delay) {
    constexpr float StartY = 100;
    constexpr float Duration = 0.2f;
    // A running entrance would go on changing the same position and alpha. The start values are
    // then set at once, so the card stays invisible during the delay: with a delay of 0.1 it is
    // fully shown after 0.3 seconds.
    fadeInTween.Kill();
    holderTransform->SetAnchoredPosition({0, StartY});
    canvasGroup->SetAlpha(0);
    fadeInTween = tweens::Sequence(*this)
                      .AppendInterval(delay)
                      .Append(tweens::AnchoredMoveY(*holderTransform, 0, Duration).SetEase(entranceEase))
                      .Join(tweens::Fade(*canvasGroup, 1, Duration).SetEase(entranceEase));
}

bool CMenuTradeCenterCardBase::IsInView(const Rect& viewBounds) const {
    // Measured in the coordinates of the scrolled content, which viewBounds must use too. The card
    // has to be below a ScrollRect, as the result of the search is dereferenced unchecked;
    // inactive parents count as well.
    const Rect card = GetRectTransform().RectIn(*Object().FindInParents<ScrollRect>(Inactive::Include)->Content());
    // A card from x 300 to 500 passes while the view starts at 300 or before and ends at 400 or
    // after.
    return card.Min().x >= viewBounds.Min().x && card.Center().x <= viewBounds.Max().x;
}

} // namespace tramvik
