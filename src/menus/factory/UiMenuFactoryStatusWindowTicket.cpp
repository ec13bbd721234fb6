/*
 * Fills the production ticket and moves its paper between the hidden start and the tray, where
 * SetData leaves it hidden so that PlayPullOutAnim can follow.
 */
#include "menus/factory/UiMenuFactoryStatusWindowTicket.h"

#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CUiMenuFactoryStatusWindowTicket::SetData(EMaterialId materialId, int amount) {
    icon->SetSprite(SpriteOf(materialId, EImageSize::L_or_Xl));
    count->SetText(CValueFormatter::ToStringTimes(amount));
    ResetPosition();
}

void CUiMenuFactoryStatusWindowTicket::ResetPosition() {
    // A pull-out still running would move the paper away again after the reset.
    tweens::Kill(*ticketVisualHolder);
    ticketVisualHolder->SetAnchoredPosition(animStartPos);
}

void CUiMenuFactoryStatusWindowTicket::PlayPullOutAnim() {
    tweens::AnchoredMoveY(*ticketVisualHolder, animEndPos.y, 0.25f);
}

} // namespace tramvik
