/*
 * Runs the queue tickets, which show either an empty look or an order's material and amount, and
 * the ticket that sells another slot. Queue tickets are pooled, so Enable restores a blank ticket
 * at full size and Disable stops its flight and scaling before it is reused. The sale ticket sets
 * its price again when the number of slots changes, and is registered for price refreshes from
 * menu opening to closing.
 */
#include "menus/factory/UiMenuFactoryTicket.h"

#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <utility>

namespace tramvik {

namespace {

void PopTicketPart(RectTransform& part) {
    // An older pop still running would compete with the new one for the same scale.
    tweens::Kill(part);
    part.SetLocalScale(0);
    tweens::Scale(part, 1, 0.15f);
}

} // namespace

void CUiMenuFactoryTicket::Enable() {
    SetData(EMaterialId::None, 0);
    // The flight to production leaves the graphics at zero scale, so a reused ticket would be
    // invisible without this.
    ticketGraphics->SetLocalScale(1);
    CUiPooledWidget::Enable();
}

void CUiMenuFactoryTicket::Disable(Action<> onComplete) {
    materialId = EMaterialId::None;
    // Two kills are needed: the flight sequence is tied to the component, the pop to its graphics.
    tweens::Kill(*this);
    tweens::Kill(*ticketGraphics);
    CUiPooledWidget::Disable(std::move(onComplete));
}

RectTransform& CUiMenuFactoryTicket::MaterialSheetParticleTargetPoint() const {
    return icon->GetRectTransform();
}

void CUiMenuFactoryTicket::SetData(EMaterialId material, int amount) {
    materialId = material;
    const bool isFilled = material != EMaterialId::None;
    emptyLook->SetActive(!isFilled);
    filledLook->SetActive(isFilled);
    if (isFilled) {
        icon->SetSprite(SpriteOf(material, EImageSize::L_or_Xl));
        count->SetText(CValueFormatter::ToStringTimes(amount));
        PopTicketPart(icon->GetRectTransform());
    }
}

void CUiMenuFactoryTicket::AnimateIn() {
    PopTicketPart(*ticketGraphics);
}

void CUiMenuFactoryTicket::AnimateToProductionStartPoint(const RectTransform& target, Action<> onComplete) {
    // The last sibling is drawn on top, so the ticket passes over its neighbours.
    Object().SetAsLastSibling();
    tweens::Sequence(*this)
        .Append(tweens::Move(GetTransform(), target.Position(), 0.2f).SetEase(Ease::Linear))
        .Append(tweens::Scale(*ticketGraphics, 0, 0.1f))
        .OnComplete(std::move(onComplete));
}

void CUiMenuFactoryBuySlotTicket::Construct(CHintArrowController& arrows) {
    hintArrowController = arrows;
}

void CUiMenuFactoryBuySlotTicket::OnFactoryChanged(CPlayerDataFactoryDecorator& factory,
                                                   const CFactoryDataPrototype& before, bool isInitialSet, bool) {
    // Going from 3 slots to 4 looks up the price for 4. Changes that leave the slots alone skip
    // the lookup.
    if (isInitialSet || factory.QueueSlots() != before.QueueSlots) {
        price->SetPrice(ECurrency::HardCurrency, CConfigStaticFactories::FactoryUpgradePrice(factory.QueueSlots()));
    }
}

void CUiMenuFactoryBuySlotTicket::OnMenuOpenStart() {
    price->RegisterRefresh();
}

void CUiMenuFactoryBuySlotTicket::OnMenuCloseEnd() {
    price->UnregisterRefresh();
}

void CUiMenuFactoryBuySlotTicket::Pulse() {
    if (!Object().IsActiveInHierarchy()) {
        return;
    }
    RectTransform& graphics = *buyTicketGraphicsRectTransform;
    // Completing the old punch, not just stopping it, returns the graphics to their resting scale,
    // so quick repeats do not build up a distortion.
    tweens::Complete(graphics);
    tweens::PunchScale(graphics, CTweenExtensions::SmallPunchScaleXY, 0.4f, 0, 0).SetLoops(2);
    hintArrowController->ShowAt(graphics, EArrowDirection::UpRight, 0);
}

} // namespace tramvik
