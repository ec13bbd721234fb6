/*
 * Keeps the status window in step with the factory that the menu shows. OnFactoryChanged decides
 * whether the head order is redrawn, while LateUpdate polls the menu's current factory for the
 * countdown and the bar. Both paths share the guid of the order on show: it tells a new order from
 * one already drawn, and while it is empty the timer stays cleared. Init has to run before the
 * first change arrives, because the speed-up buttons read the menu they are given there.
 */
#include "menus/factory/UiMenuFactoryStatusWindow.h"

#include "config/factories/ConfigStaticFactories.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryStatusWindowSpeedups.h"
#include "menus/factory/UiMenuFactoryStatusWindowTicket.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "ui/widgets/hints/HintArrowController.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CUiMenuFactoryStatusWindow::Construct(CHintArrowController& arrows) {
    hintArrowController = arrows;
}

void CUiMenuFactoryStatusWindow::Init(CUiMenuFactory& menu) {
    factoryMenu = menu;
    speedupForCurrency->Init(menu, *this);
    speedupForAd->Init(menu, *this);
}

bool CUiMenuFactoryStatusWindow::IsBlocked() const {
    return blockedStateOverlay->IsActiveSelf();
}

RectTransform& CUiMenuFactoryStatusWindow::SpeedupButton() const {
    return speedupForCurrency->GetRectTransform();
}

void CUiMenuFactoryStatusWindow::OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype&,
                                                  bool isInitialSet, bool) {
    // The next order is shown when its ticket arrives.
    if (isInitialSet || !factory.IsMaterialInProcess()) {
        RefreshFactory(&factory);
    }
    // This can only lift the block. Raising it is left to RefreshFactory.
    if (factory.IsEnoughSpaceForFinishedMaterials()) {
        SetActiveBlockedStateObjects(false);
    }
    speedupForAd->SetData();
}

void CUiMenuFactoryStatusWindow::RefreshFactory(const CPlayerDataFactoryDecorator* factory) {
    const bool isBusy = factory && factory->IsMaterialInProcess();
    // The default value stands for "no order", so the guid comparison below also notices when the
    // last order has gone.
    const SFactoryMaterial head = isBusy ? factory->MaterialInProcess()->GetPrototype() : SFactoryMaterial();
    // The exchange stores the new guid and returns the old one, so repeated refreshes of one order
    // do not replay the ticket animation. Two orders for the same material still count as
    // different, since their guids differ.
    if (std::exchange(currentMaterialMakeGuid, head.Guid) != head.Guid) {
        SetMaterial(head.Id, isBusy ? RecipeOf(*factory, head.Id).Amount : 0);
        speedupForCurrency->SetData();
    }
    SetState(isBusy ? EStatusWindowState::Processing : EStatusWindowState::Idle);
    SetActiveBlockedStateObjects(isBusy && !factory->IsEnoughSpaceForFinishedMaterials());
}

void CUiMenuFactoryStatusWindow::SetState(EStatusWindowState value) {
    // The initial None equals neither state that RefreshFactory passes, so the first refresh gets
    // through and sets up the visuals.
    if (std::exchange(state, value) == value) {
        return;
    }
    const bool isProcessing = state == EStatusWindowState::Processing;
    (isProcessing ? idleElementAnims : processingElementAnims).ScaleDown();
    (isProcessing ? processingElementAnims : idleElementAnims).ScaleUp();
    fakeProcessingTicket->Object().SetActive(isProcessing);
}

void CUiMenuFactoryStatusWindow::SetMaterial(EMaterialId material, int count) {
    // Material and count are captured by value because the callback can run after this call has
    // returned.
    fakeProcessingTicket->Icon().Object().Get<CUiScaleAnim>().PingPong(Bind(this, [this, material, count] {
        if (material == EMaterialId::None) {
            fakeProcessingTicket->ResetPosition();
        } else {
            fakeProcessingTicket->SetData(material, count);
            fakeProcessingTicket->PlayPullOutAnim();
        }
    }));
}

void CUiMenuFactoryStatusWindow::SetActiveBlockedStateObjects(bool blocked) {
    blockedStateOverlay->SetActive(blocked);
    // An idle factory passes false too, so the processing elements are then active and only their
    // zero scale hides them.
    processingElements->SetActive(!blocked);
}

void CUiMenuFactoryStatusWindow::LateUpdate() {
    const CPlayerDataFactoryDecorator* factory = factoryMenu ? factoryMenu->CurrentFactory.Get() : nullptr;
    // A negative completion time means that no production is timed.
    if (!factory || factory->CompletionTime() < 0 || currentMaterialMakeGuid.empty()) {
        countdown.SetValue("");
        fillBar.SetValue(0);
        return;
    }
    // The end can pass before the factory data changes, so a remainder of -2 is shown as 0.
    const std::int64_t remaining = std::max<std::int64_t>(0, factory->RemainingTime());
    countdown.SetValue(SKalvexTimeSpan(remaining, SKalvexTimeSpan::DefaultFormatTwoParts()));
    fillBar.SetValue(factory->MaterialMakeProgress());
}

void CUiMenuFactoryStatusWindow::PointAtButtons(EPointAtButtons buttons) {
    const auto pointAt = [&](EPointAtButtons flag, RectTransform& button) {
        if ((ToUnderlying(buttons) & ToUnderlying(flag)) != 0) {
            hintArrowController->ShowAt(button, EArrowDirection::Down, 0);
        }
    };
    pointAt(EPointAtButtons::AdSpeedup, speedupForAd->GetRectTransform());
    pointAt(EPointAtButtons::HcSpeedup, SpeedupButton());
}

} // namespace tramvik
